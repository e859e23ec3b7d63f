/*
 * Opens the settings window by itself under Front and works it by taps and back presses. The
 * constructor starts each test with music on and sound off, and lets half a second pass before
 * anything is pressed. The last test also connects a SettingsController to the window, with Saves
 * as its database, and follows a support letter to the files on disk and the addresses handed to
 * the shell.
 */
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

public sealed class SettingsTests : ScreenTest
{
    private readonly SettingsWindow _window;

    public SettingsTests()
    {
        _window = MainWindow.Open<SettingsWindow>("Windows/Settings", Front);
        _window.SetAudioData(music: true, sound: false);
        Game.Run(0.5);
    }

    [Fact]
    public void SwitchesTellWhatTheyShow()
    {
        var told = new List<string>();
        AudioController.Called.Add(told.Add);
        _window.SetMusicToggleCallback(on => told.Add("music " + on));
        _window.SetSoundsToggleCallback(on => told.Add("sounds " + on));
        // A second callback on the same switch joins the first instead of replacing it: "sounds"
        // and "race" are both expected, in the order they were added.
        _window.SetSoundsToggleCallback(on => told.Add("race " + on));
        Game.Tap(_window.MusicToggle.TapBtn);
        Game.Tap(_window.SoundsToggle.TapBtn);
        // The click sound is reported before the switch calls back. The values are the new states,
        // so music, which was on, tells False.
        Assert.Equal(["AnyButtonClick", "music False", "AnyButtonClick", "sounds True", "race True"], told);
        Game.Run(0.5);
        // A knob left of its switch's middle means off, right of it means on.
        Check("the knobs have slid over", Middle(_window.MusicToggle.Image).X < Middle(_window.MusicToggle).X);
        Check("the knobs have slid over", Middle(_window.SoundsToggle.Image).X > Middle(_window.SoundsToggle).X);
    }

    [Fact]
    public void ALanguageIsChosenAndKept()
    {
        Game.Tap(_window.ToggleLanguagePanelButton);
        Game.Frames();
        // Back is handled in two steps: with the languages unfolded it only folds them, and the
        // next press closes the window.
        _window.ProcessBackButtonPressed();
        Check("back folds the languages first", _window.Activated);
        Check("back folds the languages first", !_window.LanguagePanel.Active);
        Game.Run(0.5); // a press that follows at once was meant for them
        Game.Tap(_window.ToggleLanguagePanelButton);
        Game.Frames();
        Game.Tap(_window.LanguageButtons.First(button => button.Language == CurrentLanguage.Russian).Button);
        Check("the choice shows, and the panel folds", _window.CurrentLanguageText.Text == "Русский");
        Check("the choice shows, and the panel folds", !_window.LanguagePanel.Active);
        Check("all texts follow", Front.AllBelow<Label>().Any(label => label.Text == "Настройки"));
        // The choice must be written to the preferences at once, in lower case, without the window
        // being closed first.
        Check("all texts follow", Game.Device.Preferences.Read("savedLanguage") == "russian");
        _window.ProcessBackButtonPressed();
        Check("then back closes the window", !ViewHolder.Contains(_window));
    }

    [Fact]
    public void ALetterComesWithACopyOfTheSavedGame()
    {
        var controllers = new ControllerHolder();
        // Registered under the interface type, since that is what the controller will ask the
        // holder for.
        controllers.AddNewControllerType(new Saves(), [typeof(IDataBase)]);
        var settings = new SettingsController();
        settings.GetControllers(controllers);
        settings.Init();
        Game.Tap(_window.SupportButton);
        // A second letter by the direct route, so two addresses are expected below.
        settings.OpenSupportEmailForm(isRateUs: true);
        var files = Directory.GetFiles(Path.Combine(Game.Device.Folder, "Documents"));
        Assert.Contains("saveHW_dump.data", files.Select(Path.GetFileName));
        Assert.Contains(
            files,
            file => Path.GetFileName(file).StartsWith("saveHW_dump_2030-01-01_12-00-", StringComparison.Ordinal)
        );
        // Both the file with the fixed name and the dated one must hold exactly the bytes that
        // Saves hands out.
        Assert.All(files, file => Assert.Equal([1, 2, 3], File.ReadAllBytes(file)));
        Assert.Equal(
            ["mailto:" + SettingsController.SupportAddress, "mailto:" + SettingsController.SupportAddress],
            ((LocalShell)Game.Device.Shell).Opened
        );

        ((LocalShell)Game.Device.Shell).HasMail = false;
        // Without a mail program the address is shown in place of the version; closing and
        // activating the window brings the version back.
        Game.Tap(_window.SupportButton);
        Game.Frames();
        Assert.Contains(SettingsController.SupportAddress, _window.VersionText.Text);
        _window.CloseInstant();
        _window.Activate();
        Game.Frames();
        Assert.Equal(Game.Device.Version, _window.VersionText.Text);

        _window.CloseInstant();
        // Still without mail, but now the window is closed, and the request must not bring it up.
        settings.OpenSupportEmailForm(isRateUs: true);
        Game.Frames();
        Check("no window opens by itself", !_window.Activated);
        // Takes away the letter's files along with the rest of this test's device folder.
        Directory.Delete(Game.Device.Folder, recursive: true);
    }

    /// <summary>
    /// Only PrepareSaveZip yields data. The other ways to read saves throw, so a controller that
    /// turned to them would fail the test.
    /// </summary>
    private sealed class Saves : IDataBase
    {
        public bool CanSave => true;
        public long NextSave => 0;

        public bool IsSafe(long save) => true;

        public ISaveContainer<T> GetContainer<T>(string? anotherContainerName = null) =>
            throw new NotSupportedException();

        public void SpreadDataBase() { }

        public void Wipe() { }

        public void Seal() { }

        public void Flush() { }

        public byte[] GetSaveZippedBytes() => throw new NotSupportedException();

        public Func<byte[]> PrepareSaveZip() => () => [1, 2, 3];
    }
}
