/*
 * Builds one line such as "PC (X64)" from the maker's product name, or the kind of machine where
 * no name is found, and the processor architecture of the system.
 */
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Desktop;

/// <summary>What its maker calls this machine, where the system tells; else what kind of machine it is.</summary>
internal static class MachineModel
{
    private const string LinuxFile = "/sys/class/dmi/id/product_name";
    private const string WindowsKey = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";

    public static string Read()
    {
        string kind = OperatingSystem.IsMacOS() ? "Mac" : "PC";
        // Trim drops the line break that ends the Linux file; a name of blanks alone falls back to
        // the kind.
        return $"{(Name()?.Trim() is { Length: > 0 } name ? name : kind)} ({RuntimeInformation.OSArchitecture})";
    }

    private static string? Name()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                return Registry.GetValue(WindowsKey, "SystemProductName", null) as string;
            // macOS comes here too, lacks the file and so ends up as "Mac".
            return File.Exists(LinuxFile) ? File.ReadAllText(LinuxFile) : null;
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return null;
        }
    }
}
