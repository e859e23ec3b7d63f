using System.Numerics;

namespace Engine;

/// <summary>
/// How far it is to one goal from everywhere near by, round holes and round those who stand. Rough: it only tells a
/// search where to look first.
/// </summary>
internal sealed class Distances
{
    private const int Side = 72; // cells of one unit
    private const float Through = 8; // what a cell costs where there is no room
    private readonly float[] _distances = new float[Side * Side];
    private readonly float[] _costs = new float[Side * Side];
    private readonly PriorityQueue<int, float> _front = new(Side * Side);
    private Vector2 _low;

    /// <summary>Zero where it isn't known.</summary>
    public float From(Vector2 at) =>
        Cell(at) is >= 0 and var cell && float.IsFinite(_distances[cell]) ? _distances[cell] : 0;

    /// <summary>Measures the way to the goal, as far out as a body that begins here will need it.</summary>
    public void Measure(in Footprint start, Vector2 goal, ReadOnlySpan<Footprint> standing)
    {
        const float beyond = 8;
        _low = (start.At + goal) / 2 - new Vector2(Side / 2);
        Array.Fill(_distances, float.PositiveInfinity);
        Array.Clear(_costs);
        _front.Clear();
        if (Cell(goal) is not (>= 0 and var first))
            return;
        foreach (ref readonly var other in standing)
            Mark(other, start.Half.X);
        _front.Enqueue(first, _distances[first] = 0);
        float farthest = float.PositiveInfinity;
        while (_front.TryDequeue(out int cell, out float distance) && distance < farthest)
        {
            if (distance > _distances[cell])
                continue;
            if (cell == Cell(start.At))
                farthest = distance + beyond;
            foreach (var (dx, dy, length) in Nav.Steps)
            {
                int x = cell % Side + dx,
                    y = cell / Side + dy,
                    next = y * Side + x;
                if ((uint)x >= Side || (uint)y >= Side)
                    continue;
                if (_costs[next] == 0)
                    _costs[next] = Nav.IsGround(Middle(x, y)) ? 1 : 2 * Through;
                float further = distance + length * _costs[next];
                if (further < _distances[next])
                    _front.Enqueue(next, _distances[next] = further);
            }
        }
        for (int cell = 0; cell < _distances.Length; cell++)
            _distances[cell] = Math.Min(_distances[cell], farthest);
    }

    private void Mark(in Footprint body, float margin)
    {
        int reach = (int)(body.Half.Length() + margin) + 1,
            middleX = (int)(body.At.X - _low.X),
            middleY = (int)(body.At.Y - _low.Y);
        for (int y = Math.Max(0, middleY - reach); y <= Math.Min(Side - 1, middleY + reach); y++)
        {
            for (int x = Math.Max(0, middleX - reach); x <= Math.Min(Side - 1, middleX + reach); x++)
            {
                if (body.GapTo(Middle(x, y)) < margin)
                    _costs[y * Side + x] = Through;
            }
        }
    }

    private Vector2 Middle(int x, int y) => _low + new Vector2(x + 0.5f, y + 0.5f);

    private int Cell(Vector2 at) =>
        at - _low is { X: >= 0 and < Side, Y: >= 0 and < Side } local ? (int)local.Y * Side + (int)local.X : -1;
}
