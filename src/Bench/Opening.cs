namespace Bench;

/// <summary>What a start costs besides the window and its pictures.</summary>
internal sealed class Opening : IFigures
{
    public string Name => "opening";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        var (seconds, init) = Content.Opening.Measure();
        yield return ("start_logic_s", seconds);
        yield return ("init_ms", init);
    }
}
