/*
 * Splits a number of seconds into units and joins the localised parts with blanks. CreateTimeText
 * does the splitting and choosing, and AddTimeText writes one number with its unit; the long form
 * differs only in the texts for minutes and seconds.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// How durations are written: 1d 2h, 5m 30s. A blank between a number and its unit belongs to the unit's text.
/// </summary>
public static class TimeFormatter
{
    public const int MINUTE = 60;
    public const int HOUR = 3600;
    public const int DAY = 86400;
    private const string DayLocID = "days";
    private const string HourLocID = "hours";
    private const string MinLocID = "minutes";
    private const string SecLocID = "seconds";
    private const string MinLongLocID = "longminutes";
    private const string SecLongLocID = "longseconds";

    /// <summary>The largest unit that a duration is split into.</summary>
    public enum TimeType
    {
        Days,
        Hours,
        Minutes,
        Seconds,
    }

    public static string CreateLongTimeText(long seconds, TimeType timeType, bool showSeconds, int limitElements) =>
        CreateTimeText(seconds, timeType, showSeconds, limitElements, false);

    /// <summary>
    /// Minutes are never shown together with days, and seconds beside days or hours only if asked for.
    /// </summary>
    public static string CreateTimeText(
        long seconds,
        TimeType timeType,
        bool showSeconds,
        int limitElements,
        bool useShortLoc
    )
    {
        long days = 0,
            hours = 0,
            minutes = 0,
            rest = seconds;
        // A unit above the chosen one stays 0 and its share falls to the next: 90000 seconds are 1
        // day and 1 hour from Days on, but 25 hours from Hours on.
        if (timeType == TimeType.Days)
            (days, rest) = Math.DivRem(rest, DAY);
        if (timeType is TimeType.Days or TimeType.Hours)
            (hours, rest) = Math.DivRem(rest, HOUR);
        if (timeType is TimeType.Days or TimeType.Hours or TimeType.Minutes)
            (minutes, rest) = Math.DivRem(rest, MINUTE);

        var parts = new List<string>(4);
        if (days > 0)
            parts.Add(AddTimeText(days, TimeType.Days, useShortLoc));
        if (hours > 0)
            parts.Add(AddTimeText(hours, TimeType.Hours, useShortLoc));
        if (days == 0 && minutes > 0)
            parts.Add(AddTimeText(minutes, TimeType.Minutes, useShortLoc));
        // Zero seconds are written only if nothing else was, so 0 still gives a text while 3600 is
        // just one hour. Days and hours without showSeconds suppress them: 3605 is one hour too.
        if ((rest > 0 || parts.Count == 0) && (days + hours == 0 || showSeconds))
            parts.Add(AddTimeText(rest, TimeType.Seconds, useShortLoc));
        // The limit cuts the smallest units off without rounding: 1 day 23 hours limited to 1 is 1
        // day. Zero or less means no limit.
        return string.Join(' ', limitElements > 0 ? parts.Take(limitElements) : parts).Trim();
    }

    /// <summary>
    /// The short form matters for minutes and seconds only; days and hours have a single text each.
    /// </summary>
    public static string AddTimeText(long timeValue, TimeType timeType, bool useShortLocId) =>
        timeValue.ToString(CultureInfo.InvariantCulture)
        + LocalizationController.Localize(
            timeType switch
            {
                TimeType.Days => DayLocID,
                TimeType.Hours => HourLocID,
                TimeType.Minutes => useShortLocId ? MinLocID : MinLongLocID,
                _ => useShortLocId ? SecLocID : SecLongLocID,
            }
        );
}
