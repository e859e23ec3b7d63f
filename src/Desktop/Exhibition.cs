/*
 * Runs the game in a Host and saves what the Renderer draws: one gallery piece, all of them, or
 * the game itself when no gallery is asked for. An empty gallery name only prints the list and
 * opens no window.
 */
using Engine;

namespace Desktop;

/// <summary>Writes pictures of the game, or the names of all that can be pictured. Silent, and with nothing kept.</summary>
internal static class Exhibition
{
    public static void Run(Options options)
    {
        var size = options.Size ?? (720, 1280);
        using var host = new Host(options.Gallery is null ? Content.All.Add : Content.All.Stage, new Device { Workers = true, Language = options.Language ?? "en" }, size.Item1, size.Item2);
        if (options.Gallery == "")
        {
            foreach (var name in Gallery.Names) Console.WriteLine(name);
            return;
        }
        // Called only for its exception: an unknown name is refused before the window opens.
        if (options.Gallery is { } one and not "all") Find(one);
        Window.Open("Haulwick Brindles", size);
        var renderer = new Renderer();
        host.Frame();
        // For all, Shot is a folder, and a piece a/b is saved there as a-b.png.
        if (options.Gallery != "all") Take(options.Gallery, options.Shot!);
        else foreach (var name in Gallery.Names.ToArray()) Take(name, Path.Combine(options.Shot!, name.Replace('/', '-') + ".png"));

        void Take(string? piece, string file)
        {
            if (piece is not null) Gallery.Show(Find(piece));
            // Rounds up to whole frames: time for two and a half runs three, zero runs none.
            for (double time = options.At; time > 0; time -= Host.FrameTime) host.Frame();
            renderer.Draw(1);
            Renderer.Shot(file);
            Window.Present();
        }
    }

    /// <summary>
    /// Ignores case but returns the list's own spelling, which Take hands to Show.
    /// </summary>
    public static string Find(string piece) => Gallery.Names.FirstOrDefault(name => name.Equals(piece, StringComparison.OrdinalIgnoreCase))
        ?? throw new Refusal($"There is nothing called {piece} to look at. ./play --gallery lists all names.");
}
