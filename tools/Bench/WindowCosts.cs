/*
 * Finds the slowest window by opening each candidate several times and taking the middle time.
 * InTown tries the ways in that the full town offers, InGallery the pieces under "Windows/", and
 * both hand Median one action that closes and one that opens. Measure sorts the results, prints
 * the eight dearest to the error stream and yields the first as its figure.
 */
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// What it costs to open a window: the call, its first frame and its first painting, at the median. The dearest counts,
/// of all that the full town's buttons and buildings open, and of all hard cases in the gallery.
/// </summary>
internal sealed class WindowCosts : IFigures
{
    private const int Rehearsals = 2; // they compile what they need
    private const int Times = 5;

    /// <summary>
    /// Shared by all measurements and given room in advance, so that growing the list stays out of
    /// the times as far as possible.
    /// </summary>
    private readonly List<Patch> _patches = new(5000);

    public string Name => "windows";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        var dearest = InTown().Concat(InGallery()).OrderByDescending(one => one.Milliseconds).ToArray();
        Console.Error.WriteLine(
            "The dearest windows: "
                + string.Join(", ", dearest.Take(8).Select(one => $"{one.Window} {one.Milliseconds:0.0}"))
        );
        yield return ("window_open_ms", dearest[0].Milliseconds);
    }

    private static IEnumerable<Action> WaysIn(IGetController town)
    {
        var buildings = town.Require<IFactoryController>();
        foreach (var building in buildings.GetCurrentProductionLinesInPrestige())
            yield return () => buildings.OnFactoryClicked(building.ID);
        yield return ((CarsController)town.Require<ICarsController>()).OpenCarManagementPanel;
        foreach (var button in Scenes.Shown<Button>())
            yield return button.Clicked.Raise;
    }

    private IEnumerable<(string Window, double Milliseconds)> InTown()
    {
        using var town = new FullTown();
        // ToArray fixes the list first: opening a window can change the shown buttons that WaysIn
        // walks through.
        foreach (var open in WaysIn(town.Controllers).ToArray())
        {
            open();
            town.Game.Run(0.5);
            // Whether an action opens a window is found out by trying: if no panel is current
            // after half a second, it is not measured.
            string? window = ViewHolder.CurrentPanel?.GetType().Name;
            if (window is not null)
                yield return (window, Median(town.Game, town.ClearScreen, open));
            town.ClearScreen();
        }
    }

    private IEnumerable<(string Window, double Milliseconds)> InGallery()
    {
        using var game = new Headless(All.Stage, width: 1080, height: 1920);
        game.Frames(2);
        foreach (string piece in Gallery.Names.Where(name => name.StartsWith("Windows/", StringComparison.Ordinal)))
        {
            // Pieces without a panel below them are skipped.
            if (Gallery.Show(piece).GetBelow<PanelBase>() is { } window)
                yield return (piece, Median(game, window.CloseInstant, window.Activate));
        }
    }

    private double Median(Headless game, Action close, Action open)
    {
        double[] times = new double[Times];
        // The turns below zero are run but not kept: i goes from -2 to 4, which makes seven
        // openings for five times.
        for (int i = -Rehearsals; i < Times; i++)
        {
            close();
            // Lets the closing play out before the clock is read, so that it does not count
            // towards the opening.
            game.Run(0.5);
            var start = OwnTime.Now;
            open();
            game.Frames();
            _patches.Clear();
            Ui.Paint(null, 0.5f, _patches);
            if (i >= 0)
                times[i] = (OwnTime.Now - start).TotalMilliseconds;
        }
        // Once sorted, the middle of five times is at index 2, so a single slow turn does not
        // decide the result.
        Array.Sort(times);
        return times[Times / 2];
    }
}
