using Raylib_cs;

namespace Desktop;

/// <summary>
/// Smooth edges: the world is drawn with four samples a pixel beside the window and then put into it. A window with samples of its own costs as much, and without a graphics card it shows none of them.
/// </summary>
internal sealed unsafe class Multisampling
{
    private const int Samples = 4;
    private const int Renderbuffer = 0x8D41;
    private const int Framebuffer = 0x8D40;
    private const int From = 0x8CA8;
    private const int To = 0x8CA9;
    private const int ColourPlace = 0x8CE0;
    private const int DepthPlace = 0x8D00;
    private const int Colours = 0x8058;
    private const int Depths = 0x81A6;
    private const int ColourBits = 0x4000;
    private const int Nearest = 0x2600;
    private const int MostPixels = 5_000_000; // on larger screens edges are fine anyway, and a weak card has no other way out

    private readonly delegate* unmanaged<int, uint*, void> _make = (delegate* unmanaged<int, uint*, void>)
        OpenGl.Call("GenRenderbuffers");
    private readonly delegate* unmanaged<int, uint, void> _bind = (delegate* unmanaged<int, uint, void>)
        OpenGl.Call("BindRenderbuffer");
    private readonly delegate* unmanaged<int, int, int, int, int, void> _size = (delegate* unmanaged<
        int,
        int,
        int,
        int,
        int,
        void>)
        OpenGl.Call("RenderbufferStorageMultisample");
    private readonly delegate* unmanaged<int, int, int, uint, void> _attach = (delegate* unmanaged<
        int,
        int,
        int,
        uint,
        void>)
        OpenGl.Call("FramebufferRenderbuffer");
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> _put =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)OpenGl.Call("BlitFramebuffer");
    private readonly delegate* unmanaged<int> _error = (delegate* unmanaged<int>)OpenGl.Call("GetError");
    private readonly uint _picture = Rlgl.LoadFramebuffer();
    private readonly uint _colours;
    private readonly uint _depths;
    private int _width;
    private int _height;
    private bool _fits;
    private bool _isNew;

    public Multisampling()
    {
        uint* made = stackalloc uint[2];
        _make(2, made);
        _colours = made[0];
        _depths = made[1];
    }

    /// <summary>
    /// Some builds of the drawing library keep these calls to themselves; there the window has to do it.
    /// </summary>
    public static bool IsPossible => OpenGl.Has("RenderbufferStorageMultisample");

    /// <summary>
    /// What follows is drawn beside the window. False: the graphics card can't do that, or not with so many pixels, so
    /// it is drawn into the window as it is.
    /// </summary>
    public bool Begin(int width, int height)
    {
        if ((width, height) != (_width, _height))
        {
            _width = width;
            _height = height;
            _fits = false;
            _isNew = true;
            if ((long)width * height > MostPixels)
                return false;
            Rlgl.EnableFramebuffer(_picture);
            Hold(_colours, Colours, ColourPlace);
            Hold(_depths, Depths, DepthPlace);
            _fits = Rlgl.FramebufferComplete(_picture);
            Rlgl.DisableFramebuffer();
        }
        if (_fits)
            Rlgl.EnableFramebuffer(_picture);
        return _fits;
    }

    public void End()
    {
        Rlgl.BindFramebuffer(From, _picture);
        Rlgl.BindFramebuffer(To, 0);
        if (_isNew)
            _error(); // it may still hold an older one
        _put(0, 0, _width, _height, 0, 0, _width, _height, ColourBits, Nearest);
        Rlgl.DisableFramebuffer();
        if (_isNew)
            _fits = _error() == 0; // a driver that was told to smooth every window may refuse, and the world would stay away
        _isNew = false;
    }

    private void Hold(uint buffer, int kind, int place)
    {
        _bind(Renderbuffer, buffer);
        _size(Renderbuffer, Samples, kind, _width, _height);
        _attach(Framebuffer, place, Renderbuffer, buffer);
    }
}
