/*
 * Decides which chains CarTasksController builds and whether CarViewAudio gives trunk and tool
 * sounds.
 */
namespace Game;

public enum CarType
{
    Pickup,
    Truck,
    Jeep,
    WaterCar,
}
