using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>What differs between things that are drawn in one call.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly struct Instance(in Matrix4x4 pose, Colour tint, Vector4 values)
{
    public readonly Vector4 X = new(pose.M11, pose.M21, pose.M31, pose.M41);
    public readonly Vector4 Y = new(pose.M12, pose.M22, pose.M32, pose.M42);
    public readonly Vector4 Z = new(pose.M13, pose.M23, pose.M33, pose.M43);
    public readonly Vector4 Tint = new(tint.R, tint.G, tint.B, tint.A);
    public readonly Vector4 Values = values;
}
