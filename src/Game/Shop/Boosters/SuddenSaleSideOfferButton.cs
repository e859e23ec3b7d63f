namespace Game;

/// <summary>Offers clients without a wait, and counts down while they come.</summary>
public sealed class SuddenSaleSideOfferButton : SideOfferBtnBase;
