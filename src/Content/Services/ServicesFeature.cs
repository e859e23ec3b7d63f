/*
 * Joins the services to the game: it names their windows, the campaign's button and the assets
 * that must exist, and registers all of them in Add. The windows are listed by path and type, and
 * those paths are the ones under which the Add methods of the window classes register their
 * templates.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Settings, videos, the campaign, and the question how the player likes the game.</summary>
internal sealed class ServicesFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<SettingsWindow>("Windows/Settings"),
            MainWindow.Of<AdCamaignPanel>(CampaignWindow.Path),
            MainWindow.Of<RateUsPanel>(RateUsWindows.Path),
            MainWindow.Of<ReviewThanksPanel>(RateUsWindows.ThanksPath, WindowLayer.Front),
        ];

    public override IEnumerable<HudRow> Buttons =>
        [new(HudArea.ForVideos, 1, "campaign", Topic.Garage, CampaignButton.Make) { Title = "descripton.ADS" }];

    /// <summary>
    /// The type is part of the demand: the settings are registered as a Template of SettingsWindow,
    /// not as the window itself, and both sides must agree.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [("Windows/Settings", typeof(Template<SettingsWindow>)), (AdSdkKeys.Path, typeof(AdSdkKeys))];

    public override void Add()
    {
        SettingsWindows.Add();
        VideoScreen.Add();
        CampaignButton.Add();
        CampaignWindow.Add();
        RateUsWindows.Add();
        SavingNotices.Add();
        // Hands over the method, not its result, so the keys are made by whoever calls it.
        Assets.Add(AdSdkKeys.Path, LocalKeys);
    }

    /// <summary>
    /// The notice needs no window path: it becomes part of the screen and stays hidden until it has
    /// something to tell.
    /// </summary>
    public override void BuildScreen(MainScreen screen) => SavingNotices.Build(screen.Messages);

    /// <summary>Videos are played on this machine, so these are mere names.</summary>
    private static AdSdkKeys LocalKeys() =>
        new(
            "local",
            [
                new("rewarded", AdSdkKeys.Platform.Android, "rewarded"),
                new("highCPM", AdSdkKeys.Platform.Android, "highCPM"),
            ]
        );
}
