namespace Engine;

/// <summary>
/// Keeps equal sounds from adding up to a din: those that begin together are heard as one, those that follow closely
/// share its loudness, and what goes on repeating itself steps back.
/// </summary>
internal static class SoundLimiter
{
    private const double Together = 0.05; // seconds: no ear tells them apart
    private const double Memory = 4; // seconds until two thirds of what was heard are forgotten
    private const float Weariness = 0.05f; // after twenty equal sounds the next one is half as loud
    private const float Least = 0.5f; // it still answers
    private const float Inaudible = 0.001f;
    private static readonly Dictionary<SoundClip, (double At, float Loud, float Heard)> Last = new(64);

    static SoundLimiter() => Host.Fresh(Last.Clear);

    /// <summary>How much of its volume a sound keeps that begins now; 0: another one speaks for it.</summary>
    public static float Share(SoundClip clip, float loud)
    {
        if (loud < Inaudible)
            return 1;
        var (at, before, heard) = Last.GetValueOrDefault(clip, (double.NegativeInfinity, 0, 0));
        double since = Clock.RealNow - at;
        if (since < Together && loud <= before)
            return 0;
        float still = 1 - MathF.Sqrt((float)Math.Min(1, since / clip.Seconds)); // of the last one
        heard *= (float)Math.Exp(-since / Memory);
        Last[clip] = (Clock.RealNow, Math.Max(loud, before * still), heard + loud);
        return (1 - still * Math.Min(1, before / loud)) * Math.Max(Least, 1 / (1 + Weariness * heard / loud));
    }
}
