namespace Bench;

/// <summary>
/// Four moves in the real program: the longest wait from a farewell's button to the next town's first picture, and how
/// much more memory is held in the last town than after a start there.
/// </summary>
internal sealed class Moves : IFigures
{
    public string Name => "moves";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        var moved = OwnProcess.Ask("--move", "1");
        var direct = OwnProcess.Ask("--move", $"{MoveMode.LastTown}");
        yield return ("move_s", moved[1]);
        yield return ("move_cpu_s", moved[2]);
        yield return ("memory_after_moves_mb", moved[0]);
        yield return ("growth_in_4_moves_percent", 100 * (moved[0] / direct[0] - 1));
    }
}
