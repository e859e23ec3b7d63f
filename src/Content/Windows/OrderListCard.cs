/*
 * Registers the template of one order card and a gallery sample with a card for each order state.
 * Build draws the parts for both looks, the order in work and the finished one, on a single card
 * and hands them to OrderPanel, whose SetState chooses between them. Strip is the template for one
 * wanted resource and is made into the card's strip holder as often as needed.
 */
using Engine;
using Game;

namespace Content;

/// <summary>One order of the plain list: what is wanted, what it brings, and the button that sends it off.</summary>
public static class OrderListCard
{
    private const string Path = "UI/Orders/OrderPanel";

    public static void Add()
    {
        Assets.Add(Path, () => new Template<OrderPanel>(Build));
        Gallery.Add("Windows/OrderListCard", (screen, _) => Sample(screen));
    }

    private static OrderPanel Build()
    {
        var card = Kit.Box("Order", null, Kit.Middle, 0, 0, 892, 300);
        Kit.Surface(card, "Row");
        var head = Kit.Band("Head", card, 14, 64, 14, 14);
        // The surface is kept because its sprite is read below for BaseSprites. That must happen
        // after this line, while it still has the look of an order in work.
        var header = Kit.Surface(head, "TabOrders");
        var box = Kit.Icon(Kit.Box("Box", card, Kit.BottomLeft, 24, 44, 140, 140), "Icons/orders");
        // What belongs only to an order in work hangs on this layer and goes with it. The title
        // repeats the measures of the head band, so it lies exactly over it without being its
        // child.
        var active = Kit.Fill("Active", card);
        Kit.Text(Kit.Band("Title", active, 14, 64, 14, 14), TextStyle.Number, "order.inwork.head");
        var reward = Kit.Box("Reward", active, Kit.BottomRight, -24, 148, 290, 60);
        // The reward strip below takes its icon from the first child of this box, so the counter
        // has to be drawn first and nothing may be put into the box before it.
        var rewardText = Kit.Counter(reward, "Icons/coins");
        var complete = Kit.Box("Complete", card, Kit.BottomRight, -100, 44, 140, 140);
        Kit.Icon(complete, "Icons/coins");
        return card.Add(
            new OrderPanel
            {
                ResourceStripsHolder = Kit.Lines(Kit.Box("Strips", card, Kit.BottomLeft, 190, 30, 340, 170)),
                ResourceStripPrefab = new(Strip),
                RewardStrip = reward.Add(
                    new RewardStrip { RewardText = rewardText, RewardIcon = reward.Children[0].Get<Image>()! }
                ),
                FinishOrderButton = Kit.Button(
                    Kit.Box("Finish", card, Kit.BottomRight, -24, 26, 290, 110),
                    Paint.Green,
                    "orders.getnew02"
                ),
                Header = header,
                BoxImg = box,
                BaseSprites = (header.Sprite, box.Sprite),
                CompletedSprites = (Assets.Require<Sprite>("Kit/TabShop"), box.Sprite),
                CompleteHolderTxt = Kit.Text(Kit.Fill("Done", head), TextStyle.Number, "order.done").Node,
                ActiveGO = active,
                CompleteGO = complete,
            }
        );
    }

    private static ResourceStrip Strip()
    {
        // The strip is as high as its icon is wide, 76, and the count starts at 90, which leaves a
        // gap of 14.
        var strip = Kit.Row("Strip", 76);
        return strip.Add(
            new ResourceStrip
            {
                ResourceIcon = Kit.Icon(Kit.Box("Icon", strip, Kit.Left, 0, 0, 76, 76), "Icons/wheat"),
                ResourceCount = Kit.Text(Kit.Fill("Count", strip, 90), TextStyle.Heading),
                CanLoadColor = Colour.Hex(Colours.BetterInk),
                CantLoadColor = Colour.Hex(Colours.Ink),
            }
        );
    }

    private static void Sample(Rect screen)
    {
        // The index sets the height of each card: 330, 0 and -330 for the first three. Cards are
        // 300 high, so 30 remain between them.
        foreach (var (place, state) in Enum.GetValues<OprderStates>().Index())
        {
            var card = Assets.Require<Template<OrderPanel>>(Path).Make(screen);
            ((Rect)card.Node).Offset = new(0, 330 * (1 - place));
            // The first card shows a load that is short, 8 of 20, and the others a full one. The
            // state is set last, after the strip and the reward are filled.
            card.ResourceStripPrefab.Make(card.ResourceStripsHolder).SetCount(place == 0 ? 8 : 20, 20);
            card.RewardStrip.SetData(Utils.ShortString(12_400), null);
            card.SetState(state);
        }
    }
}
