/*
 * Shows the three rows of a timed offer, their rewards, claim states and the countdown. It decides
 * nothing about the purchase: SpecialOffer passes in the data, the end time and each state.
 * SetData has to come before SetStageContent, and SetEndTime before SetPurchasedState. While the
 * window is shown, OnFrame runs the clock and switches once to the last-chance look when the time
 * is up.
 */
using Engine;

namespace Game;

/// <summary>One price for three stages of rewards: at once, and in two later towns.</summary>
public sealed class SpecialOfferWindow : PanelBase
{
    private const string TimerLocId = "offer.starter.bannertime";

    /// <summary>
    /// The panels filled by SetStageContent, kept so that RefreshLocale can translate them again.
    /// </summary>
    private readonly List<RewardItemPanel> _rewardPanels = [];
    private StringKeyArray<LootboxData> _lootboxes = new([]);
    private StringKeyArray<GarageLootboxData> _garageLootboxData = new([]);
    private IGetManager? _managers;
    /// <summary>
    /// Null when there is no limit, and also once OnFrame has handled the end.
    /// </summary>
    private GameTimestamp? _endTime;
    private string _timerAdditionalTxt = "";
    private int _stage2PrestigeRequirement;
    private int _stage3PrestigeRequirement;
    private bool _isPurchased;

    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Label DiscountedPriceText { get; init; }
    public required Label DiscountValueText { get; init; }
    public required SimpleTimer TimerText { get; init; }
    public required Node LastChanceObject { get; init; }
    /// <summary>
    /// Must hold the three stages in order, because the code reaches them by index 0 to 2.
    /// </summary>
    public required IReadOnlyList<SpecialOfferStage> Stages { get; init; }
    public required IReadOnlyList<Node> DisabledAfterPurchaseGOs { get; init; }

    /// <summary>The text key that tells of a manager, by his id.</summary>
    public required IReadOnlyDictionary<string, string> ManagerTooltipOverrides { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        // If the texts load before SetPrestigeRequirements is called, the titles show 0 as the
        // town until that call writes them again.
        LocalizationController.LocalizeOnDataLoaded(RefreshLocale);
        LastChanceObject.Active = false;
    }

    public void SetData(
        StringKeyArray<LootboxData> lootboxes,
        IGetManager? managers,
        StringKeyArray<GarageLootboxData> gameDataGarageLootboxData
    )
    {
        _lootboxes = lootboxes;
        _managers = managers;
        _garageLootboxData = gameDataGarageLootboxData;
    }

    public void RefreshLocale()
    {
        _timerAdditionalTxt = LocalizationController.Localize(TimerLocId);
        Stages[0].Title.Text = LocalizationController.Localize("offer.stage.now");
        Stages[1].Title.Text = LocalizationController.Localize("offer.stage.town", _stage2PrestigeRequirement);
        Stages[2].Title.Text = LocalizationController.Localize("offer.stage.town", _stage3PrestigeRequirement);
        foreach (var panel in _rewardPanels)
            panel.Localize();
    }

    public void SetPrestigeRequirements(int stage2, int stage3)
    {
        _stage2PrestigeRequirement = stage2;
        _stage3PrestigeRequirement = stage3;
        // The numbers stand inside the titles, so these have to be written anew.
        RefreshLocale();
    }

    public void SetOfferId(string id) => RealMoneyButton.SetOfferId(id);

    public void SetEndTime(GameTimestamp? endTime) => _endTime = endTime;

    public void SetDiscountedPriceText(int advertiser, string price) =>
        Discount.Show(DiscountValueText, DiscountedPriceText, advertiser, price);

    /// <summary>The last letter of its id tells its row.</summary>
    public void SetStageContent(SpecialOffersData stageData)
    {
        // An id ending in "2" gives index 1, the second row. An id with another ending is ignored.
        if (stageData.ItemID is not [.., >= '1' and <= '3' and var number])
            return;

        foreach (var reward in stageData.StageContentData)
        {
            // A reward without a panel for its kind is left out, and the others still show.
            if (Fill(Stages[number - '1'], reward.RewardType, reward.RewardCount) is not { } panel)
                continue;

            panel.Node.Active = true;
            // Moves the panel behind its siblings, so the rewards stand in the order of the data
            // and not of the layout. Among 5 children it gets index 4.
            panel.Node.Index = panel.Node.Parent!.Children.Count - 1;
            _rewardPanels.Add(panel);
        }
    }

    public void SetLootboxTooltipCallback(string typeAsString, Action? callback)
    {
        // Rows without a panel for this box are passed over.
        foreach (var stage in Stages)
            stage.Lootboxes.GetValueOrDefault(typeAsString)?.SetTooltipsCallbacks(callback);
    }

    public void SetPurchasedState(bool isPurchased)
    {
        _isPurchased = isPurchased;
        foreach (var part in DisabledAfterPurchaseGOs)
            part.Active = !isPurchased;
        // Worked out here as well as in OnFrame, so an offer that ran out while the window was
        // closed is already marked. At exactly 0 seconds it counts as over.
        if (!isPurchased)
            LastChanceObject.Active = _endTime is not null && GameTime.SecondsUntil(_endTime) <= 0;
    }

    /// <summary>
    /// This stage is paid with the purchase, so it goes straight from its base look to claimed and
    /// can't be claimed by hand.
    /// </summary>
    public void SetCanTakeRewardsTier1(bool isPurchased) =>
        ShowTier(0, isPurchased, isNotTaken: false, isReached: true);

    public void SetCanTakeRewardsTier2(bool isPurchased, bool isNotTaken, bool canTakeReward) =>
        ShowTier(1, isPurchased, isNotTaken, canTakeReward);

    public void SetCanTakeRewardsTier3(bool isPurchased, bool isNotTaken, bool canTakeReward) =>
        ShowTier(2, isPurchased, isNotTaken, canTakeReward);

    /// <summary>
    /// Adds listeners without removing earlier ones, so call it once; after a second call one press
    /// would run the claims twice.
    /// </summary>
    public void SetClaimRewrdsCallback(Action claim2TierCallback, Action claim3TierCallback)
    {
        Bind(Stages[1], claim2TierCallback);
        Bind(Stages[2], claim3TierCallback);

        static void Bind(SpecialOfferStage stage, Action claim)
        {
            stage.ClaimButton!.Clicked.Add(claim);
            stage.ClaimButton.Clicked.Add(stage.Tier.SetClaimed);
        }
    }

    /// <summary>
    /// Sets the clock at once, so the window doesn't open with an old time.
    /// </summary>
    protected override void OnShown() => OnFrame();

    protected override void OnFrame()
    {
        if (_endTime is null || _isPurchased)
            return;

        long seconds = GameTime.SecondsUntil(_endTime);
        if (seconds > 0)
        {
            TimerText.SetTime(seconds, _timerAdditionalTxt, true, TimeFormatter.TimeType.Hours);
            return;
        }

        // Clearing it makes the switch happen once; later frames return at the first check.
        _endTime = null;
        TimerText.Node.Active = false;
        LastChanceObject.Active = true;
    }

    private void ShowTier(int index, bool isPurchased, bool isNotTaken, bool isReached)
    {
        // The signs follow the prestige alone, even before the purchase, while the tier's look
        // needs both.
        Stages[index].Signs.Open.Active = isReached;
        Stages[index].Signs.Locked.Active = !isReached;
        var tier = Stages[index].Tier;
        if (!isPurchased || !isReached)
            tier.SetBase();
        else if (isNotTaken)
            tier.SetCanClaim();
        else
            tier.SetClaimed();
    }

    /// <summary>The panel that now shows it, if there is one for its kind.</summary>
    private RewardItemPanel? Fill(SpecialOfferStage stage, string word, int count)
    {
        // The order of the checks decides, and the first match wins. A box missing from its table
        // falls through to the later checks.
        if (Says("lootbox") && _lootboxes.ContainsKey(word))
        {
            // The row needs a panel under this very word, since the lookup throws for a missing
            // key.
            stage.Lootboxes[word].Initialize(count, _lootboxes[word], null);
            return stage.Lootboxes[word];
        }

        if (Says("shop") && _garageLootboxData.ContainsKey(word))
        {
            stage.Lootboxes[word].Initialize(count, _garageLootboxData[word]);
            return stage.Lootboxes[word];
        }

        // The dot matters: "managercoins" doesn't contain ".manager", so it passes on to the
        // currencies below.
        if (Says(".manager"))
        {
            if (ManagerTooltipOverrides.TryGetValue(word, out string? key))
                stage.ManagerCard.SetTooltipLocaleOverride(key);
            stage.ManagerCard.Initialize(count, _managers?.GetManagerByID(word));
            return stage.ManagerCard;
        }

        // A word that fits none of these gives null, and SetStageContent skips it.
        var currency =
            Says("hard") ? stage.Hard
            : Says("truck") ? stage.Truck
            : Says("managercoins") ? stage.ManagerCoins
            : null;
        currency?.Initialize(count);
        return currency;

        bool Says(string part) => word.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
