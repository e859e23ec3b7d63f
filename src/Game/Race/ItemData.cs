/*
 * Carries one block of stats through the whole race: a part is rolled into it, the parts of a
 * truck are summed in it, and a rival is turned into it before a battle. The operators copy the
 * left side and run Add on the copy, so neither operand changes. SetRandomEffect and
 * CalculateAntiPerks, by contrast, change the object they are called on. A new perk has to be
 * entered in several places that don't check each other: the Perks table, AllPerksValue and Add,
 * and for a perk with a counterpart also CalculateAntiPerks.
 */
using Engine;

namespace Game;

/// <summary>The stats of a part, a whole truck or a rival. Perks are in per cent; each anti-perk cancels the opponent's perk.</summary>
public sealed class ItemData
{
    /// <summary>
    /// Pairs each text key with the way to read its value. The order here is the order in which
    /// GetItemPerks and GetOtherParrams list the perks. HP and damage are left out, so a difference
    /// in them is not reported as a perk.
    /// </summary>
    private static readonly (string Key, Func<ItemData, float> Value)[] Perks =
    [
        ("perk.speed", static data => data.Speed),
        ("perk.steal", static data => data.Steal),
        ("perk.stun", static data => data.Stun),
        ("perk.dodge", static data => data.Dodge),
        ("perk.crit", static data => data.Crit),
        ("perk.combo", static data => data.Combo),
        ("perk.burn", static data => data.Burn),
        ("perk.regen", static data => data.Regen),
        ("perk.antisteal", static data => data.AntiSteal),
        ("perk.antistun", static data => data.AntiStun),
        ("perk.antidodge", static data => data.AntiDodge),
        ("perk.anticrit", static data => data.AntiCrit),
        ("perk.anticombo", static data => data.AntiCombo),
        ("perk.antiburn", static data => data.AntiBurn),
        ("perk.antiregen", static data => data.AntiRegen),
    ];

    public ItemData(string? name) => Name = name;

    /// <summary>
    /// Copies by adding everything to a fresh block of zeros, so the copy can be changed without
    /// touching the other one.
    /// </summary>
    public ItemData(ItemData other)
        : this(other.Name)
    {
        // Add leaves Name and Stars alone; the name came through the chained constructor, and the
        // stars are set below.
        Add(other, 1);
        Stars = other.Stars;
    }

    /// <summary>Rolls a new part within the bands of its row.</summary>
    public ItemData(string name, TruckItemPowerData powerData, IEnumerable<BattleEffecType> effects)
        : this(effects, Math.Max(0, powerData.Perk))
    {
        // The chained constructor has already given out the perks by now. It took a negative Perk
        // of the row as 0, so a rolled part never starts with a perk below zero.
        Name = name;
        ClearHP = Dice.Float(powerData.HPmin, powerData.HPmax);
        ClearDamage = Dice.Float(powerData.DMGmin, powerData.DMGmax);
    }

    /// <summary>
    /// Each effect gets the full value, not a share of it, and repeated effects add up: Crit, Crit
    /// and Stun with a value of 5 give Crit 10 and Stun 5.
    /// </summary>
    public ItemData(IEnumerable<BattleEffecType> effects, float value)
    {
        foreach (var effect in effects)
            SetRandomEffect(value, effect);
    }

    /// <summary>
    /// For a part this is its own HP alone. PlayerValues.ToItemData writes the base HP of the truck
    /// into it as well, so what the number covers depends on who made the block.
    /// </summary>
    public float ClearHP { get; set; }
    public float ClearDamage { get; set; }
    public float Speed { get; set; }
    public float Steal { get; set; }
    public float Stun { get; set; }
    public float Dodge { get; set; }
    public float Crit { get; set; }
    public float Combo { get; set; }
    public float Burn { get; set; }
    public float Regen { get; set; }
    public float AntiSteal { get; set; }
    public float AntiStun { get; set; }
    public float AntiDodge { get; set; }
    public float AntiCrit { get; set; }
    public float AntiCombo { get; set; }
    public float AntiBurn { get; set; }
    public float AntiRegen { get; set; }

    /// <summary>Of a part, also the key of its text, picture and model.</summary>
    public string? Name { get; init; }
    /// <summary>
    /// Copied with a block but not summed: both operators set it to 1.
    /// </summary>
    public int Stars { get; init; }

    /// <summary>Speed, perks and anti-perks together.</summary>
    public float AllPerksValue =>
        Speed
        + Steal
        + Stun
        + Dodge
        + Crit
        + Combo
        + Burn
        + Regen
        + AntiSteal
        + AntiStun
        + AntiDodge
        + AntiCrit
        + AntiCombo
        + AntiBurn
        + AntiRegen;

    /// <summary>
    /// The initializer runs after the copy constructor, so "Sum" and 1 replace the name and stars
    /// taken from the left side before the right side is added.
    /// </summary>
    public static ItemData operator +(ItemData left, ItemData right) =>
        new ItemData(left) { Name = "Sum", Stars = 1 }.Add(right, 1);

    /// <summary>
    /// Values may fall below zero here: Crit 3 minus Crit 5 gives -2. GetItemPerks leaves such
    /// perks out, since it lists only those above 0.
    /// </summary>
    public static ItemData operator -(ItemData left, ItemData right) =>
        new ItemData(left) { Name = "Sub", Stars = 1 }.Add(right, -1);

    /// <summary>The perks that it has, by the keys of their texts.</summary>
    public static List<(string Key, float Value)> GetItemPerks(ItemData data) =>
        [.. Perks.Select(perk => (perk.Key, Value: perk.Value(data))).Where(perk => perk.Value > 0)];

    /// <summary>The perks in which the two differ.</summary>
    public static List<(string Key, float Current, float Candidate)> GetOtherParrams(
        ItemData current,
        ItemData cheking
    ) =>
        [
            .. Perks
                .Select(perk => (perk.Key, Current: perk.Value(current), Candidate: perk.Value(cheking)))
                .Where(perk => perk.Current != perk.Candidate),
        ];

    /// <summary>Adds to the perk of that effect.</summary>
    public void SetRandomEffect(float effectValue, BattleEffecType type)
    {
        // Only speed and the seven perks can be raised this way; no effect leads to an anti-perk,
        // and a value outside the enum changes nothing.
        switch (type)
        {
            case BattleEffecType.Speed:
                Speed += effectValue;
                break;
            case BattleEffecType.Steal:
                Steal += effectValue;
                break;
            case BattleEffecType.Stun:
                Stun += effectValue;
                break;
            case BattleEffecType.Dodge:
                Dodge += effectValue;
                break;
            case BattleEffecType.Crit:
                Crit += effectValue;
                break;
            case BattleEffecType.Combo:
                Combo += effectValue;
                break;
            case BattleEffecType.Burn:
                Burn += effectValue;
                break;
            case BattleEffecType.Regen:
                Regen += effectValue;
                break;
        }
    }

    /// <summary>Lowers each perk by the opponent's anti-perk, but not below 0.</summary>
    public void CalculateAntiPerks(ItemData other)
    {
        // Crit 30 against AntiCrit 20 leaves 10, and Crit 12 against 20 leaves 0. The result
        // overwrites the perk, so a second call would subtract again: call it once for each
        // opponent, on a block that may be changed. Speed and the own anti-perks stay as they are.
        Steal = Math.Max(0, Steal - other.AntiSteal);
        Stun = Math.Max(0, Stun - other.AntiStun);
        Dodge = Math.Max(0, Dodge - other.AntiDodge);
        Crit = Math.Max(0, Crit - other.AntiCrit);
        Combo = Math.Max(0, Combo - other.AntiCombo);
        Burn = Math.Max(0, Burn - other.AntiBurn);
        Regen = Math.Max(0, Regen - other.AntiRegen);
    }

    /// <summary>
    /// Changes this block and returns it so that calls can be chained. The sign is 1 to add and -1
    /// to subtract. It stays private because its callers here run it only on objects they have just
    /// made.
    /// </summary>
    private ItemData Add(ItemData other, int sign)
    {
        ClearHP += sign * other.ClearHP;
        ClearDamage += sign * other.ClearDamage;
        Speed += sign * other.Speed;
        Steal += sign * other.Steal;
        Stun += sign * other.Stun;
        Dodge += sign * other.Dodge;
        Crit += sign * other.Crit;
        Combo += sign * other.Combo;
        Burn += sign * other.Burn;
        Regen += sign * other.Regen;
        AntiSteal += sign * other.AntiSteal;
        AntiStun += sign * other.AntiStun;
        AntiDodge += sign * other.AntiDodge;
        AntiCrit += sign * other.AntiCrit;
        AntiCombo += sign * other.AntiCombo;
        AntiBurn += sign * other.AntiBurn;
        AntiRegen += sign * other.AntiRegen;
        return this;
    }
}
