using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>What this thread has worked so far. Where the system doesn't tell, the clock does, and others who are at work on the machine count too.</summary>
internal static class OwnTime
{
    private const int ThisThread = 3; // the clock's number on Linux

    public static TimeSpan Now => OperatingSystem.IsLinux() && GetTime(ThisThread, out var time) == 0
        ? new(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
        : Stopwatch.GetElapsedTime(0);

    [DllImport("libc", EntryPoint = "clock_gettime")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static extern int GetTime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Moment
    {
        public readonly nint Seconds, Nanoseconds;
    }
}
