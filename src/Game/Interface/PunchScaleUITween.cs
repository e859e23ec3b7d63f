/*
 * Punches the node's scale when a panel opens and again when it closes, each with its own
 * strength, time and delay. Init stores the resting scale that the other steps start from and
 * return to. The open and close hooks run the base's part first, then hand the tween from Swell,
 * or null, to Opens or Closes. The finish hooks put the resting scale back.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Swells once. A negative duration leaves it out.</summary>
public sealed class PunchScaleUITween : BaseUITween
{
    private Vector3 _initScale;
    public float InScaleFactor { get; init; } = 0.15f;
    public float OutScaleFactor { get; init; } = 0.15f;
    public float InDuration { get; init; }
    public float OutDuration { get; init; } = 0.3f;
    public float InDelay { get; init; } = -1;
    public float OutDelay { get; init; } = -1;
    public bool ForceToCenterAnchor { get; init; }

    protected override void Init()
    {
        _initScale = Node.LocalScale;
        if (ForceToCenterAnchor)
            Pivots.Centre(Node);
    }

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Opens(Swell(InScaleFactor, InDuration, InDelay));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Closes(Swell(OutScaleFactor, OutDuration, OutDelay));
    }

    protected override void FinishOpenTween() => Node.LocalScale = _initScale;

    protected override void FinishCloseTween() => Node.LocalScale = _initScale;

    private Tween? Swell(float factor, float seconds, float delay)
    {
        // A punch that was cut short would otherwise leave its scale as the start of the next one.
        Node.LocalScale = _initScale;
        // Only a duration below zero gives null; zero still builds a tween. The default delay of
        // -1 is raised to 0.
        return seconds < 0
            ? null
            : Tween
                .Punch(this, () => Node.LocalScale, value => Node.LocalScale = value, new Vector3(factor), seconds)
                .Eased(Easing)
                .After(Math.Max(0, delay));
    }
}
