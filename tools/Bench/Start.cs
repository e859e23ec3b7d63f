using System.Globalization;

namespace Bench;

/// <summary>
/// The real program from the start of its process until the town is seen: on a machine that has never run it, and the
/// next time. Then what it holds in memory half a minute later. The work of all processors tells more than the clock
/// where others are at work too.
/// </summary>
internal sealed class Start : IFigures
{
    private const double Looks = 30;

    public string Name => "start";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var home = new TemporaryFolder();
        yield return ("first_start_s", Begin(home.Path, 0)[0]);
        var next = Begin(home.Path, Looks);
        yield return ("start_s", next[0]);
        yield return ("start_cpu_s", next[2]);
        yield return ("memory_mb", next[1]);
    }

    private static double[] Begin(string folder, double looks) =>
        OwnProcess.Ask("--begin", folder, looks.ToString(CultureInfo.InvariantCulture));
}
