/*
 * Animates a plot when something is built on it, with one sequence for each node and a random
 * delay so that they don't move in step. CaneFieldBuilder finds its nodes by name, shrinks them to
 * nothing and lets them grow to full size. FieldPropsRemove hangs its node under a temporary root,
 * lets the props hop and shrink away, and has a timer put the node back under its old parent.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cane shoots up bush by bush when its field is built.</summary>
public sealed class CaneFieldBuilder : Component
{
    private readonly List<Node> _bushes = [], _grounds = [];
    public float MaxDelay { get; init; } = 0.75f;

    protected override void OnShown()
    {
        // The search through the tree is repeated on showing only while one of the lists is empty.
        if (_bushes.Count == 0 || _grounds.Count == 0) Init();
    }

    public void Init()
    {
        _bushes.Clear();
        _grounds.Clear();
        foreach (var node in Node.Tree())
        {
            // Matches part of the name, with case. A name that holds both texts counts as a bush.
            if (node.Name.Contains("cane_stage3", StringComparison.Ordinal)) _bushes.Add(node);
            else if (node.Name.Contains("caneFieldGround", StringComparison.Ordinal)) _grounds.Add(node);
        }
    }

    public void SetZeroScale()
    {
        if (_bushes.Count == 0 || _grounds.Count == 0) Init();
        foreach (var bush in _bushes) bush.LocalScale = Vector3.Zero;
        foreach (var ground in _grounds) ground.LocalScale = Vector3.Zero;
    }

    public void PlayAnimation()
    {
        // Everything has to be at zero before the sequences run, or the plants would stand there
        // at full size during their delay.
        SetZeroScale();
        foreach (var bush in _bushes) CreateCaneSequence(bush);
        foreach (var ground in _grounds) CreateGroundSequence(ground);
    }

    /// <summary>
    /// Overshoots to a thin, tall shape in 0.3 seconds and settles in 0.2. With the default delay a
    /// bush is done after 1.25 seconds at the latest.
    /// </summary>
    public Sequence CreateCaneSequence(Node bush) => new Sequence(bush).Then(Dice.Float(0, MaxDelay))
        .Then(bush.TweenScale(new(0.7f, 1.3f, 0.7f), 0.3f).Eased(Ease.OutSine)).Then(bush.TweenScale(Vector3.One, 0.2f).Eased(Ease.InOutSine));

    public Sequence CreateGroundSequence(Node ground) => new Sequence(ground).Then(Dice.Float(0, MaxDelay)).Then(ground.TweenScale(Vector3.One, 0.3f).Eased(Ease.InOutSine));
}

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
        _parentStore = Node.Parent;
        Node.Put(tempRoot);
        Tween.Call(this, Whole * 2, EndAnimation).InRealTime();
        foreach (var prop in PropsRoot.Children)
        {
            if (prop.Name.Contains("shadow", StringComparison.OrdinalIgnoreCase)) CreateShadowSequence(prop);
            else CreatePropSequence(prop);
        }
    }

    public void EndAnimation() => Node.Put(_parentStore);

    public Sequence CreateShadowSequence(Node shadow) => new Sequence(shadow).Then(Dice.Float(0, MaxDelay * 0.3f))
        .Then(shadow.TweenScale(new(1.5f), Whole / 2)).Then(shadow.TweenScale(Vector3.Zero, Whole / 2));

    public Sequence CreatePropSequence(Node prop)
    {
        // Read before the jump starts, since the way up and the way down are both measured from
        // the resting place.
        var place = prop.LocalPosition;
        return new Sequence(prop).Then(Dice.Float(0, MaxDelay)).Then(prop.TweenScale(FirstScale, PrepareTime).Eased(Ease.InOutSine))
            .Then(prop.TweenLocalPosition(place + Vector3.UnitY * Height, JumpTime / 2).Eased(Ease.OutSine)).With(prop.TweenScale(SecondScale, JumpTime / 2).Eased(Ease.OutSine))
            .Then(prop.TweenLocalPosition(place, JumpTime / 2).Eased(Ease.InSine)).Then(prop.TweenScale(Vector3.Zero, JumpTime / 2));
    }
}
