using Engine;

namespace Game;

/// <summary>Decides whether a tap on the button beside it counts, runs its action, and lets it be heard.</summary>
public abstract class BaseButton : Component
{
    private bool _interactable = true;

    static BaseButton() => Host.Fresh(() => PressedNow = null);

    /// <summary>The button whose long action is under way; all others ignore taps meanwhile.</summary>
    public static BaseButton? PressedNow { get; set; }

    /// <summary>The one on the same node, if no other is given.</summary>
    public Button? ActualButton { get; set; }
    public Rect? Rect => ActualButton?.Node as Rect;

    /// <summary>What the button does.</summary>
    public Signal onClick { get; } = new();

    /// <summary>Its owner's wish; other things may stand in the way.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            UpdateInteractable();
        }
    }

    protected virtual string ClickTrigger => "AnyButtonClick";

    /// <summary>The scene is loaded anew: buttons of the old one are forgotten.</summary>
    public static void Reset()
    {
        BaseMoneyButton.ResetImpl();
        RewardAdButton.ResetImpl();
        PressedNow = null;
    }

    protected override void OnCreated()
    {
        ActualButton ??= Node.Get<Button>();
        ActualButton?.Clicked.Add(OnClick);
        UpdateInteractable();
    }

    /// <summary>Whether a tap counts now.</summary>
    public virtual bool CanPress => _interactable;

    /// <summary>One tap.</summary>
    public new virtual void OnClick()
    {
        if (CanPress)
            OnClickSuccess();
        else
            OnClickFailed();
    }

    protected virtual void OnClickSuccess()
    {
        if (PressedNow.Exists() && PressedNow != this)
            return;
        OnClickImpl();
        AudioController.CallTrigger(ClickTrigger);
    }

    protected virtual void OnClickFailed() { }

    protected virtual void OnClickImpl() => onClick.Raise();

    /// <summary>Keeps the look in step with <see cref="CanPress"/>.</summary>
    public virtual void UpdateInteractable()
    {
        if (Enabled && ActualButton.Exists())
            ActualButton.Interactable = CanPress;
    }
}
