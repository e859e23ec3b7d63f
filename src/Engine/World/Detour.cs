using System.Numerics;

namespace Engine;

/// <summary>A* search for a course that a whole body can drive among those who stand, forwards and backwards.</summary>
internal static class Detour
{
    private const int MostTries = 480;
    private const int SlotBits = 14;
    private const int Slots = 1 << SlotBits;
    private const uint GoldenHash = 2654435761;
    private const int GridSide = 256; // cells round the start
    private const int Headings = 16;
    private const int WholeTurns = 64; // added, so that a heading is never negative
    private const int MostLegs = 32;
    private const int Far = 26;
    private const float Cell = 0.75f;
    private const float Berth = 0.6f;
    private const float Hurry = 1.5f; // above 1 the search ends sooner, with a course that is nearly the best
    private const float BackwardsCost = 2; // times that of a step forwards
    private const float TurnCost = 2.5f;
    private const float ReversingCost = 2.5f; // of changing between forwards and backwards
    private const float CrowdingCost = 1.5f; // for each metre within the berth
    private const float AskewCost = 8; // of arriving across a bay
    private const float FacingAwayCost = 2;
    private const float InTheWayCost = 3;
    private const float LeastGap = 0.12f; // metres
    private const float GapSlack = 0.02f; // who stands closer already may come this much closer
    private const float CornerSlack = 0.1f;
    private const float NearSquared = 49; // bodies further apart cannot touch
    private const float LooseReach = 3.5f; // of a goal that only shows the way
    private const float ReachSlack = 0.1f;
    private const float LeastReach = 0.7f;
    private static readonly Move[] Moves =
    [
        new(1, 0),
        new(1, -0.16f),
        new(1, 0.16f),
        new(1, -0.38f),
        new(1, 0.38f),
        new(1, -0.7f),
        new(1, 0.7f),
        new(-1, 0),
        new(-1, -0.38f),
        new(-1, 0.38f),
    ];
    private static readonly List<Try> Tries = new(MostTries * Moves.Length + 1);
    private static readonly PriorityQueue<int, float> Front = new(MostTries * Moves.Length + 1);
    private static readonly (int Search, int Key, float Cost)[] Seen = new (int, int, float)[Slots];

    /// <summary>How close it may come to each of those who stand.</summary>
    private static readonly List<float> Least = new(64);
    private static readonly Distances ToFirstGoal = new();
    private static int Searches;

    private readonly record struct Try(Footprint At, int From, int Leg, int Steps, int Way, float Turn, float Cost);

    /// <summary>One step forwards (1) or backwards (-1), in which it turns by so many radians.</summary>
    private readonly struct Move(int way, float turn)
    {
        private readonly Footprint _end = new Footprint(default, Vector2.UnitY, default).Driven(
            way * Course.Step,
            turn
        );

        public int Way => way;
        public float Turn => turn;
        public float Cost { get; } = (way > 0 ? 1 : BackwardsCost) * Course.Step + TurnCost * turn * turn;

        public Footprint From(in Footprint at) =>
            new(
                at.At + at.Right * _end.At.X + at.Ahead * _end.At.Y,
                at.Right * _end.Ahead.X + at.Ahead * _end.Ahead.Y,
                at.Half
            );
    }

    /// <summary>
    /// Leads the course around others to its goals. False: there is none near by, and the course stays as it is.
    /// </summary>
    public static bool Round(Course course, ReadOnlySpan<Goal> goals, ReadOnlySpan<Footprint> standing, Vector2? along)
    {
        Span<float> rest = stackalloc float[goals.Length + 1];
        for (int i = goals.Length - 2; i >= 0; i--)
            rest[i] = rest[i + 1] + Vector2.Distance(goals[i].At, goals[i + 1].At);
        int first = Leg(course.Steps[0], goals, 0);
        Begin(course, first, standing);
        if (first < goals.Length)
            ToFirstGoal.Measure(course.Steps[0], goals[first].At, standing);
        for (int tried = 0; tried < MostTries && Front.TryDequeue(out int number, out _); tried++)
        {
            var from = Tries[number];
            if (from.Leg == goals.Length || from.Steps >= Far && from.Leg > 0) // what lies further ahead will have changed by then
            {
                Follow(course, number);
                course.Lay(goals[Math.Min(from.Leg, goals.Length - 1)..]);
                return true;
            }
            foreach (var move in Moves)
            {
                if (!Drive(number, move, standing, out var next))
                    continue;
                int leg = Leg(next.At, goals, from.Leg);
                float cost = next.Cost,
                    left = 0;
                if (leg < goals.Length)
                {
                    var way = goals[leg].At - next.At.At;
                    float distance = way.Length();
                    float round = leg == first ? ToFirstGoal.From(next.At.At) - LeastReach : 0;
                    left =
                        rest[leg]
                        + Math.Max(round, distance + FacingAwayCost * (1 - Vector2.Dot(way, next.At.Ahead) / distance));
                }
                else if (along is { } heading)
                    cost += AskewCost * (1 - MathF.Abs(Vector2.Dot(next.At.Ahead, heading)));
                Offer(next with { Leg = leg, Cost = cost }, Hurry * left);
            }
        }
        return false;
    }

    /// <summary>Anywhere close by where it is out of somebody's way.</summary>
    public static bool Aside(Course course, ReadOnlySpan<Footprint> way, ReadOnlySpan<Footprint> standing)
    {
        const float clear = 0.4f;
        Begin(course, 0, standing);
        for (int tried = 0; tried < MostTries / 2 && Front.TryDequeue(out int number, out _); tried++)
        {
            if (Tries[number].Leg > 0)
            {
                Follow(course, number);
                return true;
            }
            foreach (var move in Moves)
            {
                if (!Drive(number, move, standing, out var next))
                    continue;
                float gap = clear;
                foreach (ref readonly var step in way)
                    gap = Math.Min(gap, next.At.GapTo(step));
                Offer(next with { Leg = gap < clear ? 0 : 1 }, InTheWayCost * (clear - gap));
            }
        }
        return false;
    }

    private static void Begin(Course course, int leg, ReadOnlySpan<Footprint> standing)
    {
        Searches++;
        Tries.Clear();
        Front.Clear();
        Tries.Add(new(course.Steps[0], -1, leg, 0, 1, 0, 0));
        Front.Enqueue(0, 0);
        Least.Clear();
        foreach (ref readonly var other in standing)
            Least.Add(Math.Min(LeastGap, course.Steps[0].GapTo(other) - GapSlack));
    }

    private static bool Drive(int number, in Move move, ReadOnlySpan<Footprint> standing, out Try next)
    {
        var from = Tries[number];
        var at = move.From(from.At);
        next = default;
        if (!Nav.IsGround(at.At))
            return false;
        float cost = from.Cost + move.Cost + (move.Way == from.Way ? 0 : ReversingCost);
        for (int i = 0; i < standing.Length; i++)
        {
            if (Vector2.DistanceSquared(at.At, standing[i].At) > NearSquared)
                continue;
            float gap = at.GapTo(standing[i]);
            if (
                gap < Least[i]
                || gap < Course.Step
                    && move.Turn != 0
                    && from.At.Towards(at, 0.5f).GapTo(standing[i]) < Least[i] - CornerSlack
            )
                return false; // its corners swing out on the way
            if (gap < Berth)
                cost += CrowdingCost * (Berth - gap);
        }
        next = new(at, number, from.Leg, from.Steps + 1, move.Way, from.Turn + move.Turn, cost);
        return true;
    }

    /// <summary>
    /// A detour need not come close to what only shows the way, and its steps are too long to end exactly anywhere.
    /// </summary>
    private static int Leg(in Footprint at, ReadOnlySpan<Goal> goals, int leg)
    {
        while (
            leg < goals.Length
            && Vector2.Distance(at.At, goals[leg].At)
                <= (goals[leg].Loose ? LooseReach : Math.Max(goals[leg].Reach - ReachSlack, LeastReach))
        )
            leg++;
        return leg;
    }

    /// <summary>Keeps a try, unless another has come to about this place and heading more cheaply.</summary>
    private static void Offer(in Try next, float left)
    {
        var cell = (next.At.At - Tries[0].At.At) / Cell + new Vector2(GridSide / 2);
        int heading = (int)(next.Turn * Headings / MathF.Tau + WholeTurns * Headings + 0.5f) % Headings;
        int key = (((int)cell.X * GridSide + (int)cell.Y) * 2 * Headings + heading) * MostLegs + next.Leg;
        ref var seen = ref Seen[(uint)key * GoldenHash >> (32 - SlotBits)];
        if (seen.Search == Searches && seen.Key == key && seen.Cost <= next.Cost)
            return;
        seen = (Searches, key, next.Cost);
        Tries.Add(next);
        Front.Enqueue(Tries.Count - 1, next.Cost + left);
    }

    private static void Follow(Course course, int number)
    {
        if (Tries[number].From < 0)
        {
            course.Begin(Tries[number].At);
            return;
        }
        Follow(course, Tries[number].From);
        course.Add(Tries[number].At);
    }
}
