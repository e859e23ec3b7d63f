/*
 * Plays the game through a restart to show that settings last. Open reaches the town and taps its
 * way to the settings window; it is called again after Game.Restart, because the window from the
 * first run must not be reused.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>The real game: what is set by taps is still so after a new start.</summary>
public sealed class SettingsLastTests : TownTest
{
    [Fact]
    public void SwitchesAndLanguageLast()
    {
        var window = Open();
        Game.Tap(window.MusicToggle.TapBtn);
        Game.Tap(window.ToggleLanguagePanelButton);
        Game.Frames();
        Game.Tap(window.LanguageButtons.First(button => button.Language == CurrentLanguage.German).Button);
        Game.Press(Key.Escape);
        Game.Run(0.5);
        Assert.False(window.Activated);

        Game.Restart();
        window = Open();
        Assert.False(window.MusicToggle.State);
        // Sounds were never touched, so this tells a remembered music choice from switches that
        // are simply all off.
        Assert.True(window.SoundsToggle.State);
        Assert.Equal("Deutsch", window.CurrentLanguageText.Text);

        SettingsWindow Open()
        {
            ReachTown();
            Game.Run(0.5);
            Game.Tap(ViewHolder.GetView<OpenSettingsButton>()!.ActualButton!);
            Game.Run(0.5);
            return ViewHolder.GetView<SettingsWindow>()!;
        }
    }
}
