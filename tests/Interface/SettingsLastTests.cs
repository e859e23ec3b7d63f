using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>The real game: what is set by taps is still so after a new start.</summary>
public sealed class SettingsLastTests
{
    [Fact]
    public void SwitchesAndLanguageLast()
    {
        var preferences = new LocalPreferences();
        preferences.Write("DizErevBooted_2", "1");
        using var game = new Headless(Content.All.Add, new Device { Preferences = preferences });
        var window = Open();
        game.Tap(window.MusicToggle.TapBtn);
        game.Tap(window.ToggleLanguagePanelButton);
        game.Frames();
        game.Tap(window.LanguageButtons.First(button => button.Language == CurrentLanguage.German).Button);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(window.Activated);

        game.Restart();
        window = Open();
        Assert.False(window.MusicToggle.State);
        Assert.True(window.SoundsToggle.State);
        Assert.Equal("Deutsch", window.CurrentLanguageText.Text);
        Assert.DoesNotContain(game.Lines, line => line.Level >= LogLevel.Error);

        SettingsWindow Open()
        {
            game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
            game.Run(0.5);
            game.Tap(ViewHolder.GetView<OpenSettingsButton>()!.ActualButton!);
            game.Run(0.5);
            return ViewHolder.GetView<SettingsWindow>()!;
        }
    }
}
