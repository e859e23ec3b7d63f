/*
 * Writes the starter pack's remaining time, percentage and price as they are given, so 150 reads
 * "150%"; the price must arrive already formatted as text.
 */
using Engine;

namespace Game;

public sealed class StarterPackOfferInShopPanel : ShopOfferPanel
{
    public required SimpleTimer Timer { get; init; }
    public required Label AdvertizerText { get; init; }
    public required Label PriceText { get; init; }

    public void SetTime(long seconds) => Timer.SetTime(seconds, null, true, TimeFormatter.TimeType.Hours);

    public void SetAdvertizer(int advertizer, string price)
    {
        AdvertizerText.Text = $"{advertizer}%";
        PriceText.Text = price;
    }
}
