using Desktop;
using Engine;

namespace Bench;

internal static class GameState
{
    /// <summary>Whether the next picture shows a town, with no loading screen before it.</summary>
    public static bool TownIsSeen =>
        Scenes.Shown<Game.StationView>().Length > 0 && Scenes.Shown<Game.LoadCanvas>().Length == 0;
}

/// <summary>
/// A folder that is gone afterwards. The game asks nothing at the start of whoever played there before.
/// </summary>
internal sealed class TemporaryFolder : IDisposable
{
    public TemporaryFolder(bool playedBefore = true)
    {
        if (!playedBefore)
            return;
        var preferences = new FilePreferences(new DiskFiles(), System.IO.Path.Combine(Path, "preferences.json"));
        preferences.Write(Game.MainSceneLoadController.BootedKey, "1");
        preferences.Flush();
    }

    public string Path { get; } = Directory.CreateTempSubdirectory("brindles-").FullName;

    public void Dispose() => Directory.Delete(Path, true);
}
