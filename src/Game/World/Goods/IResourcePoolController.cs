using Engine;

namespace Game;

public interface IResourcePoolController
{
    /// <summary>Makes views of one kind of goods available, some of them in advance.</summary>
    void CreatePool(ResourceData resourceData, Template<BaseResourceView>? prefab, int initCount);
}
