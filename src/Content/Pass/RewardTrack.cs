/*
 * Draws the track of rewards and its single cells. Build lays down the card, the stems, the bar
 * and then the cells, and this order decides what covers what. Beside works out the places for
 * stems and cells alike, so the two stay in line. Cell also serves the offer window, where a
 * reward is only shown, and the windows of the pass take their space from Height.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The rewards stand above and below their bar by turns, so that all of them are in sight at once.</summary>
internal static class RewardTrack
{
    public const int Rewards = 10;
    public const float Height = 476;

    private const float Start = 22;
    /// <summary>
    /// Less than a cell's width, which works because neighbours stand on opposite sides. On one
    /// side cells are 162 apart and 150 wide, which leaves a gap of 12.
    /// </summary>
    private const float Step = 81;
    private const float CellWidth = 150;
    private const float CellHeight = 180;
    private const float OffBar = 38;

    /// <summary>On a card that is 932 wide.</summary>
    public static PassTrack Build(Rect at, Label points, bool isClaimable)
    {
        Kit.Surface(at, "Plate", Colours.Of(Topic.Towns).Face);
        Kit.Surface(Kit.Fill("Face", at, 0, 0, 0, 8), "Plate", Colours.Of(Topic.Towns).Shine);
        // Runs from 22 to 832. The last cell is centred on its end and reaches 907, within the
        // card's 932.
        var line = Kit.Box("Line", at, Kit.Left, Start, 4, Step * Rewards, 0);
        // Stems are 48 long while cells begin 38 from the middle, so each runs 10 under its cell.
        // The bar and the cells are made later and hide both ends.
        for (int place = 0; place < Rewards; place++)
            Kit.Surface(Beside(line, "Stem", place, 0, 12, OffBar + 10), "Plate", Colours.Row);

        var bar = Kit.Box("Bar", line, Kit.Left, -5, 0, Step * Rewards + 22, 40);
        Kit.Surface(bar, "GroovePlum");
        // The slider drives the inner rect, and the outer one keeps it within the groove's edge.
        // The sprout hangs on the right end of the inner rect, so it travels with the progress.
        var fill = Kit.Fill("Fill", Kit.Fill("Way", bar, 5, 17, 6, 5));
        Kit.Surface(Kit.Fill("Colour", fill, 0, -12), "Fill", Colours.Of(Paint.Green).Face);
        Kit.Icon(Kit.Box("Sprout", fill, Kit.Right, 32, 4, 64, 64), "Icons/sprouts");
        return new()
        {
            ProgressBar = bar.Add(new Slider { Fill = fill }),
            CurrentPointsText = points,
            Rewards =
            [
                .. Enumerable
                    .Range(0, Rewards)
                    .Select(place =>
                        Cell(Beside(line, "Reward" + (place + 1), place, OffBar, CellWidth, CellHeight), isClaimable)
                    ),
            ],
        };
    }

    public static NewbieRewards Cell(Rect at, bool isClaimable, bool isOffer = false)
    {
        var active = Kit.Surface(Kit.Fill("Active", at), "Row").Node;
        var ready = Kit.Surface(Kit.Fill("Ready", at), "CardLegendary").Node;
        var claimedGround = Kit.Surface(Kit.Fill("Ground", at), "Tile").Node;
        // Made last but moved to the bottom, so the active and ready looks cover it. It shows as
        // the ground once both are off.
        claimedGround.Index = 0;
        var picture = Kit.Icon(Kit.Box("Picture", at, Kit.Top, 0, isOffer ? -26 : -8, 118, 118), "Icons/star");
        // A claimable cell needs its foot for the points or the claim badge, so the amount moves
        // to a corner. Otherwise the amount takes the foot.
        var amount = isClaimable ? Corner(at) : Kit.Text(Foot(at, 0), TextStyle.Body, "", Align.Middle);

        var claimed = Kit.Fill("Claimed", at);
        Kit.Surface(Kit.Fill("Veil", claimed), "Tile", 0xFFFFFF, 0.55f);
        Kit.Icon(Kit.Box("Check", claimed, Kit.Bottom, 0, 8, 64, 64), "Icons/check");
        Label? points = null;
        Button? claim = null;
        // Without claiming, points and button stay null, and whoever fills the cell must allow for
        // that.
        if (isClaimable)
        {
            points = Kit.Text(Foot(active, 0), TextStyle.Body, "", Align.Middle);
            Kit.Badge(Foot(ready, -4), Paint.Green, "claim").SmallestSize = 22;
            // The whole ready card is the button, not just the badge at its foot.
            claim = ready.Add(new Button());
        }

        return at.Add(
            new NewbieRewards
            {
                Image = picture,
                ActiveState = active,
                ReadyState = ready,
                ClaimedState = claimed,
                ValueRewardsText = amount,
                ValuePointsText = points,
                ClaimButton = claim,
            }
        );
    }

    /// <summary>Over the picture; the pill comes and goes with its number.</summary>
    private static Label Corner(Rect cell)
    {
        var at = Kit.Box("Amount", cell, Kit.TopRight, -2, -84, 88, 42);
        // The pill lies above the ready card, so it must not catch the taps meant for the claim
        // button.
        Kit.Surface(at, "Plum").Catches = false;
        return Kit.Text(at, TextStyle.Small, Colours.PlumRim);
    }

    private static Rect Foot(Node cell, float below) =>
        Kit.Box("Foot", cell, Kit.Bottom, 0, 10 + below, CellWidth + 6, 48);

    /// <summary>
    /// Even places go above the line and odd ones below. The distance is measured to the near edge,
    /// so half the height is added: the first cell is centred at 81 and 38 + 90 = 128 up, the
    /// second at 162 and 128 down.
    /// </summary>
    private static Rect Beside(Rect line, string name, int place, float distance, float width, float height)
    {
        float side = place % 2 == 0 ? 1 : -1;
        return new(name, line)
        {
            AnchorMin = Kit.Left,
            AnchorMax = Kit.Left,
            Offset = new(Step * (place + 1), side * (distance + height / 2)),
            Extra = new(width, height),
        };
    }
}
