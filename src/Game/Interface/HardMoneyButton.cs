/*
 * Sells for crystals against a balance shared by all such buttons. OnHardCurrencyChanged stores
 * the balance and refreshes them all; a click then either goes through to the base button or
 * reports the shortfall to the one registered callback.
 */
using Engine;

namespace Game;

/// <summary>Costs crystals. Too dear, a tap leads to an offer of the missing ones instead.</summary>
public sealed class HardMoneyButton : BaseMoneyButton
{
    private static int LastHardCurrencyValue;
    private static Action<int>? OnNotEnoughHard;

    static HardMoneyButton() =>
        Host.Fresh(() =>
        {
            LastHardCurrencyValue = 0;
            OnNotEnoughHard = null;
        });

    public Label? SaleText { get; set; }
    public Node? SaleImage { get; set; }
    public bool ShowHardOffer { get; set; } = true;

    /// <summary>
    /// With offers on, a button that is too dear stays pressable, since the tap is what leads to
    /// the offer.
    /// </summary>
    public override bool CanPress => Interactable && (ShowHardOffer || Price <= LastHardCurrencyValue);
    protected override string MoneyTextPattern => Enums.TMPSprite[Enums.TMPSpriteType.Hard0];

    /// <summary>Told how many crystals are missing.</summary>
    public static void SetOnNotEnoughHard(Action<int> callback) => OnNotEnoughHard = callback;

    public static void OnHardCurrencyChanged(int newValue)
    {
        LastHardCurrencyValue = newValue;
        UpdateAll<HardMoneyButton>();
    }

    public override void SetPrice(double value)
    {
        // Set first, because CanPress compares it with the balance.
        Price = value;
        UpdateInteractable();
        if (MoneyText.Exists())
            MoneyText.Text = MoneyTextPattern + " " + Utils.ShortStringRoundOrFloorIfLessThanThousand(value);
    }

    public void SetSale(float saleValue)
    {
        // Without a text the image is left untouched too. With one, the image shows from 1 percent
        // up.
        if (!SaleText.Exists())
            return;
        if (SaleImage.Exists())
            SaleImage.Active = saleValue >= 1;
        SaleText.Text = $"-{saleValue}%";
    }

    protected override void OnClickImpl()
    {
        // With a price of 50 and a balance of 30, the callback is told 20. With offers off, the
        // price is left to CanPress.
        if (!ShowHardOffer || Price <= LastHardCurrencyValue)
            base.OnClickImpl();
        else if (!Input.IsRepeated) // the first half of a double click has just paid
            OnNotEnoughHard?.Invoke((int)Price - LastHardCurrencyValue);
    }
}
