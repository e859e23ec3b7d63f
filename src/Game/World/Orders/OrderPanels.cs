/*
 * Shows the orders and the storage manager's automation to the player, and passes button presses
 * on to the callers. Callers push values in and hand over callbacks. ShownOrder remembers the last
 * order and its pictures and writes what its three subclasses have in common, and each subclass
 * adds its own numbers or buttons. Several setters compare the new values with those last shown
 * and return early, so repeated calls cost little. Text is also written from LocalizeOnDataLoaded,
 * which may run before a caller has set anything, so those writers must cope with values that are
 * still unset.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Nobody is being served.</summary>
public sealed class EmptyCurrentOrderPanel : Component;

/// <summary>Nobody waits.</summary>
public sealed class EmptyQueueOrderPanel : Component;

/// <summary>What all panels show of an order: who wants what, and what he pays.</summary>
public abstract class ShownOrder : Component
{
    /// <summary>
    /// Kept so that the localization callback can write the whole panel again without its caller,
    /// and so that an unchanged call is noticed.
    /// </summary>
    private Sprite? _resourceIcon, _clientPortrait;

    /// <summary>Tells the kind of order.</summary>
    public required Image HeaderImage { get; init; }
    /// <summary>
    /// A type that has no entry here leaves the header without a sprite, because the lookup in
    /// Write then yields null.
    /// </summary>
    public required IReadOnlyDictionary<OrderType, Sprite> HeaderSprites { get; init; }
    public required Image ClientPortrait { get; init; }
    public required Image ResourceIcon { get; init; }
    public Label? ResourceCountText { get; init; }
    public Label? OrderRewardText { get; init; }
    public required Rect RewardsLabelRect { get; init; }
    public required float RewardsLabelDefaultPosition { get; init; }
    /// <summary>A box alone stands elsewhere than coins with something beside them.</summary>
    public required float RewardsLabelVipPosition { get; init; }
    protected IOrder? Order { get; private set; }

    /// <summary>The same again costs nothing.</summary>
    public virtual void SetOrderValue(IOrder order, Sprite? resourceIcon, Sprite? clientPortrait)
    {
        // IOrder is an interface, so orders are compared by reference: new numbers inside the same
        // order don't get past this line. A subclass that shows changing numbers has to write them
        // itself, as CurrentOrderPanel does.
        if (order == Order && resourceIcon == _resourceIcon && clientPortrait == _clientPortrait) return;
        (Order, _resourceIcon, _clientPortrait) = (order, resourceIcon, clientPortrait);
        Write();
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(() =>
    {
        // The data may be loaded before an order was set, and Write can't do without one.
        if (Order is not null) Write();
    });

    /// <summary>
    /// Needs Order to be set. SetOrderValue assigns it first and the localization callback checks
    /// it, and a new caller must do the same.
    /// </summary>
    protected virtual void Write()
    {
        var order = Order!;
        (ResourceIcon.Sprite, ClientPortrait.Sprite, HeaderImage.Sprite) = (_resourceIcon, _clientPortrait, HeaderSprites.GetValueOrDefault(order.Type));
        if (ResourceCountText.Exists()) ResourceCountText.Text = order.ResourceCount.ToString(CultureInfo.CurrentCulture);
        if (OrderRewardText.Exists()) OrderRewardText.Text = order.RewardString;
        // Only Y is replaced, so the label keeps its X from the layout.
        RewardsLabelRect.Offset = RewardsLabelRect.Offset with { Y = order.Type == OrderType.VipOrder ? RewardsLabelVipPosition : RewardsLabelDefaultPosition };
    }
}

/// <summary>The order that the storage is filling.</summary>
public sealed class CurrentOrderPanel : ShownOrder
{
    /// <summary>
    /// No real count is -1, so the first call differs from this and gets written.
    /// </summary>
    private (int Count, int Of) _delivered = (-1, -1);
    public required Image OrderProgressSlider { get; init; }
    public required Label SliderText { get; init; }
    public required Button CancelOrderButton { get; init; }

    public override void SetOrderValue(IOrder order, Sprite? resourceIcon, Sprite? clientPortrait)
    {
        base.SetOrderValue(order, resourceIcon, clientPortrait);
        // Stands outside the base's early return on purpose: units come in while the order object
        // stays the same, and the progress must still move.
        SetDeliveredProductsCount(order.ResourceCollected, order.ResourceCount);
    }

    /// <summary>Of one unit at least.</summary>
    public void SetDeliveredProductsCount(int count, int orderCount)
    {
        if (_delivered == (count, orderCount)) return;
        _delivered = (count, orderCount);
        // The cast makes this a division of floats; with integers the share would stay 0 until the
        // order is full. For 3 of 8 units it is 0.375: the text cuts that to 37%, while the bar is
        // filled to the exact share.
        float share = (float)count / orderCount;
        SliderText.Text = string.Create(CultureInfo.CurrentCulture, $"{(int)(share * 100)}%");
        OrderProgressSlider.Fill = share;
    }

    /// <summary>A button that shows a video first cancels when the player got past it.</summary>
    public void SetCancelCallBack(Action rejectCallback)
    {
        // The callback hangs either on the plain click or on the video, not on both, so one press
        // can't cancel without the video where the button has one.
        if (CancelOrderButton.Node.Get<RewardAdButton>() is not { } video) CancelOrderButton.Clicked.Add(rejectCallback);
        else
        {
            video.SetWatchAdListener(new(AdInfo.AdType.Rewarded, "", "", ""), result =>
            {
                if (result != AdWatchResult.NotWatched) rejectCallback();
            });
        }
    }

    public void SetCancelOrderButtonActive(bool state) => CancelOrderButton.Interactable = state;
    public void SetCancelOrderButtonEnabledInHierarchy(bool enabled) => CancelOrderButton.Node.Active = enabled;
}

/// <summary>An order that waits for its turn.</summary>
public sealed class QueueOrderPanel : ShownOrder
{
    public required Button CancelOrderButton { get; init; }
    /// <summary>The storage's manager placed it.</summary>
    public required Node AutoOrderLabel { get; init; }

    public void SetRejectCallback(Action callback) => CancelOrderButton.Clicked.Add(callback);

    protected override void Write()
    {
        base.Write();
        AutoOrderLabel.Active = Order!.Type == OrderType.ManagerGeneratedOrder;
    }
}

/// <summary>A full truck has left, and its client pays.</summary>
public sealed class RewardReadyOrderPanel : ShownOrder
{
    public required Button ClaimRewardButton { get; init; }
    /// <summary>
    /// Null when the button's node is not a Rect, so callers have to check it.
    /// </summary>
    public Rect? ClaimButtonRect => ClaimRewardButton.Node as Rect;

    public void SetClaimRewardButtonCallback(Action callback)
    {
        // Clearing first makes a new callback replace the old one. Without it, a panel that is
        // used for another order would run the earlier claim as well.
        ClaimRewardButton.Clicked.Clear();
        ClaimRewardButton.Clicked.Add(callback);
    }
}

/// <summary>The time until new clients come, and two ways to make it shorter.</summary>
public sealed class WaitNewOrdersPanel : Component
{
    private const float LeastSecondsForVideo = 30;
    /// <summary>
    /// From a price to the least share of the wait, 0 to 1, that must still be left for that price
    /// to hold.
    /// </summary>
    private readonly Dictionary<int, float> _skipTable = [];
    /// <summary>
    /// The current price starts at -1 so that the first price found, even 0, counts as a change and
    /// reaches the button.
    /// </summary>
    private int _maxHardPrice, _currentHardPrice = -1, _seconds;
    private float _shownSeconds = -1, _shownMost;

    public required Label TimerText { get; init; }
    public required RewardAdButton RewardedButton { get; init; }
    public required HardMoneyButton HardCurrencyButton { get; init; }

    /// <summary>
    /// Turns percentages into shares and finds the highest price, where the search in
    /// SetTimeInSeconds starts. Call it before the time is set: the price is worked out only there,
    /// and the same time given twice is skipped.
    /// </summary>
    public void SetHardPercentageTable(IEnumerable<OrderCooldownSkipHardPriceData> table)
    {
        _maxHardPrice = 0;
        foreach (var row in table)
        {
            _skipTable[row.Price] = row.MinPercentage / 100;
            _maxHardPrice = Math.Max(_maxHardPrice, row.Price);
        }
    }

    public void SetTimeInSeconds(float seconds, float maxSeconds)
    {
        // A time of 0 leaves the panel as it is; hiding it is up to the caller.
        if (seconds > 0) Node.Active = true;
        if (seconds == _shownSeconds && maxSeconds == _shownMost) return;
        (_shownSeconds, _shownMost, _seconds) = (seconds, maxSeconds, (int)seconds);
        RewardedButton.Node.Active = seconds > LeastSecondsForVideo;
        WriteTime();
        // Goes down from the highest price until the share of time left is enough for it. With 3
        // from 50%, 2 from 25% and 1 from 0%, 40 of 120 seconds are a share of 0.33: too little
        // for 3, enough for 2, so the price is 2. A price without a row also ends the search, so
        // the prices should follow each other without gaps.
        int price = _maxHardPrice;
        while (_skipTable.TryGetValue(price, out float least) && seconds / maxSeconds < least) price--;
        if (price == _currentHardPrice) return;
        _currentHardPrice = price;
        HardCurrencyButton.SetPrice(price);
    }

    /// <summary>Gets the price that was agreed on, 0 after a video. The saved time of rest and its length belong to a rule that no longer holds.</summary>
    public void SetOnClickGetNow(Action<int> getNow, DbValue<GameTimestamp?>? skipTimeout, int skipTimeoutSeconds)
    {
        RewardedButton.SetWatchAdListener(new(AdInfo.AdType.Rewarded, "warehouse", "speedup", "order"), result =>
        {
            if (result != AdWatchResult.NotWatched) getNow(0);
        });
        RewardedButton.StopTimer();
        // The price is read at the click and not when the callback is set, so it is the one the
        // button was last given.
        HardCurrencyButton.onClick.Add(() => getNow(_currentHardPrice));
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(WriteTime);

    private void WriteTime() => TimerText.Text = LocalizationController.Localize("status.order2.SnO", _seconds);
}

/// <summary>Why the storage's manager doesn't place orders yet.</summary>
public sealed class ManagerOrderLockedPanel : Component
{
    /// <summary>
    /// Stands between the button and the callers: the button is wired once in OnCreated, and
    /// callbacks are added here without touching it.
    /// </summary>
    private readonly Signal _buttonCallback = new();
    public required Label RequirementText { get; init; }
    public required Button Button { get; init; }
    public required Node UnknownPortrait { get; init; }
    public required Node LockedPortrait { get; init; }

    public void SetRequirementText(IManager manager, int requiredLevel) =>
        RequirementText.Text = LocalizationController.Localize("autoorder.stage1.desc.SnO", LocalizationController.Localize(manager.NameID), requiredLevel);

    public void SetPortrait(bool isTutorialFinished) => (UnknownPortrait.Active, LockedPortrait.Active) = (!isTutorialFinished, isTutorialFinished);
    public void SetActiveButton(bool state) => Button.Interactable = state;
    public void SetButtonCallback(Action callback) => _buttonCallback.Add(callback);

    protected override void OnCreated() => Button.Clicked.Add(_buttonCallback.Raise);
}

/// <summary>Switches the manager's own orders on and off, and tells when the next one comes.</summary>
public sealed class ManagerOrderStatusPanel : Component
{
    private bool _onEnabled = true;
    /// <summary>
    /// The key is null until the first Show, which is how Write knows that there is nothing to tell
    /// yet.
    /// </summary>
    private (string Key, int Seconds) _shown;
    public required Label StatusText { get; init; }
    public required Button OnButton { get; init; }
    public required Button OffButton { get; init; }

    public void SetTurnedOn(bool value) => Show(value ? "autoorder.stage2.SnO" : "autoorder.stage1.SnO", 0);
    public void SetTimeInSeconds(float seconds) => Show("autoorder.stage3.SnO", (int)seconds);

    /// <summary>
    /// Only shows the state and remembers it for the next press. The callback is not run, so a
    /// caller can set the saved state without setting off a change.
    /// </summary>
    public void SetAutomationEnabled(bool value)
    {
        _onEnabled = value;
        (OnButton.Node.Active, OffButton.Node.Active) = (value, !value);
    }

    public void SetActiveToggle(bool state) => OnButton.Interactable = OffButton.Interactable = state;

    public void SetOnAutomationToggle(Action<bool> callback)
    {
        OnButton.Clicked.Add(Toggle);
        // Both buttons share one handler, because only one of them is visible at a time and a
        // press means "the other state" on either.
        OffButton.Clicked.Add(Toggle);

        void Toggle()
        {
            // Switched before the callback runs, so the callback gets the new state: a press while
            // it is on passes false.
            SetAutomationEnabled(!_onEnabled);
            callback(_onEnabled);
        }
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Write);

    private void Show(string key, int seconds)
    {
        // Seconds arrive here already cut to whole ones, so 12.9 and 12.1 are the same and the
        // text is not built again between them.
        if (_shown == (key, seconds)) return;
        _shown = (key, seconds);
        Write();
    }

    private void Write()
    {
        if (_shown.Key is not null) StatusText.Text = LocalizationController.Localize(_shown.Key, _shown.Seconds);
    }
}

/// <summary>A finer kind of a good takes the place of the old one, which was sold.</summary>
public sealed class NewResourceGradeAvailablePopup : PanelBase
{
    /// <summary>
    /// The parts of the sentence are kept so that it can be put together again when the
    /// localization data is loaded. An empty sign means that no sale was told yet.
    /// </summary>
    private string _sign = "", _reward = "";
    public required Node InfoTextBlock { get; init; }
    public required Label InfoText { get; init; }
    /// <summary>How much lower the window is when nothing was sold.</summary>
    public float InfoRoom { get; init; }
    /// <summary>Says yes by closing it.</summary>
    public Button? SecondaryCloseBtn { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        SecondaryCloseBtn?.Clicked.Add(Close);
        LocalizationController.LocalizeOnDataLoaded(Write);
    }

    /// <summary>The old kind, and what was paid for it.</summary>
    public void SetInfoText(string resourceID, double reward)
    {
        // The height changes only when the text block is about to appear or vanish; otherwise each
        // further call would make the window grow or shrink again. The block's first state must
        // therefore match the height in the layout. The node has to be a Rect, or the cast throws.
        if (InfoTextBlock.Active != reward >= 1) ((Rect)Node).Height += reward >= 1 ? InfoRoom : -InfoRoom;
        InfoTextBlock.Active = reward >= 1;
        // Below 1 the block is hidden, so its old text may stay.
        if (reward < 1) return;
        // The sprite's name is the id up to its first "g", with dots turned into underscores:
        // "a.1g2" would give "a_1".
        _sign = " <sprite=\"" + resourceID.Split('g')[0].Replace('.', '_') + "\" index=0>";
        _reward = " " + Enums.TMPSprite[Enums.TMPSpriteType.Soft0].TrimEnd() + "<color=#33B408>" + Utils.ShortString(reward) + "</color>";
        Write();
    }

    private void Write()
    {
        if (_sign != "") InfoText.Text = LocalizationController.Localize("order.upgrade.reward", _sign, _reward);
    }
}
