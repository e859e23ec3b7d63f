using Engine;
using Game;

namespace Content;

/// <summary>Lists side by side that swipe, with a tab for each below.</summary>
public static partial class Kit
{
    /// <summary>The same in every window, so that a list which is lent to another one keeps its place.</summary>
    private const float SectionStep = 960;
    private const float NavHeight = 128;
    private const float NavGap = 12;

    /// <summary>
    /// Fills a window's body. Rows go into each section's ContentHolder. A borrowed section has no list until SetScroll
    /// brings one; hang that under the carousel's node with Keep.Local.
    /// </summary>
    public static ScrollCarouselAnim Carousel(
        Rect body,
        Topic topic,
        IReadOnlyList<(string Sprite, string Key)> tabs,
        float gap = 18,
        int? borrowed = null
    )
    {
        var window = Fill("Sections", body, -Margin + 12, -Margin + 12, -14, NavHeight + 4);
        window.Add(new Mask());

        // As wide as all its sections: what lies outside a mask isn't painted, and nothing on it.
        var strip = Upright("Strip", window, Margin - 12, tabs.Count * SectionStep);
        float first = strip.LocalPosition.X;
        var row = Lines(Box("Tabs", body, Bottom, 0, -10, body.Width, NavHeight), 0, NavGap, Align.Middle);
        float width = (body.Width - NavGap * (tabs.Count - 1)) / tabs.Count;
        var sections = new List<ScrollWithBtn>();
        foreach (var (index, (sprite, key)) in tabs.Index())
        {
            var button = NavButton(new Rect("Tab" + index, row) { Extra = new(width, NavHeight) }, topic, sprite, key);
            var list =
                index == borrowed
                    ? null
                    : Section(Upright("Section" + index, strip, index * SectionStep, body.Width), gap);
            sections.Add(new(button, first - index * SectionStep, list));
        }

        return strip.Add(
            new ScrollCarouselAnim { Sections = sections, SwipeDetection = window.Add(new SwipeDetection()) }
        );
    }

    private static Rect Upright(string name, Rect parent, float left, float width) =>
        new(name, parent)
        {
            AnchorMin = BottomLeft,
            AnchorMax = TopLeft,
            Pivot = Left,
            Offset = new(left, 0),
            Extra = new(width, 0),
        };

    private static ScrollView Section(Rect at, float gap)
    {
        var content = Scroll(at, 1, gap);
        content.Get<Flow>()!.Padding = new(0, 0, 14, 24);
        var fade = new Rect("Fade", at)
        {
            AnchorMin = BottomLeft,
            AnchorMax = BottomRight,
            Pivot = Bottom,
            Extra = new(0, 28),
        };
        Icon(fade, "Kit/Fade", Colours.Panel); // there is more below
        return at.Get<ScrollView>()!;
    }

    private static ShopNavButton NavButton(Rect at, Topic topic, string sprite, string key)
    {
        at.Add(new Image());
        var body = Fill("Face", at);
        var face = Surface(body, "ButtonLilac");
        var line = Lines(Box("Line", body, Middle, 0, 4, at.Width, 0), 1, 0, Align.Middle, fits: true); // keeps its middle
        var icon = Icon(new Rect("Icon", line) { Extra = new(80) }, sprite);
        var name = new Rect("Name", line) { Extra = new(at.Width - 16, 38), Active = false };
        Text(name, TextStyle.Small, Colours.Of(topic).Rim, key);
        var dot = Dot(body);
        dot.Active = false;
        var button = Sinking(at.Add(new Button()), body);
        button.Clicked.Add(static () => AudioController.CallTrigger("AnyButtonClick"));
        var view = at.Add(
            new ShopNavButton
            {
                Btn = button,
                BgImage = face,
                IconImage = icon,
                OnSprite = Find("Kit/Tab" + topic)!,
                OffSprite = face.Sprite!,
                ReadyIconSprite = icon.Sprite,
                LockedIconSprite = Find("Icons/lock"),
                DescGO = name,
                Indication = dot,
                Width = new(at.Width), // no tab moves from under the pointer
            }
        );
        view.SetEnabled(false);
        return view;
    }
}
