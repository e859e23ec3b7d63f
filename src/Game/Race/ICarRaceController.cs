namespace Game;

/// <summary>The Derby: battles against bosses, and the pit stop in which new parts are made.</summary>
public interface ICarRaceController
{
    event Action<bool> RaceActivated;
    void ActivateRaceWindow();
    void DeactivateRaceWindow();
    int CurrentBossId { get; }

    /// <summary>Tells whether the player won, before anything follows from it.</summary>
    event Action<bool> BattleFinished;
    event Action<int> PlayerLevelChanged;
    event Action DefeatedBossesListUpdated;

    /// <summary>Tells of each new part that was chosen; of nothing when it was rejected.</summary>
    event Action<Item?> OnItemSelectedEvent;
    event Action<int> OnPitstopUpgradedEvent;
    int PlayerLevel { get; }
    PlayerTruckLvl? GetPlayerTruckLvlData { get; }
    void StartBattle(DerbyBattleConfig? config);
    void StartMiningTutorialItem(ItemType type);
    bool HasItemOfType(ItemType type);
    List<int>? DefeatedBossesIds { get; }
    ItemType? NewGeneratedItemType { get; }
    bool IsBattleRaceWindowActivated { get; }
    bool IsOpen { get; }

    /// <summary>The truck is in a pit stop or a battle, and can begin neither.</summary>
    bool IsBusy { get; }

    /// <summary>The reward of a won battle hasn't been taken yet.</summary>
    bool IsWinPanelOpen { get; }
    int GetPitStopLvl { get; }
    void CloseTruckPartsOffer(string offerID);
    void ForceClose();

    /// <summary>The truck's parts, one for each slot.</summary>
    List<Item?> GetSettesItems();
    double GetPlayerPowerRating();
    void CheckOpenButtonIndication();
    void SetOpenButtonIndication(bool externalConditionMet);
    string GetName(ItemType type, ItemRarity rarity, int starsCount);
    TruckItemPowerData[] GetItemVariant(ref int mod);
    int ItemLvl { get; }
    void SetNewItem(Item item);
    void SetDetail(string name, ItemType type);
    double ComparePowerWithEquippedItem(Item item);
    Item? GetItemBytype(ItemType type);
}
