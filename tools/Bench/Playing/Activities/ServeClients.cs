/*
 * Deals with the orders' window in one visit: first the reward of a finished order, then the new
 * offers, which may appear once the reward is claimed. TryDo checks from outside that there is one
 * or the other before it opens the window. Appeal ranks the offers and ButtonToAccept chooses how
 * the best is taken. Each step is checked against the game's state, and a mismatch is blamed in
 * the log.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Claims what a client owes, and accepts the best of the new offers.</summary>
internal sealed class ServeClients(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Clients;

    public override bool TryDo()
    {
        if (
            Get<IOrdersController>().OrdersWindow is not { } window
            || ViewHolder.GetView<OpenOrdersPanelButton>() is not { } open
            || !Finger.Sees(open.Node)
        )
            return false;
        var reward = window.CompletedManualOrder;
        var offers = window.NewOrders;
        if (!reward.Node.Active && !offers.Node.Active)
            return false;
        // That order's reward belongs to a lesson still to come, so he leaves the window alone
        // until then.
        if (
            Get<IOrdersController>().CurrentOrder is { Type: OrderType.GarageOrder }
            && Player.Awaits(TutorialStep.GarageOrderReward)
        )
            return false;
        Finger.Press(open.Node);
        if (!Finger.Until(() => window.Activated, 1))
        {
            Player.BlameUnlessDisturbed(null, "The order storage's window did not open.");
            return true;
        }
        Finger.Wait(0.7);
        Player.Read(window);
        if (reward.Node.ActiveInTree)
        {
            // Balance and order are both read before the press, since claiming changes them. With
            // no current order coins are expected; only a known reward of zero or less lifts that.
            double before = Get<ISoftCurrency>().SoftAmount;
            bool paysCoins = Get<IOrdersController>().CurrentOrder is not { SoftCurrencyReward: <= 0 };
            if (!Finger.Press(reward.ClaimRewardButton.Node))
                Log.Blame("The reward of an order can't be reached.");
            else if (paysCoins && Get<ISoftCurrency>().SoftAmount <= before)
                Log.Blame("An order was claimed and brought no coins.");
            else
                Log.Note("sold an order");
            Finger.Wait(1);
        }
        // Asked after the claim, so new clients can be served on the same visit, but not while a
        // reward or another window lies over them.
        if (offers.Node.ActiveInTree && ViewHolder.CurrentPanel == window && !Player.SeesReward)
        {
            // The place is an index into both CurrentOrders and OrdersButtons, so the two have to
            // run in step. A box's client is left out when he takes no videos for boxes.
            int best = Enumerable
                .Range(0, offers.CurrentOrders.Count)
                .Where(place => offers.CurrentOrders[place].Type != OrderType.VipOrder || Player.TakesVideoBoxes)
                .MaxBy(place => Appeal(offers.CurrentOrders[place]));
            if (!Finger.Touch(offers.OrdersButtons[best].Node))
                Log.Blame("A client can't be reached.");
            Finger.Wait(0.3);
            // Accepting applies to the client in front, so the selection is checked before the
            // press.
            if (offers.CurrentSelectedOrderIndex != best)
                Log.Blame("A client was tapped and did not come forward.");
            if (!Finger.Press(ButtonToAccept(offers.OrderPanel)))
                Log.Blame("An offer can't be accepted.");
            else if (!Finger.Until(() => !offers.Node.ActiveInTree, 2))
                Log.Blame("An offer was accepted and the clients are still there.");
            else
                Log.Note("accepted an order");
        }
        Player.Close(window);
        return true;
    }

    /// <summary>A box first. Then bolts before coins and points, unless the task asks for managers.</summary>
    private (bool IsBox, bool IsWanted, double Coins) Appeal(IOrder order)
    {
        // Without a task this is true as well, so bolts are the default.
        bool wantsBolts = Player.Adviser.Task?.Main != PlayerTaskFactory.TrainManagers;
        bool paysBolts = order.Type == OrderType.GarageOrder;
        // Compared from left to right, with true above false, so coins only decide between equals.
        // While bolts are wanted, a garage order that pays 0 coins beats a plain one that pays
        // 500.
        return (order.Type == OrderType.VipOrder, paysBolts == wantsBolts, order.SoftCurrencyReward);
    }

    /// <summary>A doubled order is worth a video to him, a ticket only for a mission.</summary>
    private Node ButtonToAccept(NewOrderPanel offer)
    {
        if (offer.AcceptVipOrderButton.Node.Active)
            return offer.AcceptVipOrderButton.Node;
        // The mission counts only together with TakesVideoBoxes, while the habit of watching is
        // enough by itself.
        bool doubles =
            Player.Habit.WatchesVideos || Player.TakesVideoBoxes && FollowPass.AsksFor(Player, TaskType.DoubleOrder);
        // When the doubling button isn't shown, the plain one is pressed, so a wish to double
        // never costs him the order.
        return doubles && offer.AcceptOrderDoubleRewardButton.Node.Active
            ? offer.AcceptOrderDoubleRewardButton.Node
            : offer.AcceptOrderButton.Node;
    }
}
