/*
 * Splits the words behind a mode's name into plain values and options, and reads numbers from
 * them, refusing what is none.
 */
using System.Globalization;
using Desktop;

namespace Bench;

/// <summary>What was typed behind a mode's name: first plain values, then options with theirs.</summary>
public sealed class Arguments(IReadOnlyList<string> words)
{
    public IReadOnlyList<string> Plain { get; } = [.. words.TakeWhile(word => !IsOption(word))];

    public bool Has(string option) => words.Contains("--" + option);

    /// <summary>
    /// From "--languages en ru --at 1.5", All("languages") gives en and ru. A missing option and
    /// one without values both give an empty list.
    /// </summary>
    public IReadOnlyList<string> All(string option) =>
        [.. words.SkipWhile(word => word != "--" + option).Skip(1).TakeWhile(word => !IsOption(word))];

    public string? Text(string option) => All(option) is [var first, ..] ? first : null;

    public double Number(string option, double otherwise) => Text(option) is { } text ? Number(text) : otherwise;

    public double Number(int place, double otherwise) => place < Plain.Count ? Number(Plain[place]) : otherwise;

    /// <summary>
    /// Reads a point as the decimal sign on any machine; "1,5" is refused.
    /// </summary>
    public static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new Refusal($"\"{text}\" should be a number.");

    /// <summary>
    /// A single dash is no option, so -5 can be a value.
    /// </summary>
    private static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}
