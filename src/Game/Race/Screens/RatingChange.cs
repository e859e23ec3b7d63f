/*
 * Shows a change of power as a shortened amount whose colour, picture, sign and inline icon all
 * follow from whether it is below zero.
 */
using Engine;

namespace Game;

/// <summary>By how much a new part would raise or lower the truck's power.</summary>
public sealed class RatingChange : Component
{
    public required Label BattleRateTxt { get; init; }
    public required Image BtnRateImg { get; init; }
    public required Sprite LowSprite { get; init; }
    public required Sprite HightSprite { get; init; }
    public required Colour GreenColor { get; init; }
    public required Colour RedColor { get; init; }

    public void Show(float change)
    {
        // No change counts as a gain and gets a plus. The amount is made absolute because the sign
        // is written by hand below.
        bool isWorse = change < 0;
        string amount = RaceTexts.Short(Math.Abs(change));
        BattleRateTxt.Colour = isWorse ? RedColor : GreenColor;
        BtnRateImg.Sprite = isWorse ? LowSprite : HightSprite;
        BattleRateTxt.Text = isWorse
            ? $"-{amount} <sprite=\"TotalPowerRed\" index=0>"
            : $"+{amount} <sprite=\"TotalPowerGreen\" index=0>";
    }
}
