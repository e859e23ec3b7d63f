/*
 * Keeps the managers: who exists, who can be hired, what they cost and how strongly they act on
 * the game. FindStaff brings five differently shaped tables into one dictionary when the session
 * is built. Unlock and Quest then open managers, Hire spends cards and tokens on their levels, and
 * the modifiers used elsewhere in the game are read through Mod from the level reached.
 */
namespace DataTool.Play;

internal sealed class Manager(string id, string kind, IEnumerable<(int Cards, int Points, double Mod)> levels)
{
    public string Id => id;

    /// <summary>building, transport, storage, sales or vip.</summary>
    public string Kind => kind;
    /// <summary>
    /// Levels[Level - 1] holds the values of the level reached and Levels[Level] the price of the
    /// next, so check Level &gt; 0 or IsAtTop before reading.
    /// </summary>
    public (int Cards, int Points, double Mod)[] Levels { get; } = [.. levels];
    /// <summary>
    /// 0 means not hired yet.
    /// </summary>
    public int Level { get; set; }
    public int Cards { get; set; }

    /// <summary>How often his work must be done before he can be hired, and how often it was.</summary>
    public int Asked { get; set; }
    public int Worked { get; set; }
    public bool Unlocked { get; set; }
    public bool IsAtTop => Level >= Levels.Length;
}

internal sealed partial class Session
{
    public Dictionary<string, Manager> Managers { get; } = [];

    /// <summary>
    /// Reads Tables and Basic, so the constructor must have set Tables before.
    /// </summary>
    private void FindStaff()
    {
        void Add(string id, string kind, IEnumerable<(int, int, double)> levels) =>
            Managers[id] = new(id, kind, levels);
        foreach (var row in Tables.ManufacturerManagerData)
            Add(
                row.ManagerID,
                "building",
                row.LevelData.Select(level => (level.CardCost, level.CoinCost, (double)level.Modifier))
            );
        foreach (var row in Tables.TransportationManagerData)
            Add(
                row.ManagerID,
                "transport",
                row.LevelData.Select(level => (level.CostCard, level.CostCoin, (double)level.IncomeMod))
            );
        foreach (var row in Tables.StorageManagerData)
            Add(
                row.ManagerID,
                "storage",
                row.LevelData.Select(level => (level.CardCost, level.CoinCost, level.IncomeModifier))
            );
        foreach (var row in Tables.SalesManagerData)
            Add(
                row.ManagerID,
                "sales",
                row.LevelData.Select(level => (level.CardCost, level.CoinCost, (double)level.Modifier))
            );
        // Vip managers need no quest and are open from the start.
        foreach (var row in Tables.VipManagerData)
        {
            Add(
                row.ManagerID,
                "vip",
                row.LevelData.Select(level => (level.CardCost, level.CoinCost, (double)level.Effect1))
            );
            Managers[row.ManagerID].Unlocked = true;
        }
        // Comes after the tables because it looks the managers up; an id that none of them holds
        // would throw.
        foreach (var (id, asked) in Basic.ManagerQuest.GetManagerQuestsDic)
            Managers[id].Asked = asked;
    }

    /// <summary>
    /// Gives the neutral value for a manager who is unknown or not hired: 1 where the result is a
    /// factor, 0 where it is subtracted.
    /// </summary>
    private double Mod(string manager, double none = 1) =>
        Managers.TryGetValue(manager, out var who) && who.Level > 0 ? who.Levels[who.Level - 1].Mod : none;

    public double ManagerMod(string building) => Mod(building + ".Manager");

    public double TransportMod(CarType car) => Mod(City.NameOf(car) + ".Manager");

    public double CoinsMod => Mod("Coins.Manager");
    public double TruckpartsMod => Mod("Truckparts.Manager");
    /// <summary>
    /// No wait during a sale. Otherwise the manager's whole seconds come off, 2.9 counting as 2,
    /// and the result doesn't fall below 0.
    /// </summary>
    public double OrderCooldown =>
        Clock.Real < SaleEnds
            ? 0
            : Math.Max(0, Tables.OrdersBasicGameData[0].OrderTimersData.NewOrderCooldown - (int)Mod("Time.Manager", 0));

    /// <summary>Places that the storage manager adds to the pallet of a good.</summary>
    public int MorePlaces(int resourceType) =>
        Tables
            .StorageManagerData[0]
            .LevelData.Where(level =>
                level.Level <= Managers["Storage.Manager"].Level && level.ResourcePalletsAffected == resourceType
            )
            .Sum(level => level.StorageCapacityIncrease);

    /// <summary>
    /// The limits depend on the city. With Level1Tier 2 and Level2Tier 5, a manager at level 1
    /// allows 24, at level 3 allows 49 and at level 5 allows 75. The higher tier is tested first,
    /// since whoever reaches it may pass the lower test too.
    /// </summary>
    public int HighestGrowth(Building building)
    {
        var manager = Managers[building.Id + ".Manager"];
        var city = Tables
            .ManagerTierData.First(row => row.ManagerID == manager.Id)
            .LevelData.First(level => level.Tier == City.Number);
        return manager.Level >= city.Level2Tier ? 75
            : manager.Level >= city.Level1Tier ? 49
            : 24;
    }

    public void Unlock(string id)
    {
        if (Managers.TryGetValue(id, out var manager))
            manager.Unlocked = true;
    }

    /// <summary>The work of a car or storage manager was done once more; at some point he offers himself.</summary>
    public void Quest(string id)
    {
        var manager = Managers[id];
        // The order matters: work is counted last, so what is done before the lesson "Managers" or
        // after unlocking leaves Worked alone. With Asked 3 the third counted call unlocks him.
        if (!Done.Contains("Managers") || manager.Unlocked || ++manager.Worked < manager.Asked)
            return;
        manager.Unlocked = true;
        Event(id + " can be hired", note: true);
    }

    /// <summary>
    /// Sales managers open with the city number, whatever Unlocked says.
    /// </summary>
    public bool IsOpen(Manager manager) =>
        manager.Kind == "sales"
            ? Tables.SalesManagerData.First(row => row.ManagerID == manager.Id).AccessTier <= City.Number
            : manager.Unlocked;

    private bool CanDrop(string id) => Managers.TryGetValue(id, out var manager) && IsOpen(manager) && !manager.IsAtTop;

    /// <summary>Hires and promotes whoever can be paid, the cheapest first.</summary>
    public int Hire()
    {
        // Counts levels gained, so one manager can add several.
        int hired = 0;
        // Sorting takes a snapshot: a manager whose next level has become dearer isn't moved back
        // in the order. Those at the top are filtered out first, as they have no next price to
        // sort by.
        foreach (
            var manager in Managers
                .Values.Where(manager => IsOpen(manager) && !manager.IsAtTop)
                .OrderBy(manager => manager.Levels[manager.Level].Points)
        )
        {
            // One manager climbs as far as cards and tokens reach before the next has his turn.
            while (
                !manager.IsAtTop
                && manager.Levels[manager.Level] is var next
                && manager.Cards >= next.Cards
                && this["token"] >= next.Points
            )
            {
                // The loop has just checked the balance, so the result of Pay needs no look.
                if (next.Points > 0)
                    Pay("token", next.Points);
                manager.Cards -= next.Cards;
                manager.Level++;
                hired++;
                // A first hire ends a dry stretch in the report; a promotion merely counts as an
                // event.
                if (manager.Level == 1)
                    Bought("hired " + manager.Id, note: true);
                else
                    Event("manager to level " + manager.Level);
            }
        }
        return hired;
    }
}
