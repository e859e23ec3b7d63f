/*
 * Chooses the maker for a yard's building and gathers what that maker needs from the town: the
 * roads of its zones, named spots and camera places from the plan. Build tries the yard's name
 * first, then its kind, and last the list of production buildings. A yard that fits none of these
 * gives null. Garage is a case of its own, because the first town gets a different node from the
 * rest.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Puts buildings on their yards with everything that the rules need of them. Yards without such a building get one for
/// show.
/// </summary>
internal static class Sites
{
    public static Node? Build(Yard yard, Town ground)
    {
        if (yard.Name == "WaterTower")
            return WaterTower.Make(Roads(yard.Name), ground.Spots["WaterTower refill"]);
        if (yard.Name == "hangar")
            return Hangar.Make(Roads(yard.Name), ground.Spots["hangar parking"], ground.Spawn!, Camera("camera"));
        if (yard.Kind == "garage")
            return Garage(ground, Roads(yard.Name));
        // Past this line a yard is a hub, an order storage or a name in Production.All, which is
        // why the last arm of the switch below can pass the name on unchecked.
        if (yard.Kind is not ("hub" or "order") && !Production.All.Contains(yard.Name))
            return null;
        // The back zone may be missing and then gives no roads, and a missing spot gives a default
        // value. The camera has no such fallback.
        var site = new Site(
            Roads(yard.Name),
            Roads(yard.Name + "_BackZone"),
            set => ground.Spots.GetValueOrDefault(yard.Name + " " + set),
            Camera("camera")
        );
        return yard.Kind switch
        {
            "hub" => Barn.Make(Platform.Of(yard), site).Node,
            "order" => OrderStorage.Make(Platform.Of(yard), site, Camera("truckCamera")).Node,
            _ => Production.Make(yard.Name, site).Node,
        };

        Game.PathNode[] Roads(string zone) => ground.Zones.TryGetValue(zone, out var found) ? found.PathNodes : [];
        Vector3 Camera(string name)
        {
            // GetProperty throws if the plan lacks the yard or the camera name, so each yard that
            // asks for a camera needs its entry of three numbers.
            var at = ground.Plan.GetProperty("buildings").GetProperty(yard.Name).GetProperty(name);
            return new(at[0].GetSingle(), at[1].GetSingle(), at[2].GetSingle());
        }
    }

    /// <summary>It is boarded up in the first town.</summary>
    private static Node Garage(Town town, Game.PathNode[] roads)
    {
        // Returns before the plan is read, so the first town's plan needs no garage cameras.
        if (town.Design.Number == 1)
            return OpenGarage.Tappable(Assets.Require<Template<Node>>("Yards/garage").Make());

        var cameras = town.Plan.GetProperty("buildings").GetProperty("garage").GetProperty("cameras").EnumerateArray();
        return OpenGarage
            .Make(
                roads,
                [.. cameras.Select(at => new Vector3(at[0].GetSingle(), at[1].GetSingle(), at[2].GetSingle()))]
            )
            .Node;
    }
}
