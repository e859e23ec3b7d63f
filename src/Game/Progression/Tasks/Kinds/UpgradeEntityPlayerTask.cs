/*
 * Measures a building's level against the target: a subclass picks the level through LevelOf, and
 * every check reads it afresh, so progress is the level itself and not a count of upgrades.
 */
namespace Game;

/// <summary>Bring one of a building's two levels up to the target.</summary>
public abstract class UpgradeEntityPlayerTask(PlayerTaskData data, IFactoryController factories) : PlayerTask(data)
{
    private readonly BaseFactory? _building = factories.GetFactoryByID(data.Object);

    public override void GoTo()
    {
        if (_building is null)
            return;

        if (_building.IsPurchased)
            factories.OnFactoryClicked(TargetObject);
        else
            factories.ShowWayTo(TargetObject);
    }

    protected abstract int LevelOf(BaseFactory building);

    protected override void OnInitCheck()
    {
        if (_building is not null)
            Reach(LevelOf(_building));
    }

    /// <summary>
    /// Calls OnInitCheck directly, so an upgrade counts for missions too, which InitCheck would
    /// skip.
    /// </summary>
    protected void OnUpgraded(BaseFactory building)
    {
        if (building.ID == TargetObject)
            OnInitCheck();
    }
}
