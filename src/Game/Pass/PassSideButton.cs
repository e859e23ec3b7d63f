namespace Game;

/// <summary>A side button whose time is counted in days.</summary>
public abstract class PassSideButton : SideOfferBtnBase
{
    /// <summary>Drops the seconds while they aren't shown, so that no text is built for them.</summary>
    public void SetTimeLeft(long seconds) =>
        SetActiveTimerValue(seconds < TimeFormatter.HOUR ? seconds : seconds - seconds % TimeFormatter.MINUTE);

    protected override string TimerText(long seconds) =>
        Enums.TMPSprite[Enums.TMPSpriteType.TimerWhiteGen0]
        + " "
        + TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Days, seconds < TimeFormatter.HOUR, -1, true);
}
