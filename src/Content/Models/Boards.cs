/*
 * Builds the panels that hang in the town's space and the money text that pops up. Most begin in
 * Board, which nests a scaled canvas in a node that turns to the camera; Status, Name, Progress,
 * Done and Quantity then fill it through Kit and return the nodes or components that later code
 * switches. Sizes are canvas units, positions are metres. Money goes its own way: it is wrapped in
 * templates that Add registers, and its tilt is fixed.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// What hangs over things in the town: prices, locks, counts, and money that was just earned. All of it faces the
/// player, who always looks the same way.
/// </summary>
internal static class Boards
{
    /// <summary>How steeply the town's camera looks down.</summary>
    private const float Pitch = 42.413f;
    /// <summary>
    /// Divides canvas units into metres: a board 320 units wide spans 20 metres.
    /// </summary>
    private const float UnitsPerMetre = 16;

    /// <summary>
    /// Registers recipes, not finished effects. Path and size are fresh in each round of the loop,
    /// so each closure keeps its own size.
    /// </summary>
    public static void Add()
    {
        foreach (
            var (path, size) in new[]
            {
                ("Effects/TextMoneyEffectPrefab", 60f),
                ("Effects/TextMoneyEffectPrefabSmall", 44f),
            }
        )
            Assets.Add(path, () => new Template<TextMoneyEffect>(() => Money(size)));
    }

    /// <summary>A lock, or the price with how near the player is to it.</summary>
    public static (Node Panel, FactoryStatus Status) Status(Node building, Vector3 at, int tapLayer)
    {
        // Board returns the inner canvas. SteadySize goes on its parent, which leaves the canvas
        // its own scale from units to metres.
        var board = Board("Status", building, at, 300, 190);
        board.Parent!.Add(new SteadySize());
        var locked = Kit.Fill("Locked", board);
        // The rim is 150 wide and the face drawn over it 134, so a ring 8 units wide stays
        // visible.
        var disc = Kit.Box("Ground", locked, Kit.Middle, 0, 0, 150, 150);
        Kit.Icon(disc, "Kit/Disc", Colours.PlumRim);
        // The collider becomes a child of the disc and so belongs to the locked state; the
        // unlocked state gets its own below.
        Touch(disc, tapLayer);
        Kit.Icon(Kit.Box("Face", locked, Kit.Middle, 0, 0, 134, 134), "Kit/Disc", Colours.Plum);
        Kit.Icon(Kit.Box("Lock", locked, Kit.Middle, 0, 2, 100, 100), "Icons/lock");
        var open = Kit.Fill("Unlocked", board);
        var plate = Kit.Fill("Ground", open, 0, 0, 30, 30);
        Kit.Surface(plate, "Row");
        // Both states hand in their background, because either may be the one on view.
        Fade(board, disc, plate);
        // Has the same insets as the plate and so covers it exactly when it is switched on.
        var payable = Kit.Fill("Payable", open, 0, 0, 30, 30);
        Kit.Surface(payable, "ButtonGreen");
        Kit.Text(Kit.Band("Build", payable, 60, 50, 16, 16), TextStyle.Body, Colours.Of(Paint.Green).Rim, "build");
        var payablePrice = Kit.Text(
            Kit.Band("Price", payable, 12, 54, 16, 16),
            TextStyle.Number,
            Colours.Of(Paint.Green).Rim
        );
        // Starts hidden while the saving part stays active, so an unlocked board first shows the
        // price with its bar.
        payable.Active = false;
        Touch(open, tapLayer);
        var saving = Kit.Fill("Saving", open);
        var price = Kit.Amount(Kit.Band("Price", saving, 42, 54, 16, 16), TextStyle.Number);
        var bar = Kit.Band("Progress", saving, 100, 40, 24, 24);
        Kit.Surface(bar, "Groove");
        // Added before the fill and with the same insets, so it shows just where it reaches
        // further than the fill does.
        var ahead = Kit.Surface(Kit.Fill("Highlight", bar, 4, 4, 5, 4), "Fill", 0xFFFFFF, 0.7f);
        var fill = Kit.Surface(Kit.Fill("Fill", bar, 4, 4, 5, 4), "Fill", Colours.Of(Paint.Green).Face);
        // Neither state is chosen here: the board stays blank until one of the two panels is
        // activated.
        locked.Active = false;
        open.Active = false;
        return (
            board,
            board.Add(
                new FactoryStatus
                {
                    LockedFactoryStatusPanel = locked,
                    UnlockedFactoryStatusPanel = open,
                    PriceText = price,
                    PayablePriceText = payablePrice,
                    GreenFill = fill,
                    HighlightFill = ahead,
                    Payable = payable,
                    Bar = saving,
                }
            )
        );
    }

    /// <summary>What the building is called. It stands ready over it, but only windows show names.</summary>
    public static Label Name(Node building)
    {
        // The board is hidden but the label is returned, so setting its text does not yet show it;
        // the board above it must be activated too.
        var board = Board("Name", building, new(0, 6, 0), 320, 70);
        board.Active = false;
        return Kit.Text(Kit.Fill("Text", board), TextStyle.Title);
    }

    /// <summary>A bar over something that moves: how far its work has come.</summary>
    public static (Node Board, Image Bar) Progress(Node over, Vector3 at)
    {
        // What it hangs over moves, so it must keep turning to the camera. The other boards leave
        // this off.
        var board = Board("Progress", over, at, 76, 18, turns: true);
        // Hides the outer node, the same one that is returned, so the caller has a single switch
        // for the board and its turning.
        board.Parent!.Active = false;
        return (board.Parent!, Kit.Bar(Kit.Fill("Bar", board), Paint.Green));
    }

    /// <summary>An order is complete; hidden at first.</summary>
    public static Node Done(Node building, Vector3 at, int tapLayer)
    {
        // Here the board is both the holder of the group and its own face, as it has no
        // alternative looks.
        var board = Board("Done", building, at, 130, 130);
        Fade(board, board);
        Kit.Icon(Kit.Fill("Ground", board), "Kit/Disc", Colours.Of(Paint.Green).Face);
        Kit.Icon(Kit.Box("Check", board, Kit.Middle, 0, 0, 92, 92), "Icons/check");
        Touch(board, tapLayer);
        board.Active = false;
        return board;
    }

    /// <summary>Climbs with the stack, however near the player looks.</summary>
    public static QuantityCanvas Quantity(Node pallet, float above)
    {
        // A pallet whose count must clear its neighbour's passes a larger height; the base is 4.6
        // metres over the pallet.
        var board = Board("Quantity", pallet, new(0, 4.6f + above, 0), 88, 40);
        // A separate holder lets the count climb and hide while the board, which carries
        // QuantityCanvas, stays active and in place.
        var holder = Kit.Box("Holder", board, Kit.Middle, 0, 0, 88, 40);
        var plate = Kit.Fill("Plate", holder);
        plate.Add(new SteadySize { Usual = 250, Largest = 1 }); // its neighbours are near
        holder.Active = false;
        Fade(board, plate);
        Kit.Surface(plate, "Plum");
        var text = Kit.Text(Kit.Fill("Text", plate, 4, 4), TextStyle.Small, Colours.PlumRim);
        // The ten steps pair a count with a height in canvas units: (1, 0), (7, 12), up to (55,
        // 108). With six places in a layer, the seventh unit opens the second layer and lifts the
        // holder by 12 units, or 0.75 metres. A change to the places on a pallet must be matched
        // here.
        return board.Add(
            new QuantityCanvas
            {
                CounterPanel = holder,
                CounterText = text,
                RegularFontSize = 28,
                MaxFontSize = 32,
                WarningColor = Colour.Hex(0xFFB08A),
                HolderRect = holder,
                HolderYs = [.. Enumerable.Range(0, 10).Select(layer => new HolderY(layer * 6 + 1, layer * 12))],
            }
        );
    }

    /// <summary>Its faces are what can be seen of it, moved or hidden as they may be.</summary>
    private static void Fade(Rect board, params Rect[] faces) =>
        board.Add(new FadesUnderHud { Group = board.Add(new Group()), Faces = faces });

    /// <summary>
    /// Nothing here turns to the camera, so the tilt is written into the board's angles and must
    /// agree with the town camera.
    /// </summary>
    private static TextMoneyEffect Money(float size)
    {
        var root = new Node("Money");
        var board = new Rect("Text", root)
        {
            Extra = new(320, 90),
            LocalScale = new(1 / UnitsPerMetre),
            LocalAngles = new(Pitch, 180, 0),
        };
        board.Add(new Canvas { InWorld = true });
        Fade(board, board);
        var text = Kit.Text(board, TextStyle.Number);
        // Size and smallest size are equal, which leaves the text no room to shrink.
        text.Size = size;
        text.SmallestSize = size;
        text.Colour = Colour.Hex(0xFFE58A);
        return root.Add(new TextMoneyEffect { MoneyText = text, CityAudioSource = root.Add(new CityAudioSource()) });
    }

    /// <summary>From above a board reaches beyond what a tap on its building hits.</summary>
    private static void Touch(Rect board, int tapLayer) =>
        new Node("Touch", board) { Layer = tapLayer }.Add(new Collider { Size = new(board.Width, board.Height, 8) });

    /// <summary>
    /// The outer node holds position and facing, the inner one scale and a half turn, so that
    /// turning the outer node never overwrites the inner values. Callers rely on this nesting when
    /// they use the parent.
    /// </summary>
    private static Rect Board(string name, Node parent, Vector3 at, float width, float height, bool turns = false)
    {
        var back = new Node(name, parent) { LocalPosition = at };
        back.Add(new WorldCanvasLookAtCamera { UpdateContinuously = turns });
        var board = new Rect("Board", back)
        {
            Extra = new(width, height),
            LocalScale = new(1 / UnitsPerMetre),
            LocalAngles = new(0, 180, 0),
        };
        board.Add(new Canvas { InWorld = true });
        return board;
    }
}
