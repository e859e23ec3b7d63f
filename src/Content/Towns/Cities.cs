using Engine;
using Game;

namespace Content;

/// <summary>The worlds of all cities, as the game places them.</summary>
public static class Cities
{
    public static void Add() =>
        Assets.Add(
            "Prestige/PrestigeViewPrefabHolder",
            () =>
                new PrestigeViewPrefabHolder([
                    .. TownDesign.All.Select(design => new Template<Node>(() => Build(design))),
                ])
        );

    private static Node Build(TownDesign design)
    {
        var begun = Groundwork.Of(design);
        var palette = design.Palette;
        var world = new Node(design.Name);
        world.Add(new TownLight { Light = palette.Light, Sky = palette.Sky });
        var town = new Node("Town", world) { LocalAngles = new(0, -90, 0) }; // the place for cities turns what it gets by a quarter, and the plans know of no turn
        var ground = new Town(design, town);
        TownView.Build(begun, ground).Put(town, Keep.Local);
        TutorialPlaces.Build(ground, town);
        new Node("Terrain", world) { Layer = All.TownGround }.Add(
            new Collider { Centre = new(0, -1, 0), Size = new(2000, 2, 2000) }
        ); // what the camera looks at
        return world;
    }
}

/// <summary>The one camera shows each city in its own light.</summary>
internal sealed class TownLight : Component
{
    public required Daylight Light { get; init; }
    public required Colour Sky { get; init; }

    protected override void OnShown()
    {
        if (Camera.Main is { } eye)
        {
            eye.Light = Light;
            eye.Backdrop = Sky;
        }
    }
}
