namespace Game;

/// <summary>The button of an offer of faster crops. No offer drives it, so it stays hidden.</summary>
public sealed class FastGrowSideOfferBtn : SideOfferBtnBase
{
    protected override void OnCreated() => Initialize(); // no holder lists it
}
