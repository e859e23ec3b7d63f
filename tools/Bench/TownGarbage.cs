using Desktop;
using Engine;

namespace Bench;

/// <summary>
/// All the garbage of the full town, whatever happens, while it saves to a real disk: one in memory would count what
/// it keeps of the files. Nothing is left to other threads, so theirs is counted, too.
/// </summary>
internal sealed class TownGarbage : IFigures
{
    private const double Seconds = 120;

    public string Name => "garbage";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var home = new TemporaryFolder();
        using var town = new FullTown(new Device { Folder = home.Path, Files = new SystemFiles() });
        town.WarmUp();
        long before = GC.GetAllocatedBytesForCurrentThread();
        town.Game.Run(Seconds);
        yield return ("garbage_kb_per_s", (GC.GetAllocatedBytesForCurrentThread() - before) / 1e3 / Seconds);
    }
}
