namespace Engine;

/// <summary>The one random source of logic and looks.</summary>
public static class Dice
{
    private static Random Random = new();
    private static readonly Queue<double> Scripted = new();

    /// <summary>Uniform, both ends included; the ends may be in either order.</summary>
    public static float Float(float from = 0, float to = 1) => (float)(from + (to - from) * Draw());

    /// <summary>Uniform whole number; the upper end is excluded.</summary>
    public static int Int(int from, int below) => from + Math.Min((int)(Draw() * (below - from)), below - from - 1);

    public static void Seed(int seed)
    {
        Random = new Random(seed);
        Scripted.Clear();
    }

    /// <summary>The next draws as shares in 0..1; afterwards the seeded source goes on.</summary>
    public static void Script(params double[] draws)
    {
        foreach (var draw in draws)
            Scripted.Enqueue(draw);
    }

    private static double Draw() =>
        Scripted.TryDequeue(out var draw) ? draw : Random.Next(1 << 24) / (double)((1 << 24) - 1);
}
