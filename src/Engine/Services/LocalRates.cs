/*
 * Quotes any pair from one table of dollar values, and posts the answer to the main thread instead
 * of calling back inside Ask.
 */
namespace Engine;

/// <summary>Fixed rates: no money changes hands, so near enough will do.</summary>
public sealed class LocalRates : IRates
{
    private static readonly Dictionary<string, decimal> Dollars = new()
    {
        ["USD"] = 1,
        ["EUR"] = 1.08m,
        ["GBP"] = 1.27m,
        ["CHF"] = 1.12m,
        ["BRL"] = 0.18m,
        ["MXN"] = 0.055m,
        ["RUB"] = 0.011m,
    };

    public bool HasQuotes { get; set; } = true;

    public string? Normalize(string code)
    {
        string upper = code.ToUpperInvariant();
        return Dollars.ContainsKey(upper) ? upper : null;
    }

    public void Ask(string from, string to, Action<decimal?> answer)
    {
        decimal? rate = null;
        // Codes must be in upper case here, as Normalize returns them; an unknown one leaves null.
        // EUR to GBP is 1.08 / 1.27, about 0.85.
        if (HasQuotes && Dollars.TryGetValue(from, out decimal source) && Dollars.TryGetValue(to, out decimal target))
            rate = source / target;
        MainThread.Post(() => answer(rate));
    }
}
