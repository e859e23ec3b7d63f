using Engine;

namespace Game;

/// <summary>A pop-up inside a window that wants the dimmer for itself while it is shown.</summary>
public sealed class PanelPopUpView : Component, IUseDarkBackground
{
    public bool IsUsingDarkBg => true;
    public Node? SelfTransform => Gone ? null : Node;

    protected override void OnShown() => ViewHolder.PushDarkBgUser(this);

    protected override void OnHidden() => ViewHolder.RemoveDarkBgUser(this);
}
