using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>The game from its first frame to the town, and what becomes of a session when the player leaves.</summary>
public sealed class OpeningTests : IDisposable
{
    private static readonly string[] Phases = ["Load scene 1", "Spreading controllers", "Spreading database", "Spreading gamedata", "Spreading coroutines", "Initializing controllers", "Initialization completed"];
    private readonly LocalNetwork _network = new();
    private readonly LocalPreferences _preferences = new();
    private readonly LocalClock _clock = new();
    private readonly Headless _game;

    public OpeningTests() => _game = new(Content.All.Add, new Device { Preferences = _preferences, Network = _network, Clock = _clock, Files = new LocalFiles() });

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void ThePlayerAcceptsOnceAndReachesTheTown()
    {
        _game.Frames(2);
        var hint = LoadCanvas.Instance!.HintsPanel.HintText;
        Assert.Equal(LocalizationController.Localize("Game0"), hint.Text);
        _game.Tap(LoadCanvas.Instance.InputView);
        Assert.NotEqual(LocalizationController.Localize("Game0"), hint.Text);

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

    [Fact]
    public void ThePrivacyWindowSpeaksTheLanguageThatIsChosenThere()
    {
        _game.Until(() => Scenes.Shown<PrivacyWindowView>().Length == 1);
        _game.Tap(((Rect)_game.Get<PrivacyWindowView>().Node).AllBelow<Button>().Single(button => button.Node.Name == "Languages"));
        _game.Frames(20);
        var panel = _game.Get<LanguagePanel>();
        _game.Tap(panel.LanguageButtons.Single(button => button.Language == CurrentLanguage.Russian).Button);
        _game.Tap(panel.CloseButton!);
        _game.Frames(20);
        Assert.Contains(_game.Get<PrivacyWindowView>().Node.AllBelow<Label>(), label => label.Text == "Принять");
        Assert.False(panel.Node.Active);
        _game.Tap(_game.Get<PrivacyWindowView>().AcceptButton);
        ReachTown();
        Assert.Equal("russian", _preferences.Read("savedLanguage"));
    }

    /// <summary>The scene alone fills the first half; when its controllers begin to start, the bar falls back and follows them.</summary>
    [Fact]
    public void TheBarFollowsTheStart()
    {
        _preferences.Write(MainSceneLoadController.BootedKey, "1");
        _game.Until(() => LoadCanvas.UsingLoadingScreen);
        var bar = new List<float>();
        while (LoadCanvas.UsingLoadingScreen)
        {
            _game.Frames();
            bar.Add(LoadCanvas.Instance!.ProgressBar.FillImg!.Fill);
        }
        int loaded = bar.IndexOf(0.95f), begun = bar.FindIndex(loaded + 1, fill => fill < 0.95f);
        Assert.True(loaded >= 0 && begun > loaded);
        Assert.InRange(bar[begun], 0.5f, 0.6f);
        Assert.Equal(bar[begun..].Order(), bar[begun..]);
        Assert.Equal(1, bar[^1], 0.05);
        Assert.True(bar.Count - begun > 30); // one controller a frame
    }

    [Fact]
    public void WithoutANetworkTheGameWaitsAndThenGoesOn()
    {
        _preferences.Write(MainSceneLoadController.BootedKey, "1");
        _network.Reach = Reach.None;
        var popup = LostAndFound("connection error Sync time no connection", "connection error Sync time has connection");
        Assert.Equal("No connection", popup.TextHeader.Text);

        _game.Until(() => LoadCanvas.UsingLoadingScreen);
        _network.Reach = Reach.None;
        LostAndFound("connection error OpenNoInternetWindow no connection", "connection error OpenNoInternetWindow has connection");
        ReachTown();
    }

    [Fact]
    public void OnlyALongAbsenceStartsTheTownAnew()
    {
        _preferences.Write(MainSceneLoadController.BootedKey, "1");
        ReachTown();
        Leave(seconds: 3590);
        _game.Run(1);
        Assert.False(GameController.ReloadingGame);
        Assert.Contains(_game.Lines, line => line.Text.StartsWith("Game paused: False\n  Reason: LeaveApp\n  time: 3590 / 3600 sec", StringComparison.Ordinal));

        var before = Scenes.Active;
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Leave(seconds: 3602);
        _game.Until(() => GameController.ReloadingGame);
        GameController.ReloadScene(); // one is enough
        ReachTown();
        Assert.NotSame(before, Scenes.Active);
        Assert.False(GameController.ReloadingGame);
        Assert.Single(_game.Lines, line => line.Text == "Scene reload called");
        Assert.Equal(2, _game.Lines.Count(line => line.Text == "Load scene 1"));
        LocalizationController.SetCurrentLanguage(CurrentLanguage.German);
        LoadCanvas.Instance!.UpdateLanguageOnCanvas();
        Assert.Equal("Keine Verbindung", LoadCanvas.Instance.InternenPopUpError.TextHeader.Text);
    }

    [Fact]
    public void ANetworkThatGoesAtTheVeryEndStopsNoLaterLoad()
    {
        _preferences.Write(MainSceneLoadController.BootedKey, "1");
        _game.Until(() => Initer.InitReference is { InitProgress: > 0.95f });
        _network.Reach = Reach.None;
        _game.Run(5);
        Assert.Single(Scenes.Shown<ConnectionPopUpError>());
        _network.Reach = Reach.Local;
        ReachTown();
        Leave(seconds: 3602);
        _game.Until(() => GameController.ReloadingGame);
        ReachTown();
        Assert.False(GameController.ReloadingGame);
    }

    private void ReachTown()
    {
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        Assert.NotEmpty(Scenes.Shown<StationView>());
    }

    /// <summary>The window comes, its button shows that something is tried, and it goes when the network is back.</summary>
    private ConnectionPopUpError LostAndFound(string lost, string found)
    {
        _game.Until(() => Scenes.Shown<ConnectionPopUpError>().Length == 1);
        Assert.Contains(_game.Lines, line => line.Text == lost);
        var popup = _game.Get<ConnectionPopUpError>();
        _game.Tap(popup.RetryButton);
        Assert.True(popup.WaitGO.Active && !popup.TextBtn.Node.Active);
        _game.Run(7);
        Assert.True(popup.Node.Active);
        _network.Reach = Reach.Local;
        _game.Until(() => !popup.Node.Active, limit: 4);
        Assert.Contains(_game.Lines, line => line.Text == found);
        return popup;
    }

    private void Leave(double seconds)
    {
        _game.Host.Tell(AppEvent.FocusLost);
        _game.Host.Tell(AppEvent.Paused);
        _game.Frames();
        _clock.Advance(seconds);
        _game.Host.Tell(AppEvent.Resumed);
        _game.Host.Tell(AppEvent.FocusGained);
        _game.Frames();
    }
}
