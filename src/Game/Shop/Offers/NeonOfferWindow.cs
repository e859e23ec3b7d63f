using Engine;

namespace Game;

/// <summary>Offers the neon sign.</summary>
public sealed class NeonOfferWindow : PanelBase
{
    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Button BackButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        BackButton.Clicked.Add(Close);
        RealMoneyButton.onClick.Add(Close); // there is only one sign to sell
    }

    public void SetOfferId(string id) => RealMoneyButton.SetOfferId(id);
}
