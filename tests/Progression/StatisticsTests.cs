/*
 * Drives the statistics window in a running town and reads back what it shows. Open settles the
 * game and taps through to the window, where the lines are found by factory id. Purchases then go
 * straight to the controllers behind the open window, so the test sees how its texts and markers
 * follow. The play time test needs no window and works on the stored value alone.
 */
using Game;
using Xunit;

namespace Tests.Progression;

public sealed class StatisticsTests : ProgressionTest
{
    private static StatsWindow Window => View<StatsWindow>();

    [Fact]
    public void LinesFollowPurchasesAndTheLanguage()
    {
        Open();
        var wheat = Window.Lines["BaseField1"];
        var eggs = Window.Lines["BaseField2"];
        Assert.True(wheat.HightIncome.Active);
        Assert.False(wheat.LowestIncome.Active);
        Assert.Equal("First: Hen yard", wheat.Grids[0].UnlockDesc.Text);
        Assert.Equal("Opens in: Tarriport", eggs.Grids[0].UnlockDesc.Text);
        Assert.Equal(
            ["Opens in: Tarriport", "Opens in: Mildfrost", "Opens in: Further on"],
            Window
                .LineHolder.AllBelow<StatisticProductLine>()
                .Where(line => line.Blocked.Active)
                .Select(line => line.OpenOnTxt.Text)
        );

        Wallet.AddSoft(1e9);
        Buildings.PurchaseFactory("BaseField2");
        Window.Activate();
        Assert.True(wheat.Grids[0].CanPurchase.Active);
        Assert.True(wheat.LowestIncome.Active);
        Assert.True(eggs.HightIncome.Active);
        Buildings.PurchaseFactory("BaseLowStation1");
        Assert.Equal("12s", wheat.Grids[0].ProductionSpeedTxt.Text);

        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal("Мельница", wheat.Grids[0].Header.Text);
        Assert.Equal("2ч", Window.OfflineIncomeTimer.Text);
    }

    [Fact]
    public void ATapLeadsOnlyToWhatIsUnlocked()
    {
        Open();
        // This product still waits for the hen yard, so the tap must leave the panel as it is; the
        // field's own button then opens the field's window.
        Game.Tap(Window.Lines["BaseField1"].Grids[0].MoveToBtn);
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Game.Tap(Window.Lines["BaseField1"].MoveToBtn);
        Assert.Same(Buildings.GetFactoryWindow("BaseField1"), ViewHolder.CurrentPanel);
    }

    [Fact]
    public void ThePlayTimeStillGrowsAfterThreeHundredHours()
    {
        // 1,080,000 seconds, where neighbouring floats lie 0.125 apart: adding a sixtieth of a
        // second to such a total rounds away, and the time would stand still.
        const float Long = 300 * 3600;
        Settle();
        new DbValue<float>(Get<IDataBase>(), "GameStart").Save(Long);
        Game.Frames();
        Game.Restart(killed: true);
        Settle();
        Game.Run(11);
        Assert.InRange(new DbValue<float>(Get<IDataBase>(), "GameStart").Value, Long + 9.8f, Long + 10.3f);
    }

    private void Open()
    {
        Settle();
        Game.Tap(View<OpenStatsButton>());
        Game.Run(0.5);
        Game.Tap(View<BuildingsWindow>().StatisticsButton);
        Game.Run(0.5);
    }
}
