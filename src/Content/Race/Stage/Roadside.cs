/*
 * Lays out one tile of roadside scenery when constructed and turns it into nodes in Make. The
 * constructor runs the scene for the variant, then lamps, groves, flowers and the low verge, and
 * finishes the ground last because paths, ponds and tree shades still add to it. Put collects
 * transforms in _things by mesh, tint and shadow, so that Make needs one instanced view per group.
 * Scenes reserve circles in _taken, and later steps ask IsFree before planting, so big things must
 * be placed first.
 */
using System.Numerics;
using Content.Audio;
using Engine;
using Game;

namespace Content;

/// <summary>
/// One tile of the Derby's road in a town's colours: a street of houses, a wood, the crowd, or a pond. The camera looks
/// towards +x, so what is worth seeing stands on that side.
/// </summary>
internal sealed class Roadside
{
    /// <summary>
    /// Matches the number of scenes in the constructor, which indexes them by variant.
    /// </summary>
    public const int Variants = 4;

    private const float Length = TrackCreator.Step;
    private const float Verge = 7.5f;
    private const float Boundary = 9.6f;
    private const float FacingRoad = 270;
    private const uint Untinted = 0xFFFFFF;

    /// <summary>For parasols, huts and stalls.</summary>
    private static readonly uint[] Paints = [0xFF7F6E, 0x5FC4D8, 0xFFC84A, 0xF59BB8];
    /// <summary>
    /// Make recognises this very mesh and gives it the fading material, so it must stay a shared
    /// instance.
    /// </summary>
    private static readonly Mesh LampLight = Glow.Disc(0xFFE8A8, 0xF09A58, 0.5f);

    /// <summary>
    /// The key holds what a single instanced view can't vary: another tint or shadow setting means
    /// another view.
    /// </summary>
    private readonly Dictionary<(Mesh Mesh, uint Tint, bool Casts), List<Matrix4x4>> _things = [];
    /// <summary>
    /// Circles on the ground that later planting must keep clear of.
    /// </summary>
    private readonly List<(Vector2 At, float Radius)> _taken = [];
    private readonly Palette _palette;
    private readonly Greenery _greenery;
    private readonly Mesh[] _specialities;
    private readonly RoadSurface _surface;
    private readonly Noise _noise;
    private readonly Mesh _ground;

    public Roadside(Palette palette, Greenery greenery, Mesh[] specialities, int variant)
    {
        _palette = palette;
        _greenery = greenery;
        _specialities = specialities;
        _surface = new(palette, variant);
        _noise = new(5 + 13 * variant);
        Action[] scenes = [Street, Wood, Crowd, Pond];
        // A variant outside 0 to 3 throws here. The scene comes first so that its houses, walls
        // and ponds have their circles before anything is scattered.
        scenes[variant]();
        Lamps();
        Groves();
        Flowers();
        LowVerge();
        _ground = _surface.Finish();
    }

    /// <summary>
    /// Builds new nodes around the ground mesh and groups made in the constructor, so the layout is
    /// not worked out again.
    /// </summary>
    public TrackTile Make()
    {
        var root = new Node("Tile");
        root.Add(
            new MeshView
            {
                Mesh = _ground,
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        foreach (var ((mesh, tint, casts), places) in _things)
            root.Add(
                new MeshView
                {
                    Mesh = mesh,
                    Material = mesh == LampLight ? Material.Fade : Material.Toy,
                    Tint = Colour.Hex(tint),
                    CastsShadow = casts,
                    Instances = [.. places],
                }
            );
        return root.Add(new TrackTile());
    }

    private void Street()
    {
        foreach (var (i, z) in Coachwork.Spaced(8, 36, 3).Index())
        {
            House(15.5f, z, FacingRoad, i);
            _surface.Path(RoadSurface.HalfRoad, 13, z);
            // Keeps plants off the garden path. The hedges leave the same opening: the inner two
            // stand 2 to either side of the path's middle.
            _taken.Add((new(9, z), 1.6f));
            foreach (float along in new[] { -5.2f, -3.6f, -2, 2, 3.6f, 5.2f })
                Put(_greenery.Hedge, Boundary, z + along, 90);
        }
        House(-29, 20, 90, 3);
        Cones(30, 3);
    }

    private void Wood()
    {
        Fence();
        // The kinds repeat in threes, and x lies between 10.8 and 12.8, behind the fence at 9.6.
        foreach (var (i, z) in Coachwork.Spaced(4, 40, 7).Index())
            Tree(
                i % 3 == 0 ? _greenery.Pride
                    : i % 3 == 1 ? _greenery.Fir
                    : _greenery.Round,
                11.8f + _noise.Next(),
                z
            );
        Put(RaceProps.TyreWall.Value, Verge, 20, room: 2);
        Speciality(0, 8.4f, 4);
        Speciality(0, 8.4f, 39);
    }

    private void Crowd()
    {
        Put(RaceProps.Stand.Value, 9.4f, 22, room: 5.5f);
        foreach (float z in new[] { 5.5f, 38.5f })
        {
            Put(RaceProps.Bunting.Value, Boundary, z);
            Speciality(1, 12, z);
        }
        foreach (float z in new[] { 17.4f, 22, 26.6f })
            Put(RaceProps.TyreWall.Value, Verge, z, room: 2);
        House(24, 30, FacingRoad, 4);
        Cones(2, 4);
    }

    private void Pond()
    {
        const float x = 17.5f;
        const float z = 22;
        const float radius = 6.5f;
        Fence();
        _surface.Pond(x, z, radius);
        // The circle of 8 is larger than the shore's 7.6, so no tree or flower grows in the water.
        _taken.Add((new(x, z), radius + 1.5f));
        Put(_palette.Ice ? WinterSights.FishingHole : Props.Boat, x - 2.5f, z - 1, 25);
        Put(Props.Bench, 8.4f, 22, FacingRoad, room: 1.4f);
        Speciality(0, 11.5f, 12);
        Speciality(1, 12, 35);
        Speciality(0, 11.5f, 5);
        Cones(36, 3);
    }

    private void Fence()
    {
        for (float z = 2; z < Length; z += 4)
            Put(RaceProps.Fence.Value, Boundary, z);
    }

    private void Cones(float from, int count)
    {
        for (int i = 0; i < count; i++)
            Put(RaceProps.Cone.Value, 5.1f, from + 1.8f * i, 20 * i, height: 0);
    }

    private void Speciality(int kind, float x, float z) =>
        Put(_specialities[kind], x, z, FacingRoad - 25, tint: Paints[(int)z % Paints.Length], room: 2);

    private void House(float x, float z, float turn, int number)
    {
        // Walls and roofs step through their colours at different rates so that neighbours differ
        // in more than shape. With four wall colours, house 3 would take 9 % 4 = 1.
        var kind = _palette.Homes[number % _palette.Homes.Length];
        Put(kind.Walls, x, z, turn, 0.9f, _palette.Walls[number * 3 % _palette.Walls.Length], room: 5);
        // Same place, turn and size as the walls, so the two fit together. The walls have already
        // reserved the room.
        Put(kind.Roof, x, z, turn, 0.9f, _palette.Roofs[number * 2 % _palette.Roofs.Length]);
    }

    private void Lamps()
    {
        foreach (float z in new[] { 11, 33 })
        {
            Put(Props.Lamp, 7.2f, z, FacingRoad, room: 0.6f);
            // The pool of light reaches over the raised kerb, whose top is at 0.14, so it floats
            // at 0.16.
            if (_palette.Dusk > 0)
                Put(LampLight, 5, z, size: 4.5f, casts: false, height: 0.16f);
        }
        // The string of lights hangs only at dusk and where the scene has left the middle of the
        // verge free.
        if (_palette.Dusk > 0 && IsFree(Verge, Length / 2, 0))
            Put(FairSights.Lights, 7.2f, Length / 2, 90, 0.75f);
    }

    /// <summary>Trees of one kind stand together. Between camera and road there are only bushes.</summary>
    private void Groves()
    {
        for (int grove = 0; grove < 16; grove++)
        {
            // Every fourth grove stands far out on the camera's side, the others across the road.
            float x = grove % 4 == 3 ? Between(-44, -24) : Between(14, 50);
            float z = Between(0, Length);
            // Firs is a percentage. Groves that are not fir are shared out by number: of every
            // five, one is Pride, one Slim and three Round.
            var kind =
                Between(0, 100) < _palette.Firs ? _greenery.Fir
                : grove % 5 == 0 ? _greenery.Pride
                : grove % 5 == 1 ? _greenery.Slim
                : _greenery.Round;
            for (int i = 0; i < 6; i++)
                Tree(kind, x + 4.5f * _noise.Next(), z + 5.5f * _noise.Next());
        }
        for (int i = 0; i < 30; i++)
        {
            float x = i % 2 == 0 ? Between(-21, RoadSurface.PitSide - 1) : Between(10.8f, 30);
            float z = Between(0, Length);
            if (IsFree(x, z, 0.9f))
                Put(_greenery.Bush, x, z, Between(0, 360), Between(0.8f, 1.3f), room: 0.9f);
        }
    }

    private void Tree(Mesh kind, float x, float z)
    {
        // A tree without room is dropped, not moved, and takes no further draws from the noise. A
        // changed reservation therefore shifts everything placed after it.
        if (!IsFree(x, z, 1.3f))
            return;

        Put(kind, x, z, Between(0, 360), Between(0.9f, 1.25f), room: 1.3f);
        _surface.Shade(x, z, 1.7f);
    }

    /// <summary>In drifts of one colour: along the kerb, and out in the meadows.</summary>
    private void Flowers()
    {
        for (int drift = 0; drift < 26; drift++)
        {
            bool alongKerb = drift < 7;
            float x =
                alongKerb ? 8.4f
                : drift % 2 == 0 ? Between(12, 34)
                : Between(-26, RoadSurface.PitSide - 2);
            float z = alongKerb ? 3 + drift * 6.3f : Between(0, Length);
            uint tint = _palette.Flowers[drift % _palette.Flowers.Length];
            for (int i = 0; i < 12; i++)
            {
                var at = new Vector2(x + (alongKerb ? 0.7f : 1.8f) * _noise.Next(), z + 2.2f * _noise.Next());
                // A quarter of the plants are tufts. With ice it is the other way round, and just
                // the one with i % 4 == 1 stays a flower, 3 of 12.
                bool isTuft = i % 4 == 0 || _palette.Ice && i % 4 != 1;
                var plant = alongKerb && _palette.Dusk > 0 ? _greenery.Flowers : _greenery.Wild; // lavender is too coarse from so near
                // Plants reserve no room, so they may crowd each other but keep out of the
                // circles.
                if (IsFree(at.X, at.Y, 0))
                    Put(
                        isTuft ? _greenery.Tuft : plant,
                        at.X,
                        at.Y,
                        Between(0, 360),
                        Between(0.9f, 1.3f),
                        isTuft ? Untinted : tint,
                        casts: false
                    );
            }
        }
    }

    private void LowVerge()
    {
        for (int i = 0; i < 70; i++)
            Put(
                _greenery.Tuft,
                Between(-20, RoadSurface.Shoulder - 0.6f),
                Between(0, Length),
                Between(0, 360),
                Between(0.5f, 0.8f),
                casts: false
            );
        for (int i = 0; i < 90; i++)
        {
            // Nine drifts of ten plants, in two rows around x = -10.9 and -12.5. Sizes stay small
            // because the pit stop's deck passes above.
            int drift = i / 10;
            bool isTuft = i % 3 == 0 || _palette.Ice;
            float x = RoadSurface.Shoulder - 1.1f - drift % 2 * 1.6f + 0.7f * _noise.Next();
            float z = 2.4f + drift * 4.9f + 1.6f * _noise.Next();
            uint tint = isTuft ? Untinted : _palette.Flowers[drift % _palette.Flowers.Length];
            Put(
                isTuft ? _greenery.Tuft : _greenery.Flowers,
                x,
                z,
                Between(0, 360),
                Between(0.55f, 0.7f),
                tint,
                casts: false
            );
        }
    }

    /// <summary>
    /// Maps a draw between -1 and 1 onto the range: from 10 to 20, a draw of 0.5 gives 10 + 10 *
    /// 1.5 / 2 = 17.5.
    /// </summary>
    private float Between(float from, float to) => from + (to - from) * (_noise.Next() + 1) / 2;

    /// <summary>
    /// The ends of the tile count as taken. Elsewhere the distance to every circle must exceed both
    /// radii together, so two trees stand more than 2.6 apart.
    /// </summary>
    private bool IsFree(float x, float z, float radius) =>
        z is > 0 and < Length
        && _taken.TrueForAll(other => Vector2.Distance(other.At, new(x, z)) > other.Radius + radius);

    /// <summary>
    /// Doesn't test for space itself; callers that scatter things ask IsFree first. A room of 0
    /// reserves nothing.
    /// </summary>
    private void Put(
        Mesh mesh,
        float x,
        float z,
        float turn = 0,
        float size = 1,
        uint tint = Untinted,
        bool casts = true,
        float room = 0,
        float height = RoadSurface.LandHeight
    )
    {
        if (!_things.TryGetValue((mesh, tint, casts), out var places))
            _things[(mesh, tint, casts)] = places = [];
        places.Add(
            Matrix4x4.CreateScale(size)
                * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn))
                * Matrix4x4.CreateTranslation(x, height, z)
        );
        if (room > 0)
            _taken.Add((new(x, z), room));
    }
}
