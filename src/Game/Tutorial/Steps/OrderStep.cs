/*
 * Shows the order storage, opens the orders window after one part of dialogue, and has an order
 * accepted.
 */
namespace Game;

/// <summary>The first client is chosen and his order accepted.</summary>
public sealed class OrderStep : OrdersStep
{
    private const int ChosenTab = 1;

    public OrderStep(StepContext context)
        : base(context, TutorialStep.Order)
    {
        ShowOrderStock();
        HideTapPanel();
        Say(1);
        OpenWindow();
        // Tab 1 is the second one, so this takes at least two orders; with fewer, no tab is
        // pointed at.
        if (Window.NewOrders.CurrentOrders.Count > ChosenTab)
            PointAtButton(Window.NewOrders.OrdersButtons[ChosenTab].Button);
        AcceptAndClose();
    }
}
