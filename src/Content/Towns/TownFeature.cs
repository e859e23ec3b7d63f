/*
 * Brings the windows, buttons and assets for buildings, cars and orders into the game. The
 * properties only describe what is wanted, while Add calls the makers of the separate windows and
 * BuildScreen puts the factory window's holder on the main screen. The names given here must match
 * those under which the assets are registered.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Buildings, cars and orders, and what every part of the game uses.</summary>
internal sealed class TownFeature : Feature
{
    /// <summary>
    /// The cheats window is built in place from an inactive node instead of being looked up by a
    /// path, and the error panel asks for the message layer.
    /// </summary>
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<OrdersWindow>("Windows/Orders"),
            MainWindow.Of<NewResourceGradeAvailablePopup>("Windows/NewGrade"),
            MainWindow.Of<BuildingsWindow>("Windows/Buildings"),
            MainWindow.Of<CarManagementPanel>("Windows/Hangar"),
            new(() => new Rect("Cheats") { Active = false }.Add(new CheatsWindow())),
            MainWindow.Of<ErrorPanel>("Windows/Error", WindowLayer.Message),
        ];

    /// <summary>
    /// The buildings and orders buttons share Topic.Orders, and only the cars button has a topic of
    /// its own.
    /// </summary>
    public override IEnumerable<HudRow> Buttons =>
        [
            new(
                HudArea.Below,
                1,
                "buildings",
                Topic.Orders,
                at => new OpenStatsButton { Indication = at.Dot, Icon = at.Icon }
            ),
            new(
                HudArea.Below,
                2,
                "cars",
                Topic.Cars,
                at => new OpenCarManagementPanelButton { Indication = at.Dot, Icon = at.Icon }
            ),
            new(HudArea.Below, 3, "orders", Topic.Orders, OrdersButton.Make),
        ];

    public override void Add()
    {
        FactoryWindows.Add();
        OrdersWindows.Add();
        OrderListCard.Add();
        TestRigs.Add();
        BuildingsWindows.Add();
        HangarWindows.Add();
        RewardWindows.Add();
        LoadingScreen.Add();
        ErrorWindow.Add();
    }

    /// <summary>
    /// The first town is skipped here. Numbers start at 1, so the second town adds
    /// "Audio/Ambiance2" and "Audio/MainMusic2", and a town added to the list brings its own pair
    /// of required clips.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            .. Game.RequiredAssets.All,
            .. TownDesign
                .All.Skip(1)
                .SelectMany(town => new[] { "Audio/Ambiance" + town.Number, "Audio/MainMusic" + town.Number })
                .Select(path => (path, typeof(SoundClip))),
        ];

    /// <summary>
    /// The factory window is not among Windows above: the holder gets its template instead. Require
    /// looks it up at once, so it has to be registered before the screen is built.
    /// </summary>
    public override void BuildScreen(MainScreen screen) =>
        Kit.Fill("Buildings", screen.Windows)
            .Add(
                new FactoryWindowHolder
                {
                    FactoryWindowPrefab = Assets.Require<Template<FactoryWindow>>("Windows/Factory"),
                }
            );
}
