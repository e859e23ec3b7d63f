using Engine;

namespace Game;

/// <summary>Bolts are short at the pit stop. It lies inside the Derby's window, which shows and hides it.</summary>
public sealed class TruckPartsOfferWindows : Component
{
    private Action? _closeCallback;

    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Button BackButton { get; init; }
    public required Button CloseButton { get; init; }
    public required Label PartsTxt { get; init; }

    public void Initialize()
    {
        CloseButton.Clicked.Add(Close);
        BackButton.Clicked.Add(Close);
    }

    public void Close()
    {
        Node.Active = false;
        _closeCallback?.Invoke();
    }

    public void SetPartsCount(int count) =>
        PartsTxt.Text = $"{Enums.TMPSprite[Enums.TMPSpriteType.TruckParts]} {count}";

    public void SetOfferId(string id) => RealMoneyButton.SetOfferId(id);

    public void SetCloseCallBack(Action? callback) => _closeCallback = callback;
}
