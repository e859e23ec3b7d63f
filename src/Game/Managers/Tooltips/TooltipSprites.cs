using Engine;

namespace Game;

/// <summary>How cards or finds of one rarity look in a box's line, and the list of them.</summary>
public sealed record TooltipSprites(Sprite RewardIcon, Sprite RewardDescBg, Sprite Card, Colour Rim);
