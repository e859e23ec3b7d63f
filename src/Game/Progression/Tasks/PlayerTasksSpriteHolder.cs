using Engine;

namespace Game;

/// <summary>The picture of a task's reward. Without an info it stands for every reward of its type.</summary>
public sealed record PlayerTasksRewardSprites(PlayerTaskRewardType RewardType, string RewardInfo, Sprite RewardSprite)
{
    public Sprite ProgressBarSprite => RewardSprite;
}

/// <summary>The pictures of all rewards that tasks give.</summary>
public sealed class PlayerTasksSpriteHolder(params PlayerTasksRewardSprites[] rewards)
{
    public PlayerTasksRewardSprites? GetRewardSprites(PlayerTaskRewardType rewardType, string rewardInfo) =>
        Array.Find(
            rewards,
            reward =>
                reward.RewardType == rewardType
                && (rewardInfo.Length == 0 || reward.RewardInfo.Length == 0 || reward.RewardInfo == rewardInfo)
        );
}
