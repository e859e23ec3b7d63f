/*
 * Sets the game-wide constants as a single row of nested settings, and the table of the A/B test.
 * Nearly all values are literals; the exception is the advertiser of the special offer, which is
 * taken from SpecialOffersData. That makes the order of the fills matter, as that table must be
 * there first.
 */
namespace DataTool;

/// <summary>The constants of the whole game.</summary>
internal static class GlobalTables
{
    /// <summary>
    /// SpecialOffersData needs at least one row before this call, since its first row is read by
    /// index; with an empty list the call throws and neither table is assigned.
    /// </summary>
    public static void Fill(Tables t)
    {
        // Holds one row, so a new setting belongs inside that object and not in a second row.
        t.BasicGameData =
        [
            new()
            {
                // Units differ between neighbours, so check the name before changing a number. The
                // absence of 300 is in seconds, next to an income limit of 120 in minutes; the
                // special offer's 2160 minutes are 36 hours, and the newbie pass's 168 hours are 7
                // days. The machine timers are text and are written with a decimal point. Rewards
                // given as text, such as FreeLootbox, must keep the spelling of the box id,
                // because the compiler does not check them.
                SaveStateData = new() { CheckTimeInSec = 60, ReloadTimerInSec = 3600, ReloadTimerRewardInSec = 900 },
                OfflineIncomeData = new()
                {
                    MinimumAbsentTimeInSec = 300,
                    OfflineIncomeTimeLimitMin = 120,
                    OfflineIncomeDefaultMod = 0.4f,
                    RewardMod = 1,
                    HardMod = 1,
                    OfflineIncomeMaximumTimeWithManager = 600,
                    HardTriplePrice = 40,
                },
                MachineTimersData = new() { PickupTimers = "1", WaterTimers = "0.4", JeepTimers = "1", TruckTimers = "1" },
                AdsCampaignData = new() { MinutesAddOnClick = 10, MaxMinutesTime = 60, IncomeMod = 1.5f, CountReward = 3, Reward = "FreeLootbox", Count = 25 },
                Investor = new()
                {
                    MinMod = 1.5f,
                    MaxMod = 2.5f,
                    CooldownAfterAccept = 240,
                    CooldownAfterReject = 120,
                    SpecialRewardStepCount = 5,
                    SpecialRewardAmount = 15,
                    SideOfferShowTimeInSec = 60,
                },
                TutorialData = new() { RegularAutoscrollTimer = 4, FadeTimer = 0.4f, FastAutoscrollTimer = 2.5f, SlowAutoscrollTimer = 7, ManagerTutorTriggerTaskNumber = 7 },
                Offers = new() { NeonMod = 1.5f, VIPMod = 1.5f },
                AdsSettingsData = new() { SlowConnectionTimer = 6, FreeRewardCount = 3, TruckPartsTimerMin = 60 },
                DynamicWeightsData = new() { BaseWeight = 100, DroppedMultiplier = 0.5f, NotDroppedMultiplier = 1.15f, MinWeight = 10 },
                Pushes = new() { Push_1st = 240, Push_2nd = 1440, Push_3rd = 4320, MinimumMinutesBeforePush = 10 },
                ManagerQuest = new() { StorageManagerReq = 4, FieldManagerReq = 40, WaterManagerReq = 40, DeliveryManagerReq = 40, StationManagerReq = 30 },
                SpecialOfferData = new() { TimeLimitMinutes = 2160, Stage2PrestigeRequirement = 2, Stage3PrestigeRequirement = 3, Advertiser = t.SpecialOffersData[0].Advertiser },
                GarageLootboxExtraRewardData = new() { AdditionalRewardLootboxType = Enums.GarageLootboxType.WinBig, SoftMult = 5, TokenCount = 15, TruckPartsCount = 4 },
                VIPClubData = new() { SaleActiveTimeHours = 24, SaleWaitingTimeHours = 48, TicketsCount = 5, CouponFrenzyTimer = 30, TruckPartsCount = 10, TacticalCouponCount = 25 },
                LoadingData = new() { HintTimerInSec = 5 },
                GameDataVersionData = new() { DataVersion = "1" },
                NewbiePass = new() { TriggerTaskNum = 5, TimerHours = 168, LastChanсeTriggerHours = 24, PrestigeLimit = 0, TaskNumber = 5 },
                NewbiePassOffer = new() { Timer = 24 },
                Utilize = new() { UtilizeCoeff = 0.5f },
            },
        ];
        // Independent of the row above: it takes nothing from it and replaces the whole list.
        t.ABTestData = [new() { Version = "0.1", A1 = 1 }];
    }
}
