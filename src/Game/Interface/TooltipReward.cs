/*
 * Shows a reward in a tooltip: SetData puts the pictures in at once, while the texts go through
 * Write, which may have to wait for the localization data. Both share _data, so Write uses the
 * latest reward even if it was registered for an earlier one.
 */
using Engine;

namespace Game;

public sealed class TooltipReward : Component
{
    private TooltipRewardData? _data;
    private bool _isFollowing;

    public required Image RewardIcon { get; init; }
    public required Image RewardDescBgIcon { get; init; }
    public required Label RewardTitleText { get; init; }
    public required Label RewardDescriptionText { get; init; }
    public required Button ToInfoButton { get; init; }

    public void SetData(TooltipRewardData? data)
    {
        _data = data;
        if (data is not null)
        {
            RewardIcon.Sprite = data.RewardIconSprite;
            RewardDescBgIcon.Sprite = data.RewardDescBgSprite;
        }
        if (data?.ToInfoAction is { } action)
        {
            ToInfoButton.SetOnlyListener(action);
        }
        if (_isFollowing)
            Write();
        else
            LocalizationController.LocalizeOnDataLoaded(Write); // once is enough, it writes what is set by then
        _isFollowing = true;
    }

    private void Write()
    {
        // The callback may come when the data was set to null or this component is gone.
        if (_data is null || Gone)
            return;
        RewardTitleText.Text = LocalizationController.Localize(_data.RewardTitleLocId);
        RewardDescriptionText.Text = LocalizationController.Localize(_data.RewardDescLocId, _data.RewardDescParams);
    }
}
