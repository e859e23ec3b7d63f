namespace Game;

/// <summary>What one press did to one card.</summary>
public readonly record struct TacticsUpgrade(TruckTactics Card, int OldLevel, int NewLevel);
