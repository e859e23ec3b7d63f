using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>Measures how a target lies to this node, for whoever works on turns.</summary>
public sealed class SimualationTest : Component
{
    public required Node Target { get; init; }
    public float RightDot { get; private set; }
    public float Distance { get; private set; }
    public float AngleToLeftTurn { get; private set; }
    public float AngleToRightTurn { get; private set; }
    public float LookDot { get; private set; }
    public bool TurnRight => RightDot < 0;

    protected override void OnFrame()
    {
        var way = Target.Position - Node.Position;
        Distance = way.Length();
        RightDot = Distance > 0 ? Vector3.Dot(way / Distance, Node.Right) : 0;
        AngleToLeftTurn = SignedAngle(way, Node.Right);
        AngleToRightTurn = SignedAngle(way, -Node.Right);
        LookDot = Vector3.Dot(Target.Forward, Node.Forward);
    }

    private static float SignedAngle(Vector3 from, Vector3 to) =>
        Maths.Angle(from, to) * (Vector3.Cross(from, to).Y < 0 ? -1 : 1);
}
