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
        Finger.Press(open.Node);
        if (!Finger.Until(() => window.Activated, 1))
        {
            Log.Blame("The order storage's window did not open.");
            return true;
        }
        Finger.Wait(0.7);
        Player.Read(window);
        if (reward.Node.ActiveInTree)
        {
            double before = Get<ISoftCurrency>().SoftAmount;
            if (!Finger.Press(reward.ClaimRewardButton.Node))
                Log.Blame("The reward of an order can't be reached.");
            else if (Get<ISoftCurrency>().SoftAmount <= before)
                Log.Blame("An order was claimed and brought no coins.");
            else
                Log.Note("sold an order");
            Finger.Wait(1);
        }
        if (offers.Node.ActiveInTree && !TryAcceptForThePass(offers))
        {
            int best = Enumerable
                .Range(0, offers.CurrentOrders.Count)
                .Where(place => offers.CurrentOrders[place].Type != OrderType.VipOrder)
                .MaxBy(place => offers.CurrentOrders[place].SoftCurrencyReward);
            if (!Finger.Touch(offers.OrdersButtons[best].Node))
                Log.Blame("A client can't be reached.");
            Finger.Wait(0.3);
            if (offers.CurrentSelectedOrderIndex != best)
                Log.Blame("A client was tapped and did not come forward.");
            if (!Finger.Press(offers.AcceptOrderButton.Node))
                Log.Blame("An offer can't be accepted.");
            else if (offers.Node.ActiveInTree)
                Log.Blame("An offer was accepted and the clients are still there.");
            else
                Log.Note("accepted an order");
        }
        Player.Close(window);
        return true;
    }

    /// <summary>He watches a video for an order only while a mission asks for it.</summary>
    private bool TryAcceptForThePass(NewOrdersPanel offers)
    {
        foreach (var (place, order) in offers.CurrentOrders.Index().OrderBy(one => one.Item.Type != OrderType.VipOrder))
        {
            bool isVip = order.Type == OrderType.VipOrder;
            if (!FollowPass.AsksFor(Player, isVip ? TaskType.VipOrder : TaskType.DoubleOrder))
                continue;

            Finger.Touch(offers.OrdersButtons[place].Node);
            Finger.Wait(0.3);
            var button = isVip
                ? offers.OrderPanel.AcceptVipOrderButton
                : offers.OrderPanel.AcceptOrderDoubleRewardButton;
            if (!Finger.Sees(button.Node) || !Finger.Touch(button.Node))
                continue;

            Finger.Wait(0.5);
            Finger.Until(() => !ViewHolder.AdActive, 30);
            if (offers.Node.ActiveInTree)
                continue;

            Log.Note("accepted an order by a video");
            return true;
        }

        return false;
    }
}
