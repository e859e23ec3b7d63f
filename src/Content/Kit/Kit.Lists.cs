using Engine;
using Game;

namespace Content;

/// <summary>Blocks that lay out others: lines, rows, scroll lists, pages.</summary>
public static partial class Kit
{
    /// <summary>A row as wide as the list that it is put into.</summary>
    public static Rect Row(string name, float height, Node? list = null) =>
        new(name, list)
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(1, 1),
            Extra = new(0, height),
        };

    /// <summary>Lays out what is put into it: 1 column, 0 for a row, else a grid. It may fit itself to that.</summary>
    public static Rect Lines(Rect at, int columns = 1, float gap = 14, Align align = Align.Left, bool fits = false)
    {
        at.Add(
            new Flow
            {
                Columns = columns,
                Gap = new(gap),
                Align = align,
                Fits = fits,
            }
        );
        return at;
    }

    /// <summary>A scroll list in a trough; rows go into the returned content.</summary>
    public static Rect List(Rect at, int columns = 1, float gap = 10)
    {
        Surface(at, "Trough");
        var content = Scroll(at, columns, gap, 13);
        var fade = new Rect("Fade", content.Parent)
        {
            AnchorMax = new(1, 0),
            AnchorMin = default,
            Pivot = Bottom,
            Extra = new(0, 48),
        };
        Icon(fade, "Kit/Fade", Colours.Trough); // there is more below
        return content;
    }

    /// <summary>A scroll list without a ground of its own.</summary>
    public static Rect Scroll(Rect at, int columns = 1, float gap = 10, float margin = 0)
    {
        var view = Fill("View", at, margin, margin, margin, margin);
        view.Add(new Mask());
        view.Add(new Image()); // a drag can begin between the rows
        var content = new Rect("Content", view)
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(1, 1),
            Pivot = Top,
            Extra = new(0, 100),
        };
        Lines(content, columns, gap, columns == 1 ? Align.Left : Align.Middle, fits: true);
        at.Add(new ScrollView { Content = content, View = view });
        return content;
    }

    /// <summary>
    /// Pages side by side, one dot for each below. Pages go into the content of the returned view, then Refresh.
    /// </summary>
    public static PageDots Pages(Rect at)
    {
        var view = Fill("View", at, 0, 0, 0, 60);
        view.Add(new Mask());
        view.Add(new Image());
        var content = new Rect("Content", view)
        {
            AnchorMin = Left,
            AnchorMax = Left,
            Pivot = Left,
            Extra = new(100, at.Height - 60),
        };
        content.Add(new Flow { Columns = 0, Fits = true });
        var dots = Lines(Box("Dots", at, Bottom, 0, 0, at.Width, 44), 0, 10, Align.Middle);
        return dots.Add(
            new PageDots
            {
                Pages = view.Add(
                    new ScrollView
                    {
                        Content = content,
                        View = view,
                        Across = true,
                        UpDown = false,
                        Snaps = true,
                    }
                ),
                Dot = new(PageDot),
            }
        );
    }

    private static Toggle PageDot()
    {
        var dot = new Rect("Dot") { Extra = new(44) };
        Icon(Fill("Rest", dot, 10, 10, 10, 10), "Kit/Disc", Colours.Row, 0.6f);
        dot.Add(new Image());
        return dot.Add(new Toggle { Tick = Icon(Fill("On", dot, 4, 4, 4, 4), "Kit/Disc", Colours.Wheat).Node });
    }
}
