using Engine;

namespace Game;

/// <summary>Lays out the cards of a reveal: the fewer they are, the larger.</summary>
public sealed class TacticsCardSpread : Component
{
    private const int FewestColumns = 3;
    private const int MostColumns = 5;

    /// <summary>Lies in the middle of this node, whose width it fills and whose height it sets.</summary>
    public required Flow Grid { get; init; }

    public void Arrange(int count)
    {
        var place = (Rect)Node;
        var step = Grid.Cell + Grid.Gap;
        int columns = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(count)), FewestColumns, MostColumns);
        int rows = (count + columns - 1) / columns;
        float scale = place.Width / (columns * step.X);
        Grid.Columns = columns;
        ((Rect)Grid.Node).Size = new(columns * step.X, rows * step.Y);
        Grid.Node.LocalScale = new(scale);
        place.Height = rows * step.Y * scale;
    }
}
