/*
 * Holds the state of one growing point and passes each new progress on to the
 * IResourceProgressBehaviour found on its node. Init must come first, as it finds that behaviour
 * and sets the grow time and the callbacks. Then WaterResource marks the point, GrowResource adds
 * time until it is ripe, and HarvestResource or Wither takes it back to the start.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>One plant, nest or jar: dry, watered, growing, ripe.</summary>
public sealed class ResourceHarvestPointView : Component
{
    private IResourceProgressBehaviour? _progressBehaviour;
    private float _growTime = 1;
    private Action? _onWatered;
    private Action? _onHarvested;

    /// <summary>How long what grows here is, along the way of whoever harvests it.</summary>
    public float Length { get; init; } = 2.25f;

    /// <summary>What is taken away from here, where it can be seen on its way.</summary>
    public Node? ResourceView { get; init; }
    public float CurrentGrowTime { get; set; }
    public float GrowProgress { get; private set; }

    /// <summary>Watered.</summary>
    public bool IsReadyToGrow { get; private set; }
    public bool IsReadyForHarvesting { get; private set; }
    public Node HarvestPoint => Node;

    public void Init(float baseGrowTime, Action? onWatered, Action? onHarvested)
    {
        _growTime = baseGrowTime;
        _onWatered = onWatered;
        _onHarvested = onHarvested;
        _progressBehaviour = Node.Get<IResourceProgressBehaviour>();
        SetGrowProgress(0);
    }

    /// <summary>
    /// Below 1 this leaves CurrentGrowTime alone. GrowResource works progress out from that time,
    /// so whoever restores a half-grown point must set both.
    /// </summary>
    public void SetGrowProgress(float progress)
    {
        GrowProgress = progress;
        if (progress >= 1)
        {
            CurrentGrowTime = 0;
            GrowProgress = 1;
            IsReadyForHarvesting = true;
        }
        if (_progressBehaviour is null)
            Log.Error("MISSING PROGRESS BEHAVIOUR ON " + Node.Name);
        else
            _progressBehaviour.OnProgressChanged(progress, IsReadyForHarvesting, IsReadyToGrow);
    }

    /// <summary>
    /// Watering isn't checked here; the caller decides which points grow. With a grow time of 10
    /// and a timeMod of 2, a frame of 0.02 s adds 0.04 s, which is 0.004 of progress.
    /// </summary>
    public void GrowResource(float timeMod)
    {
        if (IsReadyForHarvesting)
            return;
        CurrentGrowTime += Clock.Delta * timeMod;
        SetGrowProgress(CurrentGrowTime / _growTime);
    }

    public void WaterResource()
    {
        IsReadyToGrow = true;
        _onWatered?.Invoke();
    }

    public void HarvestResource()
    {
        // Cleared before the callback, so that it finds the point dry and empty; the look follows
        // afterwards.
        Clear();
        _onHarvested?.Invoke();
        SetGrowProgress(0);
    }

    /// <summary>Dry again, without a harvest.</summary>
    public void Wither()
    {
        Clear();
        SetGrowProgress(0);
    }

    /// <summary>Its front end, then its back end.</summary>
    public (Vector3 Front, Vector3 Back) GetBorderPoints(bool offsetTowardsFront, float offsetPercent)
    {
        // offsetPercent is a fraction of Length: 0.5 towards the front with a Length of 2.25 puts
        // the back end at the node and the front end 2.25 ahead.
        var ahead = Node.Forward * Length;
        var middle = Node.Position + ahead * (offsetTowardsFront ? offsetPercent : -offsetPercent);
        return (middle + ahead / 2, middle - ahead / 2);
    }

    private void Clear()
    {
        GrowProgress = 0;
        CurrentGrowTime = 0;
        IsReadyToGrow = false;
        IsReadyForHarvesting = false;
    }
}
