using System.Numerics;
using Engine;

namespace Game;

/// <summary>Finds the way with the fewest nodes, and remembers it for each start node and zone.</summary>
public sealed class PathController : IPathController, IGetControllers, IInit
{
    private readonly List<IPathZone> _zones = [];
    private IPathZoneHolder[] _holders = [];
    private readonly Dictionary<(PathNode, IPathZone), NodePath> _cache = [];

    public void GetControllers(IGetController getHolder) => _holders = getHolder.GetControllers<IPathZoneHolder>();

    public void Init()
    {
        foreach (var holder in _holders)
            _zones.AddRange(holder.GetAllPathZones());
    }

    public IPathZone? GetZoneById(string? id) => id is null ? null : _zones.Find(zone => zone.PathZoneId == id);

    public NodePath? GetPath(BaseCar car, IPathZone from, IPathZone to)
    {
        PathNode? start = null;
        float best = float.PositiveInfinity;
        foreach (var node in from.PathNodes)
        {
            float distance = Vector3.Distance(car.Position, node.Node.Position);
            if (distance < best)
            {
                start = node;
                best = distance;
            }
        }
        if (start is null)
            return null;
        if (_cache.TryGetValue((start, to), out var known))
            return known;
        var path = Search(start, to.PathNodes);
        if (path is null)
            Log.Error($"COULDN'T FIND A PATH FROM {from.PathZoneId} to {to.PathZoneId}");
        else
            _cache[(start, to)] = path;
        return path;
    }

    public NodePath? GetPath(PathNode from, PathNode to) => Search(from, [to]);

    /// <summary>
    /// The front is a row of slots: a freed slot is used again first, and among equal costs the first slot wins.
    /// </summary>
    private static NodePath? Search(PathNode start, PathNode[] ends)
    {
        if (ends.Contains(start))
            return new([]);
        var cameFrom = new Dictionary<PathNode, PathNode> { [start] = start }; // every edge costs 1, so who has been reached was reached by the shortest way
        var slots = new List<(PathNode? Node, int Cost)> { (start, 0) };
        var free = new Stack<int>();
        for (int low = 0; Next(slots, low) is >= 0 and var best; )
        {
            (var at, low) = slots[best];
            slots[best] = default;
            free.Push(best);
            if (ends.Contains(at!))
                return Build(start, at!, cameFrom);
            foreach (var next in at!.Neighbours)
            {
                if (next is null || !cameFrom.TryAdd(next, at))
                    continue;
                if (free.TryPop(out int slot))
                    slots[slot] = (next, low + 1);
                else
                    slots.Add((next, low + 1));
            }
        }
        return null;
    }

    /// <summary>The first slot with the smallest cost, or -1. None is below the last one taken.</summary>
    private static int Next(List<(PathNode? Node, int Cost)> slots, int low)
    {
        int best = -1;
        for (int i = 0; i < slots.Count; i++)
        {
            if (slots[i].Node is null || best >= 0 && slots[i].Cost >= slots[best].Cost)
                continue;
            best = i;
            if (slots[i].Cost == low)
                break;
        }
        return best;
    }

    private static NodePath Build(PathNode start, PathNode at, Dictionary<PathNode, PathNode> cameFrom)
    {
        var nodes = new List<Vector3?>();
        for (; ; at = cameFrom[at])
        {
            at.Init();
            nodes.Add(at.Node.Position);
            if (at == start)
                break;
        }
        nodes.Reverse();
        if (nodes.Count > 1)
            nodes.RemoveAt(0);
        return new(nodes);
    }
}
