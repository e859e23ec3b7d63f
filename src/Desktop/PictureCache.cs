using System.IO.Compression;
using Engine;

namespace Desktop;

/// <summary>Finished pictures, kept from one start to the next: making them takes longer than anything else. Another build of the game makes them anew.</summary>
public sealed class PictureCache
{
    private readonly string? _file;
    private readonly Task<Dictionary<string, Lazy<byte[]>>> _kept;

    private readonly List<(string Name, byte[] Pixels)> _made = [];
    private readonly HashSet<string> _asked = [], _shared = [];

    /// <summary>Without a folder everything is made anew.</summary>
    public PictureCache(string? folder)
    {
        _file = folder is null ? null : Path.Combine(folder, $"pictures-{typeof(Content.All).Module.ModuleVersionId:N}");
        _kept = Task.Run(Read);
    }

    /// <summary>RGBA rows from the top: the kept ones, else what is made now. Each sprite asks once.</summary>
    public byte[] Get(Sprite sprite, Func<Sprite, byte[]> make)
    {
        if (_file is null) return make(sprite);
        string name = $"{sprite.Name} {sprite.Width}x{sprite.Height}";
        bool alone = _asked.Add(name);
        try
        {
            if (alone && _kept.Result.Remove(name, out var kept))
            {
                if (kept.Value.Length == sprite.Width * sprite.Height * 4) return kept.Value;
                if (kept.Value.Length == 0) _shared.Add(name);
            }
        }
        catch (Exception failure) when (failure is InvalidDataException or EndOfStreamException or OverflowException or ArgumentException) { Log.Info("A kept picture can't be read: " + failure.Message); }
        var pixels = make(sprite);
        if (!alone && _shared.Add(name)) _made.Add((name, [])); // an empty one says that several have this name, so that none is kept
        else if (!_shared.Contains(name)) _made.Add((name, pixels));
        return pixels;
    }

    /// <summary>Whether the file holds pictures, so that nobody need begin to paint.</summary>
    public bool IsFilled => _kept.Result.Count > 0;

    /// <summary>Writes what had to be made, on another thread. Whoever can't keep it makes it again next time.</summary>
    public Task Keep()
    {
        if (_file is null || _made.Count == 0) return Task.CompletedTask;
        var made = _made.ToArray();
        _made.Clear();
        return Task.Run(() =>
        {
            try
            {
                string folder = Directory.CreateDirectory(Path.GetDirectoryName(_file)!).FullName, next = _file + ".new";
                var packed = made.AsParallel().AsOrdered().Select(one => (one.Name, one.Pixels.Length, Bytes: Pack(one.Pixels))).ToArray();
                if (File.Exists(_file)) File.Copy(_file, next, true); // other pictures of this build
                else File.Delete(next);
                using (var to = new BinaryWriter(File.Open(next, FileMode.Append)))
                {
                    foreach (var (name, length, bytes) in packed)
                    {
                        to.Write(name);
                        to.Write(length);
                        to.Write(bytes.Length);
                        to.Write(bytes);
                    }
                }
                foreach (var old in Directory.GetFiles(folder, "pictures-*")) if (old != next) File.Delete(old);
                File.Move(next, _file, true);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { Log.Info("Pictures are not kept: " + failure.Message); }
        });
    }

    private Dictionary<string, Lazy<byte[]>> Read()
    {
        var found = new Dictionary<string, Lazy<byte[]>>();
        if (_file is null || !File.Exists(_file)) return found;
        try
        {
            var all = File.ReadAllBytes(_file);
            using var from = new BinaryReader(new MemoryStream(all));
            while (from.BaseStream.Position < all.Length)
            {
                string name = from.ReadString();
                int length = from.ReadInt32(), packed = from.ReadInt32(), start = (int)from.BaseStream.Position;
                from.BaseStream.Position += packed;
                found[name] = new(() => Unpack(all, start, packed, length));
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException or ArgumentException) { Log.Info("Kept pictures can't be read: " + failure.Message); }
        return found;
    }

    private static byte[] Pack(byte[] pixels)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Fastest)) deflate.Write(pixels);
        return packed.ToArray();
    }

    private static byte[] Unpack(byte[] all, int start, int packed, int length)
    {
        var pixels = new byte[length];
        using var inflate = new DeflateStream(new MemoryStream(all, start, packed), CompressionMode.Decompress);
        inflate.ReadExactly(pixels);
        return pixels;
    }
}
