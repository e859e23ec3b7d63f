using System.Text.Json;
using Engine;
using Game;

namespace Content;

/// <summary>The worlds of all cities, as the game places them.</summary>
public static class Cities
{
    public static void Add() => Assets.Add("Prestige/PrestigeViewPrefabHolder", () =>
        new PrestigeViewPrefabHolder([.. Town.Plans().GetProperty("cities").EnumerateArray().Select(plan => new Template<Node>(() => Build(plan)))]));

    private static Node Build(JsonElement plan)
    {
        var look = new TownPlan(plan);
        var world = new Node(look.Name);
        var town = new Node("Town", world) { LocalAngles = new(0, -90, 0) }; // the place for cities is turned by a quarter, plans are not
        TownView.Build(look, Palette.Of(look.Name)).Put(town, Keep.Local);
        _ = new Town(plan, town);
        new Node("Terrain", world) { Layer = All.TownGround }.Add(new Collider { Centre = new(0, -1, 0), Size = new(2000, 2, 2000) }); // what the camera looks at
        return world;
    }
}
