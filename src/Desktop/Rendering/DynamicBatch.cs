namespace Desktop;

/// <summary>
/// Small things of all shapes that may move, put in their places here instead of on the graphics card, so that one call
/// draws many of them. What moves is sent for every picture. What rests keeps its vertices at the front, until both
/// together become too many.
/// </summary>
internal sealed class DynamicBatch
{
    private const int Most = 65_000; // vertices
    private const int Spare = 5_000; // vertices that stay free for what comes into sight
    private const int Period = 3; // pictures
    private readonly Vertex[] _vertices = new Vertex[Most];
    private readonly List<ushort> _indices = [];
    private readonly Dictionary<(Model, Instance, bool), int> _resting = []; // and their first vertices
    private readonly Copy[] _copies = [new(), new()]; // in turns: the graphics card may still draw from the last one
    private HashSet<(Model, Instance, bool)> _seen = []; // but for what rests
    private HashSet<(Model, Instance, bool)> _seenBefore = []; // in the last period
    private int _restingEnd;
    private int _movingStart = Most;
    private int _pictures;

    /// <summary>Where the next thing begins.</summary>
    public int End => _indices.Count;
    private Copy Current => _copies[_pictures % _copies.Length];

    /// <summary>Begins a picture.</summary>
    public void Clear()
    {
        if (_movingStart - _restingEnd < Spare)
            Forget();
        _movingStart = Most;
        _indices.Clear();
        if (++_pictures % Period != 0)
            return;
        (_seen, _seenBefore) = (_seenBefore, _seen);
        _seen.Clear();
    }

    /// <summary>False: it is too large for that, or there is no more room.</summary>
    public bool Fits(Model model, int instances) =>
        model.IsSmall(instances) && _restingEnd + model.Small!.Value.Vertices.Length * instances <= _movingStart;

    /// <summary>Fades: how far it has faded goes into its vertices, too.</summary>
    public void Add(Model model, in Instance instance, bool fades)
    {
        var thing = (model, instance, fades);
        if (!_resting.TryGetValue(thing, out int first))
        {
            int count = model.Small!.Value.Vertices.Length;
            _seen.Add(thing);
            if (_seenBefore.Contains(thing))
            {
                first = _resting[thing] = _restingEnd;
                _restingEnd += count;
            }
            else
                first = _movingStart -= count;
            instance.Apply(model.Small.Value.Vertices, _vertices.AsSpan(first, count), fades);
        }
        model.AddIndices(_indices, first, instance.IsMirrored);
    }

    /// <summary>After the last thing, and before anything is drawn.</summary>
    public void Upload()
    {
        if (_indices.Count > 0)
            Current.Upload(_vertices, _restingEnd, _movingStart, _indices);
    }

    public void Draw(int from, int count) => Current.Buffer.Draw(from, count);

    /// <summary>What still rests is sent again.</summary>
    public void Forget()
    {
        _resting.Clear();
        _restingEnd = 0;
        foreach (var copy in _copies)
            copy.RestingSent = 0;
    }

    private sealed class Copy
    {
        public MergedBuffer Buffer { get; } = new(Most);
        public int RestingSent { get; set; }

        public void Upload(ReadOnlySpan<Vertex> vertices, int restingEnd, int movingStart, List<ushort> indices)
        {
            Buffer.SendVertices(vertices[RestingSent..restingEnd], RestingSent);
            RestingSent = restingEnd;
            Buffer.SendVertices(vertices[movingStart..], movingStart);
            Buffer.SendIndices(indices);
        }
    }
}
