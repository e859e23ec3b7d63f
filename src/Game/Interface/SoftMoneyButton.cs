/*
 * Keeps coin buttons in step with one shared balance. OnSoftCurrencyChanged stores the balance in
 * a static property and calls UpdateAll; UpdateInteractable then works out CanPress and sets
 * greyness and sprites from it. The inner button stays interactable even when the price is too
 * high, so that a tap can end in OnClickFailed, which invokes the shared callback if one is set.
 */
using Engine;

namespace Game;

/// <summary>Costs coins. Too dear, it looks disabled but still hears taps: they lead to an offer.</summary>
public class SoftMoneyButton : BaseMoneyButton
{
    private ButtonSprites _spriteState = new();
    private bool _isInit;

    static SoftMoneyButton() =>
        Host.Fresh(() =>
        {
            LastSoftCurrencyValue = 0;
            OnInsufficientSoftCurrency = null;
        });

    protected static double LastSoftCurrencyValue { get; private set; }

    /// <summary>What the wallet does when a tap can't be paid.</summary>
    public static Action? OnInsufficientSoftCurrency { get; set; }

    /// <summary>
    /// A shortfall smaller than SoftDeltaTreshold still counts as enough, so a small rounding
    /// difference between doubles doesn't block the purchase.
    /// </summary>
    public override bool CanPress =>
        Interactable && Price - LastSoftCurrencyValue < CurrencyController.SoftDeltaTreshold;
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
            // Missing pressed and over sprites fall back to the selected one, and that falls back
            // to the face's present sprite. Disabled is not filled in.
            ActualButton.Sprites = _spriteState = own with
            {
                Selected = selected,
                Pressed = own.Pressed ?? selected,
                Over = own.Over ?? selected,
            };
        }
        // UpdateInteractable returns early until this is set, so it can't put the empty starting
        // set on the button.
        _isInit = true;
        UpdateInteractable();
    }

    protected override void OnClickFailed() => OnInsufficientSoftCurrency?.Invoke();

    public override void UpdateInteractable()
    {
        if (!_isInit || !ActualButton.Exists())
            return;
        ActualButton.Interactable = true;
        bool can = CanPress;
        if (ActualButton.Caption is { } caption)
            caption.Grey = !can;
        DescriptionText?.Grey = !can;
        if (ActualButton is not { Sprites: { } now, Face: { } face })
            return;
        var shown = can ? _spriteState.Selected : _spriteState.Disabled;
        face.Sprite = shown;
        // Leaves the set alone when it already matches, as this runs on each change of the
        // balance.
        if (now.Selected == shown && now.Pressed == (can ? _spriteState.Pressed : shown))
            return;
        // The disabled sprite takes the first three places, so a button that is too dear doesn't
        // change its look when touched.
        ActualButton.Sprites = can ? _spriteState : new(shown, shown, shown, _spriteState.Disabled);
    }
}
