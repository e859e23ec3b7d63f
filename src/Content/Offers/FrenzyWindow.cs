/*
 * Builds the ticket window with its portrait, speech, timer and grid of packs, and shows it in two
 * gallery samples. Add registers the template under Path, and OffersFeature lists the window under
 * the same path. Sample opens it by that path, so it depends on Add, then fills it from the sample
 * store.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Odile offers the three doubled packs of tickets.</summary>
public static class FrenzyWindow
{
    public const string Path = "Windows/Frenzy";

    public static void Add()
    {
        Assets.Add(Path, () => new Template<AdsFrenzyPopupWindow>(Build));
        Gallery.Add("Windows/FrenzyBegins", (screen, _) => Sample(screen, frenzyBegins: true));
        Gallery.Add("Windows/FrenzyEnds", (screen, _) => Sample(screen, frenzyBegins: false));
    }

    private static AdsFrenzyPopupWindow Build()
    {
        var frame = Kit.Window("Frenzy", null, 960, 860, "", Topic.Shop);
        Kit.Portrait(
            Kit.Box("Portrait", frame.Body, Kit.TopLeft, 6, -6, 190, 190),
            "vip",
            Colours.Of(Rarity.Epic).Shine
        );
        var words = Kit.Band("Words", frame.Body, 14, 160, 234, 4);
        Kit.Bubble(words, key: "frenzy.says");
        var timer = Kit.Box("Timer", words, Kit.BottomRight, -30, -34, 260, 60);
        var time = Kit.Value(timer);
        time.Icons = "timer";
        var packs = Kit.Lines(Kit.Band("Packs", frame.Body, 246, 396), 0, 15, Align.Middle);
        // The rect of the packs serves twice: the doubled tickets are laid out in it, and it also
        // carries the grid component that holds them.
        return frame.Root.Add(
            new AdsFrenzyPopupWindow
            {
                CloseButton = frame.Close,
                HeaderText = frame.Title,
                TimerGO = timer,
                TimerText = time,
                AdsX2GridOffer = packs.Add(new FixedOffersShopGridOffer { Offers = ShopPanels.DoubledTickets(packs) }),
            }
        );
    }

    private static void Sample(Rect screen, bool frenzyBegins)
    {
        var offers = SampleStore.Open().Catalogue.Offers;
        var window = MainWindow.Open<AdsFrenzyPopupWindow>(Path, screen);
        // The catalogue mixes kinds of offers, so only skip-ad tickets are let through to this
        // window.
        foreach (var offer in offers.Where(offer => offer.AmountType == PurchaseAmountType.AdSkipTicket))
            window.AddSkipAdOffer(offer.ItemID, offer.Amount);
        window.SetTimer(1790);
        // The flag is all that differs between the two samples; offers and time are the same.
        window.SetFrenzyState(frenzyBegins);
    }
}
