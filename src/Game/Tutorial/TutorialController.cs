namespace Game;

/// <summary>
/// Leads the player through the lessons. None is built yet, so most count as finished, and those that would open a
/// feature which isn't there as unfinished.
/// </summary>
[Unbuilt]
public sealed class TutorialController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IStorageWorkListener,
        ISoftCurrencyChangedListener,
        ITutorialControl,
        ITutorialController
{
    private static readonly TutorialStep[] Closed =
    [
        TutorialStep.None,
        TutorialStep.Managers,
        TutorialStep.Derby,
        TutorialStep.Garage,
        TutorialStep.DerbyDefeat,
        TutorialStep.Tactic,
    ];
    private IStorageController _storages = null!;
    private ITutorialControl[] _listeners = [];
    private TutorialStep[] _saved = [];
    private bool _hasOrderStock;

    public Type ContainerType => typeof(TutorialContainer);
    public bool IsTutorialInProgress => false;
    public TutorialStep CurrentStepType => TutorialStep.None;
    public bool IsPrestigeIntroFinished => true;

    public void GetControllers(IGetController getHolder)
    {
        _storages = getHolder.Require<IStorageController>();
        _listeners = getHolder.GetControllers<ITutorialControl>();
        _hasOrderStock = getHolder.Require<IPrestige>() is { CurrentPrestige: > 1 };
    }

    /// <summary>Others ask before the storages have started.</summary>
    public void AcquireDatabase(IDataBase db)
    {
        var storages = new DbValue<BaseSnapshots<StorageSnapshot, string>?>(db, "StorageSnapshots").Value;
        var lessons = new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(db, Lessons.SaveKey).Value;
        _saved = [.. (lessons?.Snapshots ?? []).Select(row => Enum.Parse<TutorialStep>(row.ID))];
        _hasOrderStock |= _saved.Contains(TutorialStep.Stock);
        _hasOrderStock |=
            storages is not null
            && storages.Snapshots.Any(storage => storage is { ID: "OrderStock", IsPurchased: true });
    }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    /// <summary>
    /// The order stock is for sale from the start. Only the storages hear of that lesson, as it would lock the rest of
    /// the screen.
    /// </summary>
    public void Init()
    {
        if (_hasOrderStock)
            return;
        _storages.StoragePurchased += EndStockLesson;
        (_storages as ITutorialControl)?.OnTutorialStarted(TutorialStep.Stock);
        _storages.OrderStock?.View.SetFactoryState(FactoryState.Unlocked);
    }

    public bool IsTutorialFinished(TutorialStep step) =>
        step == TutorialStep.Stock ? _hasOrderStock : !Closed.Contains(step) || _saved.Contains(step);

    public bool IsFactoryTutorialFinished(string factoryId) => true;

    public bool IsOrderTutorialFinished() => true;

    public void Tick() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnWorkUpdated(BaseCar car, BaseStorage storage, ResourceData resourceData, StorageWorkType workType) { }

    public void OnSoftCurrencyChanged(double amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    private void EndStockLesson(BaseStorage storage)
    {
        if (_hasOrderStock || storage.StorageId != _storages.OrderStockId)
            return;
        _hasOrderStock = true;
        foreach (var listener in _listeners)
            listener.OnTutorialEnded(TutorialStep.Stock);
    }
}
