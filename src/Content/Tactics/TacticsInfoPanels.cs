/*
 * Builds two popups that lie over the packs window, each on its own hidden dimming layer from
 * TacticsReveals.Layer. Chances makes a pager and a fixed set of strips; Ladder makes a picture of
 * the present and the next amount with a bar below. Both only lay out nodes and hand them to a
 * panel component, so texts such as the level, chances and amounts start empty and are filled
 * through that component.
 */
using Engine;
using Game;

namespace Content;

/// <summary>What the two info buttons of the packs tell: the chest's chances, and how the video's pack grows.</summary>
internal static class TacticsInfoPanels
{
    /// <summary>
    /// Sets both how many strips each rarity gets and how many star nodes each strip holds, so the
    /// two stay in step.
    /// </summary>
    private const int MostStars = 2;

    public static TacticalChestDropChancesPanel Chances(Rect parent)
    {
        var root = TacticsReveals.Layer("Chances", parent, 0.55f);
        var frame = TacticsPacksPanel.Raised(Kit.Popup("Popup", root, 820, 1230, "chances.tactics", Topic.Garage));
        var pager = Kit.Band("Pager", frame.Body, 0, 100);
        var previous = Kit.Button(Kit.Box("Previous", pager, Kit.Left, 0, 0, 124, 100), Paint.Lilac);
        var next = Kit.Button(Kit.Box("Next", pager, Kit.Right, 0, 0, 124, 100), Paint.Lilac);
        // The top inset of 122 clears the pager, which is 100 high, and leaves a gap of 22.
        var list = Kit.Lines(Kit.Fill("Strips", frame.Body, 0, 0, 122), 1, 10);
        // Strips are made for each pair of rarity and star count, rarity outermost: one star and
        // two stars of the first rarity, then the same for the next. A new rarity in the enum adds
        // two strips of 86 to the list, so check that the popup still has room.
        return root.Add(
            new TacticalChestDropChancesPanel
            {
                CloseButton = frame.Close,
                LevelText = Kit.Text(Kit.Fill("Level", pager, 134, 134), TextStyle.Heading, "", Align.Middle),
                PrevLvlButton = previous,
                PrevLvlArrow = Arrow(previous, 180),
                NextLvlButton = next,
                NextLvlArrow = Arrow(next, 0),
                ChancesStrips =
                [
                    .. from rarity in Enum.GetValues<Enums.TruckTacticsRarity>()
                    from stars in Enumerable.Range(1, MostStars)
                    select Strip(list, rarity, stars),
                ],
            }
        );
    }

    public static TruckTacticsRewardInfoPanel Ladder(Rect parent)
    {
        var root = TacticsReveals.Layer("Ladder", parent, 0.55f);
        var frame = TacticsPacksPanel.Raised(Kit.Popup("Popup", root, 820, 720, "ladder.tactics", Topic.Garage));
        var body = frame.Body;
        Kit.Text(Kit.Band("Text", body, 0, 130), TextStyle.Body, "ladder.desc.tactics", Align.Middle);
        var packs = Kit.Band("Packs", body, 140, 330);
        Kit.Icon(Kit.Box("Arrow", packs, Kit.Middle, 0, 0, 110, 110), "Icons/change");
        var (bar, progress) = Kit.TextBar(
            Kit.Box("Bar", body, Kit.Bottom, 0, 0, body.Width, 64),
            Colours.Of(Paint.Violet).Shine
        );
        // The bar returned by TextBar is the filling image, so the ProgressBar component goes on
        // its parent, which must exist.
        return root.Add(
            new TruckTacticsRewardInfoPanel
            {
                CloseButton = frame.Close,
                CurrentAmountText = Amount(Kit.Box("Now", packs, Kit.Left, 0, 0, 290, 330), 200),
                NextAmountText = Amount(Kit.Box("Next", packs, Kit.Right, 0, 0, 290, 330), 260),
                ProgressText = progress,
                ProgressBar = bar.Node.Parent!.Add(new ProgressBar { FillImg = bar }),
            }
        );
    }

    private static Label Amount(Rect at, float side)
    {
        Kit.Surface(at, "Tile");
        Kit.Icon(Kit.Box("Pack", at, Kit.Middle, 0, 36, side, side), "Tactics/videoPack");
        return Kit.Amount(Kit.Box("Count", at, Kit.Bottom, 0, 8, 260, 84), TextStyle.Reward);
    }

    /// <summary>
    /// One picture serves both directions: the previous button turns it by 180 degrees, the next
    /// button by 0. The node is returned apart from its button because the panel holds both.
    /// </summary>
    private static Node Arrow(Button button, float turn)
    {
        var arrow = Kit.Box("Arrow", button.Face!.Node, Kit.Middle, 0, 4, 72, 72);
        arrow.LocalAngles = new(0, 0, turn);
        return Kit.Icon(arrow, "Icons/change").Node;
    }

    private static TacticalChestChanceStrip Strip(Rect list, Enums.TruckTacticsRarity rarity, int stars)
    {
        var look = TacticsCard.Look(rarity);
        var row = Kit.Row("Strip", 86, list);
        Kit.Surface(row, "Card" + look);
        var name = Kit.Text(Kit.Fill("Rarity", row, 150, 220, 0, 8), TextStyle.Number, Colours.Of(look).Rim);
        name.Align = Align.Left;
        var chance = Kit.Box("Chance", row, Kit.Right, -12, 4, 190, 58);
        Kit.Surface(chance, "Paper");
        // Each strip gets both star nodes whatever its count; StarsCount tells the component how
        // many apply to this strip.
        return row.Add(
            new TacticalChestChanceStrip
            {
                Rarity = rarity,
                StarsCount = stars,
                RarityLabel = name,
                ChanceText = Kit.Text(Kit.Fill("Text", chance), TextStyle.Heading, "", Align.Middle),
                Stars = [.. Enumerable.Range(0, MostStars).Select(Star)],
            }
        );

        // Stars start at 16 and 70 from the left. The step of 54 is less than their width of 62,
        // so neighbours overlap by 8.
        Node Star(int place) => Kit.Icon(Kit.Box("Star", row, Kit.Left, 16 + 54 * place, 4, 62, 62), "Icons/star").Node;
    }
}
