/*
 * Builds two separate pieces of the truck strip, each attached to the rect that the caller passes
 * in. Summary sets a power plate at the left and two rows of three chips beside it; Slots makes a
 * grid with a card for each ItemType. Both only create the pieces and hand them to their views,
 * with texts still without values. Slot relies on Slots having laid out the grid first, since it
 * gives its card a size but no position.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The truck as the strip shows it: its stats in brief, and its six parts.</summary>
internal static class TruckStrip
{
    private const int Columns = 3;
    private const int MostStars = 2;
    private const float SlotWidth = 324;
    private const float SlotHeight = 122;
    private const float ChipWidth = 196;

    public static RacePlayerBasicStaticView Summary(Rect at)
    {
        var power = Kit.Box("Power", at, Kit.Left, 0, 0, 256, 108);
        Kit.Surface(power, "Plum");
        Kit.Text(Kit.Band("Name", power, 8, 38, 20, 20), TextStyle.Small, Colours.PlumRim, "race.power");
        return at.Add(
            new RacePlayerBasicStaticView
            {
                TotalPower = Kit.Text(Kit.Band("Value", power, 42, 56, 16, 16), TextStyle.Number, Colours.PlumRim),
                Hp = Chip(0, 0),
                Atk = Chip(1, 0),
                Speed = Chip(2, 0),
                TopPerks = [Chip(0, 1), Chip(1, 1), Chip(2, 1)],
            }
        );

        // Columns step by 196 + 10 = 206 from 272, which is 16 past the power plate: 272, 478 and
        // 684, the last ending at 880. Row 1 starts 64 down, 10 below the 54 of row 0.
        CarStatsViewMainPanel Chip(int column, int row) =>
            RaceBlocks.Chip(
                Kit.Box("Stat", at, Kit.TopLeft, 272 + column * (ChipWidth + 10), -row * 64, ChipWidth, 54)
            );
    }

    public static ItemsHolder Slots(Rect at)
    {
        Kit.Lines(at, Columns, 12);
        // The cards follow the values of ItemType, so a new value adds a card here by itself; it
        // also needs a picture from RaceBlocks.EmptySlot.
        return at.Add(new ItemsHolder { Items = [.. Enum.GetValues<ItemType>().Select(slot => Slot(at, slot))] });
    }

    private static ItemView Slot(Rect grid, ItemType slot)
    {
        var at = new Rect(slot.ToString(), grid) { Extra = new(SlotWidth, SlotHeight) };
        var card = Kit.Surface(at, "CardCommon");
        // The paper is 122 - 7 - 13 = 102 high, so the picture of 108 stands out a little above
        // and below it.
        var paper = Kit.Fill("Paper", at, 7, 7, 7, 13);
        Kit.Surface(paper, "Paper");
        var picture = Kit.Box("Picture", paper, Kit.Left, -4, 0, 108, 108).Add(new Image { Catches = false });
        var badge = Kit.Box("Level", at, Kit.TopRight, 4, 8, 56, 46);
        var stars = Kit.Lines(Kit.Box("Stars", at, Kit.TopRight, -54, 6, 80, 36), 0, -6, Align.Right);
        var name = Kit.Text(Kit.Fill("Name", paper, 98, 8, 24), TextStyle.Small, "", Align.Middle);
        name.Colour = Colour.Hex(Colours.Ink);
        var cards = RaceBlocks.Cards;
        return at.Add(
            new ItemView
            {
                ItemType = slot,
                Card = card,
                Cards = cards,
                Image = picture,
                BaseSprite = RaceBlocks.EmptySlot(slot),
                Name = name,
                LvlBackground = Kit.Surface(badge, "CardCommon"),
                LvlText = Kit.Text(Kit.Fill("Text", badge, 2, 2, 0, 6), TextStyle.Small, Colours.Outline),
                CommonBackground = cards.Common,
                RareBackground = cards.Rare,
                EpicBackground = cards.Epic,
                Stars =
                [
                    .. Enumerable
                        .Range(0, MostStars)
                        .Select(_ => Kit.Icon(new Rect("Star", stars) { Extra = new(36) }, "Icons/star").Node),
                ],
            }
        );
    }
}
