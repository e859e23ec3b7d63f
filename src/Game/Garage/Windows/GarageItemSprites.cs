/*
 * Holds the panel sprites for three rarities and picks among them. The Get methods pass their
 * three sprites to ByRarity, the one place here that ties a rarity to a sprite. It is static so
 * that a cell with grounds of its own, such as GarageInventoryElement, can use the same choice.
 * Offer sets a button's state and face in one call, which keeps the two in step.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>The pictures of the garage's panels that follow a find's rarity, and the faces of their buttons.</summary>
public sealed class GarageItemSprites
{
    public required Sprite LvlBackCommon { get; init; }
    public required Sprite LvlBackRare { get; init; }
    public required Sprite LvlBackEpic { get; init; }
    public required Sprite BonusBackCommon { get; init; }
    public required Sprite BonusBackRare { get; init; }
    public required Sprite BonusBackEpic { get; init; }
    public required Sprite BonusBackDisable { get; init; }
    public required Sprite WindowBackCommon { get; init; }
    public required Sprite WindowBackRare { get; init; }
    public required Sprite WindowBackEpic { get; init; }
    public required Sprite CloseBackCommon { get; init; }
    public required Sprite CloseBackRare { get; init; }
    public required Sprite CloseBackEpic { get; init; }
    public required Sprite GreenButton { get; init; }
    public required Sprite GrayButton { get; init; }
    public required Sprite BlueButton { get; init; }

    /// <summary>
    /// The sprites must come in the order common, rare, epic; they share one type, so the compiler
    /// won't notice a swap. Any other rarity throws, so a new one needs its own case here before a
    /// find can carry it.
    /// </summary>
    public static Sprite ByRarity(GarageItemRarityType rarity, Sprite common, Sprite rare, Sprite epic) =>
        rarity switch
        {
            GarageItemRarityType.common => common,
            GarageItemRarityType.rare => rare,
            GarageItemRarityType.epic => epic,
            _ => throw new ArgumentOutOfRangeException(nameof(rarity), rarity, null),
        };

    public Sprite GetLvlBackByRarity(GarageItemRarityType rarity) =>
        ByRarity(rarity, LvlBackCommon, LvlBackRare, LvlBackEpic);

    public Sprite GetBonusBackByRarity(GarageItemRarityType rarity) =>
        ByRarity(rarity, BonusBackCommon, BonusBackRare, BonusBackEpic);

    public Sprite GetWindowBackByRarity(GarageItemRarityType rarity) =>
        ByRarity(rarity, WindowBackCommon, WindowBackRare, WindowBackEpic);

    public Sprite GetCloseIconByRarity(GarageItemRarityType rarity) =>
        ByRarity(rarity, CloseBackCommon, CloseBackRare, CloseBackEpic);

    /// <summary>Lets a button be pressed and gives it that face, or turns it grey.</summary>
    public void Offer(Button button, bool isOffered, Sprite face)
    {
        button.Interactable = isOffered;
        // For a button without a Face the assignment is skipped, and only its state changes.
        button.Face?.Sprite = isOffered ? face : GrayButton;
    }
}
