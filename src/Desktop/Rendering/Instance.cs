/*
 * Carries the pose, tint and extra values of one thing as five four-float vectors, in the order in
 * which they are copied to the graphics card. Equality lets the senders skip what hasn't changed,
 * and Apply does the placing and tinting on the processor instead.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>What differs between things that are drawn in one call.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly struct Instance(in Matrix4x4 pose, Colour tint, Vector4 values) : IEquatable<Instance>
{
    /// <summary>
    /// Columns of the pose, so that a dot product with (point, 1) gives a coordinate. Moved by 5
    /// along x, this is (1, 0, 0, 5), and a point at x = 2 lands at 7.
    /// </summary>
    public readonly Vector4 X = new(pose.M11, pose.M21, pose.M31, pose.M41);
    public readonly Vector4 Y = new(pose.M12, pose.M22, pose.M32, pose.M42);
    public readonly Vector4 Z = new(pose.M13, pose.M23, pose.M33, pose.M43);
    public readonly Vector4 Tint = new(tint.R, tint.G, tint.B, tint.A);
    public readonly Vector4 Values = values;

    /// <summary>
    /// The sign of the determinant: a scale of (-1, 1, 1) gives -1.
    /// </summary>
    public bool IsMirrored => Vector3.Dot(Vector3.Cross(X.AsVector3(), Y.AsVector3()), Z.AsVector3()) < 0;

    public bool Equals(Instance other) =>
        X == other.X && Y == other.Y && Z == other.Z && Tint == other.Tint && Values == other.Values;

    public override bool Equals(object? other) => other is Instance instance && Equals(instance);

    /// <summary>
    /// Tint and values may be left out: equal instances still get equal hashes.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(X, Y, Z);

    /// <summary>A model's vertices with its place and colour, as the shaders would reckon them.</summary>
    public void Apply(ReadOnlySpan<Vertex> model, Span<Vertex> to)
    {
        bool isTinted = Tint.AsVector3() != Vector3.One;
        Vector3 x = X.AsVector3(),
            y = Y.AsVector3(),
            z = Z.AsVector3(),
            place = new(X.W, Y.W, Z.W);
        for (int i = 0; i < to.Length; i++)
        {
            ref readonly var from = ref model[i];
            ref var vertex = ref to[i];
            vertex.Position = Turn(from.Position) + place;
            vertex.Normal = Turn(from.Normal);
            // Up to 0xFFFFFF the last byte is 0, so the tint would change nothing.
            vertex.Colour = isTinted && from.Colour > 0xFFFFFF ? Tinted(from.Colour) : from.Colour;
            vertex.Extra = from.Extra;
        }

        Vector3 Turn(Vector3 way) => new(Vector3.Dot(x, way), Vector3.Dot(y, way), Vector3.Dot(z, way));
    }

    /// <summary>Its last byte tells how much of the tint a colour takes.</summary>
    private uint Tinted(uint colour)
    {
        float share = (colour >> 24) / 255f;
        return Part(0, Tint.X) | Part(8, Tint.Y) | Part(16, Tint.Z);

        // With a share of 1 and a light of 0.5, 200 becomes 100.
        uint Part(int shift, float light) =>
            (uint)Math.Clamp((colour >> shift & 255) * (1 + share * (light - 1)) + 0.5f, 0, 255) << shift;
    }
}
