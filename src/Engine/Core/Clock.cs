namespace Engine;

/// <summary>The frame's times. None of them moves within a frame.</summary>
public static class Clock
{
    public const float Step = 0.02f;
    public const float LongestFrame = 1 / 3f;

    public static long Frame { get; internal set; }

    /// <summary>Game seconds since the start, scaled.</summary>
    public static double Now { get; internal set; }
    public static float Delta { get; internal set; }

    /// <summary>Seconds since the start whatever the scale; capped like every frame.</summary>
    public static double RealNow { get; internal set; }
    public static float RealDelta { get; internal set; }
    public static float Scale { get; set; } = 1;

    /// <summary>
    /// Something is being prepared that takes many frames: they follow one another at once instead of thirty a second.
    /// </summary>
    public static bool Hurries { get; set; }

    internal static void Move(float seconds)
    {
        RealDelta = seconds;
        Delta = seconds * Scale;
        RealNow += RealDelta;
        Now += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        Frame = 0;
        Now = 0;
        Delta = 0;
        RealNow = 0;
        RealDelta = 0;
        Scale = 1;
        Hurries = false;
    }
}
