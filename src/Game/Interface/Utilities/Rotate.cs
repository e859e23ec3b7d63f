using System.Numerics;
using Engine;

namespace Game;

/// <summary>Turns by so many degrees a second.</summary>
public class Rotate : Component
{
    public float x { get; init; }
    public float y { get; init; }
    public float z { get; init; }

    protected override void OnFrame() => Node.Spin(new Vector3(x, y, z) * Clock.Delta);
}
