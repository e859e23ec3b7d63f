/*
 * Shows or hides the cheats button together with its content nodes and image, as
 * SetOverrideCheatState is told; Init registers it once.
 */
using Engine;

namespace Game;

/// <summary>Would open the debug overlay; it is hidden and dead.</summary>
public sealed class OpenCheatsWindowButton : BaseButton
{
    private bool _isInit;
    public IReadOnlyList<Node> ContentViews { get; init; } = [];

    protected override void OnCreated() => Init();

    public void Init()
    {
        // OnCreated and PanelHolder both call this, in either order; the second call must not
        // register again.
        if (_isInit)
            return;
        _isInit = true;
        base.OnCreated();
        ViewHolder.AddView(this);
    }

    public void SetOverrideCheatState(bool activated)
    {
        Interactable = activated;
        foreach (var view in ContentViews)
        {
            if (view.Exists())
                view.Active = activated;
        }
        if (Node.Get<Image>() is { } image)
            image.Enabled = activated;
    }
}
