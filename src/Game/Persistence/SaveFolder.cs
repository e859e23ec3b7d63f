using Engine;

namespace Game;

/// <summary>
/// The save files of one folder. All are read at once; from then on this is the truth. Whatever a frame saves goes to
/// the journal as one record when the frame ends, so a crash takes all of it or nothing, and no frame waits for the
/// disk. The files follow in the background, each with a copy that is read should the file be damaged.
/// </summary>
internal sealed class SaveFolder
{
    public const int Largest = 1 << 25; // bytes of a file or record: many times what the fullest town needs
    private const string New = ".new";
    private const string Copy = ".copy";
    private const string Damaged = ".damaged";
    private const string Trial = "room.new";
    private const int Room = 4 << 20; // bytes: two long journals, and the files again
    private const double FlushEvery = 0.5;
    private const double RetryEvery = 2; // each time all that isn't in the files goes into a new journal
    private const double WriteEvery = 5;
    private const int LongJournal = 1 << 20;
    private const int MostPatience = 5000; // ms
    private static readonly Dictionary<string, SaveFolder> Known = [];
    private static SaveFolder? Opened;
    private readonly IFiles _disk;
    private readonly string _path;
    private readonly int _patience;
    private readonly Journal _journal;
    private readonly Dictionary<string, SaveFile> _files = [];
    private readonly List<SaveFile> _taken = [];
    private readonly List<SaveFile> _changed = [];
    private readonly List<Replacement> _work = [];
    private readonly List<string> _expected = []; // names that the folder should hold
    private readonly HashSet<string> _told = []; // of the failures since all was well
    private readonly List<string> _lost = [];
    private Task<Exception?>? _working;
    private double _due;
    private double _written;
    private double _refused;
    private long _stillSince;
    private bool _stood;
    private bool _isJournalShut;
    private bool _isDiskShut;
    private bool _areFilesGone;

    static SaveFolder()
    {
        Host.Fresh(static () =>
        {
            foreach (var folder in Known.Values)
                folder._working?.Wait();
            Known.Clear();
        });
        Host.AtEnd(static still =>
        {
            foreach (var folder in Known.Values)
                folder.EndFrame(still);
        });
    }

    private SaveFolder(IFiles disk, string path, int patience)
    {
        _disk = disk;
        _path = path;
        _patience = patience;
        _journal = new(disk, path);
        string[] names = Insist("", () => disk.List(path));
        var saves = names
            .Select(name => name.EndsWith(Copy, StringComparison.Ordinal) ? name[..^Copy.Length] : name)
            .Where(name => name.EndsWith(SaveNames.Ending, StringComparison.Ordinal));
        foreach (string name in saves.Distinct())
            Load(Open(name));
        var journals = Journal
            .In(names)
            .Select(one => Insist(one.Name, () => new JournalReader(disk, PathOf(one.Name), one.Number)));
        _journal.Recover([.. journals], _files);
    }

    /// <summary>
    /// What is saved isn't safe on the disk. It is tried again and again, and all of it is kept in memory meanwhile.
    /// </summary>
    public bool IsShut => _isJournalShut || _isDiskShut;

    /// <summary>The journal's record that will hold what this frame saves.</summary>
    public long NextRecord => _journal.Last + 1;

    private bool IsBehind
    {
        get
        {
            foreach (var file in _files.Values)
            {
                if (file.Latest != file.Written || file.IsBlocked)
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// For a program that wants to know before it shows anything: reads all, with some patience, and tries whether there
    /// is room. The next who asks for this folder gets it as it was found.
    /// </summary>
    /// <exception cref="SavesShutException">Something can't be read or written.</exception>
    public static void Prepare(IFiles disk, string path)
    {
        var folder = new SaveFolder(disk, path, MostPatience);
        folder.TryRoom();
        Opened = folder;
    }

    public static SaveFolder At(string path)
    {
        if (Known.TryGetValue(path, out var folder))
            return folder;
        folder = Opened?._path == path ? Opened : new(Device.Current.Files, path, patience: 0);
        Opened = null;
        return Known[path] = folder;
    }

    public static void Report(Exception failure, params IEnumerable<string> types)
    {
        Log.Error("ERROR ON SAVE: " + failure);
        foreach (string type in types)
            Device.Current.Tracker.Send("crashes", "Error on Save " + type, ("cause", failure.ToString()));
    }

    public SaveFile Open(string name)
    {
        if (!_files.TryGetValue(name, out var file))
            _files[name] = file = new(name);
        return file;
    }

    /// <summary>Whether a record outlives a power cut.</summary>
    public bool IsSafe(long record) => _journal.Flushed >= record || !IsBehind;

    /// <summary>Every save file as it is now.</summary>
    public (string Name, byte[] Content)[] Capture()
    {
        KeepTaken();
        return
        [
            .. _files
                .Values.Where(file => file.Latest is not null)
                .Select(file => (file.Name, file.Latest!.Bytes.ToArray())),
        ];
    }

    /// <summary>New content, part of what this frame saves.</summary>
    public void Take(SaveFile file, ReadOnlySpan<byte> content)
    {
        if (!file.IsTaken)
            _taken.Add(file);
        file.Take(content);
    }

    /// <summary>
    /// The same for content that nothing but another save can change: however often it is saved, it is written once, when
    /// the frame ends.
    /// </summary>
    public void TakeLater(SaveFile file, Action write)
    {
        if (!file.IsTaken)
            _taken.Add(file);
        file.TakeLater(write);
    }

    /// <summary>The names of files that were damaged like their copies, so that what they held is gone. Told once.</summary>
    public string[] TakeLost()
    {
        string[] lost = [.. _lost];
        _lost.Clear();
        return lost;
    }

    /// <summary>
    /// The newest content, whether the disk has it yet or not. A damaged file is put aside, and its copy read in its
    /// place. Null: there is neither.
    /// </summary>
    public T? Read<T>(SaveFile file, Func<byte[], T> parse)
        where T : class
    {
        if (file.IsTaken)
            file.Keep();
        bool isDamaged = false;
        try
        {
            if (file.Latest is { } content)
                return parse(content.Bytes.ToArray());
        }
        catch (Exception wrong) when (!Nrbf.IsOurFault(wrong))
        {
            PutAside(file, wrong.Message);
            isDamaged = true;
        }
        T? found = null;
        var copy = ReadCopy(file, out bool isCopyDamaged);
        if (copy is not null)
        {
            Try(() =>
            {
                found = parse(copy.Bytes.ToArray());
                file.Restore(copy);
                Log.Warning("Saves: read the copy of " + file.Name);
            });
        }
        if (found is null && (isDamaged || isCopyDamaged || copy is not null))
            _lost.Add(file.Name);
        return found;
    }

    /// <summary>A file under its earlier name counts more than one under its own.</summary>
    public void Adopt(string earlier, SaveFile file)
    {
        if (!_files.TryGetValue(earlier, out var old) || old.Latest is not { } content)
            return;
        _files.Remove(earlier);
        Take(file, content.Bytes);
        BringUpToDate();
        Try(() => _disk.Delete(PathOf(earlier))); // where nothing can be changed, the next start does the same again
    }

    /// <summary>Waits until the files themselves hold everything.</summary>
    public void BringUpToDate()
    {
        Finish();
        Commit();
        for (int tries = 0; tries < 2 && (IsBehind || !_journal.IsGone); tries++) // a full disk may have room when the journal is gone
        {
            Work(write: true);
            Finish();
            Commit();
        }
    }

    private void Load(SaveFile file)
    {
        byte[]? bytes = ReadFile(file.Name);
        if (SavedContent.Read(bytes, out bool isDamaged) is { } content)
        {
            file.Found(content);
            return;
        }
        var copy = ReadCopy(file, out _);
        if (isDamaged && copy is null)
            file.Found(SavedContent.Salvage(bytes!)); // most of it may be right
        else if (isDamaged)
            PutAside(file, file.Name + " has a wrong checksum");
        if (copy is null)
            return;
        Log.Warning("Saves: read the copy of " + file.Name);
        file.Restore(copy);
    }

    private SavedContent? ReadCopy(SaveFile file, out bool isDamaged) =>
        SavedContent.Read(ReadFile(file.Name + Copy), out isDamaged, isCopy: true);

    /// <summary>Null: there is none. Of one that no game can have written, only the beginning.</summary>
    private byte[]? ReadFile(string name) =>
        Insist(
            name,
            () =>
            {
                using var file = _disk.Open(PathOf(name));
                if (file is null)
                    return null;
                byte[] bytes = new byte[Math.Min(file.Length, Largest)];
                file.ReadExactly(bytes);
                return bytes;
            }
        );

    private void PutAside(SaveFile file, string reason)
    {
        Log.Error("SAVE CONTAINER CREATION EXCEPTION: " + reason);
        file.Found(null);
        Try(() => _disk.Move(PathOf(file.Name), PathOf(file.Name + Damaged)));
    }

    private void TryRoom()
    {
        string trial = PathOf(Trial);
        try
        {
            using var file = _disk.Create(trial);
            file.Write(new byte[Room]);
            file.Flush();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new SavesShutException(_path, isFull: true, failure);
        }
        finally
        {
            Journal.Try(() => _disk.Delete(trial));
        }
    }

    private void EndFrame(bool still)
    {
        if (_taken.Count > 0 && (!_isJournalShut || Clock.RealNow - _refused >= FlushEvery))
            Commit();
        else if (still && _stood && (!IsShut || Device.Current.Clock.Uptime - _stillSince < TimeSpan.TicksPerSecond))
            return;
        _stood = still;
        if (still)
        {
            BringUpToDate();
            _stillSince = Device.Current.Clock.Uptime;
        }
        if (_working is { IsCompleted: false } || Clock.RealNow < _due)
            return;
        bool isDone = Finish();
        _due = Clock.RealNow + (isDone ? FlushEvery : RetryEvery);
        if (!isDone)
            return;
        if (!IsBehind)
        {
            _told.Clear();
            return;
        }
        Commit();
        bool write = _journal.MayTurn && (_journal.Length > LongJournal || Clock.RealNow - _written > WriteEvery);
        if (write)
            _written = Clock.RealNow;
        if (write || _journal.Flushed < _journal.Last)
            Work(write);
    }

    private void KeepTaken()
    {
        foreach (var file in _taken)
        {
            if (file.IsTaken)
                file.Keep();
        }
        _taken.Clear();
    }

    /// <summary>
    /// One record for all that changed since the last one. False: the journal takes nothing. A new journal also gets what
    /// no file would take, so that the old one may go.
    /// </summary>
    private bool Commit()
    {
        KeepTaken();
        _changed.Clear();
        foreach (var file in _files.Values)
        {
            if (file.Latest != file.Journaled || file.IsBlocked && _journal.IsNew)
                _changed.Add(file);
        }
        _isJournalShut = false;
        if (_changed.Count == 0)
            return true;
        try
        {
            _journal.Append(_changed, _files.Values);
            foreach (var file in _changed)
                file.Journaled = file.Latest;
            return true;
        }
        catch (Exception failure)
        {
            _isJournalShut = true;
            _refused = Clock.RealNow;
            Fail(failure);
            return false;
        }
    }

    private void Work(bool write)
    {
        _work.Clear();
        if (write)
        {
            _journal.Turn();
            bool isCarried = Commit();
            _expected.Clear();
            foreach (var file in _files.Values)
            {
                if (file.Journaled is { } content && (content != file.Written || file.IsBlocked))
                {
                    file.Leaving = content;
                    _work.Add(new(file, content) { IsElsewhere = file.IsBlocked && isCarried });
                }
                else if (file.Written is not null)
                    _expected.Add(file.Name);
            }
        }
        _working = Device.Current.Workers ? Task.Run(() => Write(write)) : Task.FromResult(Write(write));
    }

    /// <summary>On another thread. Nothing may be in a file before the journal has it for good.</summary>
    private Exception? Write(bool write)
    {
        try
        {
            _journal.Flush();
            if (!write)
                return null;
            long flushed = Environment.TickCount64;
            foreach (var one in _work)
            {
                Replace(one);
                if (_journal.Flushed == _journal.Last || Environment.TickCount64 - flushed < FlushEvery * 1000)
                    continue;
                _journal.Flush(); // the disk is slow, and the game goes on meanwhile
                flushed = Environment.TickCount64;
            }
            _disk.Settle(_path);
            _areFilesGone = _expected.Except(_disk.List(_path)).Any();
            if (_work.TrueForAll(one => one.IsWritten || one.IsElsewhere))
                _journal.DropPast();
            return null;
        }
        catch (Exception failure)
        {
            return failure;
        }
    }

    /// <summary>One that another program holds must not keep the others waiting.</summary>
    private void Replace(Replacement one)
    {
        try
        {
            Replace(one.File.Name, one.Content);
            one.IsWritten = true;
            Replace(one.File.Name + Copy, one.Content);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            one.Failure = failure;
        }
    }

    private void Replace(string name, SavedContent content)
    {
        string next = PathOf(name + New);
        try
        {
            using (var file = _disk.Create(next))
            {
                content.Write(file);
                file.Flush();
            }
            _disk.Move(next, PathOf(name));
        }
        catch
        {
            Journal.Try(() => _disk.Delete(next)); // half of it would only take room
            throw;
        }
    }

    /// <summary>False: what was under way has failed.</summary>
    private bool Finish()
    {
        if (_working is null)
            return true;
        var failure = _working.GetAwaiter().GetResult();
        _working = null;
        _isDiskShut = failure is not null;
        foreach (var one in _work)
        {
            one.File.IsBlocked = one.Failure is not null;
            if (one.IsWritten)
                one.File.Written = one.Content;
            one.File.Leaving = null;
            if (one.Failure is not null)
                Fail(one.Failure);
        }
        _work.Clear();
        if (failure is null && !_areFilesGone)
            return true;
        if (failure is not null)
            Fail(failure);
        _journal.Abandon();
        foreach (var file in _files.Values)
        {
            if (_areFilesGone) // deleted while the game runs; what didn't change since must come back, too
                file.Written = null;
            file.Journaled = file.Written;
        }
        _areFilesGone = false;
        return failure is null;
    }

    /// <summary>Everything stays in memory and is tried again; one line tells of it.</summary>
    private void Fail(Exception failure)
    {
        if (_told.Add(failure.Message))
            Report(failure, _files.Values.Where(file => file.Latest != file.Written).Select(file => file.Holds));
    }

    private string PathOf(string name) => Path.Combine(_path, name);

    /// <summary>Only damaged content is damage: what can't be opened is never taken for nothing.</summary>
    private T Insist<T>(string name, Func<T> access)
    {
        try
        {
            return Patience.Try(_patience, access);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new SavesShutException(Path.Combine(_path, name), isFull: false, failure);
        }
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            Log.Warning("Saves: " + failure.Message);
        }
    }

    /// <summary>A content on its way into its file.</summary>
    private sealed class Replacement(SaveFile file, SavedContent content)
    {
        public SaveFile File { get; } = file;
        public SavedContent Content { get; } = content;

        /// <summary>The new journal has it, too.</summary>
        public bool IsElsewhere { get; init; }
        public bool IsWritten { get; set; }

        /// <summary>Why the file or its copy could not be replaced.</summary>
        public Exception? Failure { get; set; }
    }
}
