/*
 * Shows the seconds until new orders and prices the skip by the share of the wait that is left.
 * The price table has to be set before the first time is reported, because the search for a price
 * starts at its highest entry. Unchanged times are dropped early, and the button is told a price
 * only when it differs from the last.
 */
using Engine;

namespace Game;

/// <summary>The time until new clients come, and two ways to make it shorter.</summary>
public sealed class WaitNewOrdersPanel : Component
{
    private const float LeastSecondsForVideo = 30;
    /// <summary>
    /// From a price to the least share of the wait, as a fraction, at which it is still asked.
    /// </summary>
    private readonly Dictionary<int, float> _skipTable = [];
    private int _maxHardPrice;
    private int _currentHardPrice = -1;
    private int _seconds;
    private float _shownSeconds = -1;
    private float _shownMost;

    public required Label TimerText { get; init; }
    public required RewardAdButton RewardedButton { get; init; }
    public required HardMoneyButton HardCurrencyButton { get; init; }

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
        // This comes before the check for repeats, so a hidden panel reappears even if the time is
        // unchanged. At 0 nothing is hidden here; that is left to the caller.
        if (seconds > 0)
            Node.Active = true;
        if (seconds == _shownSeconds && maxSeconds == _shownMost)
            return;
        _shownSeconds = seconds;
        _shownMost = maxSeconds;
        _seconds = (int)seconds;
        RewardedButton.Node.Active = seconds > LeastSecondsForVideo;
        WriteTime();
        int price = _maxHardPrice;
        // Steps down from the top price until the share reaches its threshold. With 3 from 50%, 2
        // from 25% and 1 from 0%, 30 of 100 seconds fail 0.5 but pass 0.25, so the price is 2. A
        // price missing from the table also ends the search, so prices should follow each other
        // without gaps.
        while (_skipTable.TryGetValue(price, out float least) && seconds / maxSeconds < least)
            price--;
        if (price == _currentHardPrice)
            return;
        _currentHardPrice = price;
        HardCurrencyButton.SetPrice(price);
    }

    /// <summary>
    /// Gets the price that was agreed on, 0 after a video. The saved time of rest and its length belong to a rule that
    /// no longer holds.
    /// </summary>
    public void SetOnClickGetNow(Action<int> getNow, DbValue<GameTimestamp?>? skipTimeout, int skipTimeoutSeconds)
    {
        RewardedButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "warehouse", "speedup", "order"),
            result =>
            {
                if (result != AdWatchResult.NotWatched)
                    getNow(0);
            }
        );
        RewardedButton.StopTimer();
        // The field is read at the click, not now, so the callback gets the price last shown.
        HardCurrencyButton.onClick.Add(() => getNow(_currentHardPrice));
    }

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(WriteTime);

    private void WriteTime() => TimerText.Text = LocalizationController.Localize("status.order2.SnO", _seconds);
}
