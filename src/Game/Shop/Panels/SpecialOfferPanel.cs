namespace Game;

/// <summary>The special offer's entry. Its button opens the offer, and stays while the time runs.</summary>
public sealed class SpecialOfferPanel : FreeOfferWithTimerPanel
{
    protected override void OnCreated() => BuyButton.Node.Active = true;
}
