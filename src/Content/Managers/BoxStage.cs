using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Where boxes open: a pool of light on a dark floor, seen by a camera of its own.</summary>
internal static class BoxStage
{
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
        shapes.Disc(new(0, 0.02f, 0), 2.3f, 0x6A4A50, 0xECD3AE, 32)
    );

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
        Size = new(0.42f, 0.05f),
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

    public static LootboxView Build(Node? parent = null)
    {
        var root = new Node("Boxes", parent);
        root.Add(new Stage());
        var zone = new Node("Zone", root) { Active = false };
        Eye(zone);
        Flat(new Node("Floor", zone), Floor);
        var shadow = Flat(new Node("Pedestal", zone), Pedestal); // it leaves with the shadow on it
        var blot = Flat(new Node("Blot", shadow), Shadow);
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
            mouth.LocalPosition = new(0, height, 0);
            Array.ForEach(confetti, static source => source.Play());
        }
    }

    private static ParticleLook Confetti(uint colour) =>
        new(
            null,
            Speck,
            110,
            1.2f,
            new(0, 9, 0),
            3.6f,
            new(0, -15, 0),
            new(0.26f, 0.12f),
            Colour.Hex(colour),
            Colour.Hex(colour),
            0.08f
        );

    private static Node AtRim(Node parent, int eighth)
    {
        var (sin, cos) = MathF.SinCos(eighth * MathF.Tau / 8);
        return new("Dust", parent)
        {
            LocalPosition = new(1.7f * sin, 0.1f, 1.5f * cos),
            LocalAngles = new(70, eighth * 45, 0),
        };
    }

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
                TakesShadow = false,
            }
        );
        return at;
    }

    /// <summary>It looks over the box, which leaves the upper half of the picture to the cards.</summary>
    private static void Eye(Node zone)
    {
        var pivot = new Node("Eye", zone) { LocalPosition = new(0, 3.8f, 0), LocalAngles = new(20, 180, 0) };
        var zoom = new Node("Zoom", pivot) { LocalPosition = new Vector3(0, 0, -Distance) };
        var camera = zoom.Add(
            new Camera
            {
                Depth = HiddenDepth,
                Near = 5,
                Far = 330,
                Backdrop = Colour.Hex(Night),
                Light = Spot,
            }
        );
        pivot.Add(new LootboxCameraView { Camera = camera, Zoom = zoom });
    }
}
