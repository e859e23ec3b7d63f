/*
 * Wires and updates the one-off blocks of the shop window: callers hand in ids, callbacks,
 * purchase states and seconds, and the methods pass them on to panels, nodes and labels that are
 * set when the window is built. Several methods return the panel so that the caller can go on
 * setting it up. Countdown texts go through SetTime, which writes at once while the window is
 * active and otherwise keeps the value in _unwritten. OnShown then writes what was kept and
 * empties the dictionary. The ticket count and the reset time of the managers' offer are only
 * stored as properties here.
 */
using Engine;

namespace Game;

/// <summary>The single offers of the first section, which their owners show, hide and time.</summary>
public sealed partial class ShopWindow
{
    /// <summary>Times that were set while the window was closed, when a text for them would only be garbage.</summary>
    private readonly Dictionary<SimpleTimer, (long Seconds, TimeFormatter.TimeType Unit)> _unwritten = [];

    public required SpecialOfferPanel SpecialOfferEntry { get; init; }
    public required ShopOfferPanel MasterOffer { get; init; }
    public required Label MasterOfferSaleLabel { get; init; }
    public required ShopOfferPanel OfflineManager { get; init; }
    public required ShopOfferPanel NeonOffer { get; init; }

    /// <summary>For an offer that has no block of its own.</summary>
    public required ShopOfferPanel BaseOffer { get; init; }
    public required Node VipClub { get; init; }
    public required Button VipClubOpenOfferBtn { get; init; }
    public required Node VipClubPurchase { get; init; }
    public required Node VipClubSale { get; init; }
    public required Node VipClubBase { get; init; }
    public required SimpleTimer SalesTimer { get; init; }
    public SimpleTimer? VipTiketsTimer { get; init; }
    public required Node NewbieOffer { get; init; }
    public required SimpleTimer NewbieOfferTimer { get; init; }
    public required Button NewbieOpenOfferBtn { get; init; }
    public required Label NewbieDiscountBadge { get; init; }
    public required ShopOfferPanel ChampionOffer { get; init; }
    public required Button OpenChampionOfferBtn { get; init; }
    public required Label ChampionDiscountBadge { get; init; }
    public required SimpleTimer ChampionOfferTimer { get; init; }
    public int VipTiketsCount { get; private set; }
    public GameTimestamp? ManagersOfferResetTimestamp { get; private set; }

    public ShopOfferPanel SetOfflineManagerOffer(string id)
    {
        OfflineManager.SetOfferId(id);
        return OfflineManager;
    }

    public ShopOfferPanel SetNeonOffer(string id)
    {
        NeonOffer.SetOfferId(id);
        return NeonOffer;
    }

    /// <summary>
    /// The callback joins the listeners that the button already has and replaces none, so each call
    /// adds one more. Without a BuyButton it is dropped and only the id is set.
    /// </summary>
    public ShopOfferPanel InitOffeBase(string id, Action callback)
    {
        BaseOffer.SetOfferId(id);
        BaseOffer.BuyButton?.onClick.Add(callback);
        return BaseOffer;
    }

    public FreeOfferWithTimerPanel SetSpecialOffer(Action callback)
    {
        SpecialOfferEntry.BuyButton.Clicked.Add(callback);
        return SpecialOfferEntry;
    }

    public SpecialOfferPanel GetSpecialoffer() => SpecialOfferEntry;

    public ShopOfferPanel SetMasterOffer(Action callback)
    {
        MasterOffer.SetSecondaryBtn(callback);
        return MasterOffer;
    }

    public void SetMasterOfferSaleValue(int advertizer) => Discount.Show(MasterOfferSaleLabel, advertizer);

    /// <summary>
    /// The argument is the purchase state and not the visibility: true hides the block, false shows
    /// it. SetNeonOfferVisible reads its argument the same way.
    /// </summary>
    public void SetManagerOfferVisible(bool bought) => OfflineManager.Node.Active = !bought;

    public void SetNeonOfferVisible(bool bought) => NeonOffer.Node.Active = !bought;

    /// <summary>
    /// The two nodes are kept opposite, so one is on while the other is off. The button gets its
    /// action only while the club isn't bought; OnVipClubPurchased later swaps the nodes without
    /// touching it.
    /// </summary>
    public void SetVipClubState(bool isPurchase, Action openOffer)
    {
        if (!isPurchase)
            VipClubOpenOfferBtn.SetOnlyListener(openOffer);
        VipClub.Active = !isPurchase;
        VipClubPurchase.Active = isPurchase;
    }

    public void OnVipClubPurchased()
    {
        VipClub.Active = false;
        VipClubPurchase.Active = true;
    }

    public void EnableVipClubSale(bool isEnable)
    {
        VipClubSale.Active = isEnable;
        VipClubBase.Active = !isEnable;
    }

    public void SetSaleTimer(long seconds) => SetTime(SalesTimer, seconds, TimeFormatter.TimeType.Hours);

    public void EnableVipTicketsTimer(bool enable) => VipTiketsTimer?.Node.Active = enable;

    /// <summary>
    /// The timer may be missing: SetTime returns on null before it stores anything, as null can't
    /// be a dictionary key.
    /// </summary>
    public void SetVIPAdTicketsTimerTime(long seconds) =>
        SetTime(VipTiketsTimer, seconds, TimeFormatter.TimeType.Hours);

    public void EnableNewbiePassOffer(bool enable) => NewbieOffer.Active = enable;

    public void SetOpenNewbieOfferCallback(Action action) => NewbieOpenOfferBtn.Clicked.Add(action);

    public void SetNewbieOfferTimer(long seconds) => SetTime(NewbieOfferTimer, seconds, TimeFormatter.TimeType.Days);

    public void SetNewbieOfferDiscount(float percent) => Discount.Show(NewbieDiscountBadge, percent);

    public void EnableChampionOffer(bool enable) => ChampionOffer.Node.Active = enable;

    public void SetChampionOfferId(Action action) => OpenChampionOfferBtn.SetOnlyListener(action);

    public void SetChampionTimer(long seconds) => SetTime(ChampionOfferTimer, seconds, TimeFormatter.TimeType.Days);

    public void SetChampionOfferDiscount(float percent) => Discount.Show(ChampionDiscountBadge, percent);

    public void SetVipTiketsCount(int count) => VipTiketsCount = count;

    public void SetManagersOfferResetTimestamp(GameTimestamp? end) => ManagersOfferResetTimestamp = end;

    // Balances need no place of their own here: the main screen's counters lie over the open shop.

    public void SetHardCurrencyInfo(int amount) { }

    public void SetSoftCurrencyInfo(double amount) { }

    public void SetManagersCoinsValue(double amount) { }

    public void SetTrackPartsCount(int amount) { }

    protected override void OnShown()
    {
        // Write is called directly, since SetTime would put the value back into _unwritten if
        // Activated were not yet true. The seconds are those last given, whatever time has passed
        // since.
        foreach (var (timer, (seconds, unit)) in _unwritten)
            Write(timer, seconds, unit);
        _unwritten.Clear();
    }

    /// <summary>
    /// The third argument follows the unit: true for the sale and ticket timers, which use Hours,
    /// false for the newbie and champion timers, which use Days.
    /// </summary>
    private static void Write(SimpleTimer timer, long seconds, TimeFormatter.TimeType unit) =>
        timer.SetTime(seconds, null, unit == TimeFormatter.TimeType.Hours, unit);

    private void SetTime(SimpleTimer? timer, long seconds, TimeFormatter.TimeType unit)
    {
        if (timer is null)
            return;

        // While the window is closed the last value for a timer wins: 7200 and then 3600 leave one
        // entry of 3600 seconds for OnShown.
        if (Activated)
            Write(timer, seconds, unit);
        else
            _unwritten[timer] = (seconds, unit);
    }
}
