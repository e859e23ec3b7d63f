using System.Numerics;

namespace Engine;

/// <summary>
/// Decides who goes first. Where two courses meet, one agent keeps out of the other's until it is free.
/// </summary>
internal static class Traffic
{
    private const float Margin = 0.3f;
    private const float LongestWait = 3.3f; // seconds; the game takes a car that stands for five for jammed
    private const float ReachMargin = 3; // beyond their claims and bodies, two cars have nothing to settle
    private const float Creeping = 0.5f; // metres a second
    private const float Dawdling = 2; // metres a second
    private const float SameWay = 0.7f; // cosine between two headings
    private const float SimilarWay = 0.3f; // the same, for who stands in one queue
    private const float GapToResting = 0.5f; // metres
    private const float GapToMoving = 0.7f; // metres
    private const float PressingRank = -100;
    private const float InsideRank = -11; // it is in the other's course already
    private const float YieldedRank = 3; // keeps what was settled
    private const float RankPerSecond = 10; // of waiting
    private const float RoomToGoOn = 1; // metres
    private const float RingSettles = 0.15f; // seconds in which a ring may open by itself
    private const float FedUpWait = 0.4f; // seconds
    private const float ShortestWait = 0.2f; // seconds
    private static bool HasSearched;

    public static List<Driver> Drivers { get; } = [];

    public static void Reset()
    {
        Drivers.Clear();
        HasSearched = false;
    }

    /// <summary>One search a frame keeps frames even; the others ask again.</summary>
    public static bool MaySearch() => !HasSearched && (HasSearched = true);

    public static void Step(float delta)
    {
        if (delta == 0)
            return;
        foreach (var driver in Drivers)
            driver.Agent.Sense(delta);
        foreach (var driver in Drivers)
            driver.Agent.Steer();
        foreach (var driver in Drivers)
            driver.Begin(delta);
        for (int i = 0; i < Drivers.Count; i++)
        {
            for (int j = 0; j < i; j++)
                Meet(Drivers[j], Drivers[i]);
        }
        for (int i = 0; i < Drivers.Count; i++)
            FindRing(Drivers[i], i + 1);
        foreach (var driver in Drivers)
            LosePatience(driver);
        foreach (var driver in Drivers)
            driver.Agent.Move(delta);
        foreach (var driver in Drivers)
            driver.End(delta);
        HasSearched = false;
    }

    private static void Meet(Driver a, Driver b)
    {
        float reach =
            (a.Claim.Length + b.Claim.Length) * Course.Step + (a.Agent.Length + b.Agent.Length) / 2 + ReachMargin;
        if (a.Agent.Rests && b.Agent.Rests || Vector2.DistanceSquared(a.Agent.Here.At, b.Agent.Here.At) > reach * reach)
            return;
        if (a.Passes(b) || b.Passes(a))
        {
            LetThrough(a, b);
            LetThrough(b, a);
            return;
        }
        float aRoom = RoomBefore(a, b),
            bRoom = RoomBefore(b, a);
        bool aIsBlocked = float.IsFinite(aRoom),
            bIsBlocked = float.IsFinite(bRoom);
        if (aIsBlocked && bIsBlocked)
        {
            const float sidestep = 2; // left between them, to get round one another
            a.Face(b, aRoom - sidestep);
            b.Face(a, bRoom - sidestep);
            return;
        }
        a.KeepOff(b, aRoom);
        b.KeepOff(a, bRoom);
        if (a.Agent.Rests || b.Agent.Rests)
            return;
        float aEnters = Course.RoomBefore(a.Claim, b.Claim, Margin);
        if (float.IsPositiveInfinity(aEnters))
            return;
        float bEnters = Course.RoomBefore(b.Claim, a.Claim, Margin);
        if (bIsBlocked || !aIsBlocked && Rank(a, b, aEnters) <= Rank(b, a, bEnters))
            b.Yield(a, bEnters - Margin);
        else
            a.Yield(b, aEnters - Margin);
    }

    /// <summary>Lets one pass the other: if both drove on the same way, they might never part.</summary>
    private static void LetThrough(Driver one, Driver other)
    {
        if (
            !one.Passes(other)
            && other.Agent.Pace > Creeping
            && Vector2.Dot(one.Agent.Here.Ahead, other.Agent.Here.Ahead) > SameWay
            && one.Agent.Here.GapTo(other.Agent.Here) < Margin
        )
            one.KeepOff(other, 0);
    }

    /// <summary>How far one may go before it runs into the other as that stands now.</summary>
    private static float RoomBefore(Driver one, Driver other)
    {
        const float graze = -0.1f,
            hair = 0.05f;
        if (other.Agent.Rests)
            return Course.RoomBefore(one.Claim, other.Agent.Here, graze) - GapToResting;
        return Math.Min(
                Course.RoomBefore(one.Claim, other.Agent.Here, hair),
                Course.RoomBefore(one.Claim, other.Seen, hair)
            ) - GapToMoving;
    }

    /// <summary>
    /// The lower goes first: who is nearer, is in the other's course already, or has waited. What was settled stays so
    /// unless much has changed.
    /// </summary>
    private static float Rank(Driver one, Driver other, float enters) =>
        one.Presses
            ? PressingRank
            : (enters < 0 ? InsideRank : enters) + (one.Yielded(other) ? YieldedRank : 0) - RankPerSecond * one.Waited;

    /// <summary>Who waits for whom makes chains. Where one closes, somebody has to do something else.</summary>
    private static void FindRing(Driver first, int mark)
    {
        Driver? at = first;
        while (at is { Mark: 0 })
        {
            at.Mark = mark;
            at = at.WaitsFor;
        }
        if (at?.Mark == mark)
            BreakRing(at);
    }

    /// <summary>One who only gave way goes on; else one makes room; else one drives through.</summary>
    private static void BreakRing(Driver first)
    {
        Driver freest = first,
            longest = first,
            at = first;
        do
        {
            at.IsInRing = true;
            if (at.Free > freest.Free)
                freest = at;
            if (at.Waited > longest.Waited)
                longest = at;
        } while ((at = at.WaitsFor!) != first);
        if (freest.Free > RoomToGoOn)
        {
            freest.Press();
            return;
        }
        if (longest.Waited < RingSettles)
            return;
        do
        {
            if (at.WaitsFor!.MakeRoom(at))
                return;
        } while ((at = at.WaitsFor!) != first);
        if (longest.Waited > Driver.Patience)
            longest.Pass();
    }

    /// <summary>In a queue it is the first who has to drive on.</summary>
    private static void LosePatience(Driver driver)
    {
        if (
            driver.WaitsFor is not { } other
            || driver.Waited
                < (
                    driver.IsFedUp ? FedUpWait
                    : other.Agent.Rests ? Driver.Patience
                    : LongestWait
                )
        )
            return;
        for (
            int i = 0;
            i < Drivers.Count
                && driver.WaitsFor is { WaitsFor: not null } ahead
                && IsBehind(driver.Agent.Here, ahead.Agent.Here);
            i++
        )
            driver = ahead;
        if (driver.Waited > ShortestWait && driver.WaitsFor!.Agent.Pace < Dawdling)
            driver.Pass(); // who drives will be gone in a moment
    }

    private static bool IsBehind(in Footprint one, in Footprint other) =>
        Vector2.Dot(one.Ahead, other.Ahead) > SimilarWay && Vector2.Dot(other.At - one.At, one.Ahead) > one.Half.Y;
}
