using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// One pool of views for each kind of goods. A view is free again as soon as somebody switches it off.
/// </summary>
public sealed class ResourcePoolController : IResourcePoolController
{
    private readonly Dictionary<ResourceData, ResourcePool> _producePools = [];

    static ResourcePoolController() => Host.Fresh(() => Instance = null);

    public ResourcePoolController() => Instance = this;

    /// <summary>The running game's pool, for models and views that hold no controllers.</summary>
    public static ResourcePoolController? Instance { get; private set; }

    public void CreatePool(ResourceData resourceData, Template<BaseResourceView>? prefab, int initCount)
    {
        if (prefab is null)
            return;
        var pool = _producePools[resourceData] = new(resourceData, prefab);
        for (int i = 0; i < initCount; i++)
            pool.GenerateNewItem();
    }

    /// <summary>A view of that good, still switched off.</summary>
    public BaseResourceView? GetProduceFromPool(ResourceData resourceData)
    {
        if (_producePools.TryGetValue(resourceData, out var pool))
            return pool.GetItem();
        Log.Error($"There is no pool of type {resourceData.DebugString}");
        return null;
    }

    public void AddAsAChild(ResourceData resourceData, Node parent, out BaseResourceView? resource)
    {
        resource = GetProduceFromPool(resourceData);
        if (resource is null)
        {
            Log.Error("Parent object was null");
            return;
        }
        resource.Node.Put(parent, Keep.Local);
        resource.Node.LocalRotation = Quaternion.Identity;
        resource.Node.LocalPosition = Vector3.Zero;
        resource.Node.Active = true;
    }

    private sealed class ResourcePool(ResourceData resourceData, Template<BaseResourceView> template)
        : ObjectPool<BaseResourceView>(template, 0)
    {
        public override BaseResourceView GenerateNewItem()
        {
            var item = base.GenerateNewItem();
            item.SetData(resourceData);
            return item;
        }
    }
}
