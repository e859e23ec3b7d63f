using System.Diagnostics;
using System.Globalization;
using Desktop;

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

    /// <summary>A process of its own: only so does it begin like a player's.</summary>
    private static double[] Begin(string folder, double looks)
    {
        using var process = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                [typeof(Start).Assembly.Location, "--begin", folder, looks.ToString(CultureInfo.InvariantCulture)]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? [.. said.Split(' ').Select(Words.Number)]
            : throw new Refusal("The program does not start.");
    }
}
