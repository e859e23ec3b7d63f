using Engine;

namespace Game;

/// <summary>Keeps the views of goods that nobody needs just now.</summary>
public sealed class ResourcePoolController : IResourcePoolController
{
    public void CreatePool(ResourceData resourceData, Template<BaseResourceView>? prefab, int initCount) { }
}
