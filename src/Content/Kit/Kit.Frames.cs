using Engine;
using Game;

namespace Content;

/// <summary>What every window is made of. Body lies between header and lower edge.</summary>
public sealed record Frame(Rect Root, Rect Body, Label Title, Button Close, Springs Springs);

/// <summary>Frames by kind: window, pop-up, tooltip, full screen, and the dimmer behind them.</summary>
public static partial class Kit
{
    public const float HeaderHeight = 136;
    public const float Margin = 34;
    public const float UnderCounters = 92;

    /// <summary>A window over the town: header in the colour of its topic, title, close button.</summary>
    public static Frame Window(
        string name,
        Node? parent,
        float width,
        float height,
        string titleKey,
        Topic topic = Topic.Orders
    )
    {
        var (root, springs) = Panel(name, parent, width, height);
        var title = Header(Band("Head", root, 12, HeaderHeight, 12, 12), topic, titleKey);
        var close = Close(Box("Close", root, TopRight, -28, -27, 100, 100));
        return new(
            root,
            Fill("Body", root, Margin, Margin, HeaderHeight + 12 + 22, Margin + 10),
            title,
            close,
            springs
        );
    }

    /// <summary>A window as high as the rows that are put into its body.</summary>
    public static Frame Window(string name, float width, float gap, string titleKey, Topic topic = Topic.Orders)
    {
        var frame = Window(name, null, width, 0, titleKey, topic);
        Lines(frame.Body, gap: gap, fits: true);
        return frame;
    }

    /// <summary>
    /// A small question or message: its title hangs over the upper edge, and it closes with its own buttons.
    /// </summary>
    public static Frame Popup(
        string name,
        Node? parent,
        float width,
        float height,
        string titleKey,
        Topic topic = Topic.Settings
    )
    {
        var (root, springs) = Panel(name, parent, width, height);
        var title = Header(Box("Head", root, Top, 0, 46, width - 230, 124), topic, titleKey, brindle: false);
        var close = Close(Box("Close", root, TopRight, 18, 18, 92, 92));
        return new(root, Fill("Body", root, Margin + 10, Margin + 10, 104, Margin + 16), title, close, springs);
    }

    /// <summary>Covers the town, as boxes and the Derby do; the counters stay above its title.</summary>
    public static Frame FullScreen(string name, Node? parent, string titleKey, Topic topic)
    {
        var root = Fill(name, parent);
        var springs = Moving(root);
        Surface(Fill("Ground", root, -30, -30, -30, -30), "Plate", Colours.Of(topic).Lip);
        Icon(Fill("Light", root, -300, -300, -100, -100), "Kit/Halo", Colours.Of(topic).Shine, 0.8f);
        var title = Header(Box("Head", root, Top, 0, -UnderCounters - 40, 760, HeaderHeight), topic, titleKey);
        var close = Close(Box("Close", root, TopRight, -24, -UnderCounters - 50, 100, 100));
        return new(
            root,
            Fill("Body", root, Margin, Margin, UnderCounters + HeaderHeight + 70, Margin),
            title,
            close,
            springs
        );
    }

    /// <summary>
    /// Something went wrong, and Cargo looks over the upper edge: errors have no voice. Whoever places it adds text and
    /// buttons.
    /// </summary>
    public static Rect Message(string name, Node? parent, float width, float height)
    {
        var (root, _) = Panel(name, parent, width, height);
        Portrait(Box("Cargo", root, Top, 0, 120, 210, 210), "cargo");
        return Fill("Body", root, Margin + 16, Margin + 16, 116, Margin + 18);
    }

    /// <summary>
    /// What must be settled before the game goes on: only its own buttons end it. It is shown and hidden with what it
    /// lies on.
    /// </summary>
    public static (Rect Body, Label Title) Demand(string name, Node? parent, float width, float height)
    {
        var (root, _) = Panel(name, parent, width, height);
        root.Active = true;
        var title = Header(Box("Head", root, Top, 0, 46, width - 230, 124), Topic.Settings, "", brindle: false);
        return (Fill("Body", root, Margin + 16, Margin + 16, 104, Margin + 18), title);
    }

    /// <summary>A few lines beside what they explain; the tail points down to it.</summary>
    public static Label Tooltip(Rect at, string key = "")
    {
        Surface(at, "Plum");
        Icon(Box("Tail", at, Bottom, 0, -28, 48, 34), "Kit/TailDown", Colours.PlumRim);
        return Text(Fill("Text", at, 40, 40, 16, 16), TextStyle.Body, Colours.PlumRim, key);
    }

    /// <summary>Darkens what lies behind, and takes the taps that miss the window.</summary>
    public static Image Dimmer(Node screen, float strength = 0.4f) =>
        Surface(Fill("Dimmer", screen, -20, -20, -20, -20), "Plate", Colours.Night, strength);

    public static Label Header(Rect at, Topic topic, string titleKey, bool brindle = true)
    {
        Surface(at, "Head" + topic);
        if (brindle)
            Icon(Box("Brindle", at, Left, 26, 5, 190, 126), "Kit/Brindle", Colours.Of(topic).Lip, 0.45f);
        float margin = brindle ? 122 : 40;
        return Text(Fill("Title", at, margin, margin, 0, 10), TextStyle.Title, Colours.Of(topic).Rim, titleKey);
    }

    public static Button Close(Rect at)
    {
        var button = Button(at, Paint.Red);
        Icon(Box("Cross", button.Face!.Node, Middle, 0, 4, 74, 74), "Kit/CrossRed");
        return button;
    }

    private static (Rect Root, Springs Springs) Panel(string name, Node? parent, float width, float height)
    {
        var root = new Rect(name, parent) { Extra = new(width, height), Offset = new(0, -UnderCounters / 2) };
        var springs = Moving(root);
        root.Add(new Image()); // taps on the window don't reach the dimmer
        Surface(Fill("Shadow", root, -66, -66, -48, -84), "Shadow").Catches = false;
        Surface(Fill("Panel", root), "Panel").Catches = false;
        return (root, springs);
    }

    /// <summary>
    /// Windows are hidden until they are opened. They spring open while they fade in, and leave by fading.
    /// </summary>
    private static Springs Moving(Rect root)
    {
        root.Active = false;
        root.Add(new Group());
        root.Add(new UITweenHolder());
        root.Add(new CanvasGroupTweenFade { FadeInDuration = 0.15f, FadeOutDuration = 0.2f });
        return root.Add(new Springs());
    }
}
