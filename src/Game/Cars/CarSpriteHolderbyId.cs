using Engine;

namespace Game;

/// <summary>Pictures of one type of car, and the key of its name.</summary>
public sealed record CarSpriteByIdHolder(
    CarType ID,
    Sprite? Sprite,
    Sprite? Lable,
    Sprite? Type,
    Sprite? PurchaseButtonIcon,
    string LocId
);

/// <summary>The pictures of all cars.</summary>
public sealed class CarSpriteHolderbyId(IEnumerable<CarSpriteByIdHolder> cars)
    : Catalogue<CarType, CarSpriteByIdHolder>(cars, static car => car.ID)
{
    public IReadOnlyDictionary<CarType, CarSpriteByIdHolder> Data => Index;

    public (Sprite? Sprite, Sprite? Lable, Sprite? Type) GetSprites(CarType carType) =>
        (Index[carType].Sprite, Index[carType].Lable, Index[carType].Type);
}
