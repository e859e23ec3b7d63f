using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

/// <summary>A game that was once played with the clock a month ahead, in the third town.</summary>
public sealed class AheadClockTests : ShopTest
{
    /// <summary>Each saved moment, and how many hours it can lie ahead.</summary>
    private static readonly Dictionary<string, double> Moments = new()
    {
        ["freeHardOfferEndTime"] = 24,
        ["freeLootBoxCooldownEnd"] = 24,
        ["freeTrucksPartsCooldownEnd"] = 24,
        ["TacticsCouponsFreeCdEndTimestamp"] = 2,
        ["AdCimpaignTimer_AdCampaign"] = 24,
        ["RewardTimer_AdCampaign"] = 24,
        ["ResetProgressTimer_AdCampaign"] = 24,
        ["UpdateGenerationTimer"] = 24,
        ["TruckTacticsRewardCdEndTimestamp"] = 24,
        ["TruckTacticsLastDayTimestamp"] = 0,
        ["SpecialDeliveryTodayStamp"] = 0,
        ["vipFreeAdTickets"] = 24,
        ["LastFrenzyDay"] = 0,
        ["FrenzyEndTime"] = 24,
        ["vipSalesTimer"] = 96,
        ["NextOfferTimer"] = 96,
        ["ActiveOfferTimer"] = 96,
        ["NewbiePassTimer"] = 168,
        ["NewbieEventStarted"] = 0,
        ["NewbieLastVisitDay"] = 0,
        ["NewbieOfferTimer"] = 96,
        ["LastVisitTime"] = 0,
    };

    [Fact]
    public void NothingIsLockedOrRunsForWeeks()
    {
        var ahead = GameTime.Now.AddHours(30 * 24);
        foreach (string key in Moments.Keys)
            Saved(key).Save(ahead);
        Game.Frames(2);
        for (int start = 0; start < 2; start++)
        {
            Kill(); // what was cut is saved: it doesn't begin anew at the second start
            Assert.True(Moments.Keys.Count(key => Saved(key).Value is not null) > 10);
            foreach (var (key, hours) in Moments)
            {
                double left = Saved(key).Value is { } moment ? GameTime.Now.SecondsUntil(moment) / 3600.0 : 0;
                Assert.True(left <= Math.Max(0, hours - start) + 0.01, $"{key} lies {left:0.#} hours ahead.");
            }
            DeviceClock.Advance(3600);
        }
    }

    private DbValue<GameTimestamp?> Saved(string key) => new(Get<IDataBase>(), key);
}
