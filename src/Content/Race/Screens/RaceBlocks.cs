/*
 * Supplies the shared sprites, panels and stat rows from which the race screens are put together.
 * Overlay and Drawer make the two kinds of panel, one that fades over a dimmer and one that slides
 * up, and both return the TweenHolderSimplePanel whose node the caller fills. Window puts a framed
 * window on an overlay. The stat builders draw into a rect that the caller has placed and return a
 * component that refers to the drawn pieces, starting with the hp icon and empty texts.
 */
using Engine;
using Game;

namespace Content;

/// <summary>What several of the Derby's panels are made of.</summary>
internal static class RaceBlocks
{
    private const float SlideTime = 0.25f;
    /// <summary>
    /// Added to a drawer's height for its hidden position. The strip of 666 is shifted by 726;
    /// since it rests 14 above the lower edge, its top then lies 46 below it.
    /// </summary>
    private const float SlideBeyond = 60;

    /// <summary>The cards, and badges, of parts.</summary>
    public static RaritySprites Cards =>
        new(Sprite("Kit/CardCommon"), Sprite("Kit/CardRare"), Sprite("Kit/CardEpic"), Sprite("Kit/CardTempered"));

    /// <summary>
    /// The id and the icon's file name differ for one stat: "attack" is looked up as "atk" but
    /// drawn from Icons/attack. Other stats use one name for both. Each read builds a new holder.
    /// </summary>
    public static SpriteHolderbyId StatIcons =>
        new(
            RaceIcons.Stats.Select(stat => new SpriteByIdHolder(
                stat.Item1 == "attack" ? "atk" : stat.Item1,
                Sprite("Icons/" + stat.Item1)
            ))
        );

    public static Sprite Sprite(string path) => Assets.Require<Sprite>(path);

    /// <summary>
    /// The enum's name is the file name in lower case, so ItemType.Engine gives Icons/engine. A new
    /// slot therefore needs an icon of that name. The invariant form keeps the path the same
    /// whatever the player's language.
    /// </summary>
    public static Sprite EmptySlot(ItemType slot) => Sprite("Icons/" + slot.ToString().ToLowerInvariant());

    /// <summary>Covers the race window with a dimmer, and shows the windows that are put on it.</summary>
    public static TweenHolderSimplePanel Overlay(string name, Rect window, float darkness = 0.4f)
    {
        // The root starts inactive, so an overlay and whatever is put on it stay unseen until the
        // panel is opened. Callers add their content to the Node of the returned panel.
        var root = Kit.Fill(name, window);
        root.Active = false;
        root.Add(new Group());
        root.Add(new UITweenHolder());
        root.Add(new CanvasGroupTweenFade { FadeInDuration = 0.15f, FadeOutDuration = 0.2f });
        Kit.Dimmer(root, darkness);
        return root.Add(new TweenHolderSimplePanel());
    }

    public static Frame Window(TweenHolderSimplePanel overlay, float width, float height, string titleKey)
    {
        // The frame itself is switched on for good, so that the overlay's node alone decides
        // whether the window is seen.
        var frame = Kit.Window("Frame", overlay.Node, width, height, titleKey, Topic.Garage);
        frame.Root.Active = true;
        return frame;
    }

    /// <summary>A panel that slides in from the lower edge and leaves the road in sight.</summary>
    public static TweenHolderSimplePanel Drawer(string name, Rect window, float height)
    {
        // Rests 14 above the lower edge and stays active; a caller that wants it closed at first
        // must switch the node off, as PartChoice does.
        var root = Kit.Box(name, window, Kit.Bottom, 0, 14, 1048, height);
        // The negative insets let the shadow reach past the panel, 66 at each side. It must not
        // catch presses, or it would take those meant for things beside the drawer.
        Kit.Surface(Kit.Fill("Shadow", root, -66, -66, -48, -84), "Shadow").Catches = false;
        Kit.Surface(Kit.Fill("Panel", root), "Panel");
        root.Add(new UITweenHolder());
        root.Add(
            new PositionUITween
            {
                Offset = new(0, -height - SlideBeyond),
                Duration = SlideTime,
                Easing = Ease.OutQuad,
            }
        );
        return root.Add(new TweenHolderSimplePanel());
    }

    /// <summary>Icon and value on a pill.</summary>
    public static CarStatsViewMainPanel Chip(Rect at)
    {
        // The sizes follow the rect's height, which must be known by now: at 60 high the icon is
        // 62 square and the value starts 60 from the left. The Top layer covers the whole pill and
        // is handed over as a node, to be switched as one.
        Kit.Surface(at, "Pill", Colours.Tile);
        var top = Kit.Surface(Kit.Fill("Top", at), "Pill", Colours.Highlight);
        return at.Add(
            new CarStatsViewMainPanel
            {
                IsTopImg = top.Node,
                StatsSprites = StatIcons,
                StatsImg = Kit.Icon(Kit.Box("Icon", at, Kit.Left, 2, 0, at.Height + 2, at.Height + 2), "Icons/hp"),
                StatsValueTxt = Kit.Text(Kit.Fill("Value", at, at.Height, 10), TextStyle.Body, "", Align.Middle),
            }
        );
    }

    /// <summary>Icon, name and value, one above the other; 170 high.</summary>
    public static CarStatsViewStatPanel StatTile(Rect at) =>
        at.Add(
            new CarStatsViewStatPanel
            {
                StatBack = Kit.Surface(at, "Row"),
                BaseSprite = Sprite("Kit/Row"),
                TopSprite = Sprite("Kit/CardLegendary"),
                StatsSprites = StatIcons,
                StatsImg = Kit.Icon(Kit.Box("Icon", at, Kit.Top, 0, -8, 70, 70), "Icons/hp"),
                StatsNameTxt = Kit.Text(Kit.Band("Name", at, 74, 38, 6, 6), TextStyle.Small, "", Align.Middle),
                StatsValueTxt = Kit.Text(Kit.Band("Value", at, 108, 50, 6, 6), TextStyle.Heading, "", Align.Middle),
            }
        );

    /// <summary>Icon, name and value in a line.</summary>
    public static CarStatsViewStatPanel StatRow(Rect at)
    {
        // The label is made before the component so that its colour can be changed;
        // TextStyle.Small alone would not give it the ink colour.
        var name = Kit.Text(Kit.Fill("Name", at, 84, 128, 0, 6), TextStyle.Small);
        name.Colour = Colour.Hex(Colours.Ink);
        return at.Add(
            new CarStatsViewStatPanel
            {
                StatBack = Kit.Surface(at, "Row"),
                BaseSprite = Sprite("Kit/Row"),
                TopSprite = Sprite("Kit/CardLegendary"),
                StatsSprites = StatIcons,
                StatsImg = Kit.Icon(Kit.Box("Icon", at, Kit.Left, 12, 3, 66, 66), "Icons/hp"),
                StatsNameTxt = name,
                StatsValueTxt = Kit.Text(
                    Kit.Box("Value", at, Kit.Right, -16, 3, 116, 50),
                    TextStyle.Body,
                    "",
                    Align.Right
                ),
            }
        );
    }

    /// <summary>The same, lower, with room for an arrow before the value.</summary>
    public static CarStatsViewSelectPanel ComparedRow(Rect at) =>
        at.Add(
            new CarStatsViewSelectPanel
            {
                StatBack = Kit.Surface(at, "Tile"),
                BasicSprite = Sprite("Kit/Tile"),
                AtkSprite = Sprite("Kit/TilePerk"),
                ResistanceSprite = Sprite("Kit/TileResistance"),
                StatsSprites = StatIcons,
                StatsImg = Kit.Icon(Kit.Box("Icon", at, Kit.Left, 8, 0, 52, 52), "Icons/hp"),
                StatsNameTxt = Kit.Text(Kit.Fill("Name", at, 68, 160), TextStyle.Small),
                StatsValueTxt = Kit.Text(
                    Kit.Box("Value", at, Kit.Right, -14, 0, 160, 50),
                    TextStyle.Body,
                    "",
                    Align.Right
                ),
            }
        );

    /// <summary>Lets a picture or a row be pressed.</summary>
    public static Button Pressable(Rect at, Rect body)
    {
        // The image has no picture: it is there to catch presses over the whole rect, which the
        // button on the same node needs. The body is the part that sinks, and may be another rect
        // than the one pressed.
        at.Add(new Image());
        return Kit.Sinking(at.Add(new Button()), body);
    }
}
