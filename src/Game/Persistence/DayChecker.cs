using Engine;

namespace Game;

/// <summary>
/// Tells whether a new day has begun. Days are those of network time, so they change at midnight UTC whatever the
/// device's clock says.
/// </summary>
public static class DayChecker
{
    static DayChecker() => Host.Fresh(() => Cheat = false);

    /// <summary>The game follows the device's local clock instead.</summary>
    public static bool Cheat { get; set; }

    /// <summary>From 0 in the last second of a day to 86,400 at midnight.</summary>
    public static long GetSecondsUntilNextDay =>
        (TimeSpan.TicksPerDay - GetNowTime().TimeOfDay.Ticks) / TimeSpan.TicksPerSecond;

    public static DateTime GetNowTime() =>
        Cheat ? Device.Current.Clock.Local : new(GameTime.NetworkTicks, DateTimeKind.Utc);

    public static bool IsNextDay(DateTime now, DateTime previous) => now.Date > previous.Date;

    /// <summary>The clock went back.</summary>
    public static bool IsDateInvalid(DateTime now, DateTime previous) => now.Date < previous.Date;

    public static bool IsNextDayNow(DateTime previous) => IsNextDay(GetNowTime(), previous);

    public static bool IsNextDayNow(GameTimestamp lastGameTimeStamp) =>
        IsNextDayNow(new DateTime(lastGameTimeStamp.NetworkTime));

    /// <summary>The coming midnight, on all three clocks.</summary>
    public static GameTimestamp GetNextDayTimestamp()
    {
        var now = GameTime.Now;
        return now.ShiftTo(new DateTime(now.NetworkTime).AddDays(1).Date);
    }
}
