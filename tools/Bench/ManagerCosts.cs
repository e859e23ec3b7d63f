/*
 * Measures one game twice, before and after the managers are hired, and gives the difference of
 * the two median frame times. The first median must therefore be taken before the hiring. The
 * garbage is no difference: it is taken only with the managers there.
 */
using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>What seventeen hired managers and their figures add to a steady frame of the fourth town.</summary>
internal sealed class ManagerCosts : IFigures
{
    private const int Frames = 1800;
    private const int Town = 4;

    public string Name => "managers";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(static () => All.AddTaught(Town));
        game.Until(() => GameState.TownIsSeen);
        var controllers = game.Get<CompositionRoot>().Controllers;
        double without = MedianFrame(game);
        new ManagerShortcuts().Take(controllers, "hire", "all");
        controllers.Require<IVipManagers>().TryClaimVipManagerReward(VipManagerType.Hard); // so that his timer runs
        yield return ("managers_us", MedianFrame(game) - without);
        yield return ("managers_alloc_bytes", Garbage.Median(game, Frames));
    }

    /// <summary>
    /// The run before the first reading is left out of the times. A median is hardly moved by a few
    /// very slow frames, as a mean would be.
    /// </summary>
    private static double MedianFrame(Headless game)
    {
        game.Run(30);
        double[] times = new double[Frames];
        for (int frame = 0; frame < Frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Frames();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Array.Sort(times);
        // Of 1800 sorted times this is the one at index 900, the upper of the two in the middle.
        return times[Frames / 2];
    }
}
