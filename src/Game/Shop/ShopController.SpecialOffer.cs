/*
 * Takes the newcomer offer through its saved states: activated by a finished order, then bought or
 * run out, then claimed in stages. InitSpecialOffer wires the window, the button and the shop
 * panel; SpecialOfferTick counts down and, once the time is up, asks for the window a last time. A
 * purchase claims stage 1 at once, while stages 2 and 3 wait for enough prestige and a claim from
 * the window. ShowSpecialOfferState repaints the views from the saved values, so it has to follow
 * a change to them.
 */
using Engine;

namespace Game;

/// <summary>The offer for newcomers: it begins with the first order, lasts a while, and pays in three stages.</summary>
public sealed partial class ShopController
{
    private const int SpecialOfferSlot = 8;
    private const int SpecialOfferCopmletedRequired = 1;
    private const string NewcomerOffer = "newcomer offer";

    private SpecialOfferWindow? _specialOfferWindow;
    private SpecialOfferSideOfferBtn? _specialOfferButton;
    /// <summary>
    /// True from the tick's request for the last-chance window until that window opens or closes,
    /// so that the ticks in between do not queue it again.
    /// </summary>
    private bool _tryShowSpecialOffer;
    private bool _specialOfferActivatedOnStart = true;
    private bool _tryShowLastChance;
    /// <summary>
    /// Set once the start-up window has had its turn; until then SpecialOfferTick does nothing.
    /// </summary>
    private bool _specOfferCanTick;

    private bool CanShowOfferWindows =>
        ViewHolder.IsScreenFree && !_tutorial.IsTutorialInProgress && _welcomeReward.IsWelcomeDialogTakenOrSkipped;

    private bool IsSpecialOfferOpen => _specialOfferActivated.Value && !_specialOfferPurchased.Value;

    /// <summary>
    /// An activated offer with no time limit counts as on sale. At exactly 0 seconds the offer is
    /// neither on sale nor over, as IsSpecialOfferOver needs a negative number.
    /// </summary>
    private bool IsSpecialOfferOnSale =>
        IsSpecialOfferOpen && (_specialOfferTimeLimit.Value is null || SecondsUntil(_specialOfferTimeLimit) > 0);

    private bool IsSpecialOfferOver => !_specialOfferPurchased.Value && SecondsUntil(_specialOfferTimeLimit) < 0;

    public void ActivateSpecialOffer()
    {
        if (_specialOfferActivated.Value)
            return;

        _specialOfferActivated.Save(true);
        _specialOfferTimeLimit.Save(GameTime.Now.AddMinutes(_data.Default.SpecialOfferData.TimeLimitMinutes));
        ShowSpecialOfferState();
        TryShowSpecialOffer();
    }

    private void InitSpecialOffer()
    {
        _specialOfferTimeLimit.Limit(_data.Default.SpecialOfferData.TimeLimitMinutes * TimeFormatter.MINUTE);
        // Decided once at the start, so an offer that ran out while the game was closed still gets
        // its last-chance window.
        _tryShowLastChance = IsSpecialOfferOver && !_specialOfferLastChanceShown.Value;
        _welcomeReward.SetOnTakenOrSkipped(SpecialOfferSlot, ShowSpecialOfferOnStart);
        // Subscribed before the check for a window, so orders count in a town without a screen as
        // well.
        _orders.OrderFinished += _ => CountOrderForSpecialOffer();
        if (_specialOfferWindow is not { } window)
            return;

        window.SetOnOpenCallBack(() => _tryShowSpecialOffer = false);
        window.SetOnCloseCallBack(() =>
        {
            _tryShowSpecialOffer = false;
            CheckTimerSpecOffer();
        });
        _specialOfferButton?.Button.Clicked.Add(window.Activate);
        if (_window is not null)
            _shopOffers[OfferIds.SpecialOfferID] = _window.SetSpecialOffer(window.Activate);

        var rules = _data.Default.SpecialOfferData;
        window.SetOfferId(OfferIds.SpecialOfferID);
        window.SetPrestigeRequirements(rules.Stage2PrestigeRequirement, rules.Stage3PrestigeRequirement);
        window.SetClaimRewrdsCallback(() => ClaimLaterStage(2), () => ClaimLaterStage(3));
        window.SetData(_data.DefaultLootboxes, _managers, _data.GarageLootboxData);
        foreach (var stage in _data.SpecialOffers.Where(list => Says(list.ItemID, OfferIds.SpecialOfferID)))
            window.SetStageContent(stage);
        foreach (var box in Enum.GetValues<LootboxesType>())
            window.SetLootboxTooltipCallback(box.ToString(), () => _tooltips?.OpenLootboxTooltip(box, false));
        foreach (var box in Enum.GetValues<Enums.GarageLootboxType>())
            window.SetLootboxTooltipCallback(box.ToString(), () => _tooltips?.OpenGarageLootboxTooltip(box, false));
        ShowSpecialOfferState();
    }

    private void CountOrderForSpecialOffer()
    {
        _specialOfferOrdersCompleted.Save(_specialOfferOrdersCompleted.Value + 1);
        // The first finished order takes the count from 0 to 1 and starts the offer; with later
        // ones ActivateSpecialOffer returns at its saved mark, and the deadline does not move.
        if (_specialOfferOrdersCompleted.Value >= SpecialOfferCopmletedRequired)
            ActivateSpecialOffer();
    }

    private void ShowSpecialOfferOnStart(bool isLaunch, Action next)
    {
        // Of the launch calls only the first may show the window, and the flag is cleared even if
        // nothing is shown. Whatever is decided, next is handed on, so that the start-up can
        // continue.
        bool isFirst = isLaunch && _specialOfferActivatedOnStart;
        if (isLaunch)
            _specialOfferActivatedOnStart = false;
        bool isRunning =
            IsSpecialOfferOnSale && _specialOfferTimeLimit.Value is not null && !_specialOfferLastChanceShown.Value;
        bool isShown = isFirst && (isRunning || _tryShowLastChance && !_specialOfferPurchased.Value);
        ActivateWindowOnStart(next, isShown ? _specialOfferWindow : null);
    }

    private void ActivateWindowOnStart(Action onContinue, PanelBase? panel) =>
        StartupWindow.Show(
            _tutorial.IsTutorialInProgress ? null : panel,
            () =>
            {
                _specOfferCanTick = true;
                onContinue();
            }
        );

    private void TryShowSpecialOffer() =>
        _subscriptionObject.On(
            () => CanShowOfferWindows,
            () =>
            {
                // Checked again because the wait for a free screen can be long: the offer may have
                // been bought or ended meanwhile.
                if (IsSpecialOfferOpen && !_specialOfferLastChanceShown.Value)
                    _specialOfferWindow?.Activate();
            },
            once: true
        );

    /// <summary>The window that is seen after the limit is the last chance: closing it ends the offer.</summary>
    private void CheckTimerSpecOffer()
    {
        if (!IsSpecialOfferOver)
            return;

        _specialOfferLastChanceShown.Save(true);
        _specialOfferButton?.DisableOffer();
        _window?.SpecialOffer.Active = false;
    }

    private void SpecialOfferTick()
    {
        if (!_specOfferCanTick || !IsSpecialOfferOpen || _specialOfferLastChanceShown.Value)
            return;

        long seconds = SecondsUntil(_specialOfferTimeLimit);
        // With 1 second left the timer is shown, at 0 nothing happens, and from -1 on the
        // last-chance window is asked for.
        if (seconds > 0)
            _specialOfferButton?.SetActiveTimerValue(Countdown.AsShown(seconds));
        if (seconds >= 0 || _tryShowSpecialOffer)
            return;

        _tryShowSpecialOffer = true;
        TryShowSpecialOffer();
    }

    private void ShowSpecialOfferState()
    {
        bool isBought = _specialOfferPurchased.Value;
        if (GetOfferPanel<FreeOfferWithTimerPanel>(OfferIds.SpecialOfferID) is { } panel)
        {
            panel.Node.Active = IsSpecialOfferOnSale;
            panel.SetEndTime(_specialOfferTimeLimit.Value);
        }

        if (_specialOfferButton is { } button)
        {
            button.SetIsPurchased(isBought);
            button.SetActiveTimerValue(Math.Max(0, Countdown.AsShown(SecondsUntil(_specialOfferTimeLimit))));
            // After the purchase the button stays as the way to the later stages: with stage 2
            // claimed and stage 3 not, it is still shown, and it goes when both are claimed.
            button.Node.Active = isBought ? !IsClaimed(2) || !IsClaimed(3) : IsSpecialOfferOnSale;
        }

        _specialOfferWindow?.SetEndTime(_specialOfferTimeLimit.Value);
        _specialOfferWindow?.SetPurchasedState(isBought);
        SpecialOfferCheckReward();
    }

    private void SpecialOfferCheckReward()
    {
        bool isBought = _specialOfferPurchased.Value;
        _specialOfferButton?.EnableIndication(CanClaim(2) || CanClaim(3));
        _specialOfferWindow?.SetCanTakeRewardsTier1(isBought);
        _specialOfferWindow?.SetCanTakeRewardsTier2(isBought, !IsClaimed(2), IsReached(2));
        _specialOfferWindow?.SetCanTakeRewardsTier3(isBought, !IsClaimed(3), IsReached(3));
    }

    private bool IsClaimed(int stage) => _specialOfferStageClaimed[stage - 1].Value;

    private bool IsReached(int stage)
    {
        var rules = _data.Default.SpecialOfferData;
        // Meant for stages 2 and 3: whatever is not 2 gets the requirement of stage 3. Stage 1 has
        // none, since the purchase itself claims it.
        return _prestige.CurrentPrestige
            >= (stage == 2 ? rules.Stage2PrestigeRequirement : rules.Stage3PrestigeRequirement);
    }

    private bool CanClaim(int stage) => _specialOfferPurchased.Value && !IsClaimed(stage) && IsReached(stage);

    private void PurchaseSpecialOffer(ShopOfferData offer, string orderId)
    {
        _specialOfferPurchased.Save(true);
        // Should a purchase come before an order has started the offer, this mark keeps
        // ActivateSpecialOffer from setting a deadline afterwards.
        _specialOfferActivated.Save(true);
        // Saved because stages 2 and 3 are claimed later, perhaps after a restart, and are
        // reported under the same order.
        _specialOfferOrderId.Save(orderId);
        _specialOfferOrderName.Save(offer.GetOrderName());
        ClaimSpecialOffer(1);
    }

    private void ClaimLaterStage(int stage)
    {
        if (CanClaim(stage))
            ClaimSpecialOffer(stage);
    }

    /// <summary>All of a stage is granted in the frame of its mark. Only the showing takes time: boxes, then the rest.</summary>
    private void ClaimSpecialOffer(int stage)
    {
        // Without a reward list nothing is granted and the stage stays unmarked.
        if (RewardList($"{OfferIds.SpecialOfferID}.{stage}") is not { } list)
        {
            ShowSpecialOfferState();
            return;
        }

        // Marked ahead of the grants, so a second press while boxes are still opening fails in
        // CanClaim.
        _specialOfferStageClaimed[stage - 1].Save(true);
        ShowSpecialOfferState();
        var effects = new List<(double, string)>();
        var report = new List<string>();
        // The 1 stands for the loop itself, so a box that reports back at once cannot start the
        // effects before all are collected. With two boxes that open later the count rises to 3,
        // the call after the loop makes it 2, and the boxes bring it to 1 and 0.
        int unfinished = 1;
        foreach (var reward in list.StageContentData)
        {
            if (Says(reward.RewardType, "Lootbox") || Says(reward.RewardType, "Shop"))
            {
                unfinished++;
                OpenStageBox(reward, Finished);
                report.Add(reward.RewardType);
                continue;
            }

            var granted = GrantCurrency(reward, NewcomerOffer, OfferIds.SpecialOfferID);
            // What is no currency is given as cards, and the effect name then serves as the report
            // too.
            string effect = granted?.Effect ?? GiveCards(reward);
            effects.Add((reward.RewardCount, effect));
            report.Add(granted?.Report ?? effect);
        }

        Finished();
        if (report.Count > 0)
            _analytics.OnPurchaseGet(_specialOfferOrderName.Value ?? "", _specialOfferOrderId.Value ?? "", [.. report]);

        void Finished()
        {
            if (--unfinished == 0)
                _effects?.EnableMultipleEffects([.. effects]);
        }
    }

    /// <summary>
    /// Each branch has to lead to one call of opened, or the count in ClaimSpecialOffer does not
    /// reach 0 and no effects are shown. That is why an unknown type calls it as well.
    /// </summary>
    private void OpenStageBox(SpecialOfferStageContent reward, Action opened)
    {
        string id = reward.RewardType;
        _analytics.OnLootboxAction("shop inapp", NewcomerOffer, OfferIds.SpecialOfferID, id, Cash, reward.RewardCount);
        if (Says(id, "Lootbox"))
            _lootboxes.Open(id, LootboxActionBy.cash, opened);
        else if (Enum.TryParse<Enums.GarageLootboxType>(id, out var type))
            _garageLootboxes.OpenGarageItemsLootbox(
                "shop inapp",
                "shop lootbox",
                "SpecialofferID",
                type,
                LootboxActionBy.cash,
                Cash,
                1,
                opened
            );
        else
        {
            Log.Error("Couldn't parse garage lootbox type from " + id);
            opened();
        }
    }

    /// <summary>How it is shown and reported; nothing if it is no currency.</summary>
    private (string Effect, string Report)? GrantCurrency(SpecialOfferStageContent reward, string name, string offerId)
    {
        int count = reward.RewardCount;
        // The names must match exactly, case included; null sends the reward on to GiveCards. A
        // count of 50 for "hard" is reported as "Hard50".
        switch (reward.RewardType)
        {
            case "hard":
                _hard.AddHardCurrency("offer", name, offerId, count, Cash);
                return ("hard", "Hard" + count);
            case "truck":
                _truckParts.AddTruckPartsCurrency("offer", name, offerId, count, Cash);
                return ("truckparts", "TruckParts" + count);
            case "managercoins":
                _managerPoints.AddManagerPointCurrency("offer", name, offerId, count, Cash);
                return ("managercoins", "CoinsManager" + count);
            default:
                return null;
        }
    }
}
