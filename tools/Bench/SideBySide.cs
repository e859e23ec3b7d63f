using System.Collections.Concurrent;
using System.Diagnostics;

namespace Bench;

/// <summary>A process holds one game at a time, so many runs of the bench each get their own.</summary>
internal static class SideBySide
{
    /// <summary>Prints what each run said under its name, and answers how many failed.</summary>
    public static int Run(IEnumerable<(string Name, string Words)> runs)
    {
        int failed = 0;
        var options = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(2, Environment.ProcessorCount - 1) };
        Parallel.ForEach(
            Partitioner.Create(runs, EnumerablePartitionerOptions.NoBuffering),
            options,
            run =>
            {
                var start = new ProcessStartInfo(
                    Environment.ProcessPath!,
                    [typeof(SideBySide).Assembly.Location, .. run.Words.Split(' ')]
                )
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                };
                using var process = Process.Start(start)!;
                var errors = process.StandardError.ReadToEndAsync();
                string said = process.StandardOutput.ReadToEnd() + errors.Result;
                process.WaitForExit();
                if (process.ExitCode != 0)
                    Interlocked.Increment(ref failed);
                Console.WriteLine(run.Name + ": " + said.TrimEnd().Replace("\n", "\n  ", StringComparison.Ordinal));
            }
        );
        return failed;
    }
}
