using Engine;

namespace Game;

/// <summary>One entry of the shop. It neither pays nor grants: its buttons only report.</summary>
public class ShopOfferPanel : Component
{
    private string _locId = "";

    public Label? NameText { get; init; }

    /// <summary>Usually the amount.</summary>
    public Label? AdditionalText { get; init; }
    public Image? OfferImage { get; init; }
    public OfferBadge? Badge { get; init; }
    public BaseMoneyButton? BuyButton { get; set; }

    /// <summary>Takes a free box, or opens the offer's own window.</summary>
    public Button? SecondaryButton { get; init; }

    public Sprite? CurrentSprite
    {
        get => OfferImage?.Sprite;
        set => OfferImage?.Sprite = value;
    }

    public void SetButton(BaseMoneyButton? button) => BuyButton = button;

    public virtual void SetName(string name) => NameText?.Text = name;

    public void SetAdditionalText(string text) => AdditionalText?.Text = text;

    public void SetSecondaryBtn(Action action) => SecondaryButton?.Clicked.Add(action);

    public void SetBadge(string? badgeName) => Badge?.SetBadge(badgeName);

    /// <summary>Tells a button that costs real money what it sells.</summary>
    public void SetOfferId(string id) => (BuyButton as RealMoneyButton)?.SetOfferId(id);

    public void SetLocId(string locId)
    {
        bool isFirst = _locId == "";
        _locId = locId;
        if (isFirst)
            LocalizationController.LocalizeOnDataLoaded(WriteName);
        else
            WriteName();
    }

    private void WriteName() => SetName(LocalizationController.Localize(_locId));
}
