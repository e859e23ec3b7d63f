using Engine;

namespace Game;

/// <summary>One unit of a good, from the building that made it to the client who buys it.</summary>
public sealed class Resource(
    ResourceType resourceType,
    int grade,
    string producedBy,
    int producedAtLevel,
    int producedAtOptimizationLevel
)
{
    private ResourceSnapshot? _snapshot; // a unit never changes

    public Resource(ResourceSnapshot item)
        : this(
            item.ResourceType,
            item.Grade,
            item.ProducedBy ?? "",
            item.ProducedAtLevel,
            item.ProducedAtOptimizationLevel
        ) { }

    public ResourceType ResourceType => resourceType;
    public int Grade => grade;
    public string ProducedBy => producedBy;
    public int ProducedAtLevel => producedAtLevel;
    public int ProducedAtOptimizationLevel => producedAtOptimizationLevel;

    public ResourceSnapshot GetSnapshot() =>
        _snapshot ??= new()
        {
            ResourceType = resourceType,
            Grade = grade,
            ProducedBy = producedBy,
            ProducedAtLevel = producedAtLevel,
            ProducedAtOptimizationLevel = producedAtOptimizationLevel,
        };
}

/// <summary>How a good of one grade looks, and who makes it.</summary>
public sealed record ResourceGradeData(
    Template<BaseResourceView>? View,
    Sprite? ResSprite,
    Sprite? FactorySprite,
    Sprite? WorkCarSprite
);

/// <summary>All grades of one type, by number.</summary>
public sealed class ResourceDataHolder(ResourceType resourceType, ResourceGradeData[] gradeData)
{
    public ResourceType ResourceType => resourceType;

    public ResourceGradeData? GetData(int grade) => grade < gradeData.Length ? gradeData[grade] : null;
}

public sealed class ResourceDataBase(ResourceDataHolder[] resourceDataEntries)
{
    public ResourceDataHolder? GetResourceDataHolder(ResourceType resourceType) =>
        Array.Find(resourceDataEntries, holder => holder.ResourceType == resourceType);
}

/// <summary>A unit as it is seen in the world.</summary>
public abstract class BaseResourceView : Component
{
    public required ResourceType ResourceType { get; init; }
    public required float Height { get; init; }
    public required float Width { get; init; }
    public required float Length { get; init; }
    public ResourceData? Data { get; private set; }

    /// <summary>Takes the trigger "bounce".</summary>
    public StatePlayer? Animator { get; init; }

    /// <summary>It is on its way from a pallet into a building.</summary>
    public bool IsMovingFromPalletByTween { get; private set; }

    public void SetData(ResourceData data) => Data = data;

    public void SetIsMovingFromPalletByTween(bool isMoving) => IsMovingFromPalletByTween = isMoving;

    public void Bounce() => Animator?.Set("bounce");
}

public sealed class ResourceView : BaseResourceView;
