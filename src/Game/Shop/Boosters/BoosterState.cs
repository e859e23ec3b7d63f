namespace Game;

public enum BoosterState
{
    Cooldown,
    Active,

    /// <summary>Its button is on the screen.</summary>
    Wait,
}
