using Engine;

namespace Game;

/// <summary>Small operations on views and texts.</summary>
public static class Extensions
{
    public enum ExpandType : byte
    {
        Width,
        Height,
        Both,
    }

    /// <summary>Switches a view's node on or off. Nothing happens when there is none any more.</summary>
    public static void SetActiveOptimize(this Entity? view, bool state)
    {
        if (view.Exists() && view.Node.Exists())
            view.Node.Active = state;
    }

    /// <summary>
    /// Makes bold what stands between two words, these included. Of the first word only the part that was looked for
    /// remains.
    /// </summary>
    public static string BoldBetween(this string s, string startWord, string endWord)
    {
        if (!s.Contains(startWord, StringComparison.Ordinal) || !s.Contains(endWord, StringComparison.Ordinal))
            return s;
        var words = s.Split((char[]?)null);
        int first = Array.FindIndex(words, word => word.Contains(startWord, StringComparison.Ordinal));
        int last = Array.FindIndex(words, word => word.Contains(endWord, StringComparison.Ordinal));
        if (first < 0 || last < 0)
            return s;
        words[first] = "<b>" + startWord;
        words[last] = BoldCommaCheck(words[last]);
        return string.Join(' ', words);
    }

    public static string BoldCommaCheck(string word) => word.EndsWith(',') ? word[..^1] + "</b>," : word + "</b>";

    /// <summary>Fits the label's own box around its new text.</summary>
    public static void SetTextAndExpand(this Label label, string text, float extraSpace, ExpandType type)
    {
        if (type > ExpandType.Both)
            throw new ArgumentOutOfRangeException(nameof(type), type, null);
        label.Text = text;
        var box = (Rect)label.Node;
        float width = label.PreferredWidth + extraSpace,
            height = label.PreferredHeight + extraSpace;
        if (type != ExpandType.Height)
            box.Width = width;
        if (type != ExpandType.Width)
            box.Height = height;
    }

    public static void SetGrayscale(this Image image, bool isGrayScale) => image.Grey = isGrayScale;

    public static float Remap(this float val, float in1, float in2, float out1, float out2) =>
        (val - in1) * (out2 - out1) / (in2 - in1) + out1;

    /// <summary>Capitalises an id, so it must be the same in every country.</summary>
    public static string FirstCharToUpper(this string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        if (input.Length == 0)
            throw new ArgumentException("input cannot be empty", nameof(input));
        return char.ToUpperInvariant(input[0]) + input[1..];
    }

    public static float GetClipRemainingTime(this SoundChannel source)
    {
        float length = source.Clip?.Seconds ?? 0,
            left = (length - source.Time) / source.Pitch;
        return source.Pitch < 0 ? left + length : left;
    }

    /// <summary>Every element once, in the order in which they first come.</summary>
    public static IEnumerable<T> MultiUnion<T>(this IEnumerable<T> source, params IEnumerable<T>[] toAdd) =>
        toAdd.Aggregate(source, Enumerable.Union);

    /// <summary>Moves all elements to a new list in random order: the given one is empty afterwards.</summary>
    public static List<T> Shuffle<T>(this List<T> list)
    {
        var result = new List<T>(list.Count);
        while (list.Count > 0)
        {
            int at = Dice.Int(0, list.Count);
            result.Add(list[at]);
            list.RemoveAt(at);
        }
        return result;
    }
}
