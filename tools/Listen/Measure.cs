using Content.Audio;
using Engine;

namespace Listen;

internal static class Measure
{
    /// <summary>
    /// The step from the last sample to the first, compared with the largest steps within: above 1 it clicks.
    /// </summary>
    public static float Seam(float[] samples)
    {
        float[] steps = [.. samples.Skip(1).Zip(samples, (next, sample) => MathF.Abs(next - sample)).Order()];
        return MathF.Abs(samples[0] - samples[^1]) / (steps[(int)(steps.Length * 0.999f)] + 1e-9f);
    }

    /// <summary>The share of all tones between 60 and 1000 Hz that belong to the scale.</summary>
    public static float InKey(float[] samples, Scale scale)
    {
        const int Size = 32768;
        double within = 0,
            all = 0;
        for (int from = 0; from + Size < samples.Length; from += Size / 2)
        {
            var spectrum = Spectrum.Of(samples, from, Size);
            for (int i = 45; i < 745; i++)
            {
                if (spectrum[i] < spectrum[i - 1] || spectrum[i] < spectrum[i + 1])
                    continue;
                int pitch = (int)MathF.Round(69 + 12 * MathF.Log2(i * 44100f / Size / 440));
                all += spectrum[i] * spectrum[i];
                if (scale.Steps.Contains(((pitch - scale.Tonic) % 12 + 12) % 12))
                    within += spectrum[i] * spectrum[i];
            }
        }
        return (float)(within / all);
    }

    /// <summary>
    /// How a piece spreads over the octaves (decibels against its loudest one), how far its quietest four seconds lie
    /// below its loudest, and how far the click of a button stands out of it: above 0 it is heard.
    /// </summary>
    public static void Balance(Piece piece, float[] samples)
    {
        const int Size = 16384;
        var octaves = new double[8]; // around 63, 125 ... 8000 Hz
        for (int from = 0; from + Size < samples.Length; from += Size)
        {
            var spectrum = Spectrum.Of(samples, from, Size);
            for (int i = 17; i < spectrum.Length; i++)
            {
                int octave = (int)MathF.Round(MathF.Log2(i * 44100f / Size / 62.5f));
                if (octave is >= 0 and < 8)
                    octaves[octave] += spectrum[i] * spectrum[i];
            }
        }
        var windows = samples
            .Take((int)(piece.Playing * 44100))
            .Chunk(4 * 44100)
            .Where(window => window.Length == 4 * 44100)
            .Select(Loudness.Mean)
            .ToArray();
        Console.WriteLine(
            $"{piece.Name, -11}{string.Concat(octaves.Select(power => $"{10 * Math.Log10(power / octaves.Max()), 6:0}"))}{windows.Max() - windows.Min(), 12:0.0}{ClickAbove(samples), 13:0.0}"
        );
    }

    /// <summary>
    /// In the octave in which it is clearest, against all but the loudest twentieth of the music there; the ear sums up a
    /// fortieth of a second.
    /// </summary>
    private static float ClickAbove(float[] music)
    {
        var click = Assets.Require<SoundClip>("Audio/AnyButtonClick").Samples();
        return new[] { 500f, 1000, 2000, 4000 }.Max(hertz =>
        {
            float[] powers = [.. Powers(music, hertz).Order()];
            return 10 * MathF.Log10(Powers(click, hertz).Max() / powers[(int)(powers.Length * 0.95f)]);
        });
    }

    private static IEnumerable<float> Powers(float[] samples, float hertz)
    {
        Filter first = new(hertz, 1.4f),
            second = new(hertz, 1.4f);
        return Array
            .ConvertAll(samples, sample => second.Band(first.Band(sample)))
            .Chunk(1102)
            .Select(window => window.Sum(sample => sample * sample));
    }

    /// <summary>Plays every pitch of every part alone and hears how far off it is.</summary>
    public static void Tuning()
    {
        Console.WriteLine($"\n{"piece", -11}{"part", -18}{"notes", 6}{"cents off, worst", 18}{"out of key", 12}");
        foreach (var piece in Sounds.Music)
        {
            foreach (var part in piece.Parts)
            {
                var notes = piece.Notes(part).ToArray();
                var pitches = notes.Select(note => note.Pitch).Distinct().ToArray();
                if (pitches.Length == 1)
                    continue; // a drum
                float worst = pitches.Max(pitch =>
                {
                    float hertz = Scale.Hertz(pitch);
                    return MathF.Abs(
                        1200
                            * MathF.Log2(
                                Spectrum.Pitch(part.Instrument(new(hertz, 0.8f, 0.8f, new Noise(pitch))), hertz) / hertz
                            )
                    );
                });
                int strange = notes.Count(note =>
                    !piece.Scale.Steps.Contains(((note.Pitch - piece.Scale.Tonic) % 12 + 12) % 12)
                );
                Console.WriteLine($"{piece.Name, -11}{part.Name, -18}{notes.Length, 6}{worst, 18:0.0}{strange, 12}");
            }
        }
    }
}
