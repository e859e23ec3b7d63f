namespace Engine;

/// <summary>A picture: painted by code on the CPU, or a photo of a model that the renderer takes once.</summary>
public sealed class Sprite
{
    public static Sprite Plain { get; } = Painted("plain", 1, 1, () => [255, 255, 255, 255]);

    private Sprite(string name, int width, int height)
    {
        Name = name;
        Width = width;
        Height = height;
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Texels along the edges that keep their size when the picture is stretched.</summary>
    public int Border { get; private init; }

    /// <summary>Texels per unit of a canvas, for the border.</summary>
    public float Density { get; private init; } = 1;

    /// <summary>
    /// Above 0 all four numbers of a texel tell how far the next edge is: 0.5 on the edge, 0 and 1 so many texels away.
    /// </summary>
    public int Reach { get; private init; }
    public Func<byte[]>? Pixels { get; private init; }

    /// <summary>The larger picture that this is a piece of, from its texel X, Y on.</summary>
    public Sprite? Whole { get; private init; }
    public int X { get; private init; }
    public int Y { get; private init; }
    public Template<Node>? Model { get; private init; }

    /// <summary>RGBA rows from the top.</summary>
    public static Sprite Painted(
        string name,
        int width,
        int height,
        Func<byte[]> pixels,
        int border = 0,
        float density = 1,
        int reach = 0
    ) =>
        new(name, width, height)
        {
            Pixels = pixels,
            Border = border,
            Density = density,
            Reach = reach,
        };

    public static Sprite Piece(string name, Sprite whole, int x, int y, int width, int height) =>
        new(name, width, height)
        {
            Whole = whole,
            X = x,
            Y = y,
        };

    public static Sprite Photo(string name, int size, Template<Node> model) => new(name, size, size) { Model = model };
}
