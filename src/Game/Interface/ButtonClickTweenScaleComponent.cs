using Engine;

namespace Game;

/// <summary>
/// Sinks under the pointer and springs back. What it moves lies inside the button, so the button's own place stays free
/// for layouts.
/// </summary>
public sealed class ButtonClickTweenScaleComponent : TweenScaleComponent
{
    protected override void OnPointer(PointerEvent what)
    {
        if (what.Kind == PointerKind.Up)
            ScaleUp();
        else if (
            what.Kind == PointerKind.Down
            && Node.Get<Button>() is not ({ Interactable: false } or { IsAimedAt: false })
            && Node.Get<BaseButton>() is not { CanPress: false }
        )
            ScaleDown();
    }

    protected override void OnHidden() => Rest();
}
