using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// One journal file of an earlier run, read record by record: it may be longer than memory, but only the last content
/// of each save file counts.
/// </summary>
internal sealed class JournalReader
{
    private readonly Dictionary<string, SavedContent> _contents = [];
    private readonly HashSet<(string Name, uint Sum)> _sums = [];

    public JournalReader(IFiles files, string path, int number)
    {
        Path = path;
        Number = number;
        using var stream = files.Open(path) ?? Stream.Null;
        while (Rest == 0 && stream.Position < stream.Length)
        {
            long start = stream.Position;
            if (!TryRead(stream))
                Rest = stream.Length - start;
        }
    }

    public string Path { get; }
    public int Number { get; }
    public long First { get; private set; }
    public long Last { get; private set; }

    /// <summary>Bytes after the last whole record.</summary>
    public long Rest { get; }

    /// <summary>The checksums of the contents that it builds on; null: an earlier version wrote it.</summary>
    public Dictionary<string, uint>? Base { get; private set; }

    /// <summary>False: the save files have come further, and it is only left over.</summary>
    public bool HasNews(Dictionary<string, SaveFile> known) =>
        _contents.Any(one => IsNews(one.Value, known.GetValueOrDefault(one.Key)));

    /// <summary>
    /// Whether each save file is what this journal builds on, or has since taken something from the journals. Otherwise
    /// files were exchanged, or a journal is missing, and only a part of each would come together. After a full disk a
    /// journal builds on the files as they are on the disk, whatever earlier journals hold.
    /// </summary>
    public bool Fits(Dictionary<string, SaveFile> known, JournalReader[] fromHere) =>
        Base!.All(one =>
            known.GetValueOrDefault(one.Key)?.Latest is not { IsDoubtful: false } content
            || content.Sum == one.Value
            || known[one.Key].Written?.Sum == one.Value
            || fromHere.Any(journal => journal._sums.Contains((one.Key, content.Sum)))
        );

    public void Apply(Dictionary<string, SaveFile> known)
    {
        foreach (var (name, content) in _contents)
        {
            if (!known.TryGetValue(name, out var file))
                known[name] = file = new(name);
            if (IsNews(content, file))
                file.Recover(content);
        }
    }

    private bool IsNews(SavedContent content, SaveFile? file) =>
        Base is null || content.Number > (file?.Latest?.Number ?? 0);

    private bool TryRead(Stream stream)
    {
        Span<byte> head = stackalloc byte[Journal.Head];
        if (stream.ReadAtLeast(head, Journal.Head, throwOnEndOfStream: false) < Journal.Head)
            return false;
        int length = MemoryMarshal.Read<int>(head);
        long number = MemoryMarshal.Read<long>(head[4..]);
        if (
            length is <= 0 or > SaveFolder.Largest
            || length > stream.Length - stream.Position
            || number <= 0
            || Last != 0 && number != Last + 1
        )
            return false;
        byte[] record = new byte[Journal.Head + length];
        head.CopyTo(record);
        stream.ReadExactly(record.AsSpan(Journal.Head));
        if (MemoryMarshal.Read<uint>(head[12..]) != Journal.Sum(record))
            return false;
        using var body = new BinaryReader(new MemoryStream(record, Journal.Head, length));
        while (body.BaseStream.Position < length)
            Take(body.ReadString(), body.ReadBytes(body.ReadInt32()), number);
        First = First == 0 ? number : First;
        Last = number;
        return true;
    }

    private void Take(string name, byte[] content, long number)
    {
        if (name == Journal.Base)
            Base ??= ReadBase(content);
        else if (IsSaveFile(name))
        {
            var saved = new SavedContent(content, number);
            _contents[name] = saved;
            _sums.Add((name, saved.Sum));
        }
    }

    /// <summary>A stranger's record must not reach other folders.</summary>
    private static bool IsSaveFile(string name) =>
        name == System.IO.Path.GetFileName(name) && name.EndsWith(SaveNames.Ending, StringComparison.Ordinal);

    private static Dictionary<string, uint> ReadBase(byte[] content)
    {
        var sums = new Dictionary<string, uint>();
        using var body = new BinaryReader(new MemoryStream(content));
        while (body.BaseStream.Position < content.Length)
            sums[body.ReadString()] = body.ReadUInt32();
        return sums;
    }
}
