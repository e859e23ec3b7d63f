using Engine;

namespace Game;

/// <summary>The one dimmer of the screen. It lies directly behind the topmost window that asks for it.</summary>
public sealed class DarkBackgroundView : Component
{
    public void TryEnable(IUseDarkBackground? lastDarkBgUser) => Node.Active = lastDarkBgUser is not null;
}
