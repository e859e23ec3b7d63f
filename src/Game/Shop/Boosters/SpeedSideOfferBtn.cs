namespace Game;

/// <summary>Offers faster cars, and counts down while they race.</summary>
public sealed class SpeedSideOfferBtn : SideOfferBtnBase;
