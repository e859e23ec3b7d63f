namespace Game;

/// <summary>The save files, one for each type of value.</summary>
public interface IDataBase
{
    ISaveContainer<T> GetContainer<T>(string? anotherContainerName = null);
    void SpreadDataBase();
    void Wipe();
    void Flush();

    /// <summary>What its users save from now on is dropped: the files belong to the next town.</summary>
    void Seal();

    /// <summary>False: what is saved stays in memory until the disk takes something again.</summary>
    bool CanSave { get; }

    /// <summary>The number of what this frame saves, to be asked for later.</summary>
    long NextSave { get; }

    /// <summary>Whether even a power cut won't take it back.</summary>
    bool IsSafe(long save);
    byte[] GetSaveZippedBytes();

    /// <summary>The same bytes without a wait: what it returns reads and packs, and may run on any thread.</summary>
    Func<byte[]> PrepareSaveZip();
}

public interface ISaveContainer<T>
{
    T? GetValue(string key);
    bool Exist(string key);
    void SetValue(string key, T? value);
    void SetNewValue(string key, T? value);
    void SaveThisContainer();
}

/// <summary>Saves and resets all controllers.</summary>
public interface IGameSaver
{
    void SaveAll();
    void ResetAll();
    void FullResetAll();
}
