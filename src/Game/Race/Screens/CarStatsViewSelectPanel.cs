/*
 * Puts an arrow in front of the value that the base class writes. The arrow is remembered, not
 * drawn at once, so IsBigger or ResetArrows has to be called before SetStats to show in the text.
 */
using Engine;

namespace Game;

/// <summary>A stat of a part that is compared with another: an arrow tells which is better.</summary>
public sealed class CarStatsViewSelectPanel : CarStatsViewMainPanel
{
    private const string GreenArrow = "<sprite=\"StatArrowGreen\" index=0>";
    private const string RedArrow = "<sprite=\"StatArrowRed\" index=0>";
    /// <summary>
    /// Empty until IsBigger or ResetArrows runs, so a value set before that has no arrow.
    /// </summary>
    private string _arrow = "";

    public required Image StatBack { get; init; }
    public required Sprite BasicSprite { get; init; }
    public required Sprite AtkSprite { get; init; }
    public required Sprite ResistanceSprite { get; init; }

    public void IsBigger(bool isBigger) => _arrow = (isBigger ? GreenArrow : RedArrow) + " ";

    /// <summary>
    /// Returns to the green arrow, not to no arrow; the label changes only at the next SetStats.
    /// </summary>
    public void ResetArrows() => IsBigger(true);

    public void SetStateType(StatType statType) =>
        StatBack.Sprite = statType switch
        {
            StatType.Attack => AtkSprite,
            StatType.Ressistance => ResistanceSprite,
            _ => BasicSprite,
        };

    public override void SetStats(float value, bool usePercent)
    {
        // The base call replaces the whole text, so the arrow is put in front afterwards and never
        // piles up over repeated calls.
        base.SetStats(value, usePercent);
        StatsValueTxt.Text = _arrow + StatsValueTxt.Text;
    }
}
