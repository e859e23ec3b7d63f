/*
 * Opens garage boxes and turns their contents into bonuses for the session. OpenGarageBox draws
 * finds into _finds and then calls WearTheBest, which picks one find for each slot, merges others
 * of that slot into it and rebuilds GarageIncome and the _bonus sums from what is worn. Both
 * results are derived from _worn, so a change to a find or its experience shows in them only after
 * WearTheBest has run again. The Bonus methods merely look up the sums and give 0 for a power that
 * nobody wears.
 */
namespace DataTool.Play;

internal sealed class Find(GarageItemData row)
{
    public GarageItemData Row => row;
    public int Experience { get; set; }
}

internal sealed partial class Session
{
    private static readonly string[] Slots = ["man", "trailer", "lounge", "utility"];
    private readonly List<Find> _finds = [];
    /// <summary>
    /// Indexed like Slots; an entry stays null until a find for that slot turns up.
    /// </summary>
    private readonly Find?[] _worn = new Find?[4];
    private readonly Dictionary<string, double> _bonus = [];

    public double GarageIncome { get; private set; } = 1;

    public double Bonus(string power) => _bonus.GetValueOrDefault(power);

    public double Bonus(CarType car, string what) =>
        Bonus(
            car switch
            {
                CarType.Pickup => "fieldcar",
                CarType.Truck => "deliverycar",
                CarType.Jeep => "stationcar",
                _ => "watercar",
            }
                + "."
                + what
        );

    /// <summary>
    /// The first letter is replaced by a small b: "BaseField1" is looked up as "baseField1.growth".
    /// </summary>
    public double GrowthBonus(string field) => Bonus("b" + field[1..] + ".growth");

    public void OpenGarageBox(Enums.GarageLootboxType type)
    {
        foreach (var item in Tables.GarageLootboxData.First(row => row.Id == type.ToString()).Items)
        {
            // From 1 upwards the count is cut to a whole number, below 1 it is a chance: 2.7 gives
            // two finds, 0.25 gives one find in a quarter of the boxes.
            int count =
                item.Count >= 1 ? (int)item.Count
                : Random.NextDouble() <= item.Count ? 1
                : 0;
            for (; count > 0; count--)
            {
                var pool = Tables.GarageItemData.Where(find => find.RarityType == item.RarityType).ToArray();
                _finds.Add(new(pool[Random.Next(pool.Length)]));
            }
        }
        var extra = Basic.GarageLootboxExtraRewardData;
        if (type == extra.AdditionalRewardLootboxType)
        {
            Earn(City.TotalIncome * extra.SoftMult, "race");
            Give("token", extra.TokenCount);
            Give("truck", extra.TruckPartsCount);
        }
        Event("garage box");
        WearTheBest();
    }

    /// <summary>
    /// Of each slot the rarest find is worn, then the one with most experience; all others of the slot are merged into
    /// it.
    /// </summary>
    private void WearTheBest()
    {
        for (int slot = 0; slot < 4; slot++)
        {
            // ToList makes a copy, so finds can be removed from _finds while the loop below runs.
            var mine = _finds
                .Where(find => find.Row.SlotTypeString == Slots[slot])
                .OrderByDescending(find => find.Row.RarityType)
                .ThenByDescending(find => find.Experience)
                .ToList();
            if (mine.Count == 0)
                continue;
            var best = _worn[slot] = mine[0];
            // The level is asked again before each merge, so merging stops as soon as the best
            // find reaches its cap; the rest stay in _finds.
            foreach (var other in mine.Skip(1).TakeWhile(_ => Level(best) < best.Row.LevelCap))
            {
                best.Experience += other.Row.BaseXP + other.Experience;
                _finds.Remove(other);
            }
        }
        var worn = _worn.OfType<Find>().ToArray();
        // Bonuses are percentages: a base of 20 and 5 per level give 20 + 5 * 2 = 30 at level 3,
        // thus a factor of 1.3.
        GarageIncome =
            1 + worn.Sum(find => find.Row.IncomeBaseBonus + find.Row.IncomeBonusMod * (Level(find) - 1)) / 100.0;
        _bonus.Clear();
        foreach (var find in worn)
        {
            foreach (
                var (power, value) in new[]
                {
                    (find.Row.Power1, find.Row.Value1),
                    (find.Row.Power2, find.Row.Value2),
                    (find.Row.Power3, find.Row.Value3),
                }
            )
            {
                // The same power on several finds adds up.
                if (power != "none")
                    _bonus[power] = Bonus(power) + value;
            }
        }
    }

    private int Level(Find find)
    {
        var reached = Tables.GarageItemsLevelingData.Where(row =>
            row.Rarity == find.Row.RarityType.ToString() && row.LevelXP <= find.Experience
        );
        // Max fails on an empty sequence, so the table must have a row for each rarity that is
        // reached with 0 experience, which is what a new find has.
        return Math.Min(find.Row.LevelCap, reached.Max(row => row.Level));
    }
}
