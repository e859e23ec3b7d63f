/*
 * Turns walkable strips into a grid of area bits, and tells where the nearest ground is, whether a
 * straight line stays on it and which corners lead from one point to another. A new strip, or a
 * change in whether one shows, only marks the map as stale; the next Nearest rebuilds it through
 * Refresh. Way asks Nearest for both ends first, so it works on a fresh map, then tries Straight
 * and falls back on Search. Straight and IsGround take the map as it was last built. The searches
 * share static scratch arrays, so only one may run at a time.
 */
using System.Numerics;

namespace Engine;

/// <summary>The map of all shown strips: a flat grid of half units.</summary>
public static class Nav
{
    private const float Cell = 0.5f;
    private static readonly List<Walkable> Known = [];
    /// <summary>
    /// Search fills it, start first, and Way empties it once the corners are taken. It must be
    /// empty before a search, and a count above zero tells Way that one was needed.
    /// </summary>
    private static readonly List<Vector3> Cells = [];
    private static readonly PriorityQueue<int, float> Front = new();
    /// <summary>
    /// Offsets and lengths in cells, not units: Distances walks its own, coarser grid with them.
    /// </summary>
    internal static readonly (int X, int Y, float Cost)[] Steps =
    [
        (1, 0, 1),
        (-1, 0, 1),
        (0, 1, 1),
        (0, -1, 1),
        (1, 1, 1.4142f),
        (1, -1, 1.4142f),
        (-1, 1, 1.4142f),
        (-1, -1, 1.4142f),
    ];
    private static bool Stale;
    private static int Width;
    private static int Depth;
    /// <summary>
    /// Stamp of the current search. A cell counts as visited only where Seen holds this number, so
    /// Seen, Cost and From need no clearing in between.
    /// </summary>
    private static int Searches;
    private static Vector2 Low;
    private static float Height;
    /// <summary>
    /// Area bits of each cell at y * Width + x; 0 is no ground.
    /// </summary>
    private static int[] Map = [];
    private static int[] Seen = [];
    private static int[] From = [];
    private static bool[] Edge = [];
    private static float[] Cost = [];

    /// <summary>Seconds that agents look ahead for one another.</summary>
    public static float LookAhead { get; set; } = 2;

    /// <summary>The nearest walkable point within a radius.</summary>
    public static bool Nearest(Vector3 from, float radius, out Vector3 point, int areas = 1)
    {
        Refresh();
        point = from;
        var at = new Vector2(from.X, from.Z) - Low;
        // Rounded down, not towards zero: a point just outside the low border must not land in
        // cell 0.
        int x = (int)MathF.Floor(at.X / Cell),
            y = (int)MathF.Floor(at.Y / Cell);
        if (Open(x, y, areas))
        {
            point.Y = Height;
            return true;
        }
        float best = radius * radius;
        bool found = false;
        // Square rings of cells, outwards. Nothing in a ring is nearer than (ring - 1) cells, so
        // the search ends once that exceeds the radius or the best find. With a radius of 1, ring
        // 3 (at least 1 away) is still searched and ring 4 (1.5) is not.
        for (
            int ring = 1;
            (ring - 1) * Cell <= radius && !(found && (ring - 1) * Cell * (ring - 1) * Cell > best);
            ring++
        )
        {
            for (int i = -ring; i <= ring; i++)
            {
                // The first and last column are walked whole, the others only at their two ends,
                // so cells inside the ring aren't asked again.
                for (int j = -ring; j <= ring; j += Math.Abs(i) == ring ? 1 : 2 * ring)
                {
                    if (!Open(x + i, y + j, areas))
                        continue;
                    // The nearest point of that cell, kept a hundredth inside it so that rounding
                    // can't put it back into the closed neighbour.
                    var near = Vector2.Clamp(
                        at,
                        new Vector2(x + i + 0.01f, y + j + 0.01f) * Cell,
                        new Vector2(x + i + 0.99f, y + j + 0.99f) * Cell
                    );
                    float distance = Vector2.DistanceSquared(at, near);
                    if (distance > best)
                        continue;
                    best = distance;
                    found = true;
                    point = new(near.X + Low.X, Height, near.Y + Low.Y);
                }
            }
        }
        return found;
    }

    /// <summary>Corners of a short way, the end included.</summary>
    public static bool Way(Vector3 from, Vector3 to, List<Vector3> corners, int areas = 1)
    {
        if (!Nearest(from, 5, out var start, areas) || !Nearest(to, 1, out var end, areas))
            return false;
        if (!Straight(start, end, areas) && !Search(start, end, areas))
            return false;
        // Cleared only now: when there is no way, the caller's list stays as it was.
        corners.Clear();
        if (Cells.Count > 0)
        {
            var last = start;
            for (int i = 1; i < Cells.Count; i++)
            {
                // Drops cells as long as the last corner sees past them. The first one out of
                // sight makes the cell before it the next corner.
                if (Straight(last, Cells[i], areas, clear: true))
                    continue;
                corners.Add(last = Cells[i - 1]);
            }
            Cells.Clear();
        }
        corners.Add(end);
        return true;
    }

    /// <summary>
    /// Doesn't refresh the map, and knows only area 1.
    /// </summary>
    internal static bool IsGround(Vector2 at) => Open((int)((at.X - Low.X) / Cell), (int)((at.Y - Low.Y) / Cell), 1);

    internal static Vector2 GroundNear(Vector2 at, Vector2 otherwise) =>
        Nearest(new(at.X, Height, at.Y), 5, out var ground) ? Footprint.Flat(ground) : otherwise;

    internal static void Add(Walkable strip)
    {
        Known.Add(strip);
        Stale = true;
    }

    internal static void Remove(Walkable strip) => Known.Remove(strip);

    /// <summary>
    /// Only ever sets the flag; Refresh alone clears it, after bringing InMap up to date.
    /// </summary>
    internal static void Check(Walkable strip, bool shown) => Stale |= strip.InMap != shown;

    /// <summary>
    /// Whether there is nothing but ground between two points. Clear: not even an edge, but for the ends.
    /// </summary>
    public static bool Straight(Vector3 from, Vector3 to, int areas = 1, bool clear = false)
    {
        Vector2 a = (new Vector2(from.X, from.Z) - Low) / Cell,
            way = (new Vector2(to.X, to.Z) - Low) / Cell - a;
        // Samples lie at most half a cell apart: 3 units are 6 cells, so 13 steps.
        int steps = (int)(way.Length() * 2) + 1;
        for (int i = 0; i <= steps; i++)
        {
            var at = a + way * i / steps;
            // Edges are forgiven for the first and last seven samples, about 1.5 units, since ways
            // may begin and end beside a border. Under 14 steps (3.25 units) no edge is looked at.
            // Open comes first and keeps the index into Edge within the map.
            if (
                !Open((int)at.X, (int)at.Y, areas)
                || clear && i > 6 && i < steps - 6 && Edge[(int)at.Y * Width + (int)at.X]
            )
                return false;
        }
        return true;
    }

    internal static void Reset()
    {
        Known.Clear();
        Stale = true;
    }

    private static bool Search(Vector3 from, Vector3 to, int areas)
    {
        int Index(Vector3 at) => (int)((at.Z - Low.Y) / Cell) * Width + (int)((at.X - Low.X) / Cell);
        int start = Index(from),
            end = Index(to);
        Searches++;
        Front.Clear();
        Seen[start] = Searches;
        Cost[start] = 0;
        From[start] = start;
        Front.Enqueue(start, 0);
        while (Front.TryDequeue(out int at, out _))
        {
            if (at == end)
                break;
            int x = at % Width,
                y = at / Width;
            foreach (var (dx, dy, length) in Steps)
            {
                // A diagonal step needs both cells beside it open, or the way would cut the corner
                // of a hole.
                if (
                    !Open(x + dx, y + dy, areas)
                    || dx != 0 && dy != 0 && !(Open(x + dx, y, areas) && Open(x, y + dy, areas))
                )
                    continue;
                int next = at + dx + dy * Width;
                // Ground near a border costs three times as much, so it is used where the detour
                // would be longer still.
                float cost = Cost[at] + (Edge[next] ? 3 * length : length);
                if (Seen[next] == Searches && Cost[next] <= cost)
                    continue;
                Seen[next] = Searches;
                Cost[next] = cost;
                From[next] = at;
                // A cell may be queued again when a cheaper way to it turns up; the older entry
                // then finds nothing to improve. The straight distance is the guess for the rest,
                // as no step costs less than its length.
                Front.Enqueue(
                    next,
                    cost + new Vector2(next % Width - end % Width, next / Width - end / Width).Length()
                );
            }
        }
        if (Seen[end] != Searches)
            return false;
        // Walks back from the end. The start's cell is left out, and the exact starting point
        // takes its place.
        for (int at = end; at != start; at = From[at])
            Cells.Add(new((at % Width + 0.5f) * Cell + Low.X, Height, (at / Width + 0.5f) * Cell + Low.Y));
        Cells.Add(from);
        Cells.Reverse();
        return true;
    }

    /// <summary>
    /// The casts turn negative numbers into huge ones, so one comparison checks both borders. One
    /// shared bit is enough, and -1 accepts any area.
    /// </summary>
    private static bool Open(int x, int y, int areas) =>
        (uint)x < (uint)Width && (uint)y < (uint)Depth && (Map[y * Width + x] & areas) != 0;

    private static void Refresh()
    {
        if (!Stale)
            return;
        Stale = false;
        foreach (var strip in Known)
            strip.InMap = strip.Enabled && strip.Node.ActiveInTree;
        var strips = Known.Where(strip => strip.InMap).ToArray();
        var lines = strips
            .Select(strip => strip.Line.Select(strip.Node.ToWorld).Select(at => new Vector2(at.X, at.Z)).ToArray())
            .ToArray();
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = 0; i < strips.Length; i++)
        {
            foreach (var at in lines[i])
            {
                // The whole width, though Paint covers only half of it to each side: an empty
                // margin remains around the ground.
                low = Vector2.Min(low, at - new Vector2(strips[i].Width));
                high = Vector2.Max(high, at + new Vector2(strips[i].Width));
            }
        }
        Low = low;
        Width = 0;
        Depth = 0;
        Height = 0;
        if (strips.Length > 0)
        {
            Width = (int)((high.X - low.X) / Cell) + 1;
            Depth = (int)((high.Y - low.Y) / Cell) + 1;
            Height = strips[0].Node.ToWorld(strips[0].Line[0]).Y;
        }
        Map = new int[Width * Depth];
        Edge = new bool[Width * Depth];
        Seen = new int[Map.Length];
        From = new int[Map.Length];
        Cost = new float[Map.Length];
        Searches = 0;
        // Ground first, holes second, so that a hole wins whatever the order of the strips.
        for (int holes = 0; holes < 2; holes++)
        {
            for (int i = 0; i < lines.Length; i++)
            {
                if (strips[i].Areas == 0 == (holes == 1))
                    Paint(lines[i], strips[i].Width / 2, strips[i].Areas);
            }
        }
        DropScraps(); // until now only holes count as edges
        // Must follow DropScraps, so that ground beside a dropped scrap counts as edge too.
        FindEdges();
    }

    /// <summary>
    /// Bits of ground that holes have cut off would be found by whoever looks for ground, and never reached.
    /// </summary>
    private static void DropScraps()
    {
        const int scrap = 400; // cells
        // Borrowed as the list of the piece's cells, which is also the queue of the fill. Each
        // cell enters once, so it can't overflow.
        int[] piece = From;
        Searches++;
        for (int first = 0; first < Map.Length; first++)
        {
            if (Map[first] == 0 || Seen[first] == Searches)
                continue;
            piece[0] = first;
            Seen[first] = Searches;
            int count = 1;
            bool isCut = false;
            for (int i = 0; i < count; i++)
            {
                // Four neighbours suffice, because Search goes diagonally only where both sides
                // are open.
                foreach (
                    int next in (ReadOnlySpan<int>)[piece[i] - 1, piece[i] + 1, piece[i] - Width, piece[i] + Width]
                )
                {
                    if ((uint)next >= Map.Length)
                        continue;
                    isCut |= Edge[next];
                    if (Map[next] != 0 && Seen[next] != Searches)
                    {
                        piece[count++] = next;
                        Seen[next] = Searches;
                    }
                }
            }
            // Only pieces that touch a hole and have fewer than 400 cells (100 square units) go; a
            // small strip that stands alone stays.
            for (int i = 0; isCut && count < scrap && i < count; i++)
                Map[piece[i]] = 0;
        }
    }

    /// <summary>Cells within one unit of what is no ground: ways keep off them where they can.</summary>
    private static void FindEdges()
    {
        for (int y = 0; y < Depth; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                if (Map[y * Width + x] == 0)
                    continue;
                // Two cells are one unit. What lies beyond the map counts as no ground.
                foreach (var (dx, dy, _) in Steps)
                    Edge[y * Width + x] |= !Open(x + 2 * dx, y + 2 * dy, -1);
            }
        }
    }

    private static void Paint(Vector2[] line, float half, int areas)
    {
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 a = line[i - 1],
                b = line[i],
                way = b - a;
            float length = way.Length();
            // Two equal points have no direction, and dividing by zero would spoil the tests
            // below.
            if (length == 0)
                continue;
            way /= length;
            // Bends get a round cap, which fills the wedge between two straight pieces. Loose ends
            // are cut off square, unless the line closes on its first point.
            bool bendA = i > 1 || line[0] == line[^1],
                bendB = i < line.Length - 1 || line[0] == line[^1];
            Vector2 low = (Vector2.Min(a, b) - new Vector2(half) - Low) / Cell,
                high = (Vector2.Max(a, b) + new Vector2(half) - Low) / Cell;
            for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(Depth - 1, (int)high.Y); y++)
            {
                for (int x = Math.Max(0, (int)low.X); x <= Math.Min(Width - 1, (int)high.X); x++)
                {
                    var at = new Vector2(x + 0.5f, y + 0.5f) * Cell + Low;
                    float along = Vector2.Dot(at - a, way),
                        side = MathF.Abs((at.X - a.X) * way.Y - (at.Y - a.Y) * way.X);
                    if (
                        !(along >= 0 && along <= length && side <= half)
                        && !(bendA && Vector2.Distance(at, a) <= half)
                        && !(bendB && Vector2.Distance(at, b) <= half)
                    )
                        continue;
                    // Overlapping strips add up their areas, 1 and 2 making 3, while a hole wipes
                    // them all.
                    Map[y * Width + x] = areas == 0 ? 0 : Map[y * Width + x] | areas;
                    Edge[y * Width + x] = areas == 0;
                }
            }
        }
    }
}
