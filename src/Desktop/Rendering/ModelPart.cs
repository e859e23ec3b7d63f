/*
 * Uploads one set of vertices and indices into buffers that aren't meant to change, and ties such
 * buffers to instance data in a vertex array. The static Join also serves buffers that belong to
 * others.
 */
using Raylib_cs;

namespace Desktop;

internal sealed unsafe class ModelPart
{
    private const int Floats = 0x1406;
    private const int Bytes = 0x1401;
    private readonly uint _vertices;
    private readonly uint _indices;
    public int Count { get; }

    public ModelPart(Vertex[] vertices, ushort[] indices)
    {
        Count = indices.Length;
        fixed (Vertex* first = vertices)
            _vertices = Rlgl.LoadVertexBuffer(first, vertices.Length * sizeof(Vertex), false);
        fixed (ushort* first = indices)
            _indices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
    }

    public void Unload()
    {
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
    }

    /// <summary>
    /// Each call makes a new vertex array, which the caller has to unload; Unload frees just the
    /// two buffers.
    /// </summary>
    public uint Join(uint instances) => Join(_vertices, _indices, instances);

    /// <summary>The vertex array through which these buffers are drawn; there may be no owners.</summary>
    public static uint Join(uint vertices, uint indices, uint instances, uint owners = 0)
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        // An attribute remembers the buffer bound when it is described, so each buffer is bound
        // before its own attributes.
        Rlgl.EnableVertexBuffer(vertices);
        Describe(0, 3, Floats, sizeof(Vertex), 0);
        Describe(2, 3, Floats, sizeof(Vertex), 12);
        Describe(3, 4, Bytes, sizeof(Vertex), 24);
        Describe(1, 2, Floats, sizeof(Vertex), 28);
        Rlgl.EnableVertexBuffer(instances);
        for (uint i = 0; i < 5; i++)
        {
            Describe(4 + i, 4, Floats, sizeof(Instance), (int)i * 16);
            // Moves on once per instance instead of once per vertex. Owners below have no divisor,
            // so each vertex reads its own.
            Rlgl.SetVertexAttributeDivisor(4 + i, 1);
        }
        if (owners > 0)
        {
            Rlgl.EnableVertexBuffer(owners);
            Describe(9, 1, Floats, sizeof(float), 0);
        }
        // Bound while the array is still enabled, since the array records its index buffer.
        Rlgl.EnableVertexBufferElement(indices);
        Rlgl.DisableVertexArray();
        return array;

        static void Describe(uint place, int numbers, int type, int stride, int offset)
        {
            // Bytes are normalised, so they reach the shader as fractions; floats pass unchanged.
            Rlgl.SetVertexAttribute(place, numbers, type, type == Bytes, stride, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }
}
