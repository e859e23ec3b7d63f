/*
 * Keeps a number between 0 and Max, shows it by stretching Fill and lets a pointer set it along
 * Way. SetQuietly alone writes the number and moves the fill; the Value setter, which OnPointer
 * uses too, adds the Changed signal when the number really differs.
 */
namespace Engine;

public sealed class Slider : Component
{
    private float _value;
    private float _max = 1;
    private Rect? _fill;
    public Signal<float> Changed { get; } = new();

    /// <summary>A pointer moves the value along this; without it the slider only shows.</summary>
    public Rect? Way { get; set; }
    /// <summary>
    /// Set it before Value, which is clamped to the present Max: 50 set while Max is 1 becomes 1.
    /// Lowering it can cut the value without raising Changed. Below 0 the clamp throws.
    /// </summary>
    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            SetQuietly(_value);
        }
    }
    public bool Whole { get; set; }

    /// <summary>Its right anchor follows the value.</summary>
    public Rect? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            SetQuietly(_value);
        }
    }
    public float Value
    {
        get => _value;
        set
        {
            float old = _value;
            SetQuietly(value);
            if (old != _value)
                Changed.Raise(_value);
        }
    }

    public void SetQuietly(float to)
    {
        _value = Math.Clamp(Whole ? MathF.Round(to) : to, 0, Max);
        if (Fill.Exists())
            Fill.AnchorMax = new(Max > 0 ? _value / Max : 0, Fill.AnchorMax.Y);
    }

    protected internal override void OnPointer(PointerEvent what)
    {
        if (!Way.Exists() || what.Kind == PointerKind.Up)
            return;
        // With the way starting at 100 and 200 wide, a pointer at 150 gives a quarter of Max; past
        // the ends it gives 0 or Max.
        var way = Way.OnScreen;
        if (way.Width > 0)
            Value = Max * Math.Clamp((what.Position.X - way.X) / way.Width, 0, 1);
    }
}
