/*
 * Keeps the records of the goods and answers lookups by type, grade, id or unlocking number.
 * GetControllers and AcquireGameData must both come before Init, which creates the pools from the
 * records and then publishes the object for the static lookups. The look of a good isn't in its
 * record; it comes from the bundle controller, by type and grade.
 */
using Engine;

namespace Game;

/// <summary>
/// The catalogue of goods, in the order of the game data: wherever several records fit, the first one counts.
/// </summary>
public sealed class ResourceController : IGetControllers, IGameDataConsumer, IInit, IResourceController
{
    /// <summary>
    /// Stays null until the end of Init, so the static lookups answer null up to then.
    /// </summary>
    private static ResourceController? Instance;
    private IBundleController _bundleController = null!;
    private IResourcePoolController _resourcePoolController = null!;
    private ResourceDataContainer? _gameData;
    private ResourceData[] _resourceData = [];

    static ResourceController() => Host.Fresh(() => Instance = null);

    public Type ContainerType => typeof(ResourceDataContainer);

    /// <summary>
    /// A good by type and grade, for those who hold no controllers. Nothing before the start is over.
    /// </summary>
    public static ResourceData? GetResourceDataByParams(ResourceType resourceType, int grade) =>
        Instance?.GetResourceData(resourceType, grade);

    public static ResourceData? GetResourceDataByResource(Resource resource) => Instance?.GetResourceData(resource);

    public void GetControllers(IGetController getHolder)
    {
        _bundleController = getHolder.Require<IBundleController>();
        _resourcePoolController = getHolder.Require<IResourcePoolController>();
    }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _gameData = container as ResourceDataContainer;
        _resourceData = _gameData!.ResourceData;
    }

    public void Init()
    {
        foreach (var data in _resourceData)
        {
            // A good without grade data gets no pool. The 0 means that no views are made ahead.
            if (GetResourceGradeData(data) is { } grade)
                _resourcePoolController.CreatePool(data, grade.View, 0);
        }
        Instance = this;
    }

    public ResourceData? GetResourceData(ResourceType resourceType, int grade)
    {
        foreach (var data in _resourceData)
        {
            if (data.ResourceType == resourceType && data.Grade == grade)
                return data;
        }
        return null;
    }

    public ResourceData? GetResourceData(Resource resource) => GetResourceData(resource.ResourceType, resource.Grade);

    public ResourceType[] GetAvailableResourceTypes() =>
        [.. _resourceData.Select(data => data.ResourceType).Distinct()];

    /// <summary>
    /// A type without records gives -1 instead of an exception from Max, and GetResourceGradeData
    /// answers null for that grade. Grades 0, 2 and 1 give 2.
    /// </summary>
    public int GetMaxGradeForType(ResourceType resourceType) =>
        _resourceData
            .Where(data => data.ResourceType == resourceType)
            .Select(data => data.Grade)
            .DefaultIfEmpty(-1)
            .Max();

    /// <summary>
    /// Hands out the array itself, not a copy; whoever writes to it changes the catalogue.
    /// </summary>
    public ResourceData[] GetAllResourceData() => _resourceData;

    public ResourceGradeData? GetResourceGradeData(ResourceData resourceData) =>
        _bundleController.GetResourceDataHolder(resourceData.ResourceType)?.GetData(resourceData.Grade);

    public ResourceGradeData? GetResourceGradeData(ResourceType resourceType, int grade) =>
        grade < 0 ? null : _bundleController.GetResourceDataHolder(resourceType)?.GetData(grade);

    /// <summary>
    /// Looks for the exact successor: after 4 it must be 5. A gap in the numbers gives null, just
    /// like the end of the list.
    /// </summary>
    public ResourceData? GetNextToUnlock(int previousResSeq) =>
        Array.Find(_resourceData, data => data.ResSeq == previousResSeq + 1);

    public ResourceData? GetDataById(string? resId) =>
        string.IsNullOrEmpty(resId) ? null : Array.Find(_resourceData, data => data.ResId == resId);
}
