using Engine;

namespace Game;

/// <summary>Keeps a place while a model is put together, and is gone as soon as it stands.</summary>
public sealed class DummyResource : Component
{
    protected override void OnCreated() => Node.Destroy();
}
