/*
 * Makes the shapes of the hen farm. The nests and the two hens are static meshes, built once when
 * the class is initialised and then shared. TownHall instead draws into a builder that its caller
 * owns. Position and tint are state of that builder and last until they are set again, so the
 * order of the calls matters.
 */
using Engine;

namespace Content;

/// <summary>
/// Nests in rows, one long trough, and a coop like a small town hall, with the tools under its arcade. Its clock is
/// right twice a day, which the hens find enough.
/// </summary>
internal static class HenYard
{
    /// <summary>Two rows of them, with straw.</summary>
    public static readonly Mesh Nests = MeshBuilder.Build(shapes =>
    {
        foreach (float row in new[] { -4.3f, -12.4f })
        {
            // Places four nests at x -10.5, -3.5, 3.5 and 10.5, evenly about the middle.
            for (int i = 0; i < 4; i++)
                Nest(shapes.At(new(-10.5f + i * 7, 0.15f, row)));
        }
    });
    public static readonly Mesh Hen = MeshBuilder.Build(shapes =>
    {
        // Body, head and tail take the view's tint, so one mesh serves hens of several colours.
        shapes.Tinted = true;
        shapes.Ball(new(0, 0.5f, 0), 0.34f, 0.32f, 0xD8D0C8, 0xFFFFFF, 6, 4);
        shapes.Ball(new(0, 0.86f, 0.28f), 0.17f, 0.24f, 0xE8E0D8, 0xFFFFFF, 5, 3);
        shapes.Beam(new(0, 0.55f, -0.2f), new(0, 0.95f, -0.5f), 0.2f, 0xFFFFFF);
        // Comb, beak and legs keep their own colours.
        shapes.Tinted = false;
        shapes.Box(new(0, 1.1f, 0.28f), new(0.07f, 0.16f, 0.26f), 0xE2483C);
        shapes.Box(new(0, 0.86f, 0.5f), new(0.09f, 0.09f, 0.16f), 0xF7B845);
        shapes.Box(new(0, 0.12f, 0), new(0.26f, 0.24f, 0.08f), 0xF0A040);
    });

    /// <summary>The other is made to be seen from above the roofs; this one is looked in the eye.</summary>
    public static readonly Mesh CloseHen = MeshBuilder.Build(static shapes =>
    {
        shapes.Knob(new(0, 0.5f, 0), 0.34f, 0xFFFFFF);
        shapes.Knob(new(0, 0.86f, 0.24f), 0.19f, 0xFFFFFF);
        shapes.Tube(new(0, 0.53f, -0.15f), new(0, 0.9f, -0.5f), 0.2f, 0xFFFFFF, 0.04f);
        shapes.Tube(new(0, 0.85f, 0.38f), new(0, 0.81f, 0.6f), 0.08f, 0xF7B845, 0.005f);
        shapes.Box(new(0, 1.08f, 0.24f), new(0.07f, 0.18f, 0.26f), 0xE2483C, 0.03f);
        // Mirrors eye, leg and foot across the middle.
        foreach (float side in new[] { -1f, 1f })
        {
            shapes.Knob(new(side * 0.14f, 0.91f, 0.34f), 0.035f, 0x3F3040);
            shapes.Tube(new(side * 0.12f, 0.25f, 0), new(side * 0.12f, 0, 0.03f), 0.035f, 0xF0A040);
            shapes.Box(new(side * 0.12f, 0.02f, 0.08f), new(0.12f, 0.04f, 0.18f), 0xF0A040);
        }
    });

    /// <summary>
    /// Draws around the position the caller has set and does not move it. The straw heaps lie at
    /// -1.25, 0 and 1.25.
    /// </summary>
    private static void Nest(MeshBuilder shapes)
    {
        shapes.Box(new(0, 0.5f, 0), new(4, 0.8f, 1.7f), 0xD9A873);
        shapes.Box(new(0, 0.95f, -0.8f), new(4.2f, 0.5f, 0.16f), 0xE2705A);
        for (int i = 0; i < 3; i++)
        {
            float x = -1.25f + i * 1.25f;
            shapes.Ball(new(x, 0.9f, 0), 0.62f, 0.3f, 0xE0B04A, 0xFFDF80, 7, 3);
        }
    }

    public static void TownHall(MeshBuilder shapes)
    {
        const float width = 14.6f;
        const uint wall = 0xFBE3A8,
            roof = 0xD9604A;
        shapes.At(new(0, 0, 3.1f));
        shapes.Box(new(0, 0.3f, 0), new(width + 0.4f, 0.5f, 2.7f), Fittings.Stone);
        shapes.Box(new(0, 1.3f, -0.7f), new(width, 1.9f, 0.9f), wall);
        // Nine posts from -7 to 7 leave eight gaps, so the last round stops before it would add a
        // door beyond the end.
        for (int i = 0; i < 9; i++)
        {
            float x = -7 + i * 1.75f;
            shapes.Box(new(x, 1.3f, 1.05f), new(0.26f, 1.9f, 0.26f), Fittings.White);
            if (i == 8)
                continue;
            shapes.Box(new(x + 0.87f, 1.15f, -1.12f), new(0.8f, 1, 0.16f), Fittings.White); // doors for hens
            // Sits 0.06 further out than the white frame, or the frame would cover it.
            shapes.Box(new(x + 0.87f, 1.05f, -1.18f), new(0.5f, 0.75f, 0.16f), 0x6A4A4A);
        }
        // The quarter turn lays the long roof along the building's width.
        shapes.At(new(0, 0, 3.1f), new(0, 90, 0)).Gable(2.6f, width, 2.2f, 0.95f, wall, roof, 0.35f);
        // Setting the position anew drops the turn; otherwise the front gable and the tower would
        // be turned too.
        shapes.At(new(0, 0, 3.1f));
        shapes.Gable(3.4f, 3, 2.2f, 1.5f, Fittings.White, roof, 0.3f);
        shapes.Box(new(0, 4.1f, 0), new(1.3f, 1.5f, 1.3f), Fittings.White);
        // Slightly deeper than the tower, 1.42 against 1.3, so it shows on front and back.
        shapes.Box(new(0, 4.2f, 0), new(0.8f, 0.8f, 1.42f), 0x63B0F2);
        // Begins at 4.8, just under the tower's top at 4.85, so no gap opens.
        shapes.Turned(4, (1.25f, 4.8f, roof), (0, 6, 0xE87A62));
        shapes.Box(new(0, 6.2f, 0), new(0.08f, 1, 0.08f), Fittings.Iron);
        shapes.Box(new(0.45f, 6.5f, 0), new(0.9f, 0.5f, 0.06f), 0xF7C948);
    }
}
