using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How an agent turns its way into a course that keeps clear of those who stand.</summary>
public sealed partial class Agent
{
    private const float Wide = 5.5f; // by so much a detour may miss a destination that it only passes
    private const float Settled = 0.25f; // seconds
    private const float SearchEvery = 0.4f; // seconds
    private static readonly List<Goal> Goals = new(32);
    private static readonly List<Footprint> Standing = new(64);
    private bool _isStale = true;
    private bool _isDetour;
    private float _rested;
    private float _sinceSearch;

    /// <summary>
    /// Somebody is in the way of its destination, and it has come as near as is of use: it passes by, or stands in the
    /// queue.
    /// </summary>
    public bool IsBarred { get; private set; }

    /// <summary>
    /// It has left its way for others' sake, and finds back by itself. Speaks of the present way, also right after <see
    /// cref="GoTo"/>.
    /// </summary>
    public bool IsOnDetour
    {
        get
        {
            if (HasArrived || !TurnsNode)
                return false;
            if (!_isStale || MakesRoom)
                return _isDetour;
            Here = Under(Node);
            Plan();
            return _isDetour;
        }
    }

    internal Course Course { get; } = new();
    internal bool MakesRoom { get; private set; }

    /// <summary>
    /// Whether on a short arc to this point, forwards or backwards, it would touch somebody who won't be gone by then.
    /// </summary>
    public bool Sweeps(Vector3 point)
    {
        const float berth = 0.3f; // a body that trails behind turns too early
        var here = Under(Node);
        var way = Footprint.Flat(point) - here.At;
        float angle = here.AngleTo(Vector2.Dot(way, here.Ahead) < 0 ? -way : way);
        Footprint half = here.Turned(angle / 2) with { At = here.At + way / 2 },
            end = here.Turned(angle) with { At = here.At + way };
        foreach (var driver in Traffic.Drivers)
        {
            var other = driver.Agent;
            if (other == this || other.TurnsNode && other.Pace > other.Speed / 2)
                continue;
            if (
                Math.Min(half.GapTo(other.Here), end.GapTo(other.Here))
                < Math.Min(berth, here.GapTo(other.Here) - 0.05f)
            )
                return true;
        }
        return false;
    }

    /// <summary>Keeps the course as long as it serves.</summary>
    internal void Steer()
    {
        if (Rests || !TurnsNode)
        {
            _isStale = true;
            _isDetour = false;
            MakesRoom = false;
            Course.Begin(Here);
            if (!Rests)
                GuessCourse();
            return;
        }
        bool hasLeft = !Course.LeadsOnFrom(Here);
        if (MakesRoom && !hasLeft && Driver.Waited < 0.5f)
            return;
        if (_isStale || hasLeft || MakesRoom || _sinceSearch > SearchEvery && IsObstructed())
            Plan();
        float distance = Vector3.Distance(Node.Position, Destination);
        if (_onward.Count > 0)
            IsBarred = distance < 2 * Wide && IsTaken(Destination) || _isDetour && distance < Wide + 0.5f;
        else
            IsBarred =
                distance < 3 * Wide && Driver is { WaitsFor.Agent.Rests: true, Room: < 1 } && IsTaken(Destination);
    }

    /// <summary>Drives out of the course of one who waits for it. False: there is no room.</summary>
    internal bool MakeRoom(ReadOnlySpan<Footprint> course)
    {
        Standing.Clear();
        foreach (var other in Traffic.Drivers)
        {
            if (other != Driver && Vector2.DistanceSquared(other.Agent.Here.At, Here.At) < 400)
                Standing.Add(other.Agent.Here);
        }
        if (!Detour.Aside(Course, course, CollectionsMarshal.AsSpan(Standing)))
            return false;
        return MakesRoom = _isDetour = true;
    }

    private bool IsTaken(Vector3 point)
    {
        foreach (var driver in Traffic.Drivers)
        {
            if (
                driver.Agent is { _rested: > Settled, TurnsNode: true } other
                && other != this
                && other.Here.GapTo(Footprint.Flat(point)) < 0.8f
            )
                return true;
        }
        return false;
    }

    private bool IsToBeAvoided(Driver other) =>
        other != Driver
        && Vector2.DistanceSquared(other.Agent.Here.At, Here.At) < 900
        && !Driver.Passes(other)
        && (other.Agent._rested > Settled / 2 || Driver.IsStuckWith(other));

    private bool IsObstructed()
    {
        var steps = Course.Steps[..Math.Min(Course.Steps.Length, 22)];
        foreach (var other in Traffic.Drivers)
        {
            if (
                IsToBeAvoided(other) && float.IsFinite(Course.RoomBefore(steps, other.Agent.Here, _isDetour ? 0 : 0.2f))
            )
                return true;
        }
        return false;
    }

    private void Plan()
    {
        if (_isDetour)
            FindWay(Destination, _along);
        bool isTaken = IsTaken(Destination);
        var goals = FindGoals(isTaken);
        Course.Begin(Here);
        Course.Lay(goals);
        _isStale = _isDetour = MakesRoom = false;
        if (isTaken && _onward.Count == 0 || Driver.IsFedUp || !IsObstructed())
            return;
        _sinceSearch = SearchEvery; // if it may not search in this frame, it asks again in the next
        if (!Traffic.MaySearch())
            return;
        goals = goals[Math.Max(0, _corners.Count - (_hasMouth ? 2 : 1))..]; // it finds its own corners
        for (int i = 0; _onward.Count > 0 && i < goals.Length - 1; i++)
        {
            if (!goals[i].Loose)
                goals[i] = goals[i] with { Reach = Wide };
        }
        Standing.Clear();
        foreach (var other in Traffic.Drivers)
        {
            if (IsToBeAvoided(other))
                Standing.Add(other.Agent.Here);
        }
        _isDetour = Detour.Round(
            Course,
            goals,
            CollectionsMarshal.AsSpan(Standing),
            _along is { } along ? Footprint.Flat(along) : null
        );
        _sinceSearch = 0;
    }

    /// <summary>
    /// Its corners, its destination and what follows, without the points that it only passes and on which somebody
    /// rests.
    /// </summary>
    private Span<Goal> FindGoals(bool isTaken)
    {
        var end = new Goal(Footprint.Flat(Destination), _along is null ? StopDistance : 0);
        Goals.Clear();
        for (int i = 0; i < _corners.Count - 1; i++)
            Goals.Add(new(Footprint.Flat(_corners[i]), 0.7f, Loose: true));
        int corners = Goals.Count;
        if (!isTaken || _onward.Count == 0)
            Goals.Add(end);
        var before = Destination;
        bool isNear = Vector3.Distance(Node.Position, Destination) <= Wide;
        foreach (var point in _onward)
        {
            if (
                Goals.Count > corners
                && (Vector3.Distance(Node.Position, before) > 22 || !isNear && !Nav.Straight(before, point))
            )
                break;
            if (!IsTaken(point))
                Goals.Add(new(Footprint.Flat(point), Radius + 0.3f));
            before = point;
        }
        if (Goals.Count == corners)
            Goals.Add(end);
        return CollectionsMarshal.AsSpan(Goals);
    }

    /// <summary>
    /// What a hand will do with it: straight to the next corner. If that lies behind it and isn't the end, it is backed
    /// there, and a little further.
    /// </summary>
    private void GuessCourse()
    {
        IsBarred = false;
        var way = Footprint.Flat(SteersTo) - Here.At;
        bool backs = Vector2.Dot(way, Here.Ahead) < 0 && _onward.Count > 0;
        float angle = Here.AngleTo(backs ? -way : way);
        int count = (int)(way.Length() / Course.Step) + 1;
        for (int i = 1; i <= count; i++)
            Course.Add(Here.Turned(angle * i / count) with { At = Here.At + way * i / count });
        for (int i = 0; backs && i < 2; i++)
            Course.Add(Course.Steps[^1].Driven(-Course.Step, Math.Clamp(angle, -0.25f, 0.25f)));
    }
}
