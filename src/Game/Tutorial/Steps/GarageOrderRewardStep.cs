/*
 * Leads from the order storage to the orders window, where the finished order is claimed, with the
 * orders button lifted until the window is open.
 */
namespace Game;

/// <summary>The garage pays.</summary>
public sealed class GarageOrderRewardStep : OrdersStep
{
    public GarageOrderRewardStep(StepContext context)
        : base(context, TutorialStep.GarageOrderReward)
    {
        HideHud(incomeView: true);
        Lift(OrdersButton.Rect);
        ShowOrderStock();
        OpenWindow();
        PutBack(OrdersButton.Rect);
        ClaimAndClose();
        ShowHud();
    }
}
