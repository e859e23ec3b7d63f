/*
 * Plays the line of tasks in the town, through the bar at the top and the window with the cards.
 * The tests bring the game to rest, at the start of the line or at a chosen or saved place in it,
 * do what the task asks for and then read its state, the bar or the wallet. RaiseField and Unload
 * do such deeds through the controllers, without a tap. Several tests restart the game in between,
 * to see that progress, payment and targets outlive it.
 */
using Game;
using Xunit;
using static Game.PlayerTaskState;
using static Game.PlayerTaskTopBarView;

namespace Tests.Progression;

public sealed class TaskLineTests : ProgressionTest
{
    /// <summary>
    /// Looked up at each use, so that a test which restarts the game does not go on with a view
    /// from before.
    /// </summary>
    private static PlayerTaskTopBarView Bar => View<PlayerTaskTopBarView>();
    private static PlayerTasksWindow Window => View<PlayerTasksWindow>();

    [Fact]
    public void TheBarLeadsToATaskPaysItOnceAndTakesTheNext()
    {
        Settle();
        Game.Tap(Bar.TaskButton);
        var field = Assert.IsType<FactoryWindow>(ViewHolder.CurrentPanel);
        RaiseField(12); // behind the window, and far enough for the next task too
        field.Close();
        Game.Run(1);
        Assert.Equal(BarState.Claimable, Bar.State);

        double before = Wallet.SoftAmount;
        // Raised twice with no frame between them. The second must neither pay the first task
        // again nor claim the next, which level 12 has finished already and which still has to
        // read Finished below.
        Bar.TaskButton.Clicked.Raise();
        Bar.TaskButton.Clicked.Raise();
        Assert.Equal(before + 60, Wallet.SoftAmount, 3);
        Assert.Equal(Finished, Tasks.GetPlayerTask(1)!.CurrentState);

        Game.Frames();
        Game.Restart(killed: true);
        Settle();
        Assert.Equal(1, Tasks.GetCompletedTasksCountOnAllPrestiges);
        Assert.Equal(1, Bar.Current!.Number);
        Assert.Equal(BarState.Claimable, Bar.State);
    }

    [Fact]
    public void AHeldButtonGoesOnWhenATaskEnds()
    {
        Settle();
        Game.Tap(Bar.TaskButton);
        Game.Run(1);
        Wallet.AddSoft(1e6);
        var field = Buildings.GetFactoryByID("BaseField1")!;
        var button = Buildings.GetFactoryWindow(field.ID)!.IncreaseQualityRect!.Get<AutoTapSoftMoneyButton>()!;
        // Each round is a tap of the held button and a frame. The task ends at level five on the
        // way, and the taps after that must still count.
        for (int i = 0; i < 200; i++)
        {
            Get<IAutoTap>().OnTap(button);
            Game.Frames();
        }
        Get<IAutoTap>().OnPointerUp();
        Check("beyond the five that it asks for: " + field.CurrentLevel, field.CurrentLevel > 10);
    }

    /// <summary>
    /// "its end" matches no branch below, so there the claim simply runs its course.
    /// </summary>
    [Theory]
    [InlineData("its end")]
    [InlineData("cross")]
    [InlineData("back key")]
    [InlineData("another window")]
    public void AClaimOnACardEndsOnceAndLeavesNothingToClaimOnTheBar(string ending)
    {
        Settle();
        RaiseField(5);
        Game.Run(1);
        Game.Tap(View<OpenPlayerTasksWindowButton>());
        Game.Run(0.5);
        Game.Tap(Window.GetTaskPanel(Bar.Current!)!.ClaimButton);
        // The tap has only begun the claim; the task is counted when the show ends or is cut
        // short, and by then exactly once.
        Assert.Equal(0, Tasks.GetCompletedTasksOnCurrentPrestige);

        if (ending == "cross")
            Game.Tap(Window.CloseButton!);
        if (ending == "back key")
            Window.ProcessBackButtonPressed();
        if (ending == "another window")
            View<SettingsWindow>().Activate();
        Game.Run(1);
        Assert.Equal(1, Tasks.GetCompletedTasksCountOnAllPrestiges);
        Assert.False(Window.RayBlocker.Active);
        Assert.Equal(BarState.Regular, Bar.State);
        // Level 5 stands against the 10 of the next task, so the bar has moved on and has nothing
        // to claim.
        Assert.Equal("5/10", Bar.ProgressText.Text);
    }

    [Fact]
    public void AnOddSaveDoesNotStopTheLine()
    {
        // Holds a number far beyond the others, four tasks finished at once and a state that does
        // not exist. The line must pass the first, let the four be claimed one by one and treat
        // the last as not yet begun.
        StartWith([
            (9999, "Active"),
            (0, "Finished"),
            (1, "Finished"),
            (2, "Finished"),
            (3, "Finished"),
            (4, "Mislaid"),
        ]);
        for (int claims = 0; claims < 4; claims++)
        {
            Assert.Equal(Inactive, Tasks.GetPlayerTask(4)!.CurrentState);
            Game.Tap(Bar.TaskButton);
            WaitForRewards();
        }
        Assert.Equal(4, Bar.Current!.Number);
    }

    /// <summary>Its number once asked for levels of a field.</summary>
    [Fact]
    public void ATaskThatWasSavedWithAnotherCountGoesOn()
    {
        // The saved 11 is more than the 2 asked for and would finish the task at once if it were
        // believed. The bar has to show 1/2 instead, and one more car completes it.
        StartWith([(0, "Claimed"), (1, "Claimed"), (2, "Claimed"), (3, "Active")], progress: 11);
        Assert.Equal("1/2", Bar.ProgressText.Text);

        Wallet.AddSoft(1000);
        ((CarsController)Get<ICarsController>()).PurchaseCar(CarType.Pickup);
        Assert.Equal(Finished, Tasks.GetPlayerTask(3)!.CurrentState);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(11)]
    [InlineData(12)]
    [InlineData(22)]
    public void TheTownFinishesItsOwnKindsOfTask(int number)
    {
        StartAt(number);
        var task = Tasks.GetPlayerTask(number)!;
        var cars = (CarsController)Get<ICarsController>();
        var storages = (StorageController)Get<IStorageController>();
        Wallet.AddSoft(1e12);
        // The limit of 50 makes a task that never finishes fail at the assertion instead of
        // looping for ever. One round may do several deeds, as unloading needs a storage that is
        // bought first.
        for (int deeds = 0; deeds < 50 && task.CurrentState == Active; deeds++)
        {
            if (task is PurchaseCarPlayerTask)
                cars.PurchaseCar(CarType.WaterCar);
            if (task is UpgradeDriverPlayerTask)
                cars.UpgradeDrivers(CarType.Pickup);
            if (task is PurchaseFactoryPlayerTask)
                Buildings.PurchaseFactory(task.TargetObject);
            if (task is SpeedUpEntityPlayerTask)
                ((FactoryController)Buildings).IncreaseGrowthLevel(Buildings.GetFactoryByID(task.TargetObject)!, 1);
            // The "or" belongs to the type pattern, so the condition on OrderStock applies to both
            // kinds: nothing is bought here once that storage is owned.
            if (task is PurchaseStoragePlayerTask or UnloadToStoragePlayerTask && !storages.OrderStock!.IsPurchased)
                storages.PurchaseStorage(task.TargetObject);
            if (task is UnloadToStoragePlayerTask)
                Unload(storages.OrderStock!);
        }
        Assert.Equal(Finished, task.CurrentState);
    }

    [Fact]
    public void TheIncomeTargetSurvivesARestartWithMoreIncome()
    {
        StartAt(35);
        double target = Tasks.GetPlayerTask(35)!.Target;
        Assert.True(target > 6);
        // The field's higher level changes the income between the two readings, so a target worked
        // out anew at the restart would differ.
        RaiseField(30);
        Game.Restart();
        Settle();
        Assert.Equal(target, Tasks.GetPlayerTask(35)!.Target);
    }

    [Fact]
    public void EveryTaskHasAClassPicturesAndATextThatFitsTheBar()
    {
        Settle();
        var rows = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<PlayerTasksContainer>()
            .PlayerTaskData;
        var factory = new PlayerTaskFactory(Controllers, static _ => { });
        foreach (var task in rows.Select(row => factory.Make(row)!))
        {
            Check(task.Main + " has an icon", Window.GetTaskSprite(task) is not null);
            Check(task.RewardInfo + " has a picture", Window.GetRewardSprite(task) is not null);
        }
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            // The tasks are made anew after each change of language, so none can carry a text from
            // the language before.
            foreach (var task in rows.Select(row => factory.Make(row)!))
            {
                Bar.SetCurrentTask(task, null);
                Window.Panels[0].InitPanel(task, null, null);
                Assert.False(Bar.Description.Overflows, Bar.Description.Text);
                Assert.False(Window.Panels[0].Description.Overflows, Bar.Description.Text);
                // A brace left in the text is a placeholder that no value has filled.
                Assert.DoesNotContain(
                    "{",
                    Window.Panels[0].Description.Text + Bar.Description.Text,
                    StringComparison.Ordinal
                );
            }
        }
    }

    private void Unload(BaseStorage storage)
    {
        var wheat = Get<IResourceController>().GetDataById("res.t1g1")!;
        storage.TryGive(new(wheat.ResourceType, wheat.Grade, "BaseField1", 1, 1), wheat, out _);
        // Count walks through the whole result, so the removal is carried out even if the sequence
        // is a lazy one.
        _ = Get<IStorageController>().RemoveFromStorage(storage.StorageId, wheat, 1).Count();
    }

    /// <summary>
    /// Leaves the field as it is when it has reached the level already, though the coins are added
    /// all the same. The loop ends only if each call raises the level, so the coins must cover the
    /// way up.
    /// </summary>
    private void RaiseField(int level)
    {
        var field = Buildings.GetFactoryByID("BaseField1")!;
        Wallet.AddSoft(1e6);
        while (field.CurrentLevel < level)
            Buildings.IncreaseQualityLevel(field, 1);
    }
}
