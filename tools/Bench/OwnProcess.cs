using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>Runs a mode in a process of its own: only so does it begin like a player's.</summary>
internal static class OwnProcess
{
    /// <summary>The numbers that it tells.</summary>
    public static double[] Ask(params string[] words)
    {
        using var process = Process.Start(
            new ProcessStartInfo(Environment.ProcessPath!, [typeof(OwnProcess).Assembly.Location, .. words])
            {
                RedirectStandardOutput = true,
            }
        )!;
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? [.. said.Split(' ').Select(Arguments.Number)]
            : throw new Refusal($"The program failed at {words[0]}.");
    }
}
