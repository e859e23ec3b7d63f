/*
 * Draws the cards of the order storage's window. Each method takes a rectangle that the caller has
 * placed, draws on it, and in most cases returns the panel component that it has added there, with
 * the parts which that panel fills later. Client and Sign are shared by the three cards that show
 * an order, so a change in them reaches all of these. Icons such as flour, coffee or the portrait
 * are what a card starts with before its panel sets data.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The cards of the order storage's window, one for each thing that can be said there.</summary>
internal static class OrderCards
{
    /// <summary>
    /// Character stacks the scene, a gap of 16 and the talk, so it needs 316 + 16 + 238 = 570 in
    /// height.
    /// </summary>
    public const float SceneHeight = 316;
    /// <summary>
    /// The contents of Wait fit in this height: the time ends at 78 from the top and the buttons
    /// reach 146 from the bottom, which leaves 14 between them.
    /// </summary>
    public const float TalkHeight = 238;
    public const float QueueHeight = 174;

    /// <summary>What kind of order it is: a small disc over the edge of its client.</summary>
    public static Image Sign(Node client, Vector2 at, float side, Vector2 hung)
    {
        // The disc is a child of the client's node, so the offset counts from that node's corner
        // and the sign moves with the portrait.
        var disc = Kit.Box("Sign", client, hung, at.X, at.Y, side, side);
        Kit.Icon(disc, "Kit/Disc", Colours.RowLip);
        Kit.Icon(Kit.Fill("Ground", disc, 3, 3, 3, 3), "Kit/Disc", Colours.Row);
        // An inset of 15% on each side leaves the icon 70% of the disc, for example 70 of 100. The
        // icon is returned and not the disc, because the panels take it as HeaderImage, next to
        // the sprites for it.
        return Kit.Icon(Kit.Fill("Icon", disc, side * 0.15f, side * 0.15f, side * 0.15f, side * 0.15f), "Icons/coffee");
    }

    /// <summary>Nobody here, and that is all right.</summary>
    public static Rect Nobody(Rect at, string icon, string key)
    {
        Kit.Surface(at, "Trough");
        Kit.Icon(Kit.Box("Icon", at, Kit.Left, 40, 0, 116, 116), icon, 0xFFFFFF, 0.45f);
        // Equal insets keep the text centred on the card while it clears the icon, which ends at
        // 40 + 116 = 156. Nothing here changes later, so the method returns the bare rectangle and
        // no panel.
        Kit.Text(Kit.Fill("Text", at, 170, 170), TextStyle.Heading, key, Align.Middle).Colour = Colour.Hex(
            Colours.Note
        );
        return at;
    }

    /// <summary>Who gets the next load, and how much of it is on board.</summary>
    public static CurrentOrderPanel Current(Rect at)
    {
        // This comes first because Client also lays the card's surface; whatever is drawn after it
        // lies on top.
        var client = Client(at, 156);
        var (slider, percent) = Kit.TextBar(
            Kit.Box("Progress", at, Kit.BottomLeft, 210, 32, 542, 56),
            Colours.Of(Paint.Green).Face
        );
        // The y of -34 is repeated below as RewardsLabelDefaultPosition, so move both together.
        // The box ends at 400 + 352 = 752, flush with the progress bar at 210 + 542.
        var reward = Kit.Box("Reward", at, Kit.TopLeft, 400, -34, 352, 50);
        return at.Add(
            new CurrentOrderPanel
            {
                ClientPortrait = client.Face,
                HeaderImage = client.Sign,
                HeaderSprites = OrdersWindows.Signs,
                ResourceIcon = Kit.Icon(Kit.Box("Good", at, Kit.TopLeft, 210, -22, 76, 76), "Icons/flour"),
                ResourceCountText = Kit.Text(Kit.Box("Count", at, Kit.TopLeft, 294, -34, 110, 50), TextStyle.Heading),
                OrderRewardText = Kit.Text(reward, TextStyle.Heading, "", Align.Right),
                RewardsLabelRect = reward,
                RewardsLabelDefaultPosition = -34,
                RewardsLabelVipPosition = -32,
                OrderProgressSlider = slider,
                SliderText = percent,
                CancelOrderButton = Kit.IconButton(
                    Kit.Box("Cancel", at, Kit.Right, -24, 3, 92, 92),
                    Paint.Lilac,
                    "Kit/CrossLilac",
                    8
                ),
            }
        );
    }

    /// <summary>The one button that matters now breathes.</summary>
    public static RewardReadyOrderPanel Completed(Rect at)
    {
        var client = Client(at, 156);
        Kit.Text(Kit.Box("Done", at, Kit.TopLeft, 210, -28, 290, 50), TextStyle.Heading, "order.done");
        // This label hangs from the bottom edge, unlike the one in Current, so its default
        // position is 46 and counts upwards. It must equal the y given here.
        var reward = Kit.Box("Reward", at, Kit.BottomLeft, 210, 46, 380, 54);
        var claim = Kit.Button(Kit.Box("Claim", at, Kit.Right, -24, 3, 264, 124), Paint.Green, "claim");
        // The button's own node is both the owner and the body of the pulse, so the whole button
        // moves, its caption included.
        claim.Node.Add(new Pulse { Body = (Rect)claim.Node });
        return at.Add(
            new RewardReadyOrderPanel
            {
                ClientPortrait = client.Face,
                HeaderImage = client.Sign,
                HeaderSprites = OrdersWindows.Signs,
                ResourceIcon = Kit.Icon(Kit.Box("Good", at, Kit.TopLeft, 516, -16, 72, 72), "Icons/flour"),
                OrderRewardText = Kit.Text(reward, TextStyle.Heading),
                RewardsLabelRect = reward,
                RewardsLabelDefaultPosition = 46,
                RewardsLabelVipPosition = 44,
                ClaimRewardButton = claim,
            }
        );
    }

    public static QueueOrderPanel Queued(Rect at)
    {
        // The portrait is smaller than the 156 of the other cards to suit QueueHeight: 124 of 174
        // leaves 25 above and below. It ends at 20 + 124 = 144, and the texts start from 164
        // instead of 210.
        var client = Client(at, 124);
        // As on the other cards, the y of 30 is given to the panel again as the label's default
        // position.
        var reward = Kit.Box("Reward", at, Kit.BottomLeft, 168, 30, 258, 48);
        // The panel receives this whole box as AutoOrderLabel, so the badge and its text go with
        // it.
        var auto = Kit.Box("Auto", at, Kit.TopLeft, -6, 10, 112, 46);
        Kit.Badge(auto, Paint.Blue, "order.auto");
        return at.Add(
            new QueueOrderPanel
            {
                ClientPortrait = client.Face,
                HeaderImage = client.Sign,
                HeaderSprites = OrdersWindows.Signs,
                ResourceIcon = Kit.Icon(Kit.Box("Good", at, Kit.TopLeft, 164, -18, 64, 64), "Icons/flour"),
                ResourceCountText = Kit.Text(Kit.Box("Count", at, Kit.TopLeft, 236, -24, 100, 50), TextStyle.Heading),
                OrderRewardText = Kit.Text(reward, TextStyle.Body),
                RewardsLabelRect = reward,
                RewardsLabelDefaultPosition = 30,
                RewardsLabelVipPosition = 28,
                CancelOrderButton = Kit.IconButton(
                    Kit.Box("Cancel", at, Kit.TopRight, -16, -16, 72, 72),
                    Paint.Lilac,
                    "Kit/CrossLilac",
                    6
                ),
                AutoOrderLabel = auto,
            }
        );
    }

    /// <summary>Jill on the meadow with a word about how things stand, and more of it below.</summary>
    public static OrdersWindowCharacterPanel Character(Rect at)
    {
        var scene = Kit.Band("Scene", at, 0, SceneHeight);
        Kit.Icon(scene, "Kit/Meadow");
        // The storage reaches 38 below the scene. The talk starts 16 below it and is drawn later,
        // so its surface covers the last 22.
        Kit.Icon(Kit.Box("Storage", scene, Kit.BottomRight, 24, -38, 330, 330), "Photos/OrderStock");
        Kit.Face(Kit.Box("Jill", scene, Kit.BottomLeft, 30, 0, 250, 250), "jill");
        var bubble = Kit.Bubble(Kit.Box("Bubble", scene, Kit.TopLeft, 296, -22, 410, 150));
        bubble.Align = Align.Middle;
        var talk = Kit.Band("Talk", at, SceneHeight + 16, TalkHeight);
        Kit.Surface(talk, "Row");
        return at.Add(
            new OrdersWindowCharacterPanel
            {
                BubbleText = bubble,
                HeaderText = Kit.Text(Kit.Band("Header", talk, 34, 54, 30, 30), TextStyle.Heading, "", Align.Middle),
                BodyText = Kit.Text(Kit.Band("Body", talk, 94, 112, 60, 60), TextStyle.Body, "", Align.Middle),
            }
        );
    }

    /// <summary>Lies over Jill's longer words.</summary>
    public static WaitNewOrdersPanel Wait(Rect at)
    {
        Kit.Surface(at, "Row");
        var time = Kit.Text(Kit.Band("Time", at, 22, 56, 30, 30), TextStyle.Heading, "", Align.Middle);
        // The two buttons take 320 + 20 + 260 = 600 of the 700 and are centred. Their parent lays
        // them out, so they state only a size in Extra and no position.
        var ways = Kit.Lines(Kit.Box("Ways", at, Kit.Bottom, 0, 30, 700, 116), 0, 20, Align.Middle);
        var video = Kit.Video(
            new Rect("Video", ways) { Extra = new(320, 116) },
            new RewardAdButton { AdTextPattern = "{0} {1}" },
            "order.call"
        );
        var price = Kit.Price<HardMoneyButton>(new Rect("Price", ways) { Extra = new(260, 116) }, Paint.Blue);
        return at.Add(
            new WaitNewOrdersPanel
            {
                TimerText = time,
                RewardedButton = video,
                HardCurrencyButton = price,
            }
        );
    }

    /// <summary>
    /// Shown in place of the manager's status while there is no manager to switch. Both portraits
    /// fill the same place and are handed over separately, so that the panel can choose between
    /// them.
    /// </summary>
    public static ManagerOrderLockedPanel Locked(Rect at)
    {
        Kit.Surface(at, "Row");
        var place = Kit.Box("Who", at, Kit.Left, 16, 3, 84, 84);
        var unknown = Kit.Fill("Unknown", place);
        Kit.Icon(unknown, "Icons/question");
        var known = Kit.Fill("Known", place);
        Kit.Portrait(known, "Storage.Manager", 0xC8EEE0);
        // The lock hangs on the known portrait and not on the place, so it disappears together
        // with that portrait.
        Kit.Icon(Kit.Box("Lock", known, Kit.BottomRight, 14, -6, 44, 44), "Icons/lock");
        return at.Add(
            new ManagerOrderLockedPanel
            {
                RequirementText = Kit.Text(Kit.Fill("Text", at, 124, 130, 4, 10), TextStyle.Body),
                Button = Kit.IconButton(
                    Kit.Box("Managers", at, Kit.Right, -16, 3, 84, 84),
                    Paint.Lilac,
                    "Icons/info",
                    10
                ),
                UnknownPortrait = unknown,
                LockedPortrait = known,
            }
        );
    }

    public static ManagerOrderStatusPanel Status(Rect at)
    {
        Kit.Surface(at, "Row");
        Kit.Portrait(Kit.Box("Who", at, Kit.Left, 16, 3, 84, 84), "Storage.Manager", 0xC8EEE0);
        // The text keeps 200 free on the right, since the switch takes 20 + 150 and 30 remain as a
        // gap. In Locked the smaller button takes 16 + 84, hence 130 there.
        return at.Add(
            new ManagerOrderStatusPanel
            {
                StatusText = Kit.Text(Kit.Fill("Text", at, 124, 200, 4, 10), TextStyle.Body),
                OnButton = Half("On", "SwitchOn", Kit.Right, -5),
                OffButton = Half("Off", "SwitchOff", Kit.Left, 5),
            }
        );

        // Both halves get the very same box and so lie on each other as two states of one switch.
        // Only the surface and the side of the knob differ: it sits 5 from the right edge for On
        // and 5 from the left for Off.
        Button Half(string name, string surface, Vector2 side, float x)
        {
            var half = Kit.Box(name, at, Kit.Right, -20, 3, 150, 76);
            var face = Kit.Surface(half, surface);
            Kit.Icon(Kit.Box("Knob", half, side, x, 1, 66, 66), "Kit/Knob");
            return half.Add(new Button { Face = face });
        }
    }

    /// <summary>
    /// Lays the card's surface and then the portrait with its sign, and returns the two images that
    /// a panel has to change. The sign is measured from the portrait: a side of 156 gives a sign of
    /// about 69, and 124 gives about 55.
    /// </summary>
    private static (Image Face, Image Sign) Client(Rect at, float side)
    {
        Kit.Surface(at, "Row");
        var place = Kit.Box("Client", at, Kit.Left, 20, 3, side, side);
        return (
            Kit.Portrait(place, "manual1"),
            Sign(place, new(side * 0.13f, -side * 0.05f), side * 0.44f, Kit.BottomRight)
        );
    }
}
