using Engine;

namespace Game;

/// <summary>Purchases for real money, from the saved request to the store's answer, and the pause between them.</summary>
public sealed partial class ShopController
{
    private const string OwnName = "haulwickbrindles";
    private const float StartRetrySeconds = 1;
    private const float AnswerWaitSeconds = 2;

    /// <summary>
    /// The seconds without an answer, in game time, which stands still while the store's sheet is up.
    /// </summary>
    private const float SilenceSeconds = 10;
    private const int RememberedTransactions = 8;

    // Both outlive a reload of the town, as the pause itself does.
    private static Purchaser? Purchaser;
    private static ShopController? PausedBy;

    private IUpdateSubscription _subscriptionObject = null!;
    private IUpdateCoroutine? _tickerInitCoroutine;
    private IUpdateCoroutine? _waitPurchaseCoro;
    private IUpdateCoroutine? _silenceCoro;
    private bool _networkAvailable = true;

    static ShopController() =>
        Host.Fresh(static () =>
        {
            Purchaser?.Dispose();
            Purchaser = null;
            PausedBy = null;
        });

    public event Action<string>? OnRealPurchase;

    private RequestedPurchasesSnapshot Requests => _requestedPurchases.Value;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject)
    {
        _subscriptionObject = subscriptionObject;
        _tickerInitCoroutine = subscriptionObject.Every(StartRetrySeconds, RetryPurchaser);
    }

    public void OnNetworkStateChanged(bool available) => _networkAvailable = available;

    public void RestorePurchases() => Purchaser?.RestorePurchases();

    public void FocusChange(bool status)
    {
        if (status && PausedBy == this)
            WaitForAnswer();
    }

    public void RealOfferPurchase(string id, Action<bool>? onCompleted)
    {
        bool isOffline = Device.Current.Network.Reach == Reach.None || !_networkAvailable;
        Log.Info($"Show connection erroro {isOffline}");
        if (isOffline || Purchaser is null || !_saves.CanSave)
        {
            if (isOffline)
                ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(ErrorPanelBase.ErrorType.NoNetwork);
            else if (Purchaser is not null)
                Log.Notice("Nothing is sold while it can't be saved: " + id); // the player sees why
            else
                Log.Notice("PURCHASER NOT INITIALIZED!");
            onCompleted?.Invoke(false);
            return;
        }

        ChangeInnerPauseState(true);
        Requests.Add(new() { ID = id, Callback = onCompleted });
        _requestedPurchases.Save();
        Purchaser.BuyProductID(id);
    }

    public void UpdateRealPrices()
    {
        ReportPayer();
        RealMoneyButton.OnPurchaserInitialized(this);
        TrySetDiscount();
    }

    public void LoadProductPurchase(string id)
    {
        ReportPayer();
        if (_data.Offers.FirstOrDefault(offer => offer.AndroidProductID == id || offer.ItemID == id) is not { } owned)
            return;

        if (owned.PurchasedOnce)
            OnProductPurchase(owned.ItemID, "", "");
        TrySetDiscount();
    }

    /// <summary>The next second tries again.</summary>
    public void OnPurchaserInitializationFailed() { }

    public void OnPurchaseCanceled(string id)
    {
        Log.Info("Purchase cancelled for " + id);
        var request = FindRequest(id);
        ChangeInnerPauseState(false);
        if (request is not null)
            Resolve(request, approved: false);
        RealMoneyButton.PurchseFailed();
    }

    public void SetProductPurchasedState(string id, PurchaseInfo purchaseInfo, bool restoreProcess)
    {
        if (FindRequest(id) is not { } request || !TryRemember(purchaseInfo))
            return;

        Log.Info("Changing purchase state for " + id);
        try
        {
            Resolve(request, approved: true);
            if (GetOfferData(request.ID) is { PriceType: PriceType.Real } offer)
                GrantPaid(offer, purchaseInfo);
        }
        finally
        {
            _isPopupHardOfferProcessing = false;
            ChangeInnerPauseState(false);
            FreeWaitingButton(); // a late answer may come while the next one is awaited, and end its pause
        }
    }

    private static string OrderName(string productId)
    {
        int own = productId.LastIndexOf(OwnName, StringComparison.OrdinalIgnoreCase);
        return own < 0 ? productId[(productId.LastIndexOf('.') + 1)..] : productId[(own + OwnName.Length)..];
    }

    private void RetryPurchaser()
    {
        if (Purchaser is { IsInitialized: true })
            _tickerInitCoroutine?.Dispose();
        else
            TryStartPurchaser();
    }

    private void TryStartPurchaser()
    {
        if (!_init || Purchaser is null && !_networkAvailable)
            return;

        Purchaser ??= new();
        Purchaser.Init(_data, this, _payer);
    }

    private void StoreTick()
    {
        if (PausedBy is not null && PausedBy != this)
            ChangeInnerPauseState(false); // the town that asked is gone, and so is its button
        if (Purchaser is null)
            return;

        // A lesson may hold the wallet's saving back, and a box that is being opened leaves no room for another.
        bool mayGrant = !_tutorial.IsTutorialInProgress && !_lootboxes.IsOpening && _saves.CanSave;
        Purchaser.Tick(_saves, mayGrant);
        if (!mayGrant && Purchaser.HasWaitingPurchase && PausedBy == this && _waitPurchaseCoro is null)
            WaitForAnswer();
    }

    private void ReportPayer()
    {
        if (_isPayer.Value)
            _analytics.SetPayed();
    }

    /// <summary>One whose button still waits comes first.</summary>
    private RequestedPurchase? FindRequest(string id)
    {
        return Requests.Find(request => Matches(request) && request.Callback is not null) ?? Requests.Find(Matches);

        bool Matches(RequestedPurchase request) => request.ID == id || GetOfferData(request.ID)?.AndroidProductID == id;
    }

    /// <summary>
    /// False: it was granted before. The store repeats an answer until it is confirmed, and the repetition must not be
    /// taken for the answer to a request that a crash left behind.
    /// </summary>
    private bool TryRemember(PurchaseInfo purchase)
    {
        if (string.IsNullOrEmpty(purchase.OrderId))
            return true;

        string[] granted = _grantedTransactions.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (granted.Contains(purchase.TransactionId))
            return false;

        _grantedTransactions.Save(
            string.Join(' ', granted.Append(purchase.TransactionId).TakeLast(RememberedTransactions))
        );
        return true;
    }

    private void Resolve(RequestedPurchase request, bool approved)
    {
        request.Callback?.Invoke(approved);
        Requests.Remove(request);
        _requestedPurchases.Save();
    }

    private void GrantPaid(ShopOfferData offer, PurchaseInfo purchase)
    {
        string orderName = OrderName(offer.AndroidProductID);
        OnProductPurchase(offer.ItemID, orderName, purchase.OrderId);
        if (string.IsNullOrEmpty(purchase.OrderId))
            return;

        _analytics.OnPurchase(offer, orderName, offer.Price, CurrencyCode, purchase);
        if (offer.AmountType == PurchaseAmountType.AdSkipTicket && _vipClub.IsFrenzyEnabled)
            _vipClub.OnAdsFrenzyOfferPurchased();
    }

    /// <summary>The game goes on soon, with an answer or without.</summary>
    private void WaitForAnswer()
    {
        _waitPurchaseCoro?.Dispose();
        _waitPurchaseCoro = _subscriptionObject.OnceAfter(AnswerWaitSeconds, () => ChangeInnerPauseState(false));
    }

    private void ChangeInnerPauseState(bool state)
    {
        _pause.Pause(state, GamePauseReason.Shopping);
        PausedBy = state ? this : null;
        _silenceCoro?.Dispose();
        _silenceCoro = state ? _subscriptionObject.OnceAfter(SilenceSeconds, WaitForAnswer) : null;
        if (state || _waitPurchaseCoro is null)
            return;

        _waitPurchaseCoro.Dispose();
        _waitPurchaseCoro = null;
        FreeWaitingButton();
    }

    private void FreeWaitingButton()
    {
        // One that an earlier run left behind has no button to set free.
        if (Requests.Find(request => request is { Delayed: false, Callback: not null }) is not { } waiting)
            return;

        Log.Info("Exit purchase from waiting coroutine (should be called only on delayed purchase)");
        waiting.Delayed = true;
        waiting.Callback!(false);
        _requestedPurchases.Save();
    }
}
