namespace Content.Audio;

/// <summary>A box has weight when it lands, and its lid goes like a cork.</summary>
internal static class BoxSounds
{
    public static readonly Effect[] All =
    [
        new(
            "BoxLand",
            0.4f,
            -21,
            tape =>
                tape.Add(Glide(190, 70, 0.07f))
                    .Add(Effect.Note(Mallets.Marimba, Effect.G / 4), 0, 0.5f)
                    .Add(Glide(760, 390, 0.03f), 0, 0.45f) // all that a small speaker plays of it
                    .Add(Glide(230, 110, 0.03f), 0.16f, 0.35f)
        ),
        new(
            "BoxBurst",
            0.3f,
            -23,
            tape =>
                tape.Add(Glide(260, 780, 0.03f))
                    .Add(Effect.Note(Drums.Rustle(3600, 0.8f, 0.004f, 0.12f), 1), 0.01f, 0.4f)
        ),
    ];

    /// <summary>A knock whose pitch slides while it dies away.</summary>
    private static float[] Glide(float from, float to, float decay)
    {
        float phase = 0;
        return new Tape(5 * decay)
            .Add(time =>
            {
                phase += (to + (from - to) * MathF.Exp(-time / decay)) / Tape.Rate;
                return MathF.Sin(MathF.Tau * phase) * MathF.Exp(-time / decay) * Math.Min(1, time / 0.002f);
            })
            .Samples;
    }
}
