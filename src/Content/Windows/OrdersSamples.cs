/*
 * Registers gallery entries that show the order window, the popup for a new resource grade and the
 * round order button with made-up data. An order sample first calls Open, which fills the stock
 * and hides the changing parts, and then passes the window to a method that switches on just what
 * its situation needs. Serve and Wait fill the current order and the queue places, while Good and
 * Face look up the pictures of an order. The order of calls matters, since Open hides panels that
 * the later steps show again.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The order storage as players meet it, for the gallery.</summary>
internal static class OrdersSamples
{
    private static readonly string[] Faces = ["", "manual1", "manual2", "manual3"];

    /// <summary>
    /// Only registers: each lambda builds its window when the gallery calls it with a screen, so
    /// nothing is loaded here. The number after Open in the calls of Offers is the index of the
    /// chosen order, so 1 picks the second offer, the one for 120.
    /// </summary>
    public static void Add()
    {
        Gallery.Add(
            "Windows/Orders",
            (screen, _) =>
                Offers(
                    Open(screen),
                    1,
                    new BaseOrder(12, ResourceType.ResType1, 2, 5400, 3, false, false, 1),
                    new BaseOrder(120, ResourceType.ResType2, 1, 123456, 12, true, false, 2),
                    new BaseOrder(8, ResourceType.ResType1, 2, 980, 4)
                )
        );
        Gallery.Add(
            "Windows/OrdersVip",
            (screen, _) =>
                Offers(
                    Open(screen, knowsManagers: true),
                    0,
                    new BaseOrder(18, ResourceType.ResType2, 2, "FreeLootbox"),
                    new BaseOrder(9, ResourceType.ResType1, 2, 5400, 3, false, false, 2),
                    new BaseOrder(8, ResourceType.ResType1, 2, 980, 4)
                )
        );
        Gallery.Add("Windows/OrdersEmpty", (screen, _) => Empty(Open(screen, stock: 0, knowsManagers: true)));
        Gallery.Add("Windows/OrdersWaiting", (screen, _) => Waiting(Open(screen)));
        Gallery.Add("Windows/OrdersDone", (screen, _) => Done(Open(screen, knowsManagers: true)));
        Gallery.Add("Windows/OrdersQueue", (screen, _) => Queue(Open(screen, stock: 1, knowsManagers: true)));
        Gallery.Add(
            "Windows/NewGrade",
            (screen, _) =>
                MainWindow
                    .Open<NewResourceGradeAvailablePopup>("Windows/NewGrade", screen)
                    .SetInfoText("res.t1g1", 123456)
        );
        Gallery.Add(
            "Windows/NewGradeUnpaid",
            (screen, _) =>
                MainWindow.Open<NewResourceGradeAvailablePopup>("Windows/NewGrade", screen).SetInfoText("res.t1g1", 0)
        );
        Gallery.Add("Hud/Orders", (screen, _) => Buttons(screen));
    }

    /// <summary>Nobody is served, and nobody is there.</summary>
    private static OrdersWindow Open(Rect screen, float stock = 0.64f, bool knowsManagers = false)
    {
        // The window comes from its own layout, so each part whose visibility matters is set below
        // rather than taken as it was saved.
        var window = MainWindow.Open<OrdersWindow>("Windows/Orders", screen);
        // The cast cuts the fraction off. With the default stock of 0.64 that gives 128 of 200
        // flour, 96 of 150 eggs, 51 of 80 sugar and 25 of 40 milk.
        foreach (
            var (type, icon, most) in new[]
            {
                (ResourceType.ResType1, "flour", 200),
                (ResourceType.ResType2, "eggs", 150),
                (ResourceType.ResType3, "sugar", 80),
                (ResourceType.ResType4, "milk", 40),
            }
        )
            window.SetLoaded(Assets.Load<Sprite>("Icons/" + icon), (int)(most * stock), most, type);
        // The third argument turns true only above 0.9, so among these samples the queue with its
        // stock of 1 sets it, and the default of 0.64 doesn't.
        window.SetCurrentLoad(300, stock, stock > 0.9f, 9800 * stock);
        window.SetManagerOrderBlockVisible(knowsManagers);
        // Hides what belongs to one situation only. EmptyCurrentOrder, EmptyQueueOrder and
        // CharacterPanel are left alone, so a sample that fills their place must hide them itself,
        // as Serve, Wait and Offers do.
        foreach (
            var part in new Component[]
            {
                window.CurrentManualOrder,
                window.CompletedManualOrder,
                window.NewOrders,
                window.WaitNewOrders,
                window.ManagerOrderLocked,
            }
        )
            part.Node.Active = false;
        foreach (var panel in window.QueueOrders)
            panel.Node.Active = false;
        window.ManagerOrderStatusPanel.SetTurnedOn(true);
        window.ManagerOrderStatusPanel.SetAutomationEnabled(true);
        // Offers fills NewOrders only after Open has returned, so Init has run by the time the
        // list arrives.
        window.NewOrders.Init();
        return window;
    }

    /// <summary>
    /// Shows the list of new orders in place of the character, with an order being loaded beside
    /// it. The three arrays run in parallel, so orders, goods and portraits with the same index
    /// belong together.
    /// </summary>
    private static void Offers(OrdersWindow window, int chosen, params IOrder[] orders)
    {
        window.CharacterPanel.Node.Active = false;
        window.NewOrders.Node.Active = true;
        window.NewOrders.SetOrdersList(orders, Array.ConvertAll(orders, Good), Array.ConvertAll(orders, Face));
        // The index points into the list set just before, so the list has to come first and chosen
        // must stay below its length.
        window.NewOrders.SelectOrder(chosen);
        // 36 of 80 pieces are loaded, so the current order stands at 45 %.
        Serve(window, new(80, ResourceType.ResType1, 2, 3200), 36);
    }

    /// <summary>
    /// Swaps the manager's status panel for the locked one. Open must have been called with
    /// knowsManagers, as both sit in the block which that flag shows.
    /// </summary>
    private static void Empty(OrdersWindow window)
    {
        window.CharacterPanel.SetEmptyStateTexts();
        window.ManagerOrderStatusPanel.Node.Active = false;
        window.ManagerOrderLocked.Node.Active = true;
        window.ManagerOrderLocked.SetPortrait(true);
        window.ManagerOrderLocked.SetRequirementText(ManagerSamples.Make("Storage.Manager"), 5);
    }

    /// <summary>
    /// Works on the window as Open leaves it, so the current order and the queue stay empty while
    /// 75 of 90 seconds are set on the wait.
    /// </summary>
    private static void Waiting(OrdersWindow window)
    {
        window.CharacterPanel.SetOrderCooldownStateTexts();
        window.WaitNewOrders.SetHardPercentageTable([new() { Price = 1 }, new() { Price = 2, MinPercentage = 30 }]);
        window.WaitNewOrders.SetTimeInSeconds(75, 90);
        // This is a static call that doesn't go through the window, so the amount isn't tied to
        // this one sample.
        HardMoneyButton.OnHardCurrencyChanged(356);
    }

    /// <summary>
    /// Puts the completed order where the empty place was. It can't use Serve, which would fill
    /// CurrentManualOrder instead of CompletedManualOrder.
    /// </summary>
    private static void Done(OrdersWindow window)
    {
        window.EmptyCurrentOrder.Node.Active = false;
        window.CompletedManualOrder.Node.Active = true;
        var order = new BaseOrder(120, ResourceType.ResType1, 2, 123456, 12, true, true, 2);
        window.CompletedManualOrder.SetOrderValue(order, Good(order), Face(order));
        Wait(window, 0, new BaseOrder(24, ResourceType.ResType2, 1, 12345));
        window.CharacterPanel.SetOrderCompletedStateTexts();
        window.ManagerOrderStatusPanel.SetWaitsForClaim();
    }

    /// <summary>
    /// Fills all three places by hand: an order with nothing loaded yet, then queue places 0 and 1.
    /// </summary>
    private static void Queue(OrdersWindow window)
    {
        Serve(window, new(200, ResourceType.ResType1, 2, 123456, 12, false, false, 3), 0);
        Wait(window, 0, new BaseOrder(24, ResourceType.ResType2, 1, 123456));
        Wait(window, 1, new BaseOrder(120, ResourceType.ResType2, 2, 123456, 25));
        window.CharacterPanel.SetOrderInProgressStateTexts();
        window.ManagerOrderStatusPanel.SetTimeInSeconds(175);
        window.ManagerOrderStatusPanel.SetAutomationEnabled(false);
    }

    /// <summary>
    /// Collects piece by piece, because the order keeps its own progress, and does so before
    /// SetOrderValue so that the panel gets the order with its final count. With loaded at 0 the
    /// loop is skipped and the order is shown untouched.
    /// </summary>
    private static void Serve(OrdersWindow window, BaseOrder order, int loaded)
    {
        for (int i = 0; i < loaded; i++)
            order.CollectResource();
        window.EmptyCurrentOrder.Node.Active = false;
        window.CurrentManualOrder.Node.Active = true;
        window.CurrentManualOrder.SetOrderValue(order, Good(order), Face(order));
    }

    /// <summary>
    /// The place is an index into QueueOrders and must exist there. Hiding the empty sign again for
    /// a second order does no harm.
    /// </summary>
    private static void Wait(OrdersWindow window, int place, BaseOrder order)
    {
        window.EmptyQueueOrder.Node.Active = false;
        window.QueueOrders[place].Node.Active = true;
        window.QueueOrders[place].SetOrderValue(order, Good(order), Face(order));
    }

    /// <summary>The round button in each of its states.</summary>
    private static void Buttons(Rect screen)
    {
        foreach (var state in Enum.GetValues<OpenOrdersPanelButtonState>())
        {
            // Centres are 210 apart and a box is 190 wide, which leaves gaps of 20. The state with
            // the value 2 lands in the middle, the one with the value 0 at -420.
            var at = Kit.Box(state.ToString(), screen, Kit.Middle, ((int)state - 2) * 210, 0, 190, 200);
            var (face, dot, icon) = Kit.RoundButton(at, Topic.Orders, "Icons/orders");
            var button = (OpenOrdersPanelButton)at.Add(OrdersButton.Make(new(at, face, dot, icon, MainHud.Time(face))));
            // Time, percentage and warning are set for each button whatever its state, so the
            // state alone decides which of them can be seen. Only None gets the warning.
            button.SetState(state);
            button.SetCooldownText(74);
            button.SetPercentText(0.456f);
            button.SetIsWarning(state is OpenOrdersPanelButtonState.None);
        }
    }

    /// <summary>
    /// A sample must use a type and grade that the resource database holds: a missing holder or
    /// grade is not caught here and ends in a null reference. Only the sprite itself may be null.
    /// </summary>
    private static Sprite? Good(IOrder order) =>
        Assets
            .Require<ResourceDataBase>("ResourceData/ResourceDB")
            .GetResourceDataHolder(order.ResourceType)!
            .GetData(order.ResourceGrade)!
            .ResSprite;

    /// <summary>
    /// Three kinds of order have a fixed portrait whatever their index. The others take theirs from
    /// Faces, so their PortraitIndex must lie between 0 and 3, or the lookup throws.
    /// </summary>
    private static Sprite? Face(IOrder order) =>
        Assets
            .Require<SpriteHolderbyId>("Sprites/OrderClientPortraitHolder")
            .GetSprite(
                order.Type switch
                {
                    OrderType.ManagerGeneratedOrder => "manager",
                    OrderType.VipOrder => "vip",
                    OrderType.GarageOrder => "garage",
                    _ => Faces[order.PortraitIndex],
                }
            );
}
