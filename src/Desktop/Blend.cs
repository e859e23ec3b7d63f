using Material = Engine.Material;

namespace Desktop;

/// <summary>A piece of a dynamicBatch, drawn in one way.</summary>
internal sealed class Blend(DynamicBatch dynamicBatch) : Drawable(Material.Toy, false, true, false)
{
    private int _from;
    private int _end;

    public override int Triangles => (_end - _from) / 3;

    /// <summary>All that was added to the dynamicBatch since its place From.</summary>
    public Blend Take(int from, Material material, bool casts, bool takes, bool stands)
    {
        _from = from;
        _end = dynamicBatch.End;
        Material = material;
        Casts = casts;
        Takes = takes;
        Stands = stands;
        return this;
    }

    public override int Draw()
    {
        dynamicBatch.Draw(_from, _end - _from);
        return 1;
    }
}
