using Engine;

namespace Game;

/// <summary>A currency that a box may hold. A negative count is not told.</summary>
public sealed class TooltipCurrencyData(Sprite? currencySprite, int count)
{
    public Sprite? CurrencySprite { get; set; } = currencySprite;
    public int Count { get; set; } = count;
}
