/*
 * Turns purchases, finished tasks, orders and deliveries into unlocked managers, and ties the
 * manager lesson to the button and windows. Station managers unlock as soon as their building is
 * bought. Storage and transportation managers advance a counter through Count, which ignores
 * events until the lesson is over. Both ways end in OnUnlocked, which saves and then works out the
 * upgrade dots again.
 */
using Engine;

namespace Game;

// What unlocks a manager, and what the lessons open.
public sealed partial class ManagersController
{
    private const string FirstFieldId = "BaseField1";
    private const string TutorialManagerId = "Cleaner1.Manager";

    private bool IsLessonRunning => _tutorial.CurrentStepType == TutorialStep.Managers;

    public void OnStationPurchase(string manufacturerId)
    {
        // The pattern fails for an unknown building and for a manager already unlocked, so
        // repeated calls neither save again nor raise OnUpgrade twice.
        if (GetStationManager(manufacturerId) is not { IsUnlocked: false } manager)
            return;
        manager.Unlock();
        OnUnlocked();
        OnUpgrade.Tell();
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Managers)
            _button?.SetUnlocked(true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Stock)
            _button?.Enable(true);
        if (stepState != TutorialStep.Managers)
            return;
        _button?.SetUnlocked(true);
        foreach (var manager in _managers.Values)
        {
            // Report is called directly, without the lesson check of ReportAfterLesson, to catch
            // up on managers hired while reports were held back.
            Report(manager);
            manager.OnTutorialEnd(); // the locked ones too, or their cards would stay nameless once they are met
        }
    }

    public void SaveOnUnlocked() => Save();

    public IManager? GetTutorialManager() => IsLessonRunning ? GetManagerByID(TutorialManagerId) : null;

    public void OpenTutorialManagerWindow()
    {
        if (IsLessonRunning)
            OpenManagerWindow(TutorialManagerId);
    }

    public void UpgradeTutorialManager()
    {
        // Only a manager not yet hired passes, so the lesson cannot promote him beyond level 1.
        // The usual checks on cards and points still apply in HandleUpgradeManager.
        if (GetTutorialManager() is { Level: < 1 } manager)
            HandleUpgradeManager(manager.ID);
    }

    private void OnFactoryPurchased(BaseFactory factory)
    {
        OnStationPurchase(factory.ID);
        // Needed even when nothing was unlocked just now: a manager hired earlier shows his figure
        // only once his building is purchased.
        if (GetStationManager(factory.ID) is { } manager)
            UpdateManagerViewGOState(Figure(manager), manager, immediately: false);
    }

    /// <summary>A locked manager allows no growth at all, and a save may hold buildings without their managers.</summary>
    private void UnlockManagersOfBoughtBuildings()
    {
        // The first field gets its manager whether or not it counts as purchased; the loop covers
        // the rest.
        OnStationPurchase(FirstFieldId);
        foreach (var manager in _managers.Values.OfType<IStationManager>())
        {
            if (BuildingOf(manager) is { IsPurchased: true } building)
                OnStationPurchase(building.ID);
        }
    }

    private void SubscribeUnlockConditions()
    {
        _orders.OrderFinished += ChangeStorageManagerCondition;
        _carTasks.OnWaterTaskComplete += () => ChangeTranspotrManagerCondition("Water.Manager");
        _carTasks.OnHarvestTaskComplete += () => ChangeTranspotrManagerCondition("Field.Manager");
        // The storages are looked up when OnInit is raised, so this handler has to be attached
        // before that happens.
        _storages.OnInit += SubscribeStorages;
    }

    private void SubscribeStorages()
    {
        if (_storages.GetStorage(_storages.HubStockId) is { } hub)
            hub.ResourcePlacedByCar += ChangeTransportUnloadedHubStockCondition;
        if (_storages.GetStorage(_storages.OrderStockId) is { } orderStock)
            orderStock.ResourcePlaced += _ => ChangeTransportUnloadedOrderStockCondition();
    }

    private void ChangeStorageManagerCondition(IOrder order) => Count<StorageManager>(StorageManagerId);

    private void ChangeTranspotrManagerCondition(string managerId) => Count<TransportationManager>(managerId);

    private void ChangeTransportUnloadedOrderStockCondition() => ChangeTranspotrManagerCondition("Delivery.Manager");

    private void ChangeTransportUnloadedHubStockCondition(ResourceData resource, BaseCar? car)
    {
        // A delivery without a car, or by a car of another type, does not count.
        if (car is { CarType: CarType.Jeep })
            ChangeTranspotrManagerCondition("Station.Manager");
    }

    private void Count<T>(string managerId)
        where T : IManager
    {
        // The type test, the lock and the lesson are checked together; an ID that belongs to
        // another kind of manager is ignored.
        if (GetManagerByID(managerId) is not T { IsUnlocked: false } manager || !IsLessonOver)
            return;
        manager.IncrementUnlockCondition();
        // Only the step that completes the condition saves and refreshes; earlier steps make no
        // save of their own.
        if (manager.IsUnlocked)
            OnUnlocked();
    }

    /// <summary>He may have cards already, from an offer.</summary>
    private void OnUnlocked()
    {
        SaveOnUnlocked();
        CheckCanPurchaseManagers(_points.MangerPointBalance);
    }
}
