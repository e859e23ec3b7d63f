/*
 * Swaps the ordinary buttons for a use button as soon as the player owns at least one.
 * SetCollectedAmount does both, and writes the caption from the subclass's pattern.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>An offer of which the player may own some already. These are used before anything is paid.</summary>
public abstract class StackableOffer : ShopOfferPanel
{
    public required Button UseButton { get; init; }
    public required Node DefaultButtonsHolder { get; init; }
    public int CollectedAmount { get; set; }
    public abstract string UseButtonTextPattern { get; }

    protected string UseButtonTextPatternImpl { get; private set; } = "{0}";

    /// <summary>
    /// Leaves the caption as it is until the next SetCollectedAmount.
    /// </summary>
    public void SetUseButtonTextPattern(string text) => UseButtonTextPatternImpl = text;

    public void SetUseButtonCallback(Action callback) => UseButton.Clicked.Add(callback);

    public void SetCollectedAmount(int collected)
    {
        // A count of -2 becomes 0, which brings the ordinary buttons back.
        CollectedAmount = Math.Max(0, collected);
        UseButton.Caption?.Text = string.Format(CultureInfo.CurrentCulture, UseButtonTextPattern, CollectedAmount);
        UseButton.Node.Active = CollectedAmount > 0;
        DefaultButtonsHolder.Active = CollectedAmount == 0;
    }
}
