using Engine;

namespace Bench;

internal static class Garbage
{
    /// <summary>
    /// Bytes that a steady frame makes. It is the median, since a frame in which a crate is made
    /// or a piece of work ends isn't a steady one.
    /// </summary>
    public static long Median(Headless game, int frames)
    {
        var garbage = new long[frames];
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Frames();
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(garbage);
        return garbage[frames / 2];
    }
}
