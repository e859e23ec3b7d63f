/*
 * Puts together the interface pieces that the garage screens share: the sprite set for each
 * rarity, the scrolling grid and the single cell. Grid hands Pressable to the GarageGrid as its
 * way of making cells; Pressable creates a sized Rect with a sounding button and passes it to
 * Cell, which builds the visible parts. Cell can also be called directly, without a button, for a
 * display that takes no presses.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The cells of finds, their grid, and what else the garage's window and panels share.</summary>
internal static class GarageCells
{
    public const float Side = 164;

    public static GarageItemSprites Sprites() =>
        new()
        {
            LvlBackCommon = Surface("CardCommon"),
            LvlBackRare = Surface("CardRare"),
            LvlBackEpic = Surface("CardEpic"),
            BonusBackCommon = Surface("Row"),
            BonusBackRare = Surface("Row"),
            BonusBackEpic = Surface("Row"),
            BonusBackDisable = Surface("Tile"),
            WindowBackCommon = Surface("CardCommon"),
            WindowBackRare = Surface("CardRare"),
            WindowBackEpic = Surface("CardEpic"),
            CloseBackCommon = Surface("ButtonRed"),
            CloseBackRare = Surface("ButtonRed"),
            CloseBackEpic = Surface("ButtonRed"),
            GreenButton = Surface("ButtonGreen"),
            GrayButton = Surface("ButtonGrey"),
            BlueButton = Surface("ButtonBlue"),
        };

    /// <summary>
    /// Names are relative to the Kit folder, so callers pass "Tile" and not a full path.
    /// </summary>
    public static Sprite Surface(string name) => Assets.Require<Sprite>("Kit/" + name);

    /// <summary>
    /// Adds the click sound and returns the same button, so the call can be nested. Every call adds
    /// another handler; a button passed twice would trigger the sound twice per click.
    /// </summary>
    public static Button Heard(Button button)
    {
        button.Clicked.Add(static () => AudioController.CallTrigger("AnyButtonClick"));
        return button;
    }

    public static GarageGrid Grid(Rect at)
    {
        // The list has to be set up first, because the ScrollView is fetched from the same Rect
        // below. The ! there only quiets the compiler: a missing view would be stored as null.
        Kit.List(at, GarageGrid.ItemsInRowCount, 10);
        var selection = Kit.Fill("Selection", at, -52, -52, -52, -52);
        Kit.Surface(selection, "Glow").Catches = false;
        selection.Active = false;
        return at.Add(
            new GarageGrid
            {
                Cell = new(Pressable),
                List = at.Get<ScrollView>()!,
                Selection = selection,
            }
        );
    }

    /// <summary>A cell that only shows.</summary>
    public static GarageInventoryElement Cell(Rect at, Button? button = null)
    {
        var ground = Kit.Surface(at, "Tile");
        // Only a cell with a button catches input; the decorative surfaces above it are set not
        // to, so they leave the press to the ground.
        ground.Catches = button is not null;
        var chosen = Kit.Fill("Chosen", at);
        Kit.Surface(chosen, "ButtonGreen").Catches = false;
        var outline = Kit.Icon(Kit.Fill("Outline", at, 26, 26, 26, 26), "Kit/Coin", 0xFFFFFF, 0.55f);
        var picture = Kit.Fill("Picture", at, 8, 8, 8, 14);
        Kit.Surface(picture, "Paper", 0xFFFFFF, 0.62f).Catches = false;
        var icon = Kit.Icon(Kit.Fill("Icon", picture, 2, 2, -2, 6), "Kit/Coin");
        var level = Kit.Box("Level", at, Kit.BottomLeft, 0, 0, 104, 40);
        Kit.Surface(level, "Plum").Catches = false;
        var mark = Kit.Icon(Kit.Box("Equipped", at, Kit.BottomRight, -2, 4, 54, 54), "Icons/check");
        var dot = (Rect)Kit.Dot(at);
        dot.Offset = new(-22);
        // The dot, the chosen overlay and the check mark start hidden, so a new cell looks empty
        // and unselected until its element is filled.
        dot.Active = false;
        chosen.Active = false;
        mark.Node.Active = false;
        return at.Add(
            new GarageInventoryElement
            {
                Background = ground,
                EmptyIcon = outline,
                Picture = picture,
                Icon = icon,
                LevelBackground = level,
                LevelText = Kit.Text(Kit.Fill("Text", level, 6, 6), TextStyle.Small, Colours.PlumRim),
                Sticker = dot,
                Equipped = mark.Node,
                EquippedOverlay = chosen,
                EmptyBG = Surface("Tile"),
                CommonBG = Surface("CardCommon"),
                RareBG = Surface("CardRare"),
                EpicBG = Surface("CardEpic"),
                Button = button,
            }
        );
    }

    private static GarageInventoryElement Pressable()
    {
        var at = new Rect("Find") { Extra = new(Side) };
        // The argument is evaluated first, so the button is already on the Rect when Cell starts
        // to build.
        return Cell(at, Heard(at.Add(new Button())));
    }
}
