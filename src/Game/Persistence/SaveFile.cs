namespace Game;

/// <summary>How far one save file has come: taken in this frame, kept, in the journal, in the file itself.</summary>
internal sealed class SaveFile(string name)
{
    private readonly List<SavedContent> _rooms = []; // used again and again: the slots below never hold all of them
    private byte[] _taken = [];
    private int _length;
    private Action? _write;

    public string Name { get; } = name;

    /// <summary>The type of its values, for reports.</summary>
    public string Holds { get; set; } = name;
    public bool IsTaken { get; private set; }
    public SavedContent? Latest { get; private set; }
    public SavedContent? Journaled { get; set; }
    public SavedContent? Written { get; set; }

    /// <summary>Another thread is bringing it into the file.</summary>
    public SavedContent? Leaving { get; set; }

    /// <summary>The disk refused to replace it the last time.</summary>
    public bool IsBlocked { get; set; }

    public void Take(ReadOnlySpan<byte> content)
    {
        if (content.Length > _taken.Length)
            _taken = new byte[content.Length * 2];
        content.CopyTo(_taken);
        _length = content.Length;
        _write = null;
        IsTaken = true;
    }

    /// <summary>New content comes when the frame is over: then <paramref name="write"/> takes it, unless it fails.</summary>
    public void TakeLater(Action write)
    {
        _write = write;
        IsTaken = true;
    }

    /// <summary>The frame is over. Content that is as before needs no writing.</summary>
    public void Keep()
    {
        _write?.Invoke();
        _write = null;
        var taken = _taken.AsSpan(0, _length);
        if (_length > 0 && (Latest is null || !taken.SequenceEqual(Latest.Bytes)))
        {
            var room = FreeRoom();
            room.Fill(taken);
            Latest = room;
        }
        _length = 0;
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

    private SavedContent FreeRoom()
    {
        foreach (var room in _rooms)
        {
            if (room != Latest && room != Journaled && room != Written && room != Leaving)
                return room;
        }
        var another = new SavedContent();
        _rooms.Add(another);
        return another;
    }
}
