/*
 * Clears the props off a plot with a hop and a shrink, each prop in its own sequence. The node
 * moves to a temporary root for that time, and a timer, not the end of the sequences, brings it
 * back.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What lies about on a plot squashes, jumps and is gone when something is built there.</summary>
public sealed class FieldPropsRemove : Component
{
    private Node? _parentStore;
    public required Node PropsRoot { get; init; }
    public float MaxDelay { get; init; } = 0.5f;
    public Vector3 FirstScale { get; init; } = new(1.1f, 0.5f, 1.1f);
    public Vector3 SecondScale { get; init; } = new(0.5f, 1, 0.5f);
    public float PrepareTime { get; init; } = 0.2f;
    public float Height { get; init; } = 4.5f;
    public float JumpTime { get; init; } = 0.5f;
    private float Whole => MaxDelay + PrepareTime + JumpTime;

    /// <summary>Stays under that node as long as it takes, since its own parent may be hidden meanwhile.</summary>
    public void PlayAnimation(Node tempRoot)
    {
        // Has to be read before Put, which changes the parent; EndAnimation returns the node to
        // it.
        _parentStore = Node.Parent;
        Node.Put(tempRoot);
        // With the defaults Whole is 1.2, so the node returns after 2.4 seconds. The slowest prop
        // needs 0.5 + 0.2 + 3 * 0.25 = 1.45, which leaves a margin.
        Tween.Call(this, Whole * 2, EndAnimation).InRealTime();
        foreach (var prop in PropsRoot.Children)
        {
            if (prop.Name.Contains("shadow", StringComparison.OrdinalIgnoreCase))
                CreateShadowSequence(prop);
            else
                CreatePropSequence(prop);
        }
    }

    public void EndAnimation() => Node.Put(_parentStore);

    /// <summary>
    /// Shadows only spread and fade in size, without the jump, so they stay on the ground.
    /// </summary>
    public Sequence CreateShadowSequence(Node shadow) =>
        new Sequence(shadow)
            .Then(Dice.Float(0, MaxDelay * 0.3f))
            .Then(shadow.TweenScale(new(1.5f), Whole / 2))
            .Then(shadow.TweenScale(Vector3.Zero, Whole / 2));

    public Sequence CreatePropSequence(Node prop)
    {
        var place = prop.LocalPosition;
        return new Sequence(prop)
            .Then(Dice.Float(0, MaxDelay))
            .Then(prop.TweenScale(FirstScale, PrepareTime).Eased(Ease.InOutSine))
            .Then(prop.TweenLocalPosition(place + Vector3.UnitY * Height, JumpTime / 2).Eased(Ease.OutSine))
            .With(prop.TweenScale(SecondScale, JumpTime / 2).Eased(Ease.OutSine))
            .Then(prop.TweenLocalPosition(place, JumpTime / 2).Eased(Ease.InSine))
            .Then(prop.TweenScale(Vector3.Zero, JumpTime / 2));
    }
}
