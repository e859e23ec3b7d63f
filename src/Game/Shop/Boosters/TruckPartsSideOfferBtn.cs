namespace Game;

/// <summary>Offers bolts; the one booster that is also seen during the Derby.</summary>
public sealed class TruckPartsSideOfferBtn : SideOfferBtnBase;
