/*
 * Runs the buttons that carry a price. The wallet calls a class's static change method, which
 * stores the new balance for the whole class and lets UpdateAll redraw the live buttons of that
 * type from one shared list. Each redraw asks CanPress, which compares Price with that balance,
 * and sets sprites and greying from the answer. SetPrice takes the same path for a single button
 * and writes its text too. BasicMoneyButton has no balance to compare with.
 */
using Engine;

namespace Game;

/// <summary>Shows a price and can be pressed when the player can pay it. The wallet reports each currency once, to all buttons of its class.</summary>
public abstract class BaseMoneyButton : BaseButton
{
    /// <summary>
    /// Buttons between OnCreated and OnDestroyed, all classes mixed; UpdateAll picks out one type.
    /// A button left in here after its end would still be redrawn.
    /// </summary>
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
        if (!MoneyText.Exists()) return;
        // A set text wins over sign and number; a null or empty one brings the price back.
        string price = string.IsNullOrEmpty(_currentTxt) ? MoneyTextPattern + " " + Utils.ShortString(Price) : _currentTxt;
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
        if (!ActualButton.Exists()) return;
        base.UpdateInteractable();
        DescriptionText?.Grey = !CanPress;
        if (ActualButton.Sprites is not { } sprites || ActualButton.Face is not { } face) return;
        // The normal sprite is noted once, before the next line overwrites the face. Read later,
        // it could be the disabled sprite, and the button would not look payable again.
        if (sprites.Selected is null) ActualButton.Sprites = sprites = sprites with { Selected = face.Sprite };
        face.Sprite = CanPress ? sprites.Selected : sprites.Disabled;
    }

    internal static void ResetImpl() => MoneyButtons.Clear();

    protected static void UpdateAll<T>() where T : BaseMoneyButton
    {
        // Counted by index, as a foreach would throw if a redraw added or removed a button.
        for (int i = 0; i < MoneyButtons.Count; i++) if (MoneyButtons[i] is T button) button.UpdateInteractable();
    }
}

/// <summary>Costs coins. Too dear, it looks disabled but still hears taps: they lead to an offer.</summary>
public class SoftMoneyButton : BaseMoneyButton
{
    private ButtonSprites _spriteState = new();
    /// <summary>
    /// The base OnCreated already calls UpdateInteractable, before _spriteState is filled; until
    /// this is true that call returns at once.
    /// </summary>
    private bool _isInit;

    static SoftMoneyButton() => Host.Fresh(() => (LastSoftCurrencyValue, OnInsufficientSoftCurrency) = (0, null));

    protected static double LastSoftCurrencyValue { get; private set; }
    /// <summary>What the wallet does when a tap can't be paid.</summary>
    public static Action? OnInsufficientSoftCurrency { get; set; }

    /// <summary>
    /// A shortfall smaller than the threshold still counts as payable, so the price may lie
    /// slightly above the balance.
    /// </summary>
    public override bool CanPress => Interactable && Price - LastSoftCurrencyValue < CurrencyController.SoftDeltaTreshold;
    protected override string MoneyTextPattern => Enums.TMPSprite[Enums.TMPSpriteType.Soft0];

    public static void OnSoftCurrencyChanged(double newValue)
    {
        LastSoftCurrencyValue = newValue;
        UpdateAll<SoftMoneyButton>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ActualButton is { Sprites: { } own, Face: { } face })
        {
            var selected = own.Selected ?? face.Sprite;
            // Missing pressed and hover sprites fall back to the normal one, and the whole set is
            // kept for UpdateInteractable to restore.
            ActualButton.Sprites = _spriteState = own with { Selected = selected, Pressed = own.Pressed ?? selected, Over = own.Over ?? selected };
        }
        _isInit = true;
        UpdateInteractable();
    }

    protected override void OnClickFailed() => OnInsufficientSoftCurrency?.Invoke();

    public override void UpdateInteractable()
    {
        if (!_isInit || !ActualButton.Exists()) return;
        // Stays on even when the price is too high, so that the tap can reach OnClickFailed; the
        // look below comes from CanPress instead.
        ActualButton.Interactable = true;
        bool can = CanPress;
        if (ActualButton.Caption is { } caption) caption.Grey = !can;
        DescriptionText?.Grey = !can;
        if (ActualButton is not { Sprites: { } now, Face: { } face }) return;
        var shown = can ? _spriteState.Selected : _spriteState.Disabled;
        face.Sprite = shown;
        if (now.Selected == shown && now.Pressed == (can ? _spriteState.Pressed : shown)) return;
        // Too dear, all four states get the disabled sprite, so hovering or pressing doesn't make
        // it look payable.
        ActualButton.Sprites = can ? _spriteState : new(shown, shown, shown, _spriteState.Disabled);
    }
}

/// <summary>Also shows how near the player is to its price.</summary>
public sealed class SoftMoneyButtonWithProgressBar : SoftMoneyButton
{
    public Image? FillImage { get; set; }
    /// <summary>The price alone, without what the player has.</summary>
    public bool ShowCurrent { get; set; }

    public override void UpdateInteractable()
    {
        base.UpdateInteractable();
        // The balance is part of the text and the fill, so each wallet report has to rewrite both.
        SetText();
    }

    public override void SetText()
    {
        if (MoneyText.Exists()) MoneyText.Text = ShowCurrent ? Utils.ShortString(Price) : MoneyTextPattern + Utils.ShortString(LastSoftCurrencyValue) + "/" + Utils.ShortString(Price);
        // With 50 coins and a price of 200 the fill is 0.25. A price of zero or less counts as
        // full, which avoids dividing by zero. Above the price the ratio passes 1 and isn't cut
        // here.
        if (FillImage.Exists()) FillImage.Fill = Price > 0 ? (float)(LastSoftCurrencyValue / Price) : 1;
    }
}

/// <summary>Costs crystals. Too dear, a tap leads to an offer of the missing ones instead.</summary>
public sealed class HardMoneyButton : BaseMoneyButton
{
    private static int LastHardCurrencyValue;
    private static Action<int>? OnNotEnoughHard;

    static HardMoneyButton() => Host.Fresh(() => (LastHardCurrencyValue, OnNotEnoughHard) = (0, null));

    public Label? SaleText { get; set; }
    public Node? SaleImage { get; set; }
    public bool ShowHardOffer { get; set; } = true;

    /// <summary>
    /// What is too dear can still be pressed when the offer is on and somebody listens; OnClickImpl
    /// then sends the tap there.
    /// </summary>
    public override bool CanPress => Interactable && (Price <= LastHardCurrencyValue || ShowHardOffer && OnNotEnoughHard is not null);
    protected override string MoneyTextPattern => Enums.TMPSprite[Enums.TMPSpriteType.Hard0];

    /// <summary>Told how many crystals are missing. Until somebody wants to know, what is too dear can't be pressed.</summary>
    public static void SetOnNotEnoughHard(Action<int> callback)
    {
        OnNotEnoughHard = callback;
        // CanPress depends on the callback, so buttons drawn before it was set must be redrawn.
        UpdateAll<HardMoneyButton>();
    }

    public static void OnHardCurrencyChanged(int newValue)
    {
        LastHardCurrencyValue = newValue;
        UpdateAll<HardMoneyButton>();
    }

    public override void SetPrice(double value)
    {
        Price = value;
        UpdateInteractable();
        // Rounds in its own way instead of going through SetText, so a custom text or LocId prefix
        // isn't applied here.
        if (MoneyText.Exists()) MoneyText.Text = MoneyTextPattern + " " + Utils.ShortStringRoundOrFloorIfLessThanThousand(value);
    }

    public void SetSale(float saleValue)
    {
        if (!SaleText.Exists()) return;
        // Below 1 only the image is hidden; the text is still written.
        if (SaleImage.Exists()) SaleImage.Active = saleValue >= 1;
        SaleText.Text = $"-{saleValue}%";
    }

    protected override void OnClickImpl()
    {
        // A price of 120 with 50 crystals reports 70 missing and skips the base click. The cast
        // drops a fraction of the price before subtracting.
        if (ShowHardOffer && Price > LastHardCurrencyValue) OnNotEnoughHard?.Invoke((int)Price - LastHardCurrencyValue);
        else base.OnClickImpl();
    }
}

/// <summary>Only shows a price.</summary>
public sealed class BasicMoneyButton : BaseMoneyButton
{
    protected override string MoneyTextPattern => "";
}

/// <summary>Costs coupons, and asks whether there is still something to get for them.</summary>
public sealed class TacticalCouponsButton : BaseMoneyButton
{
    private static int LastCouponsAmount;
    private static Func<bool>? CanPressCallback;

    static TacticalCouponsButton() => Host.Fresh(() => (LastCouponsAmount, CanPressCallback) = (0, null));

    public bool UseTextPattern { get; set; }
    /// <summary>
    /// The callback is asked last, only when the coupons suffice; without one they decide alone.
    /// </summary>
    public override bool CanPress => Interactable && Price <= LastCouponsAmount && (CanPressCallback is null || CanPressCallback());
    protected override string MoneyTextPattern => UseTextPattern ? "<sprite=0>" : "";

    /// <summary>
    /// Redraws nothing by itself; UpdateAllButtons shows the new answer.
    /// </summary>
    public static void SetCanPressCallback(Func<bool> callback) => CanPressCallback = callback;

    public static void OnCouponsCountChanged(int currentAmount)
    {
        LastCouponsAmount = currentAmount;
        UpdateAllButtons();
    }

    public static void UpdateAllButtons() => UpdateAll<TacticalCouponsButton>();

    public void SetReward(int reward)
    {
        DescLocParams = [reward.ToString()];
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        // A button without DescLocId keeps the description it has.
        if (DescLocId != "" && DescriptionText.Exists()) DescriptionText.Text = LocalizationController.Localize(DescLocId, DescLocParams);
    }
}
