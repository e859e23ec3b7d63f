/*
 * Owns the running chains as one CarTasksManager each and drives them frame by frame through
 * CheckTasks. GetControllers and AcquireDatabase come first, Init then sorts the saved tasks by
 * car, and LoadWork turns them into chains. ActivateCar prefers a saved chain, then asks for a new
 * one, and lets the car stand aside if there is none. Lessons use a list of their own, which is
 * ticked like the other but neither saved nor counted when work is handed out again.
 */
using Engine;

namespace Game;

/// <summary>Gives idle cars a chain of tasks, runs the chains, and takes them up again after a restart.</summary>
public sealed partial class CarTasksController
    : IGetControllers,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IOnPrestigeChange,
        ITutorialBlockSave,
        ICarTasksController
{
    /// <summary>
    /// Filled by StartChain, emptied by TickAll and CancelWork. Save writes what is in here.
    /// </summary>
    private readonly List<CarTasksManager> _managers = [];
    private readonly List<CarTasksManager> _tutorialManagers = [];
    /// <summary>
    /// Saved tasks by car id that wait to be taken up. An entry goes when its car is activated, or
    /// in LoadWork when the car is still inside the hangar.
    /// </summary>
    private readonly Dictionary<string, List<CarTaskSnapshot>> _loadedTasks = [];
    private DbValue<BaseSnapshots<CarTaskSnapshot, string>?> _tasksSnapshots = null!;
    private ICarsController _cars = null!;
    private IWorkController _work = null!;
    private IFactoryController _factories = null!;
    private IStationController _stations = null!;
    private ISoftCurrency _softCurrency = null!;

    public event Action<BaseCarTask>? OnTaskCompleted;
    public event Action? OnHarvestTaskComplete;
    public event Action? OnWaterTaskComplete;
    public bool IsSavingBlockedByTutorial { private get; set; }
    internal IPathController Paths { get; private set; } = null!;
    internal IStorageController Storages { get; private set; } = null!;
    internal IFieldController Fields { get; private set; } = null!;
    internal IWaterStationController WaterStations { get; private set; } = null!;
    internal IResourceController Resources { get; private set; } = null!;
    internal HangarView? Hangar { get; private set; }

    public void GetControllers(IGetController getHolder)
    {
        _cars = getHolder.Require<ICarsController>();
        Paths = getHolder.Require<IPathController>();
        _work = getHolder.Require<IWorkController>();
        _factories = getHolder.Require<IFactoryController>();
        Fields = getHolder.Require<IFieldController>();
        _stations = getHolder.Require<IStationController>();
        Storages = getHolder.Require<IStorageController>();
        Resources = getHolder.Require<IResourceController>();
        WaterStations = getHolder.Require<IWaterStationController>();
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _zoneHolders = getHolder.GetControllers<IPathZoneHolder>();
        Hangar = ViewHolder.GetView<HangarView>();
    }

    public void AcquireDatabase(IDataBase db) => _tasksSnapshots = new(db, "CarTasksSnapshots");

    public void Init()
    {
        foreach (var task in _tasksSnapshots.Value?.Snapshots ?? [])
        {
            if (task.CarId is null)
                continue;
            // Tasks of one car are appended in the order they were saved, and TryActivateFromSave
            // builds the chain in that same order.
            if (!_loadedTasks.TryGetValue(task.CarId, out var tasks))
                _loadedTasks[task.CarId] = tasks = [];
            tasks.Add(task);
        }
    }

    public void Save()
    {
        if (IsSavingBlockedByTutorial)
            return;
        // Finished tasks are left out: of a chain of four whose first two are done, the last two
        // are written. Lesson chains aren't in _managers and so don't get into the save.
        _tasksSnapshots.Save(
            new()
            {
                Snapshots =
                [
                    .. _managers
                        .SelectMany(manager => manager.Tasks)
                        .Where(task => !task.IsFinished)
                        .Select(task => new CarTaskSnapshot
                        {
                            ID = task.ID,
                            CarId = task.Car.CarId,
                            EntityID = task.GetEntityID(),
                            Index = task.Index,
                            Progress = task.Progress,
                        }),
                ],
            }
        );
    }

    /// <summary>
    /// Clears the stored snapshots and leaves running chains alone, so a later Save writes those
    /// again.
    /// </summary>
    public void Reset() => _tasksSnapshots.Reset();

    public void FullReset() => Reset();

    public void OnPrestigeChange() => Reset();

    /// <summary>Cars that wait behind the gates begin anew when they are out.</summary>
    public void LoadWork()
    {
        // The order matters: release the old claims, let the restored chains make theirs, then
        // abandon the packs that are still vacant.
        ReleaseAll();
        // The keys are copied because the loop removes entries, both directly and through
        // ActivateCar.
        foreach (string id in _loadedTasks.Keys.ToArray())
        {
            if (_cars.GetCar(id) is not { } car)
                continue;
            // Its saved chain is dropped, so that it gets a fresh one when it drives out.
            if (_cars.IsCarInsideHangar(car))
                _loadedTasks.Remove(id);
            else
                ActivateCar(car);
        }
        AbandonPacks();
    }

    public void ActivateCars()
    {
        foreach (var car in _cars.GetRestingCars())
            ActivateCar(car);
    }

    public void ActivateCar(BaseCar car)
    {
        if (TryActivateFromSave(car))
            return;
        if (!ActivateByType(car))
            StandAside(car);
    }

    /// <summary>Such a chain is neither saved nor followed by another one.</summary>
    public void ActivateTutorialCar(BaseCar? car, List<BaseCarTask>? tasks)
    {
        if (car is null || tasks is null)
            return;
        // A former lesson must end first, or two chains would steer the same car.
        CancelTutorialChain(car);
        if (LeaveWaitingSpot(car))
            car.ForceStop(); // it may still be on its way there
        // The manager gets the event's subscribers of this moment. OnTaskDone is passed by, so
        // finished lesson tasks don't save the work.
        _tutorialManagers.Add(new(car, tasks, OnTaskCompleted));
    }

    /// <summary>
    /// A lesson is cancelled whether or not there is a regular chain. The car gets new work only if
    /// a regular chain was found and the caller asks for it.
    /// </summary>
    public void CancelWork(BaseCar car, bool activateImmediately)
    {
        CancelTutorialChain(car);
        if (_managers.Find(manager => manager.Car == car) is { } manager)
        {
            manager.CancelWork();
            // Removed before ActivateCar, so that the new chain doesn't stand beside the cancelled
            // one.
            _managers.Remove(manager);
            if (activateImmediately)
                ActivateCar(car);
        }
        Save();
    }

    /// <summary>
    /// Covers regular chains, lessons and saved tasks not yet taken up. Finished tasks of a running
    /// chain count too, and a place that several tasks share appears several times.
    /// </summary>
    public IEnumerable<string> GetWorkplaces(string carId) =>
        [
            .. _managers
                .Concat(_tutorialManagers)
                .Where(manager => manager.Car.CarId == carId)
                .SelectMany(manager => manager.Tasks)
                .Select(task => task.GetEntityID()),
            .. _loadedTasks.GetValueOrDefault(carId)?.Select(task => task.EntityID ?? "") ?? [],
        ];

    /// <summary>One frame of all chains. Where one has ended, everybody who rests looks for work again.</summary>
    public void CheckTasks()
    {
        // The work is saved and handed out again only if a regular chain has ended. The result for
        // lessons is ignored below.
        if (TickAll(_managers))
        {
            _work.SaveWork();
            _work.ResetWork();
        }
        TickAll(_tutorialManagers);
        // A task that waits for a spot sends its car aside, and once it stops waiting the spot is
        // given back. Cars without a chain aren't in this list and keep their spot until they get
        // one.
        foreach (var manager in _managers)
        {
            if (manager.Car.CurrentTask is CargoCarTask { WaitsForSpot: true })
                StandAside(manager.Car);
            else
                LeaveWaitingSpot(manager.Car);
        }
    }

    /// <summary>A lesson that is skipped, or tired of waiting, leaves a car half-way.</summary>
    private void CancelTutorialChain(BaseCar car)
    {
        // Managers are cancelled but not removed, as the list is being walked; TickAll drops those
        // that are over.
        foreach (var manager in _tutorialManagers)
        {
            if (manager.Car == car && !manager.IsOver)
                manager.CancelWork();
        }
    }

    /// <summary>Whether some have ended; they are gone then.</summary>
    private static bool TickAll(List<CarTasksManager> managers)
    {
        // The count is taken first, so a chain that a tick appends to a list of 3 gets index 3 and
        // waits for the next frame. A tick may also remove chains, hence the second bound, which
        // keeps the index inside the shortened list.
        int count = managers.Count;
        for (int i = 0; i < count && i < managers.Count; i++)
            managers[i].TickCurrentTask();
        return managers.RemoveAll(static manager => manager.IsOver) > 0;
    }

    /// <summary>Always true: the car has something to do.</summary>
    private bool StartChain(BaseCar car, List<BaseCarTask> tasks)
    {
        _managers.Add(new(car, tasks, OnTaskDone));
        return true;
    }

    private void OnTaskDone(BaseCarTask task)
    {
        // Saved before the listeners are told, so whatever they do comes after the save.
        _work.SaveWork();
        OnTaskCompleted.Tell(task);
    }

    internal void OnHarvestComplete() => OnHarvestTaskComplete.Tell();

    internal void OnWaterComplete()
    {
        _work.SaveWork();
        OnWaterTaskComplete.Tell();
    }

    /// <summary>For the job: what the car earns, more for better goods.</summary>
    internal void RewardCarTask(BaseCar car, ResourceData goods)
    {
        // With an income of 10 and a ResSeq of 3 the car earns 30.
        double amount = _cars.GetCarIncome(car) * goods.ResSeq;
        _softCurrency.AddSoft(amount);
        car.TextMoneyEffectContainer.EnableMoneyEffect(amount);
    }

    /// <summary>For the goods that are now in the barn.</summary>
    internal void RewardBlackStorageTask(BaseCar car, ResourceData goods)
    {
        // Depends on the goods alone, not on the car. Without a hub the money is still added and
        // just the effect is missing.
        double amount = _factories.GetResourcePrice(goods);
        _softCurrency.AddSoft(amount);
        HubStock?.EnableTextMoneyEffect(goods, amount);
    }
}
