/*
 * Holds a colour as floats, compared by value.
 */
namespace Engine;

public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);

    /// <summary>
    /// 0xFF8000 gives R 1, G 128/255 and B 0; higher bits are dropped.
    /// </summary>
    public static Colour Hex(uint rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);
}
