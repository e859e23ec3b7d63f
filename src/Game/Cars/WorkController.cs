namespace Game;

/// <summary>
/// Sends resting cars to work whenever there may be something new to do, and saves what cars, buildings and orders hand
/// on to one another as one.
/// </summary>
public sealed class WorkController : IGetControllers, IInit, ILateTick, IWorkController
{
    private ICarTasksController _tasks = null!;
    private IStorageController _storages = null!;
    private IOrdersController _orders = null!;
    private ISavable[] _owners = [];
    private bool _isWorkLoaded;
    private bool _hasChanged;

    public void GetControllers(IGetController getHolder)
    {
        _tasks = getHolder.Require<ICarTasksController>();
        _storages = getHolder.Require<IStorageController>();
        _orders = getHolder.Require<IOrdersController>();
        _owners = Array.FindAll(
            getHolder.GetControllers<ISavable>(),
            static one =>
                one
                    is ICarTasksController
                        or ICarsController
                        or IFieldController
                        or IStationController
                        or IStorageController
                        or IOrdersController
        );
    }

    public void Init()
    {
        _storages.StoragePurchased += storage =>
        {
            if (storage.StorageId == _storages.OrderStockId)
                ResetWork();
        };
        _orders.OrderFinished += _ => ResetWork();
    }

    /// <summary>Fields and orders may ask before there is a fleet; what was saved of its work waits for it.</summary>
    public void ResetWork()
    {
        if (_isWorkLoaded)
            _tasks.ActivateCars();
    }

    /// <summary>Once, when the fleet stands, even an empty one: it frees all that cars have reserved.</summary>
    public void LoadWork()
    {
        _tasks.LoadWork();
        _isWorkLoaded = true;
    }

    public void SaveWork() => _hasChanged = true;

    /// <summary>
    /// A unit that one owner had saved as gone, and the other not yet as its own, would be lost if the game ended now.
    /// </summary>
    public void LateTick()
    {
        if (!_hasChanged)
            return;
        _hasChanged = false;
        foreach (var owner in _owners)
            owner.Save();
    }
}
