using Engine;

namespace Game.Rigs;

/// <summary>A model of the off-road car.</summary>
public sealed record CarConfig(
    float Speed,
    float Clearance,
    float Destruction,
    Template<OffroadCarController> Template,
    Material MainMaterial
);

/// <summary>Another paint for such a model.</summary>
public sealed record CarSkinConfig(Sprite Icon, Sprite CarTexture, CarConfig Origin);
