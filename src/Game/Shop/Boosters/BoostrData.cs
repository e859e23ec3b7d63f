namespace Game;

/// <summary>A booster's row as its cycle reads it. Times are seconds.</summary>
public sealed class BoostrData(BoostersData row)
{
    public string Id { get; } = row.Type.ToString();
    public BoosterOffersType Type => row.Type;
    public float ActiveTime => row.DurationTimer;

    /// <summary>The pause after every end of a cycle, whether the offer was taken or not.</summary>
    public float CooldownTime => row.RejectCDTimer;
    public float WaitTime => row.OnScreenTimer;
    public float Mod => row.Power;
    public float ModBase => 1;

    /// <summary>Thresholds, whose meaning depends on the kind.</summary>
    public double[] Condition => row.Condition.Intervals;
}
