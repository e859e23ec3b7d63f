using Engine;
using Game;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Writes pictures of the game, or the names of all that can be pictured. Silent, and with nothing kept.
/// </summary>
public static class Screenshots
{
    internal static void Run(Options options)
    {
        var size = options.Size ?? (720, 1280);
        IReadOnlyList<string> languages = options.Spoken is [] ? ["en"] : options.Spoken;
        using var host = new Host(
            options.Gallery is null ? () => Content.All.AddTaught(options.Town ?? 1) : Content.All.Stage,
            new Device
            {
                Workers = true,
                Numbers = new(),
                KnowsRegion = false, // decimal signs follow the picture's language
            },
            size.Item1,
            size.Item2
        );
        if (options.Gallery is { Count: 0 })
        {
            foreach (var name in Gallery.Names)
                Console.WriteLine(name);
            return;
        }
        string?[] pieces = options.Gallery is { } asked ? [.. asked.SelectMany(Find).Distinct()] : [null]; // null: the game itself
        Window.Open("Haulwick Brindles", size);
        Log.Written.Add(Report.Complain);
        var renderer = new Renderer();
        host.Frame();
        bool many = pieces.Length * languages.Count > 1;
        foreach (var language in languages)
        {
            Speak(language);
            foreach (var piece in pieces)
            {
                Dice.Seed(1); // a picture taken again is the same, so that a change can be seen
                var screen = piece is null ? null : Gallery.Show(piece);
                for (double time = options.At; time > 0; time -= Host.FrameTime)
                    host.Frame();
                for (renderer.Draw(1); !renderer.IsDone; renderer.Draw(1))
                    Window.Present();
                string file = !many
                    ? options.Shot!
                    : Path.Combine(
                        options.Shot!,
                        piece!.Replace('/', '-') + (languages.Count > 1 ? "-" + language : "") + ".png"
                    );
                Save(file);
                Window.Present();
                if (screen is not null)
                {
                    foreach (var fault in Ui.Faults(screen))
                        Console.WriteLine($"{piece} {language}: {fault}");
                }
            }
        }
    }

    /// <summary>Writes the picture drawn so far, as PNG.</summary>
    public static unsafe void Save(string file)
    {
        Rlgl.DrawRenderBatchActive();
        var (width, height) = Window.Size;
        byte* pixels = Rlgl.ReadScreenPixels(width, height); // the library's own way takes a scaled screen for a larger window
        byte[] picture = Pack(new(pixels, width * height * 4), width, height);
        Raylib.MemFree(pixels);
        try
        {
            if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
                Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, picture);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new Refusal($"The picture can't be written to {file}: {failure.Message}");
        }
    }

    /// <summary>Pixels of four bytes as PNG.</summary>
    public static unsafe byte[] Pack(ReadOnlySpan<byte> pixels, int width, int height)
    {
        using var kind = new AnsiBuffer(".png");
        int size = 0;
        fixed (byte* data = pixels)
        {
            var image = new Raylib_cs.Image
            {
                Data = data,
                Width = width,
                Height = height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            char* packed = (char*)Raylib.ExportImageToMemory(image, kind.AsPointer(), &size);
            byte[] picture = new ReadOnlySpan<byte>(packed, size).ToArray();
            Raylib.MemFree(packed);
            return picture;
        }
    }

    /// <summary>Chooses the language: from now on all texts are in this language, whatever was chosen before.</summary>
    public static void Speak(string language)
    {
        Device.Current.Language = language;
        Device.Current.Preferences.Write("savedLanguage", null);
        LocalizationController.DetermineCurrentLanguage();
    }

    /// <summary>The pieces that a word means.</summary>
    public static IEnumerable<string> Find(string word)
    {
        string[] found =
        [
            .. Gallery.Names.Where(name =>
                word == "all"
                || name.Equals(word, StringComparison.OrdinalIgnoreCase)
                || word.EndsWith('/') && name.StartsWith(word, StringComparison.OrdinalIgnoreCase)
            ),
        ];
        return found is []
            ? throw new Refusal($"There is nothing called {word} to look at. ./play --gallery lists all names.")
            : found;
    }
}
