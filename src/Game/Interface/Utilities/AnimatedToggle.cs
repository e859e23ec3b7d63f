using Engine;

namespace Game;

/// <summary>
/// A switch with a knob that slides between two marks. A tap tells the new state before the knob moves.
/// </summary>
public abstract class AnimatedToggle : Component
{
    private Tween? _move;

    /// <summary>Where the knob rests.</summary>
    public required Rect On { get; init; }
    public required Rect Off { get; init; }

    /// <summary>The knob.</summary>
    public required Image Image { get; init; }
    public required Image BackImg { get; init; }
    public required Sprite BackOn { get; init; }
    public required Sprite BackOff { get; init; }
    public required Button TapBtn { get; init; }
    public float Duration { get; init; } = 0.5f;
    public bool State { get; private set; }

    public virtual void SetState(bool value)
    {
        State = value;
        BackImg.Sprite = value ? BackOn : BackOff;
        _move?.Kill();
        var knob = Image.Node;
        // its way is measured where the knob lies, so that a window may move and grow meanwhile
        var goal = knob.Parent!.ToLocal((value ? On : Off).Position);
        _move = Tween.To(
            this,
            () => knob.LocalPosition,
            to => knob.LocalPosition = to,
            goal with
            {
                Z = knob.LocalPosition.Z,
            },
            Duration
        );
    }

    public void SetOnClick(Action<bool>? action) =>
        TapBtn.Clicked.Add(() =>
        {
            State = !State;
            action?.Invoke(State);
            SetState(State);
        });
}
