namespace Game;

/// <summary>Until a storage has a unit to give, of one kind or of any.</summary>
public sealed class WaitForResourceInStorageTask(
    BaseStorage storage,
    ResourceData? targetResource,
    BaseCar car,
    int index,
    float progress
) : BaseCarTask(CarTaskIds.WaitForResourceInStorageTask, car, index, progress)
{
    public override void StartTask() => TickTask();

    public override void TickTask() =>
        IsFinished = targetResource is null ? storage.GetStoredResources().Any() : storage.HasResource(targetResource);

    public override void OnTaskFinished() { }

    public override void OnWorkCancelled() { }

    public override string GetEntityID() => storage.StorageId + Sep + (targetResource?.ResId ?? "");
}
