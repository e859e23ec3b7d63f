namespace Engine;

/// <summary>
/// The disk. Whether names last through a power cut is left to the system here; a program that can ask for more
/// overrides <see cref="Settle"/>.
/// </summary>
public class DiskFiles : IFiles
{
    public string[] List(string folder) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder).Select(path => Path.GetFileName(path))] : [];

    public byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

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
