/*
 * Turns a town's figures whose Id ends in .Manager into managers and hands them to one
 * ManagersViewHolder on a new node. Employ goes through the figures once: it lines up the manager
 * points of the matching buildings, then lets Plain or Vip make the view, and both take their
 * animations from Animations. The buildings have to be in the town already, and a second call
 * would add everything again.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Makes managers of the figures that stand in a town: they come when they are hired.</summary>
internal static class ManagerFigures
{
    private const int VipLayer = 17;
    /// <summary>
    /// The figure is found under this name, while its manager goes by VipId.
    /// </summary>
    private const string VipPlace = "Vip.Manager";
    private const string VipId = "Crystal.Manager";

    private static readonly ParticleLook Hearts = new(
        null,
        MeshBuilder.Build(shapes => BoxModels.Heart(shapes, default, 1)),
        2.5f,
        1.6f,
        new(0, 1.1f, 0),
        0.4f,
        default,
        new(0.45f, 0.2f),
        Colour.White,
        new(1, 1, 1, 0.3f),
        1
    );

    private static readonly Mesh Crystal = MeshBuilder.Build(shapes =>
    {
        shapes.Extra = new(-1, 0); // no snow lies on it
        shapes.Turned(6, (0, -0.9f, 0x3E8FE0), (0.85f, 0.2f, 0x6CC4F4), (0.55f, 0.65f, 0xB8F2FA), (0, 0.65f, 0xDDFBFF));
    });

    public static void Employ(Node town, IEnumerable<FigureView> figures)
    {
        // Keyed by the building's name with .Manager added, to match the figures' ids. Buildings
        // of one name share a figure, and a figure without a building finds an empty group, so it
        // still becomes a manager.
        var buildings = town.AllBelow<BaseFactoryView>().ToLookup(building => building.Node.Name + ".Manager");
        var managers = new List<ManagerViewGO>();
        foreach (var figure in figures.Where(figure => figure.Id.EndsWith(".Manager", StringComparison.Ordinal)))
        {
            foreach (var look in buildings[figure.Id].SelectMany(building => building.LevelViews))
            {
                // Both lines pass over a level that has no point.
                look.ManagerViewGOPoint?.Position = figure.Node.Position;
                look.ManagerViewGOPoint?.Rotation = figure.Node.Rotation;
            }
            managers.Add(figure.Node.Add(figure.Id == VipPlace ? Vip(figure) : Plain(figure)));
        }
        new Node("Managers", town).Add(new ManagersViewHolder { ManagerViews = managers });
    }

    private static ManagerViewGO Plain(FigureView figure) => new() { Id = figure.Id, Animations = Animations(figure) };

    private static VipManagerViewGO Vip(FigureView figure)
    {
        var touch = new Node("Touch", figure.Player.Node) { Layer = VipLayer };
        touch.Add(new Collider { Centre = new(0, 2.6f, 0), Size = new(4, 5.6f, 4) });
        // Hangs below Effect, so it comes and goes with it, while the touch area stays with the
        // player's node.
        var present = new Node("Present", figure.Effect) { LocalPosition = new(0, 1.1f, 0) };
        present.Add(
            new MeshView
            {
                Mesh = Crystal,
                Material = Material.Toy,
                CastsShadow = false,
            }
        );
        present.Add(new Rotate { y = 70 });
        return new()
        {
            Id = VipId,
            ManagerType = VipManagerType.Hard,
            Effect = figure.Effect,
            Animations = Animations(figure),
        };
    }

    private static ManagerAnimations Animations(FigureView figure)
    {
        var above = new Node("Emoji", figure.Node) { LocalPosition = new(0, 3, 0) };
        return figure.Node.Add(
            new ManagerAnimations
            {
                Anim = figure.Player,
                EmojiVFX = above.Add(new Particles { Look = Hearts, PlaysWhenShown = false }),
            }
        );
    }
}
