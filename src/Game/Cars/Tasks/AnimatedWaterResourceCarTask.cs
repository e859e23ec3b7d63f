/*
 * Fills in the hooks of the drive through a pack: water in the tank allows the start, and each
 * point reached is watered.
 */
namespace Game;

/// <summary>Drives through the crop with open nozzles.</summary>
public sealed class AnimatedWaterResourceCarTask(
    Field field,
    FieldTargetAnimations ways,
    HarvestPackView pack,
    WaterCar car,
    int harvestPointId,
    bool frontToBack,
    float progress
) : DriveThroughPackCarTask(field, ways, pack, car, harvestPointId, frontToBack, progress)
{
    /// <summary>
    /// Asked only before the way begins, so a tank that runs dry half way doesn't end the drive.
    /// </summary>
    protected override bool CanWork => car.WaterUnitsCount > 0;

    protected override void Work(ResourceHarvestPointView point) => point.WaterResource();

    protected override void ShowWork(bool works) => car.EnableWater(works);
}
