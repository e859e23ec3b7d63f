using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// What a save file holds at one time. On the disk a stamp stands behind the end record, where readers of the format
/// don't look: which of the journal's records brought this content, and a checksum.
/// </summary>
internal sealed class SavedContent(byte[] bytes, long number = 0)
{
    private const int StampLength = 16;
    private const int StampMark = 0x70_6D_74_53;
    private const byte EndRecord = 11;

    public byte[] Bytes { get; } = bytes;

    /// <summary>0: no record brought it; an earlier version wrote the file.</summary>
    public long Number { get; set; } = number;
    public uint Sum { get; } = Checksum.Of(bytes);

    /// <summary>It can't witness that a file was exchanged: it was damaged, or is but a copy.</summary>
    public bool IsDoubtful { get; private init; }

    /// <summary>Null: there is nothing, or its stamp says that it is damaged.</summary>
    public static SavedContent? Read(byte[]? file, out bool isDamaged, bool isCopy = false)
    {
        isDamaged = false;
        if (file is null or [])
            return null;
        int length = file.Length - StampLength;
        if (length < 0 || MemoryMarshal.Read<int>(file.AsSpan(length)) != StampMark)
            return new(file) { IsDoubtful = isCopy || file[^1] != EndRecord };
        var content = new SavedContent(file[..length], MemoryMarshal.Read<long>(file.AsSpan(length + 4)))
        {
            IsDoubtful = isCopy,
        };
        isDamaged = content.SumWith(content.Number) != MemoryMarshal.Read<uint>(file.AsSpan(length + 12));
        return isDamaged ? null : content;
    }

    /// <summary>A damaged file as it is, where there is nothing better.</summary>
    public static SavedContent Salvage(byte[] file) => new(file[..^StampLength]) { IsDoubtful = true };

    public void Write(IFileWriter file)
    {
        long number = Number; // which another thread may raise
        Span<byte> stamp = stackalloc byte[StampLength];
        MemoryMarshal.Write(stamp, StampMark);
        MemoryMarshal.Write(stamp[4..], number);
        MemoryMarshal.Write(stamp[12..], SumWith(number));
        file.Write([.. Bytes, .. stamp]);
    }

    private uint SumWith(long number) => Checksum.Of(BitConverter.GetBytes(number), Sum);
}
