using Engine;

namespace Game;

/// <summary>
/// Tells on a button that something lies behind it for a video, or for a ticket while there are any. Members of the club
/// need neither.
/// </summary>
public sealed class VideoSign : Component
{
    public required Node Video { get; init; }
    public required Node Ticket { get; init; }

    protected override void OnShown() => Show();

    protected override void OnFrame() => Show();

    private void Show()
    {
        Video.SetActiveOptimize(AdController.AdsEnabled && !RewardAdButton.HasTickets);
        Ticket.SetActiveOptimize(AdController.AdsEnabled && RewardAdButton.HasTickets);
    }
}
