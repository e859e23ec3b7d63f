namespace Game;

/// <summary>The Derby: battles against bosses, and the pit stop in which new parts are made.</summary>
[Unbuilt]
public sealed partial class CarRaceController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IHardCurrencyChangedListener,
        ITruckPartsCurrencyChangedListener,
        ITutorialControl,
        ICarRaceController
{
    public event Action<bool> RaceActivated
    {
        add { }
        remove { }
    }
    public event Action<bool> BattleFinished
    {
        add { }
        remove { }
    }
    public event Action<int> PlayerLevelChanged
    {
        add { }
        remove { }
    }
    public event Action DefeatedBossesListUpdated
    {
        add { }
        remove { }
    }
    public event Action<Item?> OnItemSelectedEvent
    {
        add { }
        remove { }
    }
    public event Action<int> OnPitstopUpgradedEvent
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(CarRaceDataContainer);
    public int CurrentBossId => 0;
    public int PlayerLevel => 0;
    public PlayerTruckLvl? GetPlayerTruckLvlData => null;
    public List<int>? DefeatedBossesIds => null;
    public ItemType? NewGeneratedItemType => null;
    public bool IsBattleRaceWindowActivated => false;
    public bool IsOpen => false;
    public int GetPitStopLvl => 0;
    public int ItemLvl => 0;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        var data = (CarRaceDataContainer)container;
        SetRating(data.RatingData, data.PerksData.MaxPerksValue);
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Tick() { }

    public void Pause(bool pauseStatus, GamePauseReason reason) { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnHardCurrencyChanged(int amount) { }

    public void OnTruckPartsCurrencyChanged(int amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void ActivateRaceWindow() { }

    public void DeactivateRaceWindow() { }

    public void StartBattle(DerbyBattleConfig? config) { }

    public void StartMiningTutorialItem(ItemType type) { }

    public bool HasItemOfType(ItemType type) => false;

    public void CloseTruckPartsOffer(string offerID) { }

    public void ForceClose() { }

    public List<Item?> GetSettesItems() => [];

    public double GetPlayerPowerRating() => 0;

    public void CheckOpenButtonIndication() { }

    public void SetOpenButtonIndication(bool externalConditionMet) { }

    public string GetName(ItemType type, ItemRarity rarity, int starsCount) => "";

    public TruckItemPowerData[] GetItemVariant(ref int mod) => [];

    public void SetNewItem(Item item) { }

    public void SetDetail(string name, ItemType type) { }

    public double ComparePowerWithEquippedItem(Item item) => 0;

    public Item? GetItemBytype(ItemType type) => null;
}
