using Game;

namespace Bench;

/// <summary>How much of the game is still to be built.</summary>
internal sealed class Progress : IFigures
{
    public string Name => "progress";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        yield return (
            "unbuilt",
            typeof(UnbuiltAttribute).Assembly.GetTypes().Count(type => type.IsDefined(typeof(UnbuiltAttribute), false))
        );
    }
}
