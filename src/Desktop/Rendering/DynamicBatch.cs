using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Small things of all shapes, put in their places here instead of on the graphics card, so that one call draws many of them.
/// Filled anew for every picture: a few thousand vertices cost less than a hundred calls.
/// </summary>
internal sealed unsafe class DynamicBatch
{
    private const int Most = 65000; // vertices
    private readonly List<Vertex> _vertices = [];
    private readonly List<ushort> _indices = [];
    private uint _array;
    private uint _vertexBuffer;
    private uint _indexBuffer;
    private uint _instance;
    private int _vertexRoom;
    private int _indexRoom;

    /// <summary>Where the next thing begins.</summary>
    public int End => _indices.Count;

    public void Clear()
    {
        _vertices.Clear();
        _indices.Clear();
    }

    /// <summary>False: it is too large for that, or there is no more room.</summary>
    public bool Fits(Model model, int instances) =>
        model.Small is { Vertices: var vertices }
        && vertices.Length * instances is var all
        && all <= Model.MostSmall
        && _vertices.Count + all <= Most;

    /// <summary>Its colour, place and how far it has faded go into its vertices.</summary>
    public void Add(Model model, in Instance instance, bool transparent)
    {
        var (vertices, indices) = model.Small!.Value;
        int firstVertex = _vertices.Count,
            firstIndex = _indices.Count;
        CollectionsMarshal.SetCount(_vertices, firstVertex + vertices.Length);
        CollectionsMarshal.SetCount(_indices, firstIndex + indices.Length);
        var to = CollectionsMarshal.AsSpan(_vertices)[firstVertex..];
        var into = CollectionsMarshal.AsSpan(_indices)[firstIndex..];
        bool tinted = instance.Tint.AsVector3() != Vector3.One;
        float shown = instance.Values.X * instance.Tint.W;
        Vector3 x = instance.X.AsVector3(),
            y = instance.Y.AsVector3(),
            z = instance.Z.AsVector3(),
            place = new(instance.X.W, instance.Y.W, instance.Z.W);
        for (int i = 0; i < to.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            ref var vertex = ref to[i];
            vertex.Position =
                new Vector3(Vector3.Dot(x, from.Position), Vector3.Dot(y, from.Position), Vector3.Dot(z, from.Position))
                + place;
            vertex.Normal = new(Vector3.Dot(x, from.Normal), Vector3.Dot(y, from.Normal), Vector3.Dot(z, from.Normal));
            vertex.Colour = tinted && from.Colour > 0xFFFFFF ? Tint(from.Colour, instance.Tint) : from.Colour;
            vertex.Extra = transparent ? new(1 - shown * (1 - from.Extra.X), from.Extra.Y) : from.Extra;
        }
        bool mirrored = Vector3.Dot(Vector3.Cross(x, y), z) < 0;
        for (int i = 0; i < into.Length; i++)
            into[i] = (ushort)(firstVertex + indices[mirrored ? ^(i + 1) : i]);
    }

    /// <summary>After the last thing, and before anything is drawn.</summary>
    public void Upload()
    {
        if (_indices.Count == 0)
            return;
        if (_vertices.Count > _vertexRoom || _indices.Count > _indexRoom)
            Grow();
        Rlgl.EnableVertexArray(_array);
        fixed (Vertex* first = CollectionsMarshal.AsSpan(_vertices))
            Rlgl.UpdateVertexBuffer(_vertexBuffer, first, _vertices.Count * sizeof(Vertex), 0);
        fixed (ushort* first = CollectionsMarshal.AsSpan(_indices))
            Rlgl.UpdateVertexBufferElements(_indexBuffer, first, _indices.Count * sizeof(ushort), 0);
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
            Rlgl.UnloadVertexBuffer(_vertexBuffer);
            Rlgl.UnloadVertexBuffer(_indexBuffer);
        }
        else
        {
            var itself = new Instance(Matrix4x4.Identity, Colour.White, Vector4.One);
            _instance = Rlgl.LoadVertexBuffer(&itself, sizeof(Instance), false);
        }
        _vertexRoom = Math.Max(_vertexRoom, _vertices.Count * 3 / 2);
        _indexRoom = Math.Max(_indexRoom, _indices.Count * 3 / 2);
        _vertexBuffer = Rlgl.LoadVertexBuffer(null, _vertexRoom * sizeof(Vertex), true);
        _indexBuffer = Rlgl.LoadVertexBufferElement(null, _indexRoom * sizeof(ushort), true);
        _array = ModelPart.Join(_vertexBuffer, _indexBuffer, _instance);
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
