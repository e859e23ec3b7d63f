namespace Engine;

/// <summary>Files in memory, for tests: they can refuse a change, and lose what a power cut would.</summary>
public sealed class LocalFiles : IFiles
{
    private sealed class Body
    {
        public byte[] Bytes = new byte[256];
        public int Length;
        public int Flushed;
    }

    private readonly Dictionary<string, Body> _files = [];

    /// <summary>What else a name may stand for after a power cut.</summary>
    private readonly Dictionary<string, List<Body?>> _unsettled = [];

    /// <summary>Told the path before anything is changed or flushed; throws what a disk would.</summary>
    public Action<string>? Changing { get; set; }

    /// <summary>Told the path before anything is read; throws what a disk would.</summary>
    public Action<string>? Reading { get; set; }

    public string[] List(string folder)
    {
        Reading?.Invoke(folder);
        lock (_files)
            return
            [
                .. _files
                    .Keys.Where(path => IsIn(folder, path))
                    .Select(path => Path.GetFileName(path))
                    .Order(StringComparer.Ordinal),
            ];
    }

    public Stream? Open(string path) => Read(path) is { } bytes ? new MemoryStream(bytes, writable: false) : null;

    public byte[]? Read(string path)
    {
        Reading?.Invoke(path);
        lock (_files)
            return _files.TryGetValue(path, out var body) ? body.Bytes[..body.Length] : null;
    }

    public IFileWriter Create(string path)
    {
        var body = new Body();
        Put(path, body);
        return new Writer(this, path, body);
    }

    public void Move(string from, string to)
    {
        lock (_files)
        {
            if (!_files.TryGetValue(from, out var body))
                throw new FileNotFoundException(from);
            Put(to, body);
            Put(from, null);
        }
    }

    public void Delete(string path) => Put(path, null);

    public void Settle(string folder)
    {
        Changing?.Invoke(folder);
        lock (_files)
            foreach (string path in _unsettled.Keys.Where(path => IsIn(folder, path)).ToArray())
                _unsettled.Remove(path);
    }

    /// <summary>
    /// Each unsettled name stands for any of its files since, and what was not flushed is cut off or garbled.
    /// </summary>
    public void CutPower()
    {
        lock (_files)
        {
            foreach (var (path, bodies) in _unsettled)
            {
                int drawn = Dice.Int(0, bodies.Count + 1);
                if (drawn == bodies.Count)
                    continue;
                if (bodies[drawn] is { } body)
                    _files[path] = body;
                else
                    _files.Remove(path);
            }
            _unsettled.Clear();
            foreach (var body in _files.Values.Distinct())
            {
                if (body.Flushed == body.Length)
                    continue;
                body.Length = Dice.Int(body.Flushed, body.Length + 1);
                if (body.Length > body.Flushed && Dice.Int(0, 2) == 0)
                    body.Bytes.AsSpan(Dice.Int(body.Flushed, body.Length)..body.Length)[..1]
                        .Fill((byte)Dice.Int(0, 256));
                if (Dice.Int(0, 2) == 0)
                    body.Bytes.AsSpan(Dice.Int(body.Flushed, body.Length + 1)..body.Length).Clear();
                body.Flushed = body.Length;
            }
        }
    }

    /// <summary>The names are compared as they were given: Windows would turn the strokes of one of them round.</summary>
    private static bool IsIn(string folder, string path) =>
        path.Length > folder.Length
        && path.StartsWith(folder, StringComparison.Ordinal)
        && path.LastIndexOfAny(['/', '\\']) == folder.Length;

    private void Put(string path, Body? body)
    {
        Changing?.Invoke(path);
        lock (_files)
        {
            if (!_unsettled.TryGetValue(path, out var before))
                _unsettled[path] = before = [];
            before.Add(_files.GetValueOrDefault(path));
            if (body is null)
                _files.Remove(path);
            else
                _files[path] = body;
        }
    }

    private sealed class Writer(LocalFiles files, string path, Body body) : IFileWriter
    {
        public void Write(ReadOnlySpan<byte> bytes)
        {
            files.Changing?.Invoke(path);
            lock (files._files)
            {
                if (body.Length + bytes.Length > body.Bytes.Length)
                    Array.Resize(ref body.Bytes, 2 * (body.Length + bytes.Length));
                bytes.CopyTo(body.Bytes.AsSpan(body.Length));
                body.Length += bytes.Length;
            }
        }

        public void Flush()
        {
            files.Changing?.Invoke(path);
            lock (files._files)
                body.Flushed = body.Length;
        }

        public void Dispose() { }
    }
}
