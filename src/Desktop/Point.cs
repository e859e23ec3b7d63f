/*
 * Lays out a vertex in 36 bytes without gaps.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Desktop;

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct Point(Vector3 at, Vector3 normal, uint colour, Vector2 extra)
{
    public Vector3 At = at;
    public Vector3 Normal = normal;
    /// <summary>
    /// 0xFF112233 becomes 0xFF332211: the outer colour bytes swap, the others stay.
    /// </summary>
    public uint Colour = colour & 0xFF00FF00 | colour >> 16 & 0xFF | (colour & 0xFF) << 16; // the card reads red first
    public Vector2 Extra = extra;
}
