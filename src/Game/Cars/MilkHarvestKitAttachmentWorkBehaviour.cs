/*
 * Passes the start and end of harvesting to the animator as the triggers "work" and "stop".
 */
using Engine;

namespace Game;

/// <summary>Moving parts: blades, bellows.</summary>
public sealed class MilkHarvestKitAttachmentWorkBehaviour : Component, IAttachmentWorkBehaviour
{
    public required StatePlayer Animator { get; init; }

    public void StartWork() => Animator.Set("work");

    public void EndWork() => Animator.Set("stop");
}
