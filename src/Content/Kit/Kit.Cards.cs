using Engine;
using Game;

namespace Content;

/// <summary>People and things on cards.</summary>
public static partial class Kit
{
    /// <summary>
    /// A card in the colour of its rarity. The paper inside carries the picture and leaves room for a line below.
    /// </summary>
    public static Rect Card(Rect at, Rarity rarity, float footer = 56)
    {
        Surface(at, "Card" + rarity);
        var paper = Fill("Paper", at, 10, 10, 10, 8 + footer);
        Surface(paper, "Paper");
        return paper;
    }

    /// <summary>Somebody in a cream frame.</summary>
    public static Image Portrait(Rect at, string id, uint ground = 0xBFE6F0)
    {
        Surface(at, "Plate", Colours.RowLip);
        Surface(Fill("Frame", at, 0, 0, 0, 4), "Plate", Colours.Row);
        var inner = Fill("Ground", at, 6, 6, 6, 10);
        Surface(inner, "Plate", ground);
        return Face(inner, id);
    }

    /// <summary>Looks out of a frame: a hat may stand above it, the lower edge is cut off.</summary>
    public static Image Face(Rect frame, string id)
    {
        var window = Fill("Window", frame, 2, 2, -40, 1);
        window.Add(new Mask());
        float side = frame.Width * 1.02f;
        return Icon(Box("Face", window, Bottom, 0, -side * 0.075f, side, side), "Portraits/" + id);
    }

    /// <summary>A speech bubble; its tail points to the side where the speaker is.</summary>
    public static Label Bubble(Rect at, bool fromLeft = true, string key = "")
    {
        Surface(at, "Bubble");
        var tail = Box("Tail", at, fromLeft ? Left : Right, fromLeft ? -26 : -8, -10, 34, 48);
        if (!fromLeft)
            tail.LocalScale = new(-1, 1, 1);
        Icon(tail, "Kit/Tail");
        return Text(Fill("Text", at, 36, 36, 12, 20), TextStyle.Body, key);
    }

    /// <summary>Three dots on a bubble's lower edge: there is more to come.</summary>
    public static TextTyping Typing(Rect bubble)
    {
        var at = Box("Typing", bubble, BottomRight, -34, -12, 112, 44);
        Surface(at, "Plum");
        var row = Lines(Box("Dots", at, Middle, 0, 1, 68, 16), 3, 10);
        return at.Add(
            new TextTyping
            {
                Dots =
                [
                    .. new uint[] { 0x9A8AC6, 0xC9BDE8, 0xFFFFFF }.Select(colour =>
                        Icon(new Rect("Dot", row) { Extra = new(16) }, "Kit/Disc", colour).Node
                    ),
                ],
                TimeRate = 0.3f,
            }
        );
    }
}
