using System.Numerics;
using Engine;

namespace Game;

/// <summary>One place to park: who has it.</summary>
public sealed class CarSpot
{
    public required Node Spot { get; init; }

    /// <summary>Empty before its first use, nothing after somebody left.</summary>
    public string? CarId { get; set; }
    public bool IsOccupied { get; set; }
}

/// <summary>The parking places of one part of a yard. A place's number is its position in the row.</summary>
public sealed class CarSpots : Component
{
    private Action? _saveCallback;
    private CarSpotSnapshot[]? _snapshots; // as long as no place changes hands

    public required Node[] Spots { get; init; }
    public CarSpot[] CarSpotArray { get; private set; } = [];

    public void InitCarSpots(Action? saveCallback, CarSpotSnapshot[]? snapshots)
    {
        _saveCallback = saveCallback;
        foreach (var spot in Spots)
        {
            if (Nav.Nearest(spot.Position, 1, out var ground))
                spot.Position = ground;
            else
                Log.Error($"Spot {spot.Name} on {Node.Name} is not on navmesh");
        }
        var restored = (snapshots ?? [])
            .Where(saved => (uint)saved.ID < (uint)Spots.Length)
            .DistinctBy(saved => saved.ID)
            .ToArray();
        _snapshots = null;
        CarSpotArray =
        [
            .. restored.Select(saved => new CarSpot
            {
                Spot = Spots[saved.ID],
                CarId = saved.CarId,
                IsOccupied = saved.IsOccupied,
            }),
            .. Spots
                .Where((_, i) => !Array.Exists(restored, saved => saved.ID == i))
                .Select(spot => new CarSpot { Spot = spot, CarId = "" }), // the yard may have had fewer
        ];
    }

    /// <summary>The car's own place, else the first free one, else -1.</summary>
    public int GetVacantSpotId(BaseCar? car)
    {
        int own = car is null ? -1 : GetSpotIdByCar(car);
        for (int i = 0; own < 0 && i < CarSpotArray.Length; i++)
        {
            if (!CarSpotArray[i].IsOccupied)
                own = i;
        }
        return own;
    }

    public int GetClosestVacantSpot(BaseCar? car)
    {
        if (car is null || GetSpotIdByCar(car) is >= 0)
            return GetVacantSpotId(car);
        int best = -1;
        float nearest = float.PositiveInfinity;
        foreach (var (i, spot) in CarSpotArray.Index())
        {
            float distance = Vector3.Distance(spot.Spot.Position, car.Position);
            if (!spot.IsOccupied && distance < nearest)
            {
                best = i;
                nearest = distance;
            }
        }
        return best;
    }

    public Node? OccupySpot(int index, BaseCar car, bool save)
    {
        if (index < 0)
            return null;
        HandOver(index, car.CarId, save);
        return CarSpotArray[index].Spot;
    }

    public void LeaveSpot(int index, bool save)
    {
        if (index >= 0)
            HandOver(index, null, save);
    }

    /// <summary>The last stretch to a place, which is entered the way it looks.</summary>
    public NodePath GetPathTo(Node spot) => new([spot.Position]) { Along = spot.Forward };

    /// <summary>The place that a car had, unless somebody else has it by now.</summary>
    public int Choose(BaseCar car, int saved) =>
        saved >= 0
        && saved < CarSpotArray.Length
        && (!CarSpotArray[saved].IsOccupied || CarSpotArray[saved].CarId == car.CarId)
            ? saved
            : GetVacantSpotId(car);

    /// <summary>Never somebody else's place.</summary>
    public void Leave(BaseCar car, int index)
    {
        if (index >= 0 && index < CarSpotArray.Length && CarSpotArray[index].CarId == car.CarId)
            LeaveSpot(index, true);
    }

    public void Clear()
    {
        for (int i = 0; i < CarSpotArray.Length; i++)
            LeaveSpot(i, false);
    }

    public CarSpotSnapshot[] GetSnapshots() =>
        _snapshots ??= [
            .. CarSpotArray.Select(
                (spot, i) =>
                    new CarSpotSnapshot
                    {
                        ID = i,
                        CarId = spot.CarId,
                        IsOccupied = spot.IsOccupied,
                    }
            ),
        ];

    public CarSpot GetSpot(int index) => CarSpotArray[index];

    public Node GetSpotOccupiedBy(int index) => CarSpotArray[index].Spot;

    public int GetIdByTransform(Node spot) => Array.FindIndex(CarSpotArray, one => one.Spot == spot);

    /// <summary>Asked in every frame by those who wait.</summary>
    public int GetSpotIdByCar(BaseCar car)
    {
        for (int i = 0; i < CarSpotArray.Length; i++)
        {
            if (CarSpotArray[i].CarId == car.CarId)
                return i;
        }
        return -1;
    }

    private void HandOver(int index, string? carId, bool save)
    {
        CarSpotArray[index].CarId = carId;
        CarSpotArray[index].IsOccupied = carId is not null;
        _snapshots = null;
        if (save)
            _saveCallback?.Invoke();
    }
}
