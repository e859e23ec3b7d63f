/*
 * Lays out one corner of a mesh for the graphics card, in 36 bytes without gaps.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Mesh = Engine.Mesh;

namespace Desktop;

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct Vertex(Mesh mesh, int index)
{
    public Vector3 Position = mesh.Points[index];
    public Vector3 Normal = mesh.Normals[index];
    /// <summary>
    /// Swaps the lowest byte and the third: 0x11223344 becomes 0x11443322.
    /// </summary>
    public uint Colour = RedFirst(mesh.Colours[index]);
    public Vector2 Extra = mesh.Extra.Length > 0 ? mesh.Extra[index] : default;

    /// <summary>The colour as the graphics card reads it.</summary>
    private static uint RedFirst(uint colour) => colour & 0xFF00FF00 | colour >> 16 & 0xFF | (colour & 0xFF) << 16;
}
