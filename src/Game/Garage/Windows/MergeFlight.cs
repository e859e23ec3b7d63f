using System.Numerics;
using Engine;

namespace Game;

/// <summary>The finds that a merge uses up fly into the bar that they fill.</summary>
public sealed class MergeFlight : Component
{
    private const float Seconds = 0.4f;
    private const float Apart = 0.04f;
    private const float LastSize = 0.4f;
    private const float Hop = 0.14f;

    /// <summary>As many as are seen to fly, hidden at first.</summary>
    public required IReadOnlyList<Image> Icons { get; init; }
    public required Rect Goal { get; init; }

    /// <summary>Remembers where the cells are, since they hold other finds a moment later.</summary>
    public void Fly(IEnumerable<GarageInventoryElement> cells)
    {
        foreach (var (i, (icon, cell)) in Icons.Zip(cells).Index())
        {
            var node = icon.Node;
            Tween.KillAll(node);
            icon.Sprite = cell.Icon.Sprite;
            node.Position = Pivots.Middle((Rect)cell.Node);
            node.LocalScale = Vector3.One;
            node.Active = true;
            new Sequence(node)
                .Then(i * Apart)
                .Then(node.TweenPosition(Pivots.Middle(Goal), Seconds).Eased(Ease.InQuad))
                .With(node.TweenScale(new(LastSize), Seconds))
                .Then(() => Land(node));
        }
    }

    private void Land(Node icon)
    {
        icon.Active = false;
        Tween.KillAll(Goal);
        Tween.Punch(Goal, static () => Vector3.One, size => Goal.LocalScale = size, new Vector3(Hop), Seconds / 2);
    }
}
