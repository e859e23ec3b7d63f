/*
 * Adds a driven state to a price button, in which purchases are made from outside while the button
 * is held. SetAutoTapState enters and leaves that state and claims PressedNow, and ImitateClick
 * makes one purchase. As the real button is disabled meanwhile, the pressed look and the sound of
 * a click are imitated by a short coroutine.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>A price in coins that can be held down.</summary>
public sealed class AutoTapSoftMoneyButton : SoftMoneyButton
{
    private static readonly object Seconds = Wait.Seconds(0.04f);
    private ButtonClickTweenScaleComponent? _clickTweenScaleComponent;
    private bool _isAutoTapable = true;
    private bool _isAutoTaperDriven;

    public bool IsAutoTapable
    {
        get => _isAutoTapable;
        set
        {
            _isAutoTapable = value;
            // Ends a hold under way, so the button isn't left disabled with PressedNow still set.
            if (!value)
                SetAutoTapState(false);
        }
    }

    protected override string ClickTrigger => "UpgradeButtonClick";

    protected override void OnCreated()
    {
        base.OnCreated();
        _clickTweenScaleComponent = Node.Get<ButtonClickTweenScaleComponent>();
    }

    /// <summary>While it is driven no other button reacts.</summary>
    public void SetAutoTapState(bool state)
    {
        _isAutoTaperDriven = state;
        PressedNow = state ? this : null;
        if (ActualButton.Exists())
            ActualButton.Enabled = !state;
        ShowRest();
        if (state)
            AudioController.CallTrigger("UpgradeButtonClick");
        UpdateInteractable();
        if (state)
            _clickTweenScaleComponent?.ScaleDown();
        else
            _clickTweenScaleComponent?.ScaleUp();
    }

    /// <summary>Buys without asking; the caller has asked.</summary>
    public void ImitateClick() => OnClickImpl();

    public void CallOnClickFailed() => OnClickFailed();

    protected override void OnClickImpl()
    {
        base.OnClickImpl();
        // Checked after the purchase, because its handlers may have ended the hold or hidden the
        // button.
        if (_isAutoTaperDriven && Node.ActiveInTree)
            Run(ClickImitation());
    }

    private IEnumerator ClickImitation()
    {
        Show(ActualButton?.Sprites?.Pressed);
        yield return Seconds;
        AudioController.CallTrigger("UpgradeButtonClick");
        // CanPress is asked again after the wait, so a price that can no longer be paid shows the
        // disabled sprite.
        ShowRest();
    }

    private void ShowRest() => Show(CanPress ? ActualButton?.Sprites?.Selected : ActualButton?.Sprites?.Disabled);

    private void Show(Sprite? sprite)
    {
        // Without a sprite for the state the face keeps the one it has.
        if (sprite is not null && ActualButton is { Face: { } face })
            face.Sprite = sprite;
    }
}
