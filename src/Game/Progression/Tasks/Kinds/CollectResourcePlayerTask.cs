/*
 * Counts pickups at one building: each ResourceTaken event whose resource is the TargetObject adds
 * one.
 */
namespace Game;

/// <summary>Fetch so many units from the building that makes them. Only a mission counts.</summary>
public sealed class CollectResourcePlayerTask : PlayerTask
{
    private readonly BaseFactory? _building;
    private readonly IFactoryController _factories;

    public CollectResourcePlayerTask(PlayerTaskData data, BaseFactory? building, IFactoryController factories)
        : base(data)
    {
        _building = building;
        _factories = factories;
        // Without a building nothing is hooked, so the task gets no progress from pickups and GoTo
        // does nothing.
        building?.ResourceTaken += OnTaken;
    }

    public override void GoTo()
    {
        if (_building is not null)
            _factories.OnFactoryClicked(_building.ID);
    }

    private void OnTaken(ResourceData resource)
    {
        if (IsTypeMission && resource.ResId == TargetObject)
            Add(1);
    }
}
