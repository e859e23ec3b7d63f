/*
 * Owns a framebuffer and the one-channel float texture it draws into. Begin directs drawing here,
 * Clear then wipes what is bound, and End returns to the window; the texture can be sampled
 * afterwards through its number.
 */
using Raylib_cs;

namespace Desktop;

/// <summary>A picture with one number a pixel.</summary>
internal sealed unsafe class GroundPicture
{
    private readonly uint _buffer = Rlgl.LoadFramebuffer();

    public GroundPicture(int width, int height)
    {
        Width = width;
        Height = height;
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR32, 1);
        foreach (int filter in new[] { 0x2800, 0x2801 })
            Rlgl.TextureParameters(Texture, filter, 0x2601); // smooth between pixels
        foreach (int wrap in new[] { 0x2802, 0x2803 })
            Rlgl.TextureParameters(Texture, wrap, 0x812F);
        Rlgl.FramebufferAttach(
            _buffer,
            Texture,
            FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        if (!Rlgl.FramebufferComplete(_buffer))
            throw OpenGl.Refuses("the pictures for shadows");
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }

    public void Free()
    {
        // Freeing the framebuffer leaves its colour texture alive, so that goes separately.
        Rlgl.UnloadFramebuffer(_buffer);
        Rlgl.UnloadTexture(Texture);
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(_buffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>
    /// Acts on whichever framebuffer is bound, so call it after Begin. 255 fills the pixels with 1,
    /// 0 with 0.
    /// </summary>
    public static void Clear(byte empty)
    {
        Rlgl.ClearColor(empty, empty, empty, 255);
        Rlgl.ClearScreenBuffers();
    }

    public static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
        // Begin shrank or stretched the viewport to this picture; the window needs its own size
        // again.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }
}
