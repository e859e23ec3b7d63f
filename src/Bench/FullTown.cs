using System.Diagnostics;
using Content;
using Engine;

namespace Bench;

/// <summary>A town with all seven production buildings, 24 cars on the road and the whole screen of buttons over it: what most frames cost.</summary>
internal sealed class FullTown : IFigures
{
    public string Name => "full";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        LivingTown.Open(5, new Node("Town"), 24);
        var screen = new Rect("Screen");
        screen.Add(new Canvas());
        Gallery.Put("Hud/Screen", screen, screen);
        game.Run(60);
        var times = new double[Logic.Frames];
        for (int i = 0; i < times.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Frames();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Array.Sort(times);
        yield return ("full_frame_us", times[times.Length / 2]);
    }
}
