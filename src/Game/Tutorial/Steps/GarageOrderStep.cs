/*
 * Scripts the way from garage to order storage to the orders window, where the garage's tab is
 * selected and its order accepted. The tab is worked out in the constructor from the current
 * orders, before any command runs.
 */
namespace Game;

/// <summary>The garage is a client, too: its order is found among the others and accepted.</summary>
public sealed class GarageOrderStep : OrdersStep
{
    private const float GlideSeconds = 1;
    private const int LastTab = 2;

    public GarageOrderStep(StepContext context)
        : base(context, TutorialStep.Derbygate)
    {
        var offers = Window.NewOrders;
        // FindIndex gives -1 when there is no garage order, and Math.Max turns that into the first
        // tab.
        int index = Math.Max(0, offers.CurrentOrders.ToList().FindIndex(order => order.Type == OrderType.GarageOrder));
        var tab = offers.OrdersButtons[index];

        HideHud(incomeView: true);
        ShowTapPanel();
        GlideToGarage();
        HideTapPanel();
        Say(1);
        ShowTapPanel();
        GlideTo(Storages.OrderStock!.View.CameraPos, Camera.WorkZoom, GlideSeconds);
        HideTapPanel();
        Say(2);
        Lift(OrdersButton.Rect);
        OpenWindow();
        PutBack(OrdersButton.Rect);
        Highlight(tab.Node.GetBelow<TutorialUIAnimation>());
        // A tab that is selected already needs no tap.
        if (index != offers.CurrentSelectedOrderIndex)
            PointAtButton(tab.Button, index == LastTab ? FromTopLeft : 0);
        WaitTicks(1);
        AcceptAndClose();
        ShowHud();
    }
}
