using System.Numerics;

namespace Engine;

public sealed class Label : Graphic
{
    internal Button? _worn;
    private readonly TextLayout _layout = new();
    private (
        string Text,
        float Size,
        float Smallest,
        bool Bold,
        bool Rimmed,
        bool Wraps,
        Align Align,
        string Icons,
        Vector2 Box
    ) _laid;

    /// <summary>Within a text: a long word may go on in the next line here.</summary>
    public const char MayBreak = '\u200B';

    public string Text { get; set; } = "";

    /// <summary>The height of a line.</summary>
    public float Size { get; set; } = 36;

    /// <summary>Above 0: the text shrinks down to this size before it overflows.</summary>
    public float SmallestSize { get; set; }
    public bool Bold { get; set; }
    public bool Wraps { get; set; } = true;
    public Align Align { get; set; } = Align.Middle;
    public Colour? Rim { get; set; }

    /// <summary>The sheet behind tags that name none.</summary>
    public string Icons { get; set; } = "";

    /// <summary>Without line breaks of its own.</summary>
    public float PreferredWidth => Measure(float.PositiveInfinity).X;

    /// <summary>At its present width.</summary>
    public float PreferredHeight => Measure(((Rect)Node).Width).Y;
    public bool Overflows
    {
        get
        {
            var room = ((Rect)Node).Size + new Vector2(0.5f);
            var size = Laid().Size;
            return size.X > room.X || size.Y > room.Y;
        }
    }

    /// <summary>Its signs; laid out anew only after a change.</summary>
    internal TextLayout Laid()
    {
        var now = (Text, Size, SmallestSize, Bold, Rim is not null, Wraps, Align, Icons, ((Rect)Node).Size);
        if (_laid == now)
            return _layout;
        _laid = now;
        var room = ((Rect)Node).Size + new Vector2(0.5f);
        for (float size = Size; ; size = Math.Max(SmallestSize, size * 0.94f))
        {
            _layout.Lay(Text, size, ((Rect)Node).Width, Wraps, Align, Icons, Bold, Rim is not null);
            if (SmallestSize <= 0 || size <= SmallestSize || _layout.Size.X <= room.X && _layout.Size.Y <= room.Y)
                return _layout;
        }
    }

    private Vector2 Measure(float width)
    {
        _laid = default;
        _layout.Lay(Text, Size, width, Wraps, Align, Icons, Bold, Rim is not null);
        return _layout.Size;
    }
}
