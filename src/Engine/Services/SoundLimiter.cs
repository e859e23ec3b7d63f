namespace Engine;

/// <summary>
/// Keeps equal sounds from adding up to a din: those that begin together are heard as one, and those that follow
/// closely share its loudness.
/// </summary>
internal static class SoundLimiter
{
    private const double Together = 0.05; // seconds: no ear tells them apart
    private const float Inaudible = 0.001f;
    private static readonly Dictionary<SoundClip, (double At, float Loud)> Last = new(64);

    static SoundLimiter() => Host.Fresh(Last.Clear);

    /// <summary>How much of its volume a sound keeps that begins now; 0: another one speaks for it.</summary>
    public static float Share(SoundClip clip, float loud)
    {
        if (loud < Inaudible)
            return 1;
        var (at, before) = Last.GetValueOrDefault(clip, (double.NegativeInfinity, 0));
        double since = Clock.RealNow - at;
        if (since < Together && loud <= before)
            return 0;
        float still = 1 - MathF.Sqrt((float)Math.Min(1, since / clip.Seconds)); // of the last one
        Last[clip] = (Clock.RealNow, Math.Max(loud, before * still));
        return 1 - still * Math.Min(1, before / loud);
    }
}
