using Material = Engine.Material;

namespace Desktop;

/// <summary>A piece of a dynamic batch, drawn in one way.</summary>
internal sealed class BatchSlice(DynamicBatch batch) : Drawable(Material.Toy, false, true, false)
{
    private int _from;
    private int _end;

    public override int Triangles => (_end - _from) / 3;

    /// <summary>All that was added to the batch since its place From.</summary>
    public BatchSlice Take(int from, Material material, bool castsShadow, bool receivesShadow)
    {
        _from = from;
        _end = batch.End;
        Material = material;
        CastsShadow = castsShadow;
        ReceivesShadow = receivesShadow;
        return this;
    }

    public override int Draw()
    {
        batch.Draw(_from, _end - _from);
        return 1;
    }
}
