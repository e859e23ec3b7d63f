namespace Game;

/// <summary>Sends a borrowed car on its way, and doesn't wait for it.</summary>
public sealed class StartCarTaskCommand(
    Action finished,
    ICarTasksController controller,
    BaseCar? car,
    List<BaseCarTask> tasks
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        if (tasks.Count > 0)
            controller.ActivateTutorialCar(car, tasks);
        Finish();
    }
}
