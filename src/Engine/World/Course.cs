using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A place that a course leads past, and how near. Loose: it only shows the way, and the turn begins before it.
/// </summary>
internal readonly record struct Goal(Vector2 At, float Reach, bool Loose = false);

/// <summary>Where an agent will be, step by step. It drives exactly like this, so the others can rely on it.</summary>
internal sealed class Course
{
    public const float Step = 1;
    private const float Radius = 2.6f;
    private const float SharpestTurn = 0.8f; // radians in a step
    private const int MostSteps = 60;
    private const float Backing = 6; // units a second
    private const float StraightBack = -0.9f; // cosine between where it moves and where it looks
    private const float SamePlaceSquared = 1e-4f;
    private const float SameHeading = 0.9995f; // cosine
    private const float IntoReach = 0.15f; // the last step ends so far within a goal's reach
    private const float ReachSlack = 0.02f;
    private const float LeastReach = 0.01f;
    private const float CirclingTurn = 2.2f; // 2 leads in an arc to the goal; with no more than that it may circle round it
    private const float FacesGoal = 0.1f; // radians
    private const float SharpestCorner = 1.5f; // radians
    private const float TurnRadius = 0.6f; // turning on the spot counts as driving round so small a circle
    private const float Bend = 0.01f; // a step that turns less is straight
    private const float ReversingSquared = 0.3f; // units a second: so slow between forwards and backwards
    private const float Rounding = 1e-3f;
    private const float Hair = 0.03f; // bodies that stand so close already may go on
    private readonly List<Footprint> _steps = new(2 * MostSteps);

    /// <summary>The first is where the agent is now.</summary>
    public ReadOnlySpan<Footprint> Steps => CollectionsMarshal.AsSpan(_steps);

    /// <summary>It comes to this step tail first.</summary>
    public bool IsBackwards(int step) =>
        step < _steps.Count
        && Vector2.Dot(_steps[step].At - _steps[step - 1].At, _steps[step].Ahead)
            < StraightBack * Vector2.Distance(_steps[step].At, _steps[step - 1].At);

    /// <summary>It isn't used up, and nobody has moved or turned the agent away from it.</summary>
    public bool LeadsOnFrom(in Footprint here) =>
        _steps.Count > 1
        && Vector2.DistanceSquared(_steps[0].At, here.At) < SamePlaceSquared
        && Vector2.Dot(_steps[0].Ahead, here.Ahead) > SameHeading;

    public void Begin(in Footprint here)
    {
        _steps.Clear();
        _steps.Add(here);
    }

    public void Add(in Footprint step) => _steps.Add(step);

    /// <summary>Lays the course on from its end, from goal to goal in arcs, as if nobody else were there.</summary>
    public void Lay(ReadOnlySpan<Goal> goals)
    {
        var at = _steps[^1];
        for (int leg = Leg(at, goals, 0); leg < goals.Length && _steps.Count < MostSteps; leg = Leg(at, goals, leg))
        {
            var way = goals[leg].At - at.At;
            float distance = way.Length(),
                angle = at.AngleTo(way);
            float length = Math.Min(Step, distance - Math.Max(0, goals[leg].Reach - IntoReach));
            float needed = CirclingTurn * MathF.Abs(MathF.Sin(angle)) / distance;
            float most = Math.Min(SharpestTurn, length * Math.Max(1 / Radius, needed));
            var next = at.Driven(length, Math.Clamp(angle, -most, most));
            if (distance <= length)
                next = next with { At = goals[leg].At };
            else if (!Nav.IsGround(next.At)) // it turns tightly, and edges along
            {
                next = at.Turned(Math.Clamp(angle, -SharpestTurn, SharpestTurn));
                next = next with { At = Nav.GroundNear(at.At + (way / distance + next.Ahead) * (length / 4), at.At) };
                if (next.At == at.At && MathF.Abs(angle) < FacesGoal)
                    return;
            }
            _steps.Add(at = next);
        }
    }

    /// <summary>Which goal is next from here, this one or a later one.</summary>
    private static int Leg(in Footprint at, ReadOnlySpan<Goal> goals, int leg)
    {
        for (; leg < goals.Length; leg++)
        {
            float reach = goals[leg].Reach;
            float distance = Vector2.Distance(at.At, goals[leg].At);
            if (goals[leg].Loose && distance < Radius && leg + 1 < goals.Length)
                reach = Math.Max(
                    reach,
                    Radius
                        * MathF.Tan(
                            Math.Min(SharpestCorner, MathF.Abs(at.AngleTo(goals[leg + 1].At - goals[leg].At))) / 2
                        )
                );
            if (distance > Math.Max(reach - ReachSlack, LeastReach))
                break;
        }
        return leg;
    }

    /// <summary>How far it is from one step to the next; turning on the spot counts too.</summary>
    private static float Between(in Footprint from, in Footprint to) =>
        Math.Max(Vector2.Distance(from.At, to.At), TurnRadius * Vector2.Distance(from.Ahead, to.Ahead));

    public Footprint Drive(float length)
    {
        while (_steps.Count > 1)
        {
            float left = Between(_steps[0], _steps[1]);
            if (left > length + Rounding)
                return _steps[0] = _steps[0].Towards(_steps[1], length / left);
            length = Math.Max(0, length - left);
            _steps.RemoveAt(0);
        }
        return _steps[0];
    }

    /// <summary>The speed at which it may go now to take the next bends.</summary>
    public float Pace(float speed, float acceleration, float turnSpeed)
    {
        float way = 0;
        for (int i = 1; i < _steps.Count && 2 * acceleration * way < speed * speed; i++)
        {
            float length = Between(_steps[i - 1], _steps[i]),
                turn = Vector2.Distance(_steps[i - 1].Ahead, _steps[i].Ahead);
            if (turn > Bend)
            {
                float radius = length / turn,
                    inBend = Math.Min(acceleration * radius, MathF.Pow(turnSpeed * radius, 2));
                speed = Math.Min(speed, MathF.Sqrt(inBend + 2 * acceleration * way));
            }
            if (IsBackwards(i))
                speed = Math.Min(speed, MathF.Sqrt(Backing * Backing + 2 * acceleration * way));
            if (i > 1 && IsBackwards(i) != IsBackwards(i - 1))
                speed = Math.Min(speed, MathF.Sqrt(ReversingSquared + acceleration * way));
            way += length;
        }
        return speed;
    }

    /// <summary>
    /// How far these steps lead before they come closer to a body than this, and than the first one is. Infinite: they
    /// don't.
    /// </summary>
    public static float RoomBefore(ReadOnlySpan<Footprint> steps, in Footprint body, float margin)
    {
        float way = 0,
            before = steps[0].GapTo(body);
        margin = Math.Min(margin, before - Hair);
        for (int i = 1; i < steps.Length; i++)
        {
            float gap = steps[i].GapTo(body),
                length = Between(steps[i - 1], steps[i]);
            if (gap < margin)
                return way + length * Math.Max(0, before - margin - Hair) / (before - gap);
            way += length;
            before = gap;
        }
        return float.PositiveInfinity;
    }

    /// <summary>
    /// How far these steps lead before they come this close to any of those. Below zero: the first one is there
    /// already.
    /// </summary>
    public static float RoomBefore(ReadOnlySpan<Footprint> steps, ReadOnlySpan<Footprint> others, float margin)
    {
        float way = 0,
            before = 0;
        for (int i = 0; i < steps.Length; i++)
        {
            float gap = float.PositiveInfinity,
                length = i == 0 ? 0 : Between(steps[i - 1], steps[i]);
            for (int j = 0; j < others.Length; )
            {
                float one = steps[i].GapTo(others[j]);
                gap = Math.Min(gap, one);
                j += 1 + (int)Math.Max(0, (one - margin) / (2 * Step)); // no step brings a corner nearer than this
            }
            if (gap < margin)
                return i == 0 ? -1 : way + length * (before - margin) / (before - gap);
            way += length;
            before = gap;
        }
        return float.PositiveInfinity;
    }
}
