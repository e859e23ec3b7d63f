namespace Game;

/// <summary>What one impact did to the defender. A dodged one is the default.</summary>
public readonly record struct Blow(float Damage, bool Stuns, bool Burns, bool Steals);
