using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Content;

/// <summary>
/// Makes a model that was built for the distance round from close by: its edges are bent after the normals at their
/// ends. Flat faces stay as they are, and sharp edges sharp.
/// </summary>
public sealed class Tessellation
{
    private const float Smooth = 0.97f; // cosine between the normals of two faces that look like one
    private const int MostRounds = 2; // each makes up to four triangles of one

    private readonly int[] _triangles;
    private readonly int[] _places; // of the points: faces that meet at one must bend alike, or gaps open
    private readonly Dictionary<(int, int), Edge> _edges;
    private readonly Dictionary<(int, int), int> _middles = []; // between two points
    private readonly List<Vector3> _points;
    private readonly List<Vector3> _normals;
    private readonly List<uint> _colours;
    private readonly List<Vector2> _extra;
    private readonly List<int> _divided;
    private readonly float _straight;

    private Tessellation(Mesh mesh, float straight)
    {
        _straight = straight;
        _triangles = mesh.Triangles;
        _places = Places(mesh.Points);
        _edges = new(_triangles.Length / 2);
        _points = [.. mesh.Points];
        _normals = [.. mesh.Normals];
        _colours = [.. mesh.Colours];
        _extra = [.. mesh.Extra];
        _divided = new(4 * _triangles.Length);
    }

    /// <summary>Until its edges run no more than so many metres beside their curves.</summary>
    public static Mesh Refine(Mesh mesh, float straight)
    {
        for (int round = 0; round < MostRounds; round++)
            mesh = new Tessellation(mesh, straight).Divide();
        return mesh;
    }

    private static int[] Places(Vector3[] points)
    {
        const float perMetre = 2000;
        var found = new Dictionary<(int, int, int), int>(points.Length);
        return Array.ConvertAll(
            points,
            point =>
            {
                var place = Vector3.Round(perMetre * point);
                var key = ((int)place.X, (int)place.Y, (int)place.Z);
                found.TryAdd(key, found.Count);
                return found[key];
            }
        );
    }

    private Mesh Divide()
    {
        for (int i = 0; i < _triangles.Length; i += 3)
        {
            for (int corner = 0; corner < 3; corner++)
                Note(_triangles[i + corner], _triangles[i + (corner + 1) % 3]);
        }
        for (int i = 0; i < _triangles.Length; i += 3)
            Divide(_triangles[i], _triangles[i + 1], _triangles[i + 2]);
        return new([.. _points], [.. _normals], [.. _colours], [.. _extra], [.. _divided]);
    }

    private void Note(int from, int to)
    {
        if (_places[from] > _places[to])
            (from, to) = (to, from);
        ref var edge = ref CollectionsMarshal.GetValueRefOrAddDefault(
            _edges,
            (_places[from], _places[to]),
            out bool isKnown
        );
        if (!isKnown)
            edge = new(_normals[from], _normals[to], _normals[from], _normals[to]);
        else if (Vector3.Dot(edge.From, _normals[from]) < Smooth || Vector3.Dot(edge.To, _normals[to]) < Smooth)
            edge = edge with { OtherFrom = _normals[from], OtherTo = _normals[to] };
    }

    private void Divide(int a, int b, int c)
    {
        Span<int> outline = [Middle(a, b), b, Middle(b, c), c, Middle(c, a), a];
        if (outline is [>= 0, _, >= 0, _, >= 0, _])
        {
            _divided.AddRange([a, outline[0], outline[4], outline[0], b, outline[2], outline[4], outline[2], c]);
            _divided.AddRange([outline[0], outline[2], outline[4]]);
            return;
        }
        int first =
            outline[0] >= 0 ? 0
            : outline[2] >= 0 ? 2
            : outline[4] >= 0 ? 4
            : 5;
        int before = -1;
        for (int i = 1; i < outline.Length; i++)
        {
            int next = outline[(first + i) % outline.Length];
            if (next < 0)
                continue;
            if (before >= 0)
                _divided.AddRange([outline[first], before, next]);
            before = next;
        }
    }

    /// <summary>The point between two others, or -1 where the edge is as good as straight.</summary>
    private int Middle(int a, int b)
    {
        if (_places[a] > _places[b])
            (a, b) = (b, a);
        if (_middles.TryGetValue((a, b), out int known))
            return known;
        var edge = _edges[(_places[a], _places[b])];
        var bend = edge.Bend(_points[b] - _points[a]);
        if (bend.Length() < _straight)
            return _middles[(a, b)] = -1;
        _points.Add((_points[a] + _points[b]) / 2 + bend);
        _normals.Add(Vector3.Normalize(edge.IsSharp ? _normals[a] + _normals[b] : edge.Sum));
        _colours.Add(_colours[a] & 0xFF000000 | MeshBuilder.Mix(_colours[a], _colours[b], 0.5f));
        if (_extra.Count > 0)
            _extra.Add((_extra[a] + _extra[b]) / 2);
        return _middles[(a, b)] = _points.Count - 1;
    }

    /// <summary>The normals at both ends: of one face, and of another that looks elsewhere, if there is any.</summary>
    private readonly record struct Edge(Vector3 From, Vector3 To, Vector3 OtherFrom, Vector3 OtherTo)
    {
        public bool IsSharp => Vector3.Dot(From, OtherFrom) < Smooth && Vector3.Dot(To, OtherTo) < Smooth;
        public Vector3 Sum => From + OtherFrom + To + OtherTo;

        /// <summary>From the middle of the straight way to that of the curve.</summary>
        public Vector3 Bend(Vector3 way) => (Along(way, From, OtherFrom) - Along(way, To, OtherTo)) / 8;

        /// <summary>How the curve runs through an end where these two faces meet.</summary>
        private static Vector3 Along(Vector3 way, Vector3 normal, Vector3 other)
        {
            if (Vector3.Dot(normal, other) > Smooth)
                return way - Vector3.Dot(way, normal) * normal;
            var crease = Vector3.Cross(normal, other);
            float length = crease.LengthSquared();
            return length < 1e-4f ? way : Vector3.Dot(way, crease) / length * crease;
        }
    }
}
