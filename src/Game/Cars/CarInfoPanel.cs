using System.Globalization;
using Engine;

namespace Game;

/// <summary>What a car is doing at this moment.</summary>
public readonly record struct CarInfo(
    string CarId,
    string CurrentTaskId,
    string TaskEntity,
    float TaskProgress,
    bool InManual,
    bool EndManual,
    bool HasPath,
    int CurrentNodeId,
    int LastNodeId,
    string State,
    bool IsTicking,
    string? WaitsFor = null // the car that holds it up
);

/// <summary>Every car with what it does, for whoever looks for a fault.</summary>
public sealed class CarInfoPanel : Component
{
    private readonly Dictionary<string, CarInfoBar> _bars = [];

    public required Node CarInfoBarsHolder { get; init; }
    public required Template<CarInfoBar> CarInfoBar { get; init; }

    /// <summary>A car that is listed already stays as it is.</summary>
    public void AddCarInfoBar(string carId, Sprite? picture, Action goTo, Action ride)
    {
        if (_bars.ContainsKey(carId))
            return;
        _bars[carId] = CarInfoBar.Make(CarInfoBarsHolder);
        _bars[carId].Init(carId, picture, goTo, ride);
    }

    public void UpdateInfoBar(in CarInfo info)
    {
        if (_bars.TryGetValue(info.CarId, out var bar))
            bar.Show(info);
    }
}

/// <summary>One car: the camera can go where it drives, or ride along.</summary>
public sealed class CarInfoBar : Component
{
    public required Image CarIcon { get; init; }
    public required Label CarIdText { get; init; }
    public required Label InfoText { get; init; }
    public required Button GoToButton { get; init; }
    public required Button CameraButton { get; init; }

    public void Init(string carId, Sprite? picture, Action goTo, Action ride)
    {
        CarIdText.Text = carId;
        CarIcon.Sprite = picture;
        GoToButton.Clicked.Add(goTo);
        CameraButton.Clicked.Add(ride);
    }

    public void Show(in CarInfo info)
    {
        string task = string.IsNullOrEmpty(info.CurrentTaskId)
            ? "no task"
            : string.Create(
                CultureInfo.InvariantCulture,
                $"{info.CurrentTaskId} {info.TaskEntity} {info.TaskProgress:0.00}"
            );
        string way = info.HasPath ? $"{info.CurrentNodeId}/{info.LastNodeId}" : "-",
            hand = info.EndManual ? ", last step"
            : info.InManual ? ", by hand"
            : "",
            rest = info.IsTicking ? "" : ", hidden",
            jam = info.WaitsFor is null ? "" : ", waits for " + info.WaitsFor;
        InfoText.Text = $"{task}\n{info.State} {way}{hand}{rest}{jam}";
    }
}
