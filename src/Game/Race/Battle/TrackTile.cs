using Engine;

namespace Game;

/// <summary>A piece of the Derby's road. It hides itself when it has passed.</summary>
public sealed class TrackTile : Component
{
    private const float ZGlobalPositionForDis = 50;

    private Action<TrackTile>? _onTileDisabled;

    public Node Transform => Node;

    public void Init(Action<TrackTile> onTileDisabled) => _onTileDisabled = onTileDisabled;

    public void SetStartZPosition(float zPos) => Node.LocalPosition = new(0, 0, zPos);

    protected override void OnFrame()
    {
        if (Node.Position.Z >= ZGlobalPositionForDis)
            Recycle();
    }

    protected override void OnTouch(Collider other, bool first)
    {
        if (first && other.Node.Get<TileTrigger>() is not null)
            Recycle();
    }

    /// <summary>Hidden first, since the road may lay this very tile again.</summary>
    private void Recycle()
    {
        Node.Active = false;
        _onTileDisabled?.Invoke(this);
    }
}
