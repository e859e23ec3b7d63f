/*
 * Builds the champion's offer window from Kit parts and hands the pieces to a ChampionOfferPanel,
 * which the game then fills. Add only registers a template under Path, with Build as the recipe.
 * Everything sits in one frame of fixed size, so positions and heights have to be changed
 * together.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Zora has her say above the part; what comes with it and the price stand below.</summary>
internal static class ChampionWindow
{
    public const string Path = "Windows/Champion";

    public static void Add() => Assets.Add(Path, () => new Template<ChampionOfferPanel>(Build));

    private static ChampionOfferPanel Build()
    {
        var frame = Kit.Window("Champion", null, 960, 1380, "", Topic.Garage);
        var body = frame.Body;
        Kit.Portrait(Kit.Box("Zora", body, Kit.TopLeft, 0, -14, 190, 190), "champion");
        Kit.Bubble(Kit.Band("Words", body, 30, 164, 226), key: "champion.words");

        uint rim = Colours.Of(Rarity.Tempered).Rim;
        // The bands follow one another down the body: the words end at 194, the showcase runs from
        // 224 to 784, and the rewards begin at 802. A taller showcase would run into the rewards.
        var showcase = Kit.Showcase(Kit.Band("Showcase", body, 224, 560), Rarity.Tempered, Kit.Middle, 0, 30);
        var card = Kit.Box("Card", showcase, Kit.Middle, 0, 36, 420, 420);
        var icon = Kit.Icon(Kit.Fill("Part", card, 10, 10, 0, 20), "Icons/spanner");
        // This text lies on the card and becomes the CountText of its reward panel below.
        var kind = Kit.Value(Kit.Box("Kind", card, Kit.Bottom, 0, 0, 400, 56));
        var row = Kit.Lines(Kit.Band("Rewards", body, 802, 124), 0, 20, Align.Middle);
        // The panel finds its parts only through these properties, so a piece that is built but
        // not assigned here is out of its reach.
        return frame.Root.Add(
            new ChampionOfferPanel
            {
                CloseButton = frame.Close,
                ItemNameHeaderText = frame.Title,
                ItemIconImage = icon,
                RewardCard = card.Add(new RewardCardWithTooltipPanel { CountText = kind }),
                ItemNameText = Kit.Text(Kit.Box("Name", showcase, Kit.Bottom, 0, 20, 820, 64), TextStyle.Number, rim),
                OfferGarageItemTooltipButton = Kit.IconButton(
                    Kit.Box("Info", showcase, Kit.TopRight, -22, -20, 96, 100),
                    Paint.Lilac,
                    "Icons/info"
                ),
                HardItemReward = Extra(row),
                TruckPartsItemReward = Extra(row),
                Timer = Kit.Deadline(Kit.Box("Timer", body, Kit.Bottom, 0, 156, 560, 64)),
                DiscountValueText = Kit.Burst(Kit.Box("Discount", body, Kit.BottomLeft, 24, -10, 160, 160)),
                DiscountedPriceText = Kit.OldPrice(Kit.Box("Old", body, Kit.BottomRight, -14, 40, 210, 56)),
                RealMoneyButton = Kit.RealPrice(Kit.Box("Buy", body, Kit.Bottom, 0, 0, 420, 130)),
            }
        );
    }

    private static CurrencyItemPanel Extra(Rect row)
    {
        // Two tiles of 436 take 872 of the window's 960, and the height of 124 is that of the row.
        // A wider tile or a third one wouldn't fit.
        var at = new Rect("Reward", row) { Extra = new(436, 124) };
        Kit.Surface(at, "Tile");
        var amount = Kit.Amount(Kit.Fill("Amount", at, 16, 16, 0, 4), TextStyle.Reward);
        return at.Add(new CurrencyItemPanel { CountText = amount });
    }
}
