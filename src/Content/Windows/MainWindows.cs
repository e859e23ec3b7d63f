using Engine;
using Game;

namespace Content;

/// <summary>The windows that lie in the main scene, in the order in which they are prepared. A new window is one line here.</summary>
public static class MainWindows
{
    public static IReadOnlyList<Func<PanelBase>> All { get; } =
    [
        () => Made<OrdersWindow>("Windows/Orders"),
        () => Made<CarManagementPanel>("Windows/Hangar"),
    ];

    private static T Made<T>(string path) where T : PanelBase => Assets.Load<Template<T>>(path)!.Make();
}
