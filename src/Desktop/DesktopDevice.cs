using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>What the game finds outside itself when a player starts it.</summary>
public static partial class DesktopDevice
{
    private const int LongestName = 85;

    private static string Version => typeof(DesktopDevice).Assembly.GetName().Version!.ToString(3);
    private static int VersionCode => Version.Split('.').Select(int.Parse).Aggregate((code, part) => code * 100 + part);
    private static string About =>
        $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores";

    /// <summary>
    /// The player's language, such as "de-AT". The framework doesn't know it, since it is set to treat numbers alike
    /// everywhere.
    /// </summary>
    private static string Language
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                Span<char> name = stackalloc char[LongestName];
                return GetUserDefaultLocaleName(name, name.Length) is > 1 and var length
                    ? name[..(length - 1)].ToString()
                    : "en";
            }
            foreach (string variable in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            {
                if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } set)
                    return set.Split('.')[0];
            }
            return "en";
        }
    }

    /// <summary>Alone: it asks nobody outside this machine for the time.</summary>
    public static Device For(
        Options options,
        Folders folders,
        FilePreferences preferences,
        ISoundDevice sound,
        ITracker tracker,
        bool alone
    )
    {
        if (options.Spoken is not [])
            preferences.Write("savedLanguage", null); // what is typed counts more than the last choice
        return new()
        {
            Folder = folders.Saves,
            Files = options.Gallery is null ? new SystemFiles() : new LocalFiles(), // whoever only looks saves nothing
            Version = Version,
            VersionCode = VersionCode,
            Model = MachineModel.Read(),
            About = About,
            Language = options.Spoken is [var language, ..] ? language : Language,
            Numbers = new() { NumberDecimalSeparator = DecimalSign.OfSystem() },
            Workers = true,
            Clock = new SystemClock(),
            Preferences = preferences,
            Network = alone ? new LocalNetwork() : new SystemNetwork(),
            NtpServers = alone
                ? ["local"]
                : preferences
                    .Read("timeServers")
                    ?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    ?? SystemNetwork.NtpServers,
            Shell = new SystemShell(),
            Store = new LocalStore { Script = Content.PurchaseSheet.Ask },
            Ads = new LocalAds { Script = Content.VideoScreen.Play },
            Sound = sound,
            Tracker = tracker,
            Notices = new DesktopNotices(tracker, Window.ShowInTitle, NotifySend.Show),
            Review = new LocalReview { Show = Content.RateUsWindows.Thank },
        };
    }

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int GetUserDefaultLocaleName(Span<char> name, int room);
}
