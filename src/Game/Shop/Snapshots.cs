using Game;

namespace Data.Snapshots;

// What is saved of the shop. Fields stand in the order in which files hold them.

/// <summary>Bought for money, and not yet answered by the store.</summary>
public class RequestedPurchase : BaseSnapshot<string>
{
    [NonSerialized]
    public Action<bool>? Callback;

    /// <summary>The player is back from the store, which stays silent.</summary>
    public bool Delayed;
}

public class RequestedPurchasesSnapshot : BaseSnapshots<RequestedPurchase, string>
{
    public void Add(RequestedPurchase request) => Snapshots = [.. Snapshots, request];

    public void Remove(RequestedPurchase request) => Snapshots = Array.FindAll(Snapshots, one => one != request);

    public RequestedPurchase? Find(Predicate<RequestedPurchase> match) => Array.Find(Snapshots, match);
}

/// <summary>How often each offer is paid for and waits to be used.</summary>
public class StackedOffers : BaseSnapshot<int>
{
    public Dictionary<string, int> Offers = [];
}

/// <summary>One case of the special delivery: whether it was opened today.</summary>
public class SpecialDeliveryCaseOfferSnapshot : BaseSnapshot<string>
{
    public bool IsUsed;
}

public class SpecialDeliveryCaseOfferSnapshots : BaseSnapshots<SpecialDeliveryCaseOfferSnapshot, string>;

/// <summary>Which parts the champion has sold.</summary>
public class PartsPurchased
{
    public Dictionary<ItemType, bool> PurchasedItems = [];
}
