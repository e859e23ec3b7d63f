namespace Game;

/// <summary>
/// What a run with a clock that was ahead leaves behind: ends that lie weeks away, and days that haven't come yet.
/// </summary>
public static class SavedMoments
{
    /// <summary>Cuts it to the most that it can lie ahead, once and for all. A day that was seen can't lie ahead.</summary>
    public static void Limit(this DbValue<GameTimestamp?> saved, float seconds)
    {
        var moment = saved.Value;
        if (TryLimit(ref moment, seconds))
            saved.Save(moment);
    }

    /// <summary>For a moment in a record, which its owner saves when this is true.</summary>
    public static bool TryLimit(ref GameTimestamp? moment, float seconds)
    {
        if (moment?.ClampFromNow((long)seconds) is not { } near || near == moment)
            return false;
        moment = near;
        return true;
    }
}
