using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Knows which colliders are near, so that casts and touches look at few of them: the ground is cut into squares, and
/// whoever moves is sorted in anew when somebody asks.
/// </summary>
internal static class Boxes
{
    private const float Cell = 8;
    private const int Lists = 1024; // squares far apart may share a list
    private const int Widest = 64; // what fills more squares is near to everything
    private const int Crowd = 32; // a list has room for so many from the start: cars that drive on must not make it grow
    private const int AllLayers = -1;
    private const float Slack = 0.01f;
    private static readonly List<Collider>[] Near =
    [
        .. Enumerable.Range(0, Lists).Select(_ => new List<Collider>(Crowd)),
    ];
    private static readonly List<Collider> Wide = [];
    private static readonly List<Collider> Moving = [];
    private static readonly List<Collider> Touching = [];
    private static readonly List<Collider> Hit = [];
    private static readonly Comparison<Collider> OldestFirst = static (a, b) => a._number.CompareTo(b._number);
    private static Vector2 Low = new(float.PositiveInfinity); // all squares that were ever used
    private static Vector2 High = new(float.NegativeInfinity);
    private static int Questions;

    public static void Moved(Node node)
    {
        foreach (var component in node._components)
        {
            if (component is Collider { _shown: true } box)
                Moved(box);
        }
    }

    public static void Moved(Collider box)
    {
        if (box._stale)
            return;
        box._stale = true;
        Moving.Add(box);
    }

    public static void Remove(Collider box)
    {
        if (!box._listed)
            return;
        box._listed = false;
        if (IsWide(box))
        {
            Wide.Remove(box);
            return;
        }
        var (left, front, right, back) = box._cells;
        for (int x = left; x <= right; x++)
        {
            for (int z = front; z <= back; z++)
                Near[List(x, z)].Remove(box);
        }
    }

    /// <summary>
    /// All that overlap this one, itself among them, the oldest first. Good until the next such question.
    /// </summary>
    public static List<Collider> Round(Collider own)
    {
        Ask(Touching);
        var (left, front, right, back) = own._cells;
        if (IsWide(own))
            Find(Shown.Of<Collider>().AsSpan(), own._low, own._high, AllLayers, Touching);
        else
        {
            Find(Wide, own._low, own._high, AllLayers, Touching);
            for (int x = left; x <= right; x++)
            {
                for (int z = front; z <= back; z++)
                    Find(Near[List(x, z)], own._low, own._high, AllLayers, Touching);
            }
        }
        Touching.Sort(OldestFirst);
        return Touching;
    }

    /// <summary>All on those layers that a ray may hit, the oldest first. Good until the next ray.</summary>
    public static List<Collider> Along(Ray ray, float length, int layers)
    {
        Ask(Hit);
        var to = ray.From + ray.Direction * length;
        var low = Vector3.Min(ray.From, to) - new Vector3(Slack);
        var high = Vector3.Max(ray.From, to) + new Vector3(Slack);
        Find(Wide, low, high, layers, Hit);
        Vector2 from = new(ray.From.X, ray.From.Z),
            way = new Vector2(ray.Direction.X, ray.Direction.Z) * length;
        float begin = 0,
            end = 1; // shares of the way that lie over used squares
        Clip(from.X, way.X, Low.X, High.X, ref begin, ref end);
        Clip(from.Y, way.Y, Low.Y, High.Y, ref begin, ref end);
        if (begin <= end)
        {
            Vector2 a = from + way * begin,
                b = from + way * end;
            if (a.X > b.X)
                (a, b) = (b, a);
            int left = Square(a.X),
                right = Square(b.X);
            float slope = b.X - a.X > 1e-4f ? (b.Y - a.Y) / (b.X - a.X) : 0;
            for (int x = left; x <= right; x++) // square by square across, and in each all that the ray passes in depth
            {
                float enter = left == right ? a.Y : a.Y + (Math.Max(x * Cell, a.X) - a.X) * slope,
                    leave = left == right ? b.Y : a.Y + (Math.Min((x + 1) * Cell, b.X) - a.X) * slope;
                int front = Square(Math.Min(enter, leave) - 0.01f),
                    back = Square(Math.Max(enter, leave) + 0.01f);
                for (int z = front; z <= back; z++)
                    Find(Near[List(x, z)], low, high, layers, Hit);
            }
        }
        Hit.Sort(OldestFirst);
        return Hit;
    }

    public static void Reset()
    {
        foreach (var list in Near)
            list.Clear();
        Wide.Clear();
        Moving.Clear();
        Touches.Reset();
        Low = new(float.PositiveInfinity);
        High = new(float.NegativeInfinity);
    }

    private static void Ask(List<Collider> answer)
    {
        answer.Clear();
        Questions++;
        foreach (var box in Moving)
        {
            box._stale = false;
            Remove(box);
            if (box._shown)
                Put(box);
        }
        Moving.Clear();
    }

    private static void Put(Collider box)
    {
        var place = box.Node.World; // and so the node tells of its next move
        Vector3 half = box.Size / 2,
            middle = Vector3.Transform(box.Centre, place);
        var reach =
            Vector3.Abs(place.Right() * half.X)
            + Vector3.Abs(place.Up() * half.Y)
            + Vector3.Abs(place.Forward() * half.Z);
        box._low = middle - reach;
        box._high = middle + reach;
        box._listed = true;
        box._back = null;
        box._cells = (Square(box._low.X), Square(box._low.Z), Square(box._high.X), Square(box._high.Z));
        if (IsWide(box))
        {
            Wide.Add(box);
            return;
        }
        var (left, front, right, back) = box._cells;
        for (int x = left; x <= right; x++)
        {
            for (int z = front; z <= back; z++)
                Near[List(x, z)].Add(box);
        }
        Low = Vector2.Min(Low, new(left * Cell, front * Cell));
        High = Vector2.Max(High, new((right + 1) * Cell, (back + 1) * Cell));
    }

    private static void Find(List<Collider> among, Vector3 low, Vector3 high, int layers, List<Collider> into) =>
        Find(CollectionsMarshal.AsSpan(among), low, high, layers, into);

    /// <summary>Those that reach in between two corners and aren't found yet.</summary>
    private static void Find(ReadOnlySpan<Collider> among, Vector3 low, Vector3 high, int layers, List<Collider> into)
    {
        foreach (var box in among)
        {
            if (
                box._asked == Questions
                || !Vector3.LessThanOrEqualAll(box._low, high)
                || !Vector3.LessThanOrEqualAll(low, box._high)
                || (layers >> box.Node.Layer & 1) == 0
            )
                continue;
            box._asked = Questions;
            into.Add(box);
        }
    }

    private static void Clip(float from, float way, float low, float high, ref float begin, ref float end)
    {
        if (way == 0)
        {
            if (from < low || from > high)
                end = -1;
            return;
        }
        float a = (low - from) / way,
            b = (high - from) / way;
        begin = Math.Max(begin, Math.Min(a, b));
        end = Math.Min(end, Math.Max(a, b));
    }

    private static bool IsWide(Collider box) =>
        (box._cells.Right - box._cells.Left + 1L) * (box._cells.Back - box._cells.Front + 1L) > Widest;

    private static int Square(float at) => (int)MathF.Floor(Math.Clamp(at / Cell, -1e6f, 1e6f));

    private static int List(int x, int z) => (x * 31 + z * 1009) & (Lists - 1);
}
