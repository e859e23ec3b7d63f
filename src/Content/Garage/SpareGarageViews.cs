/*
 * Registers two views as templates, a cell for one find and a window that lists a box's contents
 * in a single text. Both are built from Kit parts, and GarageSamples uses the two paths to show
 * them in the gallery.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Two views that no scene holds at present: another cell for a find, and a box's contents as text.</summary>
internal static class SpareGarageViews
{
    public const string CellPath = "Garage/ItemUIView";
    public const string ListPath = "Windows/GarageBoxList";

    public static void Add()
    {
        Assets.Add(CellPath, () => new Template<GarageItemUIView>(Cell));
        Assets.Add(ListPath, () => new Template<TEMPGarageLootboxesPanel>(List));
    }

    private static GarageItemUIView Cell()
    {
        var at = new Rect("Find") { Extra = new(GarageCells.Side + 30) };
        // The label is made without a parent and put into the cell only at the end, so it comes
        // after the grounds and the icon that the initializer creates. Made under the cell at
        // once, it would lie beneath them.
        var level = Kit.Box("Level", null, Kit.BottomLeft, 0, 0, 120, 44);
        var view = new GarageItemUIView
        {
            Button = at.Add(new Button()),
            RegularBG = Ground("CardCommon"),
            RareBG = Ground("CardRare"),
            EpicBG = Ground("CardEpic"),
            InUseBG = Ground("ButtonGreen"),
            Icon = Kit.Icon(Kit.Fill("Icon", at, 12, 12, 8, 16), "Kit/Coin"),
            InUseText = Kit.Text(
                Kit.Band("InUse", at, 6, 40),
                TextStyle.Small,
                Colours.Of(Paint.Green).Rim,
                "garage.inuse"
            ),
            LevelTextLabel = level,
            LevelText = Kit.Value(level),
            SelectedOverlay = Kit.Icon(Kit.Box("Selected", at, Kit.BottomRight, 0, 4, 60, 60), "Icons/check").Node,
            Indication = Kit.Dot(at),
        };
        level.Put(at, Keep.Local);
        return at.Add(view);

        // Each ground fills the cell and has a node of its own, so the view can switch between
        // them. The surface's name also names the node.
        Node Ground(string surface) => Kit.Surface(Kit.Fill(surface, at), surface).Node;
    }

    private static TEMPGarageLootboxesPanel List()
    {
        var frame = Kit.Window("GarageBoxList", null, 960, 900, "garage.title", Topic.Garage);
        Kit.Surface(frame.Body, "Plum");
        // The text starts without a key, since its words are set when results are displayed.
        var text = Kit.Text(Kit.Fill("Text", frame.Body, 40, 40, 30, 30), TextStyle.Body, Colours.PlumRim);
        return frame.Root.Add(new TEMPGarageLootboxesPanel { CloseButton = frame.Close, AddedItems = text });
    }
}
