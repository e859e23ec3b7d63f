/*
 * Answers the catalogue's lookups with fixed results: null for a single good or grade, an empty
 * array for lists and 0 for the highest grade. It keeps no state, and GetControllers,
 * AcquireGameData and Init do nothing, so the order of calls doesn't matter. Callers must be ready
 * for null and empty results.
 */
namespace Game;

/// <summary>The catalogue of goods.</summary>
public sealed class ResourceController : IGetControllers, IGameDataConsumer, IInit, IResourceController
{
    public Type ContainerType => typeof(ResourceDataContainer);

    public void GetControllers(IGetController getHolder) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }

    public ResourceData? GetResourceData(ResourceType resourceType, int grade) => null;
    public ResourceData? GetResourceData(Resource resource) => null;
    public ResourceType[] GetAvailableResourceTypes() => [];
    public int GetMaxGradeForType(ResourceType resourceType) => 0;
    public ResourceData[] GetAllResourceData() => [];
    public ResourceGradeData? GetResourceGradeData(ResourceData resourceData) => null;
    public ResourceGradeData? GetResourceGradeData(ResourceType resourceType, int grade) => null;
    public ResourceData? GetNextToUnlock(int previousResSeq) => null;
    public ResourceData? GetDataById(string? resId) => null;
}
