namespace Content;

/// <summary>
/// A short advertisement with the town's own people: who speaks its one line, where it plays, and what happens. The
/// line's key is "film." and the name.
/// </summary>
internal sealed record Film(string Name, string Speaker, Palette Place, float Seconds, Action<FilmSet> Script)
{
    public string Line => "film." + Name;
}
