namespace Game;

/// <summary>Offers a drop of goods into the barn.</summary>
public sealed class AddProductSideOfferBtn : SideOfferBtnBase;
