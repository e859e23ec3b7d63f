using System.Numerics;
using Engine;

namespace Game;

/// <summary>Notices a car that has not moved for five seconds.</summary>
public sealed class JamCheck(CarMovingAgent moving)
{
    private const int ShakeJamCount = 5;
    private double _lastTime;
    private Vector3 _lastPosition;
    private int _count;

    public void Reset()
    {
        _lastTime = Clock.Now;
        _lastPosition = moving.Node.Position;
        _count = 0;
    }

    public bool IsJammed()
    {
        if (Clock.Now - _lastTime < 1)
            return false;
        _count = Vector3.Distance(moving.Node.Position, _lastPosition) <= 0.5f ? _count + 1 : 0;
        _lastTime = Clock.Now;
        _lastPosition = moving.Node.Position;
        if (_count < ShakeJamCount)
            return false;
        _count = 0;
        return true;
    }

    /// <summary>Forward to the right, or the other way; where there is no ground, the opposite helps as well.</summary>
    public void Shake(float sign)
    {
        var node = moving.Agent.Node;
        var step = Vector3.Normalize(node.Forward + node.Right) * (sign * Dice.Float(2.2f, 3.1f));
        if (
            Nav.Nearest(node.Position + step, 1.5f, out var ground)
            || Nav.Nearest(node.Position - step, 1.5f, out ground)
        )
            moving.Agent.Place(ground);
        else
            Log.Notice($"{moving.Node.Name} can't sample {node.Position + step} on navmesh for shake jam");
    }
}
