/*
 * Keeps a running total of raw button presses, read from an X connection of its own. The
 * constructor connects, checks for the input extension and asks for the events; Count then empties
 * the queue that has gathered since and returns the total so far. Where the connection or the
 * extension is missing, nothing is asked for and the total stays 0. The total is never reset, so a
 * caller such as WheelTurns subtracts what it has already seen.
 */
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Counts presses of some of the mouse's buttons by a second, listening connection to the X server.</summary>
internal sealed unsafe class XPresses
{
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;
    private const int AllMasterDevices = 1;
    private readonly int[] _buttons;
    private readonly nint _display = XOpenDisplay(0);
    private readonly int _extension;
    private int _count;

    public XPresses(params int[] buttons)
    {
        _buttons = buttons;
        int major = 2,
            minor = 2; // older ones keep silent while a button is held
        if (_display == 0)
            return;
        if (
            XQueryExtension(_display, "XInputExtension", out _extension, out _, out _) == 0
            || XIQueryVersion(_display, ref major, ref minor) != 0
        )
            return;
        // One bit for each event type: 15 lies in byte 15 / 8 = 1, as bit 15 % 8 = 7, so that byte
        // becomes 128.
        byte* wanted = stackalloc byte[4];
        new Span<byte>(wanted, 4).Clear();
        wanted[RawButtonPress / 8] = 1 << RawButtonPress % 8;
        var mask = new EventMask
        {
            Device = AllMasterDevices,
            Length = 4,
            Mask = wanted,
        };
        // Raw events are delivered only to the root window, whichever window the pointer is over.
        XISelectEvents(_display, XDefaultRootWindow(_display), ref mask, 1);
        XFlush(_display);
    }

    public int Count()
    {
        if (_display == 0)
            return 0;
        long* heard = stackalloc long[24]; // any event, in words of eight bytes
        // XNextEvent waits when the queue is empty, so it is called only while something is
        // pending.
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, heard);
            if ((int)heard[0] != GenericEvent || (int)heard[4] != _extension || XGetEventData(_display, heard) == 0)
                continue;
            // Word 4 holds two ints, the extension in its low half and the event type in its high
            // half.
            bool isPress = (int)(heard[4] >> 32) == RawButtonPress;
            // Word 6 points to the event's data, whose button number is at byte 56, which is word
            // 7.
            if (isPress && _buttons.Contains((int)((long*)heard[6])[7]))
                _count++;
            XFreeEventData(_display, heard);
        }
        return _count;
    }

    /// <summary>
    /// Passed to the library by address, so order and types of the fields must stay.
    /// </summary>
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
