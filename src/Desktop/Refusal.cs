namespace Desktop;

/// <summary>Why the program can't go on, and what to do: one sentence for whoever started it.</summary>
public sealed class Refusal(string sentence) : Exception(sentence)
{
    /// <summary>Where whoever started the game will see it.</summary>
    public static void Tell(string sentence) => Console.Error.WriteLine(sentence);
}
