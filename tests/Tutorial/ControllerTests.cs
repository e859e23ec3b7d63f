using Data.Snapshots;
using Engine;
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
        using var rig = new LessonRig(1, Lessons.UpTo(1));
        Syllabus.Prepare(Secfield, rig);
        rig.Get<IFactoryController>().PurchaseFactory("BaseField2");
        rig.Get<IGameSaver>().SaveAll();
        rig.Game.Frames();
        var saves = rig.Get<IDataBase>();
        saves.GetContainer<int>(null).Remove("Field1ResourceHarvestedCount");
        saves.GetContainer<int>(null).SaveThisContainer();
        new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(saves, Lessons.SaveKey).Reset();
        rig.Game.Frames();

        rig.Kill();

        Assert.Equal([IntroNew, Fields, Water, Stock, Secfield], Enum.GetValues<TutorialStep>().Where(rig.Tutorial.IsTutorialFinished));
    }
}
