using Engine;

namespace Game;

/// <summary>Leads to the club's offer, until the player has joined.</summary>
public sealed class VipOfferBtn : SideOfferBtnBase
{
    public required Node Sale { get; init; }
    public required Label SaleValueText { get; init; }

    public void SetSale(bool isOn) => Sale.Active = isOn;

    public void SetSaleValue(int advertizer) => SaleValueText.Text = $"-{advertizer}%";
}
