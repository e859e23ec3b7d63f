namespace Desktop;

/// <summary>Why the program can't go on, and what to do: one sentence for whoever started it.</summary>
public sealed class Refusal(string sentence) : Exception(sentence);
