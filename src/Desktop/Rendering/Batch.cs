using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Material = Engine.Material;

namespace Desktop;

/// <summary>All things with the same model and material: one call draws them.</summary>
internal sealed unsafe class Batch(Model model, Material material, bool castsShadow, bool receivesShadow, bool stands)
    : Drawable(material, castsShadow, receivesShadow, stands)
{
    private readonly List<(uint Array, int Count)> _parts = [];
    private readonly List<Instance> _sent = []; // what the buffer holds
    private uint _buffer;
    private int _room;
    private int _count; // of its things when they were last seen

    public List<Instance> Instances { get; } = [];
    public Model Model => model;

    /// <summary>In this picture its things are drawn together with those of other shapes.</summary>
    public bool IsMerged { get; set; }

    /// <summary>The picture that last changed the number of its things.</summary>
    public int Changed { get; private set; }
    public override int Triangles => model.Triangles * Instances.Count;
    public bool IsTransparent { get; } = material.Look is MaterialLook.Fade or MaterialLook.Shade;

    public void Clear()
    {
        Instances.Clear();
        IsMirrored = false;
    }

    /// <summary>All its things for a picture are there.</summary>
    public void Count(int picture)
    {
        if (Instances.Count == _count)
            return;
        _count = Instances.Count;
        Changed = picture;
    }

    public void Upload()
    {
        if (Instances.Count > _room)
        {
            Unload();
            _room = Math.Max(16, Instances.Count * 3 / 2);
            _buffer = Rlgl.LoadVertexBuffer(null, _room * sizeof(Instance), true);
            foreach (var part in model.Parts)
                _parts.Add((part.Join(_buffer), part.Count));
        }
        var instances = CollectionsMarshal.AsSpan(Instances);
        if (instances.SequenceEqual(CollectionsMarshal.AsSpan(_sent)))
            return;
        Uploads.Vertices<Instance>(_buffer, instances);
        CollectionsMarshal.SetCount(_sent, instances.Length);
        instances.CopyTo(CollectionsMarshal.AsSpan(_sent));
    }

    /// <summary>Gives its room on the graphics card back; the model's own stays.</summary>
    public void Unload()
    {
        if (_buffer > 0)
            Rlgl.UnloadVertexBuffer(_buffer);
        foreach (var (array, _) in _parts)
            Rlgl.UnloadVertexArray(array);
        _parts.Clear();
        _sent.Clear();
        _buffer = 0;
        _room = 0;
    }

    public override int Draw()
    {
        foreach (var (array, count) in _parts)
        {
            Rlgl.EnableVertexArray(array);
            Rlgl.DrawVertexArrayElementsInstanced(0, count, null, Instances.Count);
        }
        return _parts.Count;
    }
}
