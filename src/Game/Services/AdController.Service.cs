/*
 * Starts the video service with the keys from the assets and reports what each paid view earned.
 * InitializeAdSdk reads the units and subscribes OnServiceNotice; once the service says it has
 * started, the regular unit is loaded. The units and the handler are static, so they stay when a
 * controller leaves, and revenue is still reported between two controllers.
 */
using System.Globalization;
using Engine;

namespace Game;

// The start of the service that plays videos, and what they earn. Both outlive a town.
public sealed partial class AdController
{
    private const string PlatformName = "local";
    private const string RevenueSource = "local_videos";
    private static string RegularUnit = "";
    private static string BestPaidUnit = "";

    public static void InitializeAdSdk()
    {
        var keys = Assets.Require<AdSdkKeys>(AdSdkKeys.Path);
        RegularUnit = keys.GetKey("rewarded", AdSdkKeys.Platform.Android) ?? "";
        BestPaidUnit = keys.GetKey("highCPM", AdSdkKeys.Platform.Android) ?? "";
        Log.Info("high CPM id is " + BestPaidUnit);
        Ads.Noticed.Remove(OnServiceNotice); // heard twice, every revenue would be reported twice
        Ads.Noticed.Add(OnServiceNotice);
        // A service that already runs sends no new Started notice to wait for, so the regular unit
        // is loaded here instead.
        if (Ads.Started)
            Ads.Load(RegularUnit);
        else
            Ads.Start(keys.MainKey, Device.Current.Preferences.Read("FirstTimeBooted") is not (null or "0"));
    }

    private static void OnServiceNotice(AdNotice notice)
    {
        if (notice.News == AdNews.Paid)
            OnAdRevenuePaid(notice.Unit, notice);
        if (notice.News != AdNews.Started)
            return;
        Log.Info("Advertisements have started");
        Ads.Load(RegularUnit);
    }

    private static void OnAdRevenuePaid(string adUnitID, AdNotice info)
    {
        var tracker = Device.Current.Tracker;
        tracker.Send(
            Attribution.Service,
            "ad revenue",
            ("source", RevenueSource),
            ("revenue", info.Revenue),
            ("currency", AnalyticsController.Dollars),
            ("network", info.Network),
            ("unit", adUnitID),
            ("placement", info.Placement)
        );
        (string, object?)[] values =
        [
            ("ad_platform", PlatformName),
            ("ad_source", info.Network),
            ("ad_unit_name", adUnitID),
            ("ad_format", info.Format),
            ("value", info.Revenue),
            ("currency", AnalyticsController.Dollars),
        ];
        // The invariant culture keeps a point in the number whatever the device's language: 0.5,
        // not 0,5.
        Log.Info(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Revenue of {PlatformName}: ad_source {info.Network}, ad_unit_name {adUnitID}, ad_format {info.Format}, value {info.Revenue}, currency USD"
            )
        );
        // Both events carry the same values, so adding the two together would count each view
        // twice.
        tracker.Send(AnalyticsController.Service, "RevenueAdv", values);
        tracker.Send(AnalyticsController.Service, "RevenueAll", values);
    }
}
