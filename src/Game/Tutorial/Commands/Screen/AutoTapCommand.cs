/*
 * Shows the hand on a button and turns holding it into repeated taps. The hand's callbacks only
 * switch the held flag, and Tick sends one tap per frame while it is set. Tick also watches the
 * end condition, and then lets go, hides the hand and finishes.
 */
using Engine;

namespace Game;

/// <summary>Points at an upgrade button, and presses it for as long as the player holds the hand.</summary>
public sealed class AutoTapCommand : CommandBase
{
    private readonly TutorialIndicatorsView _indicators;
    private readonly Rect _rect;
    private readonly AutoTapSoftMoneyButton _button;
    private readonly IAutoTap _autoTap;
    private readonly Func<bool>? _endCondition;
    private readonly float _angle;
    private bool _isHeld;

    public AutoTapCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        Rect rect,
        AutoTapSoftMoneyButton button,
        IAutoTap autoTap,
        Func<bool>? endCondition,
        float angle = 0
    )
        : base(finished)
    {
        _indicators = indicators;
        _rect = rect;
        _button = button;
        _autoTap = autoTap;
        _endCondition = endCondition;
        _angle = angle;
        // The element is switched on when the command is built, not when it starts.
        rect.Active = true;
    }

    public override void StartCommand()
    {
        _isHeld = false;
        _indicators.ShowTutorialHand(_rect, _angle);
        _indicators.SetAutoTapCallbacks(() => _isHeld = true, Release, _button.OnClick);
        // Without an end condition the script moves on at once and the hand stays up. Tick can't
        // finish a second time, since a missing condition never counts as true there.
        if (_endCondition is null)
            Finish();
    }

    public override void Tick()
    {
        if (_isHeld)
            _autoTap.OnTap(_button);
        if (_endCondition?.Invoke() != true)
            return;
        // The player may still be holding when the condition comes true, so the pointer-up that
        // ends the auto tap is sent from here.
        if (_isHeld)
            Release();
        _indicators.HideTutorialHand();
        Finish();
    }

    /// <summary>
    /// Shared by the hand's release callback and the end of the command, so that the flag and the
    /// auto tap stop together.
    /// </summary>
    private void Release()
    {
        _autoTap.OnPointerUp();
        _isHeld = false;
    }
}
