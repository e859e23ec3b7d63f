/*
 * Lets views of one good fall onto places the caller picks, starting one every Delay seconds.
 * StartResourceBoosterAnimation runs the coroutine Drop, which asks for a place, takes a view from
 * the pool and passes both to Appear; Appear plays the fall and calls landed at its end. Drop
 * doesn't wait for a landing, so several views are in the air together.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Drops goods on a pallet, one after another.</summary>
public sealed class ResourceAnimation : Component
{
    /// <summary>
    /// In seconds. A drop lasts 0.6 + 0.15 + 0.15 = 0.9, so with the default Delay of 0.08 about
    /// eleven overlap.
    /// </summary>
    private const float Fall = 0.6f;
    private const float Squash = 0.15f;
    private const float Height = 8;
    public float Delay { get; init; } = 0.08f;

    /// <summary>Ends early when there is no next place.</summary>
    public void StartResourceBoosterAnimation(
        ResourceData resourceData,
        IReadOnlyList<Resource> resources,
        Func<Node?> nextTarget,
        Action<Resource, BaseResourceView, Node> landed
    )
    {
        if (resources.Count > 0)
            Run(Drop(resourceData, resources, nextTarget, landed));
    }

    private IEnumerator Drop(
        ResourceData resourceData,
        IReadOnlyList<Resource> resources,
        Func<Node?> nextTarget,
        Action<Resource, BaseResourceView, Node> landed
    )
    {
        foreach (var resource in resources)
        {
            // The place is asked for first, so running out of places takes no view from the pool.
            // Either null ends the run for the remaining resources too.
            if (
                nextTarget() is not { } target
                || ResourcePoolController.Instance?.GetProduceFromPool(resourceData) is not { } view
            )
                yield break;
            // Each pass has its own variables, so the late call reports its own drop.
            Appear(view, target, () => landed(resource, view, target));
            yield return Wait.Seconds(Delay);
        }
    }

    private static void Appear(BaseResourceView view, Node target, Action landed)
    {
        var node = view.Node;
        node.Put(null); // where it lay last, others may still switch off whatever lies there
        node.Active = true;
        // The target is read at the start; one that moves later isn't followed.
        node.Position = target.Position + Vector3.UnitY * Height;
        node.Rotation = target.Rotation;
        node.LocalScale = Vector3.Zero;
        new Sequence(view)
            .Then(node.TweenPosition(target.Position, Fall).Eased(Ease.InCubic))
            .With(node.TweenScale(new(0.8f, 1.2f, 0.8f), Fall).Eased(Ease.OutCubic))
            .Then(node.TweenScale(new(1.2f, 0.8f, 1.2f), Squash))
            .Then(node.TweenScale(Vector3.One, Squash))
            .OnEnd(landed);
    }
}
