namespace Bench;

/// <summary>How somebody plays: how long at a time, how often, and what he gives for a reward.</summary>
/// <param name="Name">What the bench calls it.</param>
/// <param name="Sitting">Minutes of play at a time.</param>
/// <param name="Pauses">Hours between the sittings of a day.</param>
internal sealed record Habit(string Name, double Sitting, double[] Pauses)
{
    /// <summary>Tries everything from the start: for runs that test, and measure no pace.</summary>
    public static Habit Curious { get; } =
        new("curious", Sitting: 120, [22]) { WatchesVideos = true, PaysFromTown = 1 };

    public static IReadOnlyList<Habit> OfJourneys { get; } =
    [
        new("taps", Sitting: 120, [22]),
        new("videos", Sitting: 120, [22]) { WatchesVideos = true, PaysFromTown = 5 },
        new("visits", Sitting: 5, [4.5, 4.5, 4.5, 10.2]),
        new("buys", Sitting: 120, [22])
        {
            WatchesVideos = true,
            PaysFromTown = 1,
            EmptiesPurse = true,
        },
        new("tasks", Sitting: 120, [22]) { BuysUnasked = [Deal.Building, Deal.Level, Deal.Growth] },
        Newcomer("newcomer", []),
        Newcomer("builder", [Deal.Building, Deal.Level]),
        Newcomer("holder", [Deal.Level]) with
        {
            HoldsOneButton = true,
        },
    ];

    public bool WatchesVideos { get; private init; }

    /// <summary>What he spends coins on before a task asks for it.</summary>
    public IReadOnlyList<Deal> BuysUnasked { get; private init; } = Enum.GetValues<Deal>();

    /// <summary>Left to himself, he improves only the building that earns most.</summary>
    public bool HoldsOneButton { get; private init; }

    /// <summary>Seconds that he looks around before each thing that he does, and reads longer than others.</summary>
    public double Hesitation { get; private init; }

    /// <summary>From there on he spends store money.</summary>
    public int PaysFromTown { get; private init; } = int.MaxValue;

    /// <summary>He buys for store money as soon as he has any.</summary>
    public bool EmptiesPurse { get; private init; }

    private static Habit Newcomer(string name, Deal[] buysUnasked) =>
        new(name, Sitting: 120, [22]) { BuysUnasked = buysUnasked, Hesitation = 4 };
}
