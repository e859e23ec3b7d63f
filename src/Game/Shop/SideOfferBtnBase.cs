using Engine;

namespace Game;

/// <summary>A button that slides in at the side while an offer lasts.</summary>
public abstract class SideOfferBtnBase : Component;

public class InvestorSideOfferBtn : SideOfferBtnBase;
