/*
 * Builds the garage window and registers it under Path. Build makes the frame, then the tabs with
 * their equipped cells, then the two sheets from GaragePanels, and last the window object that
 * holds references to them all. The sheets are children of the same root as the window, so they
 * open over it and share its width and lower edge.
 */
using Engine;
using Game;
using static Game.Enums;

namespace Content;

/// <summary>
/// The garage's window stands at the lower edge, and the find that it is about is seen above it. Each tab carries what
/// its slot holds.
/// </summary>
internal static class GarageWindows
{
    public const string Path = "Windows/Garage";
    public const float Width = 960;
    public const float Height = 1040;
    private const float TabWidth = 214;
    private const float TabHeight = 216;
    private const float Magnification = 3;

    /// <summary>
    /// Sets the order of the tabs from left to right. Tabs and EquippedElements are both drawn from
    /// it and so run in parallel.
    /// </summary>
    private static readonly GarageItemSlotType[] Slots =
    [
        GarageItemSlotType.Trailer,
        GarageItemSlotType.Lounge,
        GarageItemSlotType.Man,
        GarageItemSlotType.Utility,
    ];

    public static void Add() => Assets.Add(Path, () => new Template<GarageWindow>(Build));

    private static GarageWindow Build()
    {
        var frame = Kit.Window("Garage", null, Width, Height, "garage.title", Topic.Garage);
        var root = frame.Root;
        root.Add(new StandsAside());

        var income = Kit.Counter(Kit.Box("Income", root, Kit.TopLeft, 14, 92, 330, 76), "Icons/income");
        // The place has no size; it is only a point at the upper right from which borrowed buttons
        // hang by their own local positions.
        var borrowed = Kit.Box("Buttons", root, Kit.TopRight, -14, 0, 0, 0);
        var row = Kit.Lines(Kit.Band("Tabs", frame.Body, -6, TabHeight), 0, 12);
        // ToArray is needed: Tab creates nodes, and the result is read twice below. A lazy query
        // would build a second set of tabs, and the equipped cells would belong to the wrong one.
        var tabs = Slots.Select(slot => Tab(row, slot)).ToArray();
        var details = GaragePanels.Details(root);
        var merge = GaragePanels.Merge(root);
        // The row needs the merge sheet's node, so it can only be added once that sheet exists.
        borrowed.Add(new BorrowedRow { Shade = borrowed.Add(new Group()), MergeSheet = merge.Node });
        // The inventory fits between its neighbours: the tabs end at 216 - 6 = 210 and it begins
        // at 224, while its lower inset of 120 leaves 16 above the buttons of 104.
        return root.Add(
            new GarageWindow
            {
                CloseButton = frame.Close,
                KeepsTownInSight = true,
                Magnification = Magnification,
                TotalIncomeBonusText = income,
                ButtonsParent = borrowed,
                Tabs = [.. tabs.Select(one => one.Tab)],
                EquippedElements = [.. tabs.Select(one => one.Equipped)],
                Inventory = GarageCells.Grid(Kit.Fill("Finds", frame.Body, 0, 0, TabHeight + 8, 120)),
                WhereToGetButton = Kit.Button(
                    Kit.Box("Derby", frame.Body, Kit.BottomLeft, 0, 0, 470, 104),
                    Paint.Lilac,
                    "garage.wheretoget"
                ),
                ToShopButton = Kit.Button(
                    Kit.Box("Shop", frame.Body, Kit.BottomRight, 0, 0, 408, 104),
                    Paint.Lilac,
                    "garage.toshop"
                ),
                GarageItemPanel = details,
                UpgradePanel = merge,
            }
        );
    }

    private static (GarageTabElement Tab, GarageInventoryElement Equipped) Tab(Rect row, GarageItemSlotType slot)
    {
        var at = new Rect(slot.ToString(), row) { Extra = new(TabWidth, TabHeight) };
        // This image stays in place while the face sinks, so the whole tab can still be pressed.
        at.Add(new Image());
        var body = Kit.Fill("Face", at);
        var face = Kit.Surface(body, "Row");
        var equipped = GarageCells.Cell(Kit.Box("Equipped", body, Kit.Top, 0, -12, 150, 146));
        // The key comes from the enum's name, as in garage.slot.trailer for Trailer. Renaming a
        // slot changes the key, and the text must follow.
        string name = "garage.slot." + slot.ToString().ToLowerInvariant();
        Kit.Text(Kit.Box("Name", body, Kit.Bottom, 0, 14, TabWidth - 16, 42), TextStyle.Body, name, Align.Middle);
        var dot = Kit.Dot(body);
        dot.Active = false;
        // The face starts with the same surface as InactiveSprite, so a tab looks unchosen until
        // the window picks one.
        var tab = at.Add(
            new GarageTabElement
            {
                Type = slot,
                Background = face,
                Sticker = dot,
                Button = GarageCells.Heard(Kit.Sinking(at.Add(new Button()), body)),
                InactiveSprite = GarageCells.Surface("Row"),
                ActiveSprite = GarageCells.Surface("CardLegendary"),
            }
        );
        return (tab, equipped);
    }
}
