using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>How long a start reads game data and texts.</summary>
internal sealed class DataFiles : IFigures
{
    public string Name => "data";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        yield return ("data_ms", GameDataBase.Measure());
    }
}
