using Engine;

namespace Game;

/// <summary>Rides on a car until the player taps.</summary>
public sealed class CarCamera : Component
{
    public required Camera Camera { get; init; }
    private static PanelHolder? PanelHolder => ViewHolder.GetView<PanelHolder>();

    /// <summary>In the light of the town, with nothing round the picture.</summary>
    public void RideOn(BaseCarView car)
    {
        if (Camera.Main is { } main)
        {
            Camera.Light = main.Light;
            Camera.Backdrop = main.Backdrop;
        }
        PanelHolder?.EnableAllHUD(false);
        Node.Put(car.CameraPosition, Keep.Nothing);
        Node.Active = true;
    }

    public void Init()
    {
        ViewHolder.AddView(this);
        Node.Active = false;
    }

    protected override void OnFrame()
    {
        if (!Input.Pressed)
            return;
        PanelHolder?.EnableAllHUD(true);
        Node.Active = false;
    }
}

/// <summary>Keeps the camera ready until somebody rides.</summary>
public sealed class CarCameraHolder : Component
{
    public required CarCamera CarCamera { get; init; }

    protected override void OnCreated() => CarCamera.Init();
}
