/*
 * Uses up the free gifts, joins the club and watches two videos in a real shop, then pauses the
 * game and checks that each reminder is planned for the time its gift returns.
 */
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
        // Moves to one hour past midnight, so that what comes back with the next day is 23 hours,
        // or 1380 minutes, away. Rounding to whole minutes hides the few frames spent in between.
        DeviceClock.Advance(DayChecker.GetSecondsUntilNextDay + 3600);
        Game.Frames(2);
        foreach (string gift in new[] { "Hard1", "TruckParts1", "TacticsCoupons1", "FreeLootbox" })
            Buy(ButtonOf(gift));
        ClearScreen();
        Shop.RealOfferPurchase(Catalogue().First(one => one.AmountType == PurchaseAmountType.VipClub).ItemID, null);
        Game.Frames(4);
        // Two videos of ten minutes each give the 20 minutes of push.ADS.
        for (int i = 0; i < 2; i++)
            ((ADCampaignController)Get<IADCampaign>()).ProcessADWathed();

        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        var planned = ((LocalNotices)Game.Device.Notices).Planned.Select(one =>
            $"{one.Name} {(one.FireTime - DeviceClock.Local).TotalMinutes:0}"
        );
        Assert.Equal(
            [
                "push.ADS 20",
                "push.hard 1380",
                "push.CD30 30",
                "push.truck 60",
                "push.TacticsCoupons 120",
                "push.VIP 1380",
            ],
            planned.Skip(3) // the first three only call him back
        );
    }
}
