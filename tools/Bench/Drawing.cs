namespace Bench;

/// <summary>What a picture of town 1 costs at the usual zoom, as a player gets it.</summary>
internal sealed class Drawing : IFigures
{
    public string Name => "drawing";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var town = new DrawnTown(1);
        var cost = town.Draw(120);
        yield return ("gather_ms", cost.Gathering);
        yield return ("draw_ms", cost.Drawing);
        yield return ("draw_calls", cost.Calls);
        yield return ("triangles", cost.Triangles);
    }
}
