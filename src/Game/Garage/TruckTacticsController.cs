/*
 * Answers the game's calls about truck tactics without keeping any cards. Queries give 0, false or
 * null, and the calls for loading, saving, updates and tutorials have empty bodies. Callers can
 * therefore go through these interfaces in any order and get the numbers of a player who owns no
 * cards and has no bonus from them.
 */
namespace Game;

/// <summary>Cards that make the race truck better.</summary>
[Unbuilt]
public sealed class TruckTacticsController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IUpdateSubscriber,
        ITacticsCouponsChangedListener,
        ITutorialControl,
        ITutorialBlockSave,
        ITruckTactics
{
    /// <summary>
    /// With empty accessors a caller can subscribe and unsubscribe as usual, but no handler is
    /// stored, so none is called or kept alive from here. The other events work alike.
    /// </summary>
    public event Action TacticsInUseChanged
    {
        add { }
        remove { }
    }
    public event Action InventoryChanged
    {
        add { }
        remove { }
    }
    public event Action TacticsReceived
    {
        add { }
        remove { }
    }
    public event Action<TruckTactics, int> TacticsUpgraded
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(TruckTacticsDataContainer);
    public bool ExternalIndicationPending => false;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void Save() { }

    public void Reset() { }

    public void OnTacticsCouponsAmountChanged(int currentAmount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public bool IsSavingBlockedByTutorial { private get; set; }

    /// <summary>
    /// Null is the answer for any id and count, so callers must be ready to get no card back.
    /// </summary>
    public TruckTactics? AddTacticsById(
        string actionGroup,
        string actionName,
        string objectName,
        string id,
        int count,
        string actionBy
    ) => null;

    public float GetPerkValue(BattleEffecType type) => 0;

    public float GetAntiPerkValue(BattleEffecType type) => 0;

    public int GetHpBonus() => 0;

    public int GetDamageBonus() => 0;

    public int GetTacticsLevel(string id) => 0;

    public int GetTacticsCount(string id) => 0;

    public int GetTacticsCountByRarity(Enums.TruckTacticsRarity rarity) => 0;

    public int GetTacticsMaxLvlItem() => 0;

    public int GetTotalStickers() => 0;

    public bool HasUnmaxedTactics() => false;
}
