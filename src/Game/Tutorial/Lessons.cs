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

    /// <summary>Writes them down as finished, in place of whatever was saved. Call it before the town starts.</summary>
    public static void Finish(IDataBase db, IEnumerable<TutorialStep> steps) =>
        new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(db, SaveKey).Save(
            new()
            {
                Snapshots = [.. steps.Select(step => new TutorialSnapshot { ID = step.ToString(), IsFinished = true })],
            }
        );
}
