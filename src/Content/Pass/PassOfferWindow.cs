/*
 * Lays out the special offer: the pack on a showcase at the top, the track's rewards in a trough
 * below, and the price with its discount at the foot. Build makes empty tiles and cells only;
 * their content arrives later through the window's own methods, as PassSamples shows. The reward
 * cells come from RewardTrack, so they match those of the pass.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The offer after the week: its pack, the rewards of the track, and one price.</summary>
internal static class PassOfferWindow
{
    public const string Path = "Windows/PassOffer";

    private const int Contents = 4;

    public static NewbieOffer Build()
    {
        var frame = Kit.Window("PassOffer", null, 960, 1400, "product.NewbiePassOffer", Topic.Towns);
        var top = Kit.Showcase(Kit.Band("Top", frame.Body, 0, 452), Rarity.Excellent, Kit.TopLeft, 140, -120);
        Kit.Icon(Kit.Box("Picture", top, Kit.TopLeft, 30, -10, 220, 220), "Rewards/sprouts");
        var text = Kit.Text(
            Kit.Band("Text", top, 20, 200, 276, 30),
            TextStyle.Heading,
            Colours.Of(Rarity.Excellent).Rim
        );
        text.Align = Align.Left;
        var pack = Kit.Lines(Kit.Band("Pack", top, 232, 190, 20, 20), 0, 18, Align.Middle);

        Kit.Text(Kit.Band("Heading", frame.Body, 466, 56), TextStyle.Heading, "pass.offer.track", Align.Middle);
        var trough = Kit.Band("Track", frame.Body, 530, 412);
        Kit.Surface(trough, "Trough");
        var cells = Kit.Lines(Kit.Fill("Cells", trough, 13, 13, 18, 13), 5, 16, Align.Middle);

        var sale = Kit.Box("Sale", frame.Body, Kit.Bottom, 0, 0, 892, 222);
        // Lies on the same strip at the top of the sale as the timer made further down, so only
        // one of the two can be read at a time.
        var lastChance = Kit.Box("LastChance", sale, Kit.Top, 0, 0, 520, 64);
        Kit.Badge(lastChance, Paint.Red, "specoffer.last");
        return frame.Root.Add(
            new NewbieOffer
            {
                CloseButton = frame.Close,
                DescText = text,
                Contents = [.. Enumerable.Range(0, Contents).Select(_ => Content(pack))],
                Rewards = [.. Enumerable.Range(0, RewardTrack.Rewards).Select(_ => Cell(cells))],
                Timer = Kit.Deadline(Kit.Box("Timer", sale, Kit.Top, 0, 0, 560, 64)),
                LastChance = lastChance,
                DiscountValueText = Kit.Burst(Kit.Box("Discount", sale, Kit.BottomLeft, 24, -10, 160, 160)),
                DiscountedPriceText = Kit.OldPrice(Kit.Box("Old", sale, Kit.BottomRight, -14, 40, 210, 56)),
                RealMoneyButton = Kit.RealPrice(Kit.Box("Buy", sale, Kit.Bottom, 0, 0, 420, 130)),
            }
        );
    }

    /// <summary>
    /// A cell without button or points, and with its picture set lower than on the track. Its width
    /// of 156 equals the foot that RewardTrack draws for the amount.
    /// </summary>
    private static NewbieRewards Cell(Rect cells) =>
        RewardTrack.Cell(new("Reward", cells) { Extra = new(156, 180) }, isClaimable: false, isOffer: true);

    private static (Node Tile, Image Picture, Label Count) Content(Rect pack)
    {
        var tile = new Rect("Content", pack) { Extra = new(190) };
        var count = Kit.RewardTile(tile, "Icons/star");
        // Single throws unless exactly one image below the tile has a node named "Icon", so
        // Kit.RewardTile must keep that name unique. Hidden images are searched as well.
        return (tile, tile.AllBelow<Image>(hiddenToo: true).Single(image => image.Node.Name == "Icon"), count);
    }
}
