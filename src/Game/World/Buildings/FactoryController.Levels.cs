/*
 * Works out prices, incomes and levels of the buildings and pushes them to their windows. A
 * building has a quality level, grouped into tiers that multiply its income, and a growth level
 * that sets its pace. The Increase methods take the money, then call the Set methods, which change
 * the building and redraw its panels; loading calls the Set methods directly and so pays nothing.
 * All figures rest on _gameData, and the lookups here fall back to neutral values while it is
 * null. Incomes shown to the player are multiplied by GetAllMods, so whatever changes one of its
 * factors has to call UpdateIncomePanels.
 */
using Engine;

namespace Game;

/// <summary>What levels cost, what they bring, and what the buildings' windows show of it.</summary>
public sealed partial class FactoryController
{
    private const int QualityMicroLevelCap = 4000;
    private const int GrowthLevelCap = 75;

    /// <summary>A new tier shows a little of its bar at once: so many parts make the whole.</summary>
    private const int BarParts = 25;
    /// <summary>
    /// Keeps the bar just above zero when the level stands exactly at the start of its tier.
    /// </summary>
    private const float LeastProgress = 0.001f;
    /// <summary>
    /// The view stage is the number of these that the growth level has reached, so they must stay
    /// in rising order.
    /// </summary>
    private static readonly int[] GrowthTresholds = [1, 25, 50];
    private FactoryDataContainer? _gameData;

    public Type ContainerType => typeof(FactoryDataContainer);

    /// <summary>
    /// The factors multiply, and the product never drops below 1: an ad factor of 2 with a neon
    /// factor of 1.5 gives 3, while a product of 0.8 gives 1.
    /// </summary>
    public float GetAllMods
    {
        get
        {
            float mods = _campaign.IsActive ? _campaign.GetAdMod : 1;
            mods *= CurrentNeonMod;
            mods *= _garage.GetGlobalIncomeBonus();
            mods *= _prestige.GetPrestigeMod;
            return Math.Max(mods, 1);
        }
    }

    /// <summary>
    /// A container of another type leaves _gameData null, which turns the prices and factors here
    /// to their fallbacks.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = container as FactoryDataContainer;

    /// <summary>The price of the level after the given one.</summary>
    public double GetQualityUpgradePrice(BaseFactory factory, int currentLevel) =>
        Data(factory)?.QualityPrice(currentLevel) ?? 1;

    public double GetQualityUpgradePrice(BaseFactory factory) => GetQualityUpgradePrice(factory, factory.CurrentLevel);

    public double GetGrowthUpgradePrice(BaseFactory factory) =>
        Data(factory)?.GrowthPrice(factory.CurrentGrowthLevel) ?? 0;

    public void IncreaseQualityLevel(BaseFactory factory, int count)
    {
        // Asked before paying, because SetQualityLevel does nothing without tier data and the
        // money would be gone.
        if (MacrosOrError(factory) is null)
            return;
        // At the cap nothing is charged; setting the level again only brings a higher one back
        // down to 4000.
        if (factory.CurrentLevel >= QualityMicroLevelCap)
        {
            factory.SetLevel(QualityMicroLevelCap);
            return;
        }
        if (!_softCurrency.TrySpendSoft(GetQualityUpgradePrice(factory)))
            return;
        // Remembered before the change, since SetQualityLevel may raise the tier and the jump is
        // shown only then.
        int tier = factory.CurrentMacroLevel;
        SetQualityLevel(factory, factory.CurrentLevel + count);
        if (factory.CurrentMacroLevel > tier)
            factory.View.Press(); // it jumps for joy
        Save();
        FactoryLevelUpgraded.Tell(factory);
    }

    /// <summary>How far the manager allows it is shown by the window, and not asked here.</summary>
    public void IncreaseGrowthLevel(BaseFactory factory, int count)
    {
        // The cap is tested first, so that a building at level 75 is never charged.
        if (factory.CurrentGrowthLevel >= GrowthLevelCap || !_softCurrency.TrySpendSoft(GetGrowthUpgradePrice(factory)))
            return;
        SetGrowthLevel(factory, factory.CurrentGrowthLevel + count, animateViewLevel: true);
        Save();
        FactorySpeedUpgraded.Tell(factory);
    }

    /// <summary>
    /// The total depends on the building's current level as well as on the tier, so the level has
    /// to be set before this is called whenever both change upwards past the last tier. Without
    /// tier data the tier is stored but the total stays as it was.
    /// </summary>
    public void SetMacroLevel(BaseFactory factory, int macro)
    {
        factory.SetMacroLevel(macro);
        if (MacrosOrError(factory) is not { } tiers)
            return;
        factory.CurrentMacroModTotal = TotalAt(tiers, macro, factory.CurrentLevel);
        UpdateIncomePanel(factory);
    }

    /// <summary>The tier rises by one at most, however far the level jumps.</summary>
    public void SetQualityLevel(BaseFactory factory, int level)
    {
        // Tiers are numbered from 1, so tiers[count] is the last one.
        if (MacrosOrError(factory) is not { LevelsCount: > 0 and var count } tiers)
            return;
        factory.SetLevel(level);
        // From this level on no further tier can open, and the bar runs to the level cap instead
        // of the next tier.
        int last = tiers[count].MicroCountRequired;
        if (level < last)
            ShowTier(factory, tiers);
        else
            ShowLastTier(factory, tiers, last);
        UpdateIncomePanel(factory);
    }

    public void SetGrowthLevel(BaseFactory factory, int level, bool animateViewLevel)
    {
        factory.CurrentGrowthLevel = level;
        int stage = 0;
        // Level 1 gives stage 1, level 25 gives 2, and level 50 or more gives 3.
        while (stage < GrowthTresholds.Length && GrowthTresholds[stage] <= level)
            stage++;
        factory.View.SetViewLevel(stage, animateViewLevel);
        UpdateGrowthPanel(factory);
        UpdateIncomePanel(factory);
    }

    public void UpdateIncomePanel(BaseFactory factory)
    {
        if (GetFactoryWindow(factory.ID) is not { } window)
            return;
        double income = LineOf(factory).GetIncome(factory, true) * GetAllMods;
        window.SetIncomeValue(income);
        // The gain is the difference between two full incomes, so a next level that completes a
        // tier shows the tier's jump as well.
        window.SetQualityGain(IncomeAtNextLevel(factory) - income);
        // Without a manager, or at the growth cap, the line about the next growth level is left
        // untouched.
        if (factory.Manager is not { } manager || factory.CurrentGrowthLevel >= GrowthLevelCap)
            return;
        window.SetCanUpgrdeHervestGrowth(true, factory.CurrentGrowthLevel + 1, RequiredManagerLevel(factory, manager));
    }

    public void UpdateGrowthPanel(BaseFactory factory)
    {
        if (GetFactoryWindow(factory.ID) is not { } window)
            return;
        int growth = factory.CurrentGrowthLevel;
        var line = LineOf(factory);
        window.SetGrowthValue(line.GetGrowthTime(factory));
        // Each run of 25 levels fills the bar once. Level 10 gives 10/25 = 0.4; from 25 on the
        // count starts one part in, so level 25 gives 1/26 and level 49 gives 25/26.
        float progress = growth > 24 ? (growth % 25 + 1) / 26f : growth % 25 / 25f;
        if (factory is Field field)
            window.SetHarvestValues(
                growth,
                GetGrowthUpgradePrice(factory),
                field.HarvestTime * 10,
                (field.HarvestTime - field.HarvestUp) * 10,
                progress
            );
        else
            window.SetGrowthValues(
                growth,
                GetGrowthUpgradePrice(factory),
                progress,
                line.GetGrowthTime(factory),
                line.GetGrowthTimeNext(factory)
            );
        // The cap comes first: a building that can't grow further no longer asks for a better
        // manager. Below it, the manager is too weak once its own limit is not above the current
        // growth level.
        if (growth >= GrowthLevelCap)
            window.SetHarvestGrowthMaxLvl(true);
        else if (factory.Manager is { } manager)
            window.EnableNeedUpgradeManager(
                manager.CurrentMaxGrowthLevel <= growth,
                RequiredManagerLevel(factory, manager),
                progress
            );
    }

    /// <summary>The tier of growth that a manager opens next.</summary>
    public static int GetOptimizationLvl(BaseFactory factory) => factory.CurrentGrowthLevel <= 48 ? 1 : 2;

    public double GetTotalIncomeNoMods()
    {
        double sum = 0;
        foreach (var line in _lines)
            sum += line.GetTotalIncome();
        return sum;
    }

    public double GetTotalIncomeWithMods() => GetTotalIncomeNoMods() * GetAllMods;

    /// <summary>
    /// A missing or unbought building earns 0, so callers may pass either without asking first.
    /// </summary>
    public double GetActualIncomeWithMods(BaseFactory? factory) =>
        factory is { IsPurchased: true } ? LineOf(factory.Resource).GetIncome(factory, true) * GetAllMods : 0;

    public double GetResourcePrice(ResourceData resourceData) =>
        LineOf(resourceData).GetResourcePrice(resourceData) * GetAllMods;

    /// <summary>
    /// The cast gives both branches one type. Grade 1 comes from the fields and the other grades
    /// from the stations, as in LineOf.
    /// </summary>
    public double GetResourcePrice(Resource resource) =>
        (resource.Grade == 1 ? (IFactory)_fields : _stations).GetResourcePrice(resource) * GetAllMods;

    public int GetMinuteGrowth(ResourceData resourceData) => LineOf(resourceData).GetMinuteGrowth(resourceData);

    public float GetFieldGrowthTime(BaseFactory factory) => _fields.GetGrowthTime(factory);

    public void OpenStatistics() => _buildings.OpenWindow();

    public float GetCurrentSpeed(BaseFactory? factory) =>
        factory switch
        {
            Station { IsPurchased: true } => _stations.GetGrowthTime(factory),
            Field { IsPurchased: true } field => field.HarvestTime * 10,
            _ => 0,
        };

    /// <summary>
    /// Turns a resource into money. The reward is added to the player's balance here, and the out
    /// value only tells the caller how much it was.
    /// </summary>
    public void UtilizeResource(Resource? resource, out double reward)
    {
        reward = 0;
        if (resource is null)
        {
            Log.Error("Trying to utilize NULL resource");
            return;
        }
        double value =
            GetResourcePrice(resource) / (_gameData?.GetResourceMarkup(resource.ResourceType, resource.Grade) ?? 1);
        // A markup of 0 makes the division infinite or not a number, and either would spoil the
        // balance for good once added.
        if (!double.IsFinite(value))
        {
            Log.Error(
                $"MarkUp Coeff for {resource.ResourceType}{resource.Grade} returned 0, resulting in division by zero...\nSetting price and reward of utilization to 0"
            );
            value = 0;
        }
        // Without game data the coefficient is 0, so nothing is paid.
        reward = value * (_gameData?.Utilize.UtilizeCoeff ?? 0);
        _softCurrency.AddSoft(reward);
    }

    /// <summary>
    /// Draws a level that lies below the end of the last tier, after moving the tier up if the
    /// level has reached its end.
    /// </summary>
    private void ShowTier(BaseFactory factory, FactoryMacrosData tiers)
    {
        int level = factory.CurrentLevel;
        if (level >= tiers[factory.CurrentMacroLevel].MicroCountRequired)
            SetMacroLevel(factory, factory.CurrentMacroLevel + 1);
        int macro = factory.CurrentMacroLevel,
            next = tiers[macro].MicroCountRequired,
            start = 0;
        // From the second tier on the bar starts a little before the tier does. If one tier ended
        // at 25 and the next at 50, start would be 25 - 25/25 = 24, and level 25 would show 1/26.
        // The division is whole, so a tier narrower than 25 levels gets no head start.
        if (macro > 1)
        {
            int before = tiers[macro - 1].MicroCountRequired;
            start = before - (next - before) / BarParts;
        }
        GetFactoryWindow(factory.ID)
            ?.SetQualityValues(
                level,
                next,
                GetQualityUpgradePrice(factory),
                tiers[macro].Mod,
                ModBefore(tiers, macro),
                Math.Max(level - start, LeastProgress) / (next - start),
                macro == 1 ? 1 : tiers[macro - 1].Total,
                false
            );
    }

    /// <summary>
    /// Draws a level past the end of the last tier, where the bar runs to the level cap. With a
    /// last tier ending at 1000, start would be 1000 - 3000/25 = 880, and level 1000 would show
    /// 120/3120.
    /// </summary>
    private void ShowLastTier(BaseFactory factory, FactoryMacrosData tiers, int last)
    {
        int level = Math.Min(factory.CurrentLevel, QualityMicroLevelCap),
            macro = factory.CurrentMacroLevel;
        // Stores the capped level before SetMacroLevel reads it.
        factory.SetLevel(level);
        bool isMax = level == QualityMicroLevelCap;
        int start = isMax ? last : last - (QualityMicroLevelCap - last) / BarParts;
        // The tier stays the same, but its total must be worked out again: TotalAt counts the last
        // tier as completed only from this level on.
        SetMacroLevel(factory, macro);
        GetFactoryWindow(factory.ID)
            ?.SetQualityValues(
                level,
                QualityMicroLevelCap,
                GetQualityUpgradePrice(factory),
                1,
                ModBefore(tiers, macro),
                Math.Max(level - start, LeastProgress) / (QualityMicroLevelCap - start),
                macro >= 2 ? tiers[macro].Total : 1,
                isMax
            );
    }

    /// <summary>What the building will earn once its next level is bought.</summary>
    public double IncomeAtNextLevel(BaseFactory factory)
    {
        // Nothing on the building is changed; the next level and its total are only passed to the
        // income formula.
        int next = factory.CurrentLevel + 1;
        float total = factory.CurrentMacroModTotal;
        // Reaching the tier's end completes it, so its own total applies, which is also what
        // TotalAt gives after the purchase. In all other cases the present total holds.
        if (
            Macros(factory) is { LevelsCount: > 0 } tiers
            && factory.CurrentMacroLevel is >= 1 and var macro
            && macro <= tiers.LevelsCount
            && next >= tiers[macro].MicroCountRequired
        )
            total = tiers[macro].Total;
        return LineOf(factory).GetIncome(factory, next, total, actual: true) * GetAllMods;
    }

    /// <summary>
    /// A level beyond its tier was saved when tiers were wider. The building then stands where it earns as much as it did.
    /// </summary>
    private (int Tier, int Level) WithTodaysTiers(BaseFactory factory, int tier, int level)
    {
        // Returns the saved pair unchanged when there is no tier data or the level fits its tier.
        if (Macros(factory) is not { } tiers || !IsBeyond(level))
            return (tier, level);
        // Has to be taken before the loop, because Income reads tier, which the loop raises.
        double earned = Income(level);
        int today = tier == 1 ? 1 : tiers[tier - 1].MicroCountRequired;
        // Climbs from the tier's first level until the income is matched. Say income grows in step
        // with the level, tier 1 now ends at 25 with a total of 2, and level 40 was saved in tier
        // 1. That earned 40; level 24 earns 24, level 25 opens tier 2 and earns 50, so the result
        // is tier 2, level 25.
        while (Income(today) < earned)
        {
            today++;
            if (IsBeyond(today))
                tier++;
        }
        return (tier, today);

        // The last tier has no end to pass, so it is never left.
        bool IsBeyond(int at) => tier < tiers.LevelsCount && at >= tiers[tier].MicroCountRequired;

        double Income(int at) => LineOf(factory).GetIncome(factory, at, TotalAt(tiers, tier, at), actual: false);
    }

    private void UpdateIncomePanels()
    {
        foreach (var factory in _factories)
            UpdateIncomePanel(factory);
    }

    /// <summary>
    /// Tiers that are completed count. The last one has none after it, so reaching its end completes it.
    /// </summary>
    private static float TotalAt(FactoryMacrosData tiers, int macro, int level) =>
        macro < 2 ? 1 : tiers[level >= tiers[tiers.LevelsCount].MicroCountRequired ? macro : macro - 1].Total;

    private static float ModBefore(FactoryMacrosData tiers, int macro) => macro <= 1 ? 1 : tiers[macro - 1].Mod;

    private int RequiredManagerLevel(BaseFactory factory, IStationManager manager) =>
        _managers.ManagerRequiredForOptimization(manager.ID, GetOptimizationLvl(factory));

    private double BuildCost(BaseFactory factory) => Data(factory)?.BuildCost ?? 0;

    private IFactoryData? Data(BaseFactory factory) => _gameData?.GetFactoryData(factory.ID);

    /// <summary>
    /// Stays quiet when there is no data, for callers that can do without it; MacrosOrError is for
    /// those that can't.
    /// </summary>
    public FactoryMacrosData? Macros(BaseFactory factory) =>
        _gameData is { } data && data.FactoryMacrosData.ContainsKey(factory.ID)
            ? data.FactoryMacrosData[factory.ID]
            : null;

    private FactoryMacrosData? MacrosOrError(BaseFactory factory)
    {
        var tiers = Macros(factory);
        if (tiers is null)
            Log.Error("NO MACROS DATA FOR " + factory.ID);
        return tiers;
    }
}
