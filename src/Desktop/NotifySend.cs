using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>The desktop's own notifications, where their command is installed.</summary>
public static class NotifySend
{
    public static void Show(Reminder reminder) => ThreadPool.QueueUserWorkItem(_ => Run(reminder));

    /// <summary>No shell reads the texts, and none of them can pass for an option.</summary>
    public static ProcessStartInfo Command(string program, Reminder reminder) =>
        new(program, ["--app-name=Haulwick Brindles", "--", reminder.Title, reminder.Text]);

    private static void Run(Reminder reminder)
    {
        if (Find() is not { } program)
            return;
        try
        {
            Process.Start(Command(program, reminder))?.Dispose();
        }
        catch (Win32Exception failure)
        {
            Log.Notice("The desktop took no reminder: " + failure.Message);
        }
    }

    /// <summary>Given a bare name, the framework would try the current folder first.</summary>
    private static string? Find() =>
        (Environment.GetEnvironmentVariable("PATH") ?? "")
            .Split(Path.PathSeparator)
            .Where(folder => Path.IsPathFullyQualified(folder))
            .Select(folder => Path.Combine(folder, "notify-send"))
            .FirstOrDefault(File.Exists);
}
