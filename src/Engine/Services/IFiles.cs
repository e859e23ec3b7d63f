namespace Engine;

/// <summary>
/// Files, from any thread. What was written outlives the program at once, but a power cut only after Flush; what was
/// made, moved or deleted, only after Settle.
/// </summary>
public interface IFiles
{
    /// <summary>
    /// The names of all that lies in a folder: what can't be read as a file must be found, too. None where there is no such
    /// folder.
    /// </summary>
    string[] List(string folder);

    /// <summary>Opens a file to read bit by bit. Null: no such file.</summary>
    Stream? Open(string path);

    /// <summary>Null: no such file. One that exists but can't be read is an error.</summary>
    byte[]? Read(string path);

    /// <summary>An empty file in place of any other; makes the folder too.</summary>
    IFileWriter Create(string path);

    /// <summary>Takes the place of any other file in one step.</summary>
    void Move(string from, string to);
    void Delete(string path);
    void Settle(string folder);
}
