/*
 * Animates the alpha of the group on its node as a panel opens and closes. Each direction builds
 * its tween in Fade and hands it to the base class through Opens or Closes. The finishing methods
 * set the end value directly.
 */
using Engine;

namespace Game;

/// <summary>Fades a group in and out. A negative duration does it at once.</summary>
public sealed class CanvasGroupTweenFade : BaseUITween
{
    private Group? _group;
    public float FadeInDuration { get; init; } = 0.3f;
    public float FadeOutDuration { get; init; } = 0.2f;
    public float FadeInDelay { get; init; } = -1;
    public float FadeOutDelay { get; init; } = -1;

    protected override void Init() => _group = Node.Get<Group>();

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Opens(Fade(0, 1, FadeInDuration, FadeInDelay));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Closes(Fade(1, 0, FadeOutDuration, FadeOutDelay));
    }

    protected override void FinishOpenTween() => Set(1);

    protected override void FinishCloseTween() => Set(0);

    private Tween? Fade(float from, float to, float seconds, float delay)
    {
        if (_group is not { } group)
            return null;
        // The starting alpha is set before any delay, so a group waiting to fade in is already
        // invisible. With -1 seconds the end value is set here and no tween is made.
        group.Alpha = seconds < 0 ? to : from;
        return seconds < 0
            ? null
            : Tween
                .To(this, () => group.Alpha, value => group.Alpha = value, to, seconds)
                .Eased(Easing)
                .After(Math.Max(0, delay));
    }

    private void Set(float alpha)
    {
        if (_group is not null)
            _group.Alpha = alpha;
    }
}
