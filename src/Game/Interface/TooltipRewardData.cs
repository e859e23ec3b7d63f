/*
 * Carries the pictures, text keys and optional action that TooltipReward shows.
 */
using Engine;

namespace Game;

/// <summary>Something special that a box may hold.</summary>
public sealed class TooltipRewardData(
    Sprite? rewardIconSprite,
    Sprite? rewardDescBgSprite,
    string rewardTitleLocId,
    string rewardDescLocId,
    object[]? rewardDescParams = null,
    Action? toInfoAction = null
)
{
    /// <summary>
    /// SetData copies the sprites at once, so a later change needs another SetData.
    /// </summary>
    public Sprite? RewardIconSprite { get; set; } = rewardIconSprite;
    public Sprite? RewardDescBgSprite { get; set; } = rewardDescBgSprite;
    /// <summary>
    /// A key, looked up only when TooltipReward writes its texts.
    /// </summary>
    public string RewardTitleLocId { get; set; } = rewardTitleLocId;
    public string RewardDescLocId { get; set; } = rewardDescLocId;
    /// <summary>
    /// Passed along with the description key at lookup.
    /// </summary>
    public object[]? RewardDescParams { get; set; } = rewardDescParams;
    public Action? ToInfoAction { get; set; } = toInfoAction;
}
