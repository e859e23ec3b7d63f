/*
 * Tests OrdersPanel and ResourceStrip on widgets put together by hand, without a running economy
 * behind them. List, Order and Strip are the recipes that Build turns into components, and Place
 * hangs a named node under a parent. The first test takes one list through its life in sequence:
 * claiming panels, freeing one, completing one and then waiting. Its steps build on each other, so
 * their order can't be changed.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>The plain list of orders, made of bare widgets.</summary>
public sealed class OrderListTests : ScreenTest
{
    [Fact]
    public void FreePanelsAreUsedAgainAndFullOnesAreSentOff()
    {
        var panel = Build(List, Front);
        panel.SetPanelHolder(null);
        panel.Initialize();
        OrderPanel[] orders = [Build(Order), Build(Order)];
        foreach (var order in orders)
            panel.AddOrderPanel(order);
        // Asking also claims: the same call gives the first panel, then the second, then null when
        // none is free.
        Assert.Equal(
            (orders[0], orders[1], null),
            (panel.GetFirstEmptyOrderPanel(), panel.GetFirstEmptyOrderPanel(), panel.GetFirstEmptyOrderPanel())
        );
        panel.SetOrderPanelEmpty(orders[0]);
        // A freed panel goes to the end, so orders[0] moves from index 0 to 1 and index 2 is past
        // the end. GetFirstEmptyOrderPanel stands last because it claims the panel again.
        Assert.Equal(
            (1, orders[0], null, orders[0]),
            (
                panel.GetOrderPanelIndex(orders[0]),
                panel.GetOrderPanel(1),
                panel.GetOrderPanel(2),
                panel.GetFirstEmptyOrderPanel()
            )
        );
        // The node has moved along with the entry, so the screen shows the same order as the list.
        Assert.Equal(orders[0].Node, panel.Content.Children[^1]);

        orders[1].SetCanLoad();
        Check("it can be sent", orders[1] is { FinishOrderButton.Interactable: true, CompleteGO.Active: false });
        // Completing swaps the button for the finished mark, and the button of the whole list now
        // reads "Send off".
        panel.SetOrderPanelCompleted(orders[1]);
        Assert.Equal(
            (false, true, "Send off"),
            (
                orders[1].FinishOrderButton.Node.Active,
                orders[1].CompleteGO.Active,
                panel.UpdateOrdersButton.Node.Get<Label>()!.Text
            )
        );

        panel.SetWaitPanelActive(true);
        panel.SetTotalWaitTime(100);
        // The total is in seconds but the time left is in ticks. With 25 of 100 seconds left, 75
        // have passed, so the bar stands at 0.75.
        panel.SetWaitPanelTime(25 * TimeSpan.TicksPerSecond);
        Assert.Equal((true, 0.75f), (panel.IsWaiting, panel.ProgressSlider.Value / panel.ProgressSlider.Max));
        // A single tick is 100 nanoseconds, too little to show, so the bar has to be full.
        panel.SetWaitPanelTime(1);
        Assert.Equal(panel.ProgressSlider.Max, panel.ProgressSlider.Value);
    }

    [Fact]
    public void AFullStripStaysFull()
    {
        var strip = Build(Strip);
        strip.SetCount(2, 5);
        Assert.Equal(("2/5", strip.CantLoadColor), (strip.ResourceCount.Text, strip.ResourceCount.Colour));
        strip.SetComplete(5);
        // After SetComplete a lower count is ignored: the strip stays at 5/5 in the colour for
        // enough and does not fall back to 1/5.
        strip.SetCount(1, 5);
        Assert.Equal(("5/5", strip.CanLoadColor), (strip.ResourceCount.Text, strip.ResourceCount.Colour));
    }

    private static OrdersPanel List()
    {
        var root = new Rect("Orders") { Active = false };
        // Button, label, localizator and image share this one node, which is why the test can
        // reach the label through the button's node.
        var update = Place("Update", root);
        return root.Add(
            new OrdersPanel
            {
                Content = Place("Content", root),
                WaitPanel = Place("Wait", root),
                OrderPanelHolder = Place("Holder", root),
                WaitText = Place("Time", root).Add(new Label()),
                OrdersOnmywayText = Place("Coming", root),
                WaitHolder = Place("Ways", root),
                UpdateOrdersButton = update.Add(new Button()),
                UpdateOrdersLocalizator = update.Add(
                    new TextLocalizationComponent("orders.getnew01", update.Add(new Label()))
                ),
                RewardSkipButton = Place("Video", root).Add(new RewardAdButton()),
                HardSkipButton = Place("Price", root).Add(new HardMoneyButton()),
                OrderBtnImg = update.Add(new Image()),
                ProgressSlider = Place("Progress", root).Add(new Slider()),
            }
        );
    }

    private static OrderPanel Order()
    {
        var root = new Rect("Order");
        return root.Add(
            new OrderPanel
            {
                ResourceStripsHolder = Place("Strips", root),
                ResourceStripPrefab = new(Strip),
                RewardStrip = Place("Reward", root)
                    .Add(
                        new RewardStrip
                        {
                            RewardText = Place("Text", root).Add(new Label()),
                            RewardIcon = Place("Icon", root).Add(new Image()),
                        }
                    ),
                FinishOrderButton = Place("Finish", root).Add(new Button()),
                Header = Place("Header", root).Add(new Image()),
                BoxImg = Place("Box", root).Add(new Image()),
                CompleteHolderTxt = Place("Done", root),
                ActiveGO = Place("Active", root),
                CompleteGO = Place("Complete", root),
            }
        );
    }

    /// <summary>
    /// Icon and label sit on the same node. The two colours must differ, or the test could not tell
    /// a full strip from a short one.
    /// </summary>
    private static ResourceStrip Strip()
    {
        var root = new Rect("Strip");
        return root.Add(
            new ResourceStrip
            {
                ResourceIcon = root.Add(new Image()),
                ResourceCount = root.Add(new Label()),
                CanLoadColor = new(0, 1, 0),
                CantLoadColor = new(1, 0, 0),
            }
        );
    }

    private static Rect Place(string name, Node root) => new(name, root);
}
