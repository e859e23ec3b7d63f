/*
 * Models a find with its bonuses, experience and level, and the order in which finds are sorted.
 * Of builds one from a table row and a level curve; AddXpPoints then raises the experience and
 * works the level out anew through GetLevelAtXP. GarageController owns the finds and changes their
 * state through the setters here, which inform nobody, so it must refresh the views and save by
 * itself.
 */
using static Game.Enums;

namespace Game;

/// <summary>One owned find; many may be of the same kind. Its level follows from its experience.</summary>
public class GarageItem
{
    private readonly int _baseXP;
    /// <summary>
    /// Experience needed for each level, ascending, with level n at n - 1. GetLevelAtXP gives wrong
    /// levels if the order is broken.
    /// </summary>
    private readonly int[] _levelXpPoints;
    private readonly GlobalIncomeGarageItemBonus? _incomeBonus;

    public GarageItem(
        string id,
        GarageItemRarityType rarity,
        GarageItemSlotType slot,
        BaseGarageItemBonus[] bonuses,
        int levelCap,
        int baseXP,
        int[] levelXpPoints
    )
    {
        ID = id;
        RarityType = rarity;
        SlotType = slot;
        Bonuses = bonuses;
        LevelCap = levelCap;
        _baseXP = baseXP;
        _levelXpPoints = levelXpPoints;
        _incomeBonus = bonuses.OfType<GlobalIncomeGarageItemBonus>().FirstOrDefault();
        // A new find is at the level for 0 experience, normally 1, not at 0.
        Level = GetLevelAtXP(0);
    }

    /// <summary>The order of the inventory: the rarest first, then the most experienced, then the oldest.</summary>
    public static Comparison<GarageItem> Comparison { get; } =
        static (a, b) =>
        {
            // A higher enum value counts as rarer, so the order of the enum's values matters.
            if (a.RarityType != b.RarityType)
                return b.RarityType - a.RarityType;
            return a.XPPoints != b.XPPoints
                ? b.XPPoints.CompareTo(a.XPPoints)
                : a.AcquireNumber.CompareTo(b.AcquireNumber);
        };

    public string ID { get; }
    public GarageItemRarityType RarityType { get; }
    public GarageItemSlotType SlotType { get; }

    /// <summary>The income bonus, then the powers.</summary>
    public BaseGarageItemBonus[] Bonuses { get; }
    public int LevelCap { get; }
    public int XPPoints { get; private set; }
    public int Level { get; private set; }
    public bool IsInUse { get; private set; }
    public int AcquireNumber { get; private set; }
    public bool IsMaxLevel => Level >= LevelCap;

    /// <summary>A new find of a table row.</summary>
    public static GarageItem Of(GarageItemData row, int[] levelXpPoints)
    {
        List<BaseGarageItemBonus> bonuses = [new GlobalIncomeGarageItemBonus(row.IncomeBaseBonus, row.IncomeBonusMod)];
        AddPower(row.Power1, row.Value1);
        AddPower(row.Power2, row.Value2);
        AddPower(row.Power3, row.Value3);
        return new(row.Id, row.RarityType, row.GetSlotType(), [.. bonuses], row.LevelCap, row.BaseXP, levelXpPoints);

        void AddPower(string column, float value)
        {
            var type = GarageItemData.GetBonusType(column);
            // Unused power columns are dropped. Global income is refused too, because it comes
            // from the first bonus and is summed separately.
            if (type is not (GarageItemBonusType.None or GarageItemBonusType.GlobalIncome))
                bonuses.Add(new PowerGarageItemBonus(type, value, column));
        }
    }

    /// <summary>
    /// Walks down from the top until the threshold is reached. With thresholds 0, 100 and 300, 150
    /// points give level 2. The first threshold is not checked, so too few points or an empty curve
    /// still give 1, and the cap is applied last.
    /// </summary>
    public int GetLevelAtXP(int xp)
    {
        int level = _levelXpPoints.Length;
        while (level > 1 && _levelXpPoints[level - 1] > xp)
            level--;
        level = Math.Min(Math.Max(level, 1), LevelCap);
        return level < 0 ? 1 : level;
    }

    /// <summary>How far it is from its level to the next, 0 to 1.</summary>
    public float GetProgressAtXp(int xp)
    {
        int level = GetLevelAtXP(xp);
        // At the cap or at the end of the curve there is no next level, so the bar is full.
        if (level >= LevelCap || level >= _levelXpPoints.Length)
            return 1;

        int low = _levelXpPoints[Math.Max(level - 1, 0)];
        int high = _levelXpPoints[level];
        // With thresholds 0, 100 and 300, 150 points are 50 of the 200 between levels 2 and 3,
        // which gives 0.25. Equal thresholds give 0 instead of dividing by zero.
        return low == high ? 0 : Math.Clamp((float)(xp - low) / (high - low), 0, 1);
    }

    public bool IsMaxLevelAtXp(int xp) => GetLevelAtXP(xp) >= LevelCap;

    /// <summary>What it gives to the find that it is merged into.</summary>
    public int GetMergePoints() => _baseXP + XPPoints;

    public int GetIncomeBonus() => GetIncomeBonusAtLevel(Level);

    public int GetMaxIncomeBonus() => GetIncomeBonusAtLevel(LevelCap);

    public int GetIncomeBonusAtLevel(int level) => _incomeBonus?.GetBonusValueAtLevel(level) ?? 0;

    /// <summary>
    /// Experience keeps growing past the cap, where only the level stops, so surplus points still
    /// count in sorting and in GetMergePoints.
    /// </summary>
    public void AddXpPoints(int xp)
    {
        XPPoints += xp;
        Level = GetLevelAtXP(XPPoints);
    }

    /// <summary>
    /// Leaves the experience alone, so the next AddXpPoints replaces this level with the one that
    /// the points give.
    /// </summary>
    public void SetLevel(int level) => Level = Math.Min(level, LevelCap);

    public void SetAcquireNumber(int number) => AcquireNumber = number;

    public void SetInUse(bool isInUse) => IsInUse = isInUse;

    /// <summary>It has been merged away.</summary>
    public void ResetItem()
    {
        // Clears only the find itself; the controller takes it out of its lists.
        IsInUse = false;
        XPPoints = 0;
        Level = 0;
    }
}
