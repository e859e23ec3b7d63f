/*
 * Offers script blocks for lessons that use the orders window: ShowOrderStock, OpenWindow, and
 * then either AcceptAndClose or ClaimAndClose. The last two expect the window to be open, and both
 * end in MarkAndClose.
 */
namespace Game;

/// <summary>What the lessons on orders share.</summary>
public abstract class OrdersStep(StepContext context, TutorialStep stepType) : ScriptedStep(context, stepType)
{
    protected OrdersWindow Window => Get<IOrdersController>().OrdersWindow!;
    protected OpenOrdersPanelButton OrdersButton { get; } = ViewHolder.GetView<OpenOrdersPanelButton>()!;

    protected void ShowOrderStock()
    {
        ShowTapPanel();
        LookAtStorage(Storages.OrderStockId);
        WaitForCamera();
    }

    protected void OpenWindow()
    {
        PointAt(OrdersButton.Rect, OrdersButton.OnClick, FromTopLeft);
        ShowTapPanel();
        WaitUntilOpened(Window);
    }

    protected void AcceptAndClose()
    {
        PointAtButton(Window.NewOrders.AcceptOrderButton, FromTopRight);
        MarkAndClose();
    }

    protected void ClaimAndClose()
    {
        PointAt(
            Window.CompletedManualOrder.ClaimButtonRect,
            Get<IOrdersController>().ClaimManualOrderReward,
            FromBottomRight
        );
        MarkAndClose();
    }

    /// <summary>
    /// Completion is marked before the closing tap, so it does not depend on the player closing the
    /// window.
    /// </summary>
    private void MarkAndClose()
    {
        MarkCompleted();
        PointAtCloseButton(Window);
        HideTapPanel();
    }
}
