/*
 * Makes the side buttons and the motion that brings them in and takes them out. Row describes a
 * booster's place in the HUD; its callback runs Sliding, which moves the button's parts under one
 * sliding rect, and View, which picks the matching class and wires it. The shared state machine
 * moves that rect and reports the end of each motion to the SideOfferAnimEvents on the same node.
 * The club's button has no such motion.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The buttons of investor, boosters and club. A ring round a booster tells how long it will stay.</summary>
internal static class SideButtons
{
    private const float Outside = 190; // to the right of its place, beyond the screen's edge

    /// <summary>
    /// Both clips move the node through Move and call back at share 1. Entering slows down towards
    /// its place: halfway through, the cubic ease gives 0.875, so 0.125 of 190, about 24, is left
    /// to go. Leaving speeds up: halfway through, it has gone only 0.25 of the way, about 48.
    /// </summary>
    private static readonly StateMachine Slide = new StateMachine()
        .State(
            "Enter",
            new Clip("Enter", 0.35f, (node, share) => Move(node, 1 - Ease.OutCubic(share))).At(
                1,
                node => node.Get<SideOfferAnimEvents>()!.OnStartAnimFinished()
            )
        )
        .State(
            "Leave",
            new Clip("Leave", 0.25f, (node, share) => Move(node, share * share)).At(
                1,
                node => node.Get<SideOfferAnimEvents>()!.OnEndAnimFinished()
            )
        )
        .On(SideOfferBtnBase.ResetAnimTrigger, "Enter")
        .On(SideOfferBtnBase.EndAnimTrigger, "Leave");

    /// <summary>
    /// The type's name gives both the title key, such as "booster.UploadBoost", and the icon when
    /// none is passed. A type whose picture has another name must pass it, as the investor does.
    /// </summary>
    public static HudRow Row(int place, BoosterOffersType type, string? icon = null) =>
        new(HudArea.ForVideos, place, icon ?? type.ToString(), Topic.Garage, parts => Sliding(parts, type))
        {
            Title = "booster." + type,
            StartsHidden = true,
            Booster = type,
        };

    public static VipOfferBtn Vip(RoundParts parts)
    {
        var sale = Kit.Box("Sale", parts.Button.Face!.Node, Kit.Bottom, 0, -12, 120, 44);
        // The sale plate starts hidden; Sample brings it up with SetSale and then fills in the
        // number.
        sale.Active = false;
        return new()
        {
            Button = parts.Button,
            Sale = sale,
            SaleValueText = Kit.Badge(sale, Paint.Red),
        };
    }

    /// <summary>Two that no offer drives: they lie hidden.</summary>
    public static void AddUnused(MainHud hud)
    {
        Hidden(hud.Right, "Icons/AllSpeedBoost", button => new FastGrowSideOfferBtn { Button = button });
        Hidden(hud.Left, "Icons/shop", button => new StarterPackOfferBtn { Button = button });
    }

    /// <summary>For the gallery: one booster runs, and the others have waited for different times. Offers show their longest times.</summary>
    public static void Sample(MainHud hud)
    {
        foreach (var (type, button) in hud.Boosters.Offers)
        {
            bool runs = type == BoosterOffersType.AllSpeedBoost;
            button.Animator!.Enabled = false; // they stand in their places from the first picture on
            button.TriggerStartAnim();
            button.EnableIsActiveSticker(runs);
            // The running booster gets 0. The others get 5 less the number of their type, so types
            // with different numbers show different times.
            button.SetShowOnScreenTimerValue(runs ? 0 : 5 - (int)type, 6);
            button.SetActiveTimerValue(85);
        }
        hud.Buttons["pass"].At.Get<OpenNewbiePassPanelButton>()!.SetTimeLeft(7 * TimeFormatter.DAY - 1);
        foreach (var button in hud.Offers.Offers.Values)
        {
            button.EnableIsActiveSticker(false);
            button.SetActiveTimerValue(TimeFormatter.DAY - 1);
        }
        // The cast holds because the row with the VipClub offer is built by Vip.
        var vip = (VipOfferBtn)hud.Offers.Offers[PurchaseAmountType.VipClub];
        vip.SetSale(true);
        vip.SetSaleValue(50);
    }

    /// <summary>
    /// A share of 0 is the button's own place and 1 is a full 190 to the right of it.
    /// </summary>
    private static void Move(Node slide, float share) => ((Rect)slide).Offset = new(Outside * share, 0);

    private static void Hidden(Rect side, string icon, Func<Button, SideOfferBtnBase> view)
    {
        var at = Kit.Box("Unused", side, Kit.Middle, 0, 0, 130, 136);
        at.Active = false;
        at.Add(view(Kit.RoundButton(at, Topic.Garage, icon).Button));
    }

    private static SideOfferBtnBase Sliding(RoundParts parts, BoosterOffersType type)
    {
        // The children are copied before the slide is added. Otherwise the slide would be among
        // them, and moving them would change the list during the loop.
        Node[] looks = [.. parts.At.Children];
        var slide = Kit.Fill("Slide", parts.At);
        var ring = MainHud.TimeRing(slide, parts.At.Extra.X);
        // Everything goes under the slide, so one offset moves the whole button while the outer
        // rect keeps its place in the HUD. The ring is already there, so these parts come after it
        // and are drawn over it.
        foreach (var look in looks)
            look.Put(slide, Keep.Local);
        looks[0].Index = 0; // the shadow lies under the ring

        var sign = MainHud.VideoSign(parts.Button.Face!.Node);
        var view = View(type, parts, slide, ring, sign);
        // The clips look for this component on the node they move, so it must sit on the slide
        // beside the player that View adds.
        slide.Add(new SideOfferAnimEvents { SideOfferButton = view });
        return view;
    }

    private static SideOfferBtnBase View(BoosterOffersType type, RoundParts parts, Rect slide, Image ring, Node sign)
    {
        // The last arm serves SuddenSaleBoost, but it also catches any type without an arm of its
        // own. A new booster with its own class needs a new arm here.
        SideOfferBtnBase view = type switch
        {
            BoosterOffersType.Investor => new InvestorSideOfferBtn { Button = parts.Button },
            BoosterOffersType.UploadBoost => new AddProductSideOfferBtn { Button = parts.Button },
            BoosterOffersType.TruckBoost => new TruckPartsSideOfferBtn { Button = parts.Button },
            BoosterOffersType.AllSpeedBoost => new SpeedSideOfferBtn { Button = parts.Button },
            _ => new SuddenSaleSideOfferButton { Button = parts.Button },
        };
        view.OnScreenTimerRing = ring;
        view.TimerTxt = parts.Time;
        // The sticker is the plate around the time, not the label, so plate and text come and go
        // together.
        view.ActiveSticker = parts.Time.Node.Parent;
        view.WaitSticker = sign;
        view.AnimatedRect = slide;
        view.Animator = slide.Add(new StatePlayer { Machine = Slide });
        return view;
    }
}
