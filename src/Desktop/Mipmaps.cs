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

    /// <summary>RGBA rows: the picture and all copies behind one another.</summary>
    public static byte[] Copies(byte[] picture, int width, int height)
    {
        var (levels, texels) = Count(width, height);
        var all = GC.AllocateUninitializedArray<byte>(texels * 4);
        picture.CopyTo(all, 0);
        var left = MemoryMarshal.Cast<byte, uint>(all.AsSpan());
        for (int level = 1; level < levels; level++)
        {
            int wide = Math.Max(1, width / 2),
                tall = Math.Max(1, height / 2);
            var from = left[..(width * height)];
            left = left[(width * height)..];
            Halve(from, width, height, left[..(wide * tall)], wide, tall);
            width = wide;
            height = tall;
        }
        return all;
    }

    /// <summary>
    /// Half of a photo's size, and its rows from the top instead of from the bottom. What is clear has no colour, so it
    /// doesn't darken the edges.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // the first photos are taken before the runtime would know what is hot
    public static byte[] Shrink(ReadOnlySpan<uint> photo, int width, int height)
    {
        int wide = width / 2,
            tall = height / 2;
        var half = GC.AllocateUninitializedArray<byte>(wide * tall * 4);
        var to = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        for (int y = 0; y < tall; y++)
        {
            ReadOnlySpan<uint> upper = photo.Slice((height - 1 - 2 * y) * width, width),
                lower = photo.Slice((height - 2 - 2 * y) * width, width);
            var line = to.Slice(y * wide, wide);
            for (int x = 0; x < line.Length; x++)
            {
                uint a = upper[2 * x],
                    b = upper[2 * x + 1],
                    c = lower[2 * x],
                    d = lower[2 * x + 1];
                uint alpha = (a >> 24) + (b >> 24) + (c >> 24) + (d >> 24);
                line[x] = alpha == 0 ? 0 : (alpha + 2) / 4 << 24 | Mean(0) | Mean(8) | Mean(16);

                uint Mean(int at) => (Part(a, at) + Part(b, at) + Part(c, at) + Part(d, at) + alpha / 2) / alpha << at;
            }
        }
        return half;

        static uint Part(uint texel, int at) => (texel >> at & 255) * (texel >> 24);
    }

    private static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to, int wide, int tall)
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
                uint even = (a & EverySecond) + (b & EverySecond) + (c & EverySecond) + (d & EverySecond) + 0x00020002;
                uint odd =
                    (a >> 8 & EverySecond)
                    + (b >> 8 & EverySecond)
                    + (c >> 8 & EverySecond)
                    + (d >> 8 & EverySecond)
                    + 0x00020002;
                line[x] = even >> 2 & EverySecond | (odd >> 2 & EverySecond) << 8;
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
