using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// The only way to the drawing library's window and input. While there is no window it answers that nothing happens,
/// instead of ending the program in native code.
/// </summary>
public static class Window
{
    private static readonly string NoScreen =
        "There is no screen to open a window on. Start the game from a desktop"
        + (OperatingSystem.IsLinux() ? ", or as: xvfb-run ./play" : ".");
    private static readonly string NoGraphics =
        "This machine offers no OpenGL 3.3, which the game draws with. Install the driver of its graphics card"
        + (OperatingSystem.IsLinux() ? "; on Debian and Ubuntu: sudo apt-get install libgl1-mesa-dri" : ".");
    private const int IconSide = 64;
    private const string Maximised = "whole screen";
    private const string FullScreen = "full screen";
    private const float Bars = 100; // the window's title and the system's own bar, above and below together
    private const float Broad = 16f / 9; // of a wide window's height
    private const float MostWidth = 0.95f; // of the screen
    private static readonly Vector2 Smallest = new(270, 360);
    private static readonly Vector2 Upright = new(720, 1280);
    private static readonly string[] GraphicsFaults = // no graphics, not of that version, not of that form, or the driver fails
    ["65542", "65543", "65545", "WGL: ", "GLX: ", "NSGL: ", "initialize Window"];
    private static readonly TimeSpan RateHolds = TimeSpan.FromSeconds(1);
    private static bool Opening;
    private static (int Width, int Height, bool IsMaximised, bool IsFull) Left; // as it was last seen
    private static int KnownRate = 60;
    private static long RateAsked;
    private static long Presented;
    private static string Title = "";

    public static bool IsOpen { get; private set; }

    /// <summary>The close button was pressed.</summary>
    public static bool Closes => IsOpen && Raylib.WindowShouldClose();

    /// <summary>Nobody sees it.</summary>
    public static bool Away => IsOpen && (Raylib.IsWindowMinimized() || Raylib.IsWindowHidden());

    /// <summary>In pixels of the picture.</summary>
    public static (int Width, int Height) Size => IsOpen ? (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) : (1, 1);

    /// <summary>Whether edges shall be smooth.</summary>
    public static bool Smooth { get; private set; }

    /// <summary>Seconds that the last picture took, with the wait for the screen.</summary>
    public static float PictureTime { get; private set; }

    /// <summary>What the player last made of it, to open it with next time.</summary>
    public static string? Shape { get; private set; }

    /// <summary>
    /// Pixels from the lower left, as the engine counts them. Some systems count the pointer's in other units than the
    /// picture's.
    /// </summary>
    public static Vector2 Pointer =>
        IsOpen
            ? new Vector2(Raylib.GetMouseX(), Raylib.GetScreenHeight() - Raylib.GetMouseY())
                * Raylib.GetRenderHeight()
                / Math.Max(1, Raylib.GetScreenHeight())
            : default;
    public static bool Pressed => IsOpen && Raylib.IsMouseButtonDown(MouseButton.Left);

    /// <summary>The pointer is over it, with nothing between.</summary>
    public static bool IsPointed => IsOpen && Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused();
    public static float Wheel => IsOpen ? Raylib.GetMouseWheelMove() : 0;

    /// <summary>
    /// Opens the window. With neither size nor shape it is as high as the screen allows, and wide where that costs
    /// nothing. Ends the program with a sentence where there is no screen or no OpenGL 3.3: the library would not
    /// survive that.
    /// </summary>
    public static unsafe void Open(
        string title,
        (int Width, int Height)? size,
        string? shape = null,
        bool smooth = true
    )
    {
        try
        {
            Raylib.SetTraceLogCallback(&Hear);
        }
        catch (DllNotFoundException)
        {
            throw new Refusal(
                "The drawing library could not be loaded."
                    + (
                        OperatingSystem.IsLinux()
                            ? " It needs an x64 processor, glibc 2.35 or newer (Debian 12, Ubuntu 22.04) and the packages that ./play installs on Debian and Ubuntu."
                            : " Unpack or build the game anew."
                    )
            );
        }
        // without the high-DPI flag sizes and pointer positions are the picture's own pixels on every system
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow
                | ConfigFlags.VSyncHint
                | ConfigFlags.AlwaysRunWindow
                | (smooth && !Multisampling.IsPossible ? ConfigFlags.Msaa4xHint : 0)
        );
        Smooth = smooth;
        Title = title;
        Opening = true;
        Raylib.InitWindow(size?.Width ?? 720, size?.Height ?? 1280, title);
        Opening = false;
        if (!Raylib.IsWindowReady())
            throw new Refusal(NoScreen);
        IsOpen = true;
        Raylib.SetExitKey(KeyboardKey.Null); // Escape is the game's
        Raylib.SetWindowMinSize((int)Smallest.X, (int)Smallest.Y);
        SetIcon();
        Shape = size is { } typed ? $"{typed.Width}x{typed.Height}" : shape;
        if (size is null)
            Fit(shape ?? "");
        Raylib.BeginDrawing(); // some seconds pass before the first picture
        Raylib.ClearBackground(new(195, 232, 236, 255));
        EndPicture();
        Left = Look();
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Opening = false;
        Raylib.CloseWindow();
    }

    /// <summary>Puts news before the window's name; null takes it away again.</summary>
    public static void ShowInTitle(string? news)
    {
        if (IsOpen)
            Raylib.SetWindowTitle(news is null ? Title : news + " · " + Title);
    }

    /// <summary>Hears the system without drawing.</summary>
    public static void Poll()
    {
        if (IsOpen)
            Raylib.PollInputEvents();
    }

    public static void Begin()
    {
        if (IsOpen)
            Raylib.BeginDrawing();
    }

    /// <summary>Shows what was drawn, and hears the system.</summary>
    public static void Present()
    {
        if (!IsOpen)
            return;
        EndPicture();
        if (Away || Look() == Left)
            return;
        Left = Look();
        Shape =
            Left.IsFull ? $"{FullScreen} {SizeIn(Shape ?? "")}" // to go back to
            : Left.IsMaximised ? Maximised
            : $"{Left.Width}x{Left.Height}";
    }

    /// <summary>Pictures a second that the screen can show. Asking the system takes long, so it is asked now and then.</summary>
    public static int Rate
    {
        get
        {
            if (!IsOpen || Stopwatch.GetElapsedTime(RateAsked) < RateHolds)
                return KnownRate;
            RateAsked = Stopwatch.GetTimestamp();
            bool isOn = Raylib.GetMonitorCount() > 0;
            if (isOn && Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is > 20 and var rate)
                KnownRate = rate;
            return KnownRate;
        }
    }

    /// <summary>All keys that went down since the last call, but for those that are the window's own.</summary>
    public static void Keys(Action<Key> hit)
    {
        bool isAlt = IsOpen && (Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt));
        while (IsOpen && Raylib.GetKeyPressed() is not 0 and var code)
        {
            var key = KeyOf(code);
            isAlt |= (KeyboardKey)code is KeyboardKey.LeftAlt or KeyboardKey.RightAlt; // up again since the last picture
            if (key == Key.F11 || key == Key.Enter && isAlt)
                Raylib.ToggleBorderlessWindowed();
            else if (key != Key.None)
                hit(key);
        }
    }

    public static bool IsLetterDown(Key letter) => IsOpen && Raylib.IsKeyDown(KeyboardKey.A + (letter - Key.A));

    private static Key KeyOf(int code) =>
        code switch
        {
            (int)KeyboardKey.Escape => Key.Escape,
            (int)KeyboardKey.Space => Key.Space,
            (int)KeyboardKey.Enter or (int)KeyboardKey.KpEnter => Key.Enter,
            >= (int)KeyboardKey.A and <= (int)KeyboardKey.Z => Key.A + (code - (int)KeyboardKey.A),
            >= (int)KeyboardKey.Zero and <= (int)KeyboardKey.Nine => Key.D0 + (code - (int)KeyboardKey.Zero),
            >= (int)KeyboardKey.F1 and <= (int)KeyboardKey.F12 + 1 => Key.F1 + (code - (int)KeyboardKey.F1),
            _ => Key.None,
        };

    /// <summary>
    /// The window's size: as it was left, else wide, or upright where only the processor draws and each pixel costs;
    /// never larger than the screen, with room for the title and the system's own bar. Scale: how much larger the
    /// system draws its letters.
    /// </summary>
    public static Vector2 SizeOn(Vector2 screen, float scale, bool isSoftware, string shape)
    {
        var room = screen with { Y = screen.Y - Bars * scale };
        var wished = Upright * Math.Min(scale, room.Y / Upright.Y);
        if (screen.X > screen.Y && !isSoftware)
            wished.X = Math.Min(wished.Y * Broad, screen.X * MostWidth);
        if (
            SizeIn(shape).Split('x') is [var width, var height]
            && int.TryParse(width, out int x)
            && int.TryParse(height, out int y)
        )
            wished = new(x, y);
        return Vector2.Max(Vector2.Min(wished, room), Smallest);
    }

    /// <summary>
    /// The library's own call for this also listens to F12: it writes pictures into the folder that the game was started
    /// in, and records films.
    /// </summary>
    private static void EndPicture()
    {
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        PictureTime = (float)Stopwatch.GetElapsedTime(Presented).TotalSeconds;
        Presented = Stopwatch.GetTimestamp();
        Raylib.PollInputEvents();
    }

    private static string SizeIn(string shape) => shape.Split(' ')[^1];

    private static void Fit(string shape)
    {
        int monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (screen.X < 300 || screen.Y < 300)
            return;
        float scale = OperatingSystem.IsMacOS() ? 1 : Math.Max(1, Raylib.GetWindowScaleDPI().Y); // a Mac counts in points
        var size = SizeOn(screen, scale, OpenGl.IsSoftware, shape);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        if (shape == Maximised)
            Raylib.MaximizeWindow();
        if (shape.StartsWith(FullScreen, StringComparison.Ordinal))
            Raylib.ToggleBorderlessWindowed();
        for (int i = 0; i < 10; i++) // the system answers a little later, and the first picture would have the old size
        {
            Thread.Sleep(3);
            Raylib.PollInputEvents();
        }
    }

    private static (int, int, bool, bool) Look() =>
        (
            Raylib.GetScreenWidth(),
            Raylib.GetScreenHeight(),
            Raylib.IsWindowMaximized(),
            Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)
        );

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Hear(int level, sbyte* text, sbyte* values)
    {
        if (level < (int)TraceLogLevel.Warning)
            return;
        string said = Logging.GetLogMessage((nint)text, (nint)values);
        if (!Opening)
        {
            if (said.StartsWith("AUDIO", StringComparison.Ordinal))
                Log.Info(said); // a machine without sound is all right
            else
                Log.Warning(said);
            return;
        }
        bool noScreen = said.EndsWith("initialize GLFW", StringComparison.Ordinal);
        if (!noScreen && !GraphicsFaults.Any(said.Contains))
            return;
        Terminal.Refuse(noScreen ? NoScreen : NoGraphics + "\n" + said);
        Environment.Exit(1);
    }

    private static unsafe void SetIcon()
    {
        if (OperatingSystem.IsMacOS())
            return; // its windows have none
        fixed (byte* pixels = Content.Portraits.ProgramIcon(IconSide))
            Raylib.SetWindowIcon(
                new Raylib_cs.Image
                {
                    Data = pixels,
                    Width = IconSide,
                    Height = IconSide,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
    }
}
