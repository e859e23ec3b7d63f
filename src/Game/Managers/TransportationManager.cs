namespace Game;

/// <summary>Multiplies the income of all cars of one type. Their work unlocks him.</summary>
public sealed class TransportationManager(
    TransportationManagerData managerData,
    ManagerTierData? tierData,
    int currentTier,
    ManagerSnapshot? snapshot
) : ManagerBase<TransportationManagerData>(managerData, tierData, currentTier, snapshot), ITransportationManager
{
    private const int WorkshopCardCost = 75;

    public override ManagerCardRarity CardRarity => ManagerCardRarity.Rare;
    public override int HardCurrencyCardCost =>
        ID.Contains("workshop", StringComparison.OrdinalIgnoreCase) ? WorkshopCardCost : base.HardCurrencyCardCost;
    public CarType CarType => Data.CarType;
    public double GetIncomeMode => Data.AtLevel(Level)?.IncomeMod ?? 1;

    /// <summary>Unlike the other kinds he answers 1 where there is nothing to promise.</summary>
    public double GetIncomeModeNext => Level == 0 ? 1 : Data.AtLevel(Level + 1)?.IncomeMod ?? 1;

    public override void IncrementUnlockCondition() => CountTowardsUnlock();

    public override void Upgrade(bool force) => base.Upgrade(force: false);
}
