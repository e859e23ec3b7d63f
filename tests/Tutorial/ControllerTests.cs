/*
 * Plays tutorial lessons in a whole game and checks when they start, what they block and what they
 * leave behind. A LessonRig is built either with Start, which goes straight into a lesson, or from
 * a town and the lessons already finished; Syllabus.Prepare then sets up what a lesson needs.
 * Tests drive the game through the rig and read the result from the services, from ViewHolder and
 * from the tutorial's current step. Kill followed by new reads shows what survived in the save, so
 * services are fetched again after it.
 */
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
        // Kept in a variable because rig.Step may already be the next lesson once this one is
        // over.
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
        // Asks for a save in the middle of the lesson. The level and the money after the restart
        // show that this progress was not kept.
        rig.Get<IGameSaver>().SaveAll();

        rig.Kill();

        Assert.Equal(1, rig.Get<IFactoryController>().GetFactoryByID("BaseField1")!.CurrentLevel);
        Assert.Equal(before, rig.Get<ISoftCurrency>().SoftAmount);
    }

    [Fact]
    public void ABuildingStaysShutUntilItsLesson()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));
        // A click on the building must open nothing yet; the window is then activated directly,
        // which the lesson allows.
        rig.Get<IFactoryController>().OnFactoryClicked("BaseField2");
        Assert.Null(ViewHolder.CurrentPanel);

        rig.Get<IFactoryController>().GetFactoryWindow("BaseField2")!.Activate(); // as the catalogue does
        Syllabus.Prepare(Secfield, rig);

        Assert.Equal(Secfield, rig.Tutorial.CurrentStepType);
    }

    [Fact]
    public void APayableBuildingLeadsToTheCatalogueBeforeItsLesson()
    {
        // Stock comes before Secfield and is still open, so Secfield can't start yet although all
        // it needs is prepared.
        using var rig = new LessonRig(1, Syllabus.Before(Stock));
        Syllabus.Prepare(Secfield, rig);

        rig.Get<IFactoryController>().OnFactoryClicked("BaseField2");

        Assert.IsType<BuildingsWindow>(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void ABuildingBoughtBeforeItsLessonOpensAndStaysOpen()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Stock));
        var buildings = rig.Get<IFactoryController>();
        Syllabus.Prepare(Secfield, rig);
        buildings.PurchaseFactory("BaseField2");

        buildings.OnFactoryClicked("BaseField2");
        // Prepared a second time with the building bought and its window open: the frames that
        // follow must not close or replace that window.
        Syllabus.Prepare(Secfield, rig);
        rig.Game.Run(1);

        Assert.Same(buildings.GetFactoryWindow("BaseField2"), ViewHolder.CurrentPanel);
    }

    [Fact]
    public void OneLessonDoesNotBringBackWhatTheNextHasHidden()
    {
        using var rig = LessonRig.Start(TutorialStep.Managers);
        rig.Finish();
        // The first lesson leaves the shop open, and an open window holds lessons back, so it has
        // to be closed before Station can begin.
        Assert.IsType<ShopWindow>(ViewHolder.CurrentPanel);
        Syllabus.Prepare(TutorialStep.Station, rig);

        ViewHolder.CurrentPanel.Close();
        rig.Tutorial.CheckNextStep();
        rig.WaitFor(TutorialStep.Station);

        var buttons = ViewHolder.GetView<PanelHolder>()!.BottomHUDHolder.Node;
        // The check is handed to Finish and not made afterwards, as it concerns the time while the
        // second lesson runs.
        rig.Finish(() => Assert.False(buttons.Active));
    }

    [Fact]
    public void OneHoldIsEnoughForTheFirstField()
    {
        using var rig = LessonRig.Start(Fields);
        // The hold only counts once the lesson has reached the command that taps by itself.
        rig.AdvanceTo(() => rig.Step!.CurrentCommand is AutoTapCommand);
        rig.Game.Frames(2);
        // A single long press has to bring the field to the lesson's target level; nothing else is
        // tapped.
        rig.Game.Tap(LessonRig.Hand.Root, 3);
        Assert.Equal(
            FieldNewStep.TargetLevel,
            rig.Get<IFactoryController>().GetFactoryByID("BaseField1")!.CurrentLevel
        );
    }

    [Fact]
    public void ALessonWaitsForTheRewardOnTheScreen()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));
        var reward = ViewHolder.GetView<RewardEffectContainer>()!;
        reward.EnableRewardEffect(10, RewardType.Hard);
        Syllabus.Prepare(Secfield, rig);

        // Stops at whichever comes first, the lesson or the end of the reward. A step that is
        // still null therefore proves that the reward ended before any lesson began.
        rig.Game.Until(() => rig.Step is not null || !reward.Showing);

        Assert.Null(rig.Step);
        rig.WaitFor(Secfield);
    }

    [Fact]
    public void ALessonWaitsWhileAWindowIsOpen()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));
        rig.Get<IFactoryController>().OnFactoryClicked("BaseField1");
        Syllabus.Prepare(Secfield, rig);
        // Everything for the lesson is ready, so only the open window can explain why no step has
        // started.
        rig.Game.Run(3);
        Assert.Null(rig.Step);

        rig.WaitFor(Secfield);
    }

    [Theory]
    [InlineData(Fields)]
    [InlineData(Water)]
    [InlineData(Stock)]
    [InlineData(Secfield)]
    [InlineData(PrestigeTask)]
    [InlineData(TutorialStep.Managers)]
    public void WhatThePlayerHasDoneByHimselfIsNotTaught(TutorialStep lesson)
    {
        // All lessons of the first town are done at first, which leaves the player free to act
        // without being interrupted.
        using var rig = new LessonRig(1, Lessons.UpTo(1));
        var buildings = rig.Get<IFactoryController>();
        Syllabus.Prepare(GlobalMap, rig);
        // These lines do what the six lessons would teach: raise the first field, buy the second,
        // hire a manager and hold the money for the next tier.
        buildings.IncreaseQualityLevel(buildings.GetFactoryByID("BaseField1")!, 9);
        buildings.PurchaseFactory("BaseField2");
        rig.Get<IGetManager>().GetManagerByID("BaseField1.Manager")!.Upgrade(force: true);
        rig.Get<ISoftCurrency>().SetSoftAmount(rig.Get<IPrestige>().NextTierSoftCurrencyCost);
        rig.Get<IGameSaver>().SaveAll();
        // Marks every lesson of the town but the tested one as finished. This goes straight into
        // the database, after the game's own progress has been saved.
        Lessons.Finish(rig.Get<IDataBase>(), Lessons.UpTo(1).Where(step => step != lesson));
        rig.Game.Frames();

        rig.Kill();
        // Waits until the lesson has either started or been ticked off; the null step below then
        // means it was ticked off unseen.
        rig.Until(() => rig.Step is not null || rig.Tutorial.IsTutorialFinished(lesson), "it is decided");

        Assert.Null(rig.Step);
    }

    [Fact]
    public void TheOrderLessonWaitsForClientsWhoWereSentAway()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Order));
        var orders = rig.Get<IOrdersController>();
        orders.ActivateOrdersPanel();
        Syllabus.Prepare(Order, rig);
        rig.Game.Until(() => orders.OrdersWindow!.NewOrders.Node.Active);
        // Sending the clients away takes from the lesson what it would point at, so it must wait
        // for new ones to come.
        orders.OrdersWindow!.NewOrders.RejectOrdersButton.Clicked.Raise();
        orders.OrdersWindow.Close();
        rig.Game.Run(3);
        Assert.Null(rig.Step);

        rig.Game.Until(() => rig.Tutorial.CurrentStepType == Order, 300);
    }

    [Fact]
    public void ATapOnTheHandDoesNotReachTheControlBelow()
    {
        using var rig = LessonRig.Start(Water);
        var bar = ViewHolder.GetView<PlayerTaskTopBarView>()!;
        // Remembered before the hand appears, to check afterwards that the bar hangs under the
        // same parent.
        var row = bar.Node.Parent;
        int clicks = 0;
        bar.TaskButton.Clicked.Add(() => clicks++);
        rig.AdvanceTo(() => LessonRig.Hand.Root.Active);

        // This goes on by way of the hand, which lies over the task button; the click counter
        // shows whether the tap went through to it.
        rig.Advance();

        Assert.Equal(0, clicks);
        Assert.Same(row, bar.Node.Parent);
    }

    [Fact]
    public void ARefusedMoveBringsTheHudBack()
    {
        using var rig = LessonRig.Start(GlobalMap);
        rig.AdvanceTo(() => ViewHolder.CurrentPanel is PrestigeWindow);
        // The money is taken away with the window already open, so the move to the next town is
        // refused at the last moment and the lesson has to end without it.
        rig.Get<ISoftCurrency>().SetSoftAmount(0);

        rig.Finish();

        Assert.False(rig.Get<IPrestige>().IsNextPrestigePending);
        rig.AssertPlayGoesOn();
    }

    [Fact]
    public void ASkippedIntroHandsEverythingBack()
    {
        using var rig = LessonRig.Start(SecondMap);

        rig.Step!.Skip();

        // A skipped lesson is held to the same outcome as one played to its end.
        Syllabus.AssertOutcome(SecondMap, rig);
    }

    [Fact]
    public void TheOlderFieldLessonRaisesTheFieldToo()
    {
        using var rig = new LessonRig(1, Syllabus.Before(Secfield));

        // Built by hand, since the lessons counted as finished here already include Fields. Its
        // target is level 10, and the outcome is compared with that of the newer lesson.
        rig.Tutorial.StartTutorialStep(
            new FieldStep(rig.Tutorial.Context, rig.Get<IFactoryController>().GetFactoryByID("BaseField1")!, 10)
        );
        rig.Finish();

        Syllabus.AssertOutcome(Fields, rig);
    }

    /// <summary>
    /// Two states are tried: a lesson with a bubble on the screen, and a late town with no lesson
    /// left to look for.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NeitherABubbleNorFinishedLessonsMakeGarbage(bool isTalking)
    {
        using var rig = isTalking ? LessonRig.Start(Ads) : new LessonRig(5, Lessons.UpTo(5));
        var tutorial = rig.Tutorial;
        // One call before measuring, so that what is allocated only the first time isn't counted.
        tutorial.CheckNextStep();
        long bytes = 0;

        for (int frame = 0; frame < 30; frame++)
        {
            // Stays outside the measured stretch; only the two tutorial calls are between the
            // readings. The sum over 30 frames must be exactly zero, so a single small allocation
            // in one frame is enough to fail.
            GameTime.Cache();
            long before = GC.GetAllocatedBytesForCurrentThread();
            tutorial.Tick();
            tutorial.CheckNextStep();
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.Equal(0, bytes);
    }

    [Fact]
    public void TheOldIntroCountsForTheNewOne()
    {
        // Only the older intro is marked as finished. The new one must then count as done without
        // being played, and Fields comes next.
        using var rig = new LessonRig(1, [TutorialStep.Intro]);

        rig.WaitFor(Fields);

        Assert.True(rig.Tutorial.IsTutorialFinished(IntroNew));
    }

    [Fact]
    public void AGameBegunInALaterTownOnlyHasThatTownsLessons()
    {
        // No lesson is marked here, yet those of towns 1 and 2 have to count as finished, or the
        // player would be taught things he has passed.
        using var rig = new LessonRig(3, []);

        Assert.All(Lessons.UpTo(2), step => Assert.True(rig.Tutorial.IsTutorialFinished(step)));
        Assert.Equal(ThirdMap, rig.Tutorial.CurrentStepType);
    }

    [Fact]
    public void ASaveFromBeforeTheLessonsKeepsWhatItOwns()
    {
        // The save holds possessions but no record of lessons, so the finished ones have to be
        // worked out from the car, the storage and the two fields.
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

        // Compares the whole list, so a lesson ticked off too many fails as well. Enum.GetValues
        // sorts by value, and the expected steps must stand in that order.
        Assert.Equal(
            [IntroNew, Fields, Water, Stock, Secfield],
            Enum.GetValues<TutorialStep>().Where(rig.Tutorial.IsTutorialFinished)
        );
    }

    /// <summary>
    /// A field just bought and not raised: both levels are at 1, so nothing but the purchase can
    /// count for a lesson.
    /// </summary>
    private static FactorySnapshot Bought(string id) =>
        new()
        {
            ID = id,
            IsUnlocked = true,
            IsPurchased = true,
            CurrentQualityLevel = 1,
            CurrentGrowthLevel = 1,
        };

    /// <summary>
    /// Writes all rows of a key as one container, the form the game loads. Rows that share a key
    /// must go in one call, as the two fields do above, since each call saves a new container.
    /// </summary>
    private static void Write<T>(IDataBase saves, string key, params T[] rows)
        where T : BaseSnapshot<string> =>
        new DbValue<BaseSnapshots<T, string>?>(saves, key).Save(new() { Snapshots = rows });
}
