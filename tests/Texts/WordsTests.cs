/*
 * Checks the table of texts line by line, without starting a game. One test reads the real files
 * and joins all complaints into one message; the other feeds single broken rows to the same Faults
 * method to prove that each kind of mistake is recognised. Faults splits its work by language,
 * takes the limits from Room and the values from the Values pattern. It also measures letters, so
 * Font.Main must be set before its results are read.
 */
using System.Text.RegularExpressions;
using DataTool;
using Engine;
using Xunit;

namespace Tests.Texts;

/// <summary>
/// The translators' file: a line for each text, with the place where it stands and a column for each language.
/// </summary>
public sealed partial class WordsTests
{
    /// <summary>
    /// The sample rows below are written for these six columns, so they stay valid when the game
    /// gains a language.
    /// </summary>
    private static readonly string[] FirstSix = ["en", "ru", "de", "fr", "es", "pt"];
    /// <summary>
    /// The order counts: it must be that of the columns, with English first, since Faults compares
    /// the others with the first.
    /// </summary>
    private static readonly string[] Languages = [.. Game.LanguageInfo.All.Select(language => language.Code)];

    /// <summary>Letters at most, in English and in the others.</summary>
    private static readonly Dictionary<string, (int English, int Other)> Room = new()
    {
        ["unit"] = (10, 10),
        ["name"] = (30, 38),
        ["tab"] = (10, 13),
        ["button"] = (10, 12),
        ["long"] = (18, 20),
        ["title"] = (18, 24),
        ["line"] = (30, 38),
        ["task"] = (44, 50),
        ["note"] = (38, 42),
        ["text"] = (90, 100),
        ["hint"] = (110, 135),
        ["bubble"] = (55, 65),
        ["banter"] = (45, 55),
        ["biography"] = (150, 180),
        ["head"] = (28, 34),
        ["notice"] = (80, 100),
    };

    /// <summary>Of the one line below an upgrade's name, in heights of a letter: 400 at size 30.</summary>
    private const float NoteWidth = 400 / 30f;

    [Fact]
    public void EveryTextIsWholeInAllLanguages()
    {
        Font.Main = new Font(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Cantarell-ExtraBold.otf")));
        var rows = TextTables
            .Read(Path.Combine(AppContext.BaseDirectory, "Texts"))
            .Where(line => line.Length > 0)
            .Select(line => line.Split('\t'))
            .ToArray();
        // The header has to match exactly, because from here on columns are found by position
        // alone.
        Assert.Equal(["key", "place", .. Languages], rows[0]);
        string[] faults =
        [
            .. rows.Skip(1).SelectMany(row => Faults(row, Languages)),
            .. rows.CountBy(row => row[0]).Where(key => key.Value > 1).Select(key => key.Key + " stands there twice"),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Rows are split at tabs: key, place, then six texts. "Kraftfahrzeuge" has 14 letters where a
    /// button allows 12, hence "2 letters too long". The fourth row is sound in French because of
    /// its no-break space; the fifth has a plain one and is caught.
    /// </summary>
    [Theory]
    [InlineData("barn\ttitle\tBarn\tАмбар\tScheune\tGrange\tGranero", "barn has 7 columns")]
    [InlineData("barn\ttitle\tBarn\tАмбар\t\tGrange\tGranero\tCeleiro", "barn de is missing")]
    [InlineData("barn\ttitle\tBarn\tАмбар\tBarn\tGrange\tGranero\tCeleiro", "barn de is the English text")]
    [InlineData(
        "full\tline\tFull: {0}\tЗанято: {0}\tVoll\tRempli\u00A0: {0}\tLleno: {0}\tCheio: {0}",
        "full de has other values than the English text"
    )]
    [InlineData(
        "full\tline\tFull: {0}\tЗанято: {0}\tVoll: {0}\tRempli : {0}\tLleno: {0}\tCheio: {0}",
        "full fr may break before a mark"
    )]
    [InlineData(
        "cars\tbutton\tCars\tМашины\tKraftfahrzeuge\tVéhicules\tVehículos\tCarros",
        "cars de is 2 letters too long"
    )]
    [InlineData(
        "cars\tbutton\tCars\tМашины\t汽车\tVéhicules\tVehículos\tCarros",
        "cars de has no letter 汽 in the font"
    )]
    public void FaultsAreNamed(string row, string fault)
    {
        Font.Main = new Font(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Cantarell-ExtraBold.otf")));
        // Contains lets a row have further faults besides the one named.
        Assert.Contains(fault, Faults(row.Split('\t'), FirstSix));
    }

    /// <summary>
    /// Yields a message for each fault, lazily. A wrong number of columns or an unknown place ends
    /// the row, as the later checks need both; a missing text skips only its language.
    /// </summary>
    private static IEnumerable<string> Faults(string[] row, string[] languages)
    {
        string key = row[0];
        if (row.Length != 2 + languages.Length)
        {
            yield return $"{key} has {row.Length} columns";
            yield break;
        }
        if (!Room.TryGetValue(row[1], out var room))
        {
            yield return $"{key} stands in an unknown place: {row[1]}";
            yield break;
        }
        string english = row[2];
        foreach (var (i, language) in languages.Index())
        {
            string text = row[2 + i],
                here = key + " " + language;
            if (text.Trim(' ').Length == 0)
            {
                yield return here + " is missing";
                continue;
            }
            // This has to stand before the marker is replaced: a translator who means to keep the
            // English says so with TextTables.AsInEnglish, while a plain copy counts as forgotten.
            // Units and names may be equal without it.
            if (i > 0 && text == english && row[1] is not ("unit" or "name"))
                yield return here + " is the English text";
            if (text == TextTables.AsInEnglish)
                text = english;
            // The values are sorted before they are compared, so a translation may turn "{0} {1}"
            // into "{1} {0}" but may not drop, add or repeat one. A format inside the braces has
            // to be the same as well.
            if (
                !Values()
                    .Matches(text)
                    .Select(value => value.Value)
                    .Order()
                    .SequenceEqual(Values().Matches(english).Select(value => value.Value).Order())
            )
                yield return here + " has other values than the English text";
            // Counts the raw string, so tags and placeholders use up room too.
            int over = text.Length - (i == 0 ? room.English : room.Other);
            if (over > 0)
                yield return $"{here} is {over} letters too long";
            // Adds up the widths of the single letters in heights of a letter, the unit of
            // NoteWidth, which is about 13.3.
            if (row[1] == "note" && text.Sum(letter => Font.Main.Advance(letter)) > NoteWidth)
                yield return here + " would leave a word alone on a second line: " + text;
            // A no-break space is looked up as a plain one, and Distinct names a missing letter
            // once per text.
            foreach (char letter in text.Replace('\u00A0', ' ').Where(letter => !Font.Main.Has(letter)).Distinct())
                yield return $"{here} has no letter {letter} in the font";
            // A straight double quote is let through when the text has a tag, where it may enclose
            // an attribute.
            if (text.Contains('\'') || text.Contains("  ") || text.Contains('"') && !text.Contains('<'))
                yield return here + " has typewriter marks";
            if (language == "fr" && LooseMark().IsMatch(text))
                yield return here + " may break before a mark";
        }
    }

    /// <summary>
    /// Matches a brace with a digit and whatever follows up to the closing brace, so both "{0}" and
    /// "{0:0.0}" are found whole.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Values();

    /// <summary>
    /// Matches only the plain space, at which a line can break; the no-break space French uses
    /// there passes.
    /// </summary>
    [GeneratedRegex(" [:;!?»]|« ")]
    private static partial Regex LooseMark();
}
