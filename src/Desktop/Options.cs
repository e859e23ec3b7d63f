using System.Globalization;

namespace Desktop;

/// <summary>What was typed behind the command.</summary>
public sealed record Options
{
    /// <summary>A piece of the gallery, "all", or "" for the list of names.</summary>
    public string? Gallery { get; private init; }
    /// <summary>A file, or a folder for all pieces: pictures are written instead of opening a window to play in.</summary>
    public string? Shot { get; private init; }
    /// <summary>Seconds that run before a picture is taken.</summary>
    public double At { get; private init; } = 0.5;
    public string? Language { get; private init; }
    public (int Width, int Height)? Size { get; private init; }
    /// <summary>Where everything is kept, instead of the player's own folder.</summary>
    public string? Save { get; private init; }
    public int? Town { get; private init; }

    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (int i = 0; i < words.Count; i++)
        {
            string word = words[i];
            string? value = i + 1 < words.Count && !words[i + 1].StartsWith("--", StringComparison.Ordinal) ? words[++i] : null;
            options = word switch
            {
                "--gallery" => options with { Gallery = value ?? "" },
                "--shot" => options with { Shot = value ?? throw Lacks(word, "a file for the picture") },
                "--at" => options with { At = Number(value, 0, 3600) ?? throw Lacks(word, "seconds, such as 1.5") },
                "--language" => options with { Language = value is "en" or "ru" or "de" or "fr" or "es" or "pt" ? value : throw Lacks(word, "en, ru, de, fr, es or pt") },
                "--size" => options with { Size = Pair(value) ?? throw Lacks(word, "width and height, such as 720x1280") },
                "--save" => options with { Save = value ?? throw Lacks(word, "a folder") },
                "--town" => options with { Town = (int?)Number(value, 1, 5) ?? throw Lacks(word, "a number from 1 to 5") },
                _ => throw new Refusal($"\"{word}\" means nothing here. Known are --gallery, --shot, --at, --language and --size; the README tells what they do."),
            };
        }
        if (options is { Gallery: "all", Shot: null }) throw new Refusal("--gallery all needs --shot and a folder for the pictures.");
        return options;
    }

    private static Refusal Lacks(string word, string what) => new($"{word} must be followed by {what}.");

    private static double? Number(string? text, double least, double most) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number >= least && number <= most ? number : null;

    private static (int, int)? Pair(string? text) =>
        text?.Split('x') is [var width, var height] && Number(width, 100, 8000) is { } x && Number(height, 100, 8000) is { } y ? ((int)x, (int)y) : null;
}
