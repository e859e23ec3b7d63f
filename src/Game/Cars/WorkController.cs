namespace Game;

/// <summary>Sends resting cars to work whenever there may be something new to do.</summary>
public sealed class WorkController : IGetControllers, IInit, IWorkController
{
    private ICarTasksController? _tasks;
    private ICarsController? _cars;
    private IStorageController? _storages;
    private IOrdersController? _orders;
    private bool _isWorkLoaded;

    public void GetControllers(IGetController getHolder)
    {
        _tasks = getHolder.GetController<ICarTasksController>();
        _cars = getHolder.GetController<ICarsController>();
        _storages = getHolder.GetController<IStorageController>();
        _orders = getHolder.GetController<IOrdersController>();
    }

    public void Init()
    {
        _storages?.StoragePurchased += storage =>
        {
            if (storage.StorageId == _storages.OrderStockId) ResetWork();
        };
        _orders?.OrderFinished += _ => ResetWork();
    }

    /// <summary>Fields and orders may ask before there is a fleet; what was saved of its work waits for it.</summary>
    public void ResetWork()
    {
        if (_cars is not { TotalCars: > 0 }) return;
        if (!_isWorkLoaded) LoadWork();
        _tasks?.ActivateCars();
    }

    public void LoadWork()
    {
        _tasks?.LoadWork();
        _isWorkLoaded = true;
    }
}
