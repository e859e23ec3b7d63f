/*
 * Groups growing points into the piece of work that one car holds through CarId, and answers for
 * them as a whole. It stores no growth of its own: the checks and snapshots read the points anew
 * at each call. CarId and the harvested data are set from outside and have no effect on those
 * checks.
 */
using Engine;

namespace Game;

/// <summary>A row of points that one car works at a time. It gives one unit.</summary>
public sealed class HarvestPackView : Component
{
    public required ResourceHarvestPointView[] Points { get; init; }

    /// <summary>Where a car stands to collect all of it.</summary>
    public required Node InteractionPoint { get; init; }
    public ResourceData? HarvestedResourceData { get; private set; }

    /// <summary>Who holds it; empty: nobody.</summary>
    public string? CarId { get; set; }

    public bool IsVacant => string.IsNullOrEmpty(CarId);

    public bool IsPackReady()
    {
        foreach (var point in Points)
        {
            if (!point.IsReadyForHarvesting)
                return false;
        }
        return true;
    }

    /// <summary>
    /// A pack with two of five points watered is neither dry nor watered, so neither answer can be
    /// had by negating the other. Without points both are true, and so is IsPackReady.
    /// </summary>
    public bool IsDry()
    {
        foreach (var point in Points)
        {
            if (point.IsReadyToGrow)
                return false;
        }
        return true;
    }

    public bool IsWatered()
    {
        foreach (var point in Points)
        {
            if (!point.IsReadyToGrow)
                return false;
        }
        return true;
    }

    public ResourceHarvestPointView? GetResourceHarvestPointView(int index) =>
        index >= 0 && index < Points.Length ? Points[index] : null;

    public void AddHarvestPoint(ResourceHarvestPointView point, int index) => Points[index] = point;

    public void SetHarvestedResourceData(ResourceData resourceData) => HarvestedResourceData = resourceData;

    /// <summary>
    /// Hands out what SetHarvestedResourceData stored, null before that. It resets neither the
    /// points nor CarId.
    /// </summary>
    public ResourceData? Harvest() => HarvestedResourceData;

    /// <summary>Asked for often, and of many points.</summary>
    public FieldResourceSnapshot[] GetSnapshots()
    {
        var snapshots = new FieldResourceSnapshot[Points.Length];
        for (int i = 0; i < Points.Length; i++)
        {
            // The ID is the index in Points, so a new order of the points changes which plant a
            // snapshot stands for.
            snapshots[i] = new()
            {
                ID = i,
                GrowProgress = Points[i].GrowProgress,
                CurrentGrowTime = Points[i].CurrentGrowTime,
                IsReadyToGrow = Points[i].IsReadyToGrow,
            };
        }
        return snapshots;
    }
}
