using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Keeps a label in the town nearly as large on the screen, however near the camera is: never larger than what it tells
/// about, never too small to read.
/// </summary>
public sealed class SteadySize : Component
{
    private const float Smallest = 0.55f;
    private const float Step = 0.01f;
    private float _size = 1;

    /// <summary>So far away it has its own size.</summary>
    public float Usual { get; init; } = 330;
    public float Largest { get; init; } = 1.3f;

    protected override void OnShown() => Follow();

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        if (Camera.Main is not { } camera)
            return;
        float size = Math.Clamp(Vector3.Distance(camera.Node.Position, Node.Position) / Usual, Smallest, Largest);
        if (MathF.Abs(size - _size) < Step)
            return;
        _size = size;
        Node.LocalScale = new(size);
    }
}
