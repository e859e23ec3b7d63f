using Engine;
using Game;

namespace Content;

/// <summary>The groups round the town that windows hide, with the round buttons of all features. A hidden button leaves no gap.</summary>
public sealed class MainHud
{
    public const float Edge = 24;

    /// <summary>Of a pill in which a clock stands before the time.</summary>
    public const float ClockPillWidth = 164;

    private const float Large = 160;
    private const float Largest = 190;
    private const float Small = 130;
    private const float Smallest = 116;
    private const float OffersTop = 380; // clear of the tasks' strip
    private const float OffersGap = 36; // room for a ring and a time
    private const float WaysGap = 18;
    private const float RingWidth = 10;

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

        var settings = Kit.Box("Settings", Top, Kit.TopRight, -Edge, -Edge + 6, 110, 116);
        Round(settings, "settings", Topic.Settings).At.Add(new OpenSettingsButton());
        settings.Add(new ButtonHint { Name = "settings.title" });
        const float Inset = Edge + (Small - Smallest) / 2; // in line with the buttons below
        Column(Kit.Box("ToBuy", Left, Kit.TopLeft, Inset, -OffersTop, Smallest, 920), HudArea.ToBuy, OffersGap);
        Column(
            Kit.Box("ForVideos", Right, Kit.TopRight, -Inset, -OffersTop, Smallest, 920),
            HudArea.ForVideos,
            OffersGap
        );
        Column(Kit.Box("Ways", bottom, Kit.BottomLeft, Edge, 246, Small, 310), HudArea.Ways, WaysGap);
        Column(Kit.Box("AfterWork", bottom, Kit.BottomRight, -Edge, 246, Small, 310), HudArea.AfterWork, WaysGap);
        NamedRow(Kit.Box("Below", bottom, Kit.Bottom, 0, 18, 1040, 210));
        foreach (var (row, view) in _views)
            view.Node.Active = showsAll || !row.StartsHidden;

        // The Derby hides whole rows, so that a button which was hidden before it stays so afterwards.
        Bottom = bottom.Add(new HudHolder { Buttons = [], SecondaryItems = [.. bottom.Children] });
        RaceBottom = Kit.Fill("RaceBottom", bottom).Add(new HudHolder { Buttons = [] });
        Boosters = Right.Add(new SideBtnsHolder { Offers = SideButtons(row => row.Booster) });
        Offers = Left.Add(new SideOffersHolder { Offers = SideButtons(row => row.Offer) });
        Ui.Expect(Surfaces.All); // whatever window its buttons open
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

    /// <summary>On the upper left of a round button: there is something for a video.</summary>
    public static Rect VideoSign(Node face)
    {
        var sign = Kit.Box("Video", face, Kit.TopLeft, -16, 8, 48, 48);
        var disc = OrTicket(sign);
        Kit.Icon(disc, "Kit/Disc", Colours.Row);
        Kit.Icon(Kit.Fill("Face", disc, 4, 4, 4, 4), "Kit/Disc", Colours.Of(Paint.Violet).Lip);
        Kit.Icon(Kit.Fill("Play", disc, 13, 9, 11, 11), "Icons/play");
        return sign;
    }

    /// <summary>The place for the sign of a video. While there are tickets, one lies there instead.</summary>
    public static Rect OrTicket(Rect sign)
    {
        var video = Kit.Fill("ForVideo", sign);
        var ticket = Kit.Fill("ForTicket", sign, -6, -6, -6, -6);
        Kit.Icon(ticket, "Icons/tickets");
        ticket.Active = false;
        sign.Add(new VideoSign { Video = video, Ticket = ticket });
        return video;
    }

    /// <summary>A ring that empties round a button. Its node's parent is the whole track.</summary>
    public static Image TimeRing(Rect on, float buttonSide)
    {
        float side = buttonSide + 2 * RingWidth;
        var track = Kit.Box("Track", on, Kit.Middle, 0, 0, side, side);
        Kit.Icon(track, "Kit/Disc", Colours.PlumRim);
        var ring = Kit.Icon(Kit.Fill("Ring", track, 3, 3, 3, 3), "Kit/Disc", Colours.Wheat);
        ring.FillFrom = FillFrom.Ring;
        return ring;
    }

    private static RoundParts Round(Rect at, string icon, Topic topic)
    {
        var (button, dot, image) = Kit.RoundButton(at, topic, "Icons/" + icon);
        return new(at, button, dot, image, Time(button));
    }

    private void Column(Rect at, HudArea area, float gap)
    {
        Kit.Lines(at, 1, gap);
        foreach (var row in _rows[area])
            Put(at, row, at.Width);
    }

    private void NamedRow(Rect at)
    {
        Kit.Lines(at, 0, 26, Align.Middle);
        foreach (var row in _rows[HudArea.Below])
        {
            float side = row.Name == "orders" ? Largest : Large;
            var parts = Put(at, row, side);
            var name = Kit.Box("Name", parts.Button.Face!.Node, Kit.Bottom, 0, (side - Large) / 2 - 14, side + 30, 40);
            Kit.Text(name, TextStyle.Small, Colours.PlumRim, "hud." + row.Name);
            if (parts.At.Get<OpenPanelButton>() is { } button)
                button.Caption = name;
        }
    }

    private RoundParts Put(Rect line, HudRow row, float side)
    {
        var parts = Round(new Rect(row.Name, line) { Extra = new(side, side * 1.05f) }, row.Icon, row.Topic);
        parts.At.Add(new ButtonHint { Name = row.Title, Locked = row.Locked });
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
