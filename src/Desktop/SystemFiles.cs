using System.ComponentModel;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>
/// The disk, with file names that outlive a power cut. Windows sees to that itself; elsewhere a folder is flushed like
/// a file.
/// </summary>
public sealed partial class SystemFiles : DiskFiles
{
    public override void Settle(string folder)
    {
        if (OperatingSystem.IsWindows() || !Directory.Exists(folder))
            return;
        int opened = Open(folder, 0);
        if (opened < 0)
            throw new IOException(new Win32Exception(Marshal.GetLastPInvokeError()).Message + ": " + folder);
        _ = Flush(opened); // some file systems can't, and need not
        _ = Close(opened);
    }

    [LibraryImport("libc", EntryPoint = "open", SetLastError = true, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
