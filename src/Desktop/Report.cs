using System.Globalization;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>
/// What the game noticed about itself, and what it would tell those who run it, in a file on this machine. The last
/// run's file is kept beside it.
/// </summary>
public sealed class Report : ITracker, IDisposable
{
    private const long Largest = 20_000_000;
    private readonly Lock _writing = new();
    private StreamWriter? _file;
    private long _written;

    public Report(string folder)
    {
        Place = Path.Combine(folder, "report.txt");
        try
        {
            if (File.Exists(Place))
                File.Move(Place, Path.Combine(folder, "report-before.txt"), true);
            _file = new(Place, false, new UTF8Encoding(false)) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine("There will be no report: " + failure.Message);
        }
        Log.Written.Add(Keep);
        Log.Written.Add(Complain);
    }

    public string Place { get; }

    public void Send(string service, string what, params (string Key, object? Value)[] values)
    {
        var line = new StringBuilder(service).Append(": ").Append(what);
        foreach (var (key, value) in values)
            line.Append(CultureInfo.InvariantCulture, $" {key}={value}");
        Write(line.ToString());
    }

    public void AskInstall(Action<Install> answer) => MainThread.Post(() => answer(new("local", "", "", "")));

    /// <summary>Warnings and worse also go to whoever started the game from a terminal.</summary>
    public static void Complain(LogLine line)
    {
        if (line.Level >= LogLevel.Warning)
            Console.Error.WriteLine(line.Text + line.Exception);
    }

    public void Dispose()
    {
        Log.Written.Remove(Keep);
        Log.Written.Remove(Complain);
        lock (_writing)
            _file?.Dispose();
        _file = null;
    }

    private void Keep(LogLine line) => Write(line.Level + ": " + line.Text + line.Exception);

    private void Write(string line)
    {
        lock (_writing)
        {
            if (_file is null || (_written += line.Length) > Largest)
                return;
            try
            {
                _file.WriteLine(DateTime.UtcNow.ToString("HH:mm:ss.fff ", CultureInfo.InvariantCulture) + line);
            }
            catch (IOException)
            {
                _file = null;
            } // a full disk is no reason to stop playing
        }
    }
}
