/*
 * Builds the node tree of a tactics card and fills in the view that the game drives. In, Cell,
 * Revealed and Upgraded are the ways in: each makes a card with Place, adds what is special to it
 * and passes it to Dress. Dress builds the common body through AddPicture, AddCopies and
 * AddBadges, and attaches the view at the end. The assets it names, among them those of
 * TacticsPictures, have to be registered before a card is built.
 */
using System.Numerics;
using Engine;
using Game;
using static Game.Enums;

namespace Content;

/// <summary>The look of a tactics card. It has one size; where it is larger or smaller, its place is scaled.</summary>
internal static class TacticsCard
{
    public static readonly Vector2 Size = new(160, 204);
    private const float Footer = 44;

    /// <summary>
    /// Has to stay above Backdrops, whose initialiser reads it when the class loads.
    /// </summary>
    private static readonly TruckTacticsRarity[] Rarities = Enum.GetValues<TruckTacticsRarity>();
    private static readonly Dictionary<TruckTacticsRarity, Sprite> Backdrops = Rarities.ToDictionary(
        rarity => rarity,
        rarity =>
            new Picture(56, 56)
                .Add(Shape.Box(28, 28, 56, 56, 18), 0xFFFDF6)
                .Add(Shape.Box(28, 28, 56, 56, 18), Colours.Of(Look(rarity)).Shine, alpha: 0.62f)
                .Stretched("Backdrop" + rarity)
    );

    /// <summary>
    /// Matches the two enums by name, not by number. A TruckTacticsRarity without a namesake in
    /// Rarity makes Parse throw, and as Backdrops calls this for every value, the class would then
    /// fail to load.
    /// </summary>
    public static Rarity Look(TruckTacticsRarity rarity) => Enum.Parse<Rarity>(rarity.ToString(), ignoreCase: true);

    /// <summary>A card in the middle of a place, so much larger than in the grid.</summary>
    public static TruckTacticsItemUIView In(Rect place, float scale, bool isPressed, bool showsCopies = true)
    {
        // The scale goes on a wrapper, so the card inside keeps its own size and scale, and its
        // fixed measures still hold.
        var zoom = Kit.Box("Zoom", place, Kit.Middle, 0, 0, Size.X, Size.Y);
        zoom.LocalScale = new(scale);
        return Dress(Place(zoom), new TruckTacticsItemUIView(), isPressed, showsCopies);
    }

    public static TruckTacticsItemUIView Cell() =>
        Dress(Place(null), new TruckTacticsItemUIView(), isPressed: true, showsCopies: true);

    public static TruckTacticsItemUIView Revealed()
    {
        var card = Place(null);
        // Light is added before Dress adds the body, so it lies behind the card. It has no size
        // and only marks the centre: the opening tween scales this node, while the turn acts on
        // Rays alone and leaves the glow still.
        var light = Kit.Box("Light", card, Kit.Middle, 0, 0, 0, 0);
        var rays = Kit.Box("Rays", light, Kit.Middle, 0, 0, 470, 470);
        Kit.Icon(rays, "Kit/Rays", Colours.Of(Rarity.Legendary).Shine);
        // A quarter of the way through, the angle is -90 degrees. The end at -360 looks the same
        // as the start at 0, so the loop shows no jump.
        var turn = new Clip("Turn", 14, static (node, share) => node.LocalAngles = new(0, 0, -360 * share), loop: true);
        rays.Add(new StatePlayer { Machine = new StateMachine().State("Turn", turn) });
        Kit.Surface(Kit.Box("Glow", light, Kit.Middle, 0, 0, Size.X + 100, Size.Y + 100), "Glow").Catches = false;
        light.Add(new TweenScaleOpenComponent { TweenDuration = 0.3f, EaseUp = Ease.OutBack });
        light.Active = false;
        card.Add(new TruckTacticsUIItemLegendaryEffect { Effect = light });
        return Dress(card, new TruckTacticsItemUIView(), isPressed: false, showsCopies: true);
    }

    public static TruckTacticsUIItemViewUpgrade Upgraded()
    {
        var card = Place(null);
        var change = Kit.Text(FooterOf(card), TextStyle.Body, Colours.Outline);
        change.Icons = "icon_stat_change";
        change.Wraps = false;
        var view = Dress(
            card,
            new TruckTacticsUIItemViewUpgrade { LevelUpgradeText = change },
            isPressed: false,
            showsCopies: false
        );
        // The footer was made before Dress added the body and would be hidden under it, so it is
        // moved to the end of its siblings.
        change.Node.Index = int.MaxValue;
        return view;
    }

    private static Rect Place(Node? parent) => Kit.Box("Card", parent, Kit.Middle, 0, 0, Size.X, Size.Y);

    private static Rect FooterOf(Rect card) => Kit.Box("Footer", card, Kit.Bottom, 0, 12, Size.X - 18, 38);

    private static T Dress<T>(Rect card, T view, bool isPressed, bool showsCopies)
        where T : TruckTacticsItemUIView
    {
        var body = Kit.Fill("Body", card);
        view.SelectedImage = Kit.Surface(Kit.Fill("Selected", body, -7, -7, -7, -7), "Row").Node;
        view.SelectedImage.Active = false;
        view.BgIcon = Kit.Surface(Kit.Fill("Frame", body), "CardCommon");
        view.UnavailableBgSprite = Assets.Require<Sprite>("Kit/ButtonGrey");
        view.EmptyIcon = Kit.Icon(
            Kit.Box("Empty", body, Kit.Middle, 0, 0, 96, 96),
            "Tactics/paw",
            Colours.Night,
            0.14f
        );
        // An upgrade card shows no copies but keeps the space, because Upgraded writes its own
        // text there. The paper then ends 53 units above the bottom, just clear of the footer,
        // which fills 12 to 50. Other cards without copies let the picture reach further down.
        AddPicture(body, view, showsCopies || view is TruckTacticsUIItemViewUpgrade ? Footer : 18);
        if (showsCopies)
            AddCopies(body, view);
        AddBadges(body, view);
        // Runs after all parts of the body exist, so that none of them takes the pointer. The
        // Image for a pressed card is added to the card itself, outside the body, and is not
        // switched off.
        foreach (var graphic in body.AllBelow<Graphic>())
            graphic.Catches = false;
        if (isPressed)
        {
            card.Add(new Image());
            view.Button = Kit.Sinking(card.Add(new Button()), body);
        }
        return card.Add(view);
    }

    private static void AddPicture(Rect body, TruckTacticsItemUIView view, float footer)
    {
        var paper = Kit.Fill("Paper", body, 9, 9, 10, 9 + footer);
        view.Backdrop = Kit.Surface(paper, "Paper");
        Kit.Icon(Kit.Box("Light", paper, Kit.Middle, 0, 0, 170, 170), "Kit/Halo", 0xFFFFFF, 0.9f);
        view.ItemIcon = Kit.Box("Picture", paper, Kit.Middle, 0, -4, 156, 156).Add(new Image());
        // The frame and the paper each get a sprite for every rarity, so the view can change its
        // look without a rebuild. The frame also has "Tactics/empty" as an extra sprite.
        view.RarityDependantIcons =
        [
            new(
                view.BgIcon,
                Rarities.ToDictionary(rarity => rarity, rarity => Assets.Require<Sprite>("Kit/Card" + Look(rarity))),
                Assets.Require<Sprite>("Tactics/empty")
            ),
            new(view.Backdrop, Backdrops),
        ];
        view.StarsHolder = Kit.Lines(Kit.Box("Stars", body, Kit.Top, 0, 13, 120, 36), 0, -8, Align.Middle);
        view.StarTemplate = new(static () => Kit.Icon(new Rect("Star") { Extra = new(36) }, "Icons/star").Node);
    }

    /// <summary>
    /// Without this call ProgressFill, CountLabel, ProgressBg and Indication are left unset by
    /// Dress. The body fills the card, so the bar takes the same place as the text in Upgraded.
    /// </summary>
    private static void AddCopies(Rect body, TruckTacticsItemUIView view)
    {
        var bar = FooterOf(body);
        (view.ProgressFill, view.CountLabel) = Kit.TextBar(bar, Colours.Of(Paint.Green).Shine);
        view.CountLabel.Size = 30;
        view.ProgressBg = bar;
        view.Indication = Kit.Icon(Kit.Box("Better", body, Kit.BottomRight, 10, 26, 58, 58), "Icons/upGreen").Node;
    }

    /// <summary>
    /// Each badge is a pale disc with a smaller picture on top, so the disc shows as a rim of 3 or
    /// 4 units. The check mark starts hidden, and the view holds its node to show it.
    /// </summary>
    private static void AddBadges(Rect body, TruckTacticsItemUIView view)
    {
        var level = Kit.Box("Level", body, Kit.TopLeft, -5, 5, 48, 48);
        Kit.Icon(level, "Kit/Disc", Colours.Row);
        Kit.Icon(Kit.Fill("Face", level, 3, 3, 3, 3), "Kit/Disc", Colours.Plum);
        view.LevelBg = level;
        view.LevelLabel = Kit.Text(Kit.Fill("Text", level), TextStyle.Small, Colours.PlumRim);
        view.LevelLabel.Wraps = false;

        var used = Kit.Box("InUse", body, Kit.TopRight, 5, 5, 48, 48);
        Kit.Icon(used, "Kit/Disc", Colours.Row);
        Kit.Icon(Kit.Fill("Check", used, 4, 4, 4, 4), "Icons/check");
        used.Active = false;
        view.InUseLabel = used;
    }
}
