/*
 * Composes the Derby's effects in code, each a name with some settings and a recipe that writes
 * onto a tape. The recipes share a few helpers: Crash and Tin for metal, Notes for short tunes,
 * Whoosh for sweeping noise and Crackle for fire, which lays its sparks over a Whoosh. Notes gives
 * the tape back, so a recipe can go on adding to it. Times within a recipe are seconds from the
 * start of the tape.
 */
namespace Content.Audio;

/// <summary>The Derby: tin that meets tin, and a small tune or noise by which each effect is known.</summary>
internal static class BattleSounds
{
    /// <summary>
    /// The hits are named DerbyHit1 to DerbyHit4, and Crash gets the same number to make each sound
    /// different.
    /// </summary>
    public const int Hits = 4;

    public static readonly Effect[] All =
    [
        .. Enumerable
            .Range(1, Hits)
            .Select(number => new Effect($"DerbyHit{number}", 0.55f, -21, tape => Crash(tape, number))),
        new(
            "DerbyCrit",
            0.9f,
            -20,
            tape =>
                tape.Add(GoodsLanding.Thump(60, 0.16f), 0, 1.4f)
                    .Add(Tin(Effect.D / 4, 0.8f))
                    .Add(Effect.Note(Winds.Brass, Effect.G / 2, 0.16f, 1), 0.02f, 0.7f)
        ),
        new(
            "DerbyStun",
            0.8f,
            -24,
            tape => Notes(tape, Winds.Whistle, 0.11f, Effect.D * 2, Effect.G * 2, Effect.D * 2, Effect.G * 2, Effect.D)
        ),
        new("DerbyRegen", 0.7f, -24, tape => Notes(tape, Mallets.Celesta, 0.08f, Effect.G, Effect.D, Effect.G * 2)),
        new(
            "DerbySteal",
            0.4f,
            -24,
            tape => Notes(tape, Strings.Pizzicato, 0.06f, Effect.G, Effect.D / 2, Effect.G / 2, Effect.D)
        ),
        new("DerbyCombo", 0.45f, -22, tape => Notes(tape, Winds.Brass, 0.13f, Effect.D / 2, Effect.G)),
        new("DerbyDodge", 0.4f, -24, tape => Whoosh(tape, 500, 3800)),
        new("DerbyBurn", 0.7f, -24, Crackle),
        new(
            "DerbyEnter",
            0.95f,
            -20,
            tape =>
                Notes(tape, Winds.Brass, 0.16f, Effect.G / 2, Effect.G / 2, Effect.D / 2)
                    .Add(Effect.Note(Drums.Kick, 1), 0.32f)
        ),
        new(
            "DerbyFinish",
            1,
            -20,
            tape =>
                Notes(tape, Winds.Brass, 0.12f, Effect.D / 4, Effect.G / 2, Effect.D / 2, Effect.G)
                    .Add(Effect.Note(Drums.Clap, 1), 0.36f, 0.6f)
        ),
        new(
            "DerbyDefeat",
            1,
            -21,
            tape =>
            {
                // The last note starts at 0.345 and is held for 0.34, so the tin at 0.62 falls
                // into its end.
                Notes(tape, Winds.Brass, 0.17f, Effect.G / 2, Effect.D / 2, Effect.G / 4);
                tape.Add(Tin(Effect.D / 2, 0.3f), 0.62f, 0.5f); // the part that falls off last
            }
        ),
        new(
            "DerbyPart",
            0.35f,
            -23,
            tape =>
                tape.Add(GoodsLanding.Thump(130, 0.05f))
                    .Add(Effect.Note(Mallets.Woodblock, Effect.G), 0.01f)
                    .Add(Tin(Effect.D, 0.25f), 0.02f, 0.4f)
        ),
    ];

    /// <summary>A thump, a dented panel, and some bolts on the road.</summary>
    private static void Crash(Tape tape, int number)
    {
        // A higher number raises the thump, from 79 for the first hit to 106 for the fourth. The
        // panel is D/2, G/2, D/4 and G/4 in turn, so no two hits share a pitch.
        tape.Add(GoodsLanding.Thump(70 + 9 * number, 0.09f), 0, 1.3f)
            .Add(Tin((number % 2 == 0 ? Effect.G : Effect.D) / (number > 2 ? 4 : 2), 0.35f))
            .Add(Effect.Note(Drums.Rustle(1400 + 300 * number, 0.6f, 0.002f, 0.12f), number), 0, 0.9f);
        // The three bolts take the factors 2, 2.5 and 3 in an order that shifts with the number:
        // the first hit has 2.5, 3, 2. They also spread out, from 0.062 apart in the first hit to
        // 0.098 in the fourth.
        for (int i = 0; i < 3; i++)
            tape.Add(
                Tin(Effect.D * (2 + (i + number) % 3 * 0.5f), 0.08f),
                0.14f + i * (0.05f + 0.012f * number),
                0.18f
            );
    }

    /// <summary>
    /// The overtones are no whole multiples of the pitch, which makes it sound like metal and not
    /// like a string. The higher ones get less time, so the ring grows duller as it fades.
    /// </summary>
    private static float[] Tin(float hertz, float seconds) =>
        Effect.Note(
            new Struck(pitch =>
                [
                    new(pitch, 0.5f, seconds),
                    new(pitch * 1.59f, 0.4f, seconds * 0.7f),
                    new(pitch * 2.3f, 0.35f, seconds * 0.5f),
                    new(pitch * 3.9f, 0.2f, seconds * 0.3f),
                ]
            )
            {
                Knock = 0.5f,
            }.Play,
            hertz
        );

    /// <summary>The last one is held.</summary>
    private static Tape Notes(Tape tape, Instrument instrument, float step, params float[] notes)
    {
        // Each note but the last fills 0.7 of its step, which leaves a gap before the next. With a
        // step of 0.16, three notes start at 0.005, 0.165 and 0.325, and the last lasts 0.32; the
        // tape has to be long enough for that.
        foreach (var (i, note) in notes.Index())
            tape.Add(Effect.Note(instrument, note, i == notes.Length - 1 ? 2 * step : 0.7f * step), 0.005f + i * step);
        return tape;
    }

    private static void Whoosh(Tape tape, float from, float to)
    {
        var noise = new Noise(9);
        // Made once for the whole tape and not for each sample, since a filter has to carry its
        // state along.
        var filter = new Filter(from);
        float length = tape.Samples.Length / (float)Tape.Rate;
        tape.Add(time =>
        {
            // The swell goes from 0 to 1 and back over the tape, and the pitch follows it by
            // ratio: from 500 to 3800 it passes about 1378 at half swell, peaks in the middle and
            // returns. Multiplying by the swell twice makes both ends silent.
            float swell = MathF.Sin(MathF.PI * time / length);
            filter.Tune(from * MathF.Pow(to / from, swell), 3);
            return filter.Band(noise.Next()) * swell * swell;
        });
    }

    private static void Crackle(Tape tape)
    {
        var noise = new Noise(3);
        // The soft roar lies under the sparks, eleven of them about 0.05 apart, with pitch and
        // time shifted a little by noise so that they don't tick evenly.
        Whoosh(tape, 180, 700);
        for (int i = 0; i < 11; i++)
            tape.Add(
                Effect.Note(Drums.Rustle(2600 + noise.Near(900), 1.5f, 0.001f, 0.025f), i + 1),
                0.05f + i * 0.05f + noise.Near(0.02f),
                0.5f
            );
    }
}
