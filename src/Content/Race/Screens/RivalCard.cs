/*
 * Lays out the rival popup in one pass and hands its changing pieces to a BossView. Build stacks
 * bands down the window's body at fixed offsets (stage, name, two lines of text, stats, prizes)
 * and sets the battle button from the bottom. Labels start empty and are reached through the
 * view's fields. The view joins the overlay's node last, with its fields already set, and the
 * battle button is returned beside it with no handler attached.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The next rival: his truck, who he is, how strong, what a win brings, and the way into the battle.</summary>
internal static class RivalCard
{
    private const float TileWidth = 236;

    public static (BossView View, Button Fight) Build(Rect window, Image buttonPicture)
    {
        var overlay = RaceBlocks.Overlay("RivalCard", window);
        var frame = RaceBlocks.Window(overlay, 960, 1400, "race.rival");
        var body = frame.Body;
        var stage = Kit.Band("Stage", body, 0, 400);
        Kit.Icon(stage, "Kit/Meadow");
        var picture = Kit.Box("Picture", stage, Kit.Middle, 0, 4, 430, 430).Add(new Image { Catches = false });
        var rating = Kit.Box("Rating", stage, Kit.TopRight, -16, -16, 230, 80);
        Kit.Icon(Kit.Box("Power", rating, Kit.Left, 14, 0, 58, 58), "Icons/power");

        var stats = Kit.Band("Stats", body, 616, 170);
        var rewards = Kit.Band("Rewards", body, 804, 226);
        Kit.Surface(rewards, "Trough");
        var heading = Kit.Text(Kit.Fill("Title", rewards, 34, 480), TextStyle.Heading, "race.prize");
        heading.Align = Align.Middle;
        // Images holds the card's own picture first and the caller's buttonPicture second, so one
        // view has both at hand.
        var view = new BossView
        {
            Panel = overlay,
            CloseBossPanelBtn = frame.Close,
            Images = [picture, buttonPicture],
            SpriteHolder = RivalTrucks.Pictures,
            RateBgImg = Kit.Surface(rating, "PillBetter"),
            ReteBgHeight = RaceBlocks.Sprite("Kit/PillBetter"),
            ReteBgLow = RaceBlocks.Sprite("Kit/PillWorse"),
            RatingText = Kit.Text(Kit.Fill("Text", rating, 68, 18), TextStyle.Heading, "", Align.Middle),
            NameText = Kit.Text(Kit.Band("Name", body, 412, 58), TextStyle.Heading, "", Align.Middle),
            ParameterDesc1 = Kit.Text(Kit.Band("Who", body, 476, 56), TextStyle.Body, "", Align.Middle),
            ParameterDesc2 = Kit.Text(Kit.Band("Trick", body, 532, 56), TextStyle.Body, "", Align.Middle),
            ParameterHp = Tile(0),
            ParameterAtk = Tile(1),
            ParameterTop = Tile(2),
            OpenBossStatsPanelBtn = Kit.IconButton(
                Kit.Box("RivalStats", stats, Kit.Right, -16, 0, 110, 114),
                Paint.Lilac,
                "Icons/info"
            ),
            WinSmallButtons = Prize(Kit.Box("Small", rewards, Kit.Right, -250, 0, 200, 200), "WinSmall"),
            WinBigButtons = Prize(Kit.Box("Big", rewards, Kit.Right, -30, 0, 200, 200), "WinBig"),
        };
        var fight = Kit.Button(Kit.Box("Fight", body, Kit.Bottom, 0, 0, 460, 130), Paint.Green, "race.fight");
        return (overlay.Node.Add(view), fight);

        // Tiles step by 236 + 14 = 250, so places 0, 1 and 2 start at 0, 250 and 500 and the last
        // ends at 736. The rest of the band is left to the info button on the right.
        CarStatsViewMainPanel Tile(int place) =>
            RaceBlocks.StatTile(Kit.Box("Stat", stats, Kit.Left, place * (TileWidth + 14), 0, TileWidth, 170));
    }

    /// <summary>
    /// The result is ordered: the box itself, then its info button. The box name is also the end of
    /// a sprite path, so "WinSmall" loads "Rewards/WinSmall".
    /// </summary>
    private static Button[] Prize(Rect at, string box)
    {
        var picture = Kit.Fill("Box", at);
        var body = Kit.Fill("Picture", picture);
        Kit.Icon(body, "Rewards/" + box);
        return
        [
            RaceBlocks.Pressable(picture, body),
            Kit.IconButton(Kit.Box("Info", at, Kit.TopRight, 10, 0, 68, 72), Paint.Lilac, "Icons/info", 10),
        ];
    }
}
