/*
 * Follows the side offers of a town through their states: a cooldown, a wait in which the button
 * can be pressed, and for some a time in which the boost runs. The constructor arrives in the town
 * and clears the screen, so that nothing covers the buttons. Tests move time with Pass, then use
 * Open to press an offer's button or Take to accept it with the ad button as well. Storage, race
 * and manager controllers set the conditions under which an offer may appear.
 */
using Engine;
using Game;
using Xunit;
using static Game.BoosterOffersType;

namespace Tests.Offers;

public sealed class BoosterTests : SideOfferTest
{
    /// <summary>
    /// Seconds until an offer may appear: the short one is used for the speed and goods offers, the
    /// long one for the rush and the bolts.
    /// </summary>
    private const double ShortCooldown = 240;
    private const double LongCooldown = 420;

    public BoosterTests()
        : base(3)
    {
        Arrive();
        ClearScreen();
    }

    private StorageController Storages => (StorageController)Get<IStorageController>();
    private float SpeedMod => Get<ICarsController>().GetFirstCar(CarType.Pickup)!.SpeedMod;

    [Fact]
    public void CarsRaceForAMinuteAndThenTheCooldownBegins()
    {
        var offer = Offer(AllSpeedBoost);
        // Stops 5 seconds early to show that the button is still hidden, then passes the rest.
        Pass(ShortCooldown - 5);
        Assert.False(offer.Button!.Node.Active);
        Pass(5);
        Take(offer);
        Assert.Equal(2, SpeedMod);
        Assert.True(offer.Button.TimerTxt!.Node.ActiveInTree);

        // While the boost runs, the button only shows the time left, and pressing it opens no
        // window.
        Press(offer.Button);
        Assert.False(Window.Activated);
        Pass(60);
        Game.Run(Slide);
        Assert.Equal(1, SpeedMod);
        Assert.False(offer.Button.Node.Active);
        // The new cooldown began when the minute ended, so the slide has already used a little of
        // it; hence the 2 seconds of tolerance.
        Assert.InRange(GameTime.SecondsUntil(offer.Timer), ShortCooldown - 2, ShortCooldown);
    }

    [Fact]
    public void ABoosterWhoseTimeRanOutDuringTheVideoRunsWithItsButton()
    {
        var offer = Offer(AllSpeedBoost);
        Action? end = null;
        // Keeps the ad's result back in a delegate, so the video lasts until the test calls it.
        Ads.Script = (unit, tell) => end = () => tell(new(AdNews.Rewarded, unit));
        Pass(ShortCooldown);
        Take(offer);
        // Long enough for the waiting offer to expire and fall into cooldown while the video still
        // plays.
        Pass(50);
        Assert.Equal(BoosterState.Cooldown, offer.State);

        // The reward arrives after that expiry and must still start the boost and bring its button
        // back.
        end!();
        Game.Run(1);
        Assert.Equal(BoosterState.Active, offer.State);
        Assert.True(offer.Button!.TimerTxt!.Node.ActiveInTree);
    }

    [Fact]
    public void WhoJoinsFromTheBannerReturnsToHisBoosterWithoutIt()
    {
        Pass(ShortCooldown);
        Game.Run(Slide);
        Press(Offer(AllSpeedBoost).Button!);
        Press(View<VipClubOfferBanner>().Button);
        var club = View<VipClubOfferWindow>();
        Press(club.RealMoneyButton);
        Game.Until(() => !club.Activated);
        PutRewardsAway();

        Assert.Same(Window, ViewHolder.CurrentPanel);
        Press(Window.AdButton);
        Assert.Equal(2, SpeedMod);
    }

    [Fact]
    public void TheCrossRefusesAndATapBesideClosesFirstTheBannerThenTheWindow()
    {
        var offer = Offer(AllSpeedBoost);
        Pass(ShortCooldown);
        Open(offer);
        // Single also proves that exactly one page is active. The pattern accepts any white space,
        // including a non-breaking space, between number and unit.
        Assert.Matches(@"for 1\smin", Window.BoosterPanels.Single(page => page.Panel.Active).SecondaryDesc!.Text);
        Assert.IsType<VipClubOfferBanner>(ViewHolder.CurrentPanel);
        // The point lies beside both panels. The first tap closes the banner only, the second the
        // window, and the offer goes on waiting, so it can be opened again.
        Game.Drag(new(12, 700), new(12, 700));
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Game.Drag(new(12, 700), new(12, 700));
        Assert.Equal(BoosterState.Wait, offer.State);

        Open(offer);
        // Unlike a tap beside the window, the cross counts as a refusal and sends the offer into
        // cooldown.
        Press(Window.CloseButton!);
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.Equal(BoosterState.Cooldown, offer.State);
    }

    [Fact]
    public void TheBackKeyClosesTheWindowTogetherWithTheBannerBesideIt()
    {
        var offer = Offer(AllSpeedBoost);
        Pass(ShortCooldown);
        Open(offer);
        Assert.IsType<VipClubOfferBanner>(ViewHolder.CurrentPanel);
        // One press closes window and banner together, and like a tap beside them it does not
        // refuse the offer.
        Game.Press(Key.Escape);
        Game.Run(Slide);
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.False(Window.Activated);
        Assert.Equal(BoosterState.Wait, offer.State);
    }

    [Fact]
    public void GoodsAreOfferedOnlyWhileTheBarnHasRoom()
    {
        var offer = Offer(UploadBoost);
        Storages.AddProductPackMax(Storages.HubStockId);
        // The cooldown has run out, but with a full barn the offer does not step forward. It
        // appears once there is room and withdraws when the barn fills again.
        Pass(ShortCooldown);
        Assert.Equal(BoosterState.Cooldown, offer.State);
        EmptyBarn();
        Assert.Equal(BoosterState.Wait, offer.State);
        Storages.AddProductPackMax(Storages.HubStockId);
        Game.Frames();
        Assert.Equal(BoosterState.Cooldown, offer.State);

        EmptyBarn();
        Pass(ShortCooldown);
        Take(offer);
        // The goods arrive over time, so the load is awaited for up to 4 seconds rather than read
        // at once.
        Game.Until(() => Storages.GetTotalStorageLoadPercent(Storages.HubStockId, true) > 0.25f, 4);
        Assert.Equal(BoosterState.Cooldown, offer.State);
    }

    [Fact]
    public void GoodsThatStillFallAreThereAfterAKill()
    {
        var offer = Offer(UploadBoost);
        EmptyBarn();
        Pass(ShortCooldown);
        Open(offer);
        Game.Tap(Window.AdButton);
        // Stops as soon as the offer is used up, while the goods are still falling, so the barn is
        // still empty on the next check.
        Game.Until(() => offer.State == BoosterState.Cooldown);
        Assert.Equal(0, Storages.GetTotalStorageLoadPercent(Storages.HubStockId, true));

        Kill();
        // The goods were not yet in the barn when the game was killed, so the save must have known
        // that they were owed.
        Assert.InRange(Storages.GetTotalStorageLoadPercent(Storages.HubStockId, true), 0.2f, 1);
    }

    [Fact]
    public void ABarnThatFilledUpMeanwhileGetsWhatItHasRoomFor()
    {
        EmptyBarn();
        Pass(ShortCooldown);
        Open(Offer(UploadBoost));
        // The barn is filled only after the window is open, because a full barn would withhold the
        // offer. Taking 2 from each pallet then leaves just a little room.
        Storages.AddProductPackMax(Storages.HubStockId);
        foreach (var pallet in Storages.HubStock!.Pallets.Where(pallet => pallet.Count() > 0))
            Storages.RemoveFromStorage(Storages.HubStockId, pallet.ResourceData, 2);
        float before = Storages.GetTotalStorageLoadPercent(Storages.HubStockId, true);
        Press(Window.AdButton);
        Game.Run(1);
        Assert.True(Storages.GetTotalStorageLoadPercent(Storages.HubStockId, true) > before);
    }

    [Fact]
    public void ATicketStaysWhileTheBarnIsFull()
    {
        EmptyBarn();
        Pass(ShortCooldown);
        Open(Offer(UploadBoost));
        var tickets = Get<IAdSkipTickets>();
        tickets.AddTickets("", "", "", 1, "");
        Storages.AddProductPackMax(Storages.HubStockId);
        Game.Run(1);
        Press(Window.AdButton);
        // With no room the press costs nothing: the ticket stays and the window remains open.
        // After emptying the barn, the same press spends the ticket and closes it.
        Assert.Equal((1, true), (tickets.TicketCount, Window.Activated));

        EmptyBarn();
        Press(Window.AdButton);
        Assert.Equal((0, false), (tickets.TicketCount, Window.Activated));
    }

    [Fact]
    public void TheRushWaitsForAManagerAndAFullOrderStorage()
    {
        var offer = Offer(SuddenSaleBoost);
        // The two conditions are tried one at a time: first full storage without a manager, then a
        // manager without goods. Only both together bring the offer.
        Storages.AddProductPackMax(Storages.OrderStockId);
        Pass(LongCooldown);
        Assert.Equal(BoosterState.Cooldown, offer.State);

        Storages.RemoveProductsFromStorage(Storages.OrderStockId);
        HireStorageManager();
        Game.Frames();
        Assert.Equal(BoosterState.Cooldown, offer.State);
        Storages.AddProductPackMax(Storages.OrderStockId);
        ClearScreen();
        Take(offer);
        // The rush is recognised by the lines the game logs when it switches on and, 90 seconds
        // later, off.
        Assert.Contains(Game.Lines, line => line.Text == "ENABLE SUDDEN SALE True");
        Pass(90);
        Assert.Contains(Game.Lines, line => line.Text == "ENABLE SUDDEN SALE False");
    }

    [Fact]
    public void DuringTheDerbyOnlyBoltsAreOfferedAndItsScreenComesBack()
    {
        var race = Get<ICarRaceController>();
        int bolts = Bolts;
        Pass(LongCooldown);
        race.ActivateRaceWindow();
        // Its shorter cooldown is over as well, so only the race can be hiding this button.
        Assert.False(Offer(AllSpeedBoost).Button!.Node.Active);

        Open(Offer(TruckBoost));
        Assert.False(race.IsBattleRaceWindowActivated);
        Press(Window.AdButton);
        // The payment is the scrap power of the player's truck, added once.
        Assert.Equal(bolts + race.GetPlayerTruckLvlData!.ScrapPower, Bolts);
        Assert.IsType<BattleRacePanel>(ViewHolder.CurrentPanel);
        Assert.True(View<PanelHolder>().RightSideHUDHolder.Active);

        PutRewardsAway();
        race.DeactivateRaceWindow();
        Open(Offer(AllSpeedBoost));
        Assert.True(Window.Activated);
    }

    [Fact]
    public void BoltsThatWaitedThroughTheDerbyCanStillBePressed()
    {
        Pass(LongCooldown);
        Get<ICarRaceController>().ActivateRaceWindow();
        // The slide passes while the race is still shown, so the button has to survive both the
        // change to the race and the way back.
        Game.Run(Slide);
        Get<ICarRaceController>().DeactivateRaceWindow();
        Open(Offer(TruckBoost));
        Assert.True(Window.Activated);
    }

    [Fact]
    public void RunningTimersMakeGarbageOnlyWhenASecondChanges()
    {
        var club = (VipClubController)Get<IVipClub>();
        club.OnTutorialEnded(TutorialStep.IntroNew);
        Pass(24 * 3600);
        ClearScreen();
        Take(Offer(AllSpeedBoost));
        Get<IInvestorController>().ShowInvestorSideOffer();
        // The three owners are ticked directly, and their timers were all set going above. The
        // frames that follow let the first texts be written before measuring.
        ITick[] owners = [club, (ITick)Get<ITransportBoost>(), (ITick)Get<IInvestorController>()];
        Game.Frames();

        long before = GC.GetAllocatedBytesForCurrentThread();
        // No game time passes between the measurements, so no shown second changes and the ticks
        // must allocate nothing.
        foreach (var owner in owners)
            owner.Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private SideOfferBase Offer(BoosterOffersType type) =>
        ((SideOffersController)Get<ITransportBoost>()).GetOffer(type);

    /// <summary>
    /// Same order as any hiring: unlock, hand over the cards and points that the level costs, then
    /// upgrade.
    /// </summary>
    private void HireStorageManager()
    {
        var manager = Get<IStorageManagers>().StorageManager!;
        manager.Unlock();
        manager.CollectCards(manager.UpgradeCardCost);
        Get<IManagerPointCurrency>().AddManagerPointCurrency("", "", "", manager.UpgradeCoinCost, "");
        ((ManagersController)Get<IGetManager>()).HandleUpgradeManager(manager.ID);
    }

    private void EmptyBarn()
    {
        Storages.RemoveProductsFromStorage(Storages.HubStockId);
        // Lets the offers notice the free room before the test goes on.
        Game.Frames();
    }

    /// <summary>
    /// Waits for the button to slide in first, since a press on its way could miss it.
    /// </summary>
    private void Open(SideOfferBase offer)
    {
        Game.Run(Slide);
        Press(offer.Button!);
    }

    private void Take(SideOfferBase offer)
    {
        Open(offer);
        Press(Window.AdButton);
    }
}
