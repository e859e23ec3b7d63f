using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Finds the clicks that begin and end between two pictures. The drawing library only tells whether the button is down
/// now, and a tap on a touchpad is over within a few milliseconds.
/// </summary>
public sealed class Clicks
{
    private const int Quiet = 10; // looks after which both counts are taken to agree again
    private int _seen;
    private int _counted;
    private int _still;
    private bool _down;

    /// <summary>
    /// How many clicks nobody saw, asked once for every picture. Counted are all presses so far. Here means that the
    /// pointer is over the window, and nothing lies between. Of several clicks before a pointer that was still on its
    /// way, only the last one's place is known: the others are lost rather than pressing, or buying, what lies there.
    /// </summary>
    public int Missed(int counted, bool down, bool here, bool wasMoving)
    {
        int before = _counted;
        _counted = counted;
        bool began = down && !_down;
        _down = down;
        if (began)
            _seen++;
        _still = began || _counted != before ? 0 : _still + 1;
        // what was counted only now may still be on its way to the window
        int missed = here ? Math.Max(0, before - _seen) : 0;
        if (!here || _still > Quiet)
            _seen = _counted;
        else
            _seen += missed;
        return wasMoving ? Math.Min(missed, 1) : missed;
    }

    /// <summary>
    /// Presses of the left button so far, as the system counts them; always 0 where it can't be asked.
    /// </summary>
    public static Func<int> OfSystem()
    {
        try
        {
            if (OperatingSystem.IsMacOS())
                return static () => CountOfMac(LeftMouseDown);
            if (OperatingSystem.IsLinux())
                return new XPresses(LeftButton).Count;
            if (OperatingSystem.IsWindows())
                return PressesOfWindows();
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException) { }
        return () => 0;
    }

    /// <summary>Events of that kind since the machine was started.</summary>
    internal static int CountOfMac(int kind) => (int)CGEventSourceCounterForEventType(CombinedSession, kind);

    /// <summary>It only tells whether there was a press since it was last asked: one a picture at most.</summary>
    private static Func<int> PressesOfWindows()
    {
        const int leftButton = 1;
        const int rightButton = 2;
        const int buttonsSwapped = 23;
        const int pressedSince = 1;
        int presses = 0;
        return () =>
        {
            int button = GetSystemMetrics(buttonsSwapped) == 0 ? leftButton : rightButton;
            presses += GetAsyncKeyState(button) & pressedSince;
            return presses;
        };
    }

    [DllImport("user32")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static extern short GetAsyncKeyState(int key);

    [DllImport("user32")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static extern int GetSystemMetrics(int which);

    private const int LeftButton = 1;
    private const int CombinedSession = 0;
    private const int LeftMouseDown = 1;

    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static extern uint CGEventSourceCounterForEventType(int state, int kind);
}
