using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh. Equal mesh and material are drawn together however many there are.</summary>
public sealed class MeshView : Component
{
    private Vector4? _values;
    public required Mesh Mesh { get; set; }
    public required Material Material { get; set; }
    public Colour Tint { get; set; } = Colour.White;
    public bool CastsShadow { get; set; } = true;
    public bool ReceivesShadow { get; set; } = true;

    /// <summary>It never moves, so its shadow is drawn once and kept.</summary>
    public bool Stands { get; init; }

    /// <summary>Many equal things without nodes: places below this node.</summary>
    public Matrix4x4[]? Instances { get; set; }

    /// <summary>In the order of the material's names.</summary>
    public Vector4 Values => _values ?? Material.First;

    public float Get(string value) => Material.Place(value) is >= 0 and var place ? Values[place] : 0;

    /// <summary>Sets a value of the material for this view alone; a name that the material lacks is ignored.</summary>
    public void Set(string value, float to)
    {
        if (Material.Place(value) is >= 0 and var place)
            _values = Values.WithElement(place, to);
    }
}
