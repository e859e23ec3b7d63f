using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Somebody or something in a film, and what the script has it do. Times are seconds since the film began and how long
/// it takes; x grows to the right, z away from the viewer, and who faces 0 looks at him, 90 to the right.
/// </summary>
internal sealed class Actor
{
    private const float WheelRadius = 0.52f;
    private readonly FilmSet _set;
    private readonly Node _body; // hops, leans and is squashed above its place
    private readonly Node[] _wheels;
    private readonly Dictionary<MeshView, Mesh> _clean = [];

    public Actor(FilmSet set, Node place, Node body)
    {
        _set = set;
        Place = place;
        _body = body;
        _wheels = [.. body.Tree().Where(static node => node.Name is "WheelFL" or "WheelFR" or "WheelBL" or "WheelBR")];
    }

    public Node Place { get; }

    public static Vector3 Facing(float degrees) => new(0, 180 - degrees, 0);

    /// <summary>Glides; wheels turn.</summary>
    public Actor Goes(float at, float seconds, Vector3 to, Func<float, float>? ease = null)
    {
        Vector3 from = default;
        Do(
            at,
            seconds,
            () => from = Place.LocalPosition,
            share =>
            {
                Place.LocalPosition = Vector3.Lerp(from, to, share);
                float rolled = share * Vector3.Distance(from, to) / WheelRadius * 180 / MathF.PI;
                foreach (var wheel in _wheels)
                    wheel.LocalAngles = wheel.LocalAngles with { X = rolled };
            },
            ease ?? Ease.InOutSine
        );
        return this;
    }

    /// <summary>On foot: it bobs and sways.</summary>
    public Actor Walks(float at, float seconds, Vector3 to, float step = 0.16f)
    {
        Vector3 from = default;
        int steps = Math.Max(1, (int)(seconds / 0.22f));
        Do(
            at,
            seconds,
            () => from = Place.LocalPosition,
            share =>
            {
                Place.LocalPosition = Vector3.Lerp(from, to, share);
                float stride = share * steps * MathF.PI;
                _body.LocalPosition = new(0, step * MathF.Abs(MathF.Sin(stride)), 0);
                _body.LocalAngles = new(0, 0, 5 * MathF.Sin(stride));
            },
            Ease.Linear
        );
        return this;
    }

    /// <summary>In an arc that rises so high above the straight way.</summary>
    public Actor Leaps(float at, float seconds, Vector3 to, float height)
    {
        Vector3 from = default;
        Do(
            at,
            seconds,
            () => from = Place.LocalPosition,
            share => Place.LocalPosition = Vector3.Lerp(from, to, share) + new Vector3(0, Arc(share) * height, 0),
            Ease.Linear
        );
        return this;
    }

    public Actor Hops(float at, float height = 0.5f, float seconds = 0.3f)
    {
        Do(at, seconds, Nothing, share => _body.LocalPosition = new(0, height * Arc(share), 0), Ease.Linear);
        return this;
    }

    public Actor Turns(float at, float seconds, float facing)
    {
        _set.Add(at, Place.TweenTurn(Facing(facing), seconds).Eased(Ease.InOutSine));
        return this;
    }

    /// <summary>About its own foot, by degrees: x forwards, z to its side.</summary>
    public Actor Leans(float at, float seconds, Vector3 angles, Func<float, float>? ease = null)
    {
        _set.Add(at, _body.TweenTurn(angles, seconds).Eased(ease ?? Ease.InOutSine));
        return this;
    }

    /// <summary>Round and round; may pass 360 degrees.</summary>
    public Actor Spins(float at, float seconds, Vector3 degrees, Func<float, float>? ease = null)
    {
        _set.Add(at, _body.TweenSpin(degrees, seconds).Eased(ease ?? Ease.Linear));
        return this;
    }

    /// <summary>From side to side, dying away.</summary>
    public Actor Sways(float at, float seconds, float degrees, int times, float growth = 0)
    {
        Do(
            at,
            seconds,
            Nothing,
            share =>
                _body.LocalAngles = new(
                    0,
                    0,
                    degrees * MathF.Sin(share * times * MathF.Tau) * (growth > 0 ? share : 1 - share)
                ),
            Ease.Linear
        );
        return this;
    }

    /// <summary>Flat, tall, and at rest.</summary>
    public Actor Squashes(float at, float strength = 0.3f, float seconds = 0.45f)
    {
        Do(
            at,
            seconds,
            Nothing,
            share =>
            {
                float swing = strength * MathF.Sin(share * MathF.Tau * 1.25f) * (1 - share) * (1 - share);
                _body.LocalScale = new(1 + swing, 1 - 1.4f * swing, 1 + swing);
            },
            Ease.Linear
        );
        return this;
    }

    public Actor Grows(float at, float seconds, float to, Func<float, float>? ease = null)
    {
        _set.Add(at, Place.TweenScale(new(to), seconds).Eased(ease ?? Ease.OutBack));
        return this;
    }

    public Actor Comes(float at)
    {
        Place.Active = false;
        _set.At(at, () => Place.Active = true);
        return this;
    }

    public Actor Leaves(float at)
    {
        _set.At(at, () => Place.Active = false);
        return this;
    }

    /// <summary>All of it takes most of that colour: flour, snow, mud. A share of 0 washes it off.</summary>
    public Actor IsCovered(float at, uint colour, float share = 0.8f)
    {
        _set.At(
            at,
            () =>
            {
                foreach (var view in _body.AllBelow<MeshView>())
                {
                    _clean.TryAdd(view, view.Mesh);
                    view.Mesh = In(_clean[view]);
                }
            }
        );
        return this;

        Mesh In(Mesh mesh) =>
            mesh with
            {
                Far = null,
                Colours = Array.ConvertAll(
                    mesh.Colours,
                    old => old & 0xFF000000 | MeshBuilder.Mix(old & 0xFFFFFF, colour, share)
                ),
            };
    }

    /// <summary>A person's arm: 0 hangs, 90 points to the side, 170 up.</summary>
    public Actor Raises(float at, float degrees, float seconds = 0.25f)
    {
        _set.Add(at, Limb(2).TweenTurn(new(0, 0, -degrees), seconds).Eased(Ease.OutBack));
        return this;
    }

    /// <summary>A person's head: to its side, and down.</summary>
    public Actor Looks(float at, float aside, float down = 0, float seconds = 0.3f)
    {
        _set.Add(at, Limb(1).TweenTurn(new(down, aside, 0), seconds).Eased(Ease.InOutSine));
        return this;
    }

    /// <summary>Has something on from the beginning, which can be moved alone.</summary>
    public Actor Wears(Mesh mesh, Vector3 at, float scale = 1)
    {
        var place = new Node("Worn", _body) { LocalPosition = at, LocalScale = new(scale) };
        place.Add(new MeshView { Mesh = mesh, Material = Material.Toy });
        return _set.Part(place);
    }

    private static void Nothing() { }

    private static float Arc(float share) => 4 * share * (1 - share);

    private Node Limb(int number) => _body.Children[0].Children[0].Children[number];

    private void Do(float at, float seconds, Action begin, Action<float> pose, Func<float, float> ease) =>
        _set.Change(at, seconds, pose, ease, begin);
}
