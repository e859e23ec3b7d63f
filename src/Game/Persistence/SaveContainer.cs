using System.Runtime.CompilerServices;

namespace Game;

/// <summary>What the save system does with a file whatever it holds.</summary>
public interface ISaveContainerControl : IDisposable
{
    void SaveThisContainer();
    void Wipe();

    /// <summary>From now on it writes nothing.</summary>
    void Seal();
}

/// <summary>
/// All saved values of one type, as one file keeps them. The file is read once; from then on this is the truth.
/// </summary>
public sealed class SaveContainer<T> : ISaveContainerControl, ISaveContainer<T>
{
    /// <summary>Records may change after they were saved, and before the frame ends.</summary>
    private static readonly bool IsFixed =
        typeof(T) == typeof(string) || !RuntimeHelpers.IsReferenceOrContainsReferences<T>();

    private readonly NrbfWriter _formatter = new();
    private readonly SaveFolder _folder;
    private readonly SaveFile _file;
    private readonly Action _write;
    private Dictionary<string, T?> _saveDict;
    private bool _isSealed;

    public SaveContainer(string collectionName, string filesDirectory)
    {
        _write = Write;
        _folder = SaveFolder.At(filesDirectory);
        _file = _folder.Open(SaveNames.FileOf(collectionName));
        _file.Holds = Nrbf.NameOf(typeof(T));
        _folder.Adopt(SaveNames.EarlierFileOf(collectionName), _file);
        _saveDict = _folder.Read(_file, Nrbf.Read<Dictionary<string, T?>>) ?? [];
    }

    public T? GetValue(string key) => _saveDict[key];

    public bool Exist(string key) => _saveDict.ContainsKey(key);

    public void SetValue(string key, T? value) => _saveDict[key] = value;

    public void SetNewValue(string key, T? value)
    {
        bool known = Exist(key);
        SetValue(key, value);
        if (!known)
            SaveThisContainer();
    }

    public void Seal()
    {
        if (_file.IsTaken)
            _file.Keep(); // before its values change without being saved
        _isSealed = true;
    }

    public void SaveThisContainer()
    {
        if (_isSealed)
            return;
        if (IsFixed)
            _folder.TakeLater(_file, _write);
        else
            Write();
    }

    public void Wipe()
    {
        _saveDict = [];
        SaveThisContainer();
    }

    /// <summary>Nothing is open.</summary>
    public void Dispose() { }

    private void Write()
    {
        try
        {
            _folder.Take(_file, _formatter.Write(_saveDict));
        }
        catch (Exception failure)
        {
            SaveFolder.Report(failure, _file.Holds);
        }
    }
}
