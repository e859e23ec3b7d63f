/*
 * Adds one for each ResourcePlaced event of the target storage.
 */
namespace Game;

public sealed class UnloadToStoragePlayerTask : PlayerTask
{
    private readonly IOrdersController _orders;

    public UnloadToStoragePlayerTask(PlayerTaskData data, BaseStorage? storage, IOrdersController orders)
        : base(data)
    {
        _orders = orders;
        // A storage whose ID isn't TargetObject is not hooked, so goods placed there don't count.
        if (storage?.StorageId == TargetObject)
            storage.ResourcePlaced += _ => Add(1);
    }

    /// <summary>Goods are only brought there for clients.</summary>
    public override void GoTo() => _orders.ActivateOrdersPanel();
}
