/*
 * Measures driving distances on the road graph of each town, which is read once from an embedded
 * resource. Length looks a pair of zones up in the cache and has Measure search the graph when it
 * is new.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace DataTool.Play;

/// <summary>
/// How far cars drive between the zones of each town: by the way with the fewest nodes, as they do in the game.
/// </summary>
internal static class Roads
{
    /// <summary>
    /// The direction is part of the key, as Measure treats the two ends differently.
    /// </summary>
    private static readonly ConcurrentDictionary<(int Town, string From, string To), double> Known = [];
    private static readonly JsonElement[] Towns = Read();

    /// <summary>
    /// Towns count from 1; numbers beyond the last town use its map.
    /// </summary>
    public static double Length(int town, string from, string to) =>
        Known.GetOrAdd(
            (town, from, to),
            static way => Measure(Towns[Math.Min(way.Town, Towns.Length) - 1], way.From, way.To)
        );

    private static double Measure(JsonElement town, string from, string to)
    {
        JsonElement nodes = town.GetProperty("nodes"),
            zones = town.GetProperty("zones");
        // The way starts at the first node of the zone but may end at any node of the other.
        string start = zones.GetProperty(from)[0].GetString()!;
        var ends = zones.GetProperty(to).EnumerateArray().Select(node => node.GetString()!).ToHashSet();
        var driven = new Dictionary<string, double> { [start] = 0 };
        var next = new Queue<string>([start]);
        while (next.TryDequeue(out string? at))
        {
            if (ends.Contains(at))
                return driven[at];
            var node = nodes.GetProperty(at);
            foreach (string neighbour in node[3].EnumerateArray().Select(one => one.GetString()!))
            {
                var other = nodes.GetProperty(neighbour);
                // A node keeps the length of the way that reached it first, which has the fewest
                // nodes though not always the fewest metres.
                if (
                    driven.TryAdd(
                        neighbour,
                        driven[at]
                            + Math.Sqrt(
                                Math.Pow(other[0].GetDouble() - node[0].GetDouble(), 2)
                                    + Math.Pow(other[1].GetDouble() - node[1].GetDouble(), 2)
                            )
                    )
                )
                    next.Enqueue(neighbour);
            }
        }
        throw new InvalidOperationException($"No way leads from {from} to {to}.");
    }

    private static JsonElement[] Read()
    {
        using var file = typeof(Roads).Assembly.GetManifestResourceStream("towns")!;
        // The document stays undisposed because the elements kept in Towns read from it.
        return [.. JsonDocument.Parse(file).RootElement.GetProperty("cities").EnumerateArray()];
    }
}
