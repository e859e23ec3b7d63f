using Engine;
using static Game.Enums;

namespace Game;

/// <summary>The pictures of the garage's panels that follow a find's rarity, and the faces of their buttons.</summary>
public sealed class GarageItemSprites
{
    public required ByRarity LvlBack { get; init; }
    public required ByRarity BonusBack { get; init; }
    public required Sprite BonusBackDisable { get; init; }
    public required ByRarity WindowBack { get; init; }
    public required ByRarity CloseBack { get; init; }
    public required Sprite GreenButton { get; init; }
    public required Sprite GrayButton { get; init; }
    public required Sprite BlueButton { get; init; }

    public Sprite GetLvlBackByRarity(GarageItemRarityType rarity) => LvlBack.Of(rarity);

    public Sprite GetBonusBackByRarity(GarageItemRarityType rarity) => BonusBack.Of(rarity);

    public Sprite GetWindowBackByRarity(GarageItemRarityType rarity) => WindowBack.Of(rarity);

    public Sprite GetCloseIconByRarity(GarageItemRarityType rarity) => CloseBack.Of(rarity);

    /// <summary>Lets a button be pressed and gives it that face, or turns it grey.</summary>
    public void Offer(Button button, bool isOffered, Sprite face)
    {
        button.Interactable = isOffered;
        button.Face?.Sprite = isOffered ? face : GrayButton;
    }

    public sealed record ByRarity(Sprite Common, Sprite Rare, Sprite Epic)
    {
        public Sprite Of(GarageItemRarityType rarity) =>
            rarity switch
            {
                GarageItemRarityType.common => Common,
                GarageItemRarityType.rare => Rare,
                GarageItemRarityType.epic => Epic,
                _ => throw new ArgumentOutOfRangeException(nameof(rarity), rarity, null),
            };
    }
}
