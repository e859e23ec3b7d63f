/*
 * Computes the income of MinutesCount minutes and shows it. UpdateReward always stores the product
 * but writes the text only while visible; OnShown catches up.
 */
using Engine;

namespace Game;

/// <summary>The income of so many minutes, at once.</summary>
public sealed class TimeSkipOffer : StackableOffer
{
    public required Label MoneyText { get; init; }
    public int ValuteSpriteIndex { get; init; }
    public double Reward { get; set; }
    public int MinutesCount { get; set; } = 1;
    /// <summary>
    /// With 3 owned the caption ends in "3/1".
    /// </summary>
    public override string UseButtonTextPattern => "<sprite=\"stopwatch\" index=0> {0}/1";

    public void SetMinutesCount(int minutes) => MinutesCount = minutes;

    public void UpdateReward(double currentIncome)
    {
        // 30 minutes at 12.5 give 375; fractions stay in Reward, as only the text is floored.
        Reward = MinutesCount * currentIncome;
        if (Node.ActiveInTree)
            Write();
    }

    protected override void OnShown() => Write();

    private void Write()
    {
        MoneyText.Text = $"<sprite=\"Valute\" index={ValuteSpriteIndex}> {Utils.ShortString(Math.Floor(Reward))}";
        SetAdditionalText(TimeFormatter.AddTimeText(MinutesCount, TimeFormatter.TimeType.Minutes, true));
    }
}
