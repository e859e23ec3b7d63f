/*
 * Animates a node's scale between its resting size and a share of it as a panel opens and closes.
 * Init stores the resting scale. Both hooks first set the scale where their run begins, so an
 * interrupted run doesn't shift the next one, and the finish hooks set the end scale outright.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Grows from a share of its size, and shrinks back to it.</summary>
public sealed class ScaleUITween : BaseUITween
{
    private Vector3 _initScale;
    public float FromScale { get; init; } = 0.85f;
    public float Duration { get; init; } = 0.3f;

    protected override void Init() => _initScale = Node.LocalScale;

    public override void OnOpenPanel()
    {
        base.OnOpenPanel();
        Node.LocalScale = _initScale * FromScale;
        Opens(Grow(_initScale));
    }

    public override void OnClosePanel()
    {
        base.OnClosePanel();
        Node.LocalScale = _initScale;
        Closes(Grow(_initScale * FromScale));
    }

    protected override void FinishOpenTween() => Node.LocalScale = _initScale;

    /// <summary>
    /// With a resting scale of 1 and the default share, this leaves the node at 0.85.
    /// </summary>
    protected override void FinishCloseTween() => Node.LocalScale = _initScale * FromScale;

    private Tween Grow(Vector3 to) =>
        Tween.To(this, () => Node.LocalScale, value => Node.LocalScale = value, to, Duration).Eased(Easing);
}
