/*
 * Measures the Derby in a real window over a furnished town, in the order a player meets it:
 * closed, being prepared, opening, in battle. Each figure relies on the state the one before left
 * behind, so the order in Measure matters. The logic is timed without drawing, while the two
 * figures for the longest picture include both.
 */
using System.Diagnostics;
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>What the Derby costs in the last town, which works on behind it: its opening, the drive, and a battle.</summary>
internal sealed class RaceFigures : IFigures
{
    private const int Width = 1280;
    private const int Height = 720;
    private const int OpeningPictures = 10;
    private const int BattleFrames = 240;
    private const int ClosedFrames = 10_000;
    private const int MostPicturesAhead = 300;

    public string Name => "race";

    /// <summary>
    /// Runs only as far as the caller reads, so the window stays open between figures and is closed
    /// when the reading ends or is broken off.
    /// </summary>
    public IEnumerable<(string Name, double Value)> Measure()
    {
        Window.Open("Haulwick Brindles", (Width, Height), smooth: true); // a wide window sees the most
        try
        {
            using var game = new Headless(() => All.AddTaught(FullTown.Number), width: Width, height: Height);
            game.Until(() => GameState.TownIsSeen);
            var controllers = Scenes.Shown<CompositionRoot>()[0].Controllers;
            var race = controllers.Require<ICarRaceController>();
            var renderer = new Renderer();
            LivingTown.Furnish(controllers);
            game.Run(30);
            // Panels that greet the player would otherwise be drawn and measured along with the
            // town.
            while (ViewHolder.PopPanel() is { } window)
                window.CloseInstant();
            Draw(renderer);
            // The town's own garbage, taken while the Derby is closed. It is subtracted below, so
            // that only what the open Derby adds is told, and never less than 0.
            long closedGarbage = Garbage.Median(game, BattleFrames);

            yield return ("race_closed_us", ClosedFrame((ITick)race));
            yield return ("race_ahead_ms", LongestPictureAhead(game, renderer));
            yield return ("race_open_ms", LongestOpeningPicture(game, race, renderer));
            yield return ("race_alloc_bytes", Math.Max(0, Garbage.Median(game, BattleFrames) - closedGarbage));
            foreach (var figure in Battle(game, race, renderer))
                yield return figure;
        }
        finally
        {
            Window.Close();
        }
    }

    /// <summary>Stage and window are hidden and run no hooks, so the controller's tick is all that is left.</summary>
    private static double ClosedFrame(ITick race)
    {
        // If either were shown, its hooks would cost time that calling Tick alone does not
        // measure, and the figure would be too low.
        var stage = Scenes.Shown<BattleRaceView>()[0];
        if (stage.World.ActiveInTree || ViewHolder.GetView<BattleRacePanel>()!.Node.ActiveInTree)
            throw new Refusal("The closed Derby is still shown.");
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < ClosedFrames; i++)
            race.Tick();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / ClosedFrames;
    }

    /// <summary>Of the town, while the Derby's pictures are made.</summary>
    private static double LongestPictureAhead(Headless game, Renderer renderer)
    {
        double longest = 0;
        // Ends when no more pictures are expected, or after 300 frames. If none are expected at
        // the start, the figure is 0.
        for (int i = 0; i < MostPicturesAhead && Ui.Expected.Count > 0; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Host.Frame();
            Draw(renderer);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }

    private static double LongestOpeningPicture(Headless game, ICarRaceController race, Renderer renderer)
    {
        double longest = 0;
        // Started before the window is activated, so the first picture bears the cost of opening;
        // each later one is timed from the end of the one before.
        long start = Stopwatch.GetTimestamp();
        race.ActivateRaceWindow();
        if (!race.IsOpen)
            throw new Refusal("The Derby did not open.");
        for (int i = 0; i < OpeningPictures; i++)
        {
            game.Host.Frame();
            Draw(renderer);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            start = Stopwatch.GetTimestamp();
        }
        return longest;
    }

    /// <summary>The mean of the logic, and the dearest picture.</summary>
    private static (string, double)[] Battle(Headless game, ICarRaceController race, Renderer renderer)
    {
        var logic = TimeSpan.Zero;
        int calls = 0;
        int triangles = 0;
        race.StartBattle(null);
        ViewHolder.GetView<BattleRacePanel>()!.OnBattleStarted();
        // Two seconds of lead-in, which are not measured.
        game.Run(2);
        for (int i = 0; i < BattleFrames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Host.Frame();
            logic += Stopwatch.GetElapsedTime(start);
            // Draws every fifth frame, 48 of the 240, outside the stopwatch. The most calls and
            // the most triangles are kept apart and may come from different pictures.
            if (i % 5 != 0)
                continue;

            Draw(renderer);
            calls = Math.Max(calls, renderer.Calls);
            triangles = Math.Max(triangles, renderer.Triangles);
        }
        return
        [
            ("race_frame_us", logic.TotalMicroseconds / BattleFrames),
            ("race_draw_calls", calls),
            ("race_triangles", triangles),
        ];
    }

    /// <summary>
    /// Presenting belongs to the picture, so the time it takes is part of the picture figures.
    /// </summary>
    private static void Draw(Renderer renderer)
    {
        renderer.Draw(1);
        Window.Present();
    }
}
