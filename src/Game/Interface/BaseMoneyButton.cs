using Engine;

namespace Game;

/// <summary>
/// Shows a price and can be pressed when the player can pay it. The wallet reports each currency once, to all buttons
/// of its class.
/// </summary>
public abstract class BaseMoneyButton : BaseButton
{
    private static readonly List<BaseMoneyButton> MoneyButtons = [];
    private string? _currentTxt;

    static BaseMoneyButton() => Host.Fresh(ResetImpl);

    public Label? MoneyText { get; set; }

    /// <summary>What one gets for it.</summary>
    public Label? DescriptionText { get; set; }

    /// <summary>The text before the price, with <see cref="PriceWithAdditionalTxt"/>.</summary>
    public string LocId { get; set; } = "";
    public bool PriceWithAdditionalTxt { get; set; }
    public string DescLocId { get; set; } = "";
    protected object[] DescLocParams { get; set; } = [];
    public double Price { get; protected set; }

    protected override string ClickTrigger => "BuyButtonClick";

    /// <summary>The currency's sign.</summary>
    protected abstract string MoneyTextPattern { get; }

    protected override void OnCreated()
    {
        base.OnCreated();
        MoneyButtons.Add(this);
        UpdateInteractable();
        LocalizationController.LocalizeOnDataLoaded(SetText);
    }

    protected override void OnDestroyed() => MoneyButtons.Remove(this);

    public virtual void SetText()
    {
        if (!MoneyText.Exists())
            return;
        string price = string.IsNullOrEmpty(_currentTxt)
            ? MoneyTextPattern + " " + Utils.ShortString(Price)
            : _currentTxt;
        MoneyText.Text = PriceWithAdditionalTxt ? LocalizationController.Localize(LocId) + " " + price : price;
    }

    /// <summary>Replaces sign and number; the price itself still decides whether it can be paid.</summary>
    public void SetText(string text)
    {
        _currentTxt = text;
        SetText();
    }

    public virtual void SetPrice(double value)
    {
        Price = value;
        UpdateInteractable();
        SetText();
    }

    public override void UpdateInteractable()
    {
        if (!ActualButton.Exists())
            return;
        base.UpdateInteractable();
        DescriptionText?.Grey = !CanPress;
        if (ActualButton.Sprites is not { } sprites || ActualButton.Face is not { } face)
            return;
        if (sprites.Selected is null)
            ActualButton.Sprites = sprites = sprites with { Selected = face.Sprite };
        face.Sprite = CanPress ? sprites.Selected : sprites.Disabled;
    }

    internal static void ResetImpl() => MoneyButtons.Clear();

    protected static T[] All<T>()
        where T : BaseMoneyButton => [.. MoneyButtons.OfType<T>()];

    protected static void UpdateAll<T>()
        where T : BaseMoneyButton
    {
        for (int i = 0; i < MoneyButtons.Count; i++)
        {
            if (MoneyButtons[i] is T button)
                button.UpdateInteractable();
        }
    }
}
