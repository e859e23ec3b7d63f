using System.Runtime.InteropServices;
using Raylib_cs;
using Material = Engine.Material;

namespace Desktop;

/// <summary>All things with the same mesh and material: one call draws them.</summary>
internal sealed unsafe class Batch(Model model, Material material, bool casts, bool takes, bool stands)
    : Drawable(material, casts, takes, stands)
{
    private readonly List<(uint Array, int Count)> _parts = [];
    private uint _buffer;
    private int _room;

    public List<Copy> Copies { get; } = [];
    public Model Model => model;

    /// <summary>In this picture its things are part of a dynamicBatch.</summary>
    public bool IsMixed { get; set; }

    /// <summary>Some of its things are mirrored, so that their triangles show the wrong side.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>Small things first: what they hide of the ground needs no light.</summary>
    public float Size => model.Radius;
    public override int Triangles => model.Triangles * Copies.Count;
    public bool SeeThrough { get; } = material.Look is "Fade" or "Shade";

    public void Upload()
    {
        if (Copies.Count > _room)
        {
            Unload();
            _room = Math.Max(16, Copies.Count * 3 / 2);
            _buffer = Rlgl.LoadVertexBuffer(null, _room * sizeof(Copy), true);
            foreach (var part in model.Parts)
                _parts.Add((part.Join(_buffer), part.Count));
        }
        fixed (Copy* copies = CollectionsMarshal.AsSpan(Copies))
            Rlgl.UpdateVertexBuffer(_buffer, copies, Copies.Count * sizeof(Copy), 0);
    }

    /// <summary>Gives its room on the graphics card back; the model's own stays.</summary>
    public void Unload()
    {
        if (_buffer > 0)
            Rlgl.UnloadVertexBuffer(_buffer);
        foreach (var (array, _) in _parts)
            Rlgl.UnloadVertexArray(array);
        _parts.Clear();
        _buffer = 0;
        _room = 0;
    }

    public override int Draw()
    {
        foreach (var (array, count) in _parts)
        {
            Rlgl.EnableVertexArray(array);
            Rlgl.DrawVertexArrayElementsInstanced(0, count, null, Copies.Count);
        }
        return _parts.Count;
    }
}
