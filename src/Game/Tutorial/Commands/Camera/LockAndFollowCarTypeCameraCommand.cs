using Engine;

namespace Game;

/// <summary>Locks the camera onto the first car of a type, if there is one by then.</summary>
public sealed class LockAndFollowCarTypeCameraCommand(
    Action finished,
    ICameraFollow follow,
    CarType carType,
    ICarsController cars
) : LockAndFollowCameraCommand(finished, follow, null)
{
    protected override Node? Target => cars.GetFirstCar(carType)?.CarView.Node;
}
