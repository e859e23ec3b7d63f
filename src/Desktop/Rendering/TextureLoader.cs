using Raylib_cs;

namespace Desktop;

/// <summary>
/// Puts pictures and their smaller copies on the graphics card. The drawing library says only afterwards that there are
/// copies; until it is first drawn, a driver then holds the largest part of the picture twice.
/// </summary>
internal sealed unsafe class TextureLoader
{
    private const int Texture = 0x0DE1;
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int WrapS = 0x2802;
    private const int WrapT = 0x2803;
    private const int MaxLevel = 0x813D;
    private const int Linear = 0x2601;
    private const int Trilinear = 0x2703;
    private const int ToEdge = 0x812F;
    private const int AlphaFrom = 0x8E45;
    private const int Red = 0x1903;
    private const int Rgba8 = 0x8058;
    private const int R8 = 0x8229;
    private const int Rgba = 0x1908;
    private const int Bytes = 0x1401;

    private readonly delegate* unmanaged<int, uint*, void> _make = (delegate* unmanaged<int, uint*, void>)
        OpenGl.Call("GenTextures");
    private readonly delegate* unmanaged<int, uint, void> _bind = (delegate* unmanaged<int, uint, void>)
        OpenGl.Call("BindTexture");
    private readonly delegate* unmanaged<int, int, int, void> _set = (delegate* unmanaged<int, int, int, void>)
        OpenGl.Call("TexParameteri");
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> _fill =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)OpenGl.Call("TexImage2D");

    public static bool IsPossible => OpenGl.Has("TexImage2D");

    /// <summary>
    /// RGBA rows: the picture and its copies behind one another. Of a plain one all four numbers are alike: the card
    /// holds one of them, as alpha.
    /// </summary>
    public Texture2D Load(byte* pixels, int width, int height, int levels, bool plain)
    {
        uint id;
        _make(1, &id);
        _bind(Texture, id);
        _set(Texture, MaxLevel, levels - 1);
        _set(Texture, MinFilter, levels > 1 ? Trilinear : Linear);
        _set(Texture, MagFilter, Linear);
        _set(Texture, WrapS, ToEdge); // else the far side shines through at the edges
        _set(Texture, WrapT, ToEdge);
        if (plain)
            _set(Texture, AlphaFrom, Red);
        int wide = width,
            tall = height;
        for (int level = 0; level < levels; level++)
        {
            _fill(Texture, level, plain ? R8 : Rgba8, wide, tall, 0, Rgba, Bytes, pixels);
            pixels += 4 * wide * tall;
            wide = Math.Max(1, wide / 2);
            tall = Math.Max(1, tall / 2);
        }
        _bind(Texture, 0);
        return new()
        {
            Id = id,
            Width = width,
            Height = height,
            Mipmaps = levels,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
    }
}
