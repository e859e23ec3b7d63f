using System.Buffers.Binary;
using Desktop;

namespace Bench;

/// <summary>
/// Writes the program's icon as Windows and macOS want it. Both take a PNG picture with a head of their own before it.
/// </summary>
internal sealed class IconMode : IMode
{
    private const int Side = 256;

    public string Name => "icon";
    public string Help => "FOLDER: writes the program's icon for Windows and macOS";

    public int Run(Arguments words)
    {
        string folder = words.Plain is [var one] ? one : throw new Refusal("--icon must be followed by a folder.");
        byte[] picture = Screenshots.Pack(Content.Portraits.ProgramIcon(Side), Side, Side);
        File.WriteAllBytes(Path.Combine(folder, "icon.ico"), [.. WindowsHead(picture.Length), .. picture]);
        File.WriteAllBytes(Path.Combine(folder, "icon.icns"), [.. MacHead(picture.Length), .. picture]);
        return 0;
    }

    /// <summary>One picture, whose side of 256 is written as 0, with 32 bits a pixel.</summary>
    private static byte[] WindowsHead(int size)
    {
        byte[] head = [0, 0, 1, 0, 1, 0, 0, 0, 0, 0, 1, 0, 32, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(14), size);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(18), head.Length);
        return head;
    }

    private static byte[] MacHead(int size)
    {
        byte[] head = [.. "icns"u8, 0, 0, 0, 0, .. "ic08"u8, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), size + 16);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(12), size + 8);
        return head;
    }
}
