/*
 * Holds an ordered list of order panels and switches the view between that list and a countdown.
 * Callers hand in ready-made panels, take a free one through the lookup for empty panels, and give
 * it back by marking it empty, which sends it to the end. The total wait has to be set before the
 * remaining time is shown, since the progress is the difference of the two. Lengths come in as
 * seconds but are kept in ticks, while the remaining time already comes in ticks.
 */
using Engine;

namespace Game;

/// <summary>A plain list of orders, and the wait for the next ones. Whoever opens it fills it.</summary>
public sealed class OrdersPanel : PanelBase
{
    private const long TicksPerSecond = TimeSpan.TicksPerSecond;
    private const string GetNewOrdersLoc = "orders.getnew01";
    private const string SendNowLoc = "orders.getnew02";
    private readonly List<OrderPanel> _panels = [];
    private long _totalWaitTime;

    public required Node Content { get; init; }
    public required Node WaitPanel { get; init; }
    public required Node OrderPanelHolder { get; init; }
    public required Label WaitText { get; init; }
    public required Node OrdersOnmywayText { get; init; }
    public required Node WaitHolder { get; init; }
    public required Button UpdateOrdersButton { get; init; }
    public required TextLocalizationComponent UpdateOrdersLocalizator { get; init; }
    public required RewardAdButton RewardSkipButton { get; init; }
    public required HardMoneyButton HardSkipButton { get; init; }
    public required Image OrderBtnImg { get; init; }
    public Sprite? OrderBaseSprite { get; init; }
    public Sprite? OrderCanSendSprite { get; init; }
    public required Slider ProgressSlider { get; init; }
    public Button? SecondaryCloseBtn { get; init; }
    public Button? OrderPanelCloseButton => CloseButton;
    public bool IsWaiting { get; private set; }

    /// <summary>Until the truck is here.</summary>
    public long TimerFastArrive { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        SecondaryCloseBtn?.Clicked.Add(Close);
        WaitPanel.Active = false;
    }

    /// <summary>
    /// The new panel joins at the end and its IsEmpty flag is left as it is, so the caller decides
    /// whether it counts as free.
    /// </summary>
    public void AddOrderPanel(OrderPanel panel)
    {
        panel.Node.Put(Content, Keep.Local);
        panel.Node.LocalScale = System.Numerics.Vector3.One;
        _panels.Add(panel);
    }

    /// <summary>
    /// The panel is marked as taken before it is returned, so a second call gives another one. With
    /// none free the result is null; no panel is made here.
    /// </summary>
    public OrderPanel? GetFirstEmptyOrderPanel()
    {
        if (_panels.Find(panel => panel.IsEmpty) is not { } free)
            return null;
        free.IsEmpty = false;
        return free;
    }

    /// <summary>It goes to the end of the list.</summary>
    public void SetOrderPanelEmpty(OrderPanel panel)
    {
        panel.IsEmpty = true;
        // The node moves last along with the entry in _panels, so that what is seen and what the
        // indexes say stay in the same order.
        panel.Node.Index = int.MaxValue;
        _panels.Remove(panel);
        _panels.Add(panel);
    }

    public void SetOrderPanelCompleted(OrderPanel panel)
    {
        MarkAsCompleted();
        panel.SetCompleted();
    }

    /// <summary>A client who doesn't get his order stays in the list.</summary>
    public void SetOrderPanelRejected(OrderPanel panel) { }

    public void MarkAsCompleted()
    {
        UpdateOrdersLocalizator.LocalizationKey = SendNowLoc;
        OrderBtnImg.Sprite = OrderCanSendSprite;
    }

    public void ClearCompletedMarks()
    {
        UpdateOrdersLocalizator.LocalizationKey = GetNewOrdersLoc;
        OrderBtnImg.Sprite = OrderBaseSprite;
    }

    /// <summary>
    /// An index holds only until a panel is emptied: of panels A, B, C, emptying A leaves B at 0, C
    /// at 1 and A at 2. Out of range gives null.
    /// </summary>
    public OrderPanel? GetOrderPanel(int index) => index >= 0 && index < _panels.Count ? _panels[index] : null;

    public int GetOrderPanelIndex(OrderPanel panel) => _panels.IndexOf(panel);

    public void SetWaitPanelActive(bool active)
    {
        // The waiting view and the order list are opposites, so one flag sets both sides and
        // IsWaiting can't disagree with them.
        WaitPanel.Active = RewardSkipButton.Node.Active = IsWaiting = active;
        UpdateOrdersButton.Node.Active = OrderPanelHolder.Active = !active;
    }

    /// <summary>
    /// The flag is turned round: a long wait shows the countdown, a short one the text that the
    /// orders are on their way.
    /// </summary>
    public void SetWaitingPanelState(bool longTime) => EnableGoTimers(!longTime);

    public void SkipTime() => EnableGoTimers(true);

    /// <summary>The truck is on its way: there is nothing to wait for any more.</summary>
    public void EnableGoTimers(bool enable)
    {
        OrdersOnmywayText.Active = enable;
        WaitText.Node.Active = WaitHolder.Active = !enable;
    }

    /// <summary>
    /// Switches the same two nodes as EnableGoTimers, with the opposite meaning of the flag, but
    /// leaves the node of WaitText as it was.
    /// </summary>
    public void EnableSkipTimeButtons(bool enabled)
    {
        WaitHolder.Active = enabled;
        OrdersOnmywayText.Active = !enabled;
    }

    public void SetTotalWaitTime(long seconds)
    {
        // The slider runs in ticks too: 60 seconds become a maximum of 600,000,000.
        _totalWaitTime = seconds * TicksPerSecond;
        ProgressSlider.Whole = true;
        ProgressSlider.Max = _totalWaitTime;
    }

    public void SetWaitPanelTime(long ticksLeft)
    {
        WaitText.Text =
            Enums.TMPSprite[Enums.TMPSpriteType.TimerW1]
            + " "
            + TimeFormatter.CreateLongTimeText(ticksLeft / TicksPerSecond, TimeFormatter.TimeType.Hours, true, -1);
        // With 60 seconds in total and 15 left the slider stands at 45 seconds' worth of ticks,
        // three quarters. From one tick down it is simply full, so a late negative rest can't push
        // it past the maximum.
        ProgressSlider.Value = ticksLeft <= 1 ? _totalWaitTime : _totalWaitTime - ticksLeft;
    }

    public void SetWaitingTime(float seconds) => TimerFastArrive = (long)(seconds * TicksPerSecond);

    public void SetUpdateOrdersCallback(Action callback) => UpdateOrdersButton.Clicked.Add(callback);

    public void SetRewardSkipCallback(Action callback) =>
        RewardSkipButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "warehouse", "speedup", "order"),
            result =>
            {
                // Each result but NotWatched counts as watched and runs the callback.
                if (result != AdWatchResult.NotWatched)
                    callback();
            }
        );

    public void SetHardSkipCallback(Action callback) => HardSkipButton.onClick.Add(callback);

    public void SetSkipPrice(double price) => HardSkipButton.SetPrice(price);
}
