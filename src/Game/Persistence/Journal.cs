using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// What was saved and isn't in the save files yet: one record for each frame, in numbered files. Records count on from
/// file to file, and each has a checksum, so a reader knows where the last whole one ends, whatever a power cut left
/// behind.
/// </summary>
internal sealed class Journal(IFiles files, string folder)
{
    private const string Name = "journal.";
    private const int Head = 16;
    private readonly List<(string Path, IFileWriter? File)> _past = [];
    private readonly BinaryWriter _body = NewBody();
    private volatile IFileWriter? _file;
    private volatile IFileWriter? _settled;
    private string _path = "";
    private int _number;
    private long _last;
    private long _flushed;

    public long Length { get; private set; }
    public bool IsFlushed => Volatile.Read(ref _flushed) == Volatile.Read(ref _last);

    /// <summary>
    /// A file may have a successor only when its own name outlives a power cut: a reader must see that something is
    /// missing.
    /// </summary>
    public bool MayTurn => _file is null || _file == _settled;
    public bool IsGone => _file is null && _past.Count == 0;

    public void Append(List<SaveFile> changed)
    {
        var stream = (MemoryStream)_body.BaseStream;
        stream.SetLength(stream.Position = Head);
        foreach (var file in changed)
        {
            _body.Write(file.Name);
            _body.Write(file.Latest!.Length);
            _body.Write(file.Latest);
        }
        var record = stream.GetBuffer().AsSpan(0, (int)stream.Length);
        MemoryMarshal.Write(record, record.Length - Head);
        MemoryMarshal.Write(record[4..], _last + 1);
        MemoryMarshal.Write(record[12..], Sum(record));
        if (_file is null)
        {
            _path = Path.Combine(folder, Name + (_number + 1).ToString(CultureInfo.InvariantCulture));
            _file = files.Create(_path);
            _number++;
            Length = 0;
        }
        _file.Write(record);
        Volatile.Write(ref _last, _last + 1);
        Length += record.Length;
    }

    /// <summary>From any thread, while another appends.</summary>
    public void Flush()
    {
        long last = Volatile.Read(ref _last);
        foreach (var (_, file) in _past)
            file?.Flush();
        var current = _file;
        current?.Flush();
        files.Settle(folder);
        _settled = current;
        Volatile.Write(ref _flushed, last);
    }

    /// <summary>The next record begins a new file.</summary>
    public void Turn()
    {
        if (_file is null)
            return;
        _past.Add((_path, _file));
        _file = null;
        Length = 0;
    }

    /// <summary>
    /// Everything before the last turn is in the save files. A power cut must not bring back a file without those
    /// before it, so one goes for good before the next.
    /// </summary>
    public void DropPast()
    {
        while (_past.Count > 0)
        {
            var (path, file) = _past[0];
            file?.Dispose();
            files.Delete(path);
            _past.RemoveAt(0);
            if (_past.Count > 0)
                files.Settle(folder);
        }
    }

    /// <summary>The last content of every file that the records of an earlier run name.</summary>
    public Dictionary<string, byte[]> Recover()
    {
        var found = new Dictionary<string, byte[]>();
        var numbers = files
            .List(folder)
            .Where(name => name.StartsWith(Name, StringComparison.Ordinal))
            .Select(name =>
                int.TryParse(name.AsSpan(Name.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
                    ? number
                    : 0
            )
            .Where(number => number > 0)
            .Order();
        foreach (int number in numbers)
        {
            string path = Path.Combine(folder, Name + number.ToString(CultureInfo.InvariantCulture));
            byte[] bytes = files.Read(path) ?? [];
            int at = 0;
            while (TryRead(bytes.AsSpan(at), found) is > 0 and int length)
                at += length;
            _past.Insert(at > 0 ? _past.Count : 0, (path, null)); // what doesn't count goes first, or it would count once the others are gone
            if (at < bytes.Length)
                Log.Notice(
                    "Saves: left out what was cut short at the end of "
                        + Name
                        + number
                        + ", "
                        + (bytes.Length - at)
                        + " bytes"
                );
            _number = number;
        }
        return found;
    }

    /// <summary>Only memory, used for one record after another: nothing to close.</summary>
    private static BinaryWriter NewBody() => new(new MemoryStream());

    private int TryRead(ReadOnlySpan<byte> bytes, Dictionary<string, byte[]> found)
    {
        if (bytes.Length <= Head)
            return 0;
        int length = MemoryMarshal.Read<int>(bytes);
        long number = MemoryMarshal.Read<long>(bytes[4..]);
        if (
            length <= 0
            || length > bytes.Length - Head
            || number <= 0
            || (_last != 0 || _past.Count > 0) && number != _last + 1
        )
            return 0;
        var record = bytes[..(Head + length)];
        if (MemoryMarshal.Read<uint>(bytes[12..]) != Sum(record))
            return 0;
        using var body = new BinaryReader(new MemoryStream(record[Head..].ToArray()));
        while (body.BaseStream.Position < length)
        {
            string name = body.ReadString();
            byte[] content = body.ReadBytes(body.ReadInt32());
            if (name == Path.GetFileName(name) && name.EndsWith(SaveNames.Ending, StringComparison.Ordinal))
                found[name] = content; // a stranger's record must not reach other folders
        }
        _last = number;
        return record.Length;
    }

    /// <summary>Of everything but the place of the sum itself.</summary>
    private static uint Sum(ReadOnlySpan<byte> record)
    {
        uint sum = BitOperations.Crc32C(uint.MaxValue, MemoryMarshal.Read<ulong>(record));
        sum = BitOperations.Crc32C(sum, MemoryMarshal.Read<uint>(record[8..]));
        var body = record[Head..];
        foreach (ulong part in MemoryMarshal.Cast<byte, ulong>(body))
            sum = BitOperations.Crc32C(sum, part);
        foreach (byte part in body[(body.Length / 8 * 8)..])
            sum = BitOperations.Crc32C(sum, part);
        return sum;
    }
}
