using Engine;

namespace Game;

/// <summary>A task on the strip: its reward, or a tick once it is claimed.</summary>
public sealed class PlayerTasksProgressBarSocket : Component
{
    public required Image RewardIcon { get; init; }
    public required Node ClaimedIcon { get; init; }
    public PlayerTask? PlayerTask { get; private set; }
    public Rect RectT => (Rect)Node;

    public void SetRewardSprite(Sprite? sprite) => RewardIcon.Sprite = sprite;

    public void SetTask(PlayerTask? task) => PlayerTask = task;

    public void SetClaimed(bool isClaimed)
    {
        ClaimedIcon.Active = isClaimed;
        RewardIcon.Node.Active = !isClaimed;
    }
}
