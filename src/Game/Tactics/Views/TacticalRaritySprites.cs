using Engine;

namespace Game;

/// <summary>A part of a card view whose picture tells the rarity.</summary>
public sealed record TacticalRaritySprites(
    Image TargetGraphics,
    IReadOnlyDictionary<Enums.TruckTacticsRarity, Sprite> Sprites,
    Sprite? EmptySprite = null
)
{
    public void SetEmpty(bool empty)
    {
        TargetGraphics.Node.Active = !empty || EmptySprite is not null;
        TargetGraphics.Sprite = EmptySprite;
    }

    public void SetRaritySprite(Enums.TruckTacticsRarity rarity) =>
        TargetGraphics.Sprite = Sprites.GetValueOrDefault(rarity);
}
