using System.Runtime.InteropServices;
using Material = Engine.Material;

namespace Desktop;

/// <summary>
/// Small things of all shapes that stand. Their vertices are sent once, when they are first seen; a picture only tells
/// which of them it shows.
/// </summary>
internal sealed class StaticBatch(bool castsShadow)
    : Drawable(Material.Toy, castsShadow, receivesShadow: true, stands: true)
{
    private const int MostOfShape = 600; // vertices: more cost less in a batch of their own
    private const int MostPages = 4; // then those that are out of sight are forgotten
    private readonly Dictionary<(Model, Instance), (Page Page, int First)> _places = [];
    private readonly List<Page> _pages = [];

    public override int Triangles
    {
        get
        {
            int indices = 0;
            foreach (var page in _pages)
                indices += page.Indices.Count;
            return indices / 3;
        }
    }

    public static bool Fits(Model model, int instances) => model.IsSmall(instances, MostOfShape);

    /// <summary>Begins a picture.</summary>
    public void Clear()
    {
        if (_pages.Count > MostPages)
            Unload();
        foreach (var page in _pages)
            page.Indices.Clear();
    }

    public void Add(Model model, in Instance instance)
    {
        if (!_places.TryGetValue((model, instance), out var place))
            place = _places[(model, instance)] = Place(model, instance);
        model.AddIndices(place.Page.Indices, place.First, instance.IsMirrored);
    }

    /// <summary>After the last thing, and before anything is drawn.</summary>
    public void Upload()
    {
        foreach (var page in _pages)
            page.Upload();
    }

    public override int Draw()
    {
        int calls = 0;
        foreach (var page in _pages)
        {
            if (page.Indices.Count == 0)
                continue;
            page.Buffer.Draw(0, page.Indices.Count);
            calls++;
        }
        return calls;
    }

    /// <summary>What is shown again is sent again.</summary>
    public void Unload()
    {
        foreach (var page in _pages)
            page.Buffer.Unload();
        _pages.Clear();
        _places.Clear();
    }

    private (Page, int) Place(Model model, in Instance instance)
    {
        var vertices = model.Small!.Value.Vertices;
        if (_pages is [] || _pages[^1].Count + vertices.Length > Page.Most)
            _pages.Add(new());
        return (_pages[^1], _pages[^1].Add(vertices, instance));
    }

    /// <summary>What one call can draw.</summary>
    private sealed class Page
    {
        public const int Most = 32_000; // vertices: 1.2 MB
        private readonly List<Vertex> _unsent = [];
        private int _sent;

        public MergedBuffer Buffer { get; } = new(Most);
        public List<ushort> Indices { get; } = [];
        public int Count => _sent + _unsent.Count;

        /// <summary>Returns the place of its first vertex.</summary>
        public int Add(Vertex[] vertices, in Instance instance)
        {
            int first = _unsent.Count;
            CollectionsMarshal.SetCount(_unsent, first + vertices.Length);
            instance.Apply(vertices, CollectionsMarshal.AsSpan(_unsent)[first..]);
            return _sent + first;
        }

        public void Upload()
        {
            Buffer.SendVertices(CollectionsMarshal.AsSpan(_unsent), _sent);
            _sent += _unsent.Count;
            _unsent.Clear();
            Buffer.SendIndices(Indices);
        }
    }
}
