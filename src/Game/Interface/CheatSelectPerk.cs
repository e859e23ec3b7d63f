/*
 * Turns a panel of toggles into static flags that other code can read without holding the panel.
 * Init indexes the toggles by effect and wires the two buttons. Moving a toggle changes no flag
 * until the set button copies them all, while a reset clears toggles and flags together.
 */
using Engine;

namespace Game;

/// <summary>Switches that force an effect in the Derby. They are shown only beside a battle that is a test.</summary>
public sealed class CheatSelectPerk : Component
{
    private readonly Dictionary<BattleEffecType, TogglePerk> _perkDic = [];

    /// <summary>
    /// The flags are static and outlive a single panel, so a reset to false is handed to
    /// Host.Fresh.
    /// </summary>
    static CheatSelectPerk() => Host.Fresh(() => Burn = Dodge = IsCrit = Regen = Combo = Speed = Stun = Steal = false);

    public static bool Burn { get; private set; }
    public static bool Dodge { get; private set; }
    public static bool IsCrit { get; private set; }
    public static bool Regen { get; private set; }
    public static bool Combo { get; private set; }
    public static bool Speed { get; private set; }
    public static bool Stun { get; private set; }
    public static bool Steal { get; private set; }

    public required Button SetBtn { get; init; }
    public required Button ResetBtn { get; init; }
    public required IReadOnlyList<TogglePerk> Perks { get; init; }
    public required Node PerksContainer { get; init; }

    public void Init()
    {
        // A filled map marks the wiring as done; a second pass would add the button handlers
        // twice.
        if (_perkDic.Count > 0)
            return;
        // Two toggles for the same effect make Add throw, so each effect may appear once in Perks.
        foreach (var perk in Perks)
            _perkDic.Add(perk.Perk, perk);
        SetBtn.Clicked.Add(() =>
        {
            foreach (var perk in Perks)
                Switch(perk.Perk, _perkDic[perk.Perk].Value);
        });
        ResetBtn.Clicked.Add(ResetValue);
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            foreach (var perk in Perks)
                perk.Localize();
        });
    }

    public void ResetValue()
    {
        foreach (var perk in Perks)
        {
            // The toggle is cleared first, because the next line copies its value into the flag.
            perk.ResetValue();
            Switch(perk.Perk, perk.Value);
        }
    }

    private static void Switch(BattleEffecType effect, bool on)
    {
        switch (effect)
        {
            case BattleEffecType.Stun:
                Stun = on;
                break;
            case BattleEffecType.Steal:
                Steal = on;
                break;
            case BattleEffecType.Burn:
                Burn = on;
                break;
            case BattleEffecType.Dodge:
                Dodge = on;
                break;
            case BattleEffecType.Crit:
                IsCrit = on;
                break;
            case BattleEffecType.Regen:
                Regen = on;
                break;
            case BattleEffecType.Combo:
                Combo = on;
                break;
            case BattleEffecType.Speed:
                Speed = on;
                break;
            default:
                // A new effect needs its own flag and case here, or setting and resetting its
                // toggle will throw.
                throw new ArgumentOutOfRangeException(nameof(effect), effect, null);
        }
    }
}
