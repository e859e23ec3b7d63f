namespace Engine;

/// <summary>What one currency is worth in another.</summary>
public interface IRates
{
    /// <summary>The code as the service writes it; null for a currency that it doesn't know.</summary>
    string? Normalize(string code);

    /// <summary>Answers later, on the main thread; with null if there is no quote.</summary>
    void Ask(string from, string to, Action<decimal?> answer);
}
