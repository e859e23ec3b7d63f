/*
 * Finds the cane and ground nodes below its own node by name, shrinks them to nothing and lets
 * each grow back after its own random delay. The two lists are filled when the component is first
 * shown, or by SetZeroScale if they are still empty. PlayAnimation runs the whole effect.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cane shoots up bush by bush when its field is built.</summary>
public sealed class CaneFieldBuilder : Component
{
    private readonly List<Node> _bushes = [];
    private readonly List<Node> _grounds = [];
    public float MaxDelay { get; init; } = 0.75f;

    protected override void OnShown()
    {
        // Scans again while either list is empty. Nodes added after a full scan are found only by
        // calling Init.
        if (_bushes.Count == 0 || _grounds.Count == 0)
            Init();
    }

    public void Init()
    {
        // Cleared first, or a second scan would list each node twice and animate it twice.
        _bushes.Clear();
        _grounds.Clear();
        foreach (var node in Node.Tree())
        {
            if (node.Name.Contains("cane_stage3", StringComparison.Ordinal))
                _bushes.Add(node);
            else if (node.Name.Contains("caneFieldGround", StringComparison.Ordinal))
                _grounds.Add(node);
        }
    }

    public void SetZeroScale()
    {
        if (_bushes.Count == 0 || _grounds.Count == 0)
            Init();
        foreach (var bush in _bushes)
            bush.LocalScale = Vector3.Zero;
        foreach (var ground in _grounds)
            ground.LocalScale = Vector3.Zero;
    }

    public void PlayAnimation()
    {
        // Must come before the sequences: during its delay a node keeps the scale it has, so
        // full-grown cane would stay in sight until its turn.
        SetZeroScale();
        foreach (var bush in _bushes)
            CreateCaneSequence(bush);
        foreach (var ground in _grounds)
            CreateGroundSequence(ground);
    }

    /// <summary>
    /// Shoots up thin and too tall, then settles to normal size. With the default MaxDelay a bush
    /// is done after at most 0.75 + 0.3 + 0.2 = 1.25.
    /// </summary>
    public Sequence CreateCaneSequence(Node bush) =>
        new Sequence(bush)
            .Then(Dice.Float(0, MaxDelay))
            .Then(bush.TweenScale(new(0.7f, 1.3f, 0.7f), 0.3f).Eased(Ease.OutSine))
            .Then(bush.TweenScale(Vector3.One, 0.2f).Eased(Ease.InOutSine));

    public Sequence CreateGroundSequence(Node ground) =>
        new Sequence(ground)
            .Then(Dice.Float(0, MaxDelay))
            .Then(ground.TweenScale(Vector3.One, 0.3f).Eased(Ease.InOutSine));
}
