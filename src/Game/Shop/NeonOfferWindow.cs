namespace Game;

/// <summary>Offers the neon sign.</summary>
public sealed class NeonOfferWindow : PanelBase;
