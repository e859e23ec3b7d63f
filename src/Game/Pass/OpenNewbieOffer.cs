namespace Game;

/// <summary>Leads to the offer that follows the first week.</summary>
public sealed class OpenNewbieOffer : PassSideButton;
