using Engine;
using Game;

namespace Content;

/// <summary>The groups round the town that windows hide, with the round buttons of all features. A hidden button leaves no gap.</summary>
public sealed class MainHud
{
    public const float Edge = 24;
    private const float Large = 160;
    private const float Largest = 190;
    private const float Small = 130;

    private readonly Dictionary<string, RoundParts> _buttons = [];
    private readonly List<(HudRow Row, Component View)> _views = [];
    private readonly ILookup<HudArea, HudRow> _rows;

    /// <param name="root">What the groups lie on.</param>
    /// <param name="showsAll">For the gallery: also the buttons that are hidden at first.</param>
    public MainHud(Rect root, bool showsAll)
    {
        _rows = Features
            .All.SelectMany(feature => feature.Buttons)
            .Where(row => showsAll || row.View is not null)
            .OrderBy(row => row.Place)
            .ToLookup(row => row.Area);
        Top = Kit.Fill("Top", root);
        Left = Kit.Fill("Left", root);
        Right = Kit.Fill("Right", root);
        var bottom = Kit.Fill("Bottom", root);

        Round(Kit.Box("Settings", Top, Kit.TopRight, -Edge, -Edge + 6, 110, 116), "settings", Topic.Settings)
            .At.Add(new OpenSettingsButton());
        Column(Kit.Box("ToBuy", Left, Kit.TopLeft, Edge, -310, Small, 900), HudArea.ToBuy);
        Column(Kit.Box("ForVideos", Right, Kit.TopRight, -Edge, -310, Small, 900), HudArea.ForVideos);
        Column(Kit.Box("Ways", bottom, Kit.BottomLeft, Edge, 246, Small, 310), HudArea.Ways);
        Column(Kit.Box("AfterWork", bottom, Kit.BottomRight, -Edge, 246, Small, 310), HudArea.AfterWork);
        NamedRow(Kit.Box("Below", bottom, Kit.Bottom, 0, 18, 1040, 210));
        foreach (var (row, view) in _views)
            view.Node.Active = showsAll || !row.StartsHidden;

        // The Derby hides whole rows, so that a button which was hidden before it stays so afterwards.
        Bottom = bottom.Add(new HudHolder { Buttons = [], SecondaryItems = [.. bottom.Children] });
        RaceBottom = Kit.Fill("RaceBottom", bottom).Add(new HudHolder { Buttons = [] });
        Boosters = Right.Add(new SideBtnsHolder { Offers = SideButtons(row => row.Booster) });
        Offers = Left.Add(new SideOffersHolder { Offers = SideButtons(row => row.Offer) });
    }

    public Rect Top { get; }
    public Rect Left { get; }
    public Rect Right { get; }
    public HudHolder Bottom { get; }

    /// <summary>Takes the place of the lower buttons during the Derby.</summary>
    public HudHolder RaceBottom { get; }
    public SideBtnsHolder Boosters { get; }
    public SideOffersHolder Offers { get; }
    public IReadOnlyDictionary<string, RoundParts> Buttons => _buttons;

    /// <summary>A pill on the lower edge of a round button, hidden until there is something to wait for.</summary>
    public static Label Time(Button button)
    {
        var time = Kit.Box("Time", button.Face!.Node, Kit.Bottom, 0, -12, Small, 42);
        Kit.Surface(time, "Plum");
        time.Active = false;
        return Kit.Text(Kit.Fill("Text", time, 8, 8), TextStyle.Small, Colours.PlumRim);
    }

    private static RoundParts Round(Rect at, string icon, Topic topic)
    {
        var (button, dot, image) = Kit.RoundButton(at, topic, "Icons/" + icon);
        return new(at, button, dot, image, Time(button));
    }

    private void Column(Rect at, HudArea area)
    {
        Kit.Lines(at, 1, 18);
        foreach (var row in _rows[area])
            Put(at, row, Small);
    }

    private void NamedRow(Rect at)
    {
        Kit.Lines(at, 0, 26, Align.Middle);
        foreach (var row in _rows[HudArea.Below])
        {
            float side = row.Name == "orders" ? Largest : Large;
            var face = Put(at, row, side).Button.Face!.Node;
            Kit.Text(
                Kit.Box("Name", face, Kit.Bottom, 0, (side - Large) / 2 - 14, side + 30, 40),
                TextStyle.Small,
                Colours.PlumRim,
                "hud." + row.Name
            );
        }
    }

    private RoundParts Put(Rect line, HudRow row, float side)
    {
        var parts = Round(new Rect(row.Name, line) { Extra = new(side, side * 1.05f) }, row.Icon, row.Topic);
        if (row.View is not null)
            _views.Add((row, parts.At.Add(row.View(parts))));
        return _buttons[row.Name] = parts;
    }

    private Dictionary<TKind, SideOfferBtnBase> SideButtons<TKind>(Func<HudRow, TKind?> kind)
        where TKind : struct =>
        _views
            .Where(one => kind(one.Row) is not null)
            .ToDictionary(one => kind(one.Row)!.Value, one => (SideOfferBtnBase)one.View);
}
