namespace Engine;

public class Button : Component
{
    private Image? _face;
    private Label? _caption;
    private bool _held;
    public Signal Clicked { get; } = new();
    public bool Interactable { get; set; } = true;

    /// <summary>The image that shows the button's state: by these sprites, else by a tint.</summary>
    public Image? Face
    {
        get => _face;
        set
        {
            _face = value;
            if (value is not null)
                value._worn = this;
        }
    }

    /// <summary>The text on it, grey while it can't be pressed.</summary>
    public Label? Caption
    {
        get => _caption;
        set
        {
            _caption = value;
            if (value is not null)
                value._worn = this;
        }
    }
    public ButtonSprites? Sprites { get; set; }

    /// <summary>The pointer is over it, and over no other button that lies in it.</summary>
    public bool IsAimedAt => Pointers.AimsAt(this);

    protected internal override void OnClick()
    {
        if (Interactable)
            Clicked.Raise();
    }

    protected internal override void OnPointer(PointerEvent what) => _held = what.Kind != PointerKind.Up;

    protected internal override void OnHidden() => _held = false;

    internal (Sprite? Sprite, float Light, bool Grey) Look(Sprite? own)
    {
        bool over = Pointers.AimsAt(this);
        if (Sprites is null)
            return (own, _held && over && Interactable ? 0.86f : 1, !Interactable);
        return (
            (
                !Interactable ? Sprites.Disabled
                : _held && over ? Sprites.Pressed
                : over ? Sprites.Over
                : null
            ) ?? own,
            1,
            false
        );
    }
}
