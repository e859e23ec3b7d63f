using System.Numerics;

namespace Engine;

/// <summary>
/// A way of drawing, and the numbers that each view sets for itself. Crop wants a 1 as Extra's second number where no
/// snow may lie. There are no others, so that equal things meet in one call.
/// </summary>
public sealed class Material
{
    public static readonly Material Toy = new("Toy", default);
    public static readonly Material Crop = new("Crop", new(1, 1, 0, 0), "_progress", "_amp_mult");
    public static readonly Material Belt = new("Belt", default, "_shift");
    public static readonly Material Fade = new("Fade", Vector4.One, "_Alpha");
    public static readonly Material Shade = new("Shade", Vector4.One, "_AlphaMultiplier");
    public static readonly Material Water = new("Water", Vector4.One, "_Dissolve");
    public static readonly Material Truck = new("Truck", new(1, 0, 0, 0), "_FlashTimeLine", "_Flicker");

    private readonly string[] _values;

    private Material(string look, Vector4 first, params string[] values)
    {
        Look = look;
        First = first;
        _values = values;
    }

    public string Look { get; }
    internal Vector4 First { get; }

    public bool Has(string value) => Place(value) >= 0;

    internal int Place(string value) => Array.IndexOf(_values, value);
}
