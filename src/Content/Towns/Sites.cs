using Engine;

namespace Content;

/// <summary>Puts buildings on their yards with everything that the rules need of them. Yards without such a building get one for show.</summary>
internal static class Sites
{
    public static Node? Build(Yard yard, Town ground)
    {
        if (yard.Name == "WaterTower") return WaterTower.Make(Roads(yard.Name), ground.Spots["WaterTower refill"]);
        if (!Production.All.Contains(yard.Name)) return null;
        var camera = ground.Plan.GetProperty("buildings").GetProperty(yard.Name).GetProperty("camera");
        var site = new Site(Roads(yard.Name), Roads(yard.Name + "_BackZone"), set => ground.Spots.GetValueOrDefault(yard.Name + " " + set), new(Number(0), Number(1), Number(2)));
        return Production.Make(yard.Name, site).Node;

        Game.PathNode[] Roads(string zone) => ground.Zones.TryGetValue(zone, out var found) ? found.PathNodes : [];
        float Number(int i) => camera[i].GetSingle();
    }
}
