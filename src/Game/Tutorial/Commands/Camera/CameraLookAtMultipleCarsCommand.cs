/*
 * Aims the camera once and finishes in the same call, without waiting for it to arrive.
 */
namespace Game;

/// <summary>Looks between the first two cars, or at the only one.</summary>
public class CameraLookAtMultipleCarsCommand(Action finished, ICamera camera, params BaseCar[] cars)
    : CommandBase(finished)
{
    public override void StartCommand()
    {
        // Without cars the camera is left alone, and the command still finishes.
        if (cars.Length > 0)
        {
            // Cars at x 2 and 6 give x 4; a third car has no influence.
            var point = cars.Length == 1 ? cars[0].Position : (cars[0].Position + cars[1].Position) / 2;
            camera.LookAtPosition(
                point,
                forceBeyondBorders: true,
                useLookAtOffset: true,
                snapToPosition: false,
                zoom: true
            );
        }
        Finish();
    }
}
