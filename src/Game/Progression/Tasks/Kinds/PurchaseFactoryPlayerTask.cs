/*
 * Finishes once the building named by TargetObject is bought, whether the initial check finds it
 * so or FactoryPurchased tells of it.
 */
namespace Game;

public sealed class PurchaseFactoryPlayerTask : PlayerTask
{
    private readonly IFactoryController _factories;
    private readonly BaseFactory? _building;

    public PurchaseFactoryPlayerTask(PlayerTaskData data, IFactoryController factories)
        : base(data)
    {
        _factories = factories;
        _building = factories.GetFactoryByID(TargetObject);
        factories.FactoryPurchased += OnPurchased;
    }

    public override void GoTo() => _factories.ShowWayTo(TargetObject);

    protected override void OnInitCheck()
    {
        if (_building is { IsPurchased: true })
            Finish();
    }

    private void OnPurchased(BaseFactory building)
    {
        // The building is looked up once, in the constructor; if none was found then, purchases
        // are passed over.
        if (_building is not null && building.ID == TargetObject)
            Finish();
    }
}
