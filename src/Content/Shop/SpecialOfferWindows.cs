/*
 * Registers a template for the shop's special offer window and builds its node tree. Build lays
 * out a showcase, three stage rows and a sale row, in that order, then hands the nodes that change
 * later to one SpecialOfferWindow on the frame's root. Stage makes each row with its
 * SpecialOfferStage and calls Currency, Manager and Box for the reward tiles. Those tiles start
 * hidden, so a stage shows no rewards until other code activates the ones it needs.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The special offer: a row for each of its three stages, and one price below them.</summary>
internal static class SpecialOfferWindows
{
    /// <summary>
    /// A factory is passed instead of a finished window, so building waits until that factory is
    /// called.
    /// </summary>
    public static void Add() => Assets.Add("Windows/SpecialOffer", () => new Template<SpecialOfferWindow>(Build));

    private static SpecialOfferWindow Build()
    {
        var frame = Kit.Window("SpecialOffer", 960, gap: 16, "product.SpecialOffer", Topic.Shop);
        var top = Kit.Showcase(Kit.Row("Top", 236, frame.Body), Rarity.Epic, Kit.Left, 140);
        Kit.Icon(Kit.Box("Picture", top, Kit.Left, 20, 12, 260, 260), "Rewards/PremiumLootbox");
        Kit.Text(
            Kit.Fill("Text", top, 300, 30, 16, 24),
            TextStyle.Heading,
            Colours.Of(Rarity.Epic).Rim,
            "offer.special.text"
        ).Align = Align.Left;
        // Spreading into an array runs Select at once, so the three rows join the body before the
        // sale row is made below. A lazy sequence would build them only when enumerated, and again
        // on each further pass.
        SpecialOfferStage[] stages = [.. Enumerable.Range(0, 3).Select(index => Stage(frame.Body, index))];

        var sale = Kit.Row("Sale", 222, frame.Body);
        var lastChance = Kit.Box("LastChance", sale, Kit.Top, 0, 0, 600, 64);
        Kit.Badge(lastChance, Paint.Lilac, "offer.last");
        // The timer, last-chance badge, discount, old price and buy button are children of the
        // sale row, so naming that row alone in DisabledAfterPurchaseGOs covers them together. The
        // stage rows lie outside it.
        return frame.Root.Add(
            new SpecialOfferWindow
            {
                CloseButton = frame.Close,
                Stages = stages,
                TimerText = Kit.Deadline(Kit.Box("Timer", sale, Kit.Top, 0, 0, 520, 64)),
                LastChanceObject = lastChance,
                DiscountValueText = Kit.Burst(Kit.Box("Discount", sale, Kit.BottomLeft, 24, -10, 160, 160)),
                DiscountedPriceText = Kit.OldPrice(Kit.Box("Old", sale, Kit.BottomRight, -450, 40, 230, 56)),
                RealMoneyButton = Kit.RealPrice(Kit.Box("Buy", sale, Kit.BottomRight, 0, 0, 420, 130)),
                DisabledAfterPurchaseGOs = [sale],
                ManagerTooltipOverrides = new Dictionary<string, string>
                {
                    ["Crystal.Manager"] = "offer.manager.crystal",
                },
            }
        );
    }

    /// <summary>
    /// The index counts from zero while the node name and medal use index + 1, so index 0 gives
    /// Stage1 and the number 1. The first stage has no claim button and starts with the open sign;
    /// the later ones start with the lock.
    /// </summary>
    private static SpecialOfferStage Stage(Rect body, int index)
    {
        var row = Kit.Row("Stage" + (index + 1), 276, body);
        Kit.Surface(row, "Row");
        var medal = Kit.Icon(Kit.Box("Medal", row, Kit.TopLeft, 18, -10, 62, 62), "Kit/RoundShop");
        var number = Kit.Text(Kit.Fill("Number", medal.Node, 0, 0, 0, 4), TextStyle.Body, Colours.Of(Topic.Shop).Rim);
        number.Text = $"{index + 1}";
        var title = Kit.Text(Kit.Band("Title", row, 14, 54, 94, 260), TextStyle.Heading);
        var tiles = Kit.Lines(Kit.Band("Rewards", row, 78, 172, 22, 250), 0, 10);

        // The waiting signs, the claimed text and the claim button share the right end of the row
        // and overlap. The lists given to the tier below say which nodes belong to which state.
        var waiting = Kit.Box("Waiting", row, Kit.Right, -66, -24, 120, 120);
        var open = Kit.Icon(Kit.Fill("Open", waiting), "Icons/shop");
        var locked = Kit.Icon(Kit.Fill("Locked", waiting), "Icons/lock");
        open.Node.Active = index == 0;
        locked.Node.Active = index > 0;
        var claimed = Kit.Box("Claimed", row, Kit.Right, -16, -24, 220, 60);
        Kit.Text(claimed, TextStyle.Heading, "offer.claimed", Align.Middle).Colour = Colour.Hex(
            Colours.Of(Paint.Green).Lip
        );
        // Null for the first stage, and CanClaimItems is then null too, so code that reads either
        // has to allow for it.
        var claim =
            index == 0 ? null : Kit.Button(Kit.Box("Claim", row, Kit.Right, -16, -24, 226, 110), Paint.Green, "claim");
        var tier = new RewardsTiers
        {
            RequirementItems = [waiting, number.Node],
            CanClaimItems = claim is null ? null : [claim.Node, number.Node],
            ClaimedItems = [claimed],
            IndexIcon = medal,
            ClaimedIcon = Assets.Require<Sprite>("Icons/check"),
        };
        // Called after the initializer, when the lists and icons are already set.
        tier.SetBase();
        // The names of both enums become tile names, dictionary keys and icon names. ToDictionary
        // throws on a repeated key, so no name may occur in both enums, and a new member needs an
        // icon of the same name.
        string[] boxes = [.. Enum.GetNames<LootboxesType>(), .. Enum.GetNames<Enums.GarageLootboxType>()];
        return new()
        {
            Title = title,
            Tier = tier,
            ClaimButton = claim,
            Signs = (open.Node, locked.Node),
            Hard = Currency(tiles, "crystals"),
            Truck = Currency(tiles, "bolts"),
            ManagerCoins = Currency(tiles, "coffee"),
            ManagerCard = Manager(tiles),
            Lootboxes = boxes.ToDictionary(id => id, id => Box(tiles, id)),
        };
    }

    /// <summary>
    /// A tile starts inactive; its panel is added to this same node, so activating the node shows
    /// the whole reward.
    /// </summary>
    private static Rect Place(Node tiles, string name) => new(name, tiles) { Extra = new(146, 172), Active = false };

    private static Rect Corner(Rect tile) => Kit.Box("Info", tile, Kit.TopRight, 6, 12, 54, 58);

    private static CurrencyItemPanel Currency(Node tiles, string icon)
    {
        var at = Place(tiles, icon);
        return at.Add(new CurrencyItemPanel { CountText = Kit.RewardTile(at, "Icons/" + icon) });
    }

    private static LootboxItemPanel Box(Node tiles, string id)
    {
        var at = Place(tiles, id);
        return at.Add(
            new LootboxItemPanel
            {
                CountText = Kit.RewardTile(at, "Icons/" + id),
                SelfButton = at.Add(new Button()),
                TooltipButton = Kit.IconButton(Corner(at), Paint.Lilac, "Icons/info", 8),
            }
        );
    }

    /// <summary>
    /// The panel keeps the label found beneath the hint's node, not the hint itself, so the hint
    /// has to be built before the panel.
    /// </summary>
    private static ManagerCardItemPanel Manager(Node tiles)
    {
        var at = Place(tiles, "Manager");
        var count = Kit.RewardTile(at, "Portraits/Crystal.Manager");
        var hint = Kit.Hint(Corner(at), "", 480);
        return at.Add(new ManagerCardItemPanel { CountText = count, TooltipText = hint.Node.GetBelow<Label>()! });
    }
}
