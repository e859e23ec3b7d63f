using System.Numerics;
using Engine;

namespace Game;

// What the town's views need of sounds and of the camera. Whoever brings it removes it here.

/// <summary>A place in the town that can be heard.</summary>
public class CityAudioSource : Component;

/// <summary>Turns a board's back to the player; what lies on it is turned round itself.</summary>
public sealed class WorldCanvasLookAtCamera : Component
{
    public bool UpdateContinuously { get; init; }

    protected override void OnStarted() => Turn();
    protected override void OnFrame() { if (UpdateContinuously) Turn(); }
    private void Turn() { if (Camera.Main is { } camera) Node.Rotation = camera.Node.Rotation * Maths.Turn(new Vector3(0, 180, 0)); }
}

/// <summary>Offers the neon sign.</summary>
public sealed class NeonOfferWindow : PanelBase;

/// <summary>Where more tactics cards come from.</summary>
public sealed class TruckTacticsGetMorePanel : Component
{
    public Button? ToShopButton { get; init; }
    public void SetToShopCallback(Action callback) => ToShopButton?.Clicked.Add(callback);
}
