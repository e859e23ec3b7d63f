/*
 * Computes its figures from Level at each access: the income factor comes from the level's row in
 * the table, the growth ceiling from comparing Level with the two bars of the tier row.
 */
namespace Game;

/// <summary>Multiplies the income of one building, and decides how far its growth may be raised.</summary>
public sealed class StationManager(
    ManufacturerManagerData managerData,
    ManagerTierData? tierData,
    int currentTier,
    ManagerSnapshot? snapshot
) : ManagerBase<ManufacturerManagerData>(managerData, tierData, currentTier, snapshot), IStationManager
{
    private const float GrowthWithoutHelp = 24;
    private const float GrowthWithOptimization1 = 49;
    private const float GrowthWithOptimization2 = 75;

    public override ManagerCardRarity CardRarity => ManagerCardRarity.Rare;
    /// <summary>
    /// Without a tier row the bar is MaxLevel.
    /// </summary>
    public bool CanUpgradeToOptimization1 => Level >= (Tier?.Level1Tier ?? MaxLevel);
    public bool CanUpgradeToOptimization2 => Level >= (Tier?.Level2Tier ?? MaxLevel);
    public double LevelModifier => Data.AtLevel(Level)?.Modifier ?? 1;
    public double NextLevelModifier => Data.AtLevel(Level + 1)?.Modifier ?? 0;
    public double Modifier => LevelModifier;

    /// <summary>
    /// Tests the higher step first: with bars at 10 and 20, level 20 passes both and must get 75,
    /// not 49.
    /// </summary>
    public float CurrentMaxGrowthLevel =>
        !IsUnlocked ? 0
        : CanUpgradeToOptimization2 ? GrowthWithOptimization2
        : CanUpgradeToOptimization1 ? GrowthWithOptimization1
        : GrowthWithoutHelp;
}
