using Material = Engine.Material;

namespace Desktop;

/// <summary>Things that are drawn together.</summary>
internal abstract class Drawable(Material material, bool casts, bool takes, bool stands)
{
    public Material Material { get; protected set; } = material;
    public bool Casts { get; protected set; } = casts;
    public bool Takes { get; protected set; } = takes;
    public bool Stands { get; protected set; } = stands;
    public abstract int Triangles { get; }

    /// <summary>Returns how many calls it took.</summary>
    public abstract int Draw();
}
