/*
 * Keeps the time of the next gift in _nextGift and hands the gift out on a click. At launch
 * OnGiftSlot shows the banner in the start-up queue; afterwards Tick asks for it through
 * RequestGiftBanner once the time has passed. The banner's callback, TryGiveTickets, calls
 * GiveGift, which sets the next time and pays out. _canTicketsTick holds Tick back until the
 * queue's turn is over, so the two ways don't compete.
 */
using Engine;

namespace Game;

/// <summary>The daily member's gift. It is due from midnight on and waits to be claimed; missed days don't add up.</summary>
public sealed partial class VipClubController
{
    private const int GiftSlot = 12;

    private DbValue<GameTimestamp?> _nextGift = null!;
    private VipClubTicketsBanner? _ticketsBanner;
    private RewardEffectContainer? _effects;

    /// <summary>False until the start-up queue has had its turn at the gift.</summary>
    private bool _canTicketsTick;
    private bool _isGiftBannerRequested;

    /// <summary>
    /// Without a saved time this is 0, and as IsGiftDue wants less than 0, nothing is due then.
    /// </summary>
    public long TimeUnitilTickets => _nextGift.Value is { } due ? GameTime.SecondsUntil(due) : 0;

    private bool IsGiftDue => TimeUnitilTickets < 0;

    /// <summary>The gift fills them up.</summary>
    private int MissingTickets => Math.Max(0, _data.TicketsCount - _tickets.VipTicketCount);

    private void InitGift()
    {
        _nextGift.Limit(TimeFormatter.DAY);
        _ticketsBanner?.SetBannerCallback(TryGiveTickets);
        _ticketsBanner?.SetOnOpenCallBack(() =>
            _ticketsBanner.SetRewardAmounts(MissingTickets, _data.TruckPartsCount, _data.TacticalCouponCount)
        );
        if (IsDailyMember)
            ShowGiftTimer();
        if (Purchased)
            _welcome.SetOnTakenOrSkipped(GiftSlot, OnGiftSlot);
    }

    private void OnGiftSlot(bool isFirstPass, Action next)
    {
        // TakeLaunch is asked first, so the launch is used up even when no gift is due.
        if (TakeLaunch() && IsGiftDue)
            StartupWindow.Show(_ticketsBanner, GoOn);
        else
            GoOn();

        void GoOn()
        {
            next();
            _canTicketsTick = true;
        }
    }

    private void ShowGiftTimer()
    {
        _shopWindow?.EnableVipTicketsTimer(true);
        _shopWindow?.SetVIPAdTicketsTimerTime(TimeUnitilTickets);
    }

    private void AwaitNextGift()
    {
        _nextGift.Save(DayChecker.GetNextDayTimestamp());
        _canTicketsTick = true;
    }

    private void RequestGiftBanner()
    {
        // Tick comes here in each frame while the gift is due; the flag keeps it at one queued
        // call.
        if (_isGiftBannerRequested)
            return;
        _isGiftBannerRequested = true;
        _updates.On(() => CanOpen(_ticketsBanner), OpenGiftBanner, once: true);
    }

    private void OpenGiftBanner()
    {
        Log.Notice("Activate banner");
        _ticketsBanner?.Activate();
    }

    private void TryGiveTickets()
    {
        bool isDue = IsGiftDue; // no longer at a second click, while the banner fades
        if (isDue)
            GiveGift();
        _isGiftBannerRequested = false;
        _ticketsBanner?.Close();
        // A refill also ends the frenzy, unless its popup is open or was last set to the beginning
        // state. Without a popup it ends as well.
        if (isDue && IsFrenzyEnabled && _frenzyPopup is not ({ InFrenzyBeginsState: true } or { Activated: true }))
            SetFrenzyEnabledState(false);
        Log.Notice($"Activate banner _canTicketsTick {_canTicketsTick}");
    }

    private void GiveGift()
    {
        AwaitNextGift();
        // Read before the tickets are set, as it would be 0 afterwards. With TicketsCount at 10
        // and 4 left, the effect shows 6.
        int tickets = MissingTickets;
        _tickets.SetVipTickets(_data.TicketsCount);
        _truckParts.AddTruckPartsCurrency("noads", "reward", "", _data.TruckPartsCount, "cash");
        _coupons.AddTacticsCoupons("noads", "reward", "", _data.TacticalCouponCount, "cash");
        _effects?.EnableMultipleEffects([
            (tickets, nameof(RewardType.AdSkipTicket).ToLowerInvariant()),
            (_data.TruckPartsCount, nameof(RewardType.TruckParts).ToLowerInvariant()),
            (_data.TacticalCouponCount, nameof(CurrencyTypes.TacticsCoupons).ToLowerInvariant()),
        ]);
    }
}
