/*
 * Lets the second town run for 45 minutes with an automated storage manager and counts the orders
 * that the player can still finish by hand. The storage and all buildings are bought first, then
 * the manager is raised and automated, and only when a manual order is available does the count
 * begin.
 */
using Game;
using Xunit;

namespace Tests.World;

/// <summary>
/// The second town with all its buildings but only the cars it begins with. The order storage's manager sells from it,
/// too.
/// </summary>
public sealed class SharedStorageTests() : TownTest(2)
{
    private const int ManagerLevel = 3;

    [Fact]
    public void ClientsComeToThePlayerWhenTheyAreDue()
    {
        ReachTown();
        var orders = Get<IOrdersController>();
        Wallet.AddSoft(1e12);
        ((StorageController)Get<IStorageController>()).PurchaseStorage("OrderStock");
        foreach (var building in Buildings.GetCurrentProductionLinesInPrestige())
            Buildings.PurchaseFactory(building.ID);
        AutomateManager();
        Game.Until(() => orders.ManualOrderIsAvailable, 600);

        int paid = 0;
        orders.OrderFinished += _ => paid++;
        var window = orders.OrdersWindow!;
        var wait = ViewHolder.GetView<OpenOrdersPanelButton>()!.CooldownText;
        for (int second = 0; second < 45 * TimeFormatter.MINUTE; second++)
        {
            if (window.NewOrders.Node.Active)
                window.NewOrders.AcceptOrderButton.Clicked.Raise();
            if (window.CompletedManualOrder.Node.Active)
                window.CompletedManualOrder.ClaimRewardButton.Clicked.Raise();
            Game.Run(1);
            // A minus sign would mean that the wait ran past its end without a client.
            Assert.DoesNotContain('-', wait.Text);
        }
        // About one order every 1.7 to 2 minutes.
        Assert.InRange(paid, 22, 27);
    }

    private void AutomateManager()
    {
        var manager = (StorageManager)Get<IStorageManagers>().StorageManager!;
        manager.Unlock();
        while (manager.Level < ManagerLevel)
        {
            // The cost is read anew at each level, so the cards always cover the next upgrade.
            manager.CollectCards(manager.UpgradeCardCost);
            manager.Upgrade(force: true);
        }
        manager.IsAutomated = true;
        Assert.True(manager.IsAutomated);
    }
}
