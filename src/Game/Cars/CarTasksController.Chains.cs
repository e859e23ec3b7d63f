using System.Globalization;

namespace Game;

/// <summary>What a car does next, and what it was doing.</summary>
public sealed partial class CarTasksController
{
    /// <summary>Nothing: it rests until somebody asks again.</summary>
    private List<BaseCarTask>? GetTasks(BaseCar car) => GetHangarTasks(car);

    private List<BaseCarTask>? GetHangarTasks(BaseCar car) =>
        _hangar is null || _hangar.IsCarParked(car) ? null : [new ToHangarCarTask(_hangar, _pathController!, car, 0, -1, -1)];

    private void OnHarvestComplete() => OnHarvestTaskComplete?.Invoke();
    private void OnWaterComplete() => OnWaterTaskComplete?.Invoke();

    /// <summary>None: that kind isn't taken up again, or what it worked on is gone.</summary>
    private BaseCarTask? Restore(CarTaskSnapshot task, BaseCar car, string[] parts)
    {
        var zone = _pathController?.GetZoneById(task.EntityID);
        return task.ID switch
        {
            CarTaskIds.ReturnToHangarTask when _hangar is not null => new ToHangarCarTask(_hangar, _pathController!, car, task.Index, Number(1), task.Progress),
            CarTaskIds.FieldPathTask or CarTaskIds.StoragePathTask or CarTaskIds.StationPathTask when zone is not null => new PathZoneCarPathTask(zone, _pathController, task.ID, car, task.Index, task.Progress),
            CarTaskIds.FromFieldToStoragePathTask when zone is not null => new FromFieldToStockCarPathTask(zone, _pathController, task.ID, car, task.Index, task.Progress),
            _ => null,
        };

        int Number(int part) => part < parts.Length && int.TryParse(parts[part], NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }
}
