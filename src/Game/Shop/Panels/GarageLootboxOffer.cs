/*
 * Gives the tooltip button and the box itself the same callback, so a tap on either does the same;
 * FreeButton is SecondaryButton under another name.
 */
using Engine;

namespace Game;

/// <summary>A box of finds for the garage.</summary>
public sealed class GarageLootboxOffer : ShopOfferPanel
{
    public required Button ToolTipButton { get; init; }
    public required Button SelfButton { get; init; }
    public Button? FreeButton => SecondaryButton;

    public void SetTooltipButtonsCallback(Action? callback)
    {
        ToolTipButton.SetOnlyListener(callback);
        SelfButton.SetOnlyListener(callback);
    }
}
