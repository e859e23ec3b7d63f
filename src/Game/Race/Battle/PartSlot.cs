namespace Game;

/// <summary>Where a part of the player's truck sits, and the puff with which it snaps on.</summary>
public sealed record PartSlot(ModelPlace Place, VFXRoot Effect);
