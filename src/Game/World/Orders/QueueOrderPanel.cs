using Engine;

namespace Game;

/// <summary>An order that waits for its turn.</summary>
public sealed class QueueOrderPanel : ShownOrder
{
    public required Button CancelOrderButton { get; init; }

    /// <summary>The storage's manager placed it.</summary>
    public required Node AutoOrderLabel { get; init; }

    public void SetRejectCallback(Action callback) => CancelOrderButton.Clicked.Add(callback);

    protected override void Write()
    {
        base.Write();
        AutoOrderLabel.Active = Order!.Type == OrderType.ManagerGeneratedOrder;
    }
}
