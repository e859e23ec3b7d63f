namespace Game;

/// <summary>How far one save file has come: taken in this frame, kept, in the journal, in the file itself.</summary>
internal sealed class SaveFile(string name)
{
    private byte[] _taken = [];
    private int _length;

    public string Name { get; } = name;

    /// <summary>The type of its values, for reports.</summary>
    public string Holds { get; set; } = name;
    public bool IsTaken { get; private set; }
    public SavedContent? Latest { get; private set; }
    public SavedContent? Journaled { get; set; }
    public SavedContent? Written { get; set; }

    /// <summary>The disk refused to replace it the last time.</summary>
    public bool IsBlocked { get; set; }

    public void Take(ReadOnlySpan<byte> content)
    {
        if (content.Length > _taken.Length)
            _taken = new byte[content.Length * 2];
        content.CopyTo(_taken);
        _length = content.Length;
        IsTaken = true;
    }

    /// <summary>The frame is over. Content that is as before needs no writing.</summary>
    public void Keep()
    {
        var taken = _taken.AsSpan(0, _length);
        if (Latest is null || !taken.SequenceEqual(Latest.Bytes))
            Latest = new(taken.ToArray());
        IsTaken = false;
    }

    /// <summary>What an earlier run left in the journal.</summary>
    public void Recover(SavedContent content) => Latest = Journaled = content;

    /// <summary>What the file on the disk holds.</summary>
    public void Found(SavedContent? content) => Latest = Journaled = Written = content;

    /// <summary>What only its copy holds, so that the file must be written anew.</summary>
    public void Restore(SavedContent? copy)
    {
        Found(null);
        Latest = copy;
    }
}
