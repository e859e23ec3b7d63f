namespace Desktop;

/// <summary>
/// Small things of all shapes that may move, drawn by one call. The graphics card keeps as many copies of each shape as
/// were ever seen at once, so a picture only tells where each is, how it looks, and in which order they are drawn.
/// </summary>
internal sealed class DynamicBatch
{
    private const int Most = 65_000; // vertices
    private const int MostOfShape = 1200; // vertices: more cost less in a batch of their own
    private const int Spare = 5_000; // vertices that stay free for what comes into sight
    private readonly Vertex[] _vertices = new Vertex[Most];
    private readonly float[] _owners = new float[Most]; // of vertices: the numbers of their copies, from 1
    private readonly Instance[] _instances = new Instance[InstanceTexture.Most];
    private readonly List<ushort> _indices = [];
    private readonly Dictionary<Model, Copies> _copies = [];
    private readonly Turn[] _turns = [new(), new()]; // the graphics card may still draw from the last one
    private int _vertexCount;
    private int _copyCount = 1; // vertices of the number 0 are placed in another way
    private int _pictures;

    /// <summary>Where the next thing begins.</summary>
    public int End => _indices.Count;
    private Turn Current => _turns[_pictures % _turns.Length];

    /// <summary>Begins a picture.</summary>
    public void Clear()
    {
        if (Most - _vertexCount < Spare || InstanceTexture.Most - _copyCount < Spare / 10)
            Forget();
        foreach (var copies in _copies.Values)
            copies.Used = 0;
        _indices.Clear();
        _pictures++;
    }

    /// <summary>False: it is too large for that, or there is no more room.</summary>
    public bool Fits(Model model, int instances) =>
        model.IsSmall(instances, MostOfShape)
        && _vertexCount + model.Small!.Value.Vertices.Length * instances <= Most
        && _copyCount + instances <= InstanceTexture.Most;

    public void Add(Model model, in Instance instance)
    {
        if (!_copies.TryGetValue(model, out var copies))
            copies = _copies[model] = new();
        if (copies.Used == copies.All.Count)
            copies.All.Add(Copy(model));
        var (number, first) = copies.All[copies.Used++];
        _instances[number] = instance;
        model.AddIndices(_indices, first, instance.IsMirrored);
    }

    /// <summary>After the last thing, and before anything is drawn.</summary>
    public void Upload()
    {
        if (_indices.Count == 0)
            return;
        Current.Upload(_vertices.AsSpan(0, _vertexCount), _owners, _indices);
        Current.Instances.Upload(_instances.AsSpan(0, _copyCount));
    }

    public void Draw(int from, int count)
    {
        Current.Instances.Bind();
        Current.Buffer.Draw(from, count);
    }

    /// <summary>Shapes that are still seen are sent again.</summary>
    public void Forget()
    {
        _copies.Clear();
        _vertexCount = 0;
        _copyCount = 1;
        foreach (var turn in _turns)
            turn.Sent = 0;
    }

    private (int Number, int FirstVertex) Copy(Model model)
    {
        var vertices = model.Small!.Value.Vertices;
        int first = _vertexCount;
        vertices.CopyTo(_vertices.AsSpan(first));
        _owners.AsSpan(first, vertices.Length).Fill(_copyCount);
        _vertexCount += vertices.Length;
        return (_copyCount++, first);
    }

    /// <summary>All copies of a shape; those in use come first.</summary>
    private sealed class Copies
    {
        public List<(int Number, int FirstVertex)> All { get; } = [];
        public int Used { get; set; }
    }

    private sealed class Turn
    {
        public MergedBuffer Buffer { get; } = new(Most, hasOwners: true);
        public InstanceTexture Instances { get; } = new();

        /// <summary>Vertices that the buffer holds.</summary>
        public int Sent { get; set; }

        public void Upload(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<float> owners, List<ushort> indices)
        {
            Buffer.SendVertices(vertices[Sent..], Sent);
            Buffer.SendOwners(owners[Sent..vertices.Length], Sent);
            Sent = vertices.Length;
            Buffer.SendIndices(indices);
        }
    }
}
