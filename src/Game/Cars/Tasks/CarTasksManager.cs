/*
 * Runs one task at a time: the constructor starts the first unfinished one, ticks move it on, and
 * its end starts the task whose index is one higher. Where there is none, the chain is over and
 * the car no longer counts as working. A task that cancels itself, at its start or during a tick,
 * takes the whole chain with it.
 */
using Engine;

namespace Game;

/// <summary>One car's chain of tasks, one after another by their <see cref="BaseCarTask.Index"/>.</summary>
public sealed class CarTasksManager
{
    private readonly Action<BaseCarTask>? _onTaskCompleted;
    private BaseCarTask? _currentTask;

    public CarTasksManager(BaseCar car, List<BaseCarTask> tasks, Action<BaseCarTask>? onTaskCompleted)
    {
        Car = car;
        Tasks = tasks;
        _onTaskCompleted = onTaskCompleted;
        StartCurrentTask(tasks.Find(task => !task.IsFinished));
    }

    public BaseCar Car { get; }
    public List<BaseCarTask> Tasks { get; }

    /// <summary>It has ended or was cancelled.</summary>
    public bool IsOver => _currentTask is null;

    public void TickCurrentTask()
    {
        if (_currentTask is not { } task)
            return;
        task.TickTask();
        if (task != _currentTask)
            return; // it led to a cancellation from outside
        if (task.IsWorkCancelled)
        {
            Log.Notice(Car.CarId + "'s work is cancelled during " + task.ID);
            CancelWork();
        }
        else if (task.IsFinished)
            FinishCurrentTask();
    }

    public void FinishCurrentTask()
    {
        if (_currentTask is not { } done)
            return;
        done.OnTaskFinished();
        _onTaskCompleted?.Invoke(done);
        // The callback may have cancelled the work; then the current task is no longer this one,
        // and no next task may start.
        if (done == _currentTask)
            StartCurrentTask(Tasks.Find(task => task.Index == done.Index + 1));
    }

    /// <summary>Every task gives back what it holds.</summary>
    public void CancelWork()
    {
        Log.Info(Car.CarId + " has cancelled its work");
        // Cleared before the tasks are told, so that a tick or finish called from within them does
        // nothing.
        _currentTask = null;
        foreach (var task in Tasks)
        {
            // This reaches tasks that were never started too, so their OnWorkCancelled must cope
            // with having nothing to give back.
            if (!task.IsFinished)
                task.OnWorkCancelled();
        }
        Car.CurrentTask = null;
        Car.IsWorking = false;
    }

    private void StartCurrentTask(BaseCarTask? task)
    {
        _currentTask = task;
        task?.StartTask();
        if (task is { IsWorkCancelled: true })
        {
            CancelWork();
            return;
        }
        Car.CurrentTask = task;
        Car.IsWorking = task is not null;
    }
}
