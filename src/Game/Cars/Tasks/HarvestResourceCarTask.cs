/*
 * Harvests the points of one pack in index order while the car stands at a single place. StartTask
 * either resumes at a saved progress or drives to the interaction point; TickTask then starts the
 * clock and moves Progress from 0 to 1. At 1, OnAnimEnd harvests the point and calls StartTask
 * again for the next one, until the points run out or none is ripe. A Progress below 0 means that
 * work on the point has not begun. Derived tasks can replace Begin, Work and OnAnimEnd.
 */
using System.Globalization;

namespace Game;

/// <summary>Stands at the pack and takes one point after the other, each in its time.</summary>
public class HarvestResourceCarTask(
    Field field,
    HarvestPackView pack,
    BaseAttachmentView? attachment,
    BaseCar car,
    int harvestPointId,
    float progress
) : SiteCarTask("", car, 0, progress)
{
    private readonly WorkTime _time = new();

    protected Field Field => @field;
    protected BaseAttachmentView? Attachment => attachment;
    /// <summary>
    /// The -1 of a task without a saved point becomes 0, so indexing starts at the first point.
    /// </summary>
    protected int PointId { get; private set; } = Math.Max(harvestPointId, 0);
    protected ResourceHarvestPointView Point => pack.Points[PointId];
    /// <summary>
    /// A HarvestTime of 6 at a SpeedMod of 2 gives 3 seconds per point.
    /// </summary>
    protected float Seconds => @field.HarvestTime / Car.SpeedMod;

    /// <summary>The car was called away; what still comes in has nobody to take it.</summary>
    protected bool IsOver { get; private set; }

    public override void StartTask()
    {
        // Checked before Point is read, which would index past the end of the array.
        if (PointId >= pack.Points.Length)
        {
            IsFinished = true;
            Progress = -1;
        }
        else if (Progress >= 0)
            Begin();
        else if (PointId == 0)
            DriveTo(new([pack.InteractionPoint.Position]));
    }

    public override void TickTask()
    {
        // IsDriving also returns true in the frame of arrival, so Begin runs one frame later, at
        // progress 0.
        if (IsFinished || HasNoRoom(_time.Runs) || IsDriving())
            return;
        if (!_time.Runs)
            Begin();
        Work();
    }

    public override void OnTaskFinished()
    {
        base.OnTaskFinished();
        End();
    }

    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        End();
    }

    public override string GetEntityID() => PointId.ToString(CultureInfo.InvariantCulture);

    protected virtual void Begin()
    {
        _time.Start(Seconds, Progress);
        Progress = Math.Max(Progress, 0);
        Car.NotifyProgress(Progress, true);
        Car.EnableProgressBar(true);
        attachment?.StartWork();
        Car.Audio.StartFieldWorkAudio(field);
    }

    protected virtual void Work()
    {
        Progress = _time.Share(Seconds);
        Car.NotifyProgress(Progress, true);
        if (Progress >= 1)
            OnAnimEnd();
    }

    /// <summary>The point is harvested; the next one follows at once.</summary>
    protected virtual void OnAnimEnd()
    {
        // Must come before PointId++, because Point is looked up through PointId.
        Point.HarvestResource();
        PointId++;
        _time.Clear();
        Car.Audio.StopFieldWorkAudio(field);
        if (PointId < pack.Points.Length && IsAnyReady())
        {
            // Progress 0 sends StartTask straight to Begin: the car already stands at the pack and
            // need not drive again.
            Progress = 0;
            StartTask();
            return;
        }
        IsFinished = true;
        Car.EnableProgressBar(false);
        attachment?.EndWork();
    }

    /// <summary>Nothing was begun that must still be ended.</summary>
    private protected bool HasNoRoom(bool isWorking)
    {
        // A full trunk ends the task just at point 0 and before work runs. From point 1 on the
        // pack is carried through, so it is not left half harvested.
        if (Car.CanLoadResource || isWorking || PointId > 0)
            return false;
        IsFinished = true;
        Progress = -1;
        return true;
    }

    private void End()
    {
        IsOver = true;
        Car.Audio.StopFieldWorkAudio(field);
        Car.EnableProgressBar(false);
    }

    private bool IsAnyReady()
    {
        foreach (var point in pack.Points)
        {
            if (point.IsReadyForHarvesting)
                return true;
        }
        return false;
    }
}
