/*
 * Finishes once the storage named by TargetObject is bought, before the task began or later
 * through StoragePurchased.
 */
namespace Game;

public sealed class PurchaseStoragePlayerTask : PlayerTask
{
    private readonly IStorageController _storages;

    public PurchaseStoragePlayerTask(PlayerTaskData data, IStorageController storages)
        : base(data)
    {
        _storages = storages;
        storages.StoragePurchased += OnPurchased;
    }

    public override void GoTo() => _storages.LookAtStorage(TargetObject);

    protected override void OnInitCheck()
    {
        // The pattern fails for null too, so an ID without a storage leaves the task open.
        if (_storages.GetStorage(TargetObject) is { IsPurchased: true })
            Finish();
    }

    private void OnPurchased(BaseStorage storage)
    {
        if (storage.StorageId == TargetObject)
            Finish();
    }
}
