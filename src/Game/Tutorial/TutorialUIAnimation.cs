using Engine;

namespace Game;

/// <summary>Lets a lesson draw the eye to a button or panel for a moment.</summary>
public sealed class TutorialUIAnimation : Component
{
    private double _startTime;

    public required StatePlayer Animator { get; init; }
    public required string OnTrigger { get; init; }
    public required string OffTrigger { get; init; }

    /// <summary>Seconds that the highlight lasts.</summary>
    public required float OnDuration { get; init; }
    public bool IsPlaying { get; private set; }

    public void StartAnimation()
    {
        Animator.Set(OnTrigger);
        _startTime = Clock.Now;
        IsPlaying = true;
    }

    public void StopAnimation()
    {
        Animator.Set(OffTrigger);
        IsPlaying = false;
    }

    protected override void OnShown() => IsPlaying = false;

    protected override void OnHidden() => IsPlaying = false;

    protected override void OnFrame()
    {
        if (IsPlaying && Clock.Now >= _startTime + OnDuration)
            StopAnimation();
    }
}
