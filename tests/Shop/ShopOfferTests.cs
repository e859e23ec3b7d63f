using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Shop;

public sealed class ShopOfferTests : ShopTest
{
    /// <summary>
    /// The pack test leaves these types out, as it looks for each button on a panel of the shop.
    /// </summary>
    private static readonly PurchaseAmountType[] SoldInWindows =
    [
        PurchaseAmountType.VipClub,
        PurchaseAmountType.Case,
        PurchaseAmountType.SpecialOffer,
        PurchaseAmountType.MasterOffer,
        PurchaseAmountType.NewbiePassOffer,
        PurchaseAmountType.ChampionRizozor,
    ];

    private readonly List<string> _heard = [];

    [Fact]
    public void TheNeonSignTellsByHowMuchItRaisesIncome()
    {
        var sign = Get<INeonSign>();
        sign.EnableNeonSign(true);
        // The expected figure is worked out from the modifier: 1.5 would read as +50%.
        Assert.Contains(
            $"+{(sign.CurrentNeonMod - 1) * 100:0}%",
            LocalizationController.Localize("offer.neon.text"),
            StringComparison.Ordinal
        );
    }

    [Fact]
    public void EveryPackCostsAndBringsWhatTheTableSays()
    {
        NoteBoxes(_heard);
        var asked = new List<string>();
        // Notes each product the store is asked for before approving it, which later proves that
        // only offers for real money reach the store, and only once.
        Store.Script = (product, answer) =>
        {
            asked.Add(product.Item.Id);
            LocalStore.Approve(product, answer);
        };
        GiveCrystals(5000);
        ShopOfferData[] packs = [.. Catalogue().Where(offer => !SoldInWindows.Contains(offer.AmountType))];
        Assert.Equal(30, packs.Length);
        foreach (var offer in packs)
        {
            var button = ButtonOf(offer.ItemID);
            // An offer priced in ads is paid for with this ticket. It is added before the balances
            // are read, so it does not count as goods.
            if (offer.PriceType == PriceType.ADS)
                Get<IAdSkipTickets>().AddTickets("", "", "", 1, "");
            int crystals = Crystals;
            int before = Balance(offer.AmountType);
            double coins = Wallet.SoftAmount;
            _heard.Clear();
            asked.Clear();
            Buy(button);

            // From here on, crystals is what the player would own had the offer been free. What is
            // missing from it is the price: 1000 before and 975 after a time skip means 25 paid.
            bool isBox = offer.AmountType is PurchaseAmountType.Lootbox or PurchaseAmountType.GarageLootbox;
            if (isBox)
                crystals += SeeBoxThrough();
            else if (offer.AmountType == PurchaseAmountType.Hard)
                crystals += offer.Amount;
            int paid = crystals - Crystals;
            // The id stands on both sides only so that a failure names the offer.
            Assert.Equal(
                (offer.ItemID, offer.PriceType == PriceType.Hard ? (int)offer.Price : 0),
                (offer.ItemID, paid)
            );
            Assert.Equal(offer.PriceType == PriceType.Real ? [offer.ItemID] : [], asked);
            // Skipped time is paid out as income. The tolerance of 1.0 leaves room for rounding
            // and for what comes in during the frames of the purchase.
            if (offer.AmountType == PurchaseAmountType.Time)
                Assert.Equal(
                    offer.Amount * Get<IFactoryIncome>().GetTotalIncomeWithMods(),
                    Wallet.SoftAmount - coins,
                    1.0
                );
            else if (isBox)
                Assert.Equal([offer.ItemID], _heard);
            else
                Assert.Equal((offer.ItemID, offer.Amount), (offer.ItemID, Balance(offer.AmountType) - before));
        }
    }

    [Fact]
    public void OffersOfOtherFeaturesAreHandedOverOncePaid()
    {
        Replace<IChampionOffer>(
            ("CurrentOffer", _ => "ChampionRizozor02"),
            ("OnPurchase", Noting(_heard, _ => "champion"))
        );
        Replace<INewbiePassOffer>(("OnPurchaseOffer", call => call[0] = new List<string> { "pass" }));
        Replace<IAnalyticsController>(
            ("OnPurchaseGet", Noting(_heard, call => $"{call[0]}: {string.Join(' ', (string[])call[2]!)}"))
        );
        foreach (string id in new[] { "ChampionRizozor02", OfferIds.NewbiePassOffer2 })
        {
            Shop.RealOfferPurchase(id, null);
            Game.Frames(3);
        }

        // The order matters: the feature has its offer handed over before the purchase is
        // reported.
        Assert.Equal(
            [
                "champion",
                "championrizozor02: Hard150 TruckParts15 tempered_real champion.offer",
                "newbiepassoffer2: pass",
            ],
            _heard
        );
    }

    [Theory]
    [InlineData(false, "vip_club")]
    [InlineData(true, "vip_clubsale")]
    public void TheClubBringsItsGiftsAndEndsInFireworks(bool isSale, string order)
    {
        var window = ViewHolder.GetView<VipClubOfferWindow>()!;
        Replace<IAnalyticsController>(
            ("OnPurchaseGet", Noting(_heard, call => $"{call[0]}: {string.Join(' ', (string[])call[2]!)}"))
        );
        int before = Crystals;
        Open(window);
        window.EnableSale(isSale);
        Buy(isSale ? window.RealMoneyButtonSale : window.RealMoneyButton);
        Assert.Equal(
            [order + ": Hard300 AdSkipTicket15 managerCard#Crystal.Manager1 TruckParts10 TacticsCoupons25"],
            _heard
        );
        Assert.Equal(before + 300, Crystals);
        Assert.True(Get<IVipClub>().Purchased);
        Assert.True(window.FireworksAnimator.Node.Active);
        // The window must outlast the fireworks' first 1.5 seconds and then close by itself within
        // 2 more.
        Game.Run(1.5);
        Assert.True(window.Activated);
        Game.Until(() => !window.Activated, 2);

        // The store names what is owned at every start, which must not bring the gifts again.
        Kill();
        Assert.True(Get<IVipClub>().Purchased);
        Assert.Equal(before + 300, Crystals);
    }

    [Fact]
    public void TheClubsHelpGivesWayToItsOffer()
    {
        var window = ViewHolder.GetView<VipClubOfferWindow>()!;
        Open(window);
        Game.Tap(window.OpenToolTipPanel);
        Game.Run(0.5);
        Assert.Equal((false, true), (window.MainPanel.Active, window.ToolTipPanel.Active));
        Game.Tap(window.CloseToolTipPanel);
        Game.Run(0.5);
        Assert.Equal((true, false), (window.MainPanel.Active, window.ToolTipPanel.Active));

        Game.Tap(window.OpenToolTipPanel);
        Game.Run(0.5);
        Game.Tap(window.CloseToolTipPanel);
        Game.Tap(window.OpenToolTipPanel); // while it is still on its way out
        Game.Run(0.5);
        Assert.Equal((false, true), (window.MainPanel.Active, window.ToolTipPanel.Active));
        // Opening the window anew must bring back the main panel, although the help was showing
        // last.
        Open(window);
        Assert.Equal((true, false), (window.MainPanel.Active, window.ToolTipPanel.Active));
    }

    [Fact]
    public void TheSpecialOfferKeepsItsStagesPastItsLimit()
    {
        NoteBoxes(_heard);
        var window = ViewHolder.GetView<SpecialOfferWindow>()!;
        var button = ViewHolder.GetView<SpecialOfferSideOfferBtn>()!;
        ClearScreen();
        int before = Crystals;
        Shop.ActivateSpecialOffer();
        Game.Run(1);
        Buy(window.RealMoneyButton);
        // Adding the box's crystals to before leaves only the offer's fixed 300 to compare,
        // whatever the box held.
        before += SeeBoxThrough();
        Assert.Equal(before + 300, Crystals);
        // Far past the offer's time. Stages of a bought offer must still be there to claim.
        DeviceClock.Advance(10 * TimeFormatter.DAY);

        Open(window);
        // Stages are claimed out of order, the third before the second, and the side button has to
        // stay until both are gone.
        Buy(window.Stages[2].ClaimButton!);
        before += SeeBoxThrough();
        ClearScreen();
        Assert.True(button.Node.Active);
        Assert.True(button.Indication.Active);
        Buy(button);
        Game.Run(1);
        Buy(window.Stages[1].ClaimButton!);
        before += SeeBoxThrough();
        // 300 came with the purchase and 300 more with the two stages together.
        Assert.Equal(before + 600, Crystals);
        Assert.Equal(["PremiumLootbox", "ShopBig", "ShopSmall"], _heard);
        Assert.False(button.Node.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLastChanceComesOnce(bool whileAway)
    {
        Shop.ActivateSpecialOffer();
        Game.Frames(2);
        ClearScreen();
        DeviceClock.Advance(10 * TimeFormatter.DAY);
        for (int kills = 0; whileAway && kills < 2; kills++)
            Kill(); // behind the welcome, before anybody has seen it
        Assert.True(OpensByItself<SpecialOfferWindow>());
        Assert.True(ViewHolder.GetView<SpecialOfferWindow>()!.LastChanceObject.Active);
        Assert.False(ViewHolder.GetView<SpecialOfferWindow>()!.TimerText.Node.Active);
        ClearScreen();
        Assert.False(ViewHolder.GetView<SpecialOfferSideOfferBtn>()!.Node.Active);
        // Turning the clock back puts the offer within its time again. Having had its last chance,
        // it must stay away even so.
        DeviceClock.Advance(-10 * TimeFormatter.DAY);
        Kill();
        Assert.False(OpensByItself<SpecialOfferWindow>());
        Assert.False(ViewHolder.GetView<SpecialOfferSideOfferBtn>()!.Node.Active);
    }

    [Fact]
    public void TheMasterOfferReturnsAtEachStartUntilItIsBought()
    {
        Shop.ActivateMasterOffer();
        Game.Frames();
        Kill();
        Assert.True(OpensByItself<MasterOfferWindow>());
        // Read after the restart and before buying, so the 400 below must have come once and
        // outlived the second kill.
        int before = Balance(PurchaseAmountType.CoinsManager);
        Game.Run(1);
        Buy(ViewHolder.GetView<MasterOfferWindow>()!.BuyButton);
        Kill();
        Assert.Equal(before + 400, Balance(PurchaseAmountType.CoinsManager));
        Assert.False(OpensByItself<MasterOfferWindow>());
    }

    [Fact]
    public void ShortOfCrystalsLeadsToTheSmallestPackThatSuffices()
    {
        var popup = ViewHolder.GetView<OfferBuyHardWindow>()!;
        // Spends the whole balance, so that the 400 found afterwards is exactly the pack, with no
        // time skip bought along with it.
        Get<IHardCurrency>().TrySpendHard("", "", "", Crystals);
        Buy(ButtonOf("TimeSkip3"));
        Game.Run(1);
        Buy(popup.BuyButtonMin.BuyButton!);
        Assert.Equal(400, Crystals);
        Assert.Same(Window, ViewHolder.CurrentPanel);

        ClearScreen();
        // For this amount no popup comes up; the shop itself opens at its crystals.
        Shop.ShowHardOffer(5501);
        Assert.Same(Window, ViewHolder.CurrentPanel);
        Assert.Equal(ShopWindow.CrystalsSection, Window.ScrollCarouselAnim.Index);
    }

    [Fact]
    public void WhatIsOwnedIsUsedBeforeCrystals()
    {
        GiveCrystals(100);
        // Two skips are owned. One is used before the kill and one after it, both without
        // crystals, and only the third costs 25.
        Shop.GetOfferPanel<TimeSkipOffer>("TimeSkip1")!.SetCollectedAmount(2);
        int before = Crystals;
        Shop.OnProductPurchase("TimeSkip1", "", "");
        Game.Frames();
        Kill();
        Buy(ButtonOf("TimeSkip1"));
        Assert.Equal(before, Crystals);
        Buy(ButtonOf("TimeSkip1"));
        Assert.Equal(before - 25, Crystals);
    }

    [Fact]
    public void ACrossedOutPriceReplacesTheWholeNumber()
    {
        // At 50 percent off, the full price is the price divided by 0.5, so 199 becomes 398.
        // Separators and decimals go with the old number, while the currency sign keeps its place.
        Assert.Equal("398 ₽", Crossed(199, "199,00 ₽"));
        Assert.Equal($"${2599:N0}", Crossed(1299.5f, "$1,299.50"));

        static string Crossed(float price, string text) =>
            ShopController.GetDiscountedPrice(50, new() { Price = price, PriceText = text });
    }

    /// <summary>
    /// Closes whatever else comes up first, for up to 60 rounds of two frames, and leaves the
    /// wanted window open when it appears. A false answer therefore means that it stayed away for
    /// all the rounds.
    /// </summary>
    private bool OpensByItself<T>()
    {
        for (int i = 0; i < 60 && ViewHolder.CurrentPanel is not T; i++)
        {
            ViewHolder.CurrentPanel?.CloseInstant();
            Game.Frames(2);
        }

        return ViewHolder.CurrentPanel is T;
    }
}
