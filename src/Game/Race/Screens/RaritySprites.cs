using Engine;

namespace Game;

/// <summary>One picture for each rarity of a part; what lies beyond tempered looks tempered.</summary>
public sealed record RaritySprites(Sprite Common, Sprite Rare, Sprite Epic, Sprite Tempered)
{
    public Sprite Of(ItemRarity rarity) =>
        rarity switch
        {
            ItemRarity.Common => Common,
            ItemRarity.Rare => Rare,
            ItemRarity.Epic => Epic,
            _ => Tempered,
        };
}
