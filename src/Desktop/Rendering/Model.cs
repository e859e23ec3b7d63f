/*
 * Turns a mesh into one or more ModelParts, each with its own vertices and 16-bit indices, and
 * measures a sphere around it. A mesh of up to 65000 points becomes one part as it is; a larger
 * one goes through Split, which numbers the vertices anew for each part. Small meshes also keep
 * their arrays in ordinary memory, from which AddIndices appends them to a shared index list.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>A mesh on the graphics card, in parts whose vertices 16 bits can count.</summary>
internal sealed class Model
{
    private const int MostSmall = 600; // vertices that are worth a place among other shapes
    /// <summary>
    /// Split checks this before each triangle, so a part can reach 65003 vertices, still within 16
    /// bits.
    /// </summary>
    private const int MostOfPart = 65000; // vertices

    public List<ModelPart> Parts { get; } = [];
    public Vector3 Middle { get; }
    public float Radius { get; }
    public int Triangles { get; }

    /// <summary>Kept of small ones alone, for a <see cref="DynamicBatch"/>.</summary>
    public (Vertex[] Vertices, ushort[] Indices)? Small { get; }

    public Model(Mesh mesh)
    {
        Triangles = mesh.Triangles.Length / 3;
        // Measure needs a first point. An empty mesh keeps a zero Middle and Radius, and has no
        // parts and no Small.
        if (mesh.Points.Length == 0)
            return;
        (Middle, Radius) = Measure(mesh.Points);
        if (mesh.Points.Length > MostOfPart)
        {
            Split(mesh);
            return;
        }
        var vertices = new Vertex[mesh.Points.Length];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = new(mesh, i);
        var indices = Array.ConvertAll(mesh.Triangles, static index => (ushort)index);
        Parts.Add(new(vertices, indices));
        if (vertices.Length <= MostSmall)
            Small = (vertices, indices);
    }

    /// <summary>Whether together they have so few vertices.</summary>
    public bool IsSmall(int instances, int mostVertices) =>
        Small is { Vertices: var vertices } && vertices.Length * instances <= mostVertices;

    /// <summary>A mirrored thing's triangles would show the wrong side, so they go the other way round.</summary>
    public void AddIndices(List<ushort> to, int firstVertex, bool isMirrored)
    {
        // Requires Small, and firstVertex plus the largest index must not exceed 65535.
        var indices = Small!.Value.Indices;
        int first = to.Count;
        CollectionsMarshal.SetCount(to, first + indices.Length);
        // Taken after SetCount, which may move the list to a larger array.
        var into = CollectionsMarshal.AsSpan(to)[first..];
        for (int i = 0; i < into.Length; i++)
            into[i] = (ushort)(firstVertex + indices[i]);
        // Reversing the whole run turns each triangle round: 0 1 2 3 4 5 becomes 5 4 3 2 1 0. The
        // triangles' order turns too.
        if (isMirrored)
            into.Reverse();
    }

    public void Unload() => Parts.ForEach(static part => part.Unload());

    private static (Vector3 Middle, float Radius) Measure(Vector3[] points)
    {
        Vector3 low = points[0],
            high = low;
        foreach (var point in points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        // The middle of the bounding box, not the mean of the points: x values 0, 1 and 10 give 5.
        var middle = (low + high) / 2;
        float radius = 0;
        foreach (var point in points)
            radius = Math.Max(radius, Vector3.DistanceSquared(point, middle));
        return (middle, MathF.Sqrt(radius));
    }

    private void Split(Mesh mesh)
    {
        var places = new Dictionary<int, ushort>();
        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            if (vertices.Count > MostOfPart)
                Flush();
            for (int corner = i; corner < i + 3; corner++)
            {
                int index = mesh.Triangles[corner];
                // A vertex gets the next free number at its first use in this part; one used by
                // several parts is stored in each.
                if (!places.TryGetValue(index, out var place))
                {
                    places[index] = place = (ushort)vertices.Count;
                    vertices.Add(new(mesh, index));
                }
                indices.Add(place);
            }
        }
        // The last part seldom reaches the limit, so the rest is put away here.
        Flush();

        void Flush()
        {
            if (indices.Count > 0)
                Parts.Add(new([.. vertices], [.. indices]));
            places.Clear();
            vertices.Clear();
            indices.Clear();
        }
    }
}
