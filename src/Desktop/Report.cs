using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>
/// What the game noticed about itself, and what it would tell those who run it, in a file on this machine. The last
/// run's file is kept beside it. A thread of its own writes, so that no frame waits for the disk.
/// </summary>
public sealed class Report : ITracker, IDisposable
{
    private const long Largest = 20_000_000;
    private const int MostWaiting = 10_000;
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(3);

    /// <summary>Null ends the report. Never disposed, since a worker may still have something to say.</summary>
    private readonly BlockingCollection<string?> _waiting = new(MostWaiting);
    private readonly Thread _writer;
    private bool _hasBegun;
    private volatile bool _isClosed;

    public Report(string folder)
    {
        Place = Path.Combine(folder, "report.txt");
        _writer = new(WriteAll) { IsBackground = true, Name = "Report" };
        Log.Written.Add(Keep);
        Log.Written.Add(Complain);
    }

    public string Place { get; }

    /// <summary>
    /// Begins this run's report. Until then the files of earlier runs stay as they are: a start that was refused must
    /// not cost what is known about a crash.
    /// </summary>
    public void Begin()
    {
        if (_hasBegun)
            return;
        _hasBegun = true;
        _writer.Start();
    }

    public void Send(string service, string what, params (string Key, object? Value)[] values)
    {
        var line = new StringBuilder(service).Append(": ").Append(what);
        foreach (var (key, value) in values)
            line.Append(CultureInfo.InvariantCulture, $" {key}={value}");
        Write(line.ToString());
    }

    public void AskInstall(Action<Install> answer) => MainThread.Post(() => answer(Install.Local));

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
        if (_hasBegun && !_isClosed && _waiting.TryAdd(null, LongestFarewell))
            _writer.Join(LongestFarewell);
        _isClosed = true;
    }

    private void Keep(LogLine line) => Write(line.Level + ": " + line.Text + line.Exception);

    /// <summary>A line is lost if the disk is that far behind.</summary>
    private void Write(string line)
    {
        if (!_isClosed)
            _waiting.TryAdd(DateTime.UtcNow.ToString("HH:mm:ss.fff ", CultureInfo.InvariantCulture) + line);
    }

    private void WriteAll()
    {
        try
        {
            if (File.Exists(Place))
                File.Move(Place, Path.Combine(Path.GetDirectoryName(Place)!, "report-before.txt"), true);
            using var file = new StreamWriter(Place, false, new UTF8Encoding(false));
            long written = 0;
            while (_waiting.Take() is { } line)
            {
                written += line.Length;
                if (written > Largest)
                {
                    file.WriteLine("The report is full. It begins anew with the next start.");
                    break;
                }
                file.WriteLine(line);
                if (_waiting.Count == 0)
                    file.Flush();
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine("There will be no report: " + failure.Message); // no reason to stop playing
        }
        _isClosed = true;
    }
}
