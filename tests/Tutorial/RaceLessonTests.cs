/*
 * Plays the race lessons from awkward starting points: no bolts, kills between steps, a part still
 * waiting, a lost race. Each test builds a LessonRig, brings the race into its state and lets the
 * rig play on. Race looks the controller up anew at each call, so it also serves after a restart.
 */
using Game;
using Xunit;
using static Game.TutorialStep;

namespace Tests.Tutorial;

/// <summary>The lessons that meet a race in whatever state it was left.</summary>
public sealed class RaceLessonTests
{
    [Fact]
    public void ThePitStopsNeedNoBoltsAndSurviveKills()
    {
        using var rig = LessonRig.Start(Derby);
        var bolts = rig.Get<ITruckPartsResourceCurrency>();
        bolts.TrySpendTruckPartsCurrency("", "", "", bolts.ResourceCurrencyAmount, "");
        // Each round kills the game twice: once while a new part waits, and once when it has just
        // been dealt with. The set parts must grow by one per round regardless.
        for (int parts = 0; parts < 3; parts++)
        {
            rig.PlayUntil(() => Race(rig).NewGeneratedItemType is not null);
            rig.Kill();
            rig.WaitFor(Derby);
            rig.PlayUntil(() => Race(rig).NewGeneratedItemType is null);
            rig.Kill();
            rig.WaitFor(Derby);
            Assert.Equal(parts + 1, Race(rig).GetSettesItems().Count(part => part is not null));
        }

        rig.Finish();

        Assert.True(Race(rig).IsWinPanelOpen);
        Assert.Equal(10, rig.Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount);
    }

    [Fact]
    public void AKillInTheFrameOfTheVictoryLeadsToItsReward()
    {
        using var rig = LessonRig.Start(Derby);
        rig.PlayUntil(() => Race(rig).IsWinPanelOpen);
        // The save is written with only the earlier lessons as finished, right before the kill.
        Lessons.Finish(rig.Get<IDataBase>(), Syllabus.Before(Derby));
        // Not rig.Kill, which would wait for the town; here the wait is for the dialogue.
        rig.Game.Restart(killed: true);
        rig.Game.Until(() => ViewHolder.GetView<TutorialDialogueWindow>() is { Activated: true });

        rig.Finish();

        Assert.True(Race(rig).IsWinPanelOpen);
        Syllabus.AssertOutcome(Derby, rig);
    }

    [Fact]
    public void TheTacticsLessonWaitsUntilAWaitingPartIsChosen()
    {
        using var rig = new LessonRig(3, Syllabus.Before(ThirdMap));
        Race(rig).StartMiningTutorialItem(ItemType.Wheels);
        rig.Finish();
        // Not rig.Until, which closes the current panel while no step is running.
        rig.Game.Run(5);
        Assert.Null(rig.Step);

        ViewHolder.GetView<BattleRacePanel>()!.Accept();

        rig.WaitFor(Tactic);
    }

    [Fact]
    public void AfterADefeatABoltIsGivenAndSpent()
    {
        using var rig = new LessonRig(2, Lessons.UpTo(2));
        Race(rig).ActivateRaceWindow();

        // Started by hand, as this step is not part of the syllabus order.
        rig.Tutorial.StartTutorialStep(new DerbyDefeatStep(rig.Tutorial.Context));
        rig.Finish();

        Assert.NotNull(Race(rig).NewGeneratedItemType);
    }

    private static ICarRaceController Race(LessonRig rig) => rig.Get<ICarRaceController>();
}
