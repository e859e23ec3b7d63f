/*
 * Adds one at each OrderFinished, whichever order it was, as the event's argument is not looked
 * at.
 */
namespace Game;

public sealed class CompleteOrdersPlayerTask : PlayerTask
{
    private readonly IOrdersController _orders;

    public CompleteOrdersPlayerTask(PlayerTaskData data, IOrdersController orders)
        : base(data)
    {
        _orders = orders;
        orders.OrderFinished += _ => Add(1);
    }

    public override void GoTo() => _orders.ActivateOrdersPanel();
}
