using System.Numerics;
using Engine;

namespace Content;

/// <summary>Puts buildings on their yards with everything that the rules need of them. Yards without such a building get one for show.</summary>
internal static class Sites
{
    public static Node? Build(Yard yard, Town ground)
    {
        if (yard.Name == "WaterTower") return WaterTower.Make(Roads(yard.Name), ground.Spots["WaterTower refill"]);
        if (yard.Name == "hangar") return Hangar.Make(Roads(yard.Name), ground.Spots["hangar parking"], ground.Spawn!, Look(yard));
        if (!Production.All.Contains(yard.Name)) return null;
        var site = new Site(Roads(yard.Name), Roads(yard.Name + "_BackZone"), set => ground.Spots.GetValueOrDefault(yard.Name + " " + set), Look(yard));
        return Production.Make(yard.Name, site).Node;

        Game.PathNode[] Roads(string zone) => ground.Zones.TryGetValue(zone, out var found) ? found.PathNodes : [];
        Vector3 Look(Yard at)
        {
            var camera = ground.Plan.GetProperty("buildings").GetProperty(at.Name).GetProperty("camera");
            return new(camera[0].GetSingle(), camera[1].GetSingle(), camera[2].GetSingle());
        }
    }
}
