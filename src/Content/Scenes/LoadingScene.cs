using Engine;
using Game;

namespace Content;

/// <summary>Scene 0: the loading screen, and what must be settled before the town may load.</summary>
internal static class LoadingScene
{
    public static void Build()
    {
        Groundwork.Begin();
        new Node("CrashReports").Add(new CrashReportInitialization());
        new Node("Start").Add(new MainSceneLoadController { LoadCanvas = LoadingScreen.Build() });
    }
}
