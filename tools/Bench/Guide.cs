using System.Text.RegularExpressions;

namespace Bench;

/// <summary>What ./bench says of itself, in lines that fit a terminal.</summary>
internal static class Guide
{
    private const int Width = 80;

    /// <summary>Each thing that it can do, in a short sentence.</summary>
    public static void Tell()
    {
        Write("./bench measures all of these but the slow ones, ./bench --only NAME... some:", 0);
        Write(
            string.Join(", ", Discovery.All<IFigures>().Select(one => one.TakesLong ? one.Name + " (slow)" : one.Name)),
            2
        );
        Write("It can do more. Put --help behind one of these, and it tells all about it:", 0);
        foreach (var mode in Discovery.All<IMode>())
            Write($"--{mode.Name} {Words(mode).Split("[--")[0]}".TrimEnd() + ": " + Sentences(mode)[0], 2);
    }

    /// <summary>Its words, and then a line or more for each thing to know.</summary>
    public static void Tell(IMode mode)
    {
        Write($"./bench --{mode.Name} {Words(mode)}", 0);
        foreach (string sentence in Sentences(mode))
            Write(sentence, 2);
    }

    private static string Words(IMode mode) => mode.Help.Split(": ", 2)[0];

    private static string[] Sentences(IMode mode) => mode.Help.Split(": ", 2)[1].Split("; ");

    /// <summary>What doesn't fit goes on below, further in. An option stays beside its value.</summary>
    private static void Write(string text, int indent)
    {
        string line = new(' ', indent);
        foreach (string word in Regex.Split(text, @" (?![^\[]*\])"))
        {
            if (line.Length + word.Length > Width)
            {
                Console.WriteLine(line.TrimEnd());
                line = new(' ', indent + 4);
            }
            line += word + " ";
        }
        Console.WriteLine(line.TrimEnd());
    }
}
