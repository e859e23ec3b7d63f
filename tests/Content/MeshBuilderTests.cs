/*
 * Builds small meshes with MeshBuilder and checks which way round their triangles go. Facing
 * crosses two edges of each triangle and takes the dot product with the sum of its corners'
 * normals, so both tests come down to the sign of one number per triangle.
 */
using System.Numerics;
using Content;
using Engine;
using Xunit;

namespace Tests.Content;

/// <summary>Triangles that go round the wrong way can't be seen.</summary>
public sealed class MeshBuilderTests
{
    [Fact]
    public void ShapesAreSeenFromOutside()
    {
        var mesh = MeshBuilder.Build(shapes =>
        {
            shapes.At(new(3, 1, 2), new(20, 40, 10)).Box(default, new(1, 2, 3), 0xFFFFFF, 0.2f);
            shapes.Ball(new(4, 0, 0), 1, 2, 0xFFFFFF, 0xFFFFFF);
            shapes.Prism([new(0, 0), new(2, 0), new(1, 2)], -1, 1, 0xFFFFFF);
        });
        // Zero passes as well, so a triangle without area is no failure; the margin above it is
        // for rounding.
        Assert.All(Facing(mesh), facing => Assert.InRange(facing, float.NegativeInfinity, 1e-6f));
    }

    [Fact]
    public void ClothIsSeenFromBothSides()
    {
        var mesh = MeshBuilder.Build(shapes =>
        {
            shapes.TwoSided = true;
            shapes.Tile(default, new(1, 0, 0), new(1, 0, 1), new(0, 0, 1), 0xFFFFFF);
        });
        // The tile gives two triangles for each side. Those with 1 go the other way round while
        // their normals still show to the front.
        Assert.Equal([-1, 1, -1, 1], Facing(mesh).Select(MathF.Sign));
    }

    /// <summary>Below 0 where a triangle is seen from the side that its points' normals show to.</summary>
    private static IEnumerable<float> Facing(Mesh mesh) =>
        mesh
            .Triangles.Chunk(3)
            .Select(corners =>
            {
                var at = mesh.Points[corners[0]];
                var face = Vector3.Cross(mesh.Points[corners[1]] - at, mesh.Points[corners[2]] - at);
                return Vector3.Dot(face, corners.Aggregate(Vector3.Zero, (sum, corner) => sum + mesh.Normals[corner]));
            });
}
