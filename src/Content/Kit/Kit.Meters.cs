using Engine;
using Game;

namespace Content;

/// <summary>What shows an amount: bars, rings, sliders, counters, timers, badges, dots.</summary>
public static partial class Kit
{
    private const float SmallestOnBars = 25;

    /// <summary>A progress bar; its Fill is the progress.</summary>
    public static Image Bar(Rect at, Paint paint) => Bar(at, Colours.Of(paint).Face);

    public static Image Bar(Rect at, uint colour, bool onPlum = false)
    {
        Surface(at, onPlum ? "GroovePlum" : "Groove");
        return Surface(Fill("Fill", at, 5, 5, 6, 5), "Fill", colour);
    }

    /// <summary>A bar with a text over it: 12/25.</summary>
    public static (Image Bar, Label Text) TextBar(Rect at, uint colour)
    {
        var bar = Bar(at, colour);
        return (bar, BarText(Fill("Text", at, 12, 12)));
    }

    /// <summary>What is written on a bar: ink without a rim, since groove and filling are both light.</summary>
    public static Label BarText(Rect at, Align align = Align.Middle)
    {
        var text = Text(at, TextStyle.Body, "", align);
        text.SmallestSize = SmallestOnBars;
        text.Bold = true;
        text.Wraps = false;
        return text;
    }

    /// <summary>Fills like a clock.</summary>
    public static Image Ring(Rect at, uint colour)
    {
        Icon(at, "Kit/Disc", Colours.PlumRim);
        var ring = Icon(Fill("Ring", at, 5, 5, 5, 5), "Kit/Disc", colour);
        ring.FillFrom = FillFrom.Ring;
        Icon(Fill("Hole", at, 16, 16, 16, 16), "Kit/Disc", Colours.Tile);
        return ring;
    }

    /// <summary>
    /// A bar whose end carries a knob; the engine's slider moves it. One that is dragged follows the pointer.
    /// </summary>
    public static Slider Slider(Rect at, Paint paint, bool isDragged = false)
    {
        Surface(at, "Groove");
        var way = Fill("Way", at, 5, 5, 6, 5);
        var fill = Fill("Fill", way);
        Surface(fill, "Fill", Colours.Of(paint).Face);
        Icon(Box("Knob", fill, Right, at.Height * 0.6f, 0, at.Height * 1.3f, at.Height * 1.3f), "Kit/Knob");
        return at.Add(new Slider { Fill = fill, Way = isDragged ? way : null });
    }

    /// <summary>An amount over the town: plum, its icon hangs over the left end.</summary>
    public static Label Counter(Rect at, string sprite)
    {
        Surface(at, "Plum");
        float side = at.Height + 6;
        Icon(Box("Icon", at, Left, -4, 0, side, side), sprite);
        return Text(Fill("Amount", at, side - 2, 18), TextStyle.Number, Colours.PlumRim);
    }

    /// <summary>Time that runs out.</summary>
    public static Label Timer(Rect at)
    {
        Surface(at, "Plum");
        Icon(Box("Clock", at, Left, -2, 0, at.Height + 4, at.Height + 4), "Icons/clock");
        return Text(Fill("Time", at, at.Height, 16), TextStyle.Small, Colours.PlumRim);
    }

    /// <summary>The same, with the view that writes it.</summary>
    public static SimpleTimer SimpleTimer(Rect at) => at.Add(new SimpleTimer { TimeText = Timer(at) });

    /// <summary>A number that belongs to a picture, in its corner.</summary>
    public static Label Value(Rect at)
    {
        Surface(at, "Plum");
        return Text(Fill("Text", at, 12, 12), TextStyle.Body, Colours.PlumRim);
    }

    /// <summary>A word on a coloured pill: new, popular.</summary>
    public static Label Badge(Rect at, Paint paint, string key = "")
    {
        Surface(at, "Pill", Colours.Of(paint).Lip);
        Surface(Fill("Face", at, 4, 4, 4, 4), "Pill", Colours.Of(paint).Face);
        return Text(Fill("Text", at, 14, 14), TextStyle.Small, Colours.Of(paint).Rim, key);
    }

    /// <summary>A discount: a red star, slightly turned.</summary>
    public static Label Burst(Rect at)
    {
        Icon(at, "Kit/Burst");
        at.LocalAngles = new(0, 0, 10);
        return Text(Fill("Text", at, 8, 8), TextStyle.Number, 0xA82238);
    }

    /// <summary>The mark in a corner that says: look here. It pops up when it is shown.</summary>
    public static Node Dot(Rect on)
    {
        var dot = Icon(
            new Rect("Dot", on)
            {
                AnchorMin = TopRight,
                AnchorMax = TopRight,
                Offset = new(-14),
                Extra = new(44),
            },
            "Kit/Dot"
        ).Node;
        dot.Add(new TweenScaleOpenComponent { TweenDuration = 0.25f, EaseUp = Ease.OutBack });
        return dot;
    }
}
