using Engine;

namespace Game;

/// <summary>What tells one rarity from another on cards and in the manager's window.</summary>
public sealed record ManagerLook(Sprite Frame, Colour Light, Colour Rim);
