/*
 * Fills the garage of a small town, then times opening its window and scrolling its list, and
 * gives the median of each. Measure is lazy: the scrolling runs only when the caller asks for the
 * second figure, on the window that the last opening left open, and the game is disposed when the
 * enumeration ends.
 */
using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>What a garage with 300 finds costs when they all belong to the tab on which it opens.</summary>
internal sealed class GarageCosts : IFigures
{
    private const int Finds = 300;
    private const int Times = 9;
    private const int ScrollFrames = 120;

    /// <summary>
    /// Kept between frames and only cleared, so that growing the list doesn't count as painting.
    /// </summary>
    private readonly List<Patch> _patches = new(5000);

    public string Name => "garage";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(() => All.AddTaught(2));
        game.Until(() => GameState.TownIsSeen);
        var garage = Scenes.Find<CompositionRoot>()!.Controllers.Require<IGarageController>();
        // Gives nine different ids in turn: 0 to 2 are the three rarities of trailer01, 3 to 5
        // those of trailer02, and 9 begins again.
        for (int i = 0; i < Finds; i++)
            garage.TryAddGarageItem($"{(Enums.GarageItemRarityType)(i % 3)}_trailer0{1 + i / 3 % 3}");

        var window = ViewHolder.GetView<GarageWindow>()!;
        var openings = new double[Times];
        for (int i = 0; i < Times; i++)
        {
            // Closing and its half second stay outside the timing.
            window.CloseInstant();
            game.Run(0.5);
            openings[i] = Milliseconds(garage.OpenGarageWindow);
        }
        Array.Sort(openings);
        yield return ("garage_open_ms", openings[Times / 2]);

        game.Run(1);
        var frames = new double[ScrollFrames];
        for (int i = 0; i < ScrollFrames; i++)
        {
            // Moves from 1 down to 1/120; the cast keeps the division from being a whole one,
            // which would give 0 each time.
            window.Inventory.List.Position = new(0, 1 - (float)i / ScrollFrames);
            frames[i] = Milliseconds(Painted);
        }
        Array.Sort(frames);
        yield return ("garage_scroll_ms", frames[ScrollFrames / 2]);

        // The frame after the action is timed too, since work that the action puts off falls
        // there.
        double Milliseconds(Action action)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            game.Host.Frame();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        void Painted()
        {
            _patches.Clear();
            Ui.Paint(window.Node.GetAbove<Canvas>()!, 0.5f, _patches);
        }
    }
}
