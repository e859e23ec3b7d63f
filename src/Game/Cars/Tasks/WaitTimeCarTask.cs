/*
 * Finishes once the given seconds have passed since StartTask, which must run before the first
 * tick as it sets both end marks. Progress plays no part, so a restarted wait runs its full
 * length.
 */
using Engine;

namespace Game;

/// <summary>Stands for a while, by the clock of the game or that of the frames.</summary>
public sealed class WaitTimeCarTask(
    float timeInSeconds,
    bool useTimestamp,
    string id,
    BaseCar car,
    int index,
    float progress,
    Action<BaseCar, ResourceData>? rewardCallback
) : BaseCarTask(id, car, index, progress, rewardCallback)
{
    private double _start;
    private GameTimestamp? _end;

    public override void StartTask()
    {
        _start = Clock.Now;
        _end = GameTime.Now.AddSeconds(timeInSeconds);
    }

    /// <summary>
    /// GameTimestamp ends on the exact tick, the frame clock just after it.
    /// </summary>
    public override void TickTask() =>
        IsFinished = useTimestamp ? GameTime.TicksUntil(_end!) <= 0 : Clock.Now > _start + timeInSeconds;

    public override void OnTaskFinished() { }

    public override void OnWorkCancelled() { }

    public override string GetEntityID() => "";
}
