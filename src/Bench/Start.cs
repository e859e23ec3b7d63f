using System.Diagnostics;
using Desktop;
using Engine;

namespace Bench;

/// <summary>The real program from the start of its process: when the town is first seen, and what it holds in memory half a minute later.</summary>
internal sealed class Start : IFigures
{
    private const double Looks = 30;

    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        double seen = 0, memory = 0;
        using var home = new TemporaryFolder();
        Play.Run(Options.Read(["--save", home.Path]), (host, _) =>
        {
            double since = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
            if (seen == 0 && Sights.TownIsSeen) seen = since;
            if (seen == 0 || since < seen + Looks) return default;
            memory = Environment.WorkingSet / 1e6;
            host.Tell(AppEvent.Quit);
            return default;
        });
        yield return ("start_s", seen);
        yield return ("memory_mb", memory);
    }
}
