/*
 * Keeps vertices, and if wanted an owner number for each, in buffers of fixed size on the graphics
 * card, beside an index buffer that can grow. SendIndices compares the list with the copy in _sent
 * and uploads just the range that changed. The vertex array is made together with the index buffer
 * in Grow, so Draw needs an earlier SendIndices with at least one index.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Room on the graphics card for things of all shapes. Their vertices are in their places already, or have owners: the
/// numbers of their things in an <see cref="InstanceTexture"/>.
/// </summary>
internal sealed unsafe class MergedBuffer
{
    private readonly List<ushort> _sent = []; // the indices that it holds
    private readonly uint _vertices;
    private readonly uint _instance;
    private readonly uint _owners; // none: all vertices are in their places already
    private uint _indices;
    private uint _array;
    private int _room; // for indices

    public MergedBuffer(int vertices, bool hasOwners = false)
    {
        var itself = new Instance(Matrix4x4.Identity, Colour.White, Vector4.One);
        _instance = Rlgl.LoadVertexBuffer(&itself, sizeof(Instance), false);
        _vertices = Rlgl.LoadVertexBuffer(null, vertices * sizeof(Vertex), true);
        if (hasOwners)
            _owners = Rlgl.LoadVertexBuffer(null, vertices * sizeof(float), true);
    }

    public void SendVertices(ReadOnlySpan<Vertex> vertices, int place)
    {
        if (vertices.Length > 0)
            Uploads.Vertices(_vertices, vertices, place);
    }

    /// <summary>
    /// Needs a buffer made with hasOwners; otherwise _owners is 0.
    /// </summary>
    public void SendOwners(ReadOnlySpan<float> owners, int place)
    {
        if (owners.Length > 0)
            Uploads.Vertices(_owners, owners, place);
    }

    /// <summary>Sends only the part that differs from the last time.</summary>
    public void SendIndices(List<ushort> indices)
    {
        if (indices.Count > _room)
            Grow(indices.Capacity);
        // Taken after Grow, which empties _sent: a new index buffer holds nothing yet, so the
        // whole list has to count as changed.
        ReadOnlySpan<ushort> wanted = CollectionsMarshal.AsSpan(indices),
            known = CollectionsMarshal.AsSpan(_sent);
        int from = wanted.CommonPrefixLength(known),
            to = wanted.Length;
        // The ends line up only at equal lengths: known 5 6 7 8 and wanted 5 9 7 8 give from 1 and
        // to 2, so one index is sent.
        if (wanted.Length == known.Length)
        {
            while (to > from && wanted[to - 1] == known[to - 1])
                to--;
        }
        // Also true when the list was merely cut short: the card still holds the longer one, and
        // so does _sent.
        if (from == to)
            return;
        Rlgl.EnableVertexArray(_array);
        Uploads.Indices(_indices, wanted[from..to], from);
        Rlgl.DisableVertexArray();
        CollectionsMarshal.SetCount(_sent, wanted.Length);
        wanted.CopyTo(CollectionsMarshal.AsSpan(_sent));
    }

    public void Draw(int from, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElementsInstanced(from, count, null, 1);
    }

    public void Unload()
    {
        DropIndices();
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_instance);
        if (_owners > 0)
            Rlgl.UnloadVertexBuffer(_owners);
    }

    /// <summary>
    /// The vertex array refers to its index buffer, so both are replaced, while the other buffers
    /// stay and are joined again.
    /// </summary>
    private void Grow(int room)
    {
        DropIndices();
        _room = room;
        _indices = Rlgl.LoadVertexBufferElement(null, room * sizeof(ushort), true);
        _array = ModelPart.Join(_vertices, _indices, _instance, _owners);
    }

    private void DropIndices()
    {
        _sent.Clear();
        if (_array == 0)
            return;
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_indices);
    }
}
