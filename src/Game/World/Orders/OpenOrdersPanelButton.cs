/*
 * Keeps the button that opens the order storage in step with the state there: background, visible
 * parts, animation, countdown and percentage. SetState looks up the state among the given looks,
 * turns the parts of the old one off and those of the new one on, and plays its animation. Prepare
 * runs once, from Init or the first SetState, whichever comes first, and hides the parts of all
 * looks. The text setters skip values that are already shown.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>What the order storage is waiting for.</summary>
public enum OpenOrdersPanelButtonState
{
    None,
    OrdersAvailable,
    OrdersCooldown,
    OrderInProgress,
    OrderCompleted,
}

/// <summary>Opens the order storage, and tells at a glance how things stand there.</summary>
public sealed class OpenOrdersPanelButton : OpenPanelButton
{
    private const string Idle = "Idle";
    private ButtonState? _currentState;
    /// <summary>
    /// Begins at None, so a first SetState with None changes nothing and the button rests without a
    /// look.
    /// </summary>
    private OpenOrdersPanelButtonState _state;
    private bool _isInit;
    private long _shownSeconds = -1;
    private int _shownPercent = -1;

    /// <summary>How the button looks in a state; without an animation's name it rests.</summary>
    public sealed record ButtonState(
        OpenOrdersPanelButtonState State,
        Sprite? BackgroundSprite,
        Node?[] GameObjectsToEnable,
        string AnimName = ""
    );

    /// <summary>
    /// If two entries have the same state, the first one counts.
    /// </summary>
    public required IReadOnlyList<ButtonState> States { get; init; }
    public required Image Background { get; init; }
    public required Label CooldownText { get; init; }
    public required Label ProgressText { get; init; }

    /// <summary>The storage is nearly full.</summary>
    public Node? OverflowBackgroundOverride { get; init; }
    public StatePlayer? Animator { get; init; }

    protected override void Init()
    {
        base.Init();
        Prepare();
    }

    /// <summary>
    /// Starts the animation of the current look again each time the button is shown.
    /// </summary>
    protected override void OnShown() => PlayAnimation();

    public void SetState(OpenOrdersPanelButtonState state)
    {
        // Must come first: it hides the parts of all looks, so if it ran later from Init it would
        // hide those enabled here.
        Prepare();
        if (state == _state)
            return;
        ButtonState? next = null;
        foreach (var one in States)
        {
            if (next is null && one.State == state)
                next = one;
        }
        // A state without a look leaves the button as it is, and _state too, so the same state is
        // looked up again next time.
        if (next is null)
            return;
        Background.Sprite = next.BackgroundSprite;
        // Old parts go off before new ones go on, so a part that both looks share ends up visible.
        if (_currentState is not null)
        {
            foreach (var thing in _currentState.GameObjectsToEnable)
                thing.SetActiveOptimize(false);
        }
        foreach (var thing in next.GameObjectsToEnable)
            thing.SetActiveOptimize(true);
        _currentState = next;
        _state = state;
        PlayAnimation();
    }

    /// <summary>Rounded up, so that the last second is one.</summary>
    public void SetCooldownText(long secondsLeft)
    {
        if (secondsLeft == _shownSeconds)
            return;
        _shownSeconds = secondsLeft;
        CooldownText.Text = TimeFormatter.CreateTimeText(secondsLeft + 1, TimeFormatter.TimeType.Days, false, -1, true);
    }

    public void SetPercentText(float fraction)
    {
        // Halves go up: 0.125 is 12.5 and shows 13%, where the default rounding would give 12%.
        int percent = (int)MathF.Round(fraction * 100, MidpointRounding.AwayFromZero);
        if (percent == _shownPercent)
            return;
        _shownPercent = percent;
        ProgressText.Text = string.Create(CultureInfo.CurrentCulture, $"{percent}%");
    }

    public void SetIsWarning(bool isWarning) => OverflowBackgroundOverride.SetActiveOptimize(isWarning);

    private void Prepare()
    {
        if (_isInit)
            return;
        _isInit = true;
        if (Animator is not null)
            Animator.KeepsState = true;
        // No look is chosen yet, so this plays the idle animation.
        PlayAnimation();
        foreach (var state in States)
        {
            foreach (var thing in state.GameObjectsToEnable)
                thing.SetActiveOptimize(false);
        }
    }

    private void PlayAnimation()
    {
        if (Animator.Exists())
            Animator.Play(string.IsNullOrEmpty(_currentState?.AnimName) ? Idle : _currentState.AnimName);
    }
}
