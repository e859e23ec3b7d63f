using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Kills;

/// <summary>
/// Kills a process again and again while it saves, and looks whether the next one finds everything that was paid.
/// </summary>
public static class CrashTest
{
    internal const string Stopped = "stopped";
    private const int Lanes = 4;
    private const int MostWrites = 400;
    private const int MostDays = 200;

    /// <summary>
    /// What was wrong; nothing, when all is well. At least every second kill falls between the first and the last byte
    /// of a write.
    /// </summary>
    public static IReadOnlyList<string> Run(int count, int seed = 1)
    {
        var faults = new List<string>();
        Parallel.For(
            0,
            Lanes,
            new ParallelOptions { MaxDegreeOfParallelism = Lanes },
            lane =>
            {
                string folder = Directory.CreateTempSubdirectory("kills-").FullName;
                var random = new Random(seed * Lanes + lane);
                int days = 0;
                for (int i = lane; i < count; i += Lanes)
                    days = Kill(
                        folder,
                        days,
                        i / Lanes % 2 == 0 ? random.Next(1, MostWrites) : 0,
                        random.Next(1, MostDays),
                        faults
                    );
                Kill(folder, days, 0, 1, faults);
                Directory.Delete(folder, recursive: true);
            }
        );
        return faults;
    }

    /// <summary>The last day that was over before the end.</summary>
    private static int Kill(string folder, int days, int writes, int more, List<string> faults)
    {
        string host = Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../../dotnet"),
            program = typeof(CrashTest).Assembly.Location;
        string parts = Path.ChangeExtension(Assembly.GetEntryAssembly()!.Location, "deps.json"); // a published bench has no list of its victim's parts, but they are among its own
        string[] words =
        [
            "exec",
            "--depsfile",
            parts,
            "--runtimeconfig",
            Path.ChangeExtension(program, "runtimeconfig.json"),
            program,
            folder,
            Text(days),
            Text(writes),
        ];
        using var victim = Process.Start(new ProcessStartInfo(host, words) { RedirectStandardOutput = true })!;
        bool killed = false;
        while (victim.StandardOutput.ReadLine() is { } line)
        {
            bool isDay = int.TryParse(line, CultureInfo.InvariantCulture, out int day);
            if (isDay)
                days = day;
            else if (line != Stopped)
                lock (faults)
                    faults.Add(line);
            if (killed || line != Stopped && (!isDay || writes > 0 || --more > 0))
                continue;
            victim.Kill();
            killed = true; // and what it said before is still to be read
        }
        victim.WaitForExit();
        if (!killed)
            lock (faults)
                faults.Add("The process ended by itself");
        return days;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
