namespace Game;

/// <summary>Work at one place. The car first drives the last stretch to where it stands for it.</summary>
public abstract class SiteCarTask(
    string id,
    BaseCar car,
    int index,
    float progress,
    Action<BaseCar, ResourceData>? rewardCallback = null
) : BaseCarTask(id, car, index, progress, rewardCallback)
{
    private ToSinglePointCarTask? _drive;

    public override void OnTaskFinished() => _drive?.OnTaskFinished();

    public override void OnWorkCancelled() => _drive?.OnWorkCancelled();

    protected void DriveTo(NodePath path)
    {
        _drive = new(path, Car, -1, true);
        _drive.StartTask();
    }

    /// <summary>
    /// One frame of the way. Also true in the frame in which the car arrives; the work begins in the next one, at
    /// progress 0.
    /// </summary>
    protected bool IsDriving()
    {
        if (_drive is not { } drive)
            return false;
        drive.TickTask();
        if (!drive.IsFinished)
            return true;
        drive.OnTaskFinished();
        _drive = null;
        Progress = 0;
        return true;
    }
}
