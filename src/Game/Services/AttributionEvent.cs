/*
 * Holds one attribution event and renders it twice: Values gives the key and value pairs that are
 * sent, Describe the text for the log. AnalyticsController builds it, then calls both with the
 * same session parameters, which are passed in and not stored here. Revenue and Purchase are set
 * only for purchases, and what is null is left out.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Game;

/// <summary>One event as the attribution service gets it. Parameters keep their order.</summary>
public sealed record AttributionEvent(string Name, string Token, OrderedDictionary<string, string> Parameters)
{
    /// <summary>
    /// The amount is in the currency beside it; nothing is converted here.
    /// </summary>
    public (double Amount, string Currency)? Revenue { get; init; }
    public (string ProductId, string Token)? Purchase { get; init; }

    /// <summary>
    /// The order is fixed: token, parameters, revenue, purchase, session. Keys aren't checked for
    /// duplicates.
    /// </summary>
    public (string Key, object? Value)[] Values(OrderedDictionary<string, string> session)
    {
        List<(string, object?)> values = [("token", Token)];
        foreach (var (key, value) in Parameters)
            values.Add((key, value));
        if (Revenue is { } revenue)
            values.AddRange(("revenue", revenue.Amount), ("currency", revenue.Currency));
        if (Purchase is { } purchase)
            values.AddRange(("product_id", purchase.ProductId), ("purchase_token", purchase.Token));
        // The prefix keeps a session value such as "item" apart from an event parameter of the
        // same name.
        foreach (var (key, value) in session)
            values.Add(("session." + key, value));
        return [.. values];
    }

    /// <summary>The event as the log shows it, a line for each value.</summary>
    public string Describe(OrderedDictionary<string, string> session)
    {
        // The log text leaves out the event's token and the purchase.
        var text = new StringBuilder("[Attribution] ").Append(Name);
        // A value like {"a":1} is logged as \"a\":1, while Values sends it unchanged.
        foreach (var (key, value) in Parameters)
            text.Append("\n  ").Append(Plain(key)).Append(" = ").Append(Plain(value));
        if (Revenue is { } revenue)
            text.Append(
                CultureInfo.InvariantCulture,
                $"\nRevenue: {revenue.Amount}\nCurrency code: {revenue.Currency}"
            );
        text.Append("\nSession parameters:");
        foreach (var (key, value) in session)
            text.Append("\n  ").Append(key).Append(" : ").Append(value);
        return text.ToString();
    }

    /// <summary>What looks like JSON is escaped and loses its braces.</summary>
    private static string Plain(string text) =>
        text.AsSpan().Trim() is ['{', .., '}'] or ['[', .., ']']
            ? JsonEncodedText
                .Encode(text, System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping)
                .Value.Replace("{", "", StringComparison.Ordinal)
                .Replace("}", "", StringComparison.Ordinal)
            : text;
}
