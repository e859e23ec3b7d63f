namespace Game;

/// <summary>
/// The two storages: the hub stock, which every harvest passes, and the order stock, from which clients buy.
/// </summary>
public interface IStorageController
{
    event Action<BaseStorage> StoragePurchased;
    string HubStockId { get; }
    string OrderStockId { get; }
    IEnumerable<Resource> RemoveFromStorage(string storageId, ResourceData resourceData, int count);
    int GetResourceCount(string storageId, ResourceData resourceData);
    BaseStorage? GetStorage(string storageId);
    BaseStorage? HubStock { get; }
    BaseStorage? OrderStock { get; }

    /// <summary>What a truck fetches next from the hub stock.</summary>
    ResourceData? GetResourceFromBlackStorage(string carId);

    /// <summary>Whether a truck may take one more, or stations need what is left.</summary>
    bool IsLeftUnreservedForStation(ResourceData resourceData);
    void ProcessOrderStockClicked();
    void LookAtStorage(string storageId);
    bool CheckFreeSpace(string storageId, float condition);
    float GetTotalStorageLoadPercent(string storageId, bool onlyAvailablePallets);
    void AddProductPack(string storageId, float mod, float condition);
    FactoryWindow? OrderStockWindow { get; }
    double GetStoragePrice(string storageId);
    double GetEstimatedCostByType(string storageId, ResourceType resourceType);
    event Action OnInit;
}
