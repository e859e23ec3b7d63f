/*
 * Builds the victory popup with two cards side by side, a small prize and a big one. Build makes
 * the cards first, then the lines of finds on them, then gathers the labels and info buttons into
 * a BattleRaceWinPanel. Line and Extra return the labels that the view needs, while the rest of
 * what they draw stays as it is made. The two claim buttons are returned beside the view, the big
 * one as a RewardAdButton, with no handlers attached here.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A win: the small box for nothing, or the big one for a video.</summary>
internal static class WinPanel
{
    private const float CardWidth = 452;
    private const float CardHeight = 900;
    private const float LineHeight = 98;

    public static (BattleRaceWinPanel View, Button TakeSmall, RewardAdButton TakeBig) Build(Rect window)
    {
        var overlay = RaceBlocks.Overlay("Win", window, 0.5f);
        Kit.Icon(Kit.Box("Rays", overlay.Node, Kit.Middle, 0, 420, 1700, 1700), "Kit/Rays", Colours.Highlight, 0.75f);
        var frame = Kit.Popup("Frame", overlay.Node, 1010, 1130, "race.win", Topic.Garage);
        // The view gets the overlay as its Panel and not this frame, so the frame itself is left
        // active inside it.
        frame.Root.Active = true;
        frame.Close.Node.Active = false; // only a box ends it
        var flag = Kit.Box("Flag", frame.Root, Kit.Top, 0, 230, 210, 210);
        Kit.Icon(flag, "Icons/derby");
        // Index 0 puts the flag before its siblings in the frame's root, although it is created
        // after them.
        flag.Index = 0;
        var body = frame.Body;
        Kit.Text(Kit.Band("Pick", body, -6, 60), TextStyle.Heading, "race.win.pick", Align.Middle);
        var small = Card(Kit.Box("Small", body, Kit.BottomLeft, 0, 0, CardWidth, CardHeight), Rarity.Rare, "WinSmall");
        var big = Card(Kit.Box("Big", body, Kit.BottomRight, 0, 0, CardWidth, CardHeight), Rarity.Legendary, "WinBig");
        var commonSmall = Line(small, 0, Rarity.Common);
        var rareSmall = Line(small, 1, Rarity.Rare);
        var commonBig = Line(big, 0, Rarity.Common);
        var rareBig = Line(big, 1, Rarity.Rare);
        var epicBig = Line(big, 2, Rarity.Epic);
        // The epic line, place 2, ends at 286 + 2 * 104 + 98 = 592, so the extras begin at 600. A
        // fourth line would cover them.
        var extras = Kit.Lines(Kit.Band("Extras", big, 600, 124, 10, 10), 0, 8, Align.Middle);
        var view = new BattleRaceWinPanel
        {
            Panel = overlay,
            CommonSmallCountLabel = commonSmall.Text,
            CommonBigCountLabel = commonBig.Text,
            RareChanceSmallLabel = rareSmall.Text,
            RareChanceBigLabel = rareBig.Text,
            EpicChanceBigLabel = epicBig.Text,
            ToCommonItemsInfoButtons = [commonSmall.Info, commonBig.Info],
            ToRareItemsInfoButtons = [rareSmall.Info, rareBig.Info],
            ToEpicItemsInfoButtons = [epicBig.Info],
            SoftRewardLabel = Extra(extras, "coins"),
            TokenRewardLabel = Extra(extras, "coffee"),
            TruckPartsRewardLabel = Extra(extras, "bolts"),
        };
        return (
            overlay.Node.Add(view),
            Kit.Button(ButtonPlace("TakeSmall", small), Paint.Green, "claim"),
            Kit.Video(ButtonPlace("TakeBig", big), new RewardAdButton(), "claim")
        );
    }

    private static Rect ButtonPlace(string name, Rect paper) => Kit.Box(name, paper, Kit.Bottom, 0, 14, 400, 124);

    private static Rect Card(Rect at, Rarity rarity, string box)
    {
        var paper = Kit.Card(at, rarity, footer: 10);
        Kit.Icon(Kit.Box("Glow", paper, Kit.Top, 0, 30, 420, 360), "Kit/Halo", Colours.Of(rarity).Shine, 0.8f);
        Kit.Icon(Kit.Box("Box", paper, Kit.Top, 0, -4, 284, 284), "Rewards/" + box);
        return paper;
    }

    /// <summary>The finds of one rarity; a tap lists them.</summary>
    private static (Label Text, Button Info) Line(Rect paper, int place, Rarity rarity)
    {
        var at = Kit.Band(rarity.ToString(), paper, 286 + place * (LineHeight + 6), LineHeight, 10, 10);
        var body = Kit.Fill("Face", at);
        Kit.Surface(body, "Card" + rarity);
        string name = rarity.ToString().ToLowerInvariant() + ".type";
        Kit.Text(Kit.Band("Rarity", body, 2, 42, 14, 14), TextStyle.Body, Colours.Of(rarity).Rim, name);
        var line = Kit.Fill("Line", body, 6, 6, 44, 12);
        Kit.Surface(line, "Paper");
        // The icon is a plain picture; the press belongs to the whole line, through the Pressable
        // returned below.
        Kit.Icon(Kit.Box("Info", body, Kit.TopRight, -8, -1, 44, 44), "Icons/info");
        var text = Kit.Text(Kit.Fill("Text", line, 4, 4), TextStyle.Small, "", Align.Middle);
        text.Colour = Colour.Hex(Colours.Ink);
        return (text, RaceBlocks.Pressable(at, body));
    }

    private static Label Extra(Rect row, string icon)
    {
        var at = new Rect(icon, row) { Extra = new(130, 124) };
        Kit.Surface(at, "Tile");
        Kit.Icon(Kit.Box("Icon", at, Kit.Top, 0, -4, 78, 78), "Icons/" + icon);
        return Kit.Text(Kit.Box("Amount", at, Kit.Bottom, 0, 2, 124, 42), TextStyle.Body, "", Align.Middle);
    }
}
