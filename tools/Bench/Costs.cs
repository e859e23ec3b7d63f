/*
 * Prints what painting icons, running a town and showing windows cost. Pictures, Town and Windows
 * each open a headless game of their own, and the latter two add to it step by step, measuring
 * after each step. Frames measures logic frames and Painted the painting of a canvas; both let 300
 * rounds pass before they count. Window, List and Row build the interface that is measured.
 */
using System.Diagnostics;
using System.Numerics;
using Content;
using Engine;

namespace Bench;

/// <summary>What logic and interface cost, without a window.</summary>
internal sealed class Costs : IMode
{
    public string Name => "costs";
    public string Help => ": what painting, towns, thousands of things, windows and long lists cost";

    public int Run(Arguments words)
    {
        Pictures(); // first, as in a program that has just begun
        Town();
        Windows();
        return 0;
    }

    private static void Pictures()
    {
        using var game = new Headless(All.Stage);
        long begun = Stopwatch.GetTimestamp();
        // The pixels themselves are dropped; asking for those of one icon is what sets off the
        // painting.
        Assets.Require<Sprite>("Icons/coins").Whole!.Pixels!();
        Console.WriteLine(
            $"all icons and portraits painted at the start in {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:F0} ms"
        );
        var icons = Icons.Groups.SelectMany(group => group.Icons).ToArray();
        foreach (string when in new[] { "afterwards", "again" })
        {
            var album = new Content.Atlas("test");
            // Icons repeat until there are 300. ToArray has them all added before the clock
            // starts, so only painting is timed.
            var pictures = Enumerable
                .Range(0, 300)
                .Select(i => album.Add("picture", Icons.Texels, icons[i % icons.Length].Draw))
                .ToArray();
            long start = Stopwatch.GetTimestamp();
            pictures[0].Whole!.Pixels!(); // paints them all
            Console.WriteLine($"300 icons painted {when} in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
        }
    }

    private static void Town()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        LivingTown.Open(1, new Node("Town"));
        // Gives the cars a minute to get to work.
        game.Run(60);
        Frames("a town with 24 cars at work", game);
        // One mesh and one material serve all the crates, so the views are what is added.
        var crate = MeshBuilder.Build(shapes => shapes.Box(new(0, 0.2f, 0), new(0.4f), 0xF2B84B));
        var crates = new Node[3000];
        for (int i = 0; i < crates.Length; i++)
        {
            // Rows of 60, 0.9 apart: crate 125 is number 5 in row 2, at x 4.5 and z 1.8.
            crates[i] = new Node("Crate") { LocalPosition = new(i % 60 * 0.9f, 0, i / 60 * 0.9f) };
            crates[i].Add(new MeshView { Mesh = crate, Material = Material.Toy });
        }
        // Stays on top of the town measured before. The cost of the crates is the difference
        // between the two lines, so the order of these steps matters.
        Frames("... and 3,000 more views", game);
        Frames(
            "... 300 of the views moving",
            game,
            () =>
            {
                // A tiny step is enough to make the position a new one in each frame. Over the 900
                // frames it adds up to 0.9.
                for (int i = 0; i < 300; i++)
                    crates[i].LocalPosition += new Vector3(0, 0.001f, 0);
            }
        );
    }

    private static void Windows()
    {
        using var game = new Headless(All.Stage, width: 1080, height: 1920);
        game.Frames(2);
        var screen = new Rect("Front");
        screen.Add(new Canvas { Order = 5 });
        long start = Stopwatch.GetTimestamp();
        // ToArray builds the windows here, inside the timed stretch; without it they would be made
        // later, as something asks for them.
        var windows = Enumerable.Range(0, 76).Select(number => Window(screen, number)).ToArray();
        Console.WriteLine(
            $"76 windows built in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms, {screen.Tree().Count()} nodes, {screen.AllBelow<Component>().Count()} components"
        );
        Frames("all of them hidden", game);
        windows[0].Active = true;
        Frames("one shown, 75 hidden", game);
        Painted("one window", screen);
        // These four open on top of window 0, which stays shown until the loop is over. Each is
        // opened for the first time, so the cost of a first showing is in the figure, and is
        // hidden again so that the next one meets the same screen.
        for (int i = 1; i < 5; i++)
        {
            start = Stopwatch.GetTimestamp();
            windows[i].Active = true;
            game.Frames();
            Console.WriteLine(
                $"opening window {i}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F2} ms with its first frame"
            );
            windows[i].Active = false;
        }
        windows[0].Active = false;
        List(screen, 200);
        Frames("a list of 200 rows, at rest", game);
        Vector2 at = new(540, 900);
        // The press must have been seen in a frame before the movement counts as a drag.
        game.Host.Pointer(at, true);
        game.Frames();
        int step = 0;
        // Moves 25 a frame, 30 frames one way and 30 back: from 900 to 1650 and home again. The
        // pointer stays on the screen, which is 1,920 high, and the list keeps moving.
        Frames(
            "... while it is dragged",
            game,
            () => game.Host.Pointer(at += new Vector2(0, step++ % 60 < 30 ? 25 : -25), true)
        );
        Painted("the list", screen);
    }

    private static void Frames(string what, Headless game, Action? before = null)
    {
        for (int i = 0; i < 300; i++)
        {
            before?.Invoke();
            game.Host.Frame();
        }
        var times = new double[600];
        long sum = 0;
        int clean = 0;
        for (int i = 0; i < times.Length; i++)
        {
            // Runs before the bytes and the clock are read, so moving crates or sending the
            // pointer is not charged itself, only what the frame makes of it.
            before?.Invoke();
            long bytes = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            game.Host.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            sum += bytes;
            // Counts frames without any garbage, which the average alone would hide.
            clean += bytes == 0 ? 1 : 0;
        }
        // After sorting, index 300 of 600 is the median and the last one the worst.
        Array.Sort(times);
        Console.WriteLine(
            $"{what}: a logic frame takes {times[300]:F3} ms (worst {times[^1]:F2}), {sum / times.Length} bytes on average, none in {clean} of {times.Length}"
        );
    }

    private static void Painted(string what, Rect screen)
    {
        var patches = new List<Patch>();
        var canvas = screen.Get<Canvas>()!;
        // Lets the list of patches grow to its full size. Clear keeps that room, so the growth is
        // not booked to the measured rounds.
        for (int i = 0; i < 300; i++)
        {
            patches.Clear();
            Ui.Paint(canvas, 0.5f, patches);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread(),
            start = Stopwatch.GetTimestamp();
        for (int i = 0; i < 600; i++)
        {
            patches.Clear();
            Ui.Paint(canvas, 0.5f, patches);
        }
        Console.WriteLine(
            $"{what}: painted in {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 600:F3} ms, {patches.Count} patches, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / 600} bytes"
        );
    }

    private static Node Window(Node screen, int number) =>
        new Template<Node>(() =>
        {
            var frame = Kit.Window("Window" + number, null, 1000, 1500, "Window " + number);
            var list = Kit.Lines(Kit.Fill("Lines", frame.Body));
            for (int i = 0; i < 10; i++)
                Row(list, i);
            // Windows start hidden, as the first measurement needs them all so; Windows shows them
            // by their Active.
            frame.Root.Active = false;
            return frame.Root;
        }).Make(screen);

    private static void List(Node screen, int rows) =>
        new Template<Node>(() =>
        {
            var frame = Kit.Window("List", null, 1000, 1500, "List");
            // Shown from the start, unlike the windows, since it is measured at once.
            frame.Root.Active = true;
            var list = Kit.List(Kit.Fill("List", frame.Body));
            // The rows are all built at once, also those beyond the edge of the window.
            for (int i = 0; i < rows; i++)
                Row(list, i);
            return frame.Root;
        }).Make(screen);

    /// <summary>Eight widgets.</summary>
    private static void Row(Node list, int number)
    {
        var row = Kit.Row("Row", 120);
        row.Put(list, Keep.Local);
        Kit.Surface(row, "Row");
        Kit.Surface(Kit.Box("Tile", row, Kit.Left, 14, 0, 92, 92), "Tile");
        Kit.Icon(Kit.Box("Icon", row, Kit.Left, 24, 0, 72, 72), "Kit/Coin");
        Kit.Text(Kit.Box("Title", row, Kit.Left, 130, 24, 400, 50), TextStyle.Heading).Text =
            "Flour for baker " + number;
        Kit.Text(Kit.Box("Stock", row, Kit.Left, 130, -26, 400, 40), TextStyle.Small).Text = "120/200";
        Kit.Button(Kit.Box("Buy", row, Kit.Right, -14, 0, 240, 92), Paint.Green).Caption!.Text =
            "<sprite=\"valute\" index=0> 1 150";
        Kit.Dot(row);
    }
}
