using Engine;

namespace Game;

/// <summary>
/// The save files of one folder. Whatever a frame saves goes to the journal as one record when the frame ends, so a
/// crash takes all of it or nothing, and no frame waits for the disk. The files follow in the background, each with a
/// copy that is read should the file be damaged.
/// </summary>
internal sealed class SaveFolder
{
    private const string New = ".new";
    private const string Copy = ".copy";
    private const string Damaged = ".damaged";
    private const double FlushEvery = 0.5;
    private const double WriteEvery = 5;
    private const int LongJournal = 1 << 20;
    private static readonly Dictionary<string, SaveFolder> Known = [];
    private readonly IFiles _disk = Device.Current.Files;
    private readonly string _path;
    private readonly Journal _journal;
    private readonly Dictionary<string, SaveFile> _files = [];
    private readonly List<SaveFile> _taken = [];
    private readonly List<SaveFile> _changed = [];
    private readonly List<(SaveFile File, byte[] Content)> _work = [];
    private Task<Exception?>? _working;
    private double _flushed;
    private double _written;
    private string? _failure;
    private bool _stood;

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

    private SaveFolder(string path)
    {
        _path = path;
        _journal = new(_disk, path);
        foreach (var (name, content) in _journal.Recover())
            Open(name).Recover(content);
    }

    private bool IsBehind
    {
        get
        {
            foreach (var file in _files.Values)
            {
                if (file.Latest != file.Written)
                    return true;
            }
            return false;
        }
    }

    public static SaveFolder At(string path)
    {
        if (!Known.TryGetValue(path, out var folder))
            Known[path] = folder = new(path);
        return folder;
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

    /// <summary>
    /// Every save file as it is now. Those that nobody has opened are read only when the result is walked, which any
    /// thread may do.
    /// </summary>
    public IEnumerable<(string Name, byte[] Content)> Capture()
    {
        var known = new Dictionary<string, byte[]>();
        foreach (var file in _files.Values)
        {
            if (file.IsTaken)
                file.Keep();
            if (file.Latest is { } content)
                known[file.Name] = content;
        }
        return WithUnopened(known);
    }

    /// <summary>New content, part of what this frame saves.</summary>
    public void Take(SaveFile file, ReadOnlySpan<byte> content)
    {
        if (!file.IsTaken)
            _taken.Add(file);
        file.Take(content);
    }

    /// <summary>The newest content, whether the disk has it yet or not.</summary>
    public byte[]? Read(SaveFile file)
    {
        if (file.IsTaken)
            file.Keep();
        if (file.Latest is null)
            file.Found(_disk.Read(PathOf(file.Name)));
        return file.Latest;
    }

    /// <summary>A damaged file is put aside, and its copy read in its place. Null: there is neither.</summary>
    public T? Read<T>(SaveFile file, Func<byte[], T> parse)
        where T : class
    {
        try
        {
            if (Read(file) is { Length: > 0 } bytes)
                return parse(bytes);
        }
        catch (Exception wrong) when (!Nrbf.IsOurFault(wrong))
        {
            Log.Error("SAVE CONTAINER CREATION EXCEPTION: " + wrong.Message);
            file.Found(null);
            Try(() => _disk.Move(PathOf(file.Name), PathOf(file.Name + Damaged)));
        }
        T? found = null;
        Try(() =>
        {
            if (_disk.Read(PathOf(file.Name + Copy)) is not { Length: > 0 } copy)
                return;
            found = parse(copy);
            Log.Warning("Saves: read the copy of " + file.Name);
            file.Found(null);
            Take(file, copy);
        });
        return found;
    }

    /// <summary>A file under its earlier name counts more than one under its own.</summary>
    public void Adopt(string earlier, SaveFile file)
    {
        if (_disk.Read(PathOf(earlier)) is not { } content)
            return;
        BringUpToDate(); // nothing in the journal may come after it
        Try(() => _disk.Move(PathOf(earlier), PathOf(file.Name))); // where nothing can be changed, the next start does the same again
        file.Found(null);
        if (content.Length > 0)
            Take(file, content);
    }

    /// <summary>From here on files are read from the disk again.</summary>
    public void Refresh()
    {
        BringUpToDate();
        foreach (var file in _files.Values)
        {
            if (file.Latest == file.Written)
                file.Found(null);
        }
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

    private IEnumerable<(string Name, byte[] Content)> WithUnopened(Dictionary<string, byte[]> known)
    {
        var onDisk = _disk.List(_path).Where(name => name.EndsWith(SaveNames.Ending, StringComparison.Ordinal));
        foreach (string name in onDisk.Union(known.Keys))
            yield return (name, known.GetValueOrDefault(name) ?? _disk.Read(PathOf(name)) ?? []);
    }

    private void EndFrame(bool still)
    {
        if (_taken.Count > 0)
            Commit();
        else if (still && _stood)
            return;
        _stood = still;
        if (still)
            BringUpToDate();
        if (_working is { IsCompleted: false } || Clock.RealNow - _flushed < FlushEvery)
            return;
        Finish();
        if (!IsBehind)
        {
            _failure = null;
            return;
        }
        Commit();
        _flushed = Clock.RealNow;
        bool write = _journal.MayTurn && (_journal.Length > LongJournal || Clock.RealNow - _written > WriteEvery);
        if (write)
            _written = Clock.RealNow;
        if (write || !_journal.IsFlushed)
            Work(write);
    }

    /// <summary>One record for all that changed since the last one.</summary>
    private void Commit()
    {
        foreach (var file in _taken)
            file.Keep();
        _taken.Clear();
        _changed.Clear();
        foreach (var file in _files.Values)
        {
            if (file.Latest != file.Journaled)
                _changed.Add(file);
        }
        if (_changed.Count == 0)
            return;
        try
        {
            _journal.Append(_changed);
            foreach (var file in _changed)
                file.Journaled = file.Latest;
        }
        catch (Exception failure)
        {
            Fail(failure);
        }
    }

    private void Work(bool write)
    {
        _work.Clear();
        if (write)
        {
            _journal.Turn();
            foreach (var file in _files.Values)
            {
                if (file.Journaled is { } content && content != file.Written)
                    _work.Add((file, content));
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
            foreach (var (file, content) in _work)
            {
                Write(file.Name + New, content);
                _disk.Move(PathOf(file.Name + New), PathOf(file.Name));
                Write(file.Name + Copy, content);
                if (_journal.IsFlushed || Environment.TickCount64 - flushed < FlushEvery * 1000)
                    continue;
                _journal.Flush(); // the disk is slow, and the game goes on meanwhile
                flushed = Environment.TickCount64;
            }
            _disk.Settle(_path);
            _journal.DropPast();
            return null;
        }
        catch (Exception failure)
        {
            return failure;
        }
    }

    private void Write(string name, byte[] content)
    {
        using var file = _disk.Create(PathOf(name));
        file.Write(content);
        file.Flush();
    }

    private void Finish()
    {
        if (_working is null)
            return;
        var failure = _working.GetAwaiter().GetResult();
        _working = null;
        if (failure is not null)
            Fail(failure);
        else
            foreach (var (file, content) in _work)
                file.Written = content;
        _work.Clear();
    }

    /// <summary>Everything stays in memory and is tried again; one line tells of it.</summary>
    private void Fail(Exception failure)
    {
        if (failure.Message == _failure)
            return;
        _failure = failure.Message;
        Report(failure, _files.Values.Where(file => file.Latest != file.Written).Select(file => file.Holds));
    }

    private string PathOf(string name) => Path.Combine(_path, name);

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
}
