using System.Numerics;
using Engine;

namespace Game;

/// <summary>A camera that looks down along its own zoom node.</summary>
public class BaseCameraView : Component
{
    private static int TerrainLayer;
    private bool _isInit;

    public required Camera Camera { get; init; }

    /// <summary>Its own z is the zoom.</summary>
    public required Node Zoom { get; init; }

    /// <summary>
    /// From 0..1 of the time to 0..1 of the way. It must reach 1, or the main screen never comes back.
    /// </summary>
    public Curve ZoomCutsceneCurve { get; init; } = new((0, 0), (1, 1));
    public (float Closest, float Farthest) Near { get; init; } = (100, 350);
    public (float Closest, float Farthest) Far { get; init; } = (300, 640);

    public float CurrentZoom => Zoom.LocalPosition.Z;

    /// <summary>The ground in the middle of the picture.</summary>
    public virtual Vector3 FocusedPosition =>
        Physics.Cast(new(Camera.Node.Position, Camera.Node.Forward), 1000, TerrainLayer, out var hit)
            ? hit.Point
            : Vector3.Zero;

    public virtual void Init()
    {
        if (_isInit)
            return;
        TerrainLayer = Layers.Mask("Terrain");
        _isInit = true;
    }

    public void SetZoom(float zoom)
    {
        Zoom.LocalPosition = Zoom.LocalPosition with { Z = zoom };
        Camera.Near = zoom.Remap(-40, -280, Near.Closest, Near.Farthest);
        Camera.Far = zoom.Remap(-40, -280, Far.Closest, Far.Farthest);
    }
}
