namespace Game;

/// <summary>Gives idle cars a chain of tasks and runs the chains.</summary>
public interface ICarTasksController
{
    void LoadWork();
    void ActivateCars();
    void CheckTasks();
    void ActivateCar(BaseCar car);
    void ActivateTutorialCar(BaseCar? car, List<BaseCarTask>? tasks);
    void CancelWork(BaseCar car, bool activateImmediately);
    event Action<BaseCarTask> OnTaskCompleted;
    event Action OnHarvestTaskComplete;
    event Action OnWaterTaskComplete;
}
