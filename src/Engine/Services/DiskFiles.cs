namespace Engine;

/// <summary>
/// The disk. Whether names last through a power cut is left to the system here; a program that can ask for more
/// overrides <see cref="Settle"/>.
/// </summary>
public class DiskFiles : IFiles
{
    public string[] List(string folder)
    {
        try
        {
            return [.. Directory.EnumerateFileSystemEntries(folder).Select(path => Path.GetFileName(path))];
        }
        catch (DirectoryNotFoundException) // whoever asks first whether it exists takes a folder that is shut for none
        {
            return [];
        }
    }

    /// <summary>Others may go on writing, moving or deleting it meanwhile.</summary>
    public Stream? Open(string path)
    {
        try
        {
            return new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public byte[]? Read(string path)
    {
        using var file = Open(path);
        if (file is null)
            return null;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    public virtual IFileWriter Create(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new Writer(File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.Read));
    }

    public virtual void Move(string from, string to) => File.Move(from, to, overwrite: true);

    public virtual void Delete(string path) => File.Delete(path);

    public virtual void Settle(string folder) { }

    private sealed class Writer(Microsoft.Win32.SafeHandles.SafeFileHandle handle) : IFileWriter
    {
        private long _length;

        public void Write(ReadOnlySpan<byte> bytes)
        {
            RandomAccess.Write(handle, bytes, _length);
            _length += bytes.Length;
        }

        public void Flush() => RandomAccess.FlushToDisk(handle);

        public void Dispose() => handle.Dispose();
    }
}
