using System.Globalization;
using Engine;

namespace Game;

/// <summary>The front of the save files: every controller binds its values through it.</summary>
public sealed class DataBaseController : IDataBase, IDisposable, IInit, IGetControllers
{
    private const string FolderName = "SaveV3";
    private readonly SaveSystem _db;
    private IDatabaseUser[] _consumers = [];

    public DataBaseController()
    {
        _db = new(Path.Combine(Device.Current.Folder, FolderName));
        var version = new DbValue<int>(this, "version");
        int current = int.Parse(Device.Current.Version.Replace(".", ""), CultureInfo.InvariantCulture);
        Log.Notice("Game version: " + current + "\nDatabase version: " + version.Value);
        version.Save(current);
    }

    public bool CanSave => _db.CanSave;
    public long NextSave => _db.NextSave;

    /// <summary>
    /// For a program that wants to know before it shows anything: reads what is saved in the device's folder, and tries
    /// whether there is room for more.
    /// </summary>
    /// <exception cref="SavesShutException">Something can't be read or written.</exception>
    public static void Prepare(IFiles files, string folder) =>
        SaveFolder.Prepare(files, Path.Combine(folder, FolderName));

    public ISaveContainer<T> GetContainer<T>(string? anotherContainerName = null) =>
        _db.GetContainer<T>(anotherContainerName);

    public void SpreadDataBase()
    {
        foreach (var consumer in _consumers)
            consumer.AcquireDatabase(this);
    }

    /// <inheritdoc cref="SaveFolder.TakeLost"/>
    public string[] TakeLost() => _db.TakeLost();

    public bool IsSafe(long save) => _db.IsSafe(save);

    public void Wipe() => _db.Wipe();

    public void Seal() => _db.Seal();

    public void Flush() => _db.Dispose();

    public byte[] GetSaveZippedBytes() => PrepareSaveZip()();

    public Func<byte[]> PrepareSaveZip()
    {
        _db.SaveAll();
        return _db.PrepareZip();
    }

    public void Dispose() => _db.Dispose();

    public void Init() => ViewHolder.GetView<SavingNotice>()?.Watch(this);

    public void GetControllers(IGetController getHolder) => _consumers = getHolder.GetControllers<IDatabaseUser>();
}
