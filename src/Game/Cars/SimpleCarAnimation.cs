using System.Numerics;
using Engine;

namespace Game;

public sealed record AnimWheel(string Name, Node Holder);

/// <summary>Wheels turn as far as their car drives.</summary>
public sealed class SimpleCarAnimation : Component
{
    private Vector3 _last;

    public required AnimWheel[] Wheels { get; init; }
    public float WheelRadius { get; init; } = 0.52f;

    protected override void OnFixed()
    {
        float way = Vector3.Dot(Node.Position - _last, Node.Forward);
        _last = Node.Position;
        foreach (var wheel in Wheels) wheel.Holder.Spin(new(way / WheelRadius * 180 / MathF.PI, 0, 0));
    }
}
