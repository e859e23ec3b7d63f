namespace Game;

/// <summary>Lets somebody frame a place; with a camera it then sets the zoom.</summary>
public abstract class CameraFramingCommand(Action finished, Action frame, ICamera? camera, float zoom)
    : CommandBase(finished)
{
    public override void StartCommand()
    {
        frame();
        camera?.SetZoom(zoom);
        Finish();
    }
}
