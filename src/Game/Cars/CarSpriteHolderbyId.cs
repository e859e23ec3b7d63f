using Engine;

namespace Game;

/// <summary>Pictures of one type of car.</summary>
public sealed record CarSpriteByIdHolder(Sprite? Sprite, Sprite? PurchaseButtonIcon, string LocId);

public sealed class CarSpriteHolderbyId { public Dictionary<CarType, CarSpriteByIdHolder> Data { get; init; } = []; }
