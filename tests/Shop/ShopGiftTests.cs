using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Shop;

public sealed class ShopGiftTests : ShopTest
{
    private readonly List<string> _boxes = [];

    [Fact]
    public void CrystalsAndBoxesComeAnewAtEachMidnight()
    {
        Replace<ILootboxes>(("Open", Noting(_boxes, call => call[1])));
        int perDay = SampleStore.Open().Catalogue.Default.AdsSettingsData.FreeRewardCount;
        int before = Crystals;
        for (int day = 1; day <= 3; day++)
        {
            // Two tries more than a day allows. The count below must still be day * perDay, so
            // neither they nor the second request of each pair may bring a box.
            for (int tries = 0; tries < perDay + 2; tries++)
            {
                TakeTwice(OfferIds.FreeHard);
                TakeTwice(OfferIds.FreeLootBoxId);
                Pass(30 * TimeFormatter.MINUTE + 1);
            }

            Assert.Equal(day * perDay, _boxes.Count);
            Assert.Equal(0, Shop.TimeUntilLootboxAppear);
            Assert.InRange(Shop.TimeUntilLootboxAppearDay, Shop.TimeUntilHardAppear - 1, Shop.TimeUntilHardAppear);
            // Stops 2.75 seconds short of midnight. The five rounds below use up about 2.5 of
            // them, during which the day's 20 crystals must not come again, and the 0.5 after the
            // loop crosses over.
            Pass((TimeSpan.FromDays(1) - DayChecker.GetNowTime().TimeOfDay).TotalSeconds - 2.75);
            Assert.False(Shop.CanShowLootboxIndication);
            for (int half = 0; half < 5; half++)
            {
                TakeTwice(OfferIds.FreeHard);
                Assert.Equal(before + 20 * day, Crystals);
                Assert.False(Dot(ShopWindow.CrystalsSection));
                Pass(0.5 - Host.FrameTime);
            }

            Pass(0.5);
            Assert.True(Dot(ShopWindow.CrystalsSection));
            Assert.True(Dot(ShopWindow.ManagersSection));
        }

        Assert.Equal(["free", "adv"], _boxes.Distinct());
    }

    [Fact]
    public void AGameLeftOpenOverMidnightHasAllBoxesOfTheNewDay()
    {
        int perDay = SampleStore.Open().Catalogue.Default.AdsSettingsData.FreeRewardCount;
        Replace<ILootboxes>(("Open", Noting(_boxes, call => call[1])));
        for (int day = 1; day <= 2; day++)
        {
            // One box is left untaken on the first day, and it must neither carry over nor cost
            // one of the second: with 5 a day, 4 and 5 make 9.
            for (int box = 1; box <= (day == 1 ? perDay - 1 : perDay); box++)
            {
                Shop.OnProductPurchase(OfferIds.FreeLootBoxId, "", "");
                Pass(30 * TimeFormatter.MINUTE + 1);
            }

            if (day == 1)
                Pass((TimeSpan.FromDays(1) - DayChecker.GetNowTime().TimeOfDay).TotalSeconds + 1);
        }
        Assert.Equal(2 * perDay - 1, _boxes.Count);
    }

    [Fact]
    public void BoltsHaveASecondHelpingForAVideo()
    {
        var gift = Shop.GetOfferPanel<TruckPartsResourceOffer>(OfferIds.TruckParts1)!;
        var twin = Shop.GetOfferPanel<TruckPartsResourceOffer>(OfferIds.TruckParts1Ads)!;
        int before = Balance(PurchaseAmountType.TruckParts);
        // Taken first, so that the coupons are already waiting when the section's dot is expected
        // to go out.
        TakeTwice("TacticsCoupons1");
        TakeTwice(OfferIds.TruckParts1);
        Assert.Equal((false, true, true), (gift.Node.Active, twin.Node.Active, Dot(ShopWindow.DerbySection)));
        Shop.OnProductPurchase(OfferIds.TruckParts1Ads, "", "");
        Game.Frames();
        Assert.Equal((true, false, false), (gift.Timer.Node.Active, twin.Node.Active, Dot(ShopWindow.DerbySection)));
        Assert.Equal(before + 8, Balance(PurchaseAmountType.TruckParts));
        Assert.InRange(Shop.TimeUntilTacticsCoupons, 7198, 7200);

        Pass(Shop.TimeUntilTruckPartsAppear + 1);
        Assert.Equal(
            (true, false, true),
            (gift.FreeButton.Node.Active, twin.Node.Active, Dot(ShopWindow.DerbySection))
        );
    }

    [Fact]
    public void WaitsMakeNoGarbageWhileTheShopIsClosed()
    {
        foreach (
            string id in new[] { OfferIds.FreeHard, OfferIds.FreeLootBoxId, OfferIds.TruckParts1, "TacticsCoupons1" }
        )
            TakeTwice(id);
        // Looked up outside the measured stretch, and ticked once so that first-time work is not
        // counted.
        var shop = Shop;
        shop.Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            DeviceClock.Advance(0.5);
            GameTime.Cache();
            shop.Tick();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static bool Dot(int section) => Window.ScrollCarouselAnim.Sections[section].Btn.Indication.Active;

    private void TakeTwice(string id)
    {
        Shop.OnProductPurchase(id, "", "");
        Shop.OnProductPurchase(id, "", "");
    }

    private void Pass(double seconds)
    {
        DeviceClock.Advance(seconds);
        Game.Frames();
    }
}
