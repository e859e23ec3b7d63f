/*
 * Ties the tasks, towns, farewell, welcome and statistics into the program as one feature. Add
 * registers their templates, pictures and gallery samples, while the properties name the windows,
 * the button and the assets by the same paths. BuildScreen then puts the task strip and the task
 * bar on the main screen.
 */
using Game;

namespace Content;

/// <summary>Tasks, the next town, the welcome back and the statistics.</summary>
internal sealed class ProgressionFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<PlayerTasksWindow>(TasksWindow.Path),
            MainWindow.Of<PrestigeWindow>(NextTownWindow.Path),
            MainWindow.Of<FinishPrestigePanel>(FarewellWindow.Path),
            MainWindow.Of<WelcomeDialogPanel>(WelcomeWindow.Path),
            MainWindow.Of<StatsWindow>(StatisticsWindow.Path),
        ];

    public override IEnumerable<HudRow> Buttons =>
        [
            new(
                HudArea.Ways,
                1,
                "town",
                Topic.Towns,
                at => new OpenPrestigeButton { Indication = at.Dot, Icon = at.Icon }
            )
            {
                Title = "prestige.title",
            },
        ];

    /// <summary>
    /// StatisticsWindow.Add supplies the second of these paths, so the entry and that call belong
    /// together.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            (PlayerTasksController.DirNameForSprites, typeof(PlayerTasksSpriteHolder)),
            (StatisticController.SpritesPath, typeof(SpriteHolderbyId)),
        ];

    public override void Add()
    {
        TaskPictures.Add();
        TownPictures.Add();
        TaskBar.Add();
        TaskStrip.Add();
        TasksWindow.Add();
        NextTownWindow.Add();
        FarewellWindow.Add();
        WelcomeWindow.Add();
        StatisticsWindow.Add();
    }

    public override void BuildScreen(MainScreen screen)
    {
        // Both hang from the same top node, where TaskBar.ShowFirst later looks for them by type.
        TaskStrip.Build(screen.Hud.Top);
        TaskBar.Build(screen.Hud.Top);
    }
}
