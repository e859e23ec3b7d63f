using Engine;

namespace Game;

/// <summary>Leads to the special offer: while its time runs, and while stages of it are unclaimed.</summary>
public sealed class SpecialOfferSideOfferBtn : SideOfferBtnBase
{
    public required Node Indication { get; init; }

    public void SetIsPurchased(bool isPurchased) => EnableIsActiveSticker(isPurchased);

    public void EnableIndication(bool enable) => Indication.Active = enable;

    protected override string TimerText(long seconds) =>
        Enums.TMPSprite[Enums.TMPSpriteType.TimerWhiteGen0]
        + " "
        + TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, seconds < TimeFormatter.HOUR, -1, true);
}
