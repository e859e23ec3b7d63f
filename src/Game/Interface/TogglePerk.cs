/*
 * Shows one battle effect as a switch, whose state is read through Value and cleared by
 * ResetValue.
 */
using Engine;

namespace Game;

public sealed class TogglePerk : Component
{
    public required Toggle Toggle { get; init; }
    public required Label Lable { get; init; }
    public BattleEffecType Perk { get; set; }
    public bool Value => Toggle.On;

    public void ResetValue() => Toggle.On = false;

    /// <summary>
    /// Looks the text up by the lower-case enum name; SetPerk writes the bare name, so call this
    /// after it.
    /// </summary>
    public void Localize() =>
        Lable.Text = LocalizationController.Localize("perk." + Perk.ToString().ToLowerInvariant());

    public void SetPerk(BattleEffecType perk)
    {
        Perk = perk;
        Lable.Text = perk.ToString();
    }
}
