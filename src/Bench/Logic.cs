using System.Diagnostics;
using Content;
using Engine;

namespace Bench;

/// <summary>What the rules cost: town 1 with 24 cars at work, without a window. Garbage is the median, since a frame in which a crate is made isn't a steady one, and without the stamps that the clock gives out.</summary>
internal sealed class Logic : IFigures
{
    private const int Frames = 1800, Stamps = 3 * 64;

    public string Name => "logic";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        LivingTown.Open(1, new Node("Town"));
        game.Run(60);
        var garbage = new long[Frames];
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Frames();
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        yield return ("frame_us", Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames);
        Array.Sort(garbage);
        yield return ("alloc_bytes", Math.Max(0, garbage[Frames / 2] - Stamps));
    }
}
