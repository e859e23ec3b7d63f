/*
 * Draws interface pieces over one town and saves a picture for each pair of language and piece.
 * For each picture Run builds a fresh screen, lets frames pass, prints the faults found in the
 * layout, draws, and clears up. The town and the world node are shared by all pictures, so
 * whatever a piece leaves there must go before the next one.
 */
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Pictures of interface pieces over a town: PIECE-LANGUAGE.png in a folder.</summary>
internal sealed class AlbumMode : IMode
{
    public string Name => "album";
    public string Help =>
        "FOLDER [--pieces Hud/Screen Windows/Orders] [--languages en ru] [--at 1.5] [--town 1] [--size WxH]: pictures of interface pieces over a town; names every text that doesn't fit";

    public int Run(Arguments words)
    {
        string folder = words.Plain is [var first, ..]
            ? first
            : throw new Refusal("--album needs a folder for the pictures.");
        Directory.CreateDirectory(folder);
        using var town = new DrawnTown((int)words.Number("town", 1), words.Text("size") ?? "720x1280");
        var world = new Node("World");
        foreach (var language in words.All("languages") is { Count: > 0 } some ? some : ["en"])
        {
            Device.Current.Language = language;
            Device.Current.Preferences.Write("savedLanguage", null); // what was chosen last would win
            LocalizationController.DetermineCurrentLanguage();
            foreach (var piece in words.All("pieces") is { Count: > 0 } chosen ? chosen : ["Hud/Screen"])
            {
                var screen = new Rect("Screen");
                screen.Add(new Canvas());
                bool window = piece.StartsWith("Windows/", StringComparison.Ordinal);
                if (window)
                    Kit.Dimmer(screen);
                Gallery.Put(piece, screen, world);
                if (window)
                    Gallery.Put("Hud/Counters", screen, world); // they stay in front of windows
                // Counts seconds down frame by frame, so a piece has moved on by --at seconds when
                // it is drawn. With 0 no frame passes at all.
                for (double time = words.Number("at", 1.5); time > 0; time -= Host.FrameTime)
                    town.Host.Frame();
                foreach (var fault in Ui.Faults(screen))
                    Console.WriteLine(piece + " " + language + ": " + fault);
                // Only the last part of the piece's name is used: Windows/Orders in en becomes
                // orders-en.png. Pieces drawn together need different last parts.
                town.Draw(1, Path.Combine(folder, piece.Split('/')[^1].ToLowerInvariant() + "-" + language + ".png"));
                screen.Destroy();
                // Walks a copy, since destroying children can change the list.
                foreach (var child in world.Children.ToArray())
                    child.Destroy();
            }
        }
        return 0;
    }
}
