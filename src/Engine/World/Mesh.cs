using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles, seen from where their points go round clockwise. A colour is 0xTTRRGGBB: TT is how much of the view's tint the point takes.
/// Extra is empty or has two numbers a point: how far it sways (Crop), its place along the belt (Belt, the second), and for Toy 1 on the ground or -1 where no snow may lie, then how much it glows, or -1 for a window that is lit when lamps are. Fade: how much of it has faded, or -2 for a cloud, which is thin at its rim.
/// </summary>
public sealed record Mesh(Vector3[] Points, Vector3[] Normals, uint[] Colours, Vector2[] Extra, int[] Triangles)
{
    /// <summary>
    /// Drawn in its place where nobody could tell them apart: where its radius is less than this share of its distance.
    /// 0.003 are a few pixels.
    /// </summary>
    public Mesh? Far { get; init; }
    public float FarBelow { get; init; } = 0.0032f;

    // each is one of a kind, and asked for whenever things are gathered
    public bool Equals(Mesh? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
