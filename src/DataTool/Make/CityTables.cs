namespace DataTool;

/// <summary>The cities: what moving there costs, and what it brings.</summary>
internal static class CityTables
{
    /// <summary>The managers' levels that open growth beyond 24 and beyond 49.</summary>
    public static readonly (int, int)[] GrowthLevels = [(1, 4), (1, 4), (2, 5), (2, 6), (3, 7)];

    /// <summary>From the first of these the storage's manager runs orders by himself.</summary>
    public static readonly (int, int)[] StorageLevels = [(2, ManagerTables.Levels), (2, ManagerTables.Levels), (3, ManagerTables.Levels), (4, ManagerTables.Levels), (5, ManagerTables.Levels)];

    /// <summary>
    /// The highest level that the truck may reach: hardly anybody does before he moves on, since no better parts come after it.
    /// </summary>
    public static readonly int[] TruckLevels = [1, 20, 37, 54, RaceTables.Levels];

    public static void Fill(Tables t)
    {
        t.PrestigeData =
        [
            City(-1, price: 0, income: 1, coins: 0, lastGood: 0, "0", truckParts: 0), // stands for the one after the last
            City(1, price: 0, income: 1, coins: 300, lastGood: 3, "0", truckParts: 0),
            City(2, price: 110e6, income: 2, coins: 1500, lastGood: 5, "ShopSmall", truckParts: 6, ("product", "res.t3g1"), ("product", "res.t2g2"), ("derby", "1"), ("global", "delivery")),
            City(3, price: 25e9, income: 4, coins: 2000, lastGood: 6, "PremiumLootbox", truckParts: 15, ("product", "res.t3g2"), ("global", "tactics")),
            City(4, price: 1.5e12, income: 8, coins: 3000, lastGood: 7, "ShopBig", truckParts: 25, ("product", "res.t4g1")),
            City(5, price: 70e12, income: 16, coins: 10000, lastGood: 7, "ShopEpic", truckParts: 40, ("global", "final")),
        ];
        // What is promised for the move is the change, not the sum of all moves.
        foreach (var (here, next) in t.PrestigeData.Skip(1).Zip(t.PrestigeData.Skip(2)))
            next.ModShow = next.ModLocation / here.ModLocation;
    }

    private static PrestigeData City(int number, double price, int income, double coins, int lastGood, string box, int truckParts, params (string Unlock, string Value)[] opens)
    {
        (string Unlock, string Value) Line(int place) => place < opens.Length ? opens[place] : ("0", "0");
        var city = new PrestigeData
        {
            LocationTier = number,
            PriceSoft = price,
            ModLocation = income,
            ModShow = 1,
            StartingSoftCurrency = coins,
            MaxResSeq = lastGood,
            Reward = box,
            RewardTruck = truckParts,
        };
        (city.Unlock1, city.Value1) = Line(0);
        (city.Unlock2, city.Value2) = Line(1);
        (city.Unlock3, city.Value3) = Line(2);
        (city.Unlock4, city.Value4) = Line(3);
        return city;
    }
}
