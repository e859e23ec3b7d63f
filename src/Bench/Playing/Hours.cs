using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>Town 1 after an hour that was played by taps: what a frame costs, autosave included, and how much more the game holds after eight hours.</summary>
internal sealed class Hours : IFigures
{
    private const int Lives = 3, Hour = 60, Watched = 10, Long = 8 * Hour; // minutes

    public string Name => "hours";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        double[]? quickest = null;
        double collection = double.MaxValue;
        for (int life = 1; life <= Lives; life++) // one is like the other, so a frame that took long only once was held up by the machine
        {
            using var game = new Headless(All.Add, new Device { Files = new LocalFiles() });
            Dice.Seed(1);
            var witness = new Witness(game);
            var player = new Player(game, witness);
            if (!player.Arrive()) throw new Refusal(string.Join('\n', witness.Faults));
            player.Play(Hour);
            double held = witness.Weigh();
            witness.Frames.Clear();
            var (stopped, longest) = (GC.GetTotalPauseDuration(), TimeSpan.Zero);
            witness.EachFrame += () =>
            {
                var now = GC.GetTotalPauseDuration();
                if (now - stopped > longest) longest = now - stopped;
                stopped = now;
            };
            player.Play(Watched);
            double[] frames = [.. witness.Frames];
            quickest = quickest is null ? frames : [.. quickest.Zip(frames, Math.Min)];
            collection = Math.Min(collection, longest.TotalMilliseconds); // each comes in another frame
            if (life < Lives) continue;
            yield return ("played_frame_ms", quickest.Average());
            yield return ("played_worst_frame_ms", quickest.Max());
            yield return ("longest_collection_ms", collection);
            player.Play(Long - Hour - Watched);
            yield return ("growth_in_8_hours_percent", (witness.Weigh() / held - 1) * 100);
        }
    }
}
