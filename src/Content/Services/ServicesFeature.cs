using Engine;
using Game;

namespace Content;

/// <summary>Settings, videos, the campaign, and the question how the player likes the game.</summary>
internal sealed class ServicesFeature : Feature
{
    public override IEnumerable<MainWindow> Windows => [MainWindow.Of<SettingsWindow>("Windows/Settings")];

    public override IEnumerable<HudRow> Buttons => [new(HudArea.ForVideos, 1, "campaign", Topic.Garage)];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [("Windows/Settings", typeof(Template<SettingsWindow>))];

    public override void Add()
    {
        SettingsWindows.Add();
        VideoScreen.Add();
    }
}
