/*
 * Frames the hangar through a delegate bound to the cars controller at construction.
 */
namespace Game;

public sealed class CameraLookAtHangarCommand(Action finished, ICarsController cars, ICamera? camera, float zoom)
    : CameraFramingCommand(finished, cars.LookAtHangar, camera, zoom);
