/*
 * Goes from the order storage to the orders window, where the finished order is claimed, between
 * two parts of dialogue.
 */
namespace Game;

/// <summary>The first client pays.</summary>
public sealed class OrderRewardStep : OrdersStep
{
    public OrderRewardStep(StepContext context)
        : base(context, TutorialStep.Reward)
    {
        ShowOrderStock();
        HideTapPanel();
        Say(1);
        OpenWindow();
        ClaimAndClose();
        Say(2);
    }
}
