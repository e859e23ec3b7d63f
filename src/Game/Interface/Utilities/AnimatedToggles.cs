using System.Numerics;
using Engine;

namespace Game;

/// <summary>On and off, with a knob that slides between two marks. A tap tells the new state before the knob moves.</summary>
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
        _move = Tween.To(this, () => knob.LocalPosition, to => knob.LocalPosition = to, goal with { Z = knob.LocalPosition.Z }, Duration);
    }

    public void SetOnClick(Action<bool>? action) => TapBtn.Clicked.Add(() =>
    {
        bool state = !State;
        action?.Invoke(state);
        SetState(state);
    });
}

/// <summary>Its icon and its label change as well.</summary>
public sealed class ToggleAnimated : AnimatedToggle
{
    public Image? TypeIconImg { get; init; }
    public Sprite? TypeIconOn { get; init; }
    public Sprite? TypeIconOff { get; init; }
    public Colour ColorOn { get; init; } = Colour.White;
    public Colour ColorOff { get; init; } = Colour.White;
    public Label? Lable { get; init; }

    public override void SetState(bool value)
    {
        base.SetState(value);
        if (TypeIconImg.Exists()) TypeIconImg.Sprite = value ? TypeIconOn : TypeIconOff;
        if (Lable.Exists()) Lable.Colour = value ? ColorOn : ColorOff;
    }
}

/// <summary>Shows one of two texts, and can be blocked.</summary>
public sealed class AutomatedToggleAnimated : AnimatedToggle
{
    public required Node OnTxt { get; init; }
    public required Node OffTxt { get; init; }

    protected override void OnShown() => SetState(State);

    public override void SetState(bool value)
    {
        base.SetState(value);
        (OnTxt.Active, OffTxt.Active) = (value, !value);
    }

    public void SetBlocked(bool value) => TapBtn.Interactable = !value;
}

/// <summary>Lifts a part of the interface in front of another, and puts it back.</summary>
public sealed class TransformMover(Node? transformToPlace)
{
    private readonly Node? _initParent = transformToPlace?.Parent;
    private readonly int _initIndex = transformToPlace?.Index ?? 0;
    private Vector3? _position;

    public void MoveInfront(Node? transform)
    {
        if (!transformToPlace.Exists() || !transform.Exists()) return;
        var place = transformToPlace.Position;
        _position = place;
        transformToPlace.Put(transform.Parent);
        transformToPlace.Index = transform.Index + 1;
        transformToPlace.Position = place;
    }

    /// <summary>To where it stood when it was lifted last.</summary>
    public void MoveBack()
    {
        if (!transformToPlace.Exists() || !_initParent.Exists()) return;
        _position ??= transformToPlace.Position;
        transformToPlace.Put(_initParent);
        transformToPlace.Index = _initIndex;
        transformToPlace.Position = _position.Value;
    }
}
