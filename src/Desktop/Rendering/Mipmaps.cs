using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// A picture and its copies of half the size, a quarter and so on, for where it is drawn small. Made here, since a
/// machine without a graphics card takes far longer to make them, and keeps each picture twice meanwhile.
/// </summary>
public static class Mipmaps
{
    private const uint EverySecond = 0x00FF00FF;
    private const MethodImplOptions Hot = MethodImplOptions.AggressiveOptimization; // the first photos are taken before the runtime would know what is hot

    /// <summary>
    /// How many there are, the picture itself included, down to a single texel; and how many texels they have together.
    /// </summary>
    public static (int Levels, int Texels) Count(int width, int height)
    {
        int levels = 1,
            texels = width * height;
        for (; width > 1 || height > 1; levels++)
            texels += (width = Math.Max(1, width / 2)) * (height = Math.Max(1, height / 2));
        return (levels, texels);
    }

    /// <summary>
    /// RGBA rows: the picture and all copies behind one another. What is clear on a photo has no colour of its own; it
    /// takes that of what lies beside it, else edges would be drawn with a dark line.
    /// </summary>
    public static byte[] Copies(byte[] picture, int width, int height, bool isPhoto = false)
    {
        var (levels, texels) = Count(width, height);
        var all = GC.AllocateUninitializedArray<byte>(texels * 4);
        picture.CopyTo(all, 0);
        var left = MemoryMarshal.Cast<byte, uint>(all.AsSpan());
        int oldWide = width,
            oldTall = height;
        for (int level = 1; level < levels; level++)
        {
            int wide = Math.Max(1, oldWide / 2),
                tall = Math.Max(1, oldTall / 2);
            var from = left[..(oldWide * oldTall)];
            left = left[(oldWide * oldTall)..];
            Halve(from, oldWide, oldTall, left[..(wide * tall)], wide, tall, isPhoto);
            oldWide = wide;
            oldTall = tall;
        }
        if (isPhoto)
            ColourClear(MemoryMarshal.Cast<byte, uint>(all.AsSpan()), width, height);
        return all;
    }

    /// <summary>A photo at half its size, and with its rows from the top instead of from the bottom.</summary>
    public static byte[] Shrink(ReadOnlySpan<uint> photo, int width, int height)
    {
        int wide = width / 2,
            tall = height / 2;
        var half = GC.AllocateUninitializedArray<byte>(wide * tall * 4);
        var texels = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        Halve(photo, width, height, texels, wide, tall, true);
        var line = new uint[wide];
        for (int y = 0; y < tall / 2; y++)
        {
            Span<uint> upper = texels.Slice(y * wide, wide),
                lower = texels.Slice((tall - 1 - y) * wide, wide);
            upper.CopyTo(line);
            lower.CopyTo(upper);
            line.CopyTo(lower);
        }
        return half;
    }

    [MethodImpl(Hot)]
    private static void Halve(
        ReadOnlySpan<uint> from,
        int width,
        int height,
        Span<uint> to,
        int wide,
        int tall,
        bool isPhoto
    )
    {
        for (int y = 0; y < tall; y++)
        {
            var (top, bottom) = Between(y, height, tall);
            ReadOnlySpan<uint> upper = from.Slice(top * width, width),
                lower = from.Slice(bottom * width, width);
            var line = to.Slice(y * wide, wide);
            for (int x = 0; x < line.Length; x++)
            {
                var (left, right) = width == 2 * wide ? (2 * x, 2 * x + 1) : Between(x, width, wide); // the same, but quicker
                uint a = upper[left],
                    b = upper[right],
                    c = lower[left],
                    d = lower[right];
                line[x] = isPhoto && (a & b & c & d) >> 24 != 255 ? MeanOfSeen(a, b, c, d) : Mean(a, b, c, d);
            }
        }
    }

    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        uint even = (a & EverySecond) + (b & EverySecond) + (c & EverySecond) + (d & EverySecond) + 0x00020002;
        uint odd =
            (a >> 8 & EverySecond)
            + (b >> 8 & EverySecond)
            + (c >> 8 & EverySecond)
            + (d >> 8 & EverySecond)
            + 0x00020002;
        return even >> 2 & EverySecond | (odd >> 2 & EverySecond) << 8;
    }

    /// <summary>The clearer a texel, the less its colour counts.</summary>
    private static uint MeanOfSeen(uint a, uint b, uint c, uint d)
    {
        uint alpha = (a >> 24) + (b >> 24) + (c >> 24) + (d >> 24);
        return alpha == 0 ? 0 : (alpha + 2) / 4 << 24 | Part(0) | Part(8) | Part(16);

        uint Part(int at) => (Seen(a, at) + Seen(b, at) + Seen(c, at) + Seen(d, at) + alpha / 2) / alpha << at;
        static uint Seen(uint texel, int at) => (texel >> at & 255) * (texel >> 24);
    }

    /// <summary>Clear texels take the colour of their place in the next smaller copy, which has done so already.</summary>
    [MethodImpl(Hot)]
    private static void ColourClear(Span<uint> copies, int width, int height)
    {
        if (width == 1 && height == 1)
            return;
        int wide = Math.Max(1, width / 2),
            tall = Math.Max(1, height / 2);
        var smaller = copies[(width * height)..];
        ColourClear(smaller, wide, tall);
        for (int y = 0; y < height; y++)
        {
            var line = copies.Slice(y * width, width);
            var near = smaller.Slice(Math.Min(y / 2, tall - 1) * wide, wide);
            for (int x = 0; x < line.Length; x++)
            {
                if (line[x] >> 24 == 0)
                    line[x] = near[Math.Min(x / 2, wide - 1)] & 0xFFFFFF;
            }
        }
    }

    /// <summary>
    /// The two old texels that the middle of a new one lies between; the same one twice if it lies on its middle.
    /// </summary>
    private static (int, int) Between(int place, int old, int now)
    {
        int from = (2 * place + 1) * old - now;
        return (from / (2 * now), (from + 2 * now - 1) / (2 * now));
    }
}
