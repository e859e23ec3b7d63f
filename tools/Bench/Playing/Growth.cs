namespace Bench;

/// <summary>How much more the game holds when the full town has been played for eight hours than after the first.</summary>
internal sealed class Growth : IFigures
{
    private const int Hour = 60; // minutes
    private const int Hours = 8;

    public string Name => "growth";
    public bool TakesLong => true;

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var town = new FullTown();
        var player = PlayedFrames.PlayerOf(town);
        player.Play(Hour);
        double held = player.Log.Weigh();
        yield return ("heap_mb", held);
        player.Play((Hours - 1) * Hour);
        yield return ("growth_in_8_hours_percent", (player.Log.Weigh() / held - 1) * 100);
    }
}
