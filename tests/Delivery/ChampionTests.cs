/*
 * Plays the chain of offers from lost battles to purchase, expiry, restart and late answers of the
 * store. The tests work the running game through its windows and read the outcome from the
 * controller, the balances and the fitted parts. Lose fights a battle that can't be won,
 * AwaitOffer waits for the panel and Buy pays and clears the reward effects away. Pass moves the
 * local clock by hand, so offers expire and cooldowns end at once. The properties look views and
 * controllers up at each use and so hold nothing across a restart.
 */
using Engine;
using Game;
using Tests.Race;
using Xunit;

namespace Tests.Delivery;

/// <summary>Zora's offers, after battles that are really lost.</summary>
public sealed class ChampionTests : DerbyTest
{
    private const double Day = 24 * 3600;

    private static ChampionOfferPanel Offer => ViewHolder.GetView<ChampionOfferPanel>()!;
    private RizozorOffersChainController Chain => (RizozorOffersChainController)Get<IChampionOffer>();
    private LocalStore Store => (LocalStore)Game.Device.Store;
    private int Crystals => Get<IHardCurrency>().HardCurrBalance;

    [Fact]
    public void TheFirstLossBringsAnOfferAndTheNextNeedsFive()
    {
        Enter();
        Lose();
        AwaitOffer();
        var part = Chain.OfferedPart!;
        Assert.NotNull(part.Sprite);
        Game.Tap(Offer.OfferGarageItemTooltipButton);
        var tooltips = Assert.IsType<TooltipWindow>(ViewHolder.CurrentPanel);
        Assert.Equal(Offer.ItemNameText.Text, tooltips.OfferGarageItemTooltip.ItemNameText.Text);
        tooltips.CloseCurrent();
        Game.Run(0.5);
        // The comparison gives a difference, so the present rating plus that difference is what
        // the offer promises. It has to be taken before the purchase fits the part.
        double promised = Derby.GetPlayerPowerRating() + Derby.ComparePowerWithEquippedItem(part);
        Buy();
        Assert.Same(part, Derby.GetItemBytype(part.Type));
        Assert.Equal(promised, Derby.GetPlayerPowerRating(), 0.1);
        Assert.Same(Window, ViewHolder.CurrentPanel);

        // The first offer came after one loss, the second takes five: four bring nothing and the
        // fifth brings it.
        Lose(4);
        Assert.Null(Chain.OfferedPart);
        Lose();
        AwaitOffer();
        Assert.Equal("ChampionRizozor02", Offer.RealMoneyButton.OfferName);
    }

    [Fact]
    public void SixPurchasesBringSixPartsAtRisingPrices()
    {
        Enter();
        for (int stage = 1; stage <= 6; stage++)
        {
            int crystals = Crystals;
            int bolts = Bolts;
            // This brings the next offer up without any lost battle.
            Chain.ActivateOffer(null);
            AwaitOffer();
            Assert.Equal("ChampionRizozor0" + stage, Offer.RealMoneyButton.OfferName);
            Assert.True(Offer.DiscountValueText.Node.ActiveInTree);
            Buy();
            // Rewards grow with the stage: the first brings 50 + 50 = 100 crystals and 10 bolts,
            // the sixth 350 crystals and 35 bolts.
            Assert.Equal(crystals + 50 + 50 * stage, Crystals);
            Assert.Equal(bolts + 5 + 5 * stage, Bolts);
        }

        KillAndReturn();
        Assert.All(Derby.GetSettesItems(), part => Assert.Equal(ItemRarity.Tempered, part?.Rarity));
        Assert.True(Chain.IsPurchased);
        // With nothing left to buy, the chain still names its sixth offer, and IsPurchased tells
        // that it is done.
        Assert.Equal("ChampionRizozor06", Chain.CurrentOffer);
    }

    [Fact]
    public void AnOfferRunsOutOnceItsWindowIsClosedAndLossesWaitForTheCooldown()
    {
        Enter();
        Chain.OnPurchase();
        SkipRewards();
        Chain.ActivateOffer(null);
        Pass(Day + 1);
        // An open window holds the offer beyond its day. It is gone only once the window is
        // closed.
        Assert.NotNull(Chain.OfferedPart);
        Offer.Close();
        Game.Run(0.5);
        Assert.Null(Chain.OfferedPart);
        // Running out costs a stage: one purchase had led to the second offer, and now the first
        // is current again.
        Assert.Equal("ChampionRizozor01", Chain.CurrentOffer);

        // This loss falls into the cooldown and must not count. If it did, the four losses after
        // the three days would make five and bring an offer too early.
        Lose();
        Pass(3 * Day);
        Lose(4);
        Assert.Null(Chain.OfferedPart);
        Lose();
        AwaitOffer();
    }

    [Fact]
    public void AnOpenOfferComesOnceAtTheNextStartAndStaysInTheShop()
    {
        Enter();
        Chain.InitOffer();
        var part = Chain.OfferedPart!;
        Game.Frames();
        Game.Restart(killed: true);
        Assert.Equal(1, OffersAtStart());
        // The rating is compared and not the object, because the restarted game loads a part of
        // its own.
        Assert.Equal(part.BattleRate, Chain.OfferedPart!.BattleRate);

        // Loading the scene again within the same run is no new start, so the offer must not come
        // up by itself a second time.
        GameController.ReloadScene();
        Game.Run(1);
        Assert.Equal(0, OffersAtStart());
        var shop = ViewHolder.GetView<ShopWindow>()!;
        Assert.True(shop.ChampionOffer.Node.Active);
        shop.Activate();
        shop.OpenChampionOfferBtn.Clicked.Raise();
        AwaitOffer();
        Game.Tap(Offer.CloseButton!);
        Assert.Same(shop, ViewHolder.CurrentPanel);

        Game.Frames();
        ((LocalClock)Game.Device.Clock).Advance(Day + 1);
        Game.Restart(killed: true);
        // The offer's day has passed while the game was away, so this start shows none.
        Assert.Equal(0, OffersAtStart());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALateAnswerOfTheStoreBringsWhatWasPaidFor(bool isNextOfferOpen)
    {
        Enter();
        Chain.OnPurchase();
        Chain.InitOffer();
        Action? approve = null;
        // The store's answer is held back in approve, so the test can give it after the offer has
        // run out.
        Store.Script = (product, answer) => approve = () => LocalStore.Approve(product, answer);
        ((ShopController)Get<IShopController>()).RealOfferPurchase(Chain.CurrentOffer, null);
        Game.Run(13);
        Pass(Day + 1);
        Assert.Null(Chain.OfferedPart);
        // In one case a new offer is open when the answer comes, and the buyer must still get what
        // the former one promised.
        if (isNextOfferOpen)
            Chain.InitOffer();

        int crystals = Crystals;
        approve!();
        Game.Frames(4);
        KillAndReturn();
        // The second stage was paid for, and its reward is 50 + 50 * 2 = 150 crystals.
        Assert.Equal(crystals + 150, Crystals);
        // One part comes from the purchase at the beginning, the other from the late answer.
        Assert.Equal(2, Derby.GetSettesItems().Count(part => part?.Rarity == ItemRarity.Tempered));
    }

    [Theory]
    [InlineData(2000, true)]
    [InlineData(1e20f, false)]
    public void ThePartBeatsTheFittedOneAsFarAsTheTableReaches(float fittedHp, bool isBetter)
    {
        Enter();
        Equip(fittedHp, 0);
        Chain.InitOffer();
        Assert.Equal(isBetter, Derby.ComparePowerWithEquippedItem(Chain.OfferedPart!) >= 0);
    }

    [Fact]
    public void ARunningOfferMakesNoGarbage()
    {
        Enter();
        Chain.InitOffer();
        Game.Frames(2);
        // The controller is fetched before the measuring, so the lookup behind the property isn't
        // counted.
        var chain = Chain;
        // This counts the current thread alone, so work on other threads can't disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            GameTime.Cache();
            chain.Tick();
        }

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private void Lose(int times)
    {
        for (int i = 0; i < times; i++)
            Lose();
    }

    private void Lose()
    {
        // Parts that take all its attack away: no rival is too weak for such a truck.
        Equip(hp: 0, damage: -10);
        AwaitRest();
        Game.Run(0.5);
        bool? hasWon = null;
        // The handler is added before the challenge, so the result can't slip by. Until it comes
        // hasWon is null, which keeps "not over yet" apart from "lost".
        Derby.BattleFinished += result => hasWon = result;
        Challenge();
        Game.Until(() => hasWon is not null, 120);
        Assert.False(hasWon);
        Game.Frames(2);
    }

    /// <summary>
    /// The panel is already the current one while it still opens, and a tap could come too early
    /// then.
    /// </summary>
    private void AwaitOffer() => Game.Until(() => ViewHolder.CurrentPanel == Offer && !Offer.IsOpening, 10);

    private void Buy()
    {
        Game.Tap(Offer.RealMoneyButton);
        Game.Frames(4);
        SkipRewards();
    }

    private void SkipRewards()
    {
        var effects = ViewHolder.GetView<RewardEffectContainer>()!;
        for (int i = 0; i < 3; i++)
        {
            effects.BlackBackground.Node.Get<Button>()!.Clicked.Raise();
            Game.Run(0.3);
        }
    }

    private void Pass(double seconds)
    {
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        // The clock's jump reaches the game only when it runs, so two frames follow.
        Game.Frames(2);
    }

    /// <summary>Closes whatever comes at a start.</summary>
    private int OffersAtStart()
    {
        ReachTown();
        int count = 0;
        for (int i = 0; i < 10; i++)
        {
            Game.Run(0.3);
            // It is counted before it is closed, so an offer that came back within these three
            // seconds would be counted again. A result of 1 therefore means that it came just
            // once.
            if (ViewHolder.CurrentPanel == Offer)
                count++;
            ViewHolder.CurrentPanel?.Close();
        }

        return count;
    }
}
