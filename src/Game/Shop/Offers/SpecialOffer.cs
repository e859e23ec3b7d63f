/*
 * Keeps the stored state of a timed offer and brings its side button, panel and window in line
 * with it. AcquireProgress and AcquirePurchase must run first, then Init, since the other methods
 * read what these set. TryBegin starts the countdown; Purchase records the order and grants stage
 * 1, and Claim grants stages 2 and 3 once enough prestige is reached. Both end in Grant, which
 * marks the stage, hands out its rewards and holds back the effects until the boxes are done.
 */
using Engine;

namespace Game;

/// <summary>
/// The offer for newcomers, which lasts a while and pays in three stages: how far it is, its window and its goods. The
/// shop says when it begins.
/// </summary>
public sealed class SpecialOffer(IGetController controllers, OfferRewards rewards)
{
    private const string ActionName = "newcomer offer";

    private readonly IPrestige _prestige = controllers.Require<IPrestige>();
    private readonly IGetManager _managers = controllers.Require<IGetManager>();
    private readonly ILootboxes _lootboxes = controllers.Require<ILootboxes>();
    private readonly IGarageLootboxes _garageLootboxes = controllers.Require<IGarageLootboxes>();
    private readonly IAnalyticsController _analytics = controllers.Require<IAnalyticsController>();
    /// <summary>
    /// The views are looked up once, at construction. Where one is missing, the calls on it do
    /// nothing and the rewards are still granted.
    /// </summary>
    private readonly SpecialOfferSideOfferBtn? _button = ViewHolder.GetView<SpecialOfferSideOfferBtn>();
    private readonly RewardEffectContainer? _effects = ViewHolder.GetView<RewardEffectContainer>();
    private ShopDataContainer _data = null!;
    private FreeOfferWithTimerPanel? _panel;
    private DbValue<int> _ordersCompleted = null!;
    private DbValue<bool> _activated = null!;
    private DbValue<bool> _purchased = null!;
    /// <summary>
    /// Stage n stands at index n - 1.
    /// </summary>
    private DbValue<bool>[] _stageClaimed = [];
    private DbValue<bool> _lastChanceShown = null!;
    private DbValue<string?> _orderId = null!;
    private DbValue<string?> _orderName = null!;
    private DbValue<GameTimestamp?> _timeLimit = null!;

    public SpecialOfferWindow? Window { get; } = ViewHolder.GetView<SpecialOfferWindow>();

    /// <summary>Its window may still open by itself.</summary>
    public bool CanBeShown => IsOpen && !IsLastChanceShown;

    public bool IsPurchased => _purchased.Value;
    public bool IsLastChanceShown => _lastChanceShown.Value;

    /// <summary>Time ran out before it was bought.</summary>
    public bool IsOver => !IsPurchased && SecondsLeft < 0;

    /// <summary>0 without a limit.</summary>
    public long SecondsLeft => ShopController.SecondsUntil(_timeLimit);

    /// <summary>
    /// A purchase closes the offer to buyers, while the later stages can still be claimed.
    /// </summary>
    private bool IsOpen => _activated.Value && !IsPurchased;

    /// <summary>Once it has ended, a clock that was set back doesn't begin it anew.</summary>
    private bool IsOnSale => CanBeShown && (_timeLimit.Value is null || SecondsLeft > 0);

    private BasicGameData.SpecialOffer Rules => _data.Default.SpecialOfferData;

    public void AcquireProgress(IDataBase db)
    {
        _ordersCompleted = new(db, "specialOfferOrdersCompleted");
        _activated = new(db, "shop.specialOfferActivated");
        _purchased = new(db, "shop.specialOfferPurchased");
        _stageClaimed =
        [
            new(db, "shop.specialOfferStage1Claimed"),
            new(db, "shop.specialOfferStage2Claimed"),
            new(db, "shop.specialOfferStage3Claimed"),
        ];
        _lastChanceShown = new(db, "shop.specialOfferLastChanceShown");
    }

    public void AcquirePurchase(IDataBase db)
    {
        _orderId = new(db, "shop.specialOfferOrderId", "");
        _orderName = new(db, "shop.specialOfferOrderName", "");
        _timeLimit = new(db, "_shopOffers.specialOfferPurchaseTimeLimit");
    }

    /// <summary>
    /// Changes just the stored values. The button, panel and window keep their looks until
    /// ShowState and ShowRewards run again.
    /// </summary>
    public void FullReset()
    {
        _activated.Reset();
        _purchased.Reset();
        foreach (var claimed in _stageClaimed)
            claimed.Reset();
        _lastChanceShown.Reset();
        _orderId.Reset();
        _orderName.Reset();
        _timeLimit.Reset();
        _ordersCompleted.Reset();
    }

    /// <summary>
    /// Needs the stored values to be acquired, because ShowState reads them at the end.
    /// </summary>
    public void Init(ShopDataContainer data, FreeOfferWithTimerPanel? panel)
    {
        _data = data;
        _panel = panel;
        _timeLimit.Limit(Rules.TimeLimitMinutes * TimeFormatter.MINUTE);
        if (Window is not null)
            Fill(Window);
        ShowState();
    }

    /// <summary>How many there are by now.</summary>
    public int CountOrder()
    {
        // With 4 stored, 5 is saved and returned.
        _ordersCompleted.Save(_ordersCompleted.Value + 1);
        return _ordersCompleted.Value;
    }

    /// <summary>False: it has begun before.</summary>
    public bool TryBegin()
    {
        // The mark stays after the time has run out, so a later call can't start a second
        // countdown.
        if (_activated.Value)
            return false;

        _activated.Save(true);
        _timeLimit.Save(GameTime.Now.AddMinutes(Rules.TimeLimitMinutes));
        ShowState();
        return true;
    }

    /// <summary>
    /// From now on CanBeShown is false, so a later ShowState keeps the unsold offer hidden as well.
    /// A purchase that still arrives brings the button back for the later stages.
    /// </summary>
    public void End()
    {
        _lastChanceShown.Save(true);
        _button?.DisableOffer();
        _panel?.Node.Active = false;
    }

    /// <summary>
    /// Time that has run out is shown as 0, not as a negative number.
    /// </summary>
    public void ShowTime() => _button?.SetActiveTimerValue(Math.Max(0, Countdown.AsShown(SecondsLeft)));

    /// <summary>Which stages can be claimed, which depends on the town.</summary>
    public void ShowRewards()
    {
        // Nothing in this class watches the prestige, so a rise shows when this is called again.
        // Stage 1 lights no sign, since it is granted with the purchase.
        _button?.EnableIndication(CanClaim(2) || CanClaim(3));
        Window?.SetCanTakeRewardsTier1(IsPurchased);
        Window?.SetCanTakeRewardsTier2(IsPurchased, !IsClaimed(2), IsReached(2));
        Window?.SetCanTakeRewardsTier3(IsPurchased, !IsClaimed(3), IsReached(3));
    }

    public void Purchase(ShopOfferData offer, string orderId)
    {
        _purchased.Save(true);
        // Counts as begun too, so that TryBegin won't start a countdown for an offer already
        // bought.
        _activated.Save(true);
        // Both order values must be saved before Grant, which reads them for its report, also when
        // a later stage is claimed.
        _orderId.Save(orderId);
        _orderName.Save(offer.GetOrderName());
        Grant(1);
    }

    /// <summary>One of the later stages.</summary>
    public void Claim(int stage)
    {
        // Checked at the moment of the claim: once Grant has saved the mark, a second press does
        // nothing.
        if (CanClaim(stage))
            Grant(stage);
    }

    private bool IsClaimed(int stage) => _stageClaimed[stage - 1].Value;

    /// <summary>
    /// Meant for stages 2 and 3; another number would be measured against the requirement of stage
    /// 3.
    /// </summary>
    private bool IsReached(int stage) =>
        _prestige.CurrentPrestige >= (stage == 2 ? Rules.Stage2PrestigeRequirement : Rules.Stage3PrestigeRequirement);

    private bool CanClaim(int stage) => IsPurchased && !IsClaimed(stage) && IsReached(stage);

    private void Fill(SpecialOfferWindow window)
    {
        window.SetOfferId(OfferIds.SpecialOfferID);
        window.SetPrestigeRequirements(Rules.Stage2PrestigeRequirement, Rules.Stage3PrestigeRequirement);
        // Must come before SetStageContent, which looks up boxes and managers in this data.
        window.SetData(_data.DefaultLootboxes, _managers, _data.GarageLootboxData);
        // This picks the lists that belong to the offer; the window then finds the row by the last
        // character of the id.
        foreach (
            var stage in _data.SpecialOffers.Where(list => OfferRewards.Says(list.ItemID, OfferIds.SpecialOfferID))
        )
            window.SetStageContent(stage);
        var tooltips = ViewHolder.GetView<TooltipWindow>();
        // Each pass has its own box variable, so every callback opens the tooltip of its own kind.
        // The enum name is the key under which the window looks for the panel.
        foreach (var box in Enum.GetValues<LootboxesType>())
            window.SetLootboxTooltipCallback(box.ToString(), () => tooltips?.OpenLootboxTooltip(box, false));
        foreach (var box in Enum.GetValues<Enums.GarageLootboxType>())
            window.SetLootboxTooltipCallback(box.ToString(), () => tooltips?.OpenGarageLootboxTooltip(box, false));
    }

    private void ShowState()
    {
        // Hidden after the purchase, since IsOnSale requires an offer not yet bought.
        _panel?.Node.Active = IsOnSale;
        _panel?.SetEndTime(_timeLimit.Value);
        ShowTime();
        _button?.SetIsPurchased(IsPurchased);
        // Before the purchase it follows the sale. Afterwards it stays while a later stage is
        // unclaimed: with stage 2 taken and stage 3 open it shows, with both taken it goes.
        _button?.Node.Active = IsPurchased ? !IsClaimed(2) || !IsClaimed(3) : IsOnSale;
        // The end time goes first, because SetPurchasedState compares it with the clock.
        Window?.SetEndTime(_timeLimit.Value);
        Window?.SetPurchasedState(IsPurchased);
    }

    /// <summary>All of a stage is granted in the frame of its mark. Only the showing takes time: boxes, then the rest.</summary>
    private void Grant(int stage)
    {
        // Without a list the stage is not marked, so a later stage can be claimed again. The
        // purchase itself stays recorded.
        if (_data.RewardList($"{OfferIds.SpecialOfferID}.{stage}") is not { } list)
        {
            ShowState();
            ShowRewards();
            return;
        }

        // Marked before anything is handed out, so a claim made meanwhile finds the stage taken.
        _stageClaimed[stage - 1].Save(true);
        ShowState();
        ShowRewards();
        var effects = new List<(double, string)>();
        var report = new List<string>();
        // The extra 1 stands for the loop itself, so a box that finishes at once can't start the
        // effects too early. With two boxes the count rises to 3, falls to 2 after the loop and
        // reaches 0 with the last box. Without boxes it reaches 0 right after the loop.
        int unfinished = 1;
        foreach (var reward in list.StageContentData)
        {
            // Boxes are sorted out first: GrantCurrency would return null for them, and they would
            // be given as cards.
            if (OfferRewards.Says(reward.RewardType, "Lootbox") || OfferRewards.Says(reward.RewardType, "Shop"))
            {
                unfinished++;
                OpenBox(reward, Finished);
                report.Add(reward.RewardType);
                continue;
            }

            // Null means no currency, and then the reward is given as cards.
            var granted = rewards.GrantCurrency(reward, ActionName, OfferIds.SpecialOfferID);
            string effect = granted?.Effect ?? rewards.GiveCards(reward);
            effects.Add((reward.RewardCount, effect));
            report.Add(granted?.Report ?? effect);
        }

        Finished();
        // Sent without waiting for the boxes to finish.
        if (report.Count > 0)
            _analytics.OnPurchaseGet(_orderName.Value ?? "", _orderId.Value ?? "", [.. report]);

        void Finished()
        {
            if (--unfinished == 0)
                _effects?.EnableMultipleEffects([.. effects]);
        }
    }

    private void OpenBox(SpecialOfferStageContent reward, Action opened)
    {
        string id = reward.RewardType;
        _analytics.OnLootboxAction(
            "shop inapp",
            ActionName,
            OfferIds.SpecialOfferID,
            id,
            OfferRewards.Cash,
            reward.RewardCount
        );
        if (OfferRewards.Says(id, "Lootbox"))
            _lootboxes.Open(id, LootboxActionBy.cash, opened);
        else if (Enum.TryParse<Enums.GarageLootboxType>(id, out var type))
            _garageLootboxes.OpenGarageItemsLootbox(
                "shop inapp",
                "shop lootbox",
                "SpecialofferID",
                type,
                LootboxActionBy.cash,
                OfferRewards.Cash,
                1,
                opened
            );
        else
        {
            Log.Error("Couldn't parse garage lootbox type from " + id);
            // Called in spite of the failure; otherwise the count in Grant would never reach 0 and
            // the effects of the other rewards would not show.
            opened();
        }
    }
}
