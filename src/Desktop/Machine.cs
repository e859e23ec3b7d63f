/*
 * Builds the device a game runs on from the typed options and a sound device, with every path
 * below one folder. For opens the preferences first, since the time servers come from them.
 * FilePreferences reads its file once into a dictionary, answers from that, and touches the disk
 * again only in Flush, so a Write is lost unless Flush follows. SystemShell passes addresses to
 * the system and logs what fails.
 */
using System.Diagnostics;
using System.Text.Json;
using Engine;

namespace Desktop;

/// <summary>What the game finds outside itself when a player starts it.</summary>
public static class Machine
{
    /// <summary>
    /// Create makes the system's data folder if it is missing, but not the game's own folder inside
    /// it. Not evaluated when --save names a folder.
    /// </summary>
    private static string OwnFolder => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "HaulwickBrindles");

    public static Device For(Options options, ISoundDevice sound)
    {
        string folder = Path.GetFullPath(options.Save ?? OwnFolder);
        var files = new SystemFiles();
        var preferences = new FilePreferences(files, Path.Combine(folder, "preferences.json"));
        // Only memory changes here: the stored choice leaves the file with the next Flush. If none
        // was stored, nothing counts as changed.
        if (options.Language is not null) preferences.Write("savedLanguage", null); // what is typed counts more than the last choice
        return new()
        {
            Folder = folder,
            Files = files,
            Preferences = preferences,
            Clock = new SystemClock(),
            Network = new SystemNetwork(),
            TimeServers = preferences.Read("timeServers")?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? SystemNetwork.TimeServers,
            Shell = new SystemShell(),
            Sound = sound,
            Workers = true,
            Language = options.Language ?? System.Globalization.CultureInfo.CurrentUICulture.TwoLetterISOLanguageName,
        };
    }
}

/// <summary>One small file, replaced as a whole. A damaged one counts as none.</summary>
public sealed class FilePreferences : IPreferences
{
    private readonly IFiles _files;
    private readonly string _path;
    private readonly Dictionary<string, string> _values = [];
    /// <summary>
    /// Set while _values holds something that the file may lack.
    /// </summary>
    private bool _changed;

    public FilePreferences(IFiles files, string path)
    {
        (_files, _path) = (files, path);
        try
        {
            // Assigned only after the whole text has been parsed, so a damaged file leaves the
            // dictionary empty and the game starts with defaults.
            if (files.Read(path) is { } bytes) _values = JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [];
        }
        catch (Exception wrong) when (wrong is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning("Cannot read " + path + ": " + wrong.Message);
        }
    }

    public string? Read(string key) => _values.GetValueOrDefault(key);

    public void Write(string key, string? value)
    {
        // An equal value, or null for a key that isn't there, causes no write to the disk later.
        if (Read(key) == value) return;
        _changed = true;
        if (value is null) _values.Remove(key);
        else _values[key] = value;
    }

    public void Flush()
    {
        if (!_changed) return;
        try
        {
            // Written beside the old file and closed before the move, so a failure halfway leaves
            // the old preferences whole.
            using (var writer = _files.Create(_path + ".new"))
            {
                writer.Write(JsonSerializer.SerializeToUtf8Bytes(_values));
                writer.Flush();
            }
            _files.Move(_path + ".new", _path);
            // Reached only after the move; after a failure the flag stays set and a later Flush
            // writes everything again.
            _changed = false;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Cannot write " + _path + ": " + wrong.Message); // the next change tries again
        }
    }
}

/// <summary>Hands pages and letters to the programs that the player uses for them.</summary>
public sealed class SystemShell : IShell
{
    /// <summary>An address in the web, or a page that lies beside the program.</summary>
    public void OpenPage(string address) => Open(address.Contains("://", StringComparison.Ordinal) ? address : Path.Combine(AppContext.BaseDirectory, address));

    /// <summary>
    /// Escaping keeps an &amp; or a line break in the texts from ending a field.
    /// </summary>
    public void OpenMail(string to, string subject, string body) => Open($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");

    private static void Open(string what)
    {
        // The system's shell picks the program. Start may return null, and Dispose lets go of the
        // handle without ending the program.
        try { Process.Start(new ProcessStartInfo(what) { UseShellExecute = true })?.Dispose(); }
        catch (Exception wrong) when (wrong is System.ComponentModel.Win32Exception or FileNotFoundException or InvalidOperationException)
        {
            Log.Warning("Nothing opens " + what + ": " + wrong.Message);
        }
    }
}
