namespace Game;

/// <summary>The investor waits with her money.</summary>
public sealed class InvestorSideOfferBtn : SideOfferBtnBase;
