using System.Formats.Nrbf;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// What a save file holds at one time. On the disk a stamp stands behind the end record, where readers of the format
/// don't look: which of the journal's records brought this content, and a checksum.
/// </summary>
internal sealed class SavedContent
{
    private const int StampLength = 16;
    private const int StampMark = 0x70_6D_74_53;
    private byte[] _room = []; // the stamp has its place behind the content
    private int _length;

    public SavedContent() { }

    public SavedContent(ReadOnlySpan<byte> bytes, long number = 0)
    {
        Fill(bytes);
        Number = number;
    }

    public ReadOnlySpan<byte> Bytes => _room.AsSpan(0, _length);

    /// <summary>0: no record brought it; an earlier version wrote the file.</summary>
    public long Number { get; set; }
    public uint Sum { get; private set; }

    /// <summary>It can't witness that a file was exchanged: it was damaged, or is but a copy.</summary>
    public bool IsDoubtful { get; private init; }

    /// <summary>Null: there is nothing, or it is damaged.</summary>
    public static SavedContent? Read(byte[]? file, out bool isDamaged, bool isCopy = false)
    {
        isDamaged = isCopy && file is []; // only whole files are copied
        if (file is null or [])
            return null;
        int length = file.Length - StampLength;
        if (length < 0 || MemoryMarshal.Read<int>(file.AsSpan(length)) != StampMark)
            return new(file) { IsDoubtful = isCopy || file[^1] != (byte)SerializationRecordType.MessageEnd };
        var content = new SavedContent(file.AsSpan(0, length), MemoryMarshal.Read<long>(file.AsSpan(length + 4)))
        {
            IsDoubtful = isCopy,
        };
        isDamaged = content.SumWith(content.Number) != MemoryMarshal.Read<uint>(file.AsSpan(length + 12));
        return isDamaged ? null : content;
    }

    /// <summary>A damaged file as it is, where there is nothing better.</summary>
    public static SavedContent Salvage(byte[] file) =>
        new(file.AsSpan(0, file.Length - StampLength)) { IsDoubtful = true };

    /// <summary>Other content in the same room. Nobody may hold on to what was there.</summary>
    public void Fill(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length + StampLength > _room.Length)
            _room = new byte[BitOperations.RoundUpToPowerOf2((uint)(bytes.Length + StampLength))];
        bytes.CopyTo(_room);
        _length = bytes.Length;
        Number = 0;
        Sum = Checksum.Of(bytes);
    }

    public void Write(IFileWriter file)
    {
        long number = Number; // which another thread may raise
        var stamp = _room.AsSpan(_length, StampLength);
        MemoryMarshal.Write(stamp, StampMark);
        MemoryMarshal.Write(stamp[4..], number);
        MemoryMarshal.Write(stamp[12..], SumWith(number));
        file.Write(_room.AsSpan(0, _length + StampLength));
    }

    private uint SumWith(long number) => Checksum.Of(BitConverter.GetBytes(number), Sum);
}
