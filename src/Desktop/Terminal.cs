using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Where the program's answers go. On Windows it has no terminal of its own, or a black one would stand beside the game:
/// what was typed into one is answered there, and everybody else gets a message.
/// </summary>
public static partial class Terminal
{
    private const int OfParent = -1;
    private const uint ErrorIcon = 0x10;

    /// <summary>
    /// Joins the terminal in which the program was started, before anything is written. Whoever typed nothing started
    /// the game by a double click.
    /// </summary>
    public static void Join(IReadOnlyList<string> words)
    {
        if (OperatingSystem.IsWindows() && words.Count > 0)
            _ = AttachConsole(OfParent);
    }

    /// <summary>Says why the program can't go on.</summary>
    public static void Refuse(string sentence)
    {
        Console.Error.WriteLine(sentence);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
            _ = MessageBox(0, sentence, "Haulwick Brindles", ErrorIcon);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
