using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>
/// Town 1 after an hour that was played by taps: what a frame costs, autosave included, and how much more the game
/// holds after eight hours.
/// </summary>
internal sealed class Hours : IFigures
{
    private const int Lives = 3; // minutes
    private const int Hour = 60; // minutes
    private const int Watched = 10; // minutes
    private const int Long = 8 * Hour; // minutes

    public string Name => "hours";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        double[]? quickest = null;
        double collection = double.MaxValue;
        for (int life = 1; life <= Lives; life++) // one is like the other, so a frame that took long only once was held up by the machine
        {
            using var game = new Headless(All.Add, new Device { Files = new LocalFiles() });
            Dice.Seed(1);
            var log = new PlayLog(game);
            var player = new Player(game, log) { StaysInTown = true };
            if (!player.Arrive())
                throw new Refusal(string.Join('\n', log.Faults));
            player.Play(Hour);
            double held = log.Weigh();
            log.Frames.Clear();
            var stopped = GC.GetTotalPauseDuration();
            var longest = TimeSpan.Zero;
            log.EachFrame += () =>
            {
                var now = GC.GetTotalPauseDuration();
                if (now - stopped > longest)
                    longest = now - stopped;
                stopped = now;
            };
            player.Play(Watched);
            double[] frames = [.. log.Frames];
            quickest = quickest is null ? frames : [.. quickest.Zip(frames, Math.Min)];
            collection = Math.Min(collection, longest.TotalMilliseconds); // each comes in another frame
            if (life < Lives)
                continue;
            yield return ("played_frame_ms", quickest.Average());
            yield return ("played_worst_frame_ms", quickest.Max());
            yield return ("longest_collection_ms", collection);
            player.Play(Long - Hour - Watched);
            yield return ("growth_in_8_hours_percent", (log.Weigh() / held - 1) * 100);
        }
    }
}
