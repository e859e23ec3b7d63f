namespace Game;

/// <summary>Cards that make the race truck better.</summary>
public interface ITruckTactics
{
    event Action TacticsInUseChanged;
    event Action InventoryChanged;

    /// <summary>Tells of new copies of a card, and how many are held now.</summary>
    event Action<TruckTactics, int> TacticsReceived;

    /// <summary>Tells of a card's new level.</summary>
    event Action<TruckTactics, int> TacticsUpgraded;
    TruckTactics? AddTacticsById(
        string actionGroup,
        string actionName,
        string objectName,
        string id,
        int count,
        string actionBy
    );
    float GetPerkValue(BattleEffecType type);
    float GetAntiPerkValue(BattleEffecType type);
    int GetHpBonus();
    int GetDamageBonus();
    int GetTacticsLevel(string id);
    int GetTacticsCount(string id);
    int GetTacticsCountByRarity(Enums.TruckTacticsRarity rarity);
    int GetTacticsMaxLvlItem();

    /// <summary>How many different ones the player has.</summary>
    int GetTotalStickers();
    bool HasUnmaxedTactics();
    bool ExternalIndicationPending { get; }
}
