using System.Numerics;
using Engine;

namespace Game;

/// <summary>The way of the flight over a town: points on the ground, and the zoom along it.</summary>
public sealed class CameraMovePointsView : Component
{
    public readonly record struct ZoomRange(float Zoom, float T);

    public required BezierCurve? BezierCurve { get; init; }

    /// <summary>At least one, in the order of the flight.</summary>
    public required ZoomRange[] Zooms { get; init; }

    public Vector3 SamplePosition(float t) => BezierCurve?.SampleCurve(t) ?? Vector3.Zero;

    public float SampleZoom(float t)
    {
        for (int i = 0; i + 1 < Zooms.Length; i++)
        {
            var from = Zooms[i];
            var to = Zooms[i + 1];
            if (from.T <= t && t < to.T)
                return float.Lerp(from.Zoom, to.Zoom, (t - from.T) / (to.T - from.T));
        }
        return Zooms[^1].Zoom;
    }

    public void SetEndPosition(Vector3 position) => BezierCurve?.SetEndPosition(position);

    protected override void OnCreated() => ViewHolder.AddView(this);
}
