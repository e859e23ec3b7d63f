namespace Game;

/// <summary>What a truck does in one turn: repairs and fire first, then its attacks, of which a stunned one has none.</summary>
public sealed record BattleTurn(float Healed, float Burnt, bool IsStunned, IReadOnlyList<Attack> Attacks);
