using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// What it costs to open a window: the call, its first frame and its first painting. The dearest of all windows of the
/// gallery counts, each with its hard cases, at its median.
/// </summary>
internal sealed class WindowCosts : IFigures
{
    private const int Times = 9;

    public string Name => "windows";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        yield return ("window_open_ms", Worst().Milliseconds);
    }

    public static (string Window, double Milliseconds) Worst()
    {
        using var game = new Headless(All.Stage, width: 1080, height: 1920);
        game.Frames(2);
        return Gallery
            .Names.Where(name => name.StartsWith("Windows/", StringComparison.Ordinal))
            .Select(name => (name, Median(game, name)))
            .MaxBy(one => one.Item2);
    }

    private static double Median(Headless game, string piece)
    {
        var screen = Gallery.Show(piece);
        if (screen.GetBelow<PanelBase>() is not { } window)
            return 0;
        var canvas = screen.Get<Canvas>()!;
        var patches = new List<Patch>(5000);
        var times = new double[Times];
        for (int i = -3; i < Times; i++) // the first ones compile what they need
        {
            window.CloseInstant();
            game.Run(0.5);
            long start = Stopwatch.GetTimestamp();
            window.Activate();
            game.Host.Frame();
            patches.Clear();
            Ui.Paint(canvas, 0.5f, patches);
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[Times / 2];
    }
}
