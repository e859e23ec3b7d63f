/*
 * Runs the paid offer from the end of the week until it is bought or lapses. ActivateOffer opens
 * it if enough rewards were reached, and NewbiePassOfferTick then counts down to the saved end.
 * After that CloseNewbiePassOffer shows the window one last time, and closing it leads to
 * EndOffer. The saved _offerClosed flag ends the offer for good, and each path checks it before
 * showing the window or ticking.
 */
using System.Globalization;

namespace Game;

/// <summary>The paid offer that follows a good week.</summary>
public sealed partial class NewbiePassController
{
    /// <summary>
    /// Compared with ReachedRewards, the run of rewards from the start up to the first one still
    /// Active: 4 ends the offer at once, 5 opens it.
    /// </summary>
    public const int RequiredRewardsCount = 5;
    private const float OfferDelay = 1;

    /// <summary>
    /// Not saved, unlike _offerClosed: after a restart the tick finds the end passed again and
    /// brings the last window back, unless the offer was closed.
    /// </summary>
    private bool _isOfferExpired;

    private SpecialOffersData OfferData => _data.SpecialOffersData[OfferIds.NewbiePassOffer];

    /// <summary>The second offer also holds the rewards that were never reached.</summary>
    public string GetOfferId() =>
        Rewards.All(reward => reward.State == TaskState.Completed)
            ? OfferIds.NewbiePassOffer1
            : OfferIds.NewbiePassOffer2;

    public void OnPurchaseOffer(out List<string> purchaseRewards)
    {
        DisableUIElements();
        // Saved before anything is granted, so the tick stops and a window still waiting to open
        // gives up.
        _offerClosed.Save(true);
        _offerWindow?.DisablePurchaseBtn();

        var haul = new Haul();
        // Rewards still Active were never reached; they are granted first, then the pack itself.
        foreach (var reward in Rewards.Where(reward => reward.State == TaskState.Active))
            ClaimOfferReward(reward.RewardData.RewardValue, reward.RewardData.Reward, reward, isFree: false, haul);
        foreach (var content in OfferData.StageContentData)
            ClaimOfferReward(content.RewardCount, content.RewardType, null, isFree: false, haul);

        // Name and amount are joined, so 50 of a "hard" reward is reported as "Hard50". Lootboxes
        // are kept in the haul's Box and are not listed here.
        purchaseRewards =
        [
            .. haul.Effects.Select(one => ReportedName(one.Reward) + one.Amount.ToString(CultureInfo.InvariantCulture)),
        ];
        Show(haul, () => _offerWindow?.Close());
    }

    private static string ReportedName(string effect) =>
        effect switch
        {
            _ when Has(effect, "hard") => nameof(PurchaseAmountType.Hard),
            _ when Has(effect, "truck") => nameof(PurchaseAmountType.TruckParts),
            _ when Has(effect, "TacticsCoupons") => nameof(PurchaseAmountType.TacticsCoupons),
            _ => effect,
        };

    private void ActivateOffer()
    {
        if (ReachedRewards < RequiredRewardsCount)
        {
            EndOffer();
            return;
        }

        // Must be saved before ShowOffer, which reads the end time without a null check.
        _newbieOfferTimer.Save(GameTime.Now.AddHours(_data.NewbiePassOfferData.Timer));
        ShowOffer();
        _canTick = true; // the start-up queue, after which ticking would begin, may wait for the offer's window
    }

    private void ShowOffer()
    {
        _offerButton?.EnableOffer();
        _shopWindow?.EnableNewbiePassOffer(true);
        _offerWindow?.SetOfferId(GetOfferId());
        ShowOfferTime(GameTime.SecondsUntil(_newbieOfferTimer.Value!));
    }

    private void ShowOfferTime(long seconds)
    {
        // The window also gets negative seconds, which switch it to its last-chance look; the shop
        // and the button keep the last value from 0 upwards.
        _offerWindow?.SetTime(seconds);
        if (seconds < 0)
            return;

        _shopWindow?.SetNewbieOfferTimer(seconds);
        _offerButton?.SetTimeLeft(seconds);
    }

    private void LeaveEndPopUp()
    {
        _endPopUp?.Close();
        if (!_offerClosed.Value)
            TryActivateOfferWindow(null);
        // Cleared last: until then the tick leaves an expired offer alone, so its closing cannot
        // cut into the end of the week.
        _isEnding = false;
    }

    private void TryActivateOfferWindow(Action? onClosed)
    {
        if (CanOpen())
            Open();
        else
            _updates.On(CanOpen, Open, once: true);

        bool CanOpen() => CanShowWindow() && _offerWindow is not { Activated: true };

        void Open()
        {
            // Checked again here, because the offer may have been bought while the window waited
            // for a free screen.
            if (_offerClosed.Value)
                return;
            if (onClosed is not null)
                _offerWindow?.SetOnCloseCallBack(onClosed);
            _offerWindow?.Activate();
        }
    }

    private void NewbiePassOfferTick()
    {
        if (_offerClosed.Value || _isOfferExpired || _newbieOfferTimer.Value is not { } end)
            return;

        long seconds = GameTime.SecondsUntil(end);
        ShowOfferTime(seconds);
        // Below 0, not at 0, and not while the window is open or the week is still ending; a later
        // tick tries again.
        if (seconds < 0 && !_isEnding && _offerWindow is not { Activated: true })
            CloseNewbiePassOffer();
    }

    /// <summary>The window comes once more, and sells until it is closed.</summary>
    private void CloseNewbiePassOffer()
    {
        // Set at once so that the next tick does not schedule the last window a second time.
        _isOfferExpired = true;
        DisableUIElements();
        _updates.OnceAfter(OfferDelay, () => TryActivateOfferWindow(EndOffer));
    }

    private void EndOffer()
    {
        // Reached when too few rewards were earned or when the last window closes; the saved flag
        // keeps the offer shut after a restart too.
        _offerClosed.Save(true);
        _canTick = false;
    }
}
