using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Asks the system how it writes fractions. The framework is set to treat numbers alike everywhere.</summary>
public static partial class DecimalSign
{
    /// <summary>A comma or a point: the font has no other such sign. Null: the system names no region.</summary>
    public static string? OfSystem() =>
        (OperatingSystem.IsWindows() ? OfWindows() : OfUnix()) switch
        {
            null => null,
            "," => ",",
            _ => ".",
        };

    private static string? OfWindows()
    {
        const int decimalSign = 0x0E;
        Span<char> sign = stackalloc char[8];
        int length = GetLocaleInfoEx(null, decimalSign, sign, sign.Length);
        return length > 1 ? sign[..(length - 1)].ToString() : null;
    }

    private static string? OfUnix()
    {
        string? region = new[] { "LC_ALL", "LC_NUMERIC", "LANG" }
            .Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(set => !string.IsNullOrEmpty(set));
        if (region?.Split('.')[0] is null or "C" or "POSIX")
            return null;
        int numbersMask = OperatingSystem.IsMacOS() ? 1 << 4 : 1 << 1;
        int decimalSign = OperatingSystem.IsMacOS() ? 50 : 0x10000;
        nint locale = NewLocale(numbersMask, "", 0); // no name: the user's own
        if (locale == 0)
            return null;
        string? sign = Marshal.PtrToStringUTF8(LocaleItem(decimalSign, locale));
        FreeLocale(locale);
        return sign;
    }

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int GetLocaleInfoEx(string? locale, int item, Span<char> text, int room);

    [LibraryImport("libc", EntryPoint = "newlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewLocale(int mask, string name, nint basis);

    [LibraryImport("libc", EntryPoint = "nl_langinfo_l")]
    private static partial nint LocaleItem(int item, nint locale);

    [LibraryImport("libc", EntryPoint = "freelocale")]
    private static partial void FreeLocale(nint locale);
}
