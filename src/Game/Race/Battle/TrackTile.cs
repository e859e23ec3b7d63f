using System.Numerics;
using Engine;

namespace Game;

/// <summary>A piece of the Derby's road. It hides itself when it has passed.</summary>
public sealed class TrackTile : Component
{
    private const float ZGlobalPositionForDis = 50;

    private Action<TrackTile>? _onTileDisabled;
    private (MeshView View, Matrix4x4[]? Instances)[] _things = [];

    public Node Transform => Node;

    /// <summary>
    /// A hidden tile draws no copies, but its node stays shown: each change of that would make the engine list all of
    /// the town's meshes anew.
    /// </summary>
    public bool IsShown
    {
        get;
        set
        {
            field = value;
            foreach (var (view, copies) in _things)
                view.Instances = value ? copies : [];
        }
    } = true;

    public void Init(Action<TrackTile> onTileDisabled) => _onTileDisabled = onTileDisabled;

    public void SetStartZPosition(float zPos) => Node.LocalPosition = new(0, 0, zPos);

    protected override void OnCreated() =>
        _things = [.. Node.AllBelow<MeshView>().Select(view => (view, view.Instances))];

    protected override void OnFrame()
    {
        if (IsShown && Node.Position.Z >= ZGlobalPositionForDis)
            Recycle();
    }

    protected override void OnTouch(Collider other, bool first)
    {
        if (IsShown && first && other.Node.Get<TileTrigger>() is not null)
            Recycle();
    }

    /// <summary>Hidden first, since the road may lay this very tile again.</summary>
    private void Recycle()
    {
        IsShown = false;
        _onTileDisabled?.Invoke(this);
    }
}
