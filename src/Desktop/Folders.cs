namespace Desktop;

/// <summary>
/// Where the system keeps a player's things: saved games, settings, reports, and what can be made again.
/// </summary>
public sealed record Folders(string Saves, string Settings, string Reports, string Cache)
{
    /// <summary>The file of small settings.</summary>
    public string Preferences => Path.Combine(Settings, "preferences.json");

    private const string Name = "Haulwick Brindles";
    private const string ShortName = "haulwick-brindles";
    private const string InUse = "in-use";

    /// <summary>The player's own folders, or all in one that he names.</summary>
    public static Folders Of(string? save)
    {
        if (save is not null)
        {
            string all = Path.GetFullPath(save);
            return new(all, all, all, Path.Combine(all, "Cache"));
        }
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.UserProfile,
            Environment.SpecialFolderOption.DoNotVerify
        );
        string data = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        if (OperatingSystem.IsWindows())
            return new(
                Path.Combine(data, Name),
                Path.Combine(data, Name),
                Path.Combine(data, Name),
                Path.Combine(data, Name, "Cache")
            );
        if (OperatingSystem.IsMacOS())
            return new(
                Path.Combine(data, Name),
                Path.Combine(data, Name),
                Path.Combine(home, "Library", "Logs", Name),
                Path.Combine(home, "Library", "Caches", Name)
            );
        return new(
            Path.Combine(data, ShortName),
            Own("XDG_CONFIG_HOME", ".config"),
            Own("XDG_STATE_HOME", ".local/state"),
            Own("XDG_CACHE_HOME", ".cache")
        );

        string Own(string variable, string otherwise) =>
            Path.Combine(
                Environment.GetEnvironmentVariable(variable) is { } set && Path.IsPathRooted(set)
                    ? set
                    : Path.Combine(home, otherwise),
                ShortName
            );
    }

    /// <summary>Finds out before the game begins whether the saved games can be read, and new ones written.</summary>
    public void Try()
    {
        try
        {
            Game.DataBaseController.Prepare(new SystemFiles(), Saves);
        }
        catch (Game.SavesShutException shut)
        {
            throw new Refusal(
                shut.IsFull
                    ? $"The game can't save in {shut.Path}: make some room there and let it write, or start it with --save and another folder."
                    : $"The game can't read {shut.Path}: close whatever holds it or let the game read it, then start again."
            );
        }
    }

    /// <summary>
    /// Makes what is missing and keeps a second game off the same saves until the answer is disposed.
    /// </summary>
    public IDisposable Take()
    {
        string folder = Saves;
        try
        {
            foreach (var one in new[] { Settings, Reports, Saves })
                Directory.CreateDirectory(folder = one);
            return new FileStream(
                Path.Combine(Saves, InUse),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.None,
                1,
                FileOptions.DeleteOnClose
            );
        }
        catch (IOException) when (IsHeld(Path.Combine(folder, InUse)))
        {
            throw new Refusal(
                "The game is open already. Close the other window first, or start this one with --save and another folder."
            );
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new Refusal(
                $"The game can't write to {folder}. Allow it there, or start it with --save and another folder."
            );
        }
    }

    /// <summary>A crash leaves the file behind, and perhaps a disk that takes nothing new: then no other game is open.</summary>
    private static bool IsHeld(string file)
    {
        try
        {
            using var free = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return File.Exists(file);
        }
    }
}
