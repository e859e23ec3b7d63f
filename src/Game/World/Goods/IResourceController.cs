namespace Game;

/// <summary>The catalogue of goods. There is one record object of each kind, and tables may be keyed by it.</summary>
public interface IResourceController
{
    ResourceData? GetResourceData(ResourceType resourceType, int grade);
    ResourceData? GetResourceData(Resource resource);
    ResourceType[] GetAvailableResourceTypes();
    int GetMaxGradeForType(ResourceType resourceType);
    ResourceData[] GetAllResourceData();
    ResourceGradeData? GetResourceGradeData(ResourceData resourceData);
    ResourceGradeData? GetResourceGradeData(ResourceType resourceType, int grade);
    ResourceData? GetNextToUnlock(int previousResSeq);
    ResourceData? GetDataById(string? resId);
}
