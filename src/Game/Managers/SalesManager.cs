namespace Game;

/// <summary>Improves one thing about orders or boxes. He is met in a certain town, and stays from then on.</summary>
public sealed class SalesManager : ManagerBase<SalesManagerData>, ISalesManager
{
    public SalesManager(
        SalesManagerData managerData,
        ManagerTierData? tierData,
        int currentTier,
        ManagerSnapshot? snapshot
    )
        : base(managerData, tierData, currentTier, snapshot)
    {
        string kind = ID.Split('.')[0];
        ManagerType = Enum.GetValues<SaleManagerType>()
            .FirstOrDefault(type => kind.Equals(type.ToString(), StringComparison.OrdinalIgnoreCase));
        IsUnlocked = snapshot is { IsUnlocked: true } || currentTier >= managerData.AccessTier;
    }

    public override ManagerCardRarity CardRarity => ManagerCardRarity.Epic;
    public override bool IsUnlocked { get; }
    public SaleManagerType ManagerType { get; }
    public double Modifier => Data.AtLevel(Level)?.Modifier ?? (IsFactor ? 1 : 0);
    public double NextLevelModifier => Data.AtLevel(Level + 1)?.Modifier ?? 0;
    public int AccessPrestige => Data.AccessTier;

    /// <summary>The other effects are added.</summary>
    private bool IsFactor =>
        ManagerType is SaleManagerType.Coins or SaleManagerType.Income or SaleManagerType.Truckparts;
}
