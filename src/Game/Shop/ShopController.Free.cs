/*
 * Runs four gifts that come back after a wait: crystals, a lootbox, truck parts and tactics
 * coupons. Each has a saved end time, and null there means that no wait is running. TryClaimFree
 * picks the claim method for an offer, which refuses while the wait runs and otherwise saves a new
 * end. The tick methods watch these ends and clear them through EndWait once they have passed.
 * Both a claim and an ended wait raise _onIndicationCanChange, and RefreshIndications works out
 * the dots from the same saved values.
 */
using Engine;

namespace Game;

/// <summary>The four gifts, their waits, and the dots that lead to them.</summary>
/// <remarks>Seconds are cut toward zero: "0 or less" comes up to a second early, "below 0" up to a second late.</remarks>
public sealed partial class ShopController
{
    private readonly Signal _onIndicationCanChange = new();
    private TacticsCouponsOfferPanel? _freeTacticsCouponsOffer;
    private DateTime _dayOfBoxes; // whose boxes are counted
    private LootboxTooltip? _freeLootboxTooltip;

    /// <summary>
    /// The end time alone decides, not the count: after the last box of the day the end lies at
    /// midnight, so the dot stays off until FreeLootboxTick clears it.
    /// </summary>
    public bool CanShowLootboxIndication => _freeLootBoxCooldownEnd.Value is null && IsTaught(TutorialStep.Managers);
    public long TimeUntilHardAppear => SecondsUntil(_freeHardOfferEndTime);
    /// <summary>
    /// One end time is split over two properties. While boxes are left today, this one carries the
    /// seconds and TimeUntilLootboxAppearDay is 0; once all are taken they swap.
    /// </summary>
    public long TimeUntilLootboxAppear => HasTakenAllOfTheDay ? 0 : SecondsUntil(_freeLootBoxCooldownEnd);
    public long TimeUntilLootboxAppearDay => HasTakenAllOfTheDay ? SecondsUntil(_freeLootBoxCooldownEnd) : 0;
    public long TimeUntilTruckPartsAppear => SecondsUntil(_freeTruckPartsCooldownEnd);
    public long TimeUntilTacticsCoupons => SecondsUntil(_freeTacticsCouponsCooldownEnd);

    /// <summary>
    /// An end that has passed still blocks the dot until FreeHardTick resets it to null.
    /// </summary>
    private bool CanTakeFreeHard => _freeHardOfferEndTime.Value is null;
    private bool HasTakenAllOfTheDay => _freeLootBoxCount.Value >= _data.Default.AdsSettingsData.FreeRewardCount;

    /// <summary>Whether a video brings a second helping, once during each wait.</summary>
    private bool CanTakeTruckPartsForVideo =>
        _freeTruckPartsCooldownEnd.Value is not null && !_adTruckPartsIsTaken.Value;
    private bool CanShowTruckPartsIndication =>
        (_freeTruckPartsCooldownEnd.Value is null || CanTakeTruckPartsForVideo) && IsTaught(TutorialStep.Derby);
    /// <summary>
    /// The second test covers an end that has passed but is not cleared yet. The null test is
    /// needed beside it, because SecondsUntil gives 0, not a negative number, when there is no end.
    /// </summary>
    private bool CanShowTacticalCouponsIndication =>
        (_freeTacticsCouponsCooldownEnd.Value is null || TimeUntilTacticsCoupons < 0) && IsTaught(TutorialStep.Tactic);

    public void SetOnIndicationChangedCallback(Action callback) => _onIndicationCanChange.Add(callback);

    /// <summary>
    /// Zero has two meanings here: no wait at all, or less than a second to or past the end.
    /// Callers that must tell them apart look at the value itself.
    /// </summary>
    internal static long SecondsUntil(DbValue<GameTimestamp?> end) =>
        end.Value is { } time ? GameTime.SecondsUntil(time) : 0;

    /// <summary>
    /// Compares the timestamps themselves, so the last fraction of a second still counts as
    /// waiting, where SecondsUntil would already say 0.
    /// </summary>
    private static bool IsWaitedFor(DbValue<GameTimestamp?> end) => end.Value is { } time && time > GameTime.Now;

    /// <summary>What the time since the last visit means; a clock that jumped costs a day at most.</summary>
    private void SettleFreeOffers()
    {
        // Each limit matches the longest wait that a claim can set. The crystals wait for the next
        // day and a lootbox never waits past midnight, so a day is enough for both.
        _freeHardOfferEndTime.Limit(TimeFormatter.DAY);
        _freeLootBoxCooldownEnd.Limit(TimeFormatter.DAY);
        _freeTruckPartsCooldownEnd.Limit(_data.Default.AdsSettingsData.TruckPartsTimerMin * TimeFormatter.MINUTE);
        // Takes the longest wait among the free coupon offers. Max throws on an empty sequence, so
        // the data must hold at least one such offer.
        _freeTacticsCouponsCooldownEnd.Limit(
            OffersOf(PurchaseAmountType.TacticsCoupons)
                .Where(offer => offer.PriceType == PriceType.FreeTime)
                .Max(offer => offer.Price * TimeFormatter.HOUR)
        );
        var last = new DateTime(_lastVisit.LastVisitTime.NetworkTime);
        var now = new DateTime(GameTime.Now.NetworkTime);
        // A later date has at least one greater part, so one is enough: 31 January to 1 February
        // passes on the month, 31 December to 1 January on the year.
        if (last.Day < now.Day || last.Month < now.Month || last.Year < now.Year)
            _freeLootBoxCount.Save(0);
        _dayOfBoxes = now;
    }

    /// <summary>The wait for it ends up to a second before midnight.</summary>
    private void BeginDayOfBoxes()
    {
        // The added second carries the date over midnight: 23:59:59.5 becomes 00:00:00.5 of the
        // new day. Without it the day check in FreeLootboxTick would clear the count again just
        // after midnight.
        _dayOfBoxes = DayChecker.GetNowTime().AddSeconds(1);
        _freeLootBoxCount.Save(0);
    }

    /// <summary>
    /// The shop button lights up if any section has a gift, and truck parts and coupons share the
    /// derby section. Views that don't exist are skipped.
    /// </summary>
    private void RefreshIndications()
    {
        bool hasDerbyGift = CanShowTruckPartsIndication || CanShowTacticalCouponsIndication;
        _shopButton?.Indication?.Active = CanTakeFreeHard || CanShowLootboxIndication || hasDerbyGift;
        _window?.EnableBottomButtonIndication(ShopWindow.CrystalsSection, CanTakeFreeHard);
        _window?.EnableBottomButtonIndication(ShopWindow.ManagersSection, CanShowLootboxIndication);
        _window?.EnableBottomButtonIndication(ShopWindow.DerbySection, hasDerbyGift);
        ViewHolder.GetView<ManagersWindow>()?.ShowCollectionIndicator(CanShowLootboxIndication, TabsType.Shop);
    }

    /// <summary>Starts the wait for the next one. False: this one hasn't come yet.</summary>
    private bool TryClaimFree(ShopOfferData offer)
    {
        // Arms are tried from the top, so the crystals and the lootbox are known by their ID
        // whatever their amount type. An offer that matches none has no wait and counts as claimed
        // at once.
        bool isClaimed = (offer.PriceType, offer.AmountType) switch
        {
            (PriceType.FreeTime, _) when offer.ItemID == OfferIds.FreeHard => TryClaimFreeHard(),
            (PriceType.FreeTime, PurchaseAmountType.TruckParts) => TryClaimFreeTruckParts(),
            (PriceType.FreeTime, PurchaseAmountType.TacticsCoupons) => TryClaimFreeTacticsCoupons(offer),
            (PriceType.ADS, _) when offer.ItemID == OfferIds.FreeLootBoxId => TryClaimFreeLootbox(offer),
            (PriceType.ADS, PurchaseAmountType.TruckParts) => ClaimTruckPartsForVideo(),
            _ => true,
        };
        if (isClaimed)
            _onIndicationCanChange.Raise();
        return isClaimed;
    }

    private bool TryClaimFreeHard()
    {
        if (IsWaitedFor(_freeHardOfferEndTime))
            return false;

        _freeHardOfferEndTime.Save(DayChecker.GetNextDayTimestamp());
        GetOfferPanel<FreeOfferWithTimerPanel>(OfferIds.FreeHard)?.SetEndTime(_freeHardOfferEndTime.Value);
        return true;
    }

    private void FreeHardTick()
    {
        // The whole seconds reach 0 up to a second early, so the timestamps are compared as well.
        // The wait ends only when its end is really past.
        if (_freeHardOfferEndTime.Value is { } end && TimeUntilHardAppear <= 0 && end < GameTime.Now)
            EndWait(_freeHardOfferEndTime);
    }

    private bool TryClaimFreeLootbox(ShopOfferData offer)
    {
        if (IsWaitedFor(_freeLootBoxCooldownEnd))
            return false;

        // Must come before HasTakenAllOfTheDay is read below. With three boxes a day, the third
        // claim raises the count to 3 and so waits for midnight.
        _freeLootBoxCount.Save(_freeLootBoxCount.Value + 1);
        float untilMidnight = DayChecker.GetSecondsUntilNextDay;
        // A wait that would cross midnight is cut there: a price of 30 minutes at 23:45 is 1800
        // seconds against 900 left, so the next box comes at midnight.
        bool waitsForMidnight = HasTakenAllOfTheDay || offer.Price * TimeFormatter.MINUTE >= untilMidnight;
        var end = waitsForMidnight ? GameTime.Now.AddSeconds(untilMidnight) : GameTime.Now.AddMinutes(offer.Price);
        _freeLootBoxCooldownEnd.Save(end);
        Log.Notice($"Daily lootbox count {_freeLootBoxCount.Value}");
        if (GetOfferPanel<LootboxOffer>(offer.ItemID) is { } panel)
        {
            panel.SetEndTime(end);
            panel.FreeButton.Node.Active = false;
        }

        _freeLootboxTooltip?.SetFreeButtonActive(false);
        ShowFreeLootboxWait(GameTime.SecondsUntil(end));
        return true;
    }

    private void FreeLootboxTick()
    {
        // Checked before the early return, because the day can also turn while no wait is running.
        if (DayChecker.IsNextDayNow(_dayOfBoxes))
            BeginDayOfBoxes();
        if (_freeLootBoxCooldownEnd.Value is not { } end)
            return;

        long seconds = GameTime.SecondsUntil(end);
        if (seconds <= 0)
        {
            // All boxes being taken means that this wait ran to midnight. The count has to start
            // anew before EndWait raises the signal, or listeners would still see a full day.
            if (HasTakenAllOfTheDay)
                BeginDayOfBoxes();
            EndWait(_freeLootBoxCooldownEnd);
        }

        // In the tick that ends the wait this passes 0 or less once; later ticks return above.
        ShowFreeLootboxWait(seconds);
    }

    private void ShowFreeLootboxWait(long seconds)
    {
        GetOfferPanel<LootboxOffer>(OfferIds.FreeLootBoxId)?.UpdateTime(seconds);
        _freeLootboxTooltip?.UpdateTime(seconds);
    }

    private bool TryClaimFreeTruckParts()
    {
        if (IsWaitedFor(_freeTruckPartsCooldownEnd))
            return false;

        _freeTruckPartsCooldownEnd.Save(GameTime.Now.AddMinutes(_data.Default.AdsSettingsData.TruckPartsTimerMin));
        // Each new wait allows one more helping for a video.
        _adTruckPartsIsTaken.Save(false);
        ShowFreeTruckParts();
        return true;
    }

    /// <summary>
    /// Leaves the running wait as it is and only marks its video as used.
    /// </summary>
    private bool ClaimTruckPartsForVideo()
    {
        _adTruckPartsIsTaken.Save(true);
        ShowFreeTruckParts();
        return true;
    }

    private void FreeTruckPartsTick()
    {
        if (_freeTruckPartsCooldownEnd.Value is null)
            return;

        long seconds = TimeUntilTruckPartsAppear;
        if (seconds > 0)
        {
            GetOfferPanel<TruckPartsResourceOffer>(OfferIds.TruckParts1)?.Tick(seconds);
            return;
        }

        // The chance for a video ends with its wait; the next claim opens it again.
        _adTruckPartsIsTaken.Save(true);
        EndWait(_freeTruckPartsCooldownEnd);
        ShowFreeTruckParts();
    }

    /// <summary>The gift and its twin for a video share the first place of their row.</summary>
    private void ShowFreeTruckParts()
    {
        if (_window is null)
            return;

        // Once there is a window, both offers must be in _shopOffers, since they are read by key
        // and cast.
        var gift = (TruckPartsResourceOffer)_shopOffers[OfferIds.TruckParts1];
        var twin = (TruckPartsResourceOffer)_shopOffers[OfferIds.TruckParts1Ads];
        long seconds = TimeUntilTruckPartsAppear;
        gift.EnableFreeeTakeTxt(seconds <= 0);
        gift.Tick(seconds);
        // Just one of the two is visible: the twin while a video can still be used, the gift with
        // its timer otherwise.
        gift.Node.Active = !CanTakeTruckPartsForVideo;
        twin.Node.Active = CanTakeTruckPartsForVideo;
        twin.EnableIndication(CanTakeTruckPartsForVideo);
        (CanTakeTruckPartsForVideo ? twin : gift).Node.Index = 0;
    }

    private bool TryClaimFreeTacticsCoupons(ShopOfferData offer)
    {
        // Whole seconds decide here, so a claim passes from 0 on, which is also the value when
        // there is no end.
        if (TimeUntilTacticsCoupons > 0)
            return false;

        _freeTacticsCouponsCooldownEnd.Save(GameTime.Now.AddHours(offer.Price));
        _freeTacticsCouponsOffer?.SetTimerText(TimeUntilTacticsCoupons);
        return true;
    }

    private void FreeTacticsCouponsTick()
    {
        long seconds = TimeUntilTacticsCoupons;
        _freeTacticsCouponsOffer?.SetTimerText(seconds);
        // Zero also stands for no wait, so only a negative number ends one. With 0 included, the
        // signal would be raised on every tick without a wait.
        if (seconds < 0)
            EndWait(_freeTacticsCouponsCooldownEnd);
    }

    private void EndWait(DbValue<GameTimestamp?> end)
    {
        // Reset comes first, so that whoever hears the signal already finds the gift ready.
        end.Reset();
        _onIndicationCanChange.Raise();
    }
}
