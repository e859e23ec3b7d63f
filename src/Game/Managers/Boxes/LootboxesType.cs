namespace Game;

/// <summary>Boxes with managers' cards.</summary>
public enum LootboxesType
{
    FreeLootbox,
    PremiumLootbox,
    SalesLootbox,
}
