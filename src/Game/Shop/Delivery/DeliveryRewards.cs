/*
 * Holds the reward names and reads the values beside them, which are either an amount or the name
 * of a box. AmountOf tells the two apart by parsing, and the Written pair turns the result into a
 * label.
 */
using System.Globalization;

namespace Game;

/// <summary>The words by which the delivery's tables name their rewards.</summary>
public static class DeliveryRewards
{
    /// <summary>
    /// These are matched exactly, case included, so they must stay equal to the words in the
    /// tables.
    /// </summary>
    public const string Hard = "Hard";
    public const string Soft = "Soft";
    public const string TruckParts = "TruckParts";
    public const string CoinsManager = "CoinsManager";
    public const string AdSkipTicket = "AdSkipTicket";
    public const string Lootbox = "Lootbox";
    public const string GarageLootbox = "GarageLootbox";
    public const string CardManagersSales = "CardManagersSales";
    public const string CardManagersProduction = "CardManagersProduction";

    /// <summary>Nothing where the value names a box.</summary>
    public static double? AmountOf(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out double amount) ? amount : null;

    public static string Written(double amount) => "x" + Utils.ShortString(amount);

    /// <summary>
    /// A box name counts as one, so it is written like the value "1".
    /// </summary>
    public static string Written(string value) => Written(AmountOf(value) ?? 1);
}
