/*
 * Brings the car to one end of a pack's route, then lets a FieldAnimatedTargetTask lead it through
 * while this class works on the points, strictly in order, as the car comes near them. Progress
 * stays below 0 until that way begins and then follows it. Subclasses decide whether work can
 * start, what happens at a point and how it shows.
 */
using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>Follows the way through a pack and works on every point that it passes.</summary>
public abstract class DriveThroughPackCarTask(
    Field field,
    FieldTargetAnimations ways,
    HarvestPackView pack,
    BaseCar car,
    int harvestPointId,
    bool frontToBack,
    float progress
) : SiteCarTask("", car, 0, progress)
{
    private readonly int _route = field.GetRouteNumber(pack);
    /// <summary>
    /// A saved point outside the pack, such as -1 for a new task, becomes the end where the drive
    /// begins: of 5 points, 0 from the front or 4 from the back.
    /// </summary>
    private int _pointId =
        harvestPointId >= 0 && harvestPointId < pack.Points.Length ? harvestPointId
        : frontToBack ? 0
        : pack.Points.Length - 1;
    private FieldAnimatedTargetTask? _way;

    /// <summary>Asked before a way begins.</summary>
    protected abstract bool CanWork { get; }
    protected abstract void Work(ResourceHarvestPointView point);
    protected abstract void ShowWork(bool works);
    private int FirstPoint => frontToBack ? 0 : pack.Points.Length - 1;

    public override void StartTask()
    {
        if (Progress >= 0)
            Begin();
        else if (_pointId == FirstPoint)
            DriveToStart();
    }

    public override void TickTask()
    {
        if (IsFinished)
            return;
        if (!CanWork && _way is null)
        {
            // Ending with -1 tells FieldWorkCarTask that the pack was never begun, so it isn't
            // completed or paid.
            IsFinished = true;
            Progress = -1;
            return;
        }
        if (IsDriving())
            return;
        if (_way is null)
            Begin();
        _way!.TickTask();
        Progress = _way.Progress;
        Vector3 at = Car.Position,
            to = pack.Points[_pointId].Node.Position;
        // Height is left out, so slopes don't matter. One tick handles one point at most.
        if (Vector2.Distance(new(at.X, at.Z), new(to.X, to.Z)) <= field.HarvestDistance)
        {
            Work(pack.Points[_pointId]);
            int next = _pointId + (frontToBack ? 1 : -1);
            if (next < 0 || next >= pack.Points.Length)
                Finish();
            else
                _pointId = next;
        }
        else if (_way.IsFinished)
            Finish();
    }

    public override void OnTaskFinished()
    {
        // The way ends first, as it gives the agent back its own turning of the node.
        _way?.OnTaskFinished();
        base.OnTaskFinished();
        Car.Audio.StopFieldWorkAudio(field);
    }

    public override void OnWorkCancelled()
    {
        _way?.OnWorkCancelled();
        base.OnWorkCancelled();
        Car.Audio.StopFieldWorkAudio(field);
        ShowWork(false);
    }

    public override string GetEntityID() => _pointId.ToString(CultureInfo.InvariantCulture);

    private void DriveToStart()
    {
        List<Vector3?> nodes = [ways.GetStartTransformNavmeshPosition(_route, !frontToBack)];
        // The extra point, where there is one, comes before the start of the route.
        if (ways.TryGetAdditivePoint(_route, Car.CarView.Node, out var before, !frontToBack))
            nodes.Insert(0, before);
        DriveTo(new(nodes));
    }

    private void Begin()
    {
        // More points take longer and a faster car less: a harvest time of 2 with 6 points and a
        // speed factor of 1.5 gives 8. The clamp turns the -1 of a fresh task into a start at 0.
        _way = new(
            ways,
            _route,
            field.HarvestTime * pack.Points.Length / Car.SpeedMod,
            !frontToBack,
            Car,
            -1,
            Math.Clamp(Progress, 0, 1)
        );
        _way.StartTask();
        ShowWork(true);
        Car.Audio.StartFieldWorkAudio(field);
    }

    private void Finish()
    {
        IsFinished = true;
        ShowWork(false);
        Car.Audio.StopFieldWorkAudio(field);
    }
}
