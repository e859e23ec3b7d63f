/*
 * Adds the champion's offer window to the game and two sample pictures to the gallery, one of the
 * whole offer and one of a part's tooltip. Windows names the window by the path under which
 * ChampionWindow.Add registers its template. The pictures are filled with made-up items and a
 * stage from the sample store, so they need no race.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Zora's offer after a lost race.</summary>
internal sealed class ChampionFeature : Feature
{
    public override IEnumerable<MainWindow> Windows => [MainWindow.Of<ChampionOfferPanel>(ChampionWindow.Path)];

    public override void Add()
    {
        ChampionWindow.Add();
        Gallery.Add("Windows/Champion", (screen, _) => Offer(screen));
        Gallery.Add("Tooltips/Part", (screen, _) => Tooltip(screen));
    }

    /// <summary>
    /// One name serves as both the item's ID and its picture: Fender gives fender_tempered_offer,
    /// and TruckParts.Pictures is asked for that sprite.
    /// </summary>
    private static Item Sample(ItemType slot)
    {
        string name = slot.ToString().ToLowerInvariant() + "_tempered_offer";
        var values = new ItemData(name)
        {
            ClearHP = 12_480,
            ClearDamage = 936,
            Stun = 7.5f,
        };
        return new(slot, values, 1, TruckParts.Pictures.GetSprite(name), 1, 5, ItemRarity.Tempered, "24");
    }

    private static void Offer(Rect screen)
    {
        var offer = SampleStore.Open().Catalogue.SpecialOffers["ChampionRizozor03"];
        var window = MainWindow.Open<ChampionOfferPanel>(ChampionWindow.Path, screen);
        window.SetOfferItem(offer.ItemID, Sample(ItemType.Fender));
        foreach (var reward in offer.StageContentData)
            window.SetData(reward);
        window.SetDiscountedPriceText(offer.Advertiser, "3 €");
        window.SetTimer(85_330);
    }

    private static void Tooltip(Rect screen)
    {
        var window = MainWindow.Open<TooltipWindow>("Windows/Tooltips", screen);
        // The tooltip is filled before it is opened.
        window.GetOfferGarageItemTooltip().SetItemData(Sample(ItemType.Charger), 4260);
        window.OpenOfferGarageItemTooltip();
    }
}
