/*
 * Checks the price of finishing an upgrade early, then the upgrade itself: when it is refused, how
 * it runs on while the game is closed, and how a video and crystals shorten it. Open saves the
 * level and the pit stop, enters the race, adds crystals and shows the upgrade view, on which the
 * tests then tap.
 */
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Race;

public sealed class PitStopUpgradeTests : DerbyTest
{
    private int Crystals => Get<IHardCurrency>().HardCurrBalance;

    [Theory]
    [InlineData(600, 30)]
    [InlineData(599, 18)]
    [InlineData(240, 6)]
    [InlineData(30, null)]
    public void FinishingGetsCheaper(int secondsLeft, int? price)
    {
        (float Left, float Cost)[] rows = [(100, 100), (50, 99), (10, 20), (50, 60)];
        var prices = new SkipPrices(
            rows.Select(row => new TruckItemGenSkipData { TimerPercent = row.Left, CostPercent = row.Cost })
        );
        // Ten minutes are 600 seconds, and the row with the highest percentage not above the time
        // left sets the price. 599 seconds are 99.8 percent and fall to the 50 row, where the
        // later duplicate counts: 60 percent of 30 is 18. 240 seconds are 40 percent and cost 6;
        // 30 seconds are 5 percent, below the lowest row, and have no price.
        Assert.Equal(price, prices.FindFastSkipCost(new() { CrystalCost = 30, Time = 10 }, secondsLeft));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(25, 15)]
    public void ALowLevelOrTheBestPitStopAllowsNoUpgrade(int level, int pitStop)
    {
        Open(level, pitStop);
        Assert.False(Window.Generator.UpgradeLvlButton.CanPress);
        Assert.True(Window.Generator.RequireTxt.Node.Active);
        Assert.False(Window.Generator.IndicationBtn.Active);
    }

    [Fact]
    public void AnUpgradeGoesOnWhileTheGameIsClosed()
    {
        Open(level: 2, pitStop: 1);
        int before = Crystals;
        Game.Tap(Window.Generator.UpgradeLvlButton);
        Assert.Equal(before - 15, Crystals);
        Assert.False(Window.Generator.IndicationBtn.Active);

        KillAndReturn();
        Assert.Equal(1, Derby.GetPitStopLvl);
        Assert.True(Window.Generator.WaitingHolder.Active);
        ((LocalClock)Game.Device.Clock).Advance(180);
        KillAndReturn();
        Assert.Equal(2, Derby.GetPitStopLvl);
        Assert.Equal("2", Window.PitStopLvl.Text);
    }

    [Fact]
    public void AVideoShortensItAndCrystalsEndIt()
    {
        Open(level: 7, pitStop: 3); // 30 crystals and 20 minutes, of which a video skips 5
        var view = Window.Generator;
        Game.Tap(view.UpgradeLvlButton);
        Game.Run(1);
        Assert.Equal(24, view.FastUpgradeBtn.Price);
        Game.Tap(view.RewardAdButton);
        // Waits for the lower price and for the end of the video, as the tap below needs the view
        // uncovered.
        Game.Until(() => view.FastUpgradeBtn.Price == 17 && !ViewHolder.AdActive);

        int before = Crystals;
        Game.Tap(view.FastUpgradeBtn);
        Assert.Equal(before - 17, Crystals);
        Assert.Equal(4, Derby.GetPitStopLvl);
        Game.Tap(Window.GeneratorUpdateLvlvView.CloseButton);
        Assert.True(Window.StartMiningBtn.Interactable);
    }

    private void Open(int level, int pitStop)
    {
        BeginWith(db =>
        {
            new DbValue<PlayerRaceSnap>(db, "PlayerLevelSnapshot").Save(new() { Lvl = level });
            new DbValue<int>(db, "ItemGeneratorLvlSnapshot").Save(pitStop);
        });
        Enter();
        // Comes after Enter and before the view opens, so the upgrade can be paid for.
        Get<IHardCurrency>().AddHardCurrency("", "", "", 500, "");
        Game.Tap(Window.UpgradeGeneratorBtn);
        Game.Run(0.5);
    }
}
