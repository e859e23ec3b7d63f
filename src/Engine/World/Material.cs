using System.Numerics;

namespace Engine;

/// <summary>What the shaders do for a material; they know each by its number.</summary>
public enum MaterialLook
{
    Toy,
    Crop,
    Belt,
    Fade,
    Water,
    Shade,
    Truck,
}

/// <summary>
/// A way of drawing, and the numbers that each view sets for itself. Crop wants a 1 as Extra's second number where no
/// snow may lie. There are no others, so that equal things meet in one call.
/// </summary>
public sealed class Material
{
    public static readonly Material Toy = new(MaterialLook.Toy, default);
    public static readonly Material Crop = new(MaterialLook.Crop, new(1, 1, 0, 0), "_progress", "_amp_mult");
    public static readonly Material Belt = new(MaterialLook.Belt, default, "_shift");
    public static readonly Material Fade = new(MaterialLook.Fade, Vector4.One, "_Alpha");
    public static readonly Material Shade = new(MaterialLook.Shade, Vector4.One, "_AlphaMultiplier");
    public static readonly Material Water = new(MaterialLook.Water, Vector4.One, "_Dissolve");
    public static readonly Material Truck = new(MaterialLook.Truck, new(1, 0, 0, 0), "_FlashTimeLine", "_Flicker");

    private readonly string[] _values;

    private Material(MaterialLook look, Vector4 first, params string[] values)
    {
        Look = look;
        First = first;
        _values = values;
    }

    public MaterialLook Look { get; }
    internal Vector4 First { get; }

    public bool Has(string value) => Place(value) >= 0;

    internal int Place(string value) => Array.IndexOf(_values, value);
}
