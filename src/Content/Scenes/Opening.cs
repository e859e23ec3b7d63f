using System.Diagnostics;
using Engine;
using Game;

namespace Content;

/// <summary>A whole start of the game without a window, to see what it costs. The player has accepted before.</summary>
public static class Opening
{
    /// <summary>Seconds of work until the town can be seen, and how many milliseconds of them went into starting the controllers.</summary>
    public static (double Seconds, double InitMilliseconds) Measure()
    {
        var preferences = new LocalPreferences();
        preferences.Write(MainSceneLoadController.BootedKey, "1");
        long start = Stopwatch.GetTimestamp();
        using var game = new Headless(All.Add, new Device { Preferences = preferences, Files = new LocalFiles(), Workers = true });
        game.Until(() => Scenes.Active.Number == 1 && !LoadCanvas.UsingLoadingScreen, double.MaxValue); // frames here are far quicker than other threads
        return (Stopwatch.GetElapsedTime(start).TotalSeconds, Initer.Spent.TotalMilliseconds);
    }
}
