/*
 * Builds the particle effects that hang on the trucks, on the stage and on the finish. Static
 * fields draw the sprites and meshes once, and the particle looks below are made from them. Field
 * initialisers run from top to bottom, so a picture or mesh has to stand above the look that uses
 * it. Of and PartChange pair looks with places and hand them to Root, which builds a switched-off
 * node with one particle system for each pair. Confetti skips Root and hangs its systems straight
 * on the finish, so they follow that node's own state.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Shape;

namespace Content;

/// <summary>
/// The Derby's particles. Each effect has a shape and a colour of its own: white stars for a hit, a red burst for a
/// crit, green crosses, violet hearts, yellow stars that circle, flames.
/// </summary>
internal static class RaceEffects
{
    /// <summary>
    /// Seconds a burst goes on emitting, so the count is the rate times 0.1: Sparks at 160 a second
    /// gives about 16. A copy made by "with" keeps this length unless it sets another.
    /// </summary>
    private const float Burst = 0.1f;
    /// <summary>
    /// Paired in Flash with a rate of one a second: the window closes long before a second picture
    /// would be due.
    /// </summary>
    private const float Once = 0.01f;

    /// <summary>The air stands still while the trucks drive, so it seems to blow towards +z.</summary>
    private static readonly Vector3 Headwind = new(0, 0, 9);

    private static readonly Sprite Puff = new Picture(48, 48)
        .Add(Disc(24, 26, 15).And(Disc(15, 28, 9)).And(Disc(33, 20, 10)), 0xFFFFFF, 0xD8D4E0, soft: 5)
        .Make("DerbyPuff");
    private static readonly Sprite Spark = new Picture(48, 48)
        .Add(Star(24, 24, 23, 6, 4, 1), 0xFFFFFF)
        .Make("DerbySpark");
    private static readonly Sprite Pow = new Picture(96, 96)
        .Add(Star(48, 48, 45, 24, 9, 1), 0xFFD34D, 0xFFB030)
        .Add(Star(48, 48, 33, 17, 9, 1), 0xFFFFFF)
        .Make("DerbyPow");
    /// <summary>
    /// Three stars from large to small. The order matters, as a later one is laid over the earlier
    /// ones and the large red one would cover the rest if it came last.
    /// </summary>
    private static readonly Sprite Wham = new Picture(128, 128)
        .Add(Star(64, 64, 62, 33, 12, 1), 0xF0403C, 0xC82840)
        .Add(Star(64, 64, 48, 25, 12, 1, -75), 0xFFA030)
        .Add(Star(64, 64, 30, 17, 8, 1), 0xFFFBE0)
        .Make("DerbyWham");
    /// <summary>
    /// Flash compares its sprite with this very one to decide on fading out. Another ring picture
    /// would stay opaque to its end unless that test were widened.
    /// </summary>
    private static readonly Sprite Halo = new Picture(96, 96)
        .Add(Ring(48, 48, 42, 4), 0xFFFFFF, soft: 3)
        .Make("DerbyHalo");
    /// <summary>
    /// Both layers are a wide and a tall bar joined. The coloured one is 6 smaller each way (36 by
    /// 14 inside 42 by 20), which leaves a white rim of 3.
    /// </summary>
    private static readonly Sprite Cross = new Picture(48, 48)
        .Add(Box(24, 24, 42, 20, 7).And(Box(24, 24, 20, 42, 7)), 0xFFFFFF)
        .Add(Box(24, 24, 36, 14, 4).And(Box(24, 24, 14, 36, 4)), 0x88F060, 0x3CB848)
        .Make("DerbyCross");
    /// <summary>
    /// Two discs for the lobes and a triangle for the tip. Y counts downwards in a picture, so the
    /// tip at 41 is the bottom.
    /// </summary>
    private static readonly Shape HeartShape = Disc(16, 18, 9.5f)
        .And(Disc(32, 18, 9.5f))
        .And(Polygon(1, (9, 24), (39, 24), (24, 41)));
    /// <summary>
    /// The same outline twice, first grown by 3 in white and then at its own size, so a white rim
    /// shows. Grown, it spans x from 3.5 to 44.5 and still fits the 48 wide picture.
    /// </summary>
    private static readonly Sprite Heart = new Picture(48, 48)
        .Add(HeartShape.Grown(3), 0xFFFFFF)
        .Add(HeartShape, 0xE080F8, 0x9A40D8)
        .Make("DerbyHeart");
    private static readonly Sprite Dizzy = new Picture(48, 48)
        .Rimmed(2, (Star(24, 25, 19, 9), 0xFFF080, 0xFFC020))
        .Make("DerbyDizzy");
    private static readonly Sprite Flame = new Picture(48, 48)
        .Add(Taper(14, 1, (24, 32), (22, 18), (27, 3)), 0xFF5028, 0xFF9A28)
        .Add(Taper(8, 1, (24, 35), (25, 19)), 0xFFD040, 0xFFF4B0)
        .Make("DerbyFlame");

    /// <summary>Slanted as the road is on the screen.</summary>
    private static readonly Sprite Streak = new Picture(64, 64)
        .Add(Taper(0.3f, 0.9f, (10, 4), (54, 60)), 0xFFFFFF)
        .Make("DerbyStreak");
    /// <summary>
    /// Six sides make it a hexagon. The profile runs up the outside, in over the top to 0.5, then
    /// down to -0.2 in a dark colour, which reads as the hole.
    /// </summary>
    private static readonly Mesh Nut = MeshBuilder.Build(shapes =>
        shapes
            .At(default, new(50, 0, 0))
            .Turned(6, (1, -0.35f, 0x9AA8BC), (1, 0.35f, 0xE3EBF3), (0.5f, 0.35f, 0xE3EBF3), (0.45f, -0.2f, 0x4A4E60))
    );
    private static readonly Mesh Paper = MeshBuilder.Build(shapes =>
    {
        // Lets the look's colour tint the white sheet, so one mesh serves the four colours of
        // Confetti. It is set before the box is added, as it is a state of the builder.
        shapes.Tinted = true;
        shapes.At(default, new(35, 0, 20)).Box(default, new(1, 0.05f, 0.6f), 0xFFFFFF);
    });
    /// <summary>
    /// A hoop of radius 1.25 with four stars on it, lying flat so that it can turn about its
    /// upright axis.
    /// </summary>
    private static readonly Mesh StarRing = MeshBuilder.Build(shapes =>
    {
        shapes.Extra = new(-1, 0.5f);
        shapes.Hoop(default, Coachwork.Upward, 1.25f, 0.035f, 0xFFF6C0);
        foreach (var way in Coachwork.Around(Coachwork.Upward, 4))
        {
            // Five tubes from one centre, each narrowing from 0.2 to 0.01, make a star: 20 tubes
            // for the whole ring.
            foreach (var point in Coachwork.Around(Coachwork.Upward, 5))
                shapes.Tube(way * 1.25f, way * 1.25f + point * 0.52f, 0.2f, 0xFFD020, 0.01f);
        }
    });
    /// <summary>
    /// One turn in 1.3 seconds. It ends at 360 degrees, the same pose as 0, so the loop has no
    /// jump. It overwrites all three angles of its node, so a slant must sit on a parent.
    /// </summary>
    private static readonly Clip Circling = new(
        "Circling",
        1.3f,
        static (node, share) => node.LocalAngles = new(0, 360 * share, 0),
        loop: true
    );

    private static readonly ParticleLook Sparks = new(
        Spark,
        null,
        160,
        0.45f,
        new(0, 2, 0),
        8,
        new(0, -8, 0),
        new(1.1f, 0.25f),
        Colour.Hex(0xFFF4B0),
        Colour.Hex(0xFFB020),
        Burst
    );
    /// <summary>
    /// Thrown up at 7 and pulled down at 22. From the height of 2.1 that Impact gives them, 0.85
    /// seconds take them to 2.1 + 5.95 - 7.95, about 0.1, so they vanish close to the ground.
    /// Spread is left out of this sum.
    /// </summary>
    private static readonly ParticleLook Nuts = new(
        null,
        Nut,
        70,
        0.85f,
        new(0, 7, 0),
        4,
        new(0, -22, 14),
        new(0.2f, 0.17f),
        Colour.White,
        Colour.White,
        Burst
    );
    private static readonly ParticleLook Dust = new(
        Puff,
        null,
        26,
        0.5f,
        new(0, 0.5f, -9),
        0.7f,
        default,
        new(0.5f, 1.3f),
        Colour.Hex(0xFFF6E8, 0.9f),
        Colour.Hex(0xFFF6E8, 0),
        Stays: true
    );
    /// <summary>
    /// Placed 22 ahead of the truck, a streak covers 34 * 1.3 = 44 in its life and so ends about 22
    /// behind it.
    /// </summary>
    private static readonly ParticleLook Wind = new(
        Streak,
        null,
        7,
        1.3f,
        new(0, 0, -34),
        4,
        default,
        new(2.6f, 2.6f),
        new(1, 1, 1, 0.9f),
        new(1, 1, 1, 0)
    );
    private static readonly ParticleLook Exhaust = new(
        Puff,
        null,
        4,
        1.3f,
        new(0, 1.1f, -0.3f),
        0.2f,
        default,
        new(0.3f, 1.1f),
        Colour.Hex(0xE8E4F0, 0.8f),
        Colour.Hex(0xE8E4F0, 0)
    );
    private static readonly ParticleLook Wrecked = new(
        Puff,
        null,
        14,
        1,
        new(0, 3, 0),
        0.7f,
        Headwind,
        new(0.8f, 2.6f),
        Colour.Hex(0x5A5468, 0.85f),
        Colour.Hex(0x9A94A8, 0)
    );
    private static readonly ParticleLook Rubber = new(
        Puff,
        null,
        34,
        0.9f,
        new(0, 1.3f, -3.2f),
        1.3f,
        default,
        new(0.6f, 2.3f),
        new(1, 1, 1, 0.9f),
        new(0.9f, 0.88f, 0.95f, 0),
        Stays: true
    );
    private static readonly ParticleLook Crosses = new(
        Cross,
        null,
        34,
        0.7f,
        new(0, 3.6f, 0),
        2.1f,
        default,
        new(1.05f, 0.6f),
        Colour.White,
        new(1, 1, 1, 0.4f)
    );
    private static readonly ParticleLook Flames = new(
        Flame,
        null,
        13,
        0.55f,
        new(0, 2.6f, 0),
        0.8f,
        Headwind,
        new(1.6f, 0.6f),
        Colour.White,
        new(1, 0.7f, 0.6f)
    );
    /// <summary>
    /// It has no direction of its own: the spread of 3.2 alone drives the puffs apart. About 9 come
    /// out in the burst.
    /// </summary>
    private static readonly ParticleLook Snap = new(
        Puff,
        null,
        90,
        0.45f,
        default,
        3.2f,
        default,
        new(0.8f, 1.1f),
        Colour.White,
        new(1, 1, 1, 0),
        Burst
    );

    /// <summary>
    /// Makes the full set for one truck. Breakdown, Hit and CriticalHit are null for the rival, so
    /// whoever plays them must allow for that. The two hits hang on the stage, the others on the
    /// truck and move with it.
    /// </summary>
    public static TruckEffects Of(Node truck, Node stage, bool isPlayer)
    {
        // These places are in the truck's own axes, where +z is ahead: the front is at 2.4, and
        // dust leaves the rear wheels at -2.3 towards -z.
        var roof = new Vector3(0, 2.9f, 0.4f);
        var front = new Vector3(0.8f, 3.4f, 2.4f); // before whatever the truck carries
        var left = new Vector3(-1.1f, 0.4f, -2.3f);
        var right = left with { X = 1.1f };
        // The sign of x on which the other truck lies, in this truck's own axes.
        float rivalSide = isPlayer ? -1 : 1;
        // Made here and not as a field because the direction depends on the side. Hearts start 4.2
        // out towards the rival and fly back 7.5 * 0.6 = 4.5, so they land near the middle of this
        // truck's roof. Rising at 5 against a pull of 16 brings them back to almost their starting
        // height.
        var hearts = new ParticleLook(
            Heart,
            null,
            22,
            0.6f,
            new(-rivalSide * 7.5f, 5, 0),
            0.9f,
            new(0, -16, 0),
            new(1.15f, 0.8f),
            Colour.White,
            Colour.White
        );
        (ParticleLook, Vector3)[] dust = [(Dust, left), (Dust, right)];
        // The endless length replaces the burst of Sparks, so a few sparks keep coming for as long
        // as the effect is on.
        var stun = Root(
            "Stun",
            truck,
            (Sparks with { PerSecond = 6, Spread = 2, Length = float.PositiveInfinity }, roof + Vector3.UnitY)
        );
        Stars(stun.Node, roof + new Vector3(0, isPlayer ? 1.1f : 1.7f, 0.5f));
        // The player's truck alone gets the wind streaks; the rival has only the dust of its
        // wheels.
        var move = Root("Move", truck, isPlayer ? [.. dust, (Wind, new(0, 3, 22))] : dust);
        // Root hands back a node that is off. Driving is the one effect here that is on from the
        // start.
        move.Node.Active = true;
        // The copies below differ in what they inherit. StunStart keeps the burst of Sparks and
        // gives about 70 * 0.1 = 7 stars, while Flames has no burst, so FireStart has to set one
        // to stop after about 12.
        return new()
        {
            Healing = Root("Healing", truck, (Crosses, front), (Flash(Halo, 2, 7, 0.5f, 0x88FF70), front)),
            Vampire = Root("Steal", truck, (hearts, roof + new Vector3(rivalSide * 4.2f, 0, 0))),
            Stun = stun,
            StunStart = Root(
                "StunStart",
                truck,
                (
                    Sparks with
                    {
                        Sprite = Dizzy,
                        PerSecond = 70,
                        Life = 0.7f,
                        Spread = 4.5f,
                        Size = new(1.1f, 0.4f),
                        Last = Colour.White,
                    },
                    roof
                )
            ),
            Fire = Root(
                "Fire",
                truck,
                (Flames, new(1.3f, 2.4f, 2.9f)),
                (Flames with { PerSecond = 11 }, new(0, 3.6f, 2.6f)),
                (Wrecked with { PerSecond = 5 }, roof)
            ),
            FireStart = Root(
                "FireStart",
                truck,
                (Flames with { PerSecond = 120, Spread = 4.5f, Length = Burst }, roof)
            ),
            Move = move,
            StopSmoke = Root(
                "StopSmoke",
                truck,
                isPlayer
                    ? [(Exhaust, new(-1.12f, 3.05f, -0.9f)), (Snap, left), (Snap, right)]
                    : [(Wrecked, new(0, 2.4f, 1.8f))]
            ),
            BurnOut = Root("BurnOut", truck, (Rubber, left), (Rubber, right)),
            Breakdown = isPlayer
                ? Root("Breakdown", truck, (Wrecked with { PerSecond = 22 }, new(0.6f, 2.6f, 2.4f)), (Snap, front))
                : null,
            Hit = isPlayer ? Impact("Hit", stage, Flash(Pow, 3.4f, 2, 0.2f), Sparks, Nuts) : null,
            CriticalHit = isPlayer
                ? Impact(
                    "CriticalHit",
                    stage,
                    Flash(Wham, 5.6f, 3, 0.3f),
                    Sparks with
                    {
                        PerSecond = 300,
                        Spread = 13,
                    },
                    Nuts with
                    {
                        PerSecond = 160,
                        Spread = 6,
                    },
                    Flash(Halo, 2, 13, 0.35f)
                )
                : null,
        };
    }

    /// <summary>
    /// Scales the reach of both looks, the size of the puffs and the number of sparks: size 1 gives
    /// about 9 sparks, size 2 about 18. The result is off until the caller starts it.
    /// </summary>
    public static VFXRoot PartChange(Node truck, Vector3 at, float size) =>
        Root(
            "PartChange",
            truck,
            (Snap with { Spread = Snap.Spread * size, Size = Snap.Size * size }, at),
            (Sparks with { PerSecond = 90 * size, Spread = 5 * size, Life = 0.6f }, at)
        );

    /// <summary>
    /// One system for each colour, each raining paper for two seconds. A sheet falls 0.5 * 5 * 1.6
    /// * 1.6 = 6.4 in its life, so from a height of 7 it goes just above the road.
    /// </summary>
    public static void Confetti(Node finish)
    {
        foreach (var (i, colour) in new uint[] { 0xFF6A5A, 0xFFD34D, 0x5FB8F8, 0x88E070 }.Index())
        {
            var look = new ParticleLook(
                null,
                Paper,
                34 + i,
                1.6f,
                new(0, 0, -7),
                3.4f,
                new(0, -5, 0),
                new(0.42f, 0.34f),
                Colour.Hex(colour),
                Colour.Hex(colour),
                2
            );
            // The four stand across the road at x = -5, -2.4, 0.2 and 2.8.
            new Node("Confetti", finish) { LocalPosition = new(2.6f * i - 5, 7, 0) }.Add(new Particles { Look = look });
        }
    }

    /// <summary>One picture that is gone in a moment.</summary>
    private static ParticleLook Flash(Sprite sprite, float from, float to, float life, uint colour = 0xFFFFFF) =>
        new(
            sprite,
            null,
            1,
            life,
            default,
            0,
            default,
            new(from, to),
            Colour.Hex(colour),
            Colour.Hex(colour, sprite == Halo ? 0 : 1),
            Once
        );

    /// <summary>Moved towards the camera, or the trucks' own bodies would hide it.</summary>
    private static VFXRoot Impact(string name, Node stage, params ParticleLook[] looks) =>
        Root(name, stage, [.. looks.Select(look => (look, new Vector3(-1.1f, 2.1f, -2.9f)))]);

    /// <summary>
    /// Two nodes are needed: the outer one holds the place and the slant, the inner one is spun by
    /// Circling, which would wipe out a slant set on the same node.
    /// </summary>
    private static void Stars(Node stun, Vector3 at)
    {
        var ring = new Node("Stars", new Node("Tilt", stun) { LocalPosition = at, LocalAngles = new(14, 0, 8) });
        ring.Add(
            new MeshView
            {
                Mesh = StarRing,
                Material = Material.Toy,
                CastsShadow = false,
                ReceivesShadow = false,
            }
        );
        ring.Add(new ClipPlayer { Default = Circling }).Play();
    }

    /// <summary>
    /// Places are relative to the parent, since the root itself stays at its origin. Systems keeps
    /// the order of the arguments.
    /// </summary>
    private static VFXRoot Root(string name, Node parent, params (ParticleLook Look, Vector3 At)[] systems)
    {
        // Switched off before any particles are added below it, so an effect does not show while
        // it is being built.
        var root = new Node(name, parent) { Active = false };
        return root.Add(
            new VFXRoot
            {
                Systems =
                [
                    .. systems.Select(system =>
                        new Node(name, root) { LocalPosition = system.At }.Add(new Particles { Look = system.Look })
                    ),
                ],
            }
        );
    }
}
