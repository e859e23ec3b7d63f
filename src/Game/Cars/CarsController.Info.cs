/*
 * Feeds the list in the hangar's window and the labels of the cars. ListCars is the callback of
 * the window's info button and adds a bar for each car; TellWhatCarsDo then runs at the end of
 * each Tick while DebugCars is on and refreshes those bars by car, from what Describe reads off
 * it.
 */
namespace Game;

/// <summary>The list of all cars in the hangar's window, which is there while <see cref="DebugCars"/> is on.</summary>
public sealed partial class CarsController
{
    /// <summary>Shows where a car drives.</summary>
    public void LookAtCar(BaseCar car) =>
        _camera.LookAtPosition(car.Position, true, true, true, _camera.CurrentZoom > _camera.WorkZoom);

    /// <summary>The player rides along until he taps.</summary>
    public void EnableCamera(BaseCar car)
    {
        ManagementPanel?.Close();
        ViewHolder.GetView<CarCamera>()?.RideOn(car.CarView);
    }

    private void ListCars()
    {
        foreach (var car in _cars)
            ManagementPanel?.AddCarInfoBar(
                car.CarId,
                _carsDataSO?.Data.GetValueOrDefault(car.CarType)?.Sprite,
                () => LookAtCar(car),
                () => EnableCamera(car)
            );
    }

    private void TellWhatCarsDo()
    {
        ManagementPanel?.EnableInfoBtn(true);
        bool isListed = ManagementPanel is { IsInfoPanelActive: true };
        foreach (var car in _cars)
        {
            // With the list closed, a car is described only if its own view is in debug mode.
            if (!isListed && !car.CarView.IsDebug)
                continue;
            var info = Describe(car);
            car.CarView.SetDebugCarInfo(info);
            if (isListed)
                ManagementPanel!.UpdateInfoBar(info);
        }
    }

    /// <summary>
    /// A car without task or path still gets a full row: empty texts, progress 0 and last node -1.
    /// The node shown is the one before NextNodeId, so 4 ahead shows as 3.
    /// </summary>
    private static CarInfo Describe(BaseCar car) =>
        new(
            car.CarId,
            car.CurrentTask?.ID ?? "",
            car.CurrentTask?.GetEntityID() ?? "",
            car.CurrentTask?.Progress ?? 0,
            car.MovingAgent.InManual,
            car.MovingAgent.InEndManual,
            car.CurrentPath is not null,
            car.NextNodeId - 1,
            car.CurrentPath?.LastNodeId ?? -1,
            car.CurrentState?.GetType().Name ?? "",
            car.IsActive,
            car.MovingAgent.Agent.WaitsFor?.Body?.Name
        );
}
