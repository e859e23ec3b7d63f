namespace Game;

/// <summary>The particles of one truck.</summary>
public sealed class TruckEffects
{
    public required VFXRoot Healing { get; init; }
    public required VFXRoot Vampire { get; init; }
    public required VFXRoot Stun { get; init; }
    public required VFXRoot StunStart { get; init; }
    public required VFXRoot Fire { get; init; }
    public required VFXRoot FireStart { get; init; }

    /// <summary>The dust of both rear wheels, and the wind.</summary>
    public required VFXRoot Move { get; init; }
    public required VFXRoot StopSmoke { get; init; }
    public required VFXRoot BurnOut { get; init; }

    /// <summary>Only the player's truck has these two: it shows every impact, whoever attacks.</summary>
    public VFXRoot? Hit { get; init; }
    public VFXRoot? CriticalHit { get; init; }

    /// <summary>Dark smoke from under the bonnet after a lost race. A beaten rival has <see cref="StopSmoke"/>.</summary>
    public VFXRoot? Breakdown { get; init; }
}
