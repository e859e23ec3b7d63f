/*
 * Runs the whole start on a headless game of its own, from the first frame through the privacy
 * window to the town, and then once more after a restart. The constructor builds the game for each
 * test, and Dispose doubles as a last check on the log.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>The game from its first frame to the town.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>
    /// Compared as a sequence with the filtered log, so order and repetition matter.
    /// </summary>
    private static readonly string[] Phases = ["Load scene 1", "Spreading controllers", "Spreading database", "Spreading gamedata", "Spreading coroutines", "Initializing controllers", "Initialization completed"];
    private readonly LocalNetwork _network = new();
    private readonly LocalPreferences _preferences = new();
    private readonly Headless _game;

    public StartTests() => _game = new(Content.All.Add, new Device { Preferences = _preferences, Network = _network });

    public void Dispose()
    {
        // Collected before the game is disposed and asserted afterwards, so that the game is
        // released even when there were faults.
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void ThePlayerAcceptsOnceAndReachesTheTown()
    {
        _game.Until(() => Scenes.Shown<PrivacyWindowView>().Length == 1);
        Assert.False(LoadCanvas.Instance!.ProgressBar.Node.Active);
        _game.Run(5);
        Assert.Equal(0, Scenes.Active.Number); // it waits for the answer
        _game.Tap(_game.Get<PrivacyWindowView>().AcceptButton);
        ReachTown();
        Assert.Equal(Phases, _game.Lines.Select(line => line.Text).Where(Phases.Contains));

        _game.Restart();
        ReachTown();
        Assert.Empty(Scenes.Shown<PrivacyWindowView>());
    }

    private void ReachTown()
    {
        // Scene 1 can be active while the loading screen still covers it, so both conditions are
        // needed.
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        Assert.NotEmpty(Scenes.Shown<StationView>());
    }
}
