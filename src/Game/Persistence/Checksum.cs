/*
 * Computes a CRC-32C; passing an earlier result as before continues it over further bytes.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Game;

internal static class Checksum
{
    public static uint Of(ReadOnlySpan<byte> bytes, uint before = uint.MaxValue)
    {
        uint sum = before;
        foreach (ulong part in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, part);
        // Of 20 bytes, the last four are left for here.
        foreach (byte part in bytes[(bytes.Length / 8 * 8)..])
            sum = BitOperations.Crc32C(sum, part);
        return sum;
    }
}
