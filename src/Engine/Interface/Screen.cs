namespace Engine;

/// <summary>The screen in this frame.</summary>
public static class Screen
{
    public static int Width { get; internal set; }
    public static int Height { get; internal set; }

    /// <summary>Made up, so that the ground stays under a dragging pointer.</summary>
    public static float Dpi => 0.146f * Height;
    public static Area Safe => new(0, 0, Width, Height);

    /// <summary>0: plain, 1: with shadows.</summary>
    public static int Quality { get; set; } = 1;
}
