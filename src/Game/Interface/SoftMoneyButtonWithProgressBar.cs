using Engine;

namespace Game;

/// <summary>A button that also shows how near the player is to its price.</summary>
public sealed class SoftMoneyButtonWithProgressBar : SoftMoneyButton
{
    public Image? FillImage { get; set; }

    /// <summary>The price alone, without what the player has.</summary>
    public bool ShowCurrent { get; set; }

    public override void UpdateInteractable()
    {
        base.UpdateInteractable();
        if (Node.ActiveInTree) // every coin comes here, also while its window is closed
            SetText();
    }

    protected override void OnShown() => SetText();

    public override void SetText()
    {
        if (MoneyText.Exists())
            MoneyText.Text = ShowCurrent
                ? Utils.ShortString(Price)
                : MoneyTextPattern + Utils.ShortString(LastSoftCurrencyValue) + "/" + Utils.ShortString(Price);
        if (FillImage.Exists())
            FillImage.Fill = Price > 0 ? (float)(LastSoftCurrencyValue / Price) : 1;
    }
}
