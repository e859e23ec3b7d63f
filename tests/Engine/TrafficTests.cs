/*
 * Drives truck-sized agents over a square, into a bay and down an alley, and measures how deep
 * their bodies run into one another. Tests place agents with Put, which also lists them in
 * _agents, and send them off with Drive or GoTo. Watch then runs the game until a condition holds,
 * comparing every listed pair on the way and keeping the worst overlap in _deepest for a later
 * check against Graze. xUnit makes a new instance for each case, so list, square and depth start
 * afresh.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Tests.Engine;

/// <summary>Agents of the size of trucks on a square of 60 by 60 round (200, 0).</summary>
public sealed class TrafficTests : GameTest
{
    private const float Graze = 0.15f;
    private static readonly Vector3 Middle = new(200, 0, 0);
    private readonly List<Agent> _agents = [];
    private readonly Node _square;
    private float _deepest;

    public TrafficTests() =>
        _square = new Node("Square").Add(new Walkable { Line = [At(0, -30), At(0, 30)], Width = 60 }).Node;

    /// <summary>Drivers: x, z, heading, then x and z of the destination. Standing: x, z, heading.</summary>
    [Theory]
    [InlineData("they cross", new float[] { 0, -20, 0, 0, 20, -20, 0, 90, 20, 0 }, new float[0])]
    [InlineData("they merge", new float[] { -4, -20, 10, 3, 24, 4, -20, -10, -3, 24 }, new float[0])]
    [InlineData("head on", new float[] { 0, -20, 0, 0, 20, 0, 20, 180, 0, -20 }, new float[0])]
    [InlineData(
        "four at a crossing",
        new float[] { 2, -20, 0, 2, 20, -2, 20, 180, -2, -20, -20, -2, 90, 20, -2, 20, 2, 270, -20, 2 },
        new float[0]
    )]
    [InlineData(
        "side by side, each to the other's side",
        new float[] { -1.8f, 0, 0, 15, -10, 1.8f, 0, 0, -15, -10 },
        new float[0]
    )]
    [InlineData(
        "round a row",
        new float[] { 0, -12, 0, 0, 12 },
        new float[] { -10.8f, 0, 0, -7.2f, 0, 0, -3.6f, 0, 0, 0, 0, 0, 3.6f, 0, 0, 7.2f, 0, 0, 10.8f, 0, 0 }
    )]
    [InlineData(
        "out of a box, which only works backwards",
        new float[] { 0, 0, 0, 0, 20 },
        new float[] { -3, 0, 0, 3, 0, 0, 0, 4.8f, 90 }
    )]
    public void AllArriveAndNobodyTouches(string how, float[] drivers, float[] standing)
    {
        // The standing ones go in first, so they are the head of _agents and the last assertion
        // finds them with Take. In the row, trucks 2.4 wide stand 3.6 apart, which leaves gaps of
        // 1.2 that no driver fits through.
        foreach (float[] one in standing.Chunk(3))
            Put(one[0], one[1], one[2]);
        Game.Run(0.5);
        var parked = _agents.Select(agent => agent.Footprint).ToArray();
        // ToArray matters: a lazy query would place and send off new trucks each time Watch asks
        // whether all have arrived.
        var driving = drivers.Chunk(5).Select(one => Drive(Put(one[0], one[1], one[2]), one[3], one[4])).ToArray();
        Watch(() => driving.All(HasArrived), 14);
        Check($"{how}: {_deepest} deep", _deepest < Graze);
        Assert.Equal(parked, _agents.Take(parked.Length).Select(agent => agent.Footprint));
    }

    [Fact]
    public void OneWhoWaitsAtACrossingIsLetInBetween()
    {
        var side = Drive(Put(-6, 8, 90), 20, 8);
        // Bodies 5.8 long follow each other at 8, so 2.2 is free between them, less than the 2.4
        // that the crossing truck is wide: somebody has to hold back. The last one starts at -28
        // and at speed 5 needs 7.2 seconds to z = 8, longer than the 6 of the Watch below.
        foreach (float z in new float[] { 4, -4, -12, -20, -28 })
            Drive(Put(0, z, 0), 0, 25 + z * 0.1f).Speed = 5;
        Watch(() => HasArrived(side), 6);
        Check("before the last of them", _agents[^1].Node.Position.Z < 8);
        Check("before the last of them", _deepest < Graze);
    }

    [Fact]
    public void ABayIsEnteredAlongItsLines()
    {
        // The inner flanks of the neighbours are at -1.8 and 1.8, so a truck 2.4 wide has 0.6 to
        // spare on either side, and only if it stands straight.
        Put(-3, 0, 0);
        Put(3, 0, 0);
        var truck = Put(-20, -3, 90);
        truck.StopDistance = 0.5f;
        truck.GoTo(At(0, 0), along: Vector3.UnitZ);
        Watch(() => HasArrived(truck), 8);
        Check(
            $"it looks to {truck.Node.Forward}, and was {_deepest} deep in another",
            truck.Node.Forward.Z > 0.95f && _deepest < Graze
        );
    }

    [Fact]
    public void WhereSomebodyRestsOnTheDestinationTheOthersQueueOrPassBy()
    {
        Put(0, 10, 0);
        var queuing = Drive(Put(0, -15, 0), 0, 10);
        Watch(() => queuing.IsBarred, 5);
        Assert.InRange(queuing.Footprint.GapTo(_agents[0].Footprint), 0, 2);

        var passing = Put(15, 10, 270);
        passing.GoTo(At(0, 10), [At(-20, 10)]);
        Watch(() => passing.IsBarred, 3);
        Check("without a stop", passing.Velocity.Length() > 4);
        Check("without a stop", _deepest < Graze);
    }

    /// <summary>The game shakes a car that has stood for five seconds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhereThereIsNoRoomNobodyWaitsForEver(bool oncoming)
    {
        // Without the square only a strip of width 1 is left, narrower than a truck. Passing may
        // then mean overlapping, so the depth is not checked here.
        _square.Destroy();
        new Node("Alley").Add(new Walkable { Line = [At(0, -30), At(0, 30)], Width = 1 });
        Agent truck = Drive(Put(0, -20, 0), 0, 25),
            other = Put(0, 10, 180);
        if (oncoming)
            Drive(other, 0, -25);
        // The last moment at which the truck was faster than 1 or had arrived. Four seconds
        // without either fail the test, before the shake at five could help it along.
        double moved = Clock.Now;
        Watch(
            () =>
            {
                if (truck.Velocity.Length() > 1 || HasArrived(truck))
                    moved = Clock.Now;
                Check("it stands too long", Clock.Now - moved < 4);
                return HasArrived(truck) && (!oncoming || HasArrived(other));
            },
            20
        );
    }

    [Fact]
    public void GivingWayAndGoingRoundMakeNoGarbage()
    {
        Put(0, 0, 45);
        Agent[] shuttles = [Put(0, -20, 0), Put(0, 20, 180), Put(-20, 0, 90), Put(20, 0, 270)];
        foreach (var agent in shuttles)
            agent.GoTo(2 * Middle - agent.Node.Position);
        // The first 900 frames take one-time allocations out of the measurement. The division
        // below is a whole one, so fewer than 900 bytes in all still count as zero per frame.
        Shuttle(900);
        long before = GC.GetAllocatedBytesForCurrentThread();
        int trips = Shuttle(900);
        Assert.Equal(0, (GC.GetAllocatedBytesForCurrentThread() - before) / 900);
        Check($"{trips} trips", trips > 8);

        int Shuttle(int frames)
        {
            int count = 0;
            for (int i = 0; i < frames; i++)
            {
                Game.Host.Frame();
                foreach (var agent in shuttles)
                {
                    // Mirrors the destination through the middle, not the position, so that
                    // stopping up to 1.5 short does not add up from trip to trip.
                    if (HasArrived(agent) && agent.GoTo(2 * Middle - agent.Destination))
                        count++;
                }
            }
            return count;
        }
    }

    /// <summary>
    /// Bodies are rectangles 2.4 wide and 5.8 long, so side by side leaves 3 - 2.4 = 0.6. In the
    /// last case the centre is 5.657 away along the diagonal; less 1.2 to the flank and 2.899 to
    /// the corner at (1.2, 2.9), 1.558 remains.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0, 0.6)] // side by side
    [InlineData(0, 5.4f, 0, -0.4)] // nose in tail
    [InlineData(4, 0, 90, -0.1)] // nose in flank
    [InlineData(4, 4, 315, 1.558)] // a flank before a corner
    public void GapsAreThoseOfWholeBodies(float x, float z, float heading, float gap)
    {
        Footprint one = Put(0, 0, 0).Footprint,
            other = Put(x, z, heading).Footprint;
        Assert.Equal(gap, one.GapTo(other), 0.01f);
        Assert.Equal(gap, other.GapTo(one), 0.01f);
    }

    private static Vector3 At(float x, float z) => Middle + new Vector3(x, 0, z);

    private static bool HasArrived(Agent agent) =>
        Vector3.Distance(agent.Node.Position, agent.Destination) <= agent.StopDistance;

    private static Agent Drive(Agent agent, float x, float z)
    {
        Check("there is a way", agent.GoTo(At(x, z)));
        return agent;
    }

    private Agent Put(float x, float z, float heading)
    {
        var agent = new Node("Truck") { Position = At(x, z), Angles = new(0, heading, 0) }.Add(
            new Agent
            {
                Speed = 8,
                Acceleration = 16,
                Radius = 1.2f,
                Length = 5.8f,
                StopDistance = 1.5f,
            }
        );
        _agents.Add(agent);
        return agent;
    }

    private void Watch(Func<bool> isOver, double seconds) =>
        Game.Until(
            () =>
            {
                for (int i = 0; i < _agents.Count; i++)
                {
                    for (int j = 0; j < i; j++)
                        _deepest = Math.Max(_deepest, -_agents[i].Footprint.GapTo(_agents[j].Footprint));
                }
                return isOver();
            },
            seconds
        );
}
