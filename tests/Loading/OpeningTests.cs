/*
 * Follows the game through its start, its waits and its restarts. Most tests step the headless
 * game until a window or a state appears, act on it, and go on to the town; the log lines serve as
 * proof of what happened in between. The network and the clock are local ones that a test switches
 * or moves at will. LostAndFound plays out one lost connection and leaves the network working, and
 * Leave plays out one absence.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>The game from its first frame to the town, and what becomes of a session when the player leaves.</summary>
public sealed class OpeningTests : TownTest
{
    /// <summary>
    /// The order counts: the log is filtered down to these lines and compared as a sequence, so a
    /// phase that is missing, repeated or misplaced fails the test.
    /// </summary>
    private static readonly string[] Phases =
    [
        "Load scene 1",
        "Spreading controllers",
        "Spreading database",
        "Spreading gamedata",
        "Spreading coroutines",
        "Initializing controllers",
        "Initialization completed",
    ];

    public OpeningTests()
        : base(All.Add) { }

    private LocalNetwork Network => (LocalNetwork)Game.Device.Network;
    private IPreferences Preferences => Game.Device.Preferences;

    [Fact]
    public void ThePlayerAcceptsOnceAndReachesTheTown()
    {
        Game.Frames(2);
        var hint = LoadCanvas.Instance!.HintsPanel.HintText;
        Assert.Equal(LocalizationController.Localize("Game0"), hint.Text);
        // A tap on the loading screen brings another hint at once.
        Game.Tap(LoadCanvas.Instance.InputView);
        Assert.NotEqual(LocalizationController.Localize("Game0"), hint.Text);

        Game.Until(() => Scenes.Shown<PrivacyWindowView>().Length == 1);
        Assert.False(LoadCanvas.Instance!.ProgressBar.Node.Active);
        Game.Run(5);
        // Five seconds later scene 0 is still the active one.
        Assert.Equal(0, Scenes.Active.Number); // it waits for the answer
        Game.Tap(Game.Get<PrivacyWindowView>().AcceptButton);
        ReachTown();
        Assert.Equal(Phases, Game.Lines.Select(line => line.Text).Where(Phases.Contains));

        // The answer must outlast the restart: the second way to the town shows no privacy window.
        Game.Restart();
        ReachTown();
        Assert.Empty(Scenes.Shown<PrivacyWindowView>());
    }

    [Fact]
    public void ThePrivacyWindowSpeaksTheLanguageThatIsChosenThere()
    {
        Game.Until(() => Scenes.Shown<PrivacyWindowView>().Length == 1);
        var globe = ((Rect)Game.Get<PrivacyWindowView>().Node)
            .AllBelow<Button>()
            .Single(button => button.Node.Name == "Languages");
        // A point in the middle of the width and four pixels from the edge, beside the panel.
        var beside = new Vector2(Screen.Width / 2, Screen.Height - 4);
        // The panel can be left by Escape or by a tap beside it. Both ways must close it and keep
        // the language that was picked.
        foreach (var leave in new Action[] { () => Game.Press(Key.Escape), () => Game.Drag(beside, beside) })
        {
            Game.Tap(globe);
            Game.Run(1);
            var panel = Game.Get<LanguagePanel>();
            Game.Tap(panel.LanguageButtons.Single(button => button.Language == CurrentLanguage.Russian).Button);
            leave();
            Game.Run(1);
            Assert.False(panel.Node.Active);
        }
        Assert.Contains(Game.Get<PrivacyWindowView>().Node.AllBelow<Label>(), label => label.Text == "Принять");
        Game.Tap(Game.Get<PrivacyWindowView>().AcceptButton);
        ReachTown();
        Assert.Equal("russian", Preferences.Read("savedLanguage"));
    }

    [Fact]
    public void WhereNoBrowserOpensThePlaceOfTheStatementIsShown()
    {
        ((LocalShell)Game.Device.Shell).HasBrowser = false;
        // HasBrowser is switched off before the first frame, so the button finds no browser when
        // it is tapped.
        Game.Until(() => Scenes.Shown<PrivacyWindowView>().Length == 1);
        Game.Tap(Game.Get<PrivacyBtn>().Node.Get<Button>()!);
        Assert.Contains(
            Game.Get<PrivacyWindowView>().Node.AllBelow<Label>(),
            label => label.Text.Contains(PrivacyBtn.PrivacyPolicyUrl)
        );
    }

    /// <summary>
    /// The scene alone fills the first half; when its controllers begin to start, the bar falls back and follows them.
    /// </summary>
    [Fact]
    public void TheBarFollowsTheStart()
    {
        Preferences.Write(MainSceneLoadController.BootedKey, "1");
        Game.Until(() => LoadCanvas.UsingLoadingScreen);
        var bar = new List<float>();
        // Takes one reading per frame, so the length of the list is the number of frames.
        while (LoadCanvas.UsingLoadingScreen)
        {
            Game.Frames();
            bar.Add(LoadCanvas.Instance!.ProgressBar.FillImg!.Fill);
        }
        // Splits the readings in two: the first that is exactly 0.95 ends the loading of the
        // scene, and the first lower one after it begins the start of the controllers.
        int loaded = bar.IndexOf(0.95f),
            begun = bar.FindIndex(loaded + 1, fill => fill < 0.95f);
        Assert.True(loaded >= 0);
        Assert.True(begun > loaded);
        Assert.InRange(bar[begun], 0.5f, 0.6f);
        // A list equal to its own sorted copy never falls, so from here on the bar only stands or
        // rises.
        Assert.Equal(bar[begun..].Order(), bar[begun..]);
        Assert.Equal(1, bar[^1], 0.05);
        Assert.True(bar.Count - begun > 30); // one controller a frame
    }

    [Fact]
    public void WithoutANetworkTheGameWaitsAndThenGoesOn()
    {
        Preferences.Write(MainSceneLoadController.BootedKey, "1");
        // Cut before the first frame, so the first thing to fail is the synchronising of the time.
        Network.Reach = Reach.None;
        var popup = LostAndFound(
            "connection error Sync time no connection",
            "connection error Sync time has connection"
        );
        Assert.Equal("No connection", popup.TextHeader.Text);

        Game.Until(() => LoadCanvas.UsingLoadingScreen);
        // LostAndFound has restored the network, so it must be cut again for the second window,
        // which belongs to the loading screen.
        Network.Reach = Reach.None;
        LostAndFound(
            "connection error OpenNoInternetWindow no connection",
            "connection error OpenNoInternetWindow has connection"
        );
        ReachTown();
    }

    [Fact]
    public void OnlyALongAbsenceStartsTheTownAnew()
    {
        Preferences.Write(MainSceneLoadController.BootedKey, "1");
        ReachTown();
        // Ten seconds short of the limit of 3600, as the log line below repeats.
        Leave(seconds: 3590);
        Game.Run(1);
        Assert.False(GameController.ReloadingGame);
        Assert.Contains(
            Game.Lines,
            line =>
                line.Text.StartsWith(
                    "Game paused: False\n  Reason: LeaveApp\n  time: 3590 / 3600 sec",
                    StringComparison.Ordinal
                )
        );

        // Kept to prove by identity that the town afterwards is a new scene, since its number is
        // the same.
        var before = Scenes.Active;
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Leave(seconds: 3602);
        Game.Until(() => GameController.ReloadingGame);
        // Called while a reload is already running. It must add nothing, which the single log line
        // below confirms.
        GameController.ReloadScene(); // one is enough
        ReachTown();
        Assert.NotSame(before, Scenes.Active);
        Assert.False(GameController.ReloadingGame);
        Assert.Single(Game.Lines, line => line.Text == "Scene reload called");
        // Once for the first start and once for the reload.
        Assert.Equal(2, Game.Lines.Count(line => line.Text == "Load scene 1"));
        // The canvas came up in Russian after the reload; it must take over a later change of
        // language when told to.
        LocalizationController.SetCurrentLanguage(CurrentLanguage.German);
        LoadCanvas.Instance!.UpdateLanguageOnCanvas();
        Assert.Equal("Keine Verbindung", LoadCanvas.Instance.InternenPopUpError.TextHeader.Text);
    }

    [Fact]
    public void ANetworkThatGoesAtTheVeryEndStopsNoLaterLoad()
    {
        Preferences.Write(MainSceneLoadController.BootedKey, "1");
        // The connection goes when the start is almost done, so the error window and the end of
        // loading meet.
        Game.Until(() => Initer.InitReference is { InitProgress: > 0.95f });
        Network.Reach = Reach.None;
        Game.Run(5);
        Assert.Single(Scenes.Shown<ConnectionPopUpError>());
        Network.Reach = Reach.Local;
        ReachTown();
        // A second load follows, which would hang if the first had left its wait behind.
        Leave(seconds: 3602);
        Game.Until(() => GameController.ReloadingGame);
        ReachTown();
        Assert.False(GameController.ReloadingGame);
    }

    /// <summary>
    /// The window comes, its button shows that something is tried, and it goes when the network is back.
    /// </summary>
    private ConnectionPopUpError LostAndFound(string lost, string found)
    {
        Game.Until(() => Scenes.Shown<ConnectionPopUpError>().Length == 1);
        Assert.Contains(Game.Lines, line => line.Text == lost);
        var popup = Game.Get<ConnectionPopUpError>();
        // Tapped while the network is still away, so the attempt cannot succeed yet and the
        // waiting sign replaces the text of the button.
        Game.Tap(popup.RetryButton);
        Assert.True(popup.WaitGO.Active);
        Assert.False(popup.TextBtn.Node.Active);
        // Seven seconds without a network must not close the window.
        Game.Run(7);
        Assert.True(popup.Node.Active);
        Network.Reach = Reach.Local;
        // No second tap is made: the window has to notice the returned network by itself.
        Game.Until(() => !popup.Node.Active, limit: 4);
        Assert.Contains(Game.Lines, line => line.Text == found);
        return popup;
    }

    /// <summary>
    /// The clock jumps only after a frame has passed in the paused state, and a further frame after
    /// the return lets the game act on the time it was away.
    /// </summary>
    private void Leave(double seconds)
    {
        Game.Host.Tell(AppEvent.FocusLost);
        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        Game.Host.Tell(AppEvent.Resumed);
        Game.Host.Tell(AppEvent.FocusGained);
        Game.Frames();
    }
}
