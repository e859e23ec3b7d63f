using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Gives back to the system what only the start needed.</summary>
internal static partial class Memory
{
    /// <summary>Takes some hundredths of a second.</summary>
    public static void Trim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = MallocTrim(0);
        } // where graphics are software, pictures and models lie in there too
        catch (EntryPointNotFoundException) { } // not every system library has it
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int MallocTrim(nint pad);
}
