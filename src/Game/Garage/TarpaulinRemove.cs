using System.Collections;
using Engine;

namespace Game;

/// <summary>The cloth over the race truck.</summary>
public sealed class TarpaulinRemove : Component
{
    public const float Seconds = 1.66f;

    public required ClipPlayer Anim { get; init; }

    /// <summary>Whoever waits is told even while the game stands still, and also when the cloth is gone already.</summary>
    public void Remove(Action? onEndAnimation)
    {
        if (Node.ActiveInTree)
            Run(PullOff(onEndAnimation));
        else
            onEndAnimation?.Invoke();
    }

    private IEnumerator PullOff(Action? onEndAnimation)
    {
        Anim.Play("remove");
        yield return Wait.RealSeconds(Seconds);
        onEndAnimation?.Invoke();
        Node.Active = false;
    }
}
