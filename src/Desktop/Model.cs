/*
 * Turns a mesh into buffers on the graphics card and measures it. The constructor does all the
 * work: bounds first, then either one part with the mesh's own indexes or, for big meshes, several
 * parts with indexes of their own. Indexes are 16 bits wide, which is why a part's points are
 * limited.
 */
using System.Numerics;
using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>A mesh on the graphics card, in parts of 65,535 points at most.</summary>
internal sealed class Model
{
    public const int FewPoints = 600; // are worth a place in a dynamicBatch
    /// <summary>
    /// Checked before a triangle, which adds three points at most: a part ends with 65,002 or
    /// 65,003 points at the utmost, still within a ushort.
    /// </summary>
    private const int Most = 65000; // points in one part

    public List<Part> Parts { get; } = [];
    public Vector3 Middle { get; }
    public float Radius { get; }
    public int Triangles { get; }

    /// <summary>Kept of small ones alone, for a <see cref="DynamicBatch"/>.</summary>
    public (Point[] Points, ushort[] Order)? Few { get; }

    public Model(Mesh mesh)
    {
        Triangles = mesh.Triangles.Length / 3;
        // An empty mesh has no parts, no Few, and a radius of 0 around the origin.
        if (mesh.Points.Length == 0)
            return;
        Vector3 low = mesh.Points[0],
            high = low;
        foreach (var point in mesh.Points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        // The middle of the bounding box, not the average of the points.
        Middle = (low + high) / 2;
        // Holds the squared distance until the root is taken below.
        foreach (var point in mesh.Points)
            Radius = Math.Max(Radius, Vector3.DistanceSquared(point, Middle));
        Radius = MathF.Sqrt(Radius);
        if (mesh.Points.Length <= Most) // nearly all
        {
            var all = new Point[mesh.Points.Length];
            for (int i = 0; i < all.Length; i++)
                all[i] = new(
                    mesh.Points[i],
                    mesh.Normals[i],
                    mesh.Colours[i],
                    mesh.Extra.Length > 0 ? mesh.Extra[i] : default
                );
            // The cast loses nothing, as indexes stay below 65,000 here.
            var order = Array.ConvertAll(mesh.Triangles, static index => (ushort)index);
            Parts.Add(new(all, order));
            if (all.Length <= FewPoints)
                Few = (all, order);
            return;
        }
        // From an index in the mesh to its place in the current part. Corners that share a point
        // within a part share its copy; a point used by two parts is stored in both.
        var places = new Dictionary<int, ushort>();
        var points = new List<Point>();
        var corners = new List<ushort>();
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            if (points.Count > Most)
                Flush();
            for (int corner = i; corner < i + 3; corner++)
            {
                int index = mesh.Triangles[corner];
                if (!places.TryGetValue(index, out var place))
                {
                    places[index] = place = (ushort)points.Count;
                    points.Add(
                        new(
                            mesh.Points[index],
                            mesh.Normals[index],
                            mesh.Colours[index],
                            mesh.Extra.Length > 0 ? mesh.Extra[index] : default
                        )
                    );
                }
                corners.Add(place);
            }
        }
        Flush();

        void Flush()
        {
            if (corners.Count > 0)
                Parts.Add(new([.. points], [.. corners]));
            // Places count from 0 again in the next part, so all three must be emptied together.
            places.Clear();
            points.Clear();
            corners.Clear();
        }
    }
}
