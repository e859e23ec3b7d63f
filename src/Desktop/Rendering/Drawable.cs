using Material = Engine.Material;

namespace Desktop;

/// <summary>Things that are drawn together.</summary>
internal abstract class Drawable(Material material, bool castsShadow, bool receivesShadow, bool stands)
{
    public Material Material { get; protected set; } = material;
    public bool CastsShadow { get; protected set; } = castsShadow;
    public bool ReceivesShadow { get; protected set; } = receivesShadow;

    /// <summary>Its shadow is kept from picture to picture.</summary>
    public bool Stands { get; } = stands;

    /// <summary>Some of its things are mirrored, so that their triangles show the wrong side.</summary>
    public bool IsMirrored { get; set; }
    public abstract int Triangles { get; }

    /// <summary>Returns how many calls it took.</summary>
    public abstract int Draw();
}
