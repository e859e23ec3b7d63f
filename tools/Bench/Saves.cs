using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>
/// What one saved value costs the frame that saves it, what a pass over all controllers does, and what 24 cars at work
/// do whenever a unit changes hands.
/// </summary>
internal sealed class Saves : IFigures
{
    private const int Keys = 60;
    private const int Times = 2000;
    private const int Passes = 20;

    public string Name => "saves";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var town = new FullTown();
        var db = town.Controllers.Require<IDataBase>();
        var values = Enumerable
            .Range(0, Keys)
            .Select(number => new DbValue<int>(db, "measured.value." + number))
            .ToArray();
        yield return (
            "save_us",
            Best(() =>
            {
                for (int i = 0; i < Times; i++)
                    values[i % Keys].Save(i);
            })
                / Times
                * 1000
        );
        yield return ("save_all_ms", Best(town.Controllers.Require<IGameSaver>().SaveAll));
        var work = (WorkController)town.Controllers.Require<IWorkController>();
        yield return (
            "save_work_ms",
            Best(() =>
            {
                work.SaveWork();
                work.LateTick();
            })
        );
    }

    /// <summary>Milliseconds of the quickest pass: others may be at work on the machine.</summary>
    private static double Best(Action action)
    {
        double best = double.MaxValue;
        for (int i = 0; i < Passes; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }
}
