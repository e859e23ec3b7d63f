/*
 * Tells the attribution service what the player consented to, then starts it. Start reads the
 * stored consent text, lets ConsentSignals.Of turn it into flags, and compares the text with the
 * one it remembered last time. Only a different text sends the flags, either directly or after an
 * answer about the install, and is then remembered. The start message follows on every call,
 * changed or not.
 */
using Engine;

namespace Game;

/// <summary>Starts the service that tells where players come from, with what the player allowed.</summary>
public static class Attribution
{
    /// <summary>
    /// AnalyticsController sends its events under this name too, so both must reach the same
    /// service.
    /// </summary>
    public const string Service = "attribution";
    private const string Partner = "google_dma";
    /// <summary>
    /// Holds the consent text that was last reported, not the flags made from it. Any changed sign
    /// therefore causes a new report, even if the flags come out the same.
    /// </summary>
    private const string SentKey = "PurposeConsentsKey";
    private const string PurposesKey = "IABTCF_PurposeConsents";
    private const string AppToken = "hwbrindles01";
    private const string Environment = "production";

    /// <summary>Signals go out only when the player's consent has changed since the last time.</summary>
    public static void Start(bool consentAvailable, bool acceptedBefore)
    {
        var device = Device.Current;
        // Empty both where nobody asks for consent and where no text is stored yet;
        // consentAvailable tells the two apart below.
        string purposes = consentAvailable ? device.Preferences.Read(PurposesKey) ?? "" : "";
        if (purposes != "")
            Log.Notice("PURPOSE STRING: " + purposes);
        // False only when consent is asked for and no text is there yet.
        bool identifies = !consentAvailable || purposes != "";
        var signals = ConsentSignals.Of(consentAvailable, purposes);
        // "NotSet" differs from an empty text, so the very first start reports even without a
        // consent text. Once the empty text is remembered, it no longer does.
        if (purposes != (device.Preferences.Read(SentKey) ?? "NotSet"))
        {
            if (acceptedBefore)
                device.Tracker.Send(
                    Service,
                    Partner,
                    ("eea", signals.Eea),
                    ("ad_personalization", signals.AdPersonalization),
                    ("ad_user_data", signals.AdUserData)
                );
            else
                device.Tracker.AskInstall(_ =>
                    device.Tracker.Send(
                        Service,
                        Partner,
                        ("sharing", true),
                        ("eea", signals.Eea),
                        ("ad_user_data", signals.AdUserData),
                        ("ad_personalization", signals.AdPersonalization)
                    )
                );
            Log.Notice(
                $"GOOGLE DMA: EEA: {signals.Eea}, AD PERSONALIZATION: {signals.AdPersonalization}, AD USER DATA: {signals.AdUserData}"
            );
            device.Preferences.Write(SentKey, purposes);
            // Preferences are flushed at once so that the next start can compare with this text.
            device.Preferences.Flush();
        }
        device.Tracker.Send(
            Service,
            "start",
            ("token", AppToken),
            ("environment", Environment),
            ("logLevel", "info"),
            ("sendsInBackground", false),
            ("opensDeferredLinks", true),
            ("preinstallTracking", false),
            ("adServices", identifies),
            ("readsAdId", identifies),
            ("coppa", false),
            ("kidsApps", false),
            ("clipboardLinks", false)
        );
    }
}

/// <summary>"1" or "0" each, as the service wants them.</summary>
public readonly record struct ConsentSignals(string Eea, string AdUserData, string AdPersonalization)
{
    /// <summary>
    /// The text has a sign for every purpose, "1" where the player agrees. Where nobody asks for consent nothing is
    /// forbidden.
    /// </summary>
    public static ConsentSignals Of(bool consentAvailable, string purposes)
    {
        // Outside the consent region: the first flag is "0" and both permissions are "1".
        if (!consentAvailable)
            return new("0", "1", "1");
        // "1100" and "1001" fulfil both conditions, "1000" only the first and "0111" only the
        // second. A text too short for a pattern doesn't match it, so an empty one fulfils
        // neither.
        bool userData = purposes is [not '0', ..],
            personalisation = purposes is [_, not '0', ..] or [_, _, _, '1', ..];
        // Both permissions share one result, so failing either condition refuses both.
        string both = userData && personalisation ? "1" : "0";
        return new("1", both, both);
    }
}
