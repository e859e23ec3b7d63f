/*
 * Declares what a campaign window can be told to show and the two callbacks it takes for its
 * buttons, so that one caller can drive any such window without knowing its controls. It holds no
 * state; AdCamaignPanel supplies the behaviour.
 */
namespace Game;

/// <summary>A window that tells what the campaign's button tells, at more length.</summary>
public abstract class AdCampaignWindowBase : PanelBase
{
    public abstract bool IsWatchAdButtonLocked { get; set; }

    public abstract void SetAdButtonPressedCallBack(Action callback);

    public abstract void SetRewardButtonPressedCallBack(Action callback);

    public abstract void SetBarValue(long current, long maxValue);

    public abstract void UpdateValues(long singleClickSeconds, long maxSeconds, float incomeMod);

    public abstract void SetPressedCount(int count);

    public abstract void SetRewardBlockVisible(bool visible);

    public abstract void SetRewardCooldownTimerText(long seconds);

    public abstract void SetVipOffer();

    public abstract void EnableCooldownRewardTimer(bool value);

    public abstract void EnableRewardBlock(bool state);
}
