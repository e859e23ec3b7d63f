/*
 * Finds frequencies in samples in two independent ways. Of fades a stretch in and out and passes
 * it to Transform, a fast Fourier transform that works in place, to get the strengths of many
 * frequencies at once. Pitch compares a note with shifted copies of itself instead, and needs a
 * rough idea of the answer to know where to search.
 */
using System.Numerics;

namespace Listen;

/// <summary>Which pitches a stretch of sound holds.</summary>
internal static class Spectrum
{
    private const int Rate = 44100;

    /// <summary>
    /// The strength of each frequency; entry i stands for i * 44100 / size hertz. The size is a power of two.
    /// </summary>
    public static float[] Of(float[] samples, int from, int size)
    {
        var values = new Complex[size];
        for (int i = 0; i < size; i++)
        {
            // Places outside the samples stay zero, so a stretch may overlap either end. The Hann
            // window fades the edges, which would otherwise smear each tone over many entries.
            if (from + i >= 0 && from + i < samples.Length)
                values[i] = samples[from + i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / size));
        }
        Transform(values);
        // For real input the upper half only mirrors the lower. A sine of amplitude 1 that falls
        // on an entry gives size / 4 after the window, so the factor brings it back to 1.
        return [.. values.Take(size / 2).Select(value => (float)value.Magnitude * 4 / size)];
    }

    /// <summary>
    /// The pitch of a note in hertz: the shift at which the sound resembles itself most, near the one expected.
    /// </summary>
    public static float Pitch(float[] samples, float expected)
    {
        // Skips the onset and leaves room behind the compared stretch for shifts of up to 40
        // periods; the next line settles for 10 when the sound is short.
        int from = Math.Min(samples.Length / 4, Rate / 12),
            period = (int)(Rate / expected),
            length = Math.Min(samples.Length - from - 40 * period, Rate / 4);
        length = Math.Max(length, Math.Min(samples.Length - from - 10 * period, 6 * period));
        int periods = Math.Clamp((samples.Length - from - length) / period - 1, 1, 24); // many at once tell the pitch more exactly
        double Alike(int shift)
        {
            double product = 0,
                one = 0,
                other = 0;
            for (int i = from; i < from + length && i + shift < samples.Length; i++)
            {
                product += samples[i] * samples[i + shift];
                one += samples[i] * samples[i];
                other += samples[i + shift] * samples[i + shift];
            }
            // Dividing by both energies makes a fading note comparable at every shift. The small
            // term turns silence into 0 instead of a division by zero.
            return product / Math.Sqrt(one * other + 1e-12);
        }
        // At 441 Hz and 24 periods the middle is 2400 and the reach about 45. That is less than
        // half a period of 100, so the peaks of neighbouring periods stay out of the search.
        int middle = (int)MathF.Round(periods * Rate / expected),
            reach = Math.Max(2, (int)(middle * 0.45f / periods));
        int best = Enumerable.Range(middle - reach, 2 * reach + 1).MaxBy(Alike);
        double before = Alike(best - 1),
            at = Alike(best),
            after = Alike(best + 1);
        // The top of a parabola through the three points gives a fraction of a sample: 0.8, 1.0
        // and 0.9 move the shift up by 0.17.
        return (float)(periods * Rate / (best + (before - after) / (2 * (before - 2 * at + after))));
    }

    private static void Transform(Complex[] values)
    {
        // Puts the values in bit-reversed order; j counts up with the carry running from the top
        // bit down. Among 8 values, 1 swaps with 4 and 3 with 6, and i < j keeps a pair from being
        // swapped back.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            int bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        // Each round joins neighbouring transforms of half the size, which is why the length must
        // be a power of two. The tuple reads both old values before either is overwritten.
        for (int size = 2; size <= values.Length; size *= 2)
        {
            var step = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (int start = 0; start < values.Length; start += size)
            {
                var turn = Complex.One;
                for (int i = start; i < start + size / 2; i++, turn *= step)
                    (values[i], values[i + size / 2]) = (
                        values[i] + values[i + size / 2] * turn,
                        values[i] - values[i + size / 2] * turn
                    );
            }
        }
    }
}
