using System.IO.Compression;
using Engine;

namespace Desktop;

/// <summary>
/// Finished pictures, kept from one start to the next: making them takes longer than anything else. Another build of
/// the game makes them anew.
/// </summary>
public sealed class PictureCache
{
    private const string Next = ".new";
    private const int Early = 32_000_000; // bytes: what the first moments show is unpacked while the window opens
    private const long Spare = 100_000_000; // bytes that stay free for saved games
    private const int MostPatience = 2000; // ms: others may be reading the file that is replaced
    private readonly string? _file;
    private readonly Task<Dictionary<string, Kept>> _kept;

    private readonly List<(string Name, Task<byte[]> Pixels)> _made = [];
    private readonly Dictionary<string, Sprite> _asked = [];
    private readonly HashSet<string> _shared = [];
    private readonly Dictionary<string, Task<byte[]>> _waiting = []; // on their way into the file, and not asked for yet
    private readonly Dictionary<Sprite, Task<byte[]>> _painting = [];
    private readonly Action<Sprite, byte[]> _wait;
    private Task<Dictionary<string, Kept>?>? _writing;

    /// <summary>Without a folder everything is made anew.</summary>
    public PictureCache(string? folder)
    {
        Type[] parts = [typeof(Host), typeof(Game.GameTime), typeof(Content.All), typeof(PictureCache)]; // a picture can change with each of them
        _file = folder is null ? null : Path.Combine(folder, "pictures-" + string.Join('-', parts.Select(Build)));
        _kept = Task.Run(Read);
        _wait = (sprite, pixels) =>
        {
            string name = NameOf(sprite);
            _made.Add((name, _waiting[name] = Task.Run(() => Finish(sprite, pixels))));
        };

        static string Build(Type part) => part.Module.ModuleVersionId.ToString("N")[..16];
    }

    /// <summary>Whether the file holds pictures, so that nobody need begin to paint.</summary>
    public bool IsFilled => _kept.Result.Count > 0;

    /// <summary>A picture and its smaller copies; letters have none.</summary>
    public static int Levels(Sprite sprite) => sprite.Reach > 0 ? 1 : Mipmaps.Count(sprite.Width, sprite.Height).Levels;

    /// <summary>
    /// RGBA rows from the top, then those of its smaller copies: the kept ones, else what is made now. Whoever asks again
    /// should know that it <see cref="Holds"/> them.
    /// </summary>
    public byte[] Get(Sprite sprite, Func<Sprite, byte[]> make)
    {
        if (_file is null)
            return Make(sprite, make);
        string name = NameOf(sprite);
        if (_waiting.Remove(name, out var waiting))
            return waiting.GetAwaiter().GetResult();
        bool alone = IsAlone(sprite, name);
        _asked.TryAdd(name, sprite);
        try
        {
            if (alone && _kept.Result.TryGetValue(name, out var kept))
            {
                _kept.Result[name] = kept with { Early = null };
                var found = kept.Early is { } early ? early.GetAwaiter().GetResult() : Unpack(Load(kept), kept.Length);
                if (found.Length == Length(sprite))
                    return found;
                if (found.Length == 0)
                    _shared.Add(name);
            }
        }
        catch (Exception failure)
            when (failure
                    is IOException
                        or UnauthorizedAccessException
                        or InvalidDataException
                        or OverflowException
                        or ArgumentException
            )
        {
            Log.Info("A kept picture can't be read: " + failure.Message);
        }
        var pixels = Make(sprite, make);
        if (!alone && _shared.Add(name))
            _made.Add((name, Task.FromResult<byte[]>([]))); // an empty one says that several have this name, so that none is kept
        else if (!_shared.Contains(name))
            _made.Add((name, Task.FromResult(pixels)));
        return pixels;
    }

    /// <summary>Whether a picture that was given away can be had again without making it anew.</summary>
    public bool Holds(Sprite sprite)
    {
        string name = NameOf(sprite);
        return IsAlone(sprite, name) && !_shared.Contains(name) && _kept.Result.ContainsKey(name);
    }

    /// <summary>
    /// Begins to read or paint a picture on another thread. True once <see cref="Get"/> will not wait for that; a photo
    /// that isn't kept is still taken there.
    /// </summary>
    public bool Prepare(Sprite sprite)
    {
        if (_painting.TryGetValue(sprite, out var painting))
            return painting.IsCompleted;
        string name = NameOf(sprite);
        if (_waiting.TryGetValue(name, out var waiting))
            return waiting.IsCompleted;
        if (IsAlone(sprite, name) && _kept.Result.TryGetValue(name, out var kept))
        {
            var unpacking = kept.Early ?? Task.Run(() => Unpack(Load(kept), kept.Length));
            _kept.Result[name] = kept with { Early = unpacking };
            return unpacking.IsCompleted;
        }
        if (sprite.Pixels is not { } paint)
            return true;
        _painting[sprite] = Task.Run(() => Finish(sprite, paint()));
        return false;
    }

    /// <summary>
    /// Writes what had to be made, on another thread; to be called now and then. True once that is done and its memory
    /// free. Whoever can't keep it makes it again next time.
    /// </summary>
    public bool Keep()
    {
        if (_file is null || _writing is { IsCompleted: false })
            return false;
        if (_writing is not null)
        {
            foreach (var (name, place) in _writing.Result ?? [])
            {
                _waiting.Remove(name);
                _kept.Result[name] = place;
            }
            _writing = null;
            return true;
        }
        if (_painting.Count == 0) // an album must not forget its pages while they are fetched
            Content.Atlas.HandOver(_wait);
        if (_made.Count == 0)
            return false;
        var made = _made.ToArray();
        _made.Clear();
        _writing = Task.Run(() => Write(made));
        return false;
    }

    /// <summary>What was unpacked for the first moments and not wanted stays in the file alone.</summary>
    public void DropUnasked()
    {
        foreach (var (name, kept) in _kept.Result.ToArray())
            _kept.Result[name] = kept with { Early = null };
    }

    /// <summary>Returns when all that was made is kept.</summary>
    public void Finish()
    {
        _writing?.Wait();
        if (Keep())
            Keep(); // what was made during the last writing
        _writing?.Wait();
    }

    /// <summary>Whether no other picture with this name has been asked for.</summary>
    private bool IsAlone(Sprite sprite, string name) => !_asked.TryGetValue(name, out var first) || first == sprite;

    private static string NameOf(Sprite sprite) => $"{sprite.Name} {sprite.Width}x{sprite.Height}";

    private static int Length(Sprite sprite) =>
        4 * (sprite.Reach > 0 ? sprite.Width * sprite.Height : Mipmaps.Count(sprite.Width, sprite.Height).Texels);

    private static byte[] Finish(Sprite sprite, byte[] pixels) =>
        sprite.Reach > 0 ? pixels : Mipmaps.Copies(pixels, sprite.Width, sprite.Height, sprite.Model is not null);

    private byte[] Make(Sprite sprite, Func<Sprite, byte[]> make) =>
        _painting.Remove(sprite, out var painting) ? painting.GetAwaiter().GetResult() : Finish(sprite, make(sprite));

    /// <summary>Where in the file they stand now; null: they could not be written.</summary>
    private Dictionary<string, Kept>? Write((string Name, Task<byte[]> Pixels)[] made)
    {
        string next = _file + Next;
        try
        {
            var places = new Dictionary<string, Kept>();
            string folder = Directory.CreateDirectory(Path.GetDirectoryName(_file)!).FullName;
            var packed = made.AsParallel()
                .AsOrdered()
                .Select(one => (one.Name, one.Pixels.Result.Length, Bytes: Pack(one.Pixels.Result)))
                .ToArray();
            long size =
                packed.Sum(one => (long)one.Bytes.Length) + (File.Exists(_file) ? new FileInfo(_file).Length : 0);
            if (Room(folder) < size + Spare)
                throw new IOException("Little room is left, and saved games need it");
            if (File.Exists(_file))
                File.Copy(_file, next, true); // other pictures of this build
            else
                File.Delete(next);
            using (var to = new BinaryWriter(File.Open(next, FileMode.Append)))
            {
                foreach (var (name, length, bytes) in packed)
                {
                    to.Write(name);
                    to.Write(length);
                    to.Write(bytes.Length);
                    to.Flush();
                    places[name] = new(to.BaseStream.Position, bytes.Length, length, null);
                    to.Write(bytes);
                }
            }
            Patience.Try(
                MostPatience,
                () =>
                {
                    File.Move(next, _file!, true);
                    return true;
                }
            );
            foreach (string old in Directory.GetFiles(folder, "pictures-*"))
            {
                if (old != _file)
                    Drop(old);
            }
            return places;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Info("Pictures are not kept: " + failure.Message);
            Drop(next);
            return null;
        }
    }

    private static long Room(string folder)
    {
        try
        {
            return new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(folder)! : folder).AvailableFreeSpace;
        }
        catch (ArgumentException) // on a network, which doesn't tell
        {
            return long.MaxValue;
        }
    }

    /// <summary>What can't go now goes another time.</summary>
    private static void Drop(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Info("Old pictures stay: " + failure.Message);
        }
    }

    private Dictionary<string, Kept> Read()
    {
        var found = new Dictionary<string, Kept>();
        if (_file is null)
            return found;
        if (File.Exists(_file + Next))
            Drop(_file + Next); // a run that was killed left half of it
        if (!File.Exists(_file))
            return found;
        try
        {
            var all = File.ReadAllBytes(_file);
            using var from = new BinaryReader(new MemoryStream(all));
            long unpacked = 0;
            while (from.BaseStream.Position < all.Length)
            {
                string name = from.ReadString();
                int length = from.ReadInt32(),
                    packed = from.ReadInt32(),
                    start = (int)from.BaseStream.Position;
                from.BaseStream.Position += packed;
                bool early = (unpacked += length) <= Early;
                found[name] = new(
                    start,
                    packed,
                    length,
                    early ? Task.Run(() => Unpack(new MemoryStream(all, start, packed), length)) : null
                );
            }
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            Log.Info("Kept pictures can't be read: " + failure.Message);
        }
        return found;
    }

    private MemoryStream Load(Kept kept)
    {
        var bytes = new byte[kept.Packed];
        using var file = File.Open(_file!, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        file.Position = kept.Start;
        file.ReadExactly(bytes);
        return new(bytes);
    }

    private static byte[] Pack(byte[] pixels)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Fastest))
            deflate.Write(pixels);
        return packed.ToArray();
    }

    private static byte[] Unpack(MemoryStream packed, int length)
    {
        var pixels = new byte[length];
        using var inflate = new DeflateStream(packed, CompressionMode.Decompress);
        inflate.ReadExactly(pixels);
        return pixels;
    }

    /// <summary>Where a picture stands in the file, and itself if it is wanted soon.</summary>
    private sealed record Kept(long Start, int Packed, int Length, Task<byte[]>? Early);
}
