using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Finds all turns of the wheel between two pictures. The drawing library keeps only the last one, and a quick hand makes
/// several while a slow picture is drawn.
/// </summary>
public sealed class WheelTurns(Func<int> counted, Func<float> taken)
{
    private int _heard;
    private int _counted;
    private float _taken;

    /// <summary>Counts the turns before the window hears of them, once for every picture.</summary>
    public void Count()
    {
        _counted = counted();
        _taken += taken();
    }

    /// <summary>All turns, asked once the window has heard of them: by the last one, which it kept.</summary>
    public float Since(float last)
    {
        // one that came after the count is counted with the next picture
        int turns = last == 0 ? 0 : Math.Max(1, _counted - _heard);
        _heard = last == 0 ? _counted : _heard + turns;
        float all = _taken + turns * last;
        _taken = 0;
        return all;
    }

    /// <summary>Reads the turns from the system; where it can't be asked, only what the library kept.</summary>
    public static WheelTurns OfSystem()
    {
        try
        {
            if (OperatingSystem.IsMacOS())
                return new(static () => Clicks.CountOfMac(ScrollWheel), Nothing);
            if (OperatingSystem.IsLinux())
                return new(new XPresses(WheelUp, WheelDown).Count, Nothing);
            if (OperatingSystem.IsWindows())
                return new(static () => 0, TakeFromWindows);
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException) { }
        return new(static () => 0, Nothing);
    }

    private static float Nothing() => 0;

    /// <summary>Those that wait for the window, which then won't hear of them.</summary>
    private static float TakeFromWindows()
    {
        const uint wheelTurned = 0x20A;
        const uint remove = 1;
        const float turn = 120;
        float turns = 0;
        while (PeekMessageW(out var message, 0, wheelTurned, wheelTurned, remove) != 0)
            turns += (short)(message.Keys >> 16) / turn;
        return turns;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct WindowMessage
    {
        public nint Window;
        public uint Kind;
        public nint Keys;
        public nint Place;
        public uint Time;
        public int X;
        public int Y;
        public uint Private;
    }

    [DllImport("user32")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static extern int PeekMessageW(out WindowMessage message, nint window, uint first, uint last, uint remove);

    private const int WheelUp = 4; // X has it press buttons
    private const int WheelDown = 5;
    private const int ScrollWheel = 22;
}
