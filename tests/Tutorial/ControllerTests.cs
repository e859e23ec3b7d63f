using Data.Snapshots;
using Game;
using Xunit;
using static Game.TutorialStep;

namespace Tests.Tutorial;

public sealed class ControllerTests
{
    [Fact]
    public void ABubbleGivesWayByItselfSoTheIntroNeedsNoTap()
    {
        using var rig = LessonRig.Start(IntroNew);
        var intro = rig.Step!;

        rig.Game.Until(() => !intro.IsExecuting, 180);

        Assert.Equal(Fields, rig.Tutorial.CurrentStepType);
    }

    [Fact]
    public void AKillInALessonThatBlocksSavingLeadsBackToItsStart()
    {
        using var rig = LessonRig.Start(Fields);
        double before = rig.Get<ISoftCurrency>().SoftAmount;
        rig.AdvanceTo(() => rig.Get<IFactoryController>().GetFactoryByID("BaseField1")!.CurrentLevel == 10);
        rig.Get<IGameSaver>().SaveAll();

        rig.Kill();

        Assert.Equal(1, rig.Get<IFactoryController>().GetFactoryByID("BaseField1")!.CurrentLevel);
        Assert.Equal(before, rig.Get<ISoftCurrency>().SoftAmount);
    }

    [Fact]
    public void ABuildingStaysShutUntilItsLesson()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));
        rig.Get<IFactoryController>().OnFactoryClicked("BaseField2");
        Assert.Null(ViewHolder.CurrentPanel);

        ViewHolder.GetView<FactoryWindowHolder>()!.OpenWindow("BaseField2");
        Syllabus.Prepare(Secfield, rig);

        Assert.Equal(Secfield, rig.Tutorial.CurrentStepType);
    }

    [Fact]
    public void ALessonWaitsWhileAWindowIsOpen()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));
        rig.Get<IFactoryController>().OnFactoryClicked("BaseField1");
        Syllabus.Prepare(Secfield, rig);
        rig.Game.Run(3);
        Assert.Null(rig.Step);

        rig.WaitFor(Secfield);
    }

    [Fact]
    public void ASkippedIntroHandsEverythingBack()
    {
        using var rig = LessonRig.Start(SecondMap);

        rig.Step!.Skip();

        Syllabus.AssertOutcome(SecondMap, rig);
    }

    [Fact]
    public void TheOldIntroCountsForTheNewOne()
    {
        using var rig = new LessonRig(1, [TutorialStep.Intro]);

        rig.WaitFor(Fields);

        Assert.True(rig.Tutorial.IsTutorialFinished(IntroNew));
    }

    [Fact]
    public void AGameBegunInALaterTownOnlyHasThatTownsLessons()
    {
        using var rig = new LessonRig(3, []);

        Assert.All(Lessons.UpTo(2), step => Assert.True(rig.Tutorial.IsTutorialFinished(step)));
        Assert.Equal(ThirdMap, rig.Tutorial.CurrentStepType);
    }

    [Fact]
    public void ASaveFromBeforeTheLessonsKeepsWhatItOwns()
    {
        using var rig = new LessonRig(
            1,
            saves =>
            {
                Write(saves, "CarSnapshotContainer", new CarSnapshot { ID = "Pickup_0" });
                Write(saves, "StorageSnapshots", new StorageSnapshot { ID = "OrderStock", IsPurchased = true });
                Write(saves, "FactorySnapshots", Bought("BaseField1"), Bought("BaseField2"));
            }
        );
        rig.Kill();

        Assert.Equal(
            [IntroNew, Fields, Water, Stock, Secfield],
            Enum.GetValues<TutorialStep>().Where(rig.Tutorial.IsTutorialFinished)
        );
    }

    private static FactorySnapshot Bought(string id) =>
        new()
        {
            ID = id,
            IsUnlocked = true,
            IsPurchased = true,
            CurrentQualityLevel = 1,
            CurrentGrowthLevel = 1,
        };

    private static void Write<T>(IDataBase saves, string key, params T[] rows)
        where T : BaseSnapshot<string> =>
        new DbValue<BaseSnapshots<T, string>?>(saves, key).Save(new() { Snapshots = rows });
}
