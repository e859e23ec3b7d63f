/*
 * Hands its one car to the command for several cars.
 */
namespace Game;

public sealed class CameraLookAtCarCommand(Action finished, ICamera camera, BaseCar car)
    : CameraLookAtMultipleCarsCommand(finished, camera, car);
