/*
 * Shows one kind of effect over a truck, as an amount or a localized perk name. EffecType decides
 * the prefix and the colour, and ShowEffect hands the finished text to Float of the base class,
 * which animates it.
 */
using Engine;

namespace Game;

/// <summary>The name or the amount of one effect, over the truck that it concerns.</summary>
public sealed class EffectTxt : EffectBase
{
    private const float RiseTime = 0.8f;

    public required BattleEffecType EffecType { get; init; }
    public required Colour PositiveColor { get; init; }
    public required Colour NegativeColor { get; init; }

    /// <summary>It follows the text, whatever its length.</summary>
    public required Rect Icon { get; init; }

    private string Prefix =>
        EffecType switch
        {
            BattleEffecType.Steal or BattleEffecType.Regen => "+",
            BattleEffecType.Burn or BattleEffecType.Crit => "-",
            BattleEffecType.Speed => "",
            _ => LocalizationController.Localize("perk." + EffecType.ToString().ToLowerInvariant()),
        };

    public void ShowEffect(float value)
    {
        // Speed matches neither branch and keeps the colour that the label already has.
        if (EffecType is BattleEffecType.Stun or BattleEffecType.Burn or BattleEffecType.Crit)
            Text.Colour = NegativeColor;
        else if (EffecType != BattleEffecType.Speed)
            Text.Colour = PositiveColor;
        // Zero or less leaves only the prefix, as for a perk without an amount.
        Float($"{Prefix} {(value > 0 ? Utils.ShortStringAfter1K(value, default) : "")}", RiseTime);
        // Comes after Float, because the width depends on the new text: 80 wide puts the icon at
        // -40.
        Icon.Offset = Icon.Offset with { X = -Text.PreferredWidth / 2 };
    }
}
