using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>Hands pages and letters to the programs that the player uses for them.</summary>
public sealed class SystemShell : IShell
{
    /// <summary>An address in the web, or a page that lies beside the program.</summary>
    public void OpenPage(string address, Action<string> unopened)
    {
        if (!address.Contains(':'))
            Open(Path.Combine(AppContext.BaseDirectory, Path.GetFileName(address)), unopened);
        else if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http")
            Open(page.AbsoluteUri, unopened);
        else
            Log.Warning(address + " is no page");
    }

    public void OpenMail(string to, string subject, string body, Action unopened) =>
        Open(Letter(to, subject, body), _ => unopened());

    /// <summary>The address that opens a letter with everything filled in.</summary>
    public static string Letter(string to, string subject, string body) =>
        $"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body.ReplaceLineEndings("\r\n"))}";

    private static void Open(string what, Action<string> unopened)
    {
        try
        {
            var opener = Process.Start(new ProcessStartInfo(what) { UseShellExecute = true });
            if (opener is not null && !OperatingSystem.IsWindows()) // elsewhere a command looks for a browser, and fails without one
                _ = Await(opener, what, unopened);
        }
        catch (Exception wrong) when (wrong is Win32Exception or FileNotFoundException or InvalidOperationException)
        {
            Log.Warning("Nothing opens " + what + ": " + wrong.Message);
            MainThread.Post(() => unopened(what));
        }
    }

    private static async Task Await(Process opener, string what, Action<string> unopened)
    {
        using (opener)
        {
            await opener.WaitForExitAsync().ConfigureAwait(false);
            if (opener.ExitCode != 0)
                MainThread.Post(() => unopened(what));
        }
    }
}
