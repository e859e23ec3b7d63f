using Engine;

namespace Game;

/// <summary>Plays what somebody in the garage does all day. Times are seconds into the clip.</summary>
public sealed class GarageCharacterAnimations : Component
{
    public required ClipPlayer Player { get; init; }
    public required Clip IdleClip { get; init; }

    public void Play(float time)
    {
        if (Player[IdleClip.Name] is not { } run)
            return;
        run.Progress = time / IdleClip.Seconds % 1;
        Player.Play(IdleClip.Name);
    }

    public float GetAnimationTime() => (Player[IdleClip.Name]?.Progress ?? 0) * IdleClip.Seconds;
}
