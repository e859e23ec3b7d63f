using System.Numerics;

namespace Engine;

/// <summary>
/// An agent among the others: how far they let it go, whom it waits for, and how much patience it has left.
/// </summary>
internal sealed class Driver(Agent agent)
{
    /// <summary>Seconds that it waits where waiting can't help.</summary>
    public const float Patience = 2;
    private const float MostLost = 14;
    private const float LongestClaim = 15;
    private const float ShortestClaim = 8; // metres
    private const float FollowingDivisor = 3; // who may drive more than this part of its speed only follows
    private const float Forgetting = 3; // times as fast as it waited
    private const float SlowPace = 3; // metres a second
    private const float PressingTime = 1; // seconds
    private const float PassingTime = 1.5f; // seconds
    private const float AsideEvery = 0.5f; // seconds
    private readonly List<Driver> _passed = new(32);
    private List<Driver> _yields = new(32);
    private List<Driver> _yielded = new(32);
    private Driver? _faced;
    private float _pressing;
    private float _passing;
    private float _sinceAside = float.PositiveInfinity;

    /// <summary>Seconds spent on waiting and on making room since it last got on.</summary>
    private float _lost;
    private int _claimed;

    public Agent Agent => agent;

    /// <summary>The part of its course that the others heed.</summary>
    public ReadOnlySpan<Footprint> Claim => agent.Course.Steps[.._claimed];

    /// <summary>Where its body is, which may trail behind.</summary>
    public Footprint Seen { get; private set; }
    public Driver? WaitsFor { get; private set; }
    public float Fastest { get; private set; }

    /// <summary>How far it may go.</summary>
    public float Room { get; private set; }

    /// <summary>How far it could go if it gave way to nobody.</summary>
    public float Free { get; private set; }

    /// <summary>Seconds that it has been standing for others.</summary>
    public float Waited { get; private set; }

    /// <summary>It has tried for long enough to be good.</summary>
    public bool IsFedUp => _lost > MostLost;

    /// <summary>It goes first wherever it can.</summary>
    public bool Presses => _pressing > 0 || agent.MakesRoom;
    public bool IsInRing { get; set; }

    /// <summary>The number by which the search for rings knows where it has been.</summary>
    public int Mark { get; set; }

    /// <summary>A new step: nobody holds it yet.</summary>
    public void Begin(float delta)
    {
        _claimed = Math.Min(
            agent.Course.Steps.Length,
            1 + (int)(Math.Clamp(agent.Speed * Nav.LookAhead, ShortestClaim, LongestClaim) / Course.Step)
        );
        Seen = agent.Footprint;
        WaitsFor = null;
        _faced = null;
        IsInRing = false;
        Mark = 0;
        Fastest = Room = Free = float.PositiveInfinity;
        (_yields, _yielded) = (_yielded, _yields);
        _yields.Clear();
        _pressing -= delta;
        _passing -= delta;
        _sinceAside += delta;
        for (int i = _passed.Count - 1; i >= 0; i--)
        {
            if (agent.Rests || _passing < 0 && _passed[i].Agent.Here.GapTo(agent.Here) > 0)
                _passed.RemoveAt(i);
        }
    }

    /// <summary>The step is made.</summary>
    public void End(float delta)
    {
        if (Fastest > Math.Max(1, agent.Speed / FollowingDivisor))
            WaitsFor = null; // it only follows
        if (agent.Rests)
        {
            Waited = _lost = 0;
            return;
        }
        Waited = WaitsFor is not null && agent.Pace < 1 ? Waited + delta : Math.Max(0, Waited - Forgetting * delta);
        if (WaitsFor is not null || agent.MakesRoom || agent.Course.IsBackwards(1) && agent.TurnsNode)
            _lost += delta;
        else if (!agent.IsOnDetour)
            _lost = Math.Max(0, _lost - delta * agent.Pace / (agent.Speed + 1));
    }

    /// <summary>The other's body is so far ahead.</summary>
    public void KeepOff(Driver other, float room)
    {
        if (float.IsPositiveInfinity(room))
            return;
        room = Math.Max(0, room);
        Free = Math.Min(Free, room);
        Hold(
            other,
            room,
            Math.Max(0, Vector2.Dot(Footprint.Flat(other.Agent.Velocity), agent.Here.Ahead)) * Math.Min(1, room)
        );
    }

    /// <summary>The other's course is so far ahead, and the other goes first.</summary>
    public void Yield(Driver other, float room)
    {
        _yields.Add(other);
        if (!Presses)
            Hold(other, Math.Max(0, room), 0);
    }

    /// <summary>Each of the two is in the other's way.</summary>
    public void Face(Driver other, float room)
    {
        _faced = other;
        KeepOff(other, room);
    }

    public bool Yielded(Driver other) => _yielded.Contains(other);

    public bool Passes(Driver other) => _passed.Contains(other);

    /// <summary>It is no use to wait for that one, though it wants to drive.</summary>
    public bool IsStuckWith(Driver other) =>
        other == _faced && other.Agent.Pace < SlowPace || IsInRing && other.Waited > 0;

    public void Press() => _pressing = PressingTime;

    /// <summary>Drives through the one it waits for.</summary>
    public void Pass()
    {
        if (WaitsFor is { } other && !Passes(other))
            _passed.Add(other);
        _passing = PassingTime;
    }

    public bool MakeRoom(Driver waiting)
    {
        if (!agent.TurnsNode || agent.MakesRoom || IsFedUp || _sinceAside < AsideEvery || !Traffic.MaySearch())
            return false;
        _sinceAside = 0;
        if (!agent.MakeRoom(waiting.Claim))
            return false;
        _claimed = 1;
        Fastest = 0;
        Room = 0;
        WaitsFor = null;
        Waited = 0; // it sets off when the others have seen its new course
        return true;
    }

    private void Hold(Driver other, float room, float pace)
    {
        float fastest = MathF.Sqrt(pace * pace + agent.Acceleration * room);
        Room = Math.Min(Room, room);
        if (fastest < Fastest)
        {
            Fastest = fastest;
            WaitsFor = other;
        }
    }
}
