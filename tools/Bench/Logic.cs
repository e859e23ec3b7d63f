using System.Diagnostics;
using Content;
using Engine;

namespace Bench;

/// <summary>What the rules cost: town 1 with 24 cars at work, without a window.</summary>
internal sealed class Logic : IFigures
{
    private const int Frames = 1800;

    public string Name => "logic";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        LivingTown.Open(1, new Node("Town"));
        game.Run(60);
        long start = Stopwatch.GetTimestamp();
        game.Frames(Frames);
        yield return ("frame_us", Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames);
        yield return ("alloc_bytes", Garbage.Median(game, Frames));
    }
}
