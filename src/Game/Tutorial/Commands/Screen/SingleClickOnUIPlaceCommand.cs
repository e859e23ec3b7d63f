/*
 * Passes no end condition to the base, which is what makes the first tap finish the command. The
 * constructors differ only in how the target is given.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points at something and ends with the first tap.</summary>
public sealed class SingleClickOnUIPlaceCommand : ClickOnUIPlaceCommand
{
    /// <summary>
    /// A fixed place of the screen, where the angle comes from the anchor.
    /// </summary>
    public SingleClickOnUIPlaceCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        TutorialIndicatorsView.HandAnchor handAnchor,
        Vector2 handPosition,
        Vector2 areaSize,
        Action? clickAction,
        string? clickAudioTrigger
    )
        : base(finished, indicators, handAnchor, handPosition, areaSize, clickAction, null, clickAudioTrigger) { }

    /// <summary>
    /// The element is settled when the command is built; if it is null or gone by the start, the
    /// command is skipped.
    /// </summary>
    public SingleClickOnUIPlaceCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        Rect? rect,
        Action? clickAction,
        string? clickAudioTrigger,
        float angle = 0
    )
        : base(finished, indicators, rect, clickAction, null, clickAudioTrigger, angle) { }

    /// <summary>
    /// The element is looked up at the start, for one that appears only while the lesson runs. The
    /// null passed as the element is never used, as the getter wins.
    /// </summary>
    public SingleClickOnUIPlaceCommand(
        Action finished,
        TutorialIndicatorsView indicators,
        Func<Rect?> getRect,
        Action? clickAction,
        string? clickAudioTrigger,
        float angle = 0
    )
        : base(finished, indicators, null, clickAction, null, clickAudioTrigger, angle, getRect) { }
}
