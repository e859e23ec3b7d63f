using System.IO.Compression;
using System.Text;
using Engine;

namespace Game;

/// <summary>Hands out the save files of a folder, one container for each name.</summary>
public sealed class SaveSystem : IDisposable
{
    private const int LongestName = 255;
    private readonly string _filesDirectory;
    private readonly OrderedDictionary<int, ISaveContainerControl> _containers = [];

    public SaveSystem(string filesDirectory) => _filesDirectory = filesDirectory;

    public bool CanSave => !SaveFolder.At(_filesDirectory).IsShut;
    public long NextSave => SaveFolder.At(_filesDirectory).NextRecord;

    public string[] TakeLost() => SaveFolder.At(_filesDirectory).TakeLost();

    public bool IsSafe(long save) => SaveFolder.At(_filesDirectory).IsSafe(save);

    public ISaveContainer<T> GetContainer<T>(string? anotherContainerName = null)
    {
        string name = string.IsNullOrEmpty(anotherContainerName) ? Nrbf.NameOf(typeof(T)) : anotherContainerName;
        int key = SaveNames.Hash(name);
        if (!_containers.TryGetValue(key, out var found))
            _containers[key] = found = new SaveContainer<T>(name, _filesDirectory);
        return (ISaveContainer<T>)found;
    }

    public void SaveAll()
    {
        foreach (var container in _containers.Values)
            container.SaveThisContainer();
    }

    public void Seal()
    {
        foreach (var container in _containers.Values)
            container.Seal();
    }

    public void Wipe()
    {
        foreach (var container in _containers.Values)
            container.Wipe();
    }

    /// <summary>Nothing needs closing, but from here on the files themselves hold everything.</summary>
    public void Dispose()
    {
        foreach (var container in _containers.Values)
            container.Dispose();
        SaveFolder.At(_filesDirectory).BringUpToDate();
    }

    /// <summary>Takes the saves as they are now. What it returns is the slow part, which any thread may do.</summary>
    public Func<byte[]> PrepareZip()
    {
        var files = SaveFolder.At(_filesDirectory).Capture();
        string version = Device.Current.Version;
        return () => SaveBoxAndZip(version, files);
    }

    /// <summary>
    /// The program's version and every save file of the folder, each with its name and length before it.
    /// </summary>
    private static byte[] SaveBoxAndZip(string version, IEnumerable<(string Name, byte[] Content)> files)
    {
        using var packed = new MemoryStream();
        using (var body = new BinaryWriter(new GZipStream(packed, CompressionLevel.Optimal)))
        {
            Put(body, version);
            foreach (var (name, content) in files)
            {
                if (name.Length > LongestName)
                    Log.Error("COLLECTION NAME IS TOO LONG! " + name);
                Put(body, name);
                body.Write(content.Length);
                body.Write(content);
            }
        }
        return packed.ToArray();
    }

    private static void Put(BinaryWriter body, string text)
    {
        byte[] cut = Encoding.UTF8.GetBytes(text.Length > LongestName ? text[..LongestName] : text);
        body.Write((byte)cut.Length);
        body.Write(cut);
    }
}
