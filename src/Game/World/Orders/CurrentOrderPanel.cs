/*
 * Shows the order being filled: its goods and client through the base class, its progress as a bar
 * with a percentage, and a button to cancel it. SetOrderValue draws a whole order, and
 * SetDeliveredProductsCount then follows each loaded unit without redrawing the rest.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>The order that the storage is filling.</summary>
public sealed class CurrentOrderPanel : ShownOrder
{
    /// <summary>
    /// Starts with a pair that no real order has, so the first call gets past the comparison and
    /// writes.
    /// </summary>
    private (int Count, int Of) _delivered = (-1, -1);
    public required Image OrderProgressSlider { get; init; }
    public required Label SliderText { get; init; }
    public required Button CancelOrderButton { get; init; }

    public override void SetOrderValue(IOrder order, Sprite? resourceIcon, Sprite? clientPortrait)
    {
        base.SetOrderValue(order, resourceIcon, clientPortrait);
        SetDeliveredProductsCount(order.ResourceCollected, order.ResourceCount);
    }

    /// <summary>Of one unit at least.</summary>
    public void SetDeliveredProductsCount(int count, int orderCount)
    {
        if (_delivered == (count, orderCount))
            return;
        _delivered = (count, orderCount);
        // The cast comes before the division, which would otherwise give 0 until the order is
        // full. The text cuts the fraction off, so 199 of 200 reads 99%.
        float share = (float)count / orderCount;
        SliderText.Text = string.Create(CultureInfo.CurrentCulture, $"{(int)(share * 100)}%");
        OrderProgressSlider.Fill = share;
    }

    /// <summary>A button that shows a video first cancels when the player got past it.</summary>
    public void SetCancelCallBack(Action rejectCallback)
    {
        // Adds a listener on the plain path, so a second call would make one click cancel twice.
        if (CancelOrderButton.Node.Get<RewardAdButton>() is not { } video)
            CancelOrderButton.Clicked.Add(rejectCallback);
        else
        {
            video.SetWatchAdListener(
                new(AdInfo.AdType.Rewarded, "", "", ""),
                result =>
                {
                    if (result != AdWatchResult.NotWatched)
                        rejectCallback();
                }
            );
        }
    }

    public void SetCancelOrderButtonActive(bool state) => CancelOrderButton.Interactable = state;

    public void SetCancelOrderButtonEnabledInHierarchy(bool enabled) => CancelOrderButton.Node.Active = enabled;
}
