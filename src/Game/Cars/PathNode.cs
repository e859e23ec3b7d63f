using Engine;

namespace Game;

/// <summary>A node of the road graph; edges lead one way.</summary>
public sealed class PathNode : Component
{
    private bool _isInit;
    public List<PathNode?> Neighbours { get; } = [];

    protected override void OnShown() => Init();

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        if (Nav.Nearest(Node.Position, 1, out var ground))
            Node.Position = ground;
        else
            Log.Error(Node.Name + " is not on navmesh");
    }
}
