namespace Bench;

/// <summary>Finds the classes of a kind, so that a new one is a file and no line in a list.</summary>
internal static class Discovery
{
    /// <summary>One of each, by name.</summary>
    public static T[] All<T>(params object[] arguments) =>
        [
            .. typeof(Discovery)
                .Assembly.GetTypes()
                .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
                .OrderBy(type => type.Name, StringComparer.Ordinal)
                .Select(type => (T)Activator.CreateInstance(type, arguments)!),
        ];
}
