using static Game.TutorialStep;

namespace Game;

/// <summary>Which town teaches what, for a game that begins with its lessons behind it.</summary>
public static class Lessons
{
    public const string SaveKey = "TutorialSnapshots";

    private static readonly TutorialStep[][] ByTown =
    [
        [
            IntroNew,
            Fields,
            Water,
            Stock,
            Secfield,
            TutorialStep.Station,
            Managers,
            ClaimTask0,
            ClaimTask1,
            ClaimTask2,
            Ads,
            PrestigeTask,
            Order,
            Reward,
            GlobalMap,
        ],
        [SecondMap, Derbygate, GarageOrderReward, Derby, Garage],
        [ThirdMap, Tactic],
        [],
        [GlobalDrop],
    ];

    /// <summary>The lessons of this town and of all before it.</summary>
    public static IEnumerable<TutorialStep> UpTo(int town) => ByTown.Take(town).SelectMany(steps => steps);

    /// <summary>The scene that opens a town; none in the fourth.</summary>
    public static TutorialStep IntroOf(int town) =>
        town switch
        {
            1 => IntroNew,
            2 => SecondMap,
            3 => ThirdMap,
            5 => GlobalDrop,
            _ => None,
        };

    /// <summary>What a save from before there were lessons has outgrown. Without cars it is a new game.</summary>
    public static IEnumerable<TutorialStep> OwnedBy(IDataBase db, int town)
    {
        if (Rows<CarSnapshot>(db, "CarSnapshotContainer").Length == 0)
            yield break;
        if (IntroOf(town) != None)
            yield return IntroOf(town);
        yield return Fields;
        yield return Water;
        if (Rows<StorageSnapshot>(db, "StorageSnapshots").Any(row => row is { ID: "OrderStock", IsPurchased: true }))
            yield return Stock;
        var buildings = Rows<FactorySnapshot>(db, "FactorySnapshots");
        if (buildings.Any(row => row is { ID: "BaseField2", IsPurchased: true }))
            yield return Secfield;
        if (buildings.Any(row => row is { ID: "BaseLowStation1", IsPurchased: true }))
            yield return TutorialStep.Station;
    }

    /// <summary>Writes them down as finished, in place of whatever was saved. Call it before the town starts.</summary>
    public static void Finish(IDataBase db, IEnumerable<TutorialStep> steps) =>
        new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(db, SaveKey).Save(
            new()
            {
                Snapshots = [.. steps.Select(step => new TutorialSnapshot { ID = step.ToString(), IsFinished = true })],
            }
        );

    private static T[] Rows<T>(IDataBase db, string key)
        where T : BaseSnapshot<string> => new DbValue<BaseSnapshots<T, string>?>(db, key).Value?.Snapshots ?? [];
}
