/*
 * Moves its node each frame by the vector (x, y, z) times a sine of the clock, adding to the
 * position rather than setting it.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Sways for ever.</summary>
public sealed class PositionSine : Component
{
    public float x { get; init; }
    public float y { get; init; }
    public float z { get; init; }
    public float speed { get; init; }
    public float magniute { get; init; }

    public float SineAmount() => magniute * MathF.Sin(speed * (float)Clock.Now);

    protected override void OnFrame() => Node.Position += new Vector3(x, y, z) * SineAmount();
}
