using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Desktop;

/// <summary>
/// One small file, replaced as a whole. A damaged one is set aside and counts as none; one that can't be read stays as it
/// is.
/// </summary>
public sealed partial class FilePreferences : IPreferences
{
    private const int MostPatience = 3000; // ms
    private readonly IFiles _files;
    private readonly string _path;
    private readonly Dictionary<string, string> _values = [];
    private readonly bool _isShut;
    private bool _changed;

    public FilePreferences(IFiles files, string path)
    {
        _files = files;
        _path = path;
        try
        {
            if (Patience.Try(MostPatience, () => files.Read(path)) is { } bytes)
                _values = JsonSerializer.Deserialize(bytes, Json.Default.DictionaryStringString) ?? [];
        }
        catch (Exception wrong) when (wrong is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning("Cannot read " + path + ": " + wrong.Message);
            _isShut = wrong is not JsonException;
            if (!_isShut)
                Log.Guard(() => files.Move(path, path + ".damaged"));
        }
    }

    public string? Read(string key) => _values.GetValueOrDefault(key);

    public void Write(string key, string? value)
    {
        if (Read(key) == value)
            return;
        _changed = true;
        if (value is null)
            _values.Remove(key);
        else
            _values[key] = value;
    }

    public void Flush()
    {
        if (!_changed || _isShut)
            return;
        try
        {
            using (var writer = _files.Create(_path + ".new"))
            {
                writer.Write(JsonSerializer.SerializeToUtf8Bytes(_values, Json.Default.DictionaryStringString));
                writer.Flush();
            }
            _files.Move(_path + ".new", _path);
            _changed = false;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Cannot write " + _path + ": " + wrong.Message); // the next change tries again
        }
    }

    /// <summary>Written by the compiler: finding it out by reflection would hold up the start.</summary>
    [JsonSourceGenerationOptions(WriteIndented = true)]
    [JsonSerializable(typeof(Dictionary<string, string>))]
    private sealed partial class Json : JsonSerializerContext;
}
