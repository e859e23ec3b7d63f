using Engine;

namespace Game;

/// <summary>Gives idle cars a chain of tasks and runs the chains.</summary>
public sealed class CarTasksController(Component coroutiner) : IGetControllers, IDatabaseUser, IInit, ISavable, IFullReset, IOnPrestigeChange, ITutorialBlockSave,
    ICarTasksController
{
    private readonly Component _coroutiner = coroutiner;

    public event Action<BaseCarTask> OnTaskCompleted { add { } remove { } }
    public event Action OnHarvestTaskComplete { add { } remove { } }
    public event Action OnWaterTaskComplete { add { } remove { } }

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void Init() { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public void OnPrestigeChange() { }
    public bool IsSavingBlockedByTutorial { private get; set; }
    public void LoadWork() { }
    public void ActivateCars() { }
    public void CheckTasks() { }
    public void ActivateCar(BaseCar car) { }
    public void ActivateTutorialCar(BaseCar? car, List<BaseCarTask>? tasks) { }
    public void CancelWork(BaseCar car, bool activateImmediately) { }
}
