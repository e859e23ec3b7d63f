using System.Globalization;
using Content;
using Game;

namespace Desktop;

/// <summary>What was typed behind the command.</summary>
public sealed record Options
{
    private const int FewestPixels = 100;
    private const int MostPixels = 8000;
    private static readonly string[] Languages = [.. LanguageInfo.All.Select(language => language.Code)];
    public static readonly string Help = $"""
        ./play                                 the game
          --language CODE                      {string.Join(", ", Languages)}
          --size WxH                           size of the window, such as 720x1280
          --save FOLDER                        keeps everything in this folder instead of yours
          --town N                             begins in one of the {TownDesign.All.Count} towns, in an empty folder
          --cars                               the hangar's blue button lists what each car is doing
        ./play --gallery                       lists all windows, models, towns and effects
        ./play --gallery NAME                  shows one of them
          --shot FILE [--at SECONDS]           writes its picture instead
        """;

    /// <summary>
    /// Pieces of the gallery; a name that ends in / means all below it, "all" means all. Without any, their names are
    /// listed.
    /// </summary>
    public IReadOnlyList<string>? Gallery { get; private init; }

    /// <summary>
    /// A file, or a folder for several pieces: pictures are written instead of opening a window to play in.
    /// </summary>
    public string? Shot { get; private init; }

    /// <summary>Seconds that run before a picture is taken.</summary>
    public double At { get; private init; } = 0.5;

    /// <summary>None: the computer's own. Several are for pictures only.</summary>
    public IReadOnlyList<string> Spoken { get; private init; } = [];
    public (int Width, int Height)? Size { get; private init; }

    /// <summary>Where everything is kept, instead of the player's own folders.</summary>
    public string? Save { get; private init; }
    public int? Town { get; private init; }

    /// <summary>For whoever wonders why a car stands.</summary>
    public bool ExplainsCars { get; private init; }

    /// <summary>For test drives; no word sets it.</summary>
    public bool SkipsLessons { get; init; }

    /// <summary>For test drives that move on: the lessons are skipped up to this town.</summary>
    public int? LastTown { get; init; }

    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (int i = 0; i < words.Count; )
        {
            string word = words[i++];
            var values = new List<string>();
            while (i < words.Count && !words[i].StartsWith("--", StringComparison.Ordinal))
                values.Add(words[i++]);
            string? value = values is [var one] ? one : null;
            options = word switch
            {
                "--gallery" => options with { Gallery = values },
                "--shot" => options with { Shot = value ?? throw Lacks(word, "a file for the picture") },
                "--at" => options with { At = Number(value, 0, 3600) ?? throw Lacks(word, "seconds, such as 1.5") },
                "--language" => options with
                {
                    Spoken = Codes(value) ?? throw Lacks(word, "one of " + string.Join(", ", Languages)),
                },
                "--size" => options with
                {
                    Size = Pair(value) ?? throw Lacks(word, "width and height, such as 720x1280"),
                },
                "--save" => options with
                {
                    Save = string.IsNullOrWhiteSpace(value) ? throw Lacks(word, "a folder") : value,
                },
                "--town" => options with
                {
                    Town =
                        Whole(value, 1, TownDesign.All.Count)
                        ?? throw Lacks(word, $"a number from 1 to {TownDesign.All.Count}"),
                },
                "--cars" => options with
                {
                    ExplainsCars = values is [] ? true : throw new Refusal($"{word} stands alone."),
                },
                _ => throw new Refusal(
                    $"\"{word}\" means nothing here. Known are --gallery, --shot, --at, --language, --size, --town, --save and --cars; --help tells what they do."
                ),
            };
        }
        if (options is { Gallery: { Count: > 1 } or ["all"], Shot: null })
            throw new Refusal("Several pieces of the gallery need --shot and a folder for their pictures.");
        if (options is { Spoken.Count: > 1, Shot: null })
            throw new Refusal("Several languages need --shot and a folder for the pictures.");
        return options;
    }

    private static Refusal Lacks(string word, string what) => new($"{word} must be followed by {what}.");

    private static double? Number(string? text, double least, double most) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
        && number >= least
        && number <= most
            ? number
            : null;

    private static int? Whole(string? text, int least, int most) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= least && number <= most
            ? number
            : null;

    private static (int, int)? Pair(string? text) =>
        text?.Split('x') is [var width, var height]
        && Whole(width, FewestPixels, MostPixels) is { } x
        && Whole(height, FewestPixels, MostPixels) is { } y
            ? (x, y)
            : null;

    private static string[]? Codes(string? text) =>
        text?.Split(',') is { } codes && codes.All(Languages.Contains) ? codes : null;
}
