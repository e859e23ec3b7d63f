/*
 * Builds the scene in which boxes land and burst open. Its meshes, particle looks and light are
 * made once and kept in static fields, and Build hangs them on a new tree of nodes: a zone that
 * starts inactive, with camera, floor, pedestal and effects, and one BoxActor for each model. The
 * actors are given the same stand, shadow blot and two callbacks, which set off the sounds and
 * bursts. Light is a separate way in, which puts the beam on a node the caller names.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Where boxes open: a pool of light on a dark floor, seen by a camera of its own.</summary>
internal static class BoxStage
{
    /// <summary>
    /// Three things have to agree on this colour: the camera's backdrop, the two outer rings of the
    /// floor, which hide where it ends, and the fifth value of Spot, which is the same colour in
    /// linear light. Red 0x35 is 53 / 255 = 0.208, or 0.035 linear.
    /// </summary>
    private const uint Night = 0x352A5A;
    private const float HiddenDepth = -2;
    private const float Distance = 23;

    private static readonly Mesh Floor = MeshBuilder.Build(shapes =>
    {
        shapes.Turned(
            48,
            (300, -0.3f, Night),
            (22, -0.3f, Night),
            (12, -0.3f, 0x4A3C7C),
            (7, -0.3f, 0x6A54A0),
            (4, -0.3f, 0x9474C0),
            (0, -0.3f, 0xB48CCC)
        );
    });

    private static readonly Mesh Pedestal = MeshBuilder.Build(shapes =>
    {
        shapes.Turned(
            48,
            (2.75f, -0.3f, 0xB06A50),
            (2.75f, -0.12f, 0xE06E5E),
            (2.66f, -0.02f, 0xFF8F7C),
            (2.45f, 0, 0xFF8F7C)
        );
        shapes.Turned(48, (2.45f, 0, 0xE8CCA4), (1.6f, 0, 0xF4E0C0), (0, 0, 0xF4E0C0));
    });

    private static readonly Mesh Shadow = MeshBuilder.Build(shapes =>
    {
        // 32 wedges close the circle. It lies 0.02 above the pedestal, so the two surfaces don't
        // flicker through each other, and ends at 2.4, inside the top's 2.45.
        for (int piece = 0; piece < 32; piece++)
            Fading(shapes, piece / 32f, (piece + 1) / 32f, new(0, 0.02f), new(2.4f, 0.02f), 0x3A2440, strength: 1.3f);
    });

    private static readonly Mesh Sunburst = MeshBuilder.Build(shapes =>
    {
        // A ray fills half of its fourteenth of a turn, about 13 degrees, and leaves the other
        // half as a gap.
        for (int ray = 0; ray < 14; ray++)
            Fading(shapes, ray / 14f, (ray + 0.5f) / 14f, new(0, -0.27f), new(17, -0.27f), 0xFFD8F0, strength: 0.24f);
    });

    /// <summary>What shines out of an open box: a wide, faint cone with single rays in it.</summary>
    private static readonly Mesh Beam = MeshBuilder.Build(shapes =>
    {
        for (int piece = 0; piece < 24; piece++)
        {
            Fading(
                shapes,
                piece / 24f,
                (piece + 1) / 24f,
                new(0.65f, -0.3f),
                new(1.9f, 3.2f),
                0xFFF0B8,
                strength: 0.4f
            );
            // Pieces 0, 3, 6 and so on also carry a ray, eight in all, which reaches further out
            // and up than the cone.
            if (piece % 3 == 0)
                Fading(
                    shapes,
                    piece / 24f,
                    (piece + 0.8f) / 24f,
                    new(0.55f, -0.3f),
                    new(3, 5),
                    0xFFF8D8,
                    strength: 0.4f
                );
        }
    });

    private static readonly Mesh Speck = MeshBuilder.Build(shapes =>
    {
        shapes.Tinted = true;
        shapes.At(default, new(25, 0, 20)).Box(default, new(1, 0.7f, 0.12f), 0xFFFFFF);
    });

    private static readonly ParticleLook Dust = Effects.Smoke with
    {
        PerSecond = 100,
        Life = 0.5f,
        Speed = new(0, 2.6f, 0),
        Spread = 0.9f,
        Pull = new(0, 1.5f, 0),
        Size = new(0.34f, 0.03f),
        First = new(1.3f, 1.3f, 1.3f, 0.9f),
        Last = new(1.3f, 1.3f, 1.3f, 0.5f),
        Length = 0.03f,
    };

    private static readonly ParticleLook Stars = Effects.Sparkles with
    {
        PerSecond = 170,
        Life = 0.8f,
        Speed = new(0, 7, 0),
        Spread = 4.2f,
        Pull = new(0, -8, 0),
        Size = new(0.36f, 0.04f),
        Length = 0.1f,
    };

    private static readonly ParticleLook Motes = Effects.Sparkles with
    {
        PerSecond = 7,
        Life = 3,
        Speed = new(0, 1.9f, 0),
        Spread = 1.5f,
        Size = new(0.2f, 0.02f),
    };

    private static readonly Daylight Spot = new(
        new(0.55f, 1, 0.8f),
        new(0.95f, 0.84f, 0.66f),
        new(0.5f, 0.5f, 0.66f),
        new(0.46f, 0.36f, 0.44f),
        new(0.035f, 0.023f, 0.1f), // the backdrop, as light is counted
        6,
        40
    );

    /// <summary>
    /// The zone is made inactive and handed to the view as ActiveZone; the root and the view itself
    /// stay active outside it.
    /// </summary>
    public static LootboxView Build(Node? parent = null)
    {
        var root = new Node("Boxes", parent);
        root.Add(new Stage());
        var zone = new Node("Zone", root) { Active = false };
        Eye(zone);
        Flat(new Node("Floor", zone), Floor);
        var shadow = Flat(new Node("Pedestal", zone), Pedestal); // it leaves with the shadow on it
        var blot = Veil(new Node("Blot", shadow), Shadow).Node;
        Veil(new Node("Sunburst", zone), Sunburst).Node.Add(new Rotate { y = 7 });
        var effects = new Node("Effects", zone);
        var motes = Source(new Node("Motes", effects) { LocalPosition = new(0, 0.5f, -2.5f) }, Motes);
        var mouth = new Node("Mouth", effects);
        Particles[] dust = [.. Enumerable.Range(0, 8).Select(i => Source(AtRim(effects, i), Dust))];
        Particles[] confetti =
        [
            Source(mouth, Stars),
            .. new[] { Colours.Wheat, Colours.Eggs, Colours.Cane, Colours.Milk }.Select(
                (colour, i) =>
                    Source(new Node("Confetti", mouth) { LocalAngles = new(0, 70 + 85 * i, 0) }, Confetti(colour))
            ),
        ];
        var stand = new Node("Stand", zone) { LocalAngles = new(0, -22, 0) };
        // Any model's name is a trigger that leads to Glitter, whose clip starts the motes when
        // its 0.4 seconds are over. A model added to BoxModels.All is picked up by the loop below.
        var glitter = new StateMachine()
            .State("Still")
            .State("Glitter", new Clip("Glitter", 0.4f).At(1, _ => motes.Play()));
        foreach (var model in BoxModels.All)
            glitter.On(model.Name, "Glitter");
        return root.Add(
            new LootboxView
            {
                ActiveZone = zone,
                BoxShadow = shadow,
                FxAnimator = effects.Add(new StatePlayer { Machine = glitter }),
                BoxesHolder = [.. BoxModels.All.Select(model => BoxActor.Make(model, stand, blot, Landed, Burst))],
            }
        );

        void Landed()
        {
            AudioController.CallTrigger("BoxLand");
            Array.ForEach(dust, static cloud => cloud.Play());
        }

        void Burst(float height)
        {
            AudioController.CallTrigger("BoxBurst");
            // Set before the sources play, so that they throw from the mouth of this box. The
            // confetti nodes hang below this one and move with it.
            mouth.LocalPosition = new(0, height, 0);
            Array.ForEach(confetti, static source => source.Play());
        }
    }

    /// <summary>It turns slowly; whoever opens the box lets it shine.</summary>
    public static MeshView Light(Node at)
    {
        // The node itself turns, with all else that hangs on it, and a second call on the same
        // node would add a second Rotate and a second beam.
        at.Add(new Rotate { y = 30 });
        return Veil(at, Beam);
    }

    private static MeshView Veil(Node at, Mesh mesh) =>
        at.Add(
            new MeshView
            {
                Mesh = mesh,
                Material = Material.Shade,
                CastsShadow = false,
                ReceivesShadow = false,
            }
        );

    /// <summary>A wedge round y, between two shares of a turn, that fades from one radius and height to another.</summary>
    private static void Fading(
        MeshBuilder shapes,
        float from,
        float to,
        Vector2 near,
        Vector2 far,
        uint colour,
        float strength
    )
    {
        // The corners go round the wedge, full strength at the near edge and none at the far one.
        // A near radius of 0 brings the first two together and leaves a triangle, as in Shadow and
        // Sunburst.
        shapes.Quad(Corner(from, near, strength), Corner(to, near, strength), Corner(to, far, 0), Corner(from, far, 0));

        int Corner(float turn, Vector2 at, float alpha)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Extra holds what is missing from full opacity, so strength 0.24 is stored as 0.76
            // and the far edge as 1. It is set before Point, which makes the corner from the
            // builder's current state.
            shapes.Extra = new(1 - alpha, 0);
            return shapes.Point(new(at.X * cos, at.Y, at.X * sin), Vector3.UnitY, colour);
        }
    }

    /// <summary>
    /// Leaving spread aside, a speck rises at 9 against a pull of 15, turns after 0.6 seconds and
    /// is back at its starting height as its life of 1.2 ends.
    /// </summary>
    private static ParticleLook Confetti(uint colour) =>
        new(
            null,
            Speck,
            110,
            1.2f,
            new(0, 9, 0),
            3.6f,
            new(0, -15, 0),
            new(0.34f, 0.16f),
            Bright(colour),
            Bright(colour),
            0.08f
        );

    /// <summary>Specks tumble, and would be dull whenever they turn from the light.</summary>
    private static Colour Bright(uint hex)
    {
        var colour = Colour.Hex(hex);
        return new(1.6f * colour.R, 1.6f * colour.G, 1.6f * colour.B);
    }

    private static Node AtRim(Node parent, int eighth)
    {
        // Eighth 0 stands at (0, 0.1, 1.5) and eighth 2 at (1.7, 0.1, 0), an oval on the pedestal.
        // The tilt of 70 degrees and the matching turn lay the upward speed of Dust outwards: 2.6
        // becomes about 2.4 out and 0.9 up.
        var (sin, cos) = MathF.SinCos(eighth * MathF.Tau / 8);
        return new("Dust", parent)
        {
            LocalPosition = new(1.7f * sin, 0.1f, 1.5f * cos),
            LocalAngles = new(70, eighth * 45, 0),
        };
    }

    /// <summary>
    /// Nothing starts by itself when the zone is shown; a source waits for Play.
    /// </summary>
    private static Particles Source(Node at, ParticleLook look) =>
        at.Add(new Particles { Look = look, PlaysWhenShown = false });

    private static Node Flat(Node at, Mesh mesh)
    {
        at.Add(
            new MeshView
            {
                Mesh = mesh,
                Material = Material.Toy,
                CastsShadow = false,
                ReceivesShadow = false,
            }
        );
        return at;
    }

    /// <summary>It looks over the box, which leaves the upper half of the picture to the cards.</summary>
    private static void Eye(Node zone)
    {
        // Turned by 180 and tipped by 20 degrees, with the camera 23 behind, the eye stands near
        // (0, 11.7, 21.6). Zoom is a node of its own, so moving it along z changes the distance
        // but not the direction.
        var pivot = new Node("Eye", zone) { LocalPosition = new(0, 3.8f, 0), LocalAngles = new(20, 180, 0) };
        var zoom = new Node("Zoom", pivot) { LocalPosition = new Vector3(0, 0, -Distance) };
        var camera = zoom.Add(
            new Camera
            {
                Depth = HiddenDepth,
                IsClose = true, // or the town would lose its kept shadows, and stall for them afterwards
                Near = 5,
                Far = 330,
                Backdrop = Colour.Hex(Night),
                Light = Spot,
            }
        );
        pivot.Add(new LootboxCameraView { Camera = camera, Zoom = zoom });
    }
}
