using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tells whoever lays out a scene how far the camera's rig is from a thing that it looks at.</summary>
public sealed class OffsetCalculator : Component
{
    public Node? CamMovingObject { get; init; }
    public Vector3 Offset { get; private set; }

    protected override void OnFrame()
    {
        if (CamMovingObject.Exists())
            Offset = CamMovingObject.Position - Node.Position;
    }
}
