/*
 * Shows the tutorial hand and listens for taps on it. StartCommand asks TryShowHand for a target
 * and finishes at once if there is none; otherwise OnClick drives the rest, and there is no work
 * per frame. Each tap runs the action and the sound, then checks the end condition, which either
 * keeps the hand for another tap or hides it and finishes. Subclasses can replace how the hand is
 * shown or what a tap does.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points at something and waits for taps on the hand, until the end condition holds after one.</summary>
public class ClickOnUIPlaceCommand : CommandBase
{
    private readonly TutorialIndicatorsView.HandAnchor _handAnchor;
    private readonly Vector2 _handPosition;
    private readonly Vector2 _areaSize;
    /// <summary>
    /// Null only for a place of the screen; TryShowHand tells the two kinds of target apart by it.
    /// </summary>
    private readonly Func<Rect?>? _getRect;
    private readonly Action? _clickAction;
    private readonly Func<bool>? _endCondition;
    private readonly string? _clickAudioTrigger;

    /// <summary>Points at a place of the screen.</summary>
    public ClickOnUIPlaceCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        TutorialIndicatorsView.HandAnchor handAnchor,
        Vector2 handPosition,
        Vector2 areaSize,
        Action? clickAction,
        Func<bool>? endCondition,
        string? clickAudioTrigger
    )
        : base(finished)
    {
        Indicators = indicators;
        _handAnchor = handAnchor;
        _handPosition = handPosition;
        _areaSize = areaSize;
        _clickAction = clickAction;
        _endCondition = endCondition;
        _clickAudioTrigger = clickAudioTrigger;
        // The angle follows the anchor: a hand at the bottom left or centre comes from the top
        // right, one at the bottom right from the top left, and the rest from the bottom left.
        Angle = handAnchor switch
        {
            TutorialIndicatorsView.HandAnchor.BottomLeft or TutorialIndicatorsView.HandAnchor.BottomCenter =>
                TutorialIndicatorsView.FromTopRightCornerAngle,
            TutorialIndicatorsView.HandAnchor.BottomRight => TutorialIndicatorsView.FromTopLeftCornerAngle,
            _ => TutorialIndicatorsView.FromBottomLeftCornerAngle,
        };
    }

    /// <summary>Points at an element. Without one the command is skipped.</summary>
    public ClickOnUIPlaceCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        Rect? rect,
        Action? clickAction,
        Func<bool>? endCondition,
        string? clickAudioTrigger,
        float angle = 0,
        Func<Rect?>? getRect = null
    )
        : this(finished, indicators, default, default, default, clickAction, endCondition, clickAudioTrigger)
    {
        // Wrapped even when the element is null, so that TryShowHand sees a missing element and
        // not a place of the screen. A given getter wins over the element.
        _getRect = getRect ?? (() => rect);
        // Replaces the angle that the chained constructor took from the default anchor.
        Angle = angle;
    }

    public float Angle { get; }
    protected TutorialIndicatorsView Indicators { get; }

    public override void StartCommand()
    {
        if (TryShowHand())
            Indicators.SetOnClickListener(OnClick);
        else
            Finish();
    }

    /// <summary>
    /// Returns false if there is nothing to point at, and StartCommand then finishes without
    /// setting a listener.
    /// </summary>
    protected virtual bool TryShowHand()
    {
        if (_getRect is null)
        {
            Indicators.ShowTutorialHand(_handAnchor, _handPosition, Angle, _areaSize);
            return true;
        }
        // Asked at the start, so a getter can find an element that didn't exist when the script
        // was built.
        var target = _getRect();
        if (!target.Exists())
            return false;
        Indicators.ShowTutorialHand(target, Angle);
        return true;
    }

    protected virtual void OnClick()
    {
        // Runs before the end condition is checked, so the condition sees what the tap has
        // changed. An action that throws doesn't keep the tap from going on.
        if (_clickAction is not null)
            Log.Guard(_clickAction);
        if (!string.IsNullOrEmpty(_clickAudioTrigger))
            AudioController.CallTrigger(_clickAudioTrigger);
        // Only a plain false waits for another tap; a missing condition lets the first one finish.
        if (_endCondition?.Invoke() == false)
            return;
        Indicators.HideTutorialHand();
        Finish();
    }
}
