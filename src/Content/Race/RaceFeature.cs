using Game;

namespace Content;

/// <summary>The Derby: its road, its trucks and its screens.</summary>
internal sealed class RaceFeature : Feature
{
    public override IEnumerable<MainWindow> Windows => [MainWindow.Of<BattleRacePanel>(RaceWindow.Path)];

    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.AfterWork, 2, "derby", Topic.Garage, RaceWindow.HudButton)
            {
                Title = "announcement.title",
                StartsHidden = true,
            },
        ];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets => RaceStage.RequiredAssets;

    public override void Add()
    {
        RaceStage.Add();
        RaceWindow.Add();
        RaceWindowSamples.Add();
    }

    /// <summary>The race's window stands in for the town: all others open in front of it.</summary>
    public override void BuildScreen(MainScreen screen) => screen.Windows.GetBelow<BattleRacePanel>()!.Node.Index = 0;
}
