namespace Game;

/// <summary>A perk as the screens show it: the id of its icon, the key of its name, and where a stat block holds it.</summary>
public sealed record RaceStat(string Id, Func<ItemData, float> Of)
{
    public const string KeyPrefix = "perk.";

    public static RaceStat Speed { get; } = new("speed", static data => data.Speed);

    /// <summary>In the order of the battle's effects.</summary>
    public static IReadOnlyList<RaceStat> Perks { get; } =
    [
        new("stun", static data => data.Stun),
        new("steal", static data => data.Steal),
        new("burn", static data => data.Burn),
        new("dodge", static data => data.Dodge),
        new("crit", static data => data.Crit),
        new("regen", static data => data.Regen),
        new("combo", static data => data.Combo),
    ];

    public static IReadOnlyList<RaceStat> Resistances { get; } =
    [
        new("antistun", static data => data.AntiStun),
        new("antisteal", static data => data.AntiSteal),
        new("antiburn", static data => data.AntiBurn),
        new("antidodge", static data => data.AntiDodge),
        new("anticrit", static data => data.AntiCrit),
        new("antiregen", static data => data.AntiRegen),
        new("anticombo", static data => data.AntiCombo),
    ];

    public string Key => KeyPrefix + Id;

    public static RaceStat ById(string id) => Perks.Concat(Resistances).First(stat => stat.Id == id);

    /// <summary>As much of it as counts in a battle.</summary>
    public float GetMinValue(ItemData data) => Math.Min(Of(data), CarRaceController.MaxPerkValue);
}
