using System.Numerics;

namespace Engine;

/// <summary>A box on its node.</summary>
public sealed class Collider : Component
{
    private Vector3 _centre;
    private Vector3 _size = Vector3.One;
    internal Vector3 _low; // what it fills, along the world's axes
    internal Vector3 _high;
    internal (int Left, int Front, int Right, int Back) _cells;
    internal Matrix4x4? _back; // from the world to its node; kept for rays until it moves
    internal bool _listed;
    internal bool _stale;
    internal int _asked;

    public Vector3 Centre
    {
        get => _centre;
        set => Change(ref _centre, value);
    }
    public Vector3 Size
    {
        get => _size;
        set => Change(ref _size, value);
    }

    /// <summary>Rays pass; it only touches.</summary>
    public bool Trigger { get; set; }

    protected internal override void OnCreated() => Node._hasBox = true;

    protected internal override void OnShown() => Boxes.Moved(this);

    protected internal override void OnHidden() => Boxes.Remove(this);

    private void Change(ref Vector3 field, Vector3 value)
    {
        if (field == value)
            return;
        field = value;
        if (_shown)
            Boxes.Moved(this);
    }
}
