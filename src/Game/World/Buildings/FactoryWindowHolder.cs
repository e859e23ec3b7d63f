/*
 * Keeps one hidden window for each building id and shows them over a shared backdrop.
 * AddFactoryWindow must have run for an id before OpenWindow or SetPurchased is called with it.
 * OpenWindow closes the window before it, and _currentWindow remembers the one opened last.
 */
using Engine;

namespace Game;

/// <summary>Makes the buildings' windows, and opens one at a time.</summary>
public sealed class FactoryWindowHolder : Component
{
    private readonly Dictionary<string, FactoryWindow> _windows = [];
    private FactoryWindow? _currentWindow;
    private PanelHolder? _panelHolder;

    public required Template<FactoryWindow> FactoryWindowPrefab { get; init; }

    /// <summary>Lies behind the open window.</summary>
    public Node? BgBlock { get; init; }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        BgBlock.SetActiveOptimize(false);
    }

    public FactoryWindow AddFactoryWindow(
        string id,
        bool isField,
        Sprite? factorySprite,
        Sprite? workSprite,
        Sprite? resInSprite,
        Sprite? resOutSprite
    )
    {
        var window = FactoryWindowPrefab.Make(Node);
        window.SetPanelHolder(_panelHolder ??= ViewHolder.GetView<PanelHolder>());
        window.Initialize();
        window.Init(id, resInSprite, resOutSprite, factorySprite, workSprite, isField);
        window.SetGrowthSprite(id == "BaseField1");
        window.Node.Active = false;
        // The backdrop also goes when a window is closed by other means than CloseWindow.
        window.SetOnCloseCallBack(() => BgBlock.SetActiveOptimize(false));
        // Add throws on an id that is already there, so each building may be added once only.
        _windows.Add(id, window);
        return window;
    }

    /// <summary>
    /// Gives null for an unknown id, while SetPurchased and OpenWindow throw.
    /// </summary>
    public FactoryWindow? GetFactoryWindow(string id) => _windows.GetValueOrDefault(id);

    public FactoryWindow? GetCurrentOpenFactoryWindow() => _currentWindow;

    public void SetPurchased(string id, bool purchased) => _windows[id].SetPurchased(purchased);

    public void OpenWindow(string id)
    {
        _currentWindow?.Close();
        _currentWindow = _windows[id];
        if (_currentWindow.Activated)
            return;
        _currentWindow.Activate();
        // Has to come after the Close above, since the close callback of the old window turns the
        // same backdrop off.
        BgBlock.SetActiveOptimize(true);
    }

    public void CloseWindow()
    {
        _currentWindow?.Close();
        _currentWindow = null;
        BgBlock.SetActiveOptimize(false);
    }
}
