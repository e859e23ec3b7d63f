/*
 * Works the derby screen inside the town with taps, keys and seeded random input, and checks which
 * panel, camera and buttons are in force afterwards. All tests open the race through Enter and
 * reach its parts through Window and Derby. The random test uses TapWhere, which presses a button
 * only where a player could, and then polls Settle until the derby is idle. Other tests cover the
 * log, the pictures, memory use, the perk lists and the switches of a test battle.
 */
using System.Numerics;
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Race;

public sealed class DerbyScreenTests : DerbyTest
{
    private static PanelHolder Hud => ViewHolder.GetView<PanelHolder>()!;

    [Fact]
    public void TheRaceTakesTheTownsPlaceAndEscapeGivesItBack()
    {
        Enter();
        Assert.Null(Camera.Main);
        Assert.True(Hud.RightSideHUDHolder.ActiveInTree);
        Assert.False(ViewHolder.GetView<OpenBattleRaceButton>()!.Node.ActiveInTree);
        List<Node> under = [];
        Ui.Under(new Vector2(Screen.Width, Screen.Height) / 2, under);
        // Index 0 is the node that would receive the press, so the cover keeps input away from the
        // town. The wheel and the drag below must therefore leave the town's camera where it was.
        Assert.Same(Hud.TownCover, under[0]);
        var townCamera = Get<IGetCameraInstance>().MainCamera!.Camera.Node;
        var before = townCamera.Position;
        Game.Host.Wheel(3);
        Game.Drag(new(360, 700), new(200, 600), 0.3);
        Assert.Equal(before, townCamera.Position);

        Game.Press(Key.Escape);
        Game.Run(0.5);
        Assert.False(Derby.IsOpen);
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.Same(Camera.Main, Camera.Front);
        Assert.False(Hud.TownCover!.Active);
        Assert.True(ViewHolder.GetView<OpenBattleRaceButton>()!.Node.ActiveInTree);
    }

    [Fact]
    public void TheShopForBoltsClosesTheRace()
    {
        Enter();
        Game.Tap(Window.GoToShopBtn);
        Game.Run(1);
        Assert.IsType<ShopWindow>(ViewHolder.CurrentPanel);
        Assert.False(Derby.IsOpen);

        // Escape has to lead from the shop to the town, not back into the race.
        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.False(Derby.IsOpen);
    }

    [Fact]
    public void TheLogTellsOfPitStopsAndBattles()
    {
        Enter(bolts: 1);
        Game.Tap(Window.StartMiningBtn);
        Choose(takes: true);
        AwaitRest();
        // Strong parts in all slots, so that Win can count on beating the rival.
        Equip(100, 100);
        Derby.SetDetail("wheels_common_1", ItemType.Wheels);
        Win();
        string[] expected =
        [
            "INIT RACE VIEW START",
            "START MINIMG",
            "Try open selected item",
            "Change Wheels",
            "START BOSS",
        ];
        // The first set is the superset: the log may hold other lines too, and their order is not
        // checked. Texts are compared whole, letter for letter.
        Assert.Subset(Game.Lines.Select(line => line.Text).ToHashSet(), expected.ToHashSet());
    }

    [Fact]
    public void TheRaceComesBackAfterOtherWindows()
    {
        Enter();
        Game.Tap(Window.OpenBossPanelBtn);
        Game.Run(0.5);
        Game.Tap(Window.BossView.WinBigButtons[0]);
        // The tooltip lies over the race and the lootbox shop replaces it. After either one Escape
        // must bring back the same window, with the town's race button still hidden.
        Assert.IsType<TooltipWindow>(ViewHolder.CurrentPanel);
        Game.Run(0.5);
        Game.Press(Key.Escape);
        Game.Run(0.5);
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Assert.True(Hud.RightSideHUDHolder.ActiveInTree);

        Get<IShopController>().ShowLootboxes();
        Game.Run(0.5);
        Assert.False(Window.Activated);
        Game.Press(Key.Escape);
        Game.Run(0.5);
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Assert.False(ViewHolder.GetView<OpenBattleRaceButton>()!.Node.ActiveInTree);
    }

    /// <summary>Whatever can be pressed is pressed at random, between leaving and returning.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NoOrderOfInputLeavesAButtonBlocked(int seed)
    {
        const int bolts = 400;
        // Has to come before Enter, because BeginWith restarts the game.
        BeginWith(db => new DbValue<PlayerRaceSnap>(db, "PlayerLevelSnapshot").Save(new() { Lvl = 5 }));
        Enter(bolts);
        Equip(22, 11);
        // No battle may finish while a part is still waiting for a decision.
        Derby.BattleFinished += _ => Assert.Null(Window.NewItem);
        // A fixed seed repeats the same choices, so a failing run can be played again.
        var random = new Random(seed);
        Button[] buttons =
        [
            Window.StartMiningBtn,
            Window.AutoLootBtn.Btn,
            Window.SelectItemPanel.AcceptButton,
            Window.SelectItemPanel.RejectButton,
            Window.ConfirmChoosePanel.ThinkButton,
            Window.ConfirmChoosePanel.InsistButton,
            Window.OpenBossPanelBtn,
            Window.StartBattleBtn,
            Window.BossView.CloseBossPanelBtn,
            Window.CloseButton!,
        ];
        for (int step = 0; step < 1200; step++)
        {
            Game.Frames(random.Next(1, 8));
            // With ten buttons the pick runs from 0 to 11: 0 to 9 tap a button, 10 is Escape and
            // 11 closes the win window if it is open. While the race is closed, any pick reopens
            // it.
            int pick = random.Next(buttons.Length + 2);
            if (!Derby.IsOpen)
                Derby.ActivateRaceWindow();
            else if (pick < buttons.Length)
                TapWhere(buttons[pick]);
            else if (pick == buttons.Length)
                Game.Press(Key.Escape);
            else if (Window.IsWinPanelOpen)
                Window.CloseWinWindow();
        }

        // The last random step may have closed the race, and Settle needs its buttons.
        Derby.ActivateRaceWindow();
        Game.Until(Settle, 300);
        Game.Run(0.5);
        // At least five bolts must be gone, which shows that mining took place, and one must be
        // left for the last tap below.
        Assert.InRange(Bolts, 1, bolts - 5);
        Assert.Null(Derby.NewGeneratedItemType);
        // Both panels could cover the mining button. The new offer after the tap is the real proof
        // that nothing stayed blocked.
        Window.DisableBossView();
        Window.CloseWinWindow();
        Game.Run(0.5);
        Game.Tap(Window.StartMiningBtn);
        AwaitChoice();
    }

    [Fact]
    public void ItsPicturesAreAskedForWhileTheTownIsStillSeen()
    {
        ReachTown();
        Game.Run(3);
        // Copied before Enter, so pictures asked for while the race opens do not count.
        var expected = Ui.Expected.ToHashSet();
        Enter();
        var seen = Window.Node.AllBelow<Image>(hiddenToo: false).Select(image => image.Sprite).OfType<Sprite>();
        // A sprite cut from a larger one is looked up by its whole, and images without a sprite
        // are skipped.
        Assert.Subset(expected, seen.Select(sprite => sprite.Whole ?? sprite).ToHashSet());
    }

    [Fact]
    public void ABoosterDuringABattleCanBeReachedAndLetsItEnd()
    {
        Enter();
        // Much health and little damage in each slot make the battle last long enough for the
        // booster to be used in the middle of it.
        Equip(5000, 20);
        Challenge();
        Game.Run(3);
        var campaign = Get<IADCampaign>();
        Game.Tap(ViewHolder.GetView<OpenADCampaignButton>()!);
        Game.Until(() => campaign.TotalActivationCount == 1, 30);
        Game.Until(() => Window.WinPanel.Panel.Activated, 120);
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Assert.Equal(2, Derby.CurrentBossId);
    }

    [Fact]
    public void DrivingMakesNoGarbageOfItsOwn()
    {
        Enter();
        Game.Run(5);
        // The median of 90 frames must be zero: sorted, frames 0 to 45 have to be free of
        // allocations, while up to 44 others may have some. The five seconds before let one-time
        // allocations pass.
        long[] frames = [.. Enumerable.Range(0, 90).Select(_ => Allocated()).Order()];
        Assert.Equal(0, frames[frames.Length / 2]);

        long Allocated()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Game.Frames();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void TheStrongestPerksAreShownAsFarAsTheyCount()
    {
        Enter();
        var stats = new ItemData("fender_common_1")
        {
            Stun = 10,
            Burn = 10,
            Dodge = 30,
            Crit = 90,
            AntiBurn = 40,
        };
        Derby.SetNewItem(new(ItemType.Fender, stats, 1, null, 1, 5, ItemRarity.Common, "1"));
        // Crit 90 is capped and shown as 75%. Burn and stun tie at 10 and burn takes the third
        // row. AntiBurn is left out here although its 40 beats dodge.
        Assert.Equal(["crit", "dodge", "burn"], Window.RacePlayerBasic.TopPerks.Select(row => row.Id));
        Assert.Equal("75%", Window.RacePlayerBasic.TopPerks[0].StatsValueTxt.Text);

        Game.Tap(Window.OpenPlayerStatsPanelBtn);
        var sheet = Window.RaceStatisticPanelView;
        // The sheet marks one row in each list: the strongest perk and the strongest resistance.
        Assert.Equal(
            ["crit", "antiburn"],
            sheet.ListBasic.Concat(sheet.ListResistance).Where(row => row.IsMarked).Select(row => row.Id)
        );
        Assert.Equal("speed", Window.BossView.ParameterTop.Id); // the first rival has no perk at all

        // The names must change on views that already exist, without reopening the race.
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal("Джил Джелато", Window.BossView.NameText.Text);
        Assert.Equal("Пока пусто", Window.ItemsHolder.Items[1].Name.Text);
    }

    [Fact]
    public void ATestBattleHasSwitchesThatForceEffects()
    {
        Enter();
        Derby.EnableTestBoss(true);
        Challenge();
        var switches = Window.EffectSwitches;
        Game.Tap(switches.Perks.Single(perk => perk.Perk == BattleEffecType.Crit).Toggle);
        // A toggle is just a selection; the flags change when SetBtn is tapped.
        Assert.False(CheatSelectPerk.IsCrit);
        Game.Tap(switches.SetBtn);
        Assert.True(CheatSelectPerk.IsCrit);
        Assert.False(CheatSelectPerk.Burn);

        // The flags are static, so ending the test battle has to clear them or they would carry
        // over into later battles.
        Derby.EnableTestBoss(false);
        Assert.False(CheatSelectPerk.IsCrit);
    }

    /// <summary>
    /// Does nothing when the button is hidden, covered or without any node at its middle, so a
    /// random step cannot press what a player could not.
    /// </summary>
    private void TapWhere(Button button)
    {
        if (!button.Node.ActiveInTree)
            return;
        var area = ((Rect)button.Node).OnScreen;
        var middle = new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2);
        List<Node> under = [];
        Ui.Under(middle, under);
        // The node hit may be a child of the button, such as its picture, so the button is looked
        // for upwards from there.
        if (under.Count == 0 || under[0].GetAbove<Button>() != button)
            return;
        // Press and release fall in different frames, so that the game sees both.
        Game.Host.Pointer(middle, true);
        Game.Frames();
        Game.Host.Pointer(middle, false);
        Game.Frames();
    }

    /// <summary>
    /// A condition with side effects, meant to be polled by Game.Until: each call turns auto loot
    /// off, confirms a pending question and accepts an offered part, then tells whether the derby
    /// is idle. A question raised by the accept is answered at the next call.
    /// </summary>
    private bool Settle()
    {
        if (Window.AutoLootBtn.IsOn)
            TapWhere(Window.AutoLootBtn.Btn);
        TapWhere(Window.ConfirmChoosePanel.InsistButton);
        TapWhere(Window.SelectItemPanel.AcceptButton);
        return !Derby.IsBusy;
    }
}
