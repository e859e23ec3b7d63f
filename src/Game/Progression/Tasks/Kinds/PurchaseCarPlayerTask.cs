/*
 * Compares the number of cars owned with the target. The count is read anew at the initial check
 * and at each purchase of the type, so cars bought earlier count too.
 */
namespace Game;

/// <summary>Own so many cars of a type.</summary>
public sealed class PurchaseCarPlayerTask : PlayerTask
{
    private readonly ICarsController _cars;

    public PurchaseCarPlayerTask(PlayerTaskData data, ICarsController cars)
        : base(data)
    {
        _cars = cars;
        cars.CarPurchased += OnPurchased;
    }

    public override void GoTo() => _cars.OpenCarManagementPanel();

    protected override void OnInitCheck() => Reach(_cars.GetPurchasedCarsCount(TargetObject));

    private void OnPurchased(CarType type)
    {
        if (_cars.GetGameDataName(type) == TargetObject)
            Reach(_cars.GetPurchasedCarsCount(type));
    }
}
