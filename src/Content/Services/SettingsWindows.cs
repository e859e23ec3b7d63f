/*
 * Builds the settings window and registers it with Assets and, in four states, with the gallery.
 * The window is three rows at the top, a list of languages that opens under them, and a block with
 * support, privacy and version at the bottom. Build works out all heights from the constants and
 * the number of languages, and gives SettingsWindow both the closed and the open size, so the
 * window can grow when the list is opened.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Two switches, the languages, and a letter to those who help.</summary>
public static class SettingsWindows
{
    private const float Width = 860;
    private const float RowHeight = 124;
    private const float Gap = 14;
    /// <summary>
    /// Includes one Gap. The 182 that remain hold the buttons, 116 high, then 8 free, then the
    /// version line of 58.
    /// </summary>
    private const float Below = 196;
    private const float LanguageHeight = 100;

    public static void Add()
    {
        Assets.Add("Windows/Settings", () => new Template<SettingsWindow>(Build));
        Gallery.Add(
            "Windows/Settings",
            (screen, _) => MainWindow.Open<SettingsWindow>("Windows/Settings", screen).SetAudioData(true, false)
        );
        // Finds the privacy button by its type below the window. Single throws if there is none or
        // more than one, so a second PrivacyBtn would break this sample.
        Gallery.Add(
            "Windows/SettingsWithoutBrowser",
            (screen, _) =>
                MainWindow
                    .Open<SettingsWindow>("Windows/Settings", screen)
                    .Node.AllBelow<PrivacyBtn>()
                    .Single()
                    .Tell(LoadingScreen.LongPath)
        );
        Gallery.Add(
            "Windows/SettingsWithoutMail",
            (screen, _) =>
                MainWindow
                    .Open<SettingsWindow>("Windows/Settings", screen)
                    .TellAddress(SettingsController.SupportAddress)
        );
        Gallery.Add(
            "Windows/SettingsLanguages",
            (screen, _) =>
            {
                var window = MainWindow.Open<SettingsWindow>("Windows/Settings", screen);
                window.SetAudioData(true, true);
                window.OpenPanel(window.LanguagePanel);
            }
        );
    }

    private static SettingsWindow Build()
    {
        // Three rows of 124 with 14 after each make 414. The value around adds what the window
        // takes for its header and edges, so a fourth row means changing the 3 here.
        const float rows = 3 * (RowHeight + Gap),
            around = Kit.HeaderHeight + 12 + 22 + Kit.Margin + 10;
        var frame = Kit.Window("Settings", null, Width, rows + Below + around, "settings.title", Topic.Settings);
        var list = Kit.Lines(Kit.Band("Rows", frame.Body, 0, rows), 1, Gap);
        frame.Springs.Rows = list;
        Rect music = Row(list, "music", "settings.music"),
            sounds = Row(list, "sound", "settings.sounds"),
            language = Row(list, "languages", "language2.settings");
        var choose = Kit.Button(Kit.Box("Choose", language, Kit.Right, -22, 3, 330, 92), Paint.Lilac);

        const int columns = 2;
        const float between = 12;
        // Rounds up, so that an odd language still gets a line: 5 languages in 2 columns make (5 +
        // 1) / 2 = 3 lines.
        int lines = (LanguageInfo.All.Count + columns - 1) / columns;
        // The 36 is the grid's insets, 20 above and 16 below. Three lines give 36 + 3 * 112 = 372.
        float languages = 36 + lines * (LanguageHeight + between);
        // Begins where the rows end, which is the place of the bottom block while the window is
        // closed. Only the larger size passed below makes room for both.
        var panel = Kit.Band("Languages", frame.Body, rows, languages);
        Kit.Surface(panel, "Trough");
        var grid = Kit.Lines(Kit.Fill("Grid", panel, 16, 16, 20, 16), columns, between, Align.Middle);

        // Hangs from the bottom edge, so it moves down by itself when the window grows for the
        // languages.
        var below = Kit.Box("Below", frame.Body, Kit.Bottom, 0, 0, Width - 2 * Kit.Margin, Below - Gap);
        var version = Kit.Text(Kit.Band("Version", below, 124, 58), TextStyle.Small, "", Align.Middle);
        // The button gets the version label as the place for its answer, so the two share one line
        // of text.
        Kit.Button(Kit.Box("Privacy", below, Kit.TopRight, 0, 0, 389, 116), Paint.Lilac, "settings.privacy")
            .Node.Add(new PrivacyBtn { Answer = version });
        // The size is a pair, closed and then open: with a list of 372 the open window is 386
        // higher. The position pair holds the same value twice, so only the height differs.
        return frame.Root.Add(
            new SettingsWindow
            {
                CloseButton = frame.Close,
                MusicToggle = Switch(music),
                SoundsToggle = Switch(sounds),
                ToggleLanguagePanelButton = choose,
                CurrentLanguageText = choose.Caption!,
                LanguagePanel = panel,
                LanguageButtons =
                [
                    .. LanguageInfo.All.Select(one =>
                        Kit.LanguageButton(new Rect(one.Name, grid) { Extra = new(368, LanguageHeight) }, one)
                    ),
                ],
                SupportButton = Kit.Button(
                    Kit.Box("Support", below, Kit.TopLeft, 0, 0, 389, 116),
                    Paint.Green,
                    "settings.support"
                ),
                VersionText = version,
                MainPanelSize = (frame.Root.Height, frame.Root.Height + languages + Gap),
                MainPanelPosition = (frame.Root.Offset.Y, frame.Root.Offset.Y),
            }
        );
    }

    private static ToggleAnimated Switch(Rect row) =>
        Kit.SlidingSwitch(Kit.Box("Switch", row, Kit.Right, -26, 3, 150, 76));

    /// <summary>
    /// The key serves twice, as the row's name and as its text. The text keeps 370 free on the
    /// right, enough for the language button, which takes 330 plus its inset of 22.
    /// </summary>
    private static Rect Row(Node list, string icon, string key)
    {
        var row = Kit.Row(key, RowHeight, list);
        Kit.Surface(row, "Row");
        Kit.Icon(Kit.Box("Icon", row, Kit.Left, 24, 3, 84, 84), "Icons/" + icon);
        Kit.Text(Kit.Fill("Text", row, 132, 370, 10, 16), TextStyle.Heading, key);
        return row;
    }
}
