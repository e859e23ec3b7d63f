using Engine;
using Game;
using Xunit;

namespace Tests.Services;

/// <summary>Reminders against the real shop, club and campaign.</summary>
public sealed class ReminderTownTests : ShopTest
{
    [Fact]
    public void EachReminderComesWhenItsGiftIsBack()
    {
        DeviceClock.Advance(DayChecker.GetSecondsUntilNextDay + 3600);
        Game.Frames(2);
        foreach (var offer in Catalogue().Where(one => one.PriceType == PriceType.FreeTime && one.AmountType != PurchaseAmountType.Case))
            Buy(ButtonOf(offer.ItemID));
        Buy(ButtonOf(OfferIds.FreeLootBoxId));
        ClearScreen();
        Shop.RealOfferPurchase(Catalogue().First(one => one.AmountType == PurchaseAmountType.VipClub).ItemID, null);
        Game.Frames(4);
        for (int i = 0; i < 2; i++)
            ((ADCampaignController)Get<IADCampaign>()).ProcessADWathed();

        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        var planned = ((LocalNotices)Game.Device.Notices).Planned.Select(one =>
            $"{one.Name} {(one.FireTime - DeviceClock.Local).TotalMinutes:0}"
        );
        Assert.Equal("", string.Join(", ", planned.Skip(3)));
    }
}
