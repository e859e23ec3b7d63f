/*
 * Copies the save folder of the device, with the date of its clock, to a real folder for each
 * town, and puts both back later. Keep replaces what an earlier journey left for the same town.
 * Restore has to run before a game is built on the device, so that the game starts from these
 * files and this date.
 */
using System.Globalization;
using Engine;
using Game;

namespace Bench;

/// <summary>Keeps the saved game and the date of each arrival in a real folder, so that a journey can go on from there.</summary>
internal sealed class Checkpoints(string folder, Device device)
{
    private const string DateFile = "date.txt";

    private string Saves => Path.Combine(device.Folder, "SaveV3");

    public void Keep(int town)
    {
        string kept = FolderOf(town);
        if (Directory.Exists(kept))
            Directory.Delete(kept, recursive: true);
        Directory.CreateDirectory(kept);
        foreach (string name in device.Files.List(Saves))
            File.WriteAllBytes(Path.Combine(kept, name), device.Files.Read(Path.Combine(Saves, name))!);
        File.WriteAllText(Path.Combine(kept, DateFile), device.Clock.Utc.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Before the game starts.</summary>
    public void Restore(int town)
    {
        string kept = FolderOf(town);
        if (!Directory.Exists(kept))
            throw new Desktop.Refusal($"No journey has left its arrival in town {town} in {folder}.");
        // The date lies among the saved files but isn't one of them, so it is left out of the
        // copy.
        foreach (string path in Directory.GetFiles(kept).Where(path => Path.GetFileName(path) != DateFile))
        {
            using var file = device.Files.Create(Path.Combine(Saves, Path.GetFileName(path)));
            file.Write(File.ReadAllBytes(path));
            file.Flush();
        }
        long ticks = long.Parse(File.ReadAllText(Path.Combine(kept, DateFile)), CultureInfo.InvariantCulture);
        ((LocalClock)device.Clock).Advance(TimeSpan.FromTicks(ticks - device.Clock.Utc.Ticks).TotalSeconds);
        device.Preferences.Write(MainSceneLoadController.BootedKey, "1");
    }

    private string FolderOf(int town) => Path.Combine(folder, "town" + town);
}
