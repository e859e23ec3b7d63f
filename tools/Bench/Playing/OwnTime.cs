using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>
/// What this thread has worked so far. Where the system doesn't tell, the clock does, and others who are at work on the
/// machine count too.
/// </summary>
internal static class OwnTime
{
    private const int ThisThread = 3; // the clock's number on Linux

    public static TimeSpan Now =>
        OperatingSystem.IsLinux() && SystemClock.Ticks(ThisThread) is { } ticks
            ? new(ticks)
            : Stopwatch.GetElapsedTime(0);
}
