/*
 * Runs 3600 logic frames of a warmed-up town, and takes the time and the allocated bytes of each.
 * The time is averaged over all of them, but the garbage is the highest count among those that
 * Steadiness calls steady.
 */
namespace Bench;

/// <summary>What a logic frame of the full town costs, and the most garbage that any steady frame leaves.</summary>
internal sealed class Logic : IFigures
{
    private const int Frames = 3600;

    public string Name => "logic";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var town = new FullTown();
        town.WarmUp();
        var steadiness = new Steadiness(town);
        var work = TimeSpan.Zero;
        long mostWhileSteady = 0;
        int steadyFrames = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            var start = OwnTime.Now;
            // This count covers one thread only: what others allocate in the meantime is left out.
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            town.Game.Frames();
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            work += OwnTime.Now - start;
            // Asked after both readings are taken, so that its own work is in neither figure.
            if (!steadiness.FrameWasSteady())
                continue;
            steadyFrames++;
            mostWhileSteady = Math.Max(mostWhileSteady, bytes);
        }
        yield return ("frame_us", work.TotalMicroseconds / Frames);
        yield return ("alloc_bytes", mostWhileSteady);
        // Without a steady frame alloc_bytes stays 0, so that figure means something only beside
        // this one.
        yield return ("steady_frames_percent", 100.0 * steadyFrames / Frames);
    }
}
