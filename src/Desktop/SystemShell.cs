using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>Hands pages and letters to the programs that the player uses for them.</summary>
public sealed class SystemShell : IShell
{
    /// <summary>An address in the web, or a page that lies beside the program.</summary>
    public void OpenPage(string address)
    {
        if (!address.Contains(':'))
            Open(Path.Combine(AppContext.BaseDirectory, Path.GetFileName(address)));
        else if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http")
            Open(page.AbsoluteUri);
        else
            Log.Warning(address + " is no page");
    }

    public void OpenMail(string to, string subject, string body) => Open(Letter(to, subject, body));

    /// <summary>The address that opens a letter with everything filled in.</summary>
    public static string Letter(string to, string subject, string body) =>
        $"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body.ReplaceLineEndings("\r\n"))}";

    private static void Open(string what)
    {
        try
        {
            Process.Start(new ProcessStartInfo(what) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception wrong) when (wrong is Win32Exception or FileNotFoundException or InvalidOperationException)
        {
            Log.Warning("Nothing opens " + what + ": " + wrong.Message);
        }
    }
}
