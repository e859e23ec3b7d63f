using Engine;

namespace Game;

/// <summary>One page of the boosters' window. The investor's has no description, and not every booster a strength.</summary>
public sealed record PanelsByBoostertype(BoosterOffersType Type, Node Panel, Label? SecondaryDesc, Sprite HeaderSprite)
{
    public Label? Strength { get; init; }

    /// <summary>Stands in place of the description while the booster would bring nothing.</summary>
    public Node? Obstacle { get; init; }
}
