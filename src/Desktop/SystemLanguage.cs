using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The language in which the system speaks to the player, such as "de-AT". The framework doesn't know it, since it is set
/// to treat numbers alike everywhere.
/// </summary>
internal static partial class SystemLanguage
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const uint Utf8 = 0x08000100;
    private const int LongestName = 85;

    public static string Read() =>
        (
            OperatingSystem.IsWindows() ? OfWindows()
            : OperatingSystem.IsMacOS() ? OfMac()
            : OfVariables()
        ) ?? "en";

    /// <summary>Not that of the region, which only says how dates and numbers are written.</summary>
    private static string? OfWindows()
    {
        Span<char> name = stackalloc char[LongestName];
        int length = LCIDToLocaleName(GetUserDefaultUILanguage(), name, name.Length, 0);
        return length > 1 ? name[..(length - 1)].ToString() : null;
    }

    /// <summary>What is started from the Finder has no variables that would tell it.</summary>
    private static string? OfMac()
    {
        nint languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0)
            return null;
        Span<byte> name = stackalloc byte[LongestName];
        bool isKnown =
            CFArrayGetCount(languages) > 0
            && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, name.Length, Utf8) != 0;
        CFRelease(languages);
        return isKnown ? System.Text.Encoding.UTF8.GetString(name[..name.IndexOf((byte)0)]) : null;
    }

    private static string? OfVariables() =>
        new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
            .Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(set => !string.IsNullOrEmpty(set))
            ?.Split('.')[0];

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int LCIDToLocaleName(uint language, Span<char> name, int room, uint flags);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint list);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint list, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, Span<byte> into, nint room, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}
