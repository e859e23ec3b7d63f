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
    /// Once for every picture: how many clicks nobody saw. Counted are all presses so far. Here means that the pointer is
    /// over the window, and nothing lies between.
    /// </summary>
    public int Missed(int counted, bool down, bool here)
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
        return missed;
    }

    /// <summary>
    /// Presses of the left button so far, as the system counts them; always 0 where it can't be asked.
    /// </summary>
    public static Func<int> OfSystem()
    {
        try
        {
            if (OperatingSystem.IsMacOS())
                return () => (int)CGEventSourceCounterForEventType(CombinedSession, LeftMouseDown);
            if (OperatingSystem.IsLinux())
                return new Presses().Count;
            if (OperatingSystem.IsWindows())
                return PressesOfWindows();
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException) { }
        return () => 0;
    }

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

    private const int CombinedSession = 0;
    private const int LeftMouseDown = 1;

    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static extern uint CGEventSourceCounterForEventType(int state, int kind);

    /// <summary>A second, listening connection to the X server.</summary>
    private sealed unsafe class Presses
    {
        private const int GenericEvent = 35;
        private const int RawButtonPress = 15;
        private const int AllMasterDevices = 1;
        private const int LeftButton = 1;
        private readonly nint _display = XOpenDisplay(0);
        private readonly int _extension;
        private int _count;

        public Presses()
        {
            int major = 2,
                minor = 2; // older ones keep silent while a button is held
            if (_display == 0)
                return;
            if (
                XQueryExtension(_display, "XInputExtension", out _extension, out _, out _) == 0
                || XIQueryVersion(_display, ref major, ref minor) != 0
            )
                return;
            byte* wanted = stackalloc byte[4];
            new Span<byte>(wanted, 4).Clear();
            wanted[RawButtonPress / 8] = 1 << RawButtonPress % 8;
            var mask = new EventMask
            {
                Device = AllMasterDevices,
                Length = 4,
                Mask = wanted,
            };
            XISelectEvents(_display, XDefaultRootWindow(_display), ref mask, 1);
            XFlush(_display);
        }

        public int Count()
        {
            if (_display == 0)
                return 0;
            long* heard = stackalloc long[24]; // any event, in words of eight bytes
            while (XPending(_display) > 0)
            {
                XNextEvent(_display, heard);
                if ((int)heard[0] != GenericEvent || (int)heard[4] != _extension || XGetEventData(_display, heard) == 0)
                    continue;
                bool isPress = (int)(heard[4] >> 32) == RawButtonPress;
                if (isPress && (int)((long*)heard[6])[7] == LeftButton)
                    _count++;
                XFreeEventData(_display, heard);
            }
            return _count;
        }

        private struct EventMask
        {
            public int Device;
            public int Length;
            public byte* Mask;
        }

        private const string X = "libX11.so.6";
        private const string Xi = "libXi.so.6";

        [DllImport(X)]
        private static extern nint XOpenDisplay(nint name);

        [DllImport(X)]
        private static extern nint XDefaultRootWindow(nint display);

        [DllImport(X, CharSet = CharSet.Ansi, BestFitMapping = false, ThrowOnUnmappableChar = true)]
        private static extern int XQueryExtension(
            nint display,
            string name,
            out int opcode,
            out int firstEvent,
            out int firstError
        );

        [DllImport(X)]
        private static extern int XPending(nint display);

        [DllImport(X)]
        private static extern int XNextEvent(nint display, long* heard);

        [DllImport(X)]
        private static extern int XGetEventData(nint display, long* cookie);

        [DllImport(X)]
        private static extern void XFreeEventData(nint display, long* cookie);

        [DllImport(X)]
        private static extern int XFlush(nint display);

        [DllImport(Xi)]
        private static extern int XIQueryVersion(nint display, ref int major, ref int minor);

        [DllImport(Xi)]
        private static extern int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
    }
}
