using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Small things of all shapes, put in their places here instead of on the graphics card, so that one call draws many of them.
/// Filled anew for every picture: a few thousand points cost less than a hundred calls.
/// </summary>
internal sealed unsafe class DynamicBatch
{
    private const int Most = 65000; // points
    private readonly List<Point> _points = [];
    private readonly List<ushort> _order = [];
    private uint _array;
    private uint _pointBuffer;
    private uint _orderBuffer;
    private uint _copy;
    private int _pointRoom;
    private int _orderRoom;

    /// <summary>Where the next thing begins.</summary>
    public int End => _order.Count;

    public void Clear()
    {
        _points.Clear();
        _order.Clear();
    }

    /// <summary>False: it is too large for that, or there is no more room.</summary>
    public bool Takes(Model model, int copies) =>
        model.Few is { Points: var points }
        && points.Length * copies is var all
        && all <= Model.FewPoints
        && _points.Count + all <= Most;

    /// <summary>Its colour, place and how far it has faded go into its points.</summary>
    public void Add(Model model, in Copy copy, bool seeThrough)
    {
        var (points, order) = model.Few!.Value;
        int first = _points.Count,
            corner = _order.Count;
        CollectionsMarshal.SetCount(_points, first + points.Length);
        CollectionsMarshal.SetCount(_order, corner + order.Length);
        var to = CollectionsMarshal.AsSpan(_points)[first..];
        var corners = CollectionsMarshal.AsSpan(_order)[corner..];
        bool tinted = copy.Tint.AsVector3() != Vector3.One;
        float shown = copy.Values.X * copy.Tint.W;
        Vector3 x = copy.X.AsVector3(),
            y = copy.Y.AsVector3(),
            z = copy.Z.AsVector3(),
            place = new(copy.X.W, copy.Y.W, copy.Z.W);
        for (int i = 0; i < to.Length; i++)
        {
            ref readonly var from = ref points[i];
            ref var point = ref to[i];
            point.At = new Vector3(Vector3.Dot(x, from.At), Vector3.Dot(y, from.At), Vector3.Dot(z, from.At)) + place;
            point.Normal = new(Vector3.Dot(x, from.Normal), Vector3.Dot(y, from.Normal), Vector3.Dot(z, from.Normal));
            point.Colour = tinted && from.Colour > 0xFFFFFF ? Tint(from.Colour, copy.Tint) : from.Colour;
            point.Extra = seeThrough ? new(1 - shown * (1 - from.Extra.X), from.Extra.Y) : from.Extra;
        }
        bool mirrored = Vector3.Dot(Vector3.Cross(x, y), z) < 0;
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (ushort)(first + order[mirrored ? ^(i + 1) : i]);
    }

    /// <summary>After the last thing, and before anything is drawn.</summary>
    public void Upload()
    {
        if (_order.Count == 0)
            return;
        if (_points.Count > _pointRoom || _order.Count > _orderRoom)
            Grow();
        Rlgl.EnableVertexArray(_array);
        fixed (Point* first = CollectionsMarshal.AsSpan(_points))
            Rlgl.UpdateVertexBuffer(_pointBuffer, first, _points.Count * sizeof(Point), 0);
        fixed (ushort* first = CollectionsMarshal.AsSpan(_order))
            Rlgl.UpdateVertexBufferElements(_orderBuffer, first, _order.Count * 2, 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int from, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElementsInstanced(from, count, null, 1);
    }

    private void Grow()
    {
        if (_array > 0)
        {
            Rlgl.UnloadVertexArray(_array);
            Rlgl.UnloadVertexBuffer(_pointBuffer);
            Rlgl.UnloadVertexBuffer(_orderBuffer);
        }
        else
        {
            var copy = new Copy(Matrix4x4.Identity, Colour.White, Vector4.One);
            _copy = Rlgl.LoadVertexBuffer(&copy, sizeof(Copy), false);
        }
        _pointRoom = Math.Max(_pointRoom, _points.Count * 3 / 2);
        _orderRoom = Math.Max(_orderRoom, _order.Count * 3 / 2);
        _pointBuffer = Rlgl.LoadVertexBuffer(null, _pointRoom * sizeof(Point), true);
        _orderBuffer = Rlgl.LoadVertexBufferElement(null, _orderRoom * 2, true);
        _array = Part.Join(_pointBuffer, _orderBuffer, _copy);
    }

    /// <summary>Its last byte tells how much of the tint a colour takes.</summary>
    private static uint Tint(uint colour, Vector4 tint)
    {
        float share = (colour >> 24) / 255f;
        return Part(0, tint.X) | Part(8, tint.Y) | Part(16, tint.Z);

        uint Part(int shift, float light) =>
            (uint)Math.Clamp((colour >> shift & 255) * (1 + share * (light - 1)) + 0.5f, 0, 255) << shift;
    }
}
