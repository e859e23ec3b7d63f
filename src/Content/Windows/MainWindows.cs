using Engine;
using Game;

namespace Content;

/// <summary>
/// The windows that lie in the main scene, in the order in which they are prepared. A new window is one line here.
/// </summary>
public static class MainWindows
{
    public static IReadOnlyList<Func<PanelBase>> All { get; } =
    [
        () => Made<OrdersWindow>("Windows/Orders"),
        () => Made<NewResourceGradeAvailablePopup>("Windows/NewGrade"),
        () => Made<BuildingsWindow>("Windows/Buildings"),
        () => Made<CarManagementPanel>("Windows/Hangar"),
        () => Made<SettingsWindow>("Windows/Settings"),
        Cheats,
        () => Made<ErrorPanel>("Windows/Error"),
    ];

    /// <summary>Opens a window without a main screen round it, for the gallery.</summary>
    public static T Open<T>(string path, Node screen) where T : PanelBase
    {
        var window = Assets.Require<Template<T>>(path).Make(screen);
        window.SetPanelHolder(null);
        window.Initialize();
        window.Activate();
        return window;
    }

    /// <summary>Nothing opens it.</summary>
    private static CheatsWindow Cheats()
    {
        var root = new Rect("Cheats") { Active = false };
        return root.Add(new CheatsWindow());
    }

    private static T Made<T>(string path) where T : PanelBase => Assets.Require<Template<T>>(path).Make();
}
