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

    /// <summary>What the car's tasks work on, also of those that wait to be taken up again.</summary>
    IEnumerable<string> GetWorkplaces(string carId);
    event Action<BaseCarTask> OnTaskCompleted;
    event Action OnHarvestTaskComplete;
    event Action OnWaterTaskComplete;
}
