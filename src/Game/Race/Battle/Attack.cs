namespace Game;

/// <summary>What was rolled for one attack when its turn began.</summary>
public readonly record struct Attack(bool IsCrit, bool IsDodged);
