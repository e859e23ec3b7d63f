/*
 * Sells one store offer through a button. SetOfferId or the arrival of the purchaser asks for a
 * price; until there is one, the button shows its loading icon and CanPress is false. A press
 * marks the button in PressedNow, hands OnShopExit to the purchaser and waits. OnShopExit then
 * takes the mark off, refreshes the price and raises onClick if the purchase was approved. The
 * buttons share one purchaser through the static field.
 */
using Engine;

namespace Game;

/// <summary>Costs real money. It asks the store by itself, and raises its click only for a purchase that was made.</summary>
public sealed class RealMoneyButton : BaseMoneyButton
{
    private static IRealOfferPurchase? Purchase;

    static RealMoneyButton() => Host.Fresh(static () => Purchase = null);

    public required Node LoadingIcon { get; init; }
    public Label? SaleText { get; set; }
    public Node? SaleImage { get; set; }

    /// <summary>False: it shows the price, but is an ordinary button.</summary>
    public bool DoPurchase { get; set; } = true;
    public string OfferName { get; private set; } = "";

    /// <summary>For the price, or for the store's answer.</summary>
    public bool WaitingState
    {
        get => LoadingIcon.Active;
        set
        {
            LoadingIcon.Active = value;
            MoneyText?.Node.Active = !value;
            UpdateInteractable();
        }
    }

    public override bool CanPress => Interactable && !WaitingState && Purchase is not null;

    protected override string MoneyTextPattern => "₽";

    public static void OnPurchaserInitialized(IRealOfferPurchase purchase)
    {
        Purchase = purchase;
        foreach (var button in All<RealMoneyButton>())
            button.TryUpdatePrice();
    }

    /// <summary>
    /// Goes to all buttons, as the caller names none. For those that were not pressed it comes down
    /// to a price refresh.
    /// </summary>
    public static void PurchseFailed()
    {
        foreach (var button in All<RealMoneyButton>())
            button.OnShopExit(false);
    }

    public void SetOfferId(string offerName)
    {
        OfferName = offerName;
        TryUpdatePrice();
    }

    public void TryUpdatePrice()
    {
        string? price = Purchase?.GetPrice(OfferName);
        // The pressed button keeps waiting even with a price at hand, so a refresh in the middle
        // of a purchase does not make it pressable again.
        WaitingState = string.IsNullOrEmpty(price) || PressedNow == this;
        if (!string.IsNullOrEmpty(price))
            SetText(price);
    }

    public void SetSale(float saleValue)
    {
        // Without a text the image is left as it was. With one, a sale of 0.5 hides the image but
        // still sets the text.
        if (SaleText is null)
            return;

        SaleImage?.Active = saleValue >= 1;
        SaleText.Text = $"-{saleValue}%";
    }

    public void OnShopExit(bool approved)
    {
        // The mark goes first: TryUpdatePrice would otherwise keep the button waiting, and a
        // button that is gone would stay marked.
        if (PressedNow == this)
            PressedNow = null;
        if (Gone)
            return;

        TryUpdatePrice();
        if (approved)
            onClick.Raise();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        LocalizationController.LocalizeOnDataLoaded(TryUpdatePrice);
    }

    protected override void OnClickImpl()
    {
        if (!DoPurchase)
        {
            base.OnClickImpl();
            return;
        }

        // Set before the call, so that an answer given within it already finds the mark to clear.
        PressedNow = this;
        WaitingState = true;
        Purchase!.RealOfferPurchase(OfferName, OnShopExit);
    }
}
