using System.Globalization;

namespace Bench;

/// <summary>
/// The real program from the start of its process until the full town is seen: with no picture kept, and the next
/// time. Then what it holds in memory half a minute later. The work of all processors tells more than the clock
/// where others are at work too.
/// </summary>
internal sealed class Start : IFigures
{
    private const double Looks = 30;

    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var home = new TemporaryFolder();
        FullTown.SaveTo(home.Path);
        var first = Begin(home.Path, 0);
        yield return ("first_start_s", first[0]);
        yield return ("first_start_cpu_s", first[2]);
        var next = Begin(home.Path, Looks);
        yield return ("start_s", next[0]);
        yield return ("start_cpu_s", next[2]);
        yield return ("start_main_cpu_s", next[3]);
        yield return ("memory_mb", next[1]);
    }

    private static double[] Begin(string folder, double looks) =>
        OwnProcess.Ask("--begin", folder, looks.ToString(CultureInfo.InvariantCulture));
}
