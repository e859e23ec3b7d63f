/*
 * Starts the store with the offers sold for money, sends purchases to it and brings its answers
 * back to the shop. Init has to come first, as it sets the offers, the shop and the payer that the
 * rest uses. OnAnswer only sorts answers into queues, and a successful start only sets a flag;
 * Tick empties them in a fixed order. A delivered purchase is granted, then waits in _unconfirmed
 * until the save that holds its goods is safe, and only then is it confirmed to the store.
 */
using Engine;

namespace Game;

/// <summary>The only one who talks to the store. It outlives the town, and serves whichever shop began last.</summary>
/// <remarks>
/// What the store says is passed on in <see cref="Tick"/> alone. So it reaches neither a town that is being torn down
/// nor one whose controllers have not all started.
/// </remarks>
public sealed class Purchaser : IDisposable
{
    private readonly IStore _store = Device.Current.Store;
    private readonly Queue<StoreAnswer> _refusals = new();
    private readonly Queue<StoreAnswer> _deliveries = new();
    private readonly Queue<string> _owned = new();

    /// <summary>The store forgets a confirmed purchase, so its goods must be safe on the disk by then.</summary>
    private readonly Queue<(string Transaction, long Save)> _unconfirmed = new();
    private ShopDataContainer _purchases = null!;
    private IShopUpdate _shopUpdate = null!;
    private IPayer _adsPayer = null!;
    /// <summary>
    /// Stays true once the store has started, while IsInitialized can be dropped and comes back
    /// with the next refresh. That lets Init serve a new shop without starting the store again.
    /// </summary>
    private bool _isConnected;
    private bool _isRefreshDue;

    public Purchaser() => _store.Answered.Add(OnAnswer);

    public string? CurrencyCode { get; set; }
    public bool IsInitialized { get; private set; }

    /// <summary>A start under way keeps nobody from starting again; both are answered.</summary>
    public bool IsInitializing => false;

    /// <summary>Something is paid for and waits until the shop may grant it.</summary>
    public bool HasWaitingPurchase => _deliveries.Count > 0;

    public void Dispose() => _store.Answered.Remove(OnAnswer);

    public void Init(ShopDataContainer purchases, IShopUpdate shopUpdateHardPrices, IPayer adsPayer)
    {
        _purchases = purchases;
        _shopUpdate = shopUpdateHardPrices;
        _adsPayer = adsPayer;
        if (_isConnected)
            RefreshPurchases();
        else
            InitializePurchasing();
    }

    public void InitializePurchasing()
    {
        if (IsInitialized)
            return;

        var items = new List<StoreItem>();
        // The store knows an item by two ids: ItemID, by which Product finds it, and
        // AndroidProductID, the store's own. An offer without the second is logged and left out,
        // so buying it ends as not available.
        foreach (var offer in _purchases.Offers.Where(offer => offer.PriceType == PriceType.Real))
        {
            if (string.IsNullOrEmpty(offer.AndroidProductID))
                Log.Error("Shop ID for " + offer.ItemID + " is not specified! Skip");
            else
                items.Add(new(offer.ItemID, offer.AndroidProductID, offer.PurchasedOnce));
        }

        _store.Start(items, OnStarted);
    }

    /// <summary>Gives a new shop its prices and what the player owns.</summary>
    public void RefreshPurchases()
    {
        if (_isConnected)
            _isRefreshDue = true;
        else
            Log.Info("RestorePurchases FAIL. Not initialized.");
    }

    /// <summary>
    /// Until a refresh has run in Tick, BuyProductID cancels every attempt.
    /// </summary>
    public void DropInitializationFlags() => IsInitialized = false;

    /// <summary>What is owned comes back at every start, so nothing is left to do.</summary>
    public void RestorePurchases()
    {
        Log.Info("RESTORE PURCHASES");
        if (!IsInitialized)
            Log.Info("Restore purchases FAIL. Not initialized");
    }

    /// <summary>
    /// Consumable offers are left out even if the store holds a receipt for them.
    /// </summary>
    public List<ShopOfferData> GetAllPurchased() =>
        [.. _purchases.Offers.Where(offer => offer.PurchasedOnce && Product(offer.ItemID)?.Receipt is not null)];

    public ShopOfferData? OfferByProductId(string productId) =>
        _purchases.Offers.FirstOrDefault(offer => offer.AndroidProductID == productId);

    /// <summary>
    /// Takes the offer's ItemID, unlike OfferByProductId, which compares AndroidProductID. A
    /// one-time item that already has a receipt is granted again at once without asking the store,
    /// and what can't be bought is cancelled at once. Only store.Buy leaves the result open, to
    /// come later through OnAnswer.
    /// </summary>
    public void BuyProductID(string productId)
    {
        Log.Notice("Buy product attempt: " + productId);
        var product = Product(productId);
        if (!IsInitialized)
        {
            Log.Info("not initialized");
            _shopUpdate.OnPurchaseCanceled(productId);
        }
        else if (product is { Item.OnlyOnce: true, Receipt: not null })
            _shopUpdate.SetProductPurchasedState(productId, new("", product.Transaction ?? "", productId), false);
        else if (product is { Available: true })
        {
            Log.Info($"Purchasing product asychronously: '{productId}'");
            _store.Buy(productId);
        }
        else
        {
            Log.Notice($"product not available {productId}");
            _shopUpdate.OnPurchaseCanceled(productId);
        }
    }

    /// <summary>Passes on what the store said. A purchase waits as long as its goods might not be saved.</summary>
    public void Tick(IDataBase saves, bool mayGrant)
    {
        if (_isRefreshDue)
        {
            _isRefreshDue = false;
            OnInitialized();
        }

        // Refusals grant nothing, so all of them are passed on without waiting for mayGrant.
        while (_refusals.TryDequeue(out var refusal))
            OnPurchaseFailed(refusal);
        // At most one purchase is confirmed per call, in the order of granting; one whose save
        // isn't safe yet holds back those behind it.
        if (_unconfirmed.TryPeek(out var granted) && saves.IsSafe(granted.Save))
            _store.Confirm(_unconfirmed.Dequeue().Transaction);
        while (mayGrant && _owned.TryDequeue(out string? owned))
            _shopUpdate.LoadProductPurchase(owned);
        // One delivery per call, after the confirming step, so a purchase is confirmed in a later
        // call at the earliest. If NextSave is 12 now, it waits until IsSafe(12) is true.
        if (mayGrant && _deliveries.TryDequeue(out var delivery))
            ProcessPurchase(delivery, saves.NextSave);
    }

    private StoreProduct? Product(string id) => _store.Products.FirstOrDefault(product => product.Item.Id == id);

    private void OnAnswer(StoreAnswer answer) => (answer.Refusal is null ? _deliveries : _refusals).Enqueue(answer);

    /// <summary>
    /// Success only asks for a refresh, which the next Tick carries out, while a failure is told to
    /// the shop straight away.
    /// </summary>
    private void OnStarted(string? failure)
    {
        if (failure is null)
        {
            _isConnected = true;
            RefreshPurchases();
            return;
        }

        IsInitialized = false;
        Log.Notice("Purchaser OnInitializeFailed, Reason:" + failure);
        _shopUpdate.OnPurchaserInitializationFailed();
    }

    private void OnInitialized()
    {
        IsInitialized = true;
        // Register fills this queue again from the receipts, so ids left over from an earlier
        // refresh would otherwise be reported twice.
        _owned.Clear();
        List<string> lines = ["Registered products:"];
        try
        {
            foreach (var product in _store.Products)
                Register(product, lines);
        }
        catch (Exception fault)
        {
            Log.Info("Purchaser initialization failed.\nRegistered currency: " + CurrencyCode);
            lines.ForEach(Log.Info);
            throw new InvalidOperationException("On initialized exception", fault);
        }

        if (_store.Products.Any(product => product.Receipt is not null))
            _adsPayer.IsPayer = true;
        // Comes after the loop, because Register has written the prices into the offers by then.
        _shopUpdate.UpdateRealPrices();
        Log.Info("Purchaser initialization completed.\nRegistered currency: " + CurrencyCode);
        Log.Info(string.Join('\n', lines));
    }

    private void Register(StoreProduct product, List<string> lines)
    {
        string id = product.Item.Id;
        if (!_purchases.Offers.ContainsKey(id))
        {
            Log.Info($"Product not found: {product.Title} {product.About} {product.PriceText} {id}");
            return;
        }

        var offer = _purchases.Offers[id];
        offer.Price = (float)product.Price;
        // The number is overwritten at each refresh, but a text that is already there is kept.
        if (string.IsNullOrEmpty(offer.PriceText))
            offer.PriceText = product.PriceText;
        // A product without a currency leaves the last known code in place; "usd" is stored as
        // "USD".
        if (product.Currency != "")
            CurrencyCode = product.Currency.ToUpperInvariant();
        string type = product.Item.OnlyOnce ? "NonConsumable" : "Consumable";
        lines.Add(
            $"  - {product.Title}: {product.About}, Price: {product.PriceText}, "
                + $"ShopID: {id}, Type: {type}, Has Receipt: {product.Receipt is not null}, Available: {product.Available}"
        );
        if (product.Receipt is not null && offer.PurchasedOnce)
            _owned.Enqueue(id);
    }

    private void ProcessPurchase(StoreAnswer answer, long save)
    {
        string transaction = answer.Transaction ?? "";
        var info = new PurchaseInfo(answer.Order ?? "", transaction, Product(answer.Id)?.Item.StoreId ?? "");
        // The shop is told before the transaction is queued, so if granting throws, the purchase
        // is never queued for confirmation.
        _shopUpdate.SetProductPurchasedState(answer.Id, info, false);
        _adsPayer.IsPayer = true;
        _unconfirmed.Enqueue((transaction, save));
    }

    private void OnPurchaseFailed(StoreAnswer answer)
    {
        Log.Info(
            $"Purchase Failed\n  Product: '{answer.Id} ({Product(answer.Id)?.Item.StoreId})'\n  PurchaseFailureReason: {answer.Refusal}"
        );
        _shopUpdate.OnPurchaseCanceled(answer.Id);
    }
}
