using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>
/// The machine's clocks. Uptime goes on while it sleeps, or a night under the lid would count as nothing.
/// </summary>
public sealed class SystemClock : IDeviceClock
{
    private const int None = -1;

    // Linux and macOS number the clock that counts sleep differently.
    private static readonly int SleeplessClock =
        OperatingSystem.IsLinux() ? 7
        : OperatingSystem.IsMacOS() ? 6
        : None;

    public long Uptime =>
        OperatingSystem.IsWindows()
            ? GetTickCount64() * TimeSpan.TicksPerMillisecond // the framework's own stops counting sleep with its next version
            : (SleeplessClock == None ? null : Ticks(SleeplessClock))
                ?? Environment.TickCount64 * TimeSpan.TicksPerMillisecond;
    public DateTime Utc => DateTime.UtcNow;
    public DateTime Local => DateTime.Now;

    /// <summary>The ticks of one of the numbered clocks of Linux or macOS; nothing if there is no such clock.</summary>
    public static long? Ticks(int clock) =>
        GetTime(clock, out var time) == 0
            ? time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick
            : null;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static extern int GetTime(int clock, out Moment time);

    [DllImport("kernel32")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static extern long GetTickCount64();

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Moment
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }
}
