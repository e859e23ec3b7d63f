using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A box of the opening scene. Its id is also the trigger that lets it fall.</summary>
public sealed record AnimatorsHolder(string Name, StatePlayer Animators);

/// <summary>The scene in which a box opens. Its own node stays shown, since its routines run there.</summary>
public sealed class LootboxView : Component
{
    public const string SecondNext = "SecondNext";
    public const string HideTrigger = "Hide";

    /// <summary>A tap leaps to this share of the box's clip; all its events lie before it.</summary>
    public const float SkipTo = 0.9f;
    private const float ShadowSeconds = 0.3f;

    private AnimatorsHolder? _currentBox;
    private Particles[] _particleSystems = [];
    private Routine? _waiting;
    private Routine? _shrinking;

    public required Node ActiveZone { get; init; }
    public required StatePlayer FxAnimator { get; init; }
    public required Node BoxShadow { get; init; }

    /// <summary>The first stands in for any id without a box.</summary>
    public required IReadOnlyList<AnimatorsHolder> BoxesHolder { get; init; }
    public IReadOnlyList<LootboxAnimatorEventReceiver> EventReceivers { get; private set; } = [];

    public void Activate(string lootboxID)
    {
        Hide();
        BoxShadow.LocalScale = Vector3.One;
        FxAnimator.Enabled = true;
        ActiveZone.Active = true;
        _currentBox = BoxesHolder.LastOrDefault(box => box.Name == lootboxID) ?? BoxesHolder[0];
        _currentBox.Animators.Node.Active = true;
        _currentBox.Animators.Set(_currentBox.Name);
        FxAnimator.Set(_currentBox.Name);
    }

    public void Hide()
    {
        _waiting?.Stop();
        _shrinking?.Stop();
        ActiveZone.Active = false;
        foreach (var box in BoxesHolder)
            box.Animators.Node.Active = false;
    }

    /// <summary>All is revealed: the box leaves.</summary>
    public void ScaleDown()
    {
        _waiting?.Stop();
        FxAnimator.Enabled = false;
        _currentBox?.Animators.Set(HideTrigger);
        _shrinking = Run(Utils.ScaleLerp(BoxShadow, Vector3.Zero, ShadowSeconds));
        foreach (var particles in _particleSystems)
            particles.Stop();
    }

    /// <summary>As soon as the panel has finished its reward.</summary>
    public void ShakeAgain(ILootboxUIAnimation panel)
    {
        if (_waiting is not { Running: true })
            _waiting = Run(ShakeWhenReady(panel));
    }

    public void ForceShakeAgain(ILootboxUIAnimation panel)
    {
        if (panel.ShowEnded || _currentBox?.Animators is not { } box)
            return;
        _waiting?.Stop();
        box.Play(box.State, SkipTo);
        box.Set(SecondNext);
    }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        _particleSystems = [.. Node.AllBelow<Particles>()];
        EventReceivers = [.. BoxesHolder.Select(box => box.Animators.Node.Get<LootboxAnimatorEventReceiver>()!)];
        Hide();
    }

    private IEnumerator ShakeWhenReady(ILootboxUIAnimation panel)
    {
        while (panel.IsAnimating)
            yield return null;
        if (!panel.ShowEnded)
            _currentBox?.Animators.Set(SecondNext);
    }
}
