/*
 * Plays through hiring, promotion, hourly presents and the collection of managers in a running
 * town, mostly by tapping widgets and then reading the model and the views. The constructor
 * reaches the town, and since xUnit builds a new instance per test, each test starts from its own.
 * Hire raises a manager by one level, Tap leaves windows time to move, and Kill restarts the game
 * so that a test can check what the save kept. The properties look up their view or service on
 * each access, so after Kill they ask the restarted game; managers have to be fetched again too.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Managers;

/// <summary>Hiring, promoting and presents, through the windows of a running town.</summary>
public sealed class HiringTests : TownTest
{
    private const string Greta = "BaseField1.Manager";
    private const string Percival = "Crystal.Manager";

    public HiringTests()
        : base(1) => ReachTown();

    private static ManagersWindow Collection => ViewHolder.GetView<ManagersWindow>()!;
    private static ManagerWindow Window => ViewHolder.GetView<ManagerWindow>()!;
    private static BuyManagerUpgradeResourcesOfferWindow Offer =>
        ViewHolder.GetView<BuyManagerUpgradeResourcesOfferWindow>()!;
    private static OpenManagersWindowButton Button => ViewHolder.GetView<OpenManagersWindowButton>()!;
    private ManagersController Managers => (ManagersController)Get<IGetManager>();
    private int Crystals => Get<IHardCurrency>().HardCurrBalance;
    private int Points => Get<IManagerPointCurrency>().MangerPointBalance;

    [Fact]
    public void ACardHiresGretaForGood()
    {
        // Both events write into one list, so the later comparison proves their order and number:
        // first the one that names the manager, then the general one, each once.
        var told = new List<string>();
        Managers.OnUpgradeManager += manager => told.Add(manager.ID);
        Managers.OnUpgrade += () => told.Add("any");
        Assert.False(IsSeen(Greta));
        // A single card is enough for the first level. It lights both indicators, but the portrait
        // stays grey until she is really hired.
        Managers.CollectCards(Greta, 1);
        var card = Collection.GetManagerView(Manager(Greta))!;
        Assert.True(Button.Indication!.Active);
        Assert.True(card.Indicator.Active);
        Assert.True(card.Icon.Grey);

        Tap(Button);
        Tap(card.HireBtn!);
        Tap(Window.UpdateBtn);
        Tap(Window.CloseButton!);
        Assert.Equal([Greta, "any"], told);
        Assert.Same(Collection, ViewHolder.CurrentPanel);
        Assert.False(card.Indicator.Active);
        Assert.False(card.Icon.Grey);
        // The one card was spent on the hiring, and the next level asks for two.
        Assert.Equal("0/2", card.ProgressBar!.Count.Text);

        // After the restart the 1.2 of level 1 can only come from the save, which the taps above
        // must have brought about.
        Kill();
        Assert.Equal(1.2, Buildings.GetFactoryByID("BaseField1")!.Manager!.LevelModifier, 5);
        Assert.True(IsSeen(Greta));
    }

    [Fact]
    public void TheOfferSellsExactlyWhatIsMissing()
    {
        Hire(Greta);
        // At level 1 she needs two cards, so one is still missing when the offer opens.
        Managers.CollectCards(Greta, 1);
        // Tops the balance up to exactly 5, whatever the town began with, so that the missing
        // points and their price are the same in each run.
        GivePoints(5 - Points);
        // Leaves enough for two purchases of 40, so a second sale would not fail merely for want
        // of crystals.
        Get<IHardCurrency>().AddHardCurrency("", "", "", 100, "free");
        int before = Crystals;
        Managers.OpenManagerWindow(Greta);
        Game.Run(0.5);
        Tap(Window.UpdateBtn);
        // The position is taken as plain numbers before the first click, because the second click
        // has to hit the same spot while the window is already fading.
        var button = ((Rect)Offer.BuyButton.Node).OnScreen;
        var at = new System.Numerics.Vector2(button.X + button.Width / 2, button.Y + button.Height / 2);
        Game.Drag(at, at);
        Game.Drag(at, at); // a double click, while the window fades
        Game.Run(0.5);
        // One sale costs 15 + 25 = 40; a double click that counted twice would take 80.
        Assert.Equal(before - 15 - 25, Crystals);
        Assert.Equal((2, 0, 0), (Manager(Greta).Level, Manager(Greta).CardsCollected, Points));
        Assert.Same(Window, ViewHolder.CurrentPanel);
    }

    [Fact]
    public void NothingIsPaidOrOfferedInVain()
    {
        while (!Manager(Greta).IsMaxLevel)
            Hire(Greta);
        Managers.CollectCards("Water.Manager", 5);
        GivePoints(500);
        int before = Points;
        // Subscribed only after Greta has reached the top, because her own promotions would
        // otherwise fail the test.
        Managers.OnUpgrade += () => Assert.Fail("Nobody was promoted");
        // Each call has to end without a promotion: Water.Manager has cards but was not unlocked
        // here, Field.Manager is still locked, and Greta has no level left.
        foreach (string id in new[] { "Water.Manager", "Field.Manager", Greta, Percival, "Gerald.Manager" })
            Managers.HandleUpgradeManager(id);
        Assert.Equal(before, Points);
        Assert.False(Offer.Activated);
        Assert.Equal(0, Managers.GetCardRatio(Greta));
        Assert.Equal(1, Managers.GetCardRatio("Field.Manager"));
    }

    [Fact]
    public void APresentIsPaidOnceAnHourWhateverKillsTheGame()
    {
        Hire(Percival);
        Game.Frames(2);
        var figure = (VipManagerViewGO)Figure(Percival);
        Assert.True(figure.Effect.Active);
        int before = Crystals;
        Managers.OpenManagerWindow(Percival);
        Game.Run(0.5);
        // Game.Tap is used without the half second that Tap adds, so effect and button must change
        // at once.
        Game.Tap(Window.ClaimBtn);
        Assert.False(figure.Effect.Active);
        Assert.False(Window.ClaimBtn.Interactable);

        Kill();
        // This second claim falls into the cooldown, which has to outlive the kill. The balance
        // therefore shows one present of 2, not two.
        Managers.TryClaimVipManagerReward(VipManagerType.Hard);
        Assert.Equal(before + 2, Crystals);
        // The controller is looked up before measuring, so that the lookup does not count as
        // garbage of the tick. The cooldown is running during all 100 steps.
        var managers = Managers;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int step = 0; step < 100; step++)
        {
            GameTime.Cache();
            managers.FixedTick();
        }
        Assert.Equal(allocated, GC.GetAllocatedBytesForCurrentThread());

        ((LocalClock)Game.Device.Clock).Advance(3600);
        Game.Frames(2);
        // The clock has moved on by 3600 seconds, so this claim pays again: two presents of 2 make
        // 4, with nothing from the refused one.
        Managers.TryClaimVipManagerReward(VipManagerType.Hard);
        Assert.Equal(before + 4, Crystals);
    }

    [Fact]
    public void ATapOnPercivalTakesHisPresent()
    {
        Hire(Percival);
        var figure = Figure(Percival).Node;
        Get<ICamera>().LookAtPosition(figure.Position, true, true, true, false);
        // Gives the camera time to arrive, since the screen position is worked out from where it
        // stands afterwards.
        Game.Run(3);
        int before = Crystals;
        // Aims one unit above the figure's own position. The drag that starts and ends there is a
        // tap on the world, not on a widget.
        var at = Camera.Main!.ToScreen(figure.Position + System.Numerics.Vector3.UnitY);
        Game.Drag(new(at.X, at.Y), new(at.X, at.Y));
        Game.Frames(2);
        Assert.Equal(before + 2, Crystals);
    }

    [Fact]
    public void WorkUnlocksItsManagerAndNamesHisCard()
    {
        var tam = Manager("Field.Manager");
        var card = Collection.GetManagerView(tam)!;
        Assert.Equal("???", card.ManagerNameTxt!.Text);
        // The count left is negative and climbs towards zero. From -3, two increments reach -1,
        // which leaves the last step to real work in the town.
        while (tam.UnlockConditionCountLeft < -1)
            tam.IncrementUnlockCondition();
        Assert.True(card.LockedGo!.Active);
        Game.Until(() => tam.IsUnlocked, 120);
        Assert.Equal("Tam Furrow", card.ManagerNameTxt.Text);
        Assert.False(card.LockedGo.Active);
        // The same work must not count for another manager.
        Assert.Equal(0, Manager("Station.Manager").UnlockConditionCounter);
        Kill();
        Assert.True(Manager("Field.Manager").IsUnlocked);
    }

    [Fact]
    public void TheSwitchWorksFromItsLevelOnAndIsRemembered()
    {
        const string Prudence = "Storage.Manager";
        Hire(Prudence);
        Managers.OpenManagerWindow(Prudence);
        Game.Run(0.5);
        // At level 1 the switch does not react, so its state stays off.
        Tap(Window.AutomatedToggleAnimated);
        Assert.False(Window.AutomatedToggleAnimated.State);
        // Level 2 brings automation, and the open window must show it switched on without a tap.
        Hire(Prudence);
        Assert.True(Window.AutomatedToggleAnimated.State);
        Tap(Window.AutomatedToggleAnimated);
        // Since the switch turns itself on at level 2, the off state after the restart has to come
        // from the save.
        Kill();
        Assert.False(((IAutomatingManager)Manager(Prudence)).IsAutomated);
    }

    [Fact]
    public void AFigureNeedsItsBuildingAndADamagedSaveKeepsTheRest()
    {
        const string Otto = "BaseLowStation1.Manager";
        var all = Buildings.GetCurrentProductionLinesInPrestige();
        Hire(Otto);
        // Hired, but not shown, because his building has not been bought yet.
        Assert.False(IsSeen(Otto));
        Wallet.AddSoft(1e15);
        // The list is walked twice, so a purchase refused on the first round is tried again once
        // the others have had their turn.
        foreach (var building in all.Concat(all))
            Buildings.PurchaseFactory(building.ID);
        Assert.True(IsSeen(Otto));

        // Everything is saved first and the managers' snapshot replaced afterwards; the other way
        // round SaveAll would write over the damaged one.
        Get<IGameSaver>().SaveAll();
        new DbValue<ManagersSnapshot>(Get<IDataBase>(), "managers.snapshot").Save(
            new()
            {
                Snapshots =
                [
                    new() { ID = "Gerald.Manager", Level = 3 },
                    new()
                    {
                        ID = Greta,
                        Level = 77,
                        CardsCollected = 4,
                    },
                ],
            }
        );
        Kill();
        // Level 77 is cut to the top level 10 while the 4 cards are kept, although the loader had
        // to get past the entry for Gerald.Manager first.
        Assert.Equal((10, 4), (Manager(Greta).Level, Manager(Greta).CardsCollected));
        // Station managers whom the snapshot does not mention must still exist, one for each
        // production line.
        Assert.Equal(all.Length, Managers.GetActiveStationManagers().Length);
    }

    [Fact]
    public void TheCollectionScrollsToALockedCarManager()
    {
        var lotte = Managers.GetManagerByType(CarType.WaterCar)!;
        Managers.OpenManagersWindow(lotte);
        Game.Run(1);
        Tap(Collection.GetManagerView(lotte)!); // which fails if it is out of sight
        // A tap on the card of a locked manager opens no window.
        Assert.False(Window.Activated);
    }

    [Fact]
    public void TheSettingsKeepTheirCornerWhenTheScreenChangesUnderTheCollection()
    {
        var settings = (Rect)ViewHolder.GetView<OpenSettingsButton>()!.Node;
        var offset = settings.Offset;
        Tap(Button);
        // The size changes between opening and closing the collection, so closing must not put
        // back anything that disturbs the offset.
        Game.Host.Resize(1600, 900);
        Game.Frames();
        Tap(Collection.CloseButton!);
        Assert.Equal(offset, settings.Offset);
    }

    [Fact]
    public void EveryWindowFitsInEveryLanguage()
    {
        var faults = new List<string>();
        var everybody = Collection.Node.AllBelow<ManagerView>().Select(card => card.Manager!).ToArray();
        // Guards the loops below, which would pass without checking anything if no cards were
        // found.
        Assert.Equal(17, everybody.Length);
        Managers.OpenManagerWindow(Greta);
        Game.Run(0.5);
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (var manager in everybody)
            {
                Window.Activate(manager, 0);
                // No frame runs inside these loops, so the layout is done by hand before the
                // faults of the new texts are measured.
                Ui.LayOut((Rect)Window.Node);
                faults.AddRange(Ui.Faults(Window.Node));
            }
        }
        // All faults are gathered before failing, so one run lists them for each language and
        // manager together.
        Assert.Equal("", string.Join('\n', faults));
    }

    private static ManagerViewGO Figure(string id) =>
        ViewHolder.GetView<ManagersViewHolder>()!.ManagerViews.First(figure => figure.Id == id);

    /// <summary>
    /// A figure counts as seen only if its animated node and the nodes above it are active.
    /// </summary>
    private static bool IsSeen(string id) => Figure(id).Animations!.Anim.Node.ActiveInTree;

    private IManager Manager(string id) => Managers.GetManagerByID(id)!;

    private void GivePoints(int points) =>
        Get<IManagerPointCurrency>().AddManagerPointCurrency("", "", "", points, "free");

    /// <summary>
    /// Unlocking comes first, because a locked manager is not upgraded. Both costs are read at the
    /// present level, so each call pays for exactly one step: two calls on a new manager lead to
    /// level 2.
    /// </summary>
    private void Hire(string id)
    {
        var manager = Manager(id);
        manager.Unlock();
        Managers.CollectCards(id, manager.UpgradeCardCost);
        GivePoints(manager.UpgradeCoinCost);
        Managers.HandleUpgradeManager(id);
    }

    private void Tap(Entity widget)
    {
        Game.Tap(widget);
        Game.Run(0.5);
    }

    /// <summary>
    /// Frames run before the restart so that the last action has passed through the game loop; then
    /// the town is reached again, as in the constructor.
    /// </summary>
    private void Kill()
    {
        Game.Frames();
        Game.Restart(killed: true);
        ReachTown();
    }
}
