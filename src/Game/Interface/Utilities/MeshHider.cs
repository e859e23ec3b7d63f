using Engine;

namespace Game;

/// <summary>Hides all meshes below it: they only help to lay out a scene.</summary>
public sealed class MeshHider : Component
{
    public bool Hide { get; init; } = true;

    protected override void OnCreated()
    {
        if (!Hide)
            return;
        foreach (var mesh in Node.AllBelow<MeshView>(hiddenToo: false).ToArray())
            mesh.Node.Active = false;
    }
}
