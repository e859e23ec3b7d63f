/*
 * Counts lost races and, once there are enough, lets one offer run at a time. ActivateOffer opens
 * the window and has InitOffer make a part and save two ends: that of the offer and that of the
 * pause after it. From there either OnPurchase grants the rewards and moves one offer up, or Tick
 * finds the time gone and CloseOffer moves one down. While either end is saved, no loss counts and
 * CanShow is false. GetControllers, AcquireDatabase and AcquireGameData must all have run before
 * Init.
 */
using Engine;

namespace Game;

/// <summary>
/// Sells parts of the champion's truck after lost races, dearer after a purchase and cheaper after a refusal.
/// </summary>
public sealed partial class RizozorOffersChainController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        IFullReset,
        IUpdateSubscriber,
        IChampionOffer
{
    private const int StartupSlot = 7;

    /// <summary>
    /// The order matters: StepOffer moves one place to the right after a purchase and one to the
    /// left when an offer runs out.
    /// </summary>
    private static readonly string[] ChampionRizozorsOffers =
    [
        "ChampionRizozor01",
        "ChampionRizozor02",
        "ChampionRizozor03",
        "ChampionRizozor04",
        "ChampionRizozor05",
        "ChampionRizozor06",
    ];

    /// <summary>
    /// These two flags are static, not saved: the static constructor gives Host.Fresh a callback
    /// that sets them back to their first values.
    /// </summary>
    private static bool IsChampionOfferOpenInThisSession;
    private static bool IsFirstInit = true;

    private ICarRaceController _race = null!;
    private IShopController _shop = null!;
    private IWelcomeReward _welcome = null!;
    private ICamera _camera = null!;
    private IGarageController _garage = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private IHardCurrency _hard = null!;
    private IDataBase _db = null!;
    private CarRaceDataContainer _data = null!;
    private ChampionOfferPanel? _window;
    private ShopWindow? _shopWindow;
    private DbValue<PartsPurchased?> _partsPurchasedSnap = null!;
    private DbValue<ItemDataSnapshot?> _offerItem = null!;
    private DbValue<string?> _currentOfferSnap = null!;
    private DbValue<GameTimestamp?> _nextOfferTimer = null!;
    private DbValue<GameTimestamp?> _activeTimer = null!;
    private DbValue<bool> _championOfferIsPurchsedSnapshot = null!;
    /// <summary>
    /// Made in Init and not with the other saved values, because its default comes from the game
    /// data; CanShow therefore can't be asked before Init.
    /// </summary>
    private DbValue<int> _looseCount = null!;
    private Action? _onWindowClosed;

    static RizozorOffersChainController() =>
        Host.Fresh(static () =>
        {
            IsChampionOfferOpenInThisSession = false;
            IsFirstInit = true;
        });

    public Type ContainerType => typeof(CarRaceDataContainer);

    // The shop asks for these two before Init, so they answer from the saved values alone.
    public bool IsPurchased => _partsPurchasedSnap.Value?.PurchasedItems.ContainsValue(false) == false;
    public string CurrentOffer => _currentOfferSnap.Value is { Length: > 0 } id ? id : ChampionRizozorsOffers[0];

    public bool CanShow => !IsPurchased && !SetShowInThisSession && IsWaiting && _looseCount.Value >= Tuning.LooseCount;

    public bool SetShowInThisSession
    {
        get => IsChampionOfferOpenInThisSession;
        set => IsChampionOfferOpenInThisSession = value;
    }

    /// <summary>
    /// True from a purchase until the next offer is made or opened.
    /// </summary>
    public bool AllreadyPurchased { get; private set; }

    private TruckBasicData.RizozorChampion Tuning => _data.RizozorChampion;
    /// <summary>
    /// Neither an offer nor the pause after it is running.
    /// </summary>
    private bool IsWaiting => _activeTimer.Value is null && _nextOfferTimer.Value is null;

    public void GetControllers(IGetController getHolder)
    {
        _race = getHolder.Require<ICarRaceController>();
        _shop = getHolder.Require<IShopController>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _camera = getHolder.Require<ICamera>();
        _garage = getHolder.Require<IGarageController>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _window = ViewHolder.GetView<ChampionOfferPanel>();
        _shopWindow = ViewHolder.GetView<ShopWindow>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _db = db;
        _partsPurchasedSnap = new(db, "PartsPurchased");
        _offerItem = new(db, "OfferItem");
        _currentOfferSnap = new(db, "CurrentOfferSnap");
        _nextOfferTimer = new(db, "NextOfferTimer");
        _activeTimer = new(db, "ActiveOfferTimer");
        _championOfferIsPurchsedSnapshot = new(db, "ChampionOfferSnapshot");
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _data = (CarRaceDataContainer)container;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init()
    {
        // The default is the threshold itself, so a new player meets CanShow's count without
        // having lost a race.
        _looseCount = new(_db, "LooseBattleCount", Tuning.LooseCount);
        // Both ends are reckoned from the start of the offer, so the second limit is the sum: an
        // offer of 2 hours and a pause of 3 would give 2 and 5.
        _activeTimer.Limit(Tuning.OfferTimer * TimeFormatter.HOUR);
        _nextOfferTimer.Limit((Tuning.OfferTimer + Tuning.OfferTimerCooldown) * TimeFormatter.HOUR);
        if (_offerItem.Value is { } saved)
            OfferedPart = MakePart(saved.Type, saved.ToItemData(), saved.Stars, saved.Rarity, saved.Level ?? "");
        // CurrentOffer falls back to the first offer where none is saved, and that choice is
        // written down here.
        if (_currentOfferSnap.Value != CurrentOffer)
            _currentOfferSnap.Save(CurrentOffer);
        // All slots start unsold. Without a table IsPurchased is false, since a missing answer
        // does not equal false.
        if (_partsPurchasedSnap.Value is null)
            _partsPurchasedSnap.Save(new() { PurchasedItems = Slots.ToDictionary(slot => slot, _ => false) });

        // The shop's entry starts switched off and comes back below only if an offer is running
        // and its part was restored.
        _shopWindow?.EnableChampionOffer(false);
        _shop.RefreshChampionOfferDiscount();
        ShowOffer();
        _window?.SetOfferGarageItemTooltipButtonCallback(OpenPartTooltip);
        _window?.SetOnCloseCallBack(OnWindowClosed);
        _race.BattleFinished += CountLoss;
        if (_activeTimer.Value is null || OfferedPart is null)
            return;

        _shop.EnableChampionOffer();
        _welcome.SetOnTakenOrSkipped(StartupSlot, (_, next) => ShowAtStart(next));
    }

    public void Tick()
    {
        if (_activeTimer.Value is { } end)
            TickOffer(GameTime.SecondsUntil(end));
        // The end of the pause makes losses count again.
        if (_nextOfferTimer.Value is { } next && GameTime.SecondsUntil(next) <= 0)
            _nextOfferTimer.Reset();
    }

    public void Pause(bool pauseStatus, GamePauseReason reason) { }

    public void FullReset()
    {
        SetShowInThisSession = false;
        ForgetPart();
        _partsPurchasedSnap.Reset();
        _currentOfferSnap.Reset();
        _nextOfferTimer.Reset();
        _activeTimer.Reset();
        // Back to the threshold, as in a new save, and not to 0 as after a sale or a lapsed offer.
        _looseCount.Save(Tuning.LooseCount);
    }

    public void InitOffer()
    {
        // The part comes first, so the times are saved only when there is something to sell.
        GenerateItem();
        AllreadyPurchased = false;
        var end = GameTime.Now.AddHours(Tuning.OfferTimer);
        _activeTimer.Save(end);
        // The pause is saved now and counted from the offer's end: started at 10:00 with 2 and 3
        // hours, the offer ends at 12:00 and the pause at 15:00.
        _nextOfferTimer.Save(end.AddHours(Tuning.OfferTimerCooldown));
    }

    public void ActivateOffer(Action? callback)
    {
        // An offer that still has its part opens again with the same part and the same end.
        if (OfferedPart is null)
            InitOffer();
        AllreadyPurchased = false;
        // Asked before the window opens, since opening it can change the current panel.
        bool wasInRace = ViewHolder.CurrentPanel is BattleRacePanel;
        _window?.Activate();
        _onWindowClosed = callback;
        if (wasInRace && _race.IsOpen)
            ViewHolder.GetView<PanelHolder>()?.OnRaceEnter();
    }

    public void RecallOffer(string id)
    {
        if (ChampionRizozorsOffers.Contains(id))
            _currentOfferSnap.Save(id);
    }

    public void OnPurchase()
    {
        var part = OfferedPart ?? GenerateItem(); // the store may answer after the offer ran out
        // Read before StepOffer moves CurrentOffer; after it, the buyer would get the rewards of
        // the next offer.
        var offer = _data.SpecialOffers[CurrentOffer];
        // Set before the window closes, so a callback run on closing can tell a purchase from a
        // refusal.
        AllreadyPurchased = true;
        StepOffer(+1);
        _partsPurchasedSnap.Value!.PurchasedItems[part.Type] = true;
        _partsPurchasedSnap.Save();
        // A purchase drops the pause as well, so losses count again at once, starting from the 0
        // saved below.
        _activeTimer.Reset();
        _nextOfferTimer.Reset();
        SetShowInThisSession = false;

        _window?.Close();
        if (_race.IsOpen)
            _race.ActivateRaceWindow();
        Grant(offer, part);
        _looseCount.Save(0);
        ForgetPart();
    }

    private void ShowAtStart(Action next)
    {
        // The offer may have run out while the player was away.
        bool isDue = IsFirstInit && _activeTimer.Value is { } end && GameTime.SecondsUntil(end) > 0;
        // The flag falls whether or not the offer is due, so a later call passes no window; next
        // is handed on in either case to keep the startup chain going.
        IsFirstInit = false;
        StartupWindow.ShowOffer(isDue ? _window : null, next);
    }

    private void OnWindowClosed()
    {
        // Cleared before the call, so a callback that opens the offer again can leave a new one
        // without losing it.
        var callback = _onWindowClosed;
        _onWindowClosed = null;
        callback?.Invoke();
    }

    private void CountLoss(bool hasWon)
    {
        // A win leaves the count alone, so the losses need not come in a row.
        if (!hasWon && IsWaiting)
            _looseCount.Save(_looseCount.Value + 1);
    }

    /// <summary>
    /// Time that is up does not close an offer whose window is open: each tick asks again, and the
    /// offer goes once the window is shut.
    /// </summary>
    private void TickOffer(long secondsLeft)
    {
        if (secondsLeft > 0)
        {
            _window?.SetTimer(secondsLeft);
            _shopWindow?.SetChampionTimer(secondsLeft);
        }
        else if (_window is not { Activated: true })
            CloseOffer();
    }

    private void CloseOffer()
    {
        _shopWindow?.EnableChampionOffer(false);
        StepOffer(-1);
        // Only the offer's own end is cleared. The pause end from InitOffer stays and blocks the
        // next offer until Tick removes it.
        _activeTimer.Reset();
        ForgetPart();
        _looseCount.Save(0);
    }

    private void StepOffer(int step)
    {
        // The ends hold: up from the last place, 5 + 1 = 6 is clamped to 5, and down from the
        // first, -1 becomes 0. An unknown id has place -1 and lands on the first offer either way.
        int place = Array.IndexOf(ChampionRizozorsOffers, CurrentOffer) + step;
        _currentOfferSnap.Save(ChampionRizozorsOffers[Math.Clamp(place, 0, ChampionRizozorsOffers.Length - 1)]);
        _shop.RefreshChampionOfferDiscount();
        Log.Info($"Current offer: {CurrentOffer} ");
    }

    private void ShowOffer()
    {
        // The part is shown even when the rewards are not, which happens once all slots are sold
        // or the table lacks the offer.
        _window?.SetOfferItem(CurrentOffer, OfferedPart);
        if (IsPurchased || !_data.SpecialOffers.ContainsKey(CurrentOffer))
            return;

        foreach (var reward in _data.SpecialOffers[CurrentOffer].StageContentData)
            _window?.SetData(reward);
    }

    private void Grant(SpecialOffersData offer, Item part)
    {
        // Currency effects are gathered and started in one call at the end; the mounted part adds
        // none.
        List<(double Amount, string Reward)> effects = [];
        foreach (var reward in offer.StageContentData)
        {
            switch (reward.RewardType)
            {
                case "tempered_real":
                    Mount(part);
                    break;
                case "hard":
                    _hard.AddHardCurrency("offer", "champion offer", offer.ItemID, reward.RewardCount, "cash");
                    effects.Add((reward.RewardCount, "hard"));
                    break;
                case "truck":
                    _truckParts.AddTruckPartsCurrency(
                        "offer",
                        "champion offer",
                        offer.ItemID,
                        reward.RewardCount,
                        "cash"
                    );
                    effects.Add((reward.RewardCount, "truckparts"));
                    break;
            }
        }

        ViewHolder.GetView<RewardEffectContainer>()?.EnableMultipleEffects([.. effects]);
    }
}
