/*
 * Refines small meshes with Tessellation.Refine and measures the result: a ball gets closer to
 * round, a box keeps its triangles, and a tin stays closed along its rim. Middles measures how far
 * the middle of each triangle lies from the origin, and Place turns points into whole thousandths
 * that can be compared exactly.
 */
using System.Numerics;
using Content;
using Engine;
using Xunit;

namespace Tests.Content;

public sealed class TessellationTests
{
    private const float Close = 0.01f;

    [Fact]
    public void BallsGetRound()
    {
        var ball = MeshBuilder.Build(shapes => shapes.At(default, new(20, 0, 0)).Ball(default, 1, 1, 0, 0xFFFFFF));
        var finer = Tessellation.Refine(ball, Close);
        // A flat triangle cuts below the round surface, so its middle shows how coarse the ball
        // is. This only works because the ball has radius 1 and sits at the origin.
        Assert.InRange(Middles(ball).Min(), 0, 0.9f);
        Assert.InRange(Middles(finer).Min(), 0.97f, 1);
        Assert.InRange(finer.Points.Max(point => point.Length()), 1, 1.01f);
    }

    [Fact]
    public void BoxesStayAsTheyAre()
    {
        var box = MeshBuilder.Build(shapes => shapes.Box(default, new(1, 2, 3), 0xFFFFFF));
        // Equal index lists mean that no triangle was split.
        Assert.Equal(box.Triangles, Tessellation.Refine(box, Close).Triangles);
    }

    /// <summary>The rim belongs to the round wall and to the flat lid, whose normals know nothing of a curve.</summary>
    [Fact]
    public void NoGapOpensAlongASharpEdge()
    {
        var tin = MeshBuilder.Build(shapes => shapes.Turned(8, (0, 0, 0), (1, 0, 0), (1, 1, 0), (0, 1, 0)));
        var finer = Tessellation.Refine(tin, Close);
        var sides = finer
            .Triangles.Chunk(3)
            .SelectMany(corners =>
                new[] { (corners[0], corners[1]), (corners[1], corners[2]), (corners[2], corners[0]) }
            )
            .Select(side => (Place(finer, side.Item1), Place(finer, side.Item2)))
            .ToHashSet();
        // Neighbours run along a shared side in opposite directions. If only one of them were
        // split there, its halves would find no partner.
        Assert.All(sides, side => Assert.Contains((side.Item2, side.Item1), sides));
        var rim = sides.Where(side => IsOnRim(side.Item1) && IsOnRim(side.Item2)).ToArray();
        Assert.NotEmpty(rim);
        Assert.All(rim, side => Assert.InRange(Vector3.Distance(side.Item1, side.Item2), 0, 450)); // 765 before

        // A corner of the rim is 1414 from the origin, but the middle of a straight side between
        // two corners only 1361, so a new point counts only if it was moved out to the circle.
        static bool IsOnRim(Vector3 place) => place.Y == 1000 && place.Length() > 1380;
    }

    private static IEnumerable<float> Middles(Mesh mesh) =>
        mesh
            .Triangles.Chunk(3)
            .Select(corners => (corners.Aggregate(Vector3.Zero, (sum, at) => sum + mesh.Points[at]) / 3).Length());

    private static Vector3 Place(Mesh mesh, int point) => Vector3.Round(mesh.Points[point] * 1000);
}
