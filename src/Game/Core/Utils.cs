/*
 * Shortens amounts for display and rounds numbers to a few figures. The ShortString family passes
 * its number to FormatShortString, differing in the value from which suffixes begin, in the
 * rounding and in the limit for cutting. Suffixes come from Conversions, filled once and keyed by
 * the power of ten. RoundNumber and Round3dDigitInNumber return numbers, not text, and ScaleLerp
 * is an animation that shares nothing with the rest.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>How amounts are written: 9999, 12.3k, 1.5m, and on through two letters to the end of all numbers.</summary>
public static class Utils
{
    private const double Hundred = 100;
    private const double Ten = 10;
    private const double Thousand = 1000;
    private const double LeastFraction = 0.0499999;
    private const double MostFraction = 0.9500001;
    private static readonly (int, int) NoLimit = (0, 0);
    private static readonly Dictionary<int, string> Conversions = Suffixes();

    public static string ShortString(double number) => FormatShortString(number, 10000, NoLimit, false);

    public static string ShortString(float number) => ShortString((double)number);

    public static string ShortString(int number) => ShortString((double)number);

    public static string ShortStringAfter1K(double number, (int, int) roundIndex) =>
        FormatShortString(number, 1000, roundIndex, false);

    public static string ShortStringAfter1K(float number, (int, int) roundIndex) =>
        ShortStringAfter1K((double)number, roundIndex);

    public static string ShortStringAfter1K(int number, (int, int) roundIndex) =>
        ShortStringAfter1K((double)number, roundIndex);

    /// <summary>
    /// Floored before the comparison, so 9999.9 is written 9999 and doesn't round up to 10000.
    /// </summary>
    public static string ShortStringFloor(double number) => FormatShortString(Math.Floor(number), 10000, NoLimit, true);

    /// <summary>Whole numbers only, whatever the name says.</summary>
    public static string ShortStringWithDot(double number) => FormatShortString(number, 10000, NoLimit, true);

    /// <summary>
    /// Below 1000 the fraction is dropped, 999.9 being 999; from there on ShortString may show one
    /// decimal, as in 1234.5.
    /// </summary>
    public static string ShortStringRoundOrFloorIfLessThanThousand(double number) =>
        number < Thousand ? Math.Floor(number).ToString(CultureInfo.CurrentCulture) : ShortString(number);

    /// <summary>
    /// Writes a number: below the least value plainly, with one decimal at most; from there on thousands and a suffix.
    /// Of the pair only the second number counts: smaller values are cut, not rounded, after their third figure.
    /// </summary>
    public static string FormatShortString(
        double number,
        double minValueToFormat,
        (int, int) roundIndex,
        bool roundString
    )
    {
        // The least value must be 1000 or more: a smaller number that got past this test would
        // keep exponent 0, for which Conversions has no entry. NaN fails the comparison and so
        // reaches its own check below.
        if (number < minValueToFormat)
        {
            if (roundString || !HasFraction(number))
                return Whole(number);
            if (roundIndex == NoLimit || number >= roundIndex.Item2)
                return Decimal(number);
            // Two decimals survive the cut from ten on, three below it, and Decimal then writes
            // one: 12.349 becomes 12.34 and then 12.3.
            double places = number < Ten ? Thousand : Hundred;
            return Decimal(Math.Truncate(number * places) / places);
        }
        if (double.IsPositiveInfinity(number))
            return "+INF";
        if (double.IsNaN(number))
            return "NaN";

        int exponent = 0;
        double group = 1;
        // Finds the largest power of 1000 that isn't above the number: 12345 stops at group 1000
        // and exponent 3, which gives 12.3k. For the largest doubles next becomes infinite, which
        // ends the loop at 306.
        for (double next = Thousand; number >= next; next = group * Ten * Ten * Ten)
        {
            group = next;
            exponent += 3;
        }
        double value = number / group;
        if (roundString)
            value = Math.Round(value, 1);
        // The group stands by now: 999960 is 1000k.
        return (!roundString && HasFraction(value) ? Decimal(value) : Whole(Math.Round(value))) + Conversions[exponent];
    }

    /// <summary>Rounds to three figures and two decimals at most.</summary>
    public static double RoundNumber(double number)
    {
        // Cuts one figure beyond those kept, adds 5 to it and cuts again: 1.2367 goes through
        // 1236, 1241 and 124 to 1.24.
        if (number < Ten)
            return Math.Truncate((Math.Truncate(number * Thousand) + 5) / Ten) / Hundred;
        if (number < Hundred)
            return Math.Truncate((Math.Truncate(number * Hundred) + 5) / Ten) / Ten;
        return Round3dDigitInNumber(number);
    }

    public static double Round3dDigitInNumber(double number)
    {
        // Infinity would drive the unit to infinity as well and come out as NaN.
        if (!double.IsFinite(number))
            return number;
        if (number < Thousand)
        {
            double places =
                number < Ten ? Hundred
                : number < Hundred ? Ten
                : 1;
            return Math.Truncate(number * places + 0.5) / places;
        }
        double unit = 1;
        // Scales the number down to three figures before the decimals are rounded off: 123456
        // stops at unit 1000 and gives 123000.
        while (number / unit >= Thousand)
            unit *= Ten;
        return unit * Math.Truncate(number / unit + 0.5);
    }

    /// <summary>Grows or shrinks a node, slowly at first. To be run by one of the caller's views.</summary>
    public static IEnumerator ScaleLerp(Node target, Vector3 to, float time)
    {
        // Read when the iterator is first advanced, not when the method is called.
        var start = target.LocalScale;
        for (float t = 0; t < 1; t += Clock.Delta / time)
        {
            target.LocalScale = start + (to - start) * Math.Min(t * t, 1);
            yield return null;
        }
        // The last step rarely meets 1 exactly, so the goal is set outright.
        target.LocalScale = to;
    }

    /// <summary>
    /// Decides whether a decimal is worth writing: 12.04 and 12.96 count as whole, 12.3 doesn't.
    /// The remainder of a negative number is negative, so it counts as whole too.
    /// </summary>
    private static bool HasFraction(double number) => number % 1 is > LeastFraction and < MostFraction;

    /// <summary>
    /// A small negative such as -0.4 would otherwise be written as -0.
    /// </summary>
    private static string Whole(double number) =>
        number.ToString("0", CultureInfo.CurrentCulture) is var text && text == "-0" ? "0" : text;

    private static string Decimal(double number) => number.ToString("0.0", Device.Current.Numbers);

    private static Dictionary<int, string> Suffixes()
    {
        var suffixes = new Dictionary<int, string>
        {
            [3] = "k",
            [6] = "m",
            [9] = "b",
            [12] = "t",
        };
        // Runs from aa at 15 through az at 90 and ba at 93 to dt at 306, the highest exponent that
        // a double reaches.
        for (int n = 0; n < 98; n++)
            suffixes[15 + 3 * n] = $"{(char)('a' + n / 26)}{(char)('a' + n % 26)}";
        return suffixes;
    }
}
