namespace DataTool.Play;

class Module { public required GarageItemData Row; public int Xp; }

partial class Session
{
    public readonly List<Module> Inventory = []; readonly Module?[] worn = new Module?[4];
    static readonly string[] Slots = ["man", "trailer", "lounge", "utility"];
    public int ModuleLevel(Module m) => Math.Min(m.Row.LevelCap, T.GarageItemsLevelingData.Where(l => l.Rarity == m.Row.RarityType.ToString() && l.LevelXP <= m.Xp).Select(l => l.Level).DefaultIfEmpty(1).Max());
    public int ModuleIncome(Module m) => m.Row.IncomeBaseBonus + m.Row.IncomeBonusMod * (ModuleLevel(m) - 1);
    readonly Dictionary<string, double> bonus = [];
    public double GarageIncome { get; private set; } = 1;
    public double Bonus(string power) => bonus.GetValueOrDefault(power);
    static string CarWord(CarType c) => c switch { CarType.Pickup => "fieldcar", CarType.Truck => "deliverycar", CarType.Jeep => "stationcar", _ => "watercar" };
    public double Garage(CarType c, string what) => Bonus(CarWord(c) + "." + what);
    public double GarageType(int type) => Bonus("t" + type + ".income");
    public double GarageGrowth(string field) => Bonus("b" + field[1..] + ".growth");

    public void OpenGarageBox(Enums.GarageLootboxType type)
    {
        var row = T.GarageLootboxData.First(l => l.Id == type.ToString());
        foreach (var item in row.Items)
            for (int n = item.Count < 1 ? (R.NextDouble() <= item.Count ? 1 : 0) : (int)item.Count; n > 0; n--)
            {
                var pool = T.GarageItemData.Where(i => i.RarityType == item.RarityType).ToArray();
                Inventory.Add(new Module { Row = pool[R.Next(pool.Length)] }); Count("module"); Count("module:" + item.RarityType);
            }
        var extra = Basic.GarageLootboxExtraRewardData;
        if (type == extra.AdditionalRewardLootboxType) { Earn(City.TotalIncome * extra.SoftMult, "race"); Give("token", extra.TokenCount); Give("truck", extra.TruckPartsCount); }
        Event("garage box");
        // The best of each slot is worn (rarity, then experience); everything else of the slot is merged into it.
        for (int s = 0; s < 4; s++)
        {
            var mine = Inventory.Where(i => i.Row.SlotTypeString == Slots[s]).OrderByDescending(i => i.Row.RarityType).ThenByDescending(i => i.Xp).ToList();
            if (mine.Count == 0) continue;
            worn[s] = mine[0];
            foreach (var other in mine.Skip(1))
            {
                if (ModuleLevel(mine[0]) >= mine[0].Row.LevelCap) break;
                mine[0].Xp += other.Row.BaseXP + other.Xp; Inventory.Remove(other);
            }
        }
        bonus.Clear(); GarageIncome = 1 + worn.Sum(w => w == null ? 0 : ModuleIncome(w)) / 100.0;
        foreach (var w in worn.OfType<Module>())
            foreach (var (p, v) in new[] { (w.Row.Power1, w.Row.Value1), (w.Row.Power2, w.Row.Value2), (w.Row.Power3, w.Row.Value3) }) if (p != "none") bonus[p] = Bonus(p) + v;
    }
}
