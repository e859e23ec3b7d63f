using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// What a start costs besides the window and its pictures: seconds of work until the town can be seen, and milliseconds
/// of them for starting the controllers. The player has accepted before.
/// </summary>
internal sealed class Opening : IFigures
{
    public string Name => "opening";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        var preferences = new LocalPreferences();
        preferences.Write(MainSceneLoadController.BootedKey, "1");
        long start = Stopwatch.GetTimestamp();
        Models.Begin();
        using var game = new Headless(All.Add, new Device { Preferences = preferences, Workers = true });
        game.Until(() => Scenes.Active.Number == 1 && !LoadCanvas.UsingLoadingScreen, double.MaxValue); // frames here are far quicker than other threads
        yield return ("start_logic_s", Stopwatch.GetElapsedTime(start).TotalSeconds);
        yield return ("init_ms", Initer.Spent.TotalMilliseconds);
    }
}
