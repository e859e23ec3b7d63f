using Engine;

namespace Content;

/// <summary>
/// What stands on the wheat field beside the wheat: the tool shelf, the fence, and a scarecrow in Jack's old jacket.
/// </summary>
internal static class WheatField
{
    public static void Furnish(MeshBuilder shapes)
    {
        ToolShelf(shapes, 0xC97A56);
        Scarecrow(shapes.At(new(0, 0.2f, -7.5f), new(0, 160, 0)));
    }

    /// <summary>The scarecrow alone.</summary>
    public static readonly Mesh Guard = MeshBuilder.Build(shapes =>
        Scarecrow(shapes.At(new(0, 0.1f, 0.1f), new(0, 20, 0), 1.25f))
    );

    /// <summary>
    /// A long bench for the tools, open to all sides but one. Behind it a low roof keeps the hay dry.
    /// </summary>
    public static void ToolShelf(MeshBuilder shapes, uint roof)
    {
        shapes.At(new(0, 0, 3.1f));
        shapes.Box(new(0, 0.44f, 0.1f), new(14.8f, 0.78f, 1.8f), 0xA9784F);
        shapes.Box(new(0, 0.88f, 0.1f), new(15.2f, 0.14f, 2.3f), 0xD0A070);
        for (int i = 0; i < 5; i++)
            shapes.Box(new(-7.4f + i * 3.7f, 0.62f, 0), new(0.24f, 1.24f, 2.1f), 0x9A6B48);
        foreach (float x in new[] { -5.2f, 0.2f, 4.6f }) // cartwheels, and hay against the draught
        {
            shapes
                .At(new(x, 0.8f, 1.05f), new(90, 0, 0))
                .Turned(
                    10,
                    (0.72f, -0.1f, 0xF3E0C0),
                    (0.72f, 0.1f, 0xF3E0C0),
                    (0.5f, 0.1f, 0xF3E0C0),
                    (0.5f, 0, 0x8A5F43),
                    (0, 0, 0x8A5F43)
                );
            shapes.At(new(0, 0, 3.1f)).Box(new(x + 1.9f, 0.4f, -2.4f), new(1.5f, 0.8f, 0.8f), 0xEFC75A, 0.12f);
        }
        for (int i = 0; i < 12; i++)
            shapes.Beam(
                new(-7.15f + i * 1.3f, 0.95f, -2.7f),
                new(-7.15f + i * 1.3f, 1.5f, -1.0f),
                1.3f,
                i % 2 == 0 ? roof : MeshBuilder.Mix(roof, 0xFFF3DC, 0.3f)
            );
    }

    private static void Scarecrow(MeshBuilder shapes)
    {
        shapes.Box(new(0, 1.2f, 0), new(0.2f, 2.4f, 0.2f), Fittings.DarkWood);
        shapes.Box(new(0, 2, 0), new(2.8f, 0.18f, 0.18f), Fittings.DarkWood);
        shapes.Box(new(0, 1.75f, 0), new(1, 1.2f, 0.6f), 0xF08A3C, 0.15f);
        foreach (float side in new[] { -0.85f, 0.85f })
            shapes.Box(new(side, 2, 0), new(0.9f, 0.42f, 0.42f), 0xF08A3C, 0.1f);
        shapes.Ball(new(0, 2.75f, 0), 0.42f, 0.45f, 0xE0BC7A, 0xF8E0A8, 7, 4);
        shapes.Turned(8, (0.5f, 3, 0x3F7AB8), (0.44f, 3.3f, 0x5FA8E0), (0, 3.4f, 0x7CC0F0));
        shapes.Box(new(0, 3.02f, 0.5f), new(0.6f, 0.08f, 0.5f), 0x3F7AB8);
    }
}
