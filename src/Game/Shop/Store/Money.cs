using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>How sums of money are written for the player.</summary>
public static partial class Money
{
    /// <summary>The store's price, with the decimal sign that all other numbers have.</summary>
    public static string Localize(string price) =>
        CentsSign().Replace(price, Device.Current.Numbers.NumberDecimalSeparator);

    /// <summary>The sign before the last two digits; other signs part thousands.</summary>
    [GeneratedRegex(@"(?<=\d)[.,](?=\d\d(?!\d))")]
    private static partial Regex CentsSign();
}
