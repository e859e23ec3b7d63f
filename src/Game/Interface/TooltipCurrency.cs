/*
 * Shows a currency's picture and count in a tooltip; null data leaves the former content standing.
 */
using Engine;

namespace Game;

public sealed class TooltipCurrency : Component
{
    public required Image CurrencyIcon { get; init; }
    public required Label ChanceText { get; init; }

    public void SetData(TooltipCurrencyData? data)
    {
        if (data is null)
            return;
        CurrencyIcon.Sprite = data.CurrencySprite;
        // A count of 3 gives "x3", 0 gives "x0", and -1 gives "???".
        ChanceText.Text = data.Count < 0 ? "???" : "x" + data.Count;
    }
}
