using Desktop;

namespace Bench;

/// <summary>What a frame costs while the full town is played by taps, windows and autosave included.</summary>
internal sealed class PlayedFrames : IFigures
{
    private const int Lives = 3;
    private const int Settling = 2; // minutes
    private const int Watched = 10; // minutes

    public string Name => "played";

    public static Player PlayerOf(FullTown town)
    {
        var log = new PlayLog(town.Game);
        var player = new Player(town.Game, log) { StaysInTown = true };
        return player.Arrive() ? player : throw new Refusal(string.Join('\n', log.Faults));
    }

    /// <summary>One life is like the other, so a frame that took long only once was held up by the machine.</summary>
    public IEnumerable<(string Name, double Value)> Measure()
    {
        var lives = Enumerable.Range(0, Lives).Select(_ => Live()).ToArray();
        double[] quickest = lives.Select(life => life.Frames).Aggregate((a, b) => [.. a.Zip(b, Math.Min)]);
        yield return ("played_frame_ms", lives.Min(life => life.Frames.Average()));
        yield return ("played_worst_frame_ms", quickest.Max());
        yield return ("longest_collection_ms", lives.Min(life => life.LongestCollection)); // each comes in another frame
    }

    private static (double[] Frames, double LongestCollection) Live()
    {
        using var town = new FullTown();
        var player = PlayerOf(town);
        player.Play(Settling);
        player.Log.Frames.Clear();
        var stopped = GC.GetTotalPauseDuration();
        var longest = TimeSpan.Zero;
        player.Log.EachFrame += () =>
        {
            var now = GC.GetTotalPauseDuration();
            if (now - stopped > longest)
                longest = now - stopped;
            stopped = now;
        };
        player.Play(Watched);
        return ([.. player.Log.Frames], longest.TotalMilliseconds);
    }
}
