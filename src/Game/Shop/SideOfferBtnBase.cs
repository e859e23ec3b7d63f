using Engine;

namespace Game;

/// <summary>A button that slides in at the side while an offer lasts. It can't be pressed while it slides.</summary>
public abstract class SideOfferBtnBase : Component
{
    public const string EndAnimTrigger = "End";
    public const string ResetAnimTrigger = "Reset";
    private const float SlidIn = 0.1f;

    private ShownSeconds _shownTime;
    private bool _isInteractable;
    private bool _isVisible;

    public required Button Button { get; init; }

    /// <summary>How long the button stays on the screen.</summary>
    public Image? OnScreenTimerRing { get; set; }
    public Label? TimerTxt { get; set; }

    /// <summary>What the timer's text lies on; it comes and goes with it.</summary>
    public Node? TimerPlate { get; init; }
    public Node? ActiveSticker { get; set; }
    public Node? WaitSticker { get; set; }

    /// <summary>The part that slides.</summary>
    public Rect? AnimatedRect { get; set; }
    public StatePlayer? Animator { get; set; }

    public bool IsEnterAnimInProgress => AnimatedRect is { Offset.X: > SlidIn };

    public virtual void Initialize()
    {
        ViewHolder.AddView(this);
        ActiveSticker?.Active = false;
        Animator?.KeepsState = true;
        _isInteractable = Animator is null;
    }

    public void SetOnClickAction(Action callback) =>
        Button.Clicked.Add(() =>
        {
            if (_isInteractable)
                callback();
        });

    public void TriggerStartAnim()
    {
        _isVisible = true;
        Node.Active = true;
        _isInteractable = false;
        RestartSlide(); // also when it was still on the screen, or it would never take a press again
    }

    public void TriggerEndAnim()
    {
        _isInteractable = false;
        _isVisible = false;
        if (Animator is not null && Node.ActiveInTree)
            Animator.Set(EndAnimTrigger);
        else
            Node.Active = false;
    }

    public void DisableOffer()
    {
        _isInteractable = false;
        Node.Active = false;
    }

    public void EnableOffer()
    {
        _isInteractable = true;
        Node.Active = true;
    }

    public void EnableIsActiveSticker(bool isActive)
    {
        if (ActiveSticker is not null)
        {
            ActiveSticker.Active = isActive;
            if (isActive)
                Node.Active = true;
        }
        WaitSticker?.Active = !isActive;
    }

    /// <summary>May be called in every frame.</summary>
    public void SetActiveTimerValue(long seconds)
    {
        if (_shownTime.Changes(seconds))
            TimerTxt?.Text = TimerText(seconds);
    }

    public void SetShowOnScreenTimerValue(float current, float max) => OnScreenTimerRing?.Fill = current / max;

    public void EnableTimers(bool enable)
    {
        TimerTxt?.Node.Active = enable;
        TimerPlate?.Active = enable;
        OnScreenTimerRing?.Node.Active = enable;
    }

    protected virtual string TimerText(long seconds) =>
        TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, true, -1, true);

    protected override void OnShown()
    {
        _isInteractable = Animator is null;
        if (Animator is null)
            return;
        if (!_isVisible)
        {
            Node.Active = false;
            return;
        }
        RestartSlide();
    }

    protected override void OnHidden() => _isInteractable = false;

    /// <summary>It may have been sent away in the last frame of its way in.</summary>
    internal void OnSlidIn() => _isInteractable = _isVisible;

    internal void OnSlidOut()
    {
        if (!_isVisible)
            DisableOffer();
    }

    private void RestartSlide()
    {
        Animator?.Clear(EndAnimTrigger);
        Animator?.Set(ResetAnimTrigger);
    }
}
