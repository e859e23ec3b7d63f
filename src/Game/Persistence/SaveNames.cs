namespace Game;

/// <summary>How save files are called after the full name of the type they hold.</summary>
public static class SaveNames
{
    public const string Ending = ".sa";

    /// <summary>The last part of the name.</summary>
    public static string ShortOf(string collection) => collection[(collection.LastIndexOf('.') + 1)..];

    public static string FileOf(string collection)
    {
        string[] parts = collection.Split('.');
        int from = parts.Length - 1;
        if (parts[from].Contains(']')) // of a generic type, whose arguments have names with dots
        {
            do from--;
            while (from > 0 && !parts[from].Contains('['));
        }
        return "s" + string.Concat(parts[Math.Max(0, from)..]) + Ending;
    }

    /// <summary>What the same file was called in earlier versions.</summary>
    public static string EarlierFileOf(string collection) =>
        "s"
        + ShortOf(collection)[..3]
        + Hash(collection).ToString(System.Globalization.CultureInfo.InvariantCulture)
        + Ending;

    /// <summary>Stays the same for ever, unlike that of the runtime.</summary>
    public static int Hash(string text)
    {
        int even = 5381,
            odd = 5381;
        for (int i = 0; i < text.Length && text[i] != 0; i++)
        {
            if (i % 2 == 0)
                even = unchecked(even * 33) ^ text[i];
            else
                odd = unchecked(odd * 33) ^ text[i];
        }
        return unchecked(even + odd * 1566083941);
    }
}
