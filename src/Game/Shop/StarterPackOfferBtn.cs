namespace Game;

/// <summary>The button of the starter pack. No offer drives it, so it stays hidden.</summary>
public sealed class StarterPackOfferBtn : SideOfferBtnBase
{
    protected override void OnCreated() => Initialize(); // no holder lists it
}
