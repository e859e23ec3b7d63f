/*
 * Assembles the Device through which the game reaches files, clock, network, store, sound and
 * notices on a desktop machine. For picks the implementations by the options and by alone; a typed
 * language goes before the system's, and a missing decimal sign is replaced by a point.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>What the game finds outside itself when a player starts it.</summary>
public static class DesktopDevice
{
    private static string Version => typeof(DesktopDevice).Assembly.GetName().Version!.ToString(3);
    /// <summary>
    /// Each later part takes two decimal digits: 1.2.3 goes 1, 102, 10203. Parts must stay below
    /// 100 to keep codes distinct, as 1.0.100 and 1.1.0 both give 10100.
    /// </summary>
    private static int VersionCode => Version.Split('.').Select(int.Parse).Aggregate((code, part) => code * 100 + part);
    private static string About =>
        $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores";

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
        // Null removes the key in memory; the file keeps it until Flush.
        if (options.Spoken is not [])
            preferences.Write("savedLanguage", null); // what is typed counts more than the last choice
        string? sign = DecimalSign.OfSystem();
        // Unless alone, saved timeServers are split at commas, blanks dropped: "a, ,b" gives a and
        // b. Only a missing key leads to the built-in servers, so a text of bare commas gives an
        // empty list.
        return new()
        {
            Folder = folders.Saves,
            Files = options.Gallery is null ? new SystemFiles() : new LocalFiles(), // whoever only looks saves nothing
            Version = Version,
            VersionCode = VersionCode,
            Model = MachineModel.Read(),
            About = About,
            Language = options.Spoken is [var language, ..] ? language : SystemLanguage.Read(),
            Numbers = new() { NumberDecimalSeparator = sign ?? "." },
            KnowsRegion = sign is not null,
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
            Store = new LocalStore { Script = Content.PurchaseSheet.Ask, Purse = new() },
            Ads = new LocalAds { Script = Content.VideoScreen.Play },
            Sound = sound,
            Tracker = tracker,
            Notices = new DesktopNotices(tracker, Window.ShowInTitle, NotifySend.Show),
            Review = new LocalReview { Show = Content.RateUsWindows.Thank },
        };
    }
}
