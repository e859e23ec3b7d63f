using System.Globalization;
using System.Runtime.InteropServices;
using Engine;

namespace Game;

/// <summary>
/// What was saved and isn't in the save files yet: one record for each frame, in numbered files. Records count on for
/// ever, and each has a checksum, so a reader knows where the last whole one ends, whatever a power cut left behind.
/// Each journal file begins with what it builds on.
/// </summary>
internal sealed class Journal(IFiles files, string folder)
{
    private const string Name = "journal.";
    private const string Aside = "set-aside.";
    public const string Base = "base"; // stands among the names of the record's files
    public const int Head = 16;
    private readonly List<JournalFile> _past = []; // another thread looks, too
    private readonly BinaryWriter _body = NewBody();
    private JournalFile[] _done = []; // will be needless once the save files are written
    private volatile JournalFile? _file;
    private volatile JournalFile? _settled;
    private int _number;
    private long _last;
    private long _flushed;

    public long Length { get; private set; }
    public long Last => Volatile.Read(ref _last);

    /// <summary>The last record that outlives a power cut.</summary>
    public long Flushed => Volatile.Read(ref _flushed);

    /// <summary>
    /// A file may have a successor only when its own name outlives a power cut: a reader must see that something is
    /// missing.
    /// </summary>
    public bool MayTurn => _file is null || _file == _settled;

    /// <summary>The next record begins a file.</summary>
    public bool IsNew => _file is null;
    public bool IsGone => _file is null && _past.Count == 0;

    /// <summary>One record of what changed; the first of a file also tells on what it builds.</summary>
    public void Append(List<SaveFile> changed, IEnumerable<SaveFile> all)
    {
        var stream = (MemoryStream)_body.BaseStream;
        stream.SetLength(stream.Position = Head);
        if (IsNew)
            PutBase(stream, all);
        foreach (var file in changed)
        {
            _body.Write(file.Name);
            _body.Write(file.Latest!.Bytes.Length);
            _body.Write(file.Latest.Bytes);
        }
        var record = stream.GetBuffer().AsSpan(0, (int)stream.Length);
        MemoryMarshal.Write(record, record.Length - Head);
        MemoryMarshal.Write(record[4..], _last + 1);
        MemoryMarshal.Write(record[12..], Sum(record));
        Write(record);
        Volatile.Write(ref _last, _last + 1);
        Length += record.Length;
        foreach (var file in changed)
            file.Latest!.Number = _last;
    }

    /// <summary>From any thread, while another appends.</summary>
    public void Flush()
    {
        long last = Last;
        var current = _file; // before the past, where it may go at any moment
        JournalFile[] past;
        lock (_past)
            past = [.. _past];
        foreach (var file in past)
            file.Writer?.Flush();
        current?.Writer?.Flush();
        files.Settle(folder);
        _settled = current;
        Volatile.Write(ref _flushed, last);
    }

    /// <summary>The next record begins a new file.</summary>
    public void Turn()
    {
        End();
        _done = [.. _past];
    }

    /// <summary>
    /// After a failed flush nobody knows what an open file holds, and a second one may wrongly succeed. All that isn't in
    /// the save files must come again.
    /// </summary>
    public void Abandon()
    {
        End();
        foreach (var file in _past)
            file.Close();
    }

    /// <summary>
    /// Everything before the last turn is in the save files. What can't be deleted now is tried again the next time; no
    /// reader takes it for news.
    /// </summary>
    public void DropPast()
    {
        foreach (var file in _done)
        {
            file.Close();
            if (!Try(() => files.Delete(file.Path)))
                continue;
            lock (_past)
                _past.Remove(file);
        }
    }

    /// <summary>Brings the save files of an earlier run up to its last record.</summary>
    public void Recover(JournalReader[] found, Dictionary<string, SaveFile> known)
    {
        long last = 0;
        for (int i = 0; i < found.Length; i++)
        {
            var journal = found[i];
            _number = journal.Number;
            _past.Add(new(journal.Path));
            if (journal.Rest > 0)
                Log.Notice($"Saves: left out {journal.Rest} bytes that were cut short at the end of {journal.Path}");
            if (!journal.HasNews(known))
                continue;
            if (journal.First == last + 1 || (journal.Base is null ? i == 0 : journal.Fits(known, found[i..])))
            {
                journal.Apply(known);
                last = journal.Last;
            }
            else
                SetAside(journal);
        }
        _last = Math.Max(
            found.Select(journal => journal.Last).DefaultIfEmpty().Max(),
            known.Values.Select(file => file.Latest?.Number ?? 0).DefaultIfEmpty().Max()
        );
        _flushed = _last;
    }

    /// <summary>The journal files among others, the oldest first.</summary>
    public static IEnumerable<(string Name, int Number)> In(IEnumerable<string> names) =>
        names
            .Where(name => name.StartsWith(Name, StringComparison.Ordinal))
            .Select(name =>
                (
                    name,
                    Number: int.TryParse(
                        name.AsSpan(Name.Length),
                        NumberStyles.None,
                        CultureInfo.InvariantCulture,
                        out int number
                    )
                        ? number
                        : 0
                )
            )
            .Where(one => one.Number > 0)
            .OrderBy(one => one.Number);

    /// <summary>Of everything but the place of the sum itself.</summary>
    public static uint Sum(ReadOnlySpan<byte> record) => Checksum.Of(record[Head..], Checksum.Of(record[..12]));

    /// <summary>Only memory, used for one record after another: nothing to close.</summary>
    private static BinaryWriter NewBody() => new(new MemoryStream());

    public static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private string PathOf(int number) => Path.Combine(folder, Name + number.ToString(CultureInfo.InvariantCulture));

    private void PutBase(MemoryStream stream, IEnumerable<SaveFile> all)
    {
        _body.Write(Base);
        int start = (int)stream.Position;
        _body.Write(0);
        foreach (var file in all)
        {
            if ((file.IsBlocked ? file.Written : file.Journaled) is not { } content)
                continue;
            _body.Write(file.Name);
            _body.Write(content.Sum);
        }
        MemoryMarshal.Write(stream.GetBuffer().AsSpan(start), (int)stream.Position - start - sizeof(int));
    }

    /// <summary>
    /// A file that refuses a record gets no other: its disk may be back under the same name while the open one stays
    /// dead.
    /// </summary>
    private void Write(ReadOnlySpan<byte> record)
    {
        if (_file is { } file)
        {
            try
            {
                file.Writer!.Write(record);
                return;
            }
            catch
            {
                End();
                throw;
            }
        }
        string path = PathOf(_number + 1);
        IFileWriter? writer = null;
        try
        {
            writer = files.Create(path);
            writer.Write(record);
        }
        catch
        {
            writer?.Dispose();
            Try(() => files.Delete(path)); // on a full disk it would take more room with each try
            throw;
        }
        _number++;
        Length = 0;
        _file = new(path) { Writer = writer };
    }

    private void End()
    {
        if (_file is not { } file)
            return;
        lock (_past)
            _past.Add(file);
        _file = null;
        Length = 0;
    }

    private void SetAside(JournalReader journal)
    {
        string path = Path.Combine(folder, Aside + journal.Number.ToString(CultureInfo.InvariantCulture));
        Log.Warning($"Saves: {journal.Path} doesn't continue these files, and is now {path}");
        if (Try(() => files.Move(journal.Path, path)))
            _past.RemoveAt(_past.Count - 1);
    }

    private sealed class JournalFile(string path)
    {
        public string Path { get; } = path;

        /// <summary>Null: an earlier run wrote it.</summary>
        public IFileWriter? Writer { get; set; }

        public void Close()
        {
            Writer?.Dispose();
            Writer = null;
        }
    }
}
