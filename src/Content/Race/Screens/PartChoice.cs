/*
 * Lays out the drawer that compares a truck part with the one it would replace, and the question
 * that can follow a rejection. Build calls Side twice with mirrored insets, so that one routine
 * makes both cards, and hands them with the two answer buttons to a SelectItemPanel. Confirmation
 * makes an overlay of its own on the same window, so it does not depend on the drawer's node.
 * Nothing here reacts to presses or fills in values; the components that are returned hold the
 * references for that.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The old part and the new one side by side, below the truck; and the question after a plainly bad choice.</summary>
internal static class PartChoice
{
    private const float CardWidth = 488;
    /// <summary>
    /// The drawer is 1048 wide, so insets of 28 and 532 leave 1048 - 28 - 532 = 488, which is
    /// CardWidth. Cards and buttons line up only while these three numbers agree; the gap in the
    /// middle is 532 - 516 = 16.
    /// </summary>
    private const float Beside = 532;
    /// <summary>
    /// The buttons stand 30 above the lower edge and are 118 high, so they end at 148 and the cards
    /// begin 14 above them.
    /// </summary>
    private const float AboveButtons = 162;
    private const float Inside = 28;
    private const int PerkRows = 4; // two epic parts without a perk in common

    public static SelectItemPanel Build(Rect window)
    {
        var drawer = RaceBlocks.Drawer("Choice", window, 930); // with all rows; it is only as high as the new part's need
        var root = (Rect)drawer.Node;
        // Drawer leaves its root active, unlike Overlay, so the panel has to be hidden here.
        root.Active = false;
        var old = Side(Kit.Fill("Old", root, Inside, Beside, 26, AboveButtons), isNew: false);
        var fresh = Side(Kit.Fill("New", root, Beside, Inside, 26, AboveButtons), isNew: true);
        // Centred on the 16 wide gap between the cards, so it overlaps each of them by (84 - 16) /
        // 2 = 34.
        Kit.Icon(Kit.Box("Arrow", root, Kit.Top, 0, -170, 84, 84), "Icons/change");
        var count = Kit.Box("Left", root, Kit.TopLeft, Inside, 88, 180, 76);
        return root.Add(
            new SelectItemPanel
            {
                TweenHolderSimplePanel = drawer,
                SelectItemViewOld = old,
                SelectItemViewNew = fresh,
                LootCount = count,
                LootCountText = Kit.Counter(count, "Icons/bolts"),
                RejectButton = Kit.Button(
                    Kit.Box("Reject", root, Kit.BottomLeft, Inside, 30, CardWidth, 118),
                    Paint.Lilac,
                    "race.reject"
                ),
                AcceptButton = Kit.Button(
                    Kit.Box("Accept", root, Kit.BottomRight, -Inside, 30, CardWidth, 118),
                    Paint.Green,
                    "race.accept"
                ),
            }
        );
    }

    public static ConfirmChoosePanel Confirmation(Rect window)
    {
        var overlay = RaceBlocks.Overlay("Confirmation", window);
        var (body, title) = Kit.Demand("Frame", overlay.Node, 880, 500);
        // Demand is given no text key, so the title gets its words from this component, which
        // holds the label.
        title.Node.Add(new TextLocalizationComponent("race.confirm.title", title));
        Kit.Portrait(Kit.Box("Cargo", body, Kit.TopLeft, 0, -6, 176, 176), "cargo");
        Kit.Text(Kit.Band("Text", body, 0, 190, 206), TextStyle.Body, "race.confirm.text");
        return overlay.Node.Add(
            new ConfirmChoosePanel
            {
                Panel = overlay,
                InsistButton = Kit.Button(
                    Kit.Box("Insist", body, Kit.BottomLeft, 0, 0, 380, 118),
                    Paint.Lilac,
                    "race.confirm.insist"
                ),
                ThinkButton = Kit.Button(
                    Kit.Box("Think", body, Kit.BottomRight, 0, 0, 380, 118),
                    Paint.Green,
                    "race.confirm.think"
                ),
            }
        );
    }

    /// <summary>
    /// Builds one card inside the given rect. The flag decides more than colour: the new side has a
    /// fixed heading, rows that fit their content and a rating pill, while the old side has an
    /// empty heading, passed on as OldEmptyTxt, and no rating.
    /// </summary>
    private static SelectItemView Side(Rect at, bool isNew)
    {
        var card = Kit.Surface(at, "CardCommon");
        var head = Kit.Text(
            Kit.Band("Head", at, 8, 58, 16, 16),
            TextStyle.Number,
            Colours.Outline,
            isNew ? "race.new" : ""
        );
        var paper = Kit.Fill("Paper", at, 10, 10, 70, 18);
        Kit.Surface(paper, "Paper");
        var stage = Kit.Band("Stage", paper, 0, 220);
        Kit.Icon(
            Kit.Box("Glow", stage, Kit.Middle, 0, 0, 400, 260),
            "Kit/Halo",
            isNew ? Colours.Highlight : Colours.Tile
        );
        var picture = Kit.Box("Picture", stage, Kit.Middle, 0, 0, 226, 226).Add(new Image { Catches = false });
        var badge = Kit.Box("Level", stage, Kit.TopLeft, 10, -10, 80, 70);
        // Six rows of 52 with five gaps of 5 need 337. The drawer's 930 leaves exactly that: 742
        // for the card, 654 for the paper, then 654 - 306 - 11 = 337. Another row needs a higher
        // drawer.
        var rows = Kit.Lines(Kit.Fill("Rows", paper, 10, 10, 306, 11), gap: 5, fits: isNew);
        return at.Add(
            new SelectItemView
            {
                HeaderImg = card,
                HeaderSprites = RaceBlocks.Cards,
                OldEmptyTxt = isNew ? null : head,
                Image = picture,
                EmptySprites = Enum.GetValues<ItemType>().ToDictionary(slot => slot, RaceBlocks.EmptySlot),
                LvlImg = Kit.Surface(badge, "CardCommon"),
                LvlSprites = RaceBlocks.Cards,
                LvlTxt = Kit.Text(Kit.Fill("Text", badge, 4, 4, 0, 8), TextStyle.Number),
                NameTxt = Kit.Text(Kit.Band("Name", paper, 218, 48, 6, 6), TextStyle.Body, "", Align.Middle),
                RarityTxt = Kit.Text(Kit.Band("Rarity", paper, 262, 38, 6, 6), TextStyle.Small, "", Align.Middle),
                Hp = Row(),
                Atk = Row(),
                Params = [.. Enumerable.Range(0, PerkRows).Select(_ => Row())],
                Rating = isNew ? Rating(Kit.Box("Rating", stage, Kit.TopRight, 16, -8, 186, 68)) : null,
            }
        );

        // Each call appends a row to the list, so the order of the initialiser above is the order
        // on screen: Hp, Atk, then the perks.
        CarStatsViewSelectPanel Row() => RaceBlocks.ComparedRow(Kit.Row("Stat", 52, rows));
    }

    private static RatingChange Rating(Rect at) =>
        at.Add(
            new RatingChange
            {
                BtnRateImg = Kit.Surface(at, "PillBetter"),
                BattleRateTxt = Kit.Text(Kit.Fill("Text", at, 12, 10), TextStyle.Body, "", Align.Middle),
                HightSprite = RaceBlocks.Sprite("Kit/PillBetter"),
                LowSprite = RaceBlocks.Sprite("Kit/PillWorse"),
                GreenColor = Colour.Hex(Colours.Of(Paint.Green).Rim),
                RedColor = Colour.Hex(Colours.Worse),
            }
        );
}
