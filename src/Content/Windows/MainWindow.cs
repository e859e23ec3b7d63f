using Engine;
using Game;

namespace Content;

/// <summary>How far in front a window lies.</summary>
public enum WindowLayer
{
    Ordinary,

    /// <summary>Opens over a window that hangs under the counters.</summary>
    Front,

    /// <summary>In front of what swallows taps during a lesson, behind its hand.</summary>
    Lesson,

    /// <summary>Must be seen over everything, a lesson's hand included.</summary>
    Message,
}

/// <summary>A window of the main scene.</summary>
public sealed record MainWindow(Func<PanelBase> Build, WindowLayer Layer = WindowLayer.Ordinary)
{
    /// <summary>The window of a template.</summary>
    public static MainWindow Of<T>(string path, WindowLayer layer = WindowLayer.Ordinary)
        where T : PanelBase => new(() => Assets.Require<Template<T>>(path).Make(), layer);

    /// <summary>Opens a window without a main screen round it, for the gallery.</summary>
    public static T Open<T>(string path, Node screen)
        where T : PanelBase
    {
        var window = Assets.Require<Template<T>>(path).Make(screen);
        window.SetPanelHolder(null);
        window.Initialize();
        window.Activate();
        return window;
    }
}
