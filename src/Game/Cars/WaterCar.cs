/*
 * Keeps the count of water units in a car; UseWater and RefillWater move it one unit at a time and
 * stop at zero and at the trunk capacity in whole units.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Carries water for the fields instead of goods.</summary>
public sealed class WaterCar(
    string carId,
    Template<BaseCarView> template,
    Vector3 worldSpawnPos,
    Vector3 spawnEulers,
    StringKeyArray<DriverTrainingData> driverTrainingData
) : BaseCar(CarType.WaterCar, carId, template, worldSpawnPos, spawnEulers, driverTrainingData)
{
    public int WaterUnitsCount { get; private set; }
    public float WaterRefillSpeed { get; private set; } = 1;
    /// <summary>
    /// A capacity of 7.9 makes 7 units.
    /// </summary>
    public int MaxWaterUnitsCount => (int)MathF.Floor(TrunkCapacity);

    /// <summary>
    /// Takes the count as it is given; only UseWater and RefillWater apply the bounds.
    /// </summary>
    public void InitWaterCar(int waterUnitsCount, float waterRefillSpeed)
    {
        WaterUnitsCount = waterUnitsCount;
        WaterRefillSpeed = waterRefillSpeed;
    }

    public void UseWater() => WaterUnitsCount = Math.Max(WaterUnitsCount - 1, 0);

    public void RefillWater() => WaterUnitsCount = Math.Min(WaterUnitsCount + 1, MaxWaterUnitsCount);

    public void EnableWater(bool enabled) => CarView.EnableWater(enabled);
}
