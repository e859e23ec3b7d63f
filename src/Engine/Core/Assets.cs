namespace Engine;

/// <summary>Everything seen, heard or read, by path and type. Paths ignore case.</summary>
public static class Assets
{
    private static readonly Dictionary<(string, Type), Func<object>> Makers = [];
    private static readonly Dictionary<(string, Type), object> Made = [];

    /// <summary>Made on first use and kept. The same path and type twice is an error.</summary>
    public static void Add<T>(string path, Func<T> make)
        where T : class => Makers.Add((path.ToLowerInvariant(), typeof(T)), make);

    /// <summary>Nothing when there is none.</summary>
    public static T? Load<T>(string path)
        where T : class => (T?)Load(path, typeof(T));

    /// <summary>What must be there. Its absence throws.</summary>
    public static T Require<T>(string path)
        where T : class =>
        Load<T>(path) ?? throw new InvalidOperationException($"There is no {typeof(T).Name} at {path}");

    public static object? Load(string path, Type type)
    {
        var key = (path.ToLowerInvariant(), type);
        if (!Made.TryGetValue(key, out var asset) && Makers.TryGetValue(key, out var make))
            Made[key] = asset = make();
        return asset;
    }

    /// <summary>All of that type below a folder, in the order in which they were added.</summary>
    public static IReadOnlyList<T> LoadAll<T>(string folder)
        where T : class =>
        [
            .. Makers
                .Keys.Where(key => key.Item2 == typeof(T) && key.Item1.StartsWith(folder.ToLowerInvariant() + "/"))
                .Select(key => Load<T>(key.Item1)!),
        ];

    internal static void Reset()
    {
        Makers.Clear();
        Made.Clear();
    }
}
