/*
 * Drives the tower's animator through two triggers, Start and End, and one state played directly,
 * Idle. Each change first clears both triggers, so that one left over from before can't act on the
 * new state.
 */
using Engine;

namespace Game;

/// <summary>The pump of a water tower rests or works.</summary>
public sealed class WaterTowerAnimations : Component
{
    private const string Idle = "Idle";
    private const string Start = "Start";
    private const string End = "End";

    public required StatePlayer Animator { get; init; }

    public void StartWorkAnimation() => Trigger(Start);

    public void EndWorkAnimation() => Trigger(End);

    public void PlayIdleAnimation()
    {
        Forget();
        PlayAnimation(Idle);
    }

    public void PlayAnimation(string name) => Animator.Play(name);

    private void Trigger(string trigger)
    {
        // When a start is quickly followed by an end, only End remains set.
        Forget();
        Animator.Set(trigger);
    }

    private void Forget()
    {
        Animator.Clear(End);
        Animator.Clear(Start);
    }
}
