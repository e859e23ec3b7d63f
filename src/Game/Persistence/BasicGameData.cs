using Game;

namespace GameData;

/// <summary>The constants that hold for the whole game, by subject. The data has exactly one such record.</summary>
public class BasicGameData : IGameDataTypeString
{
    public SaveState SaveStateData = new();
    public OfflineIncome OfflineIncomeData = new();
    public MachineTimers MachineTimersData = new();
    public AdsCampaign AdsCampaignData = new();
    public InvestorData Investor = new();
    public TutorialBasicData TutorialData = new();
    public OffersData Offers = new();
    public AdsSettings AdsSettingsData = new();
    public DynamicWeights DynamicWeightsData = new();
    public PushesData Pushes = new();
    public ManagerQuestData ManagerQuest = new();
    public SpecialOffer SpecialOfferData = new();
    public GarageLootboxAdditionalRewardData GarageLootboxExtraRewardData = new();
    public VIPClub VIPClubData = new();
    public LoadingScreenData LoadingData = new();
    public GameDataVersion GameDataVersionData = new();
    public NewbiePassData NewbiePass = new();
    public NewbiePassOfferData NewbiePassOffer = new();
    public UtilizeData Utilize = new();

    public string ID => "Basic";

    public class SaveState
    {
        public int CheckTimeInSec, ReloadTimerInSec, ReloadTimerRewardInSec;
    }

    public class OfflineIncome
    {
        public int MinimumAbsentTimeInSec, OfflineIncomeTimeLimitMin;
        public float OfflineIncomeDefaultMod, RewardMod, HardMod;
        public int OfflineIncomeMaximumTimeWithManager, HardTriplePrice;
    }

    public class MachineTimers
    {
        public string PickupTimers = "", WaterTimers = "", JeepTimers = "", TruckTimers = "";
    }

    public class AdsCampaign
    {
        public int MinutesAddOnClick, MaxMinutesTime;
        public float IncomeMod = 1;
        public int CountReward;
        public string Reward = "";
        public int Count;
    }

    public class InvestorData
    {
        public float MinMod, MaxMod, CooldownAfterAccept, CooldownAfterReject;
        public int SpecialRewardStepCount, SpecialRewardAmount, SideOfferShowTimeInSec;
    }

    public class TutorialBasicData
    {
        public float RegularAutoscrollTimer, FadeTimer, FastAutoscrollTimer, SlowAutoscrollTimer;
        public int ManagerTutorTriggerTaskNumber;
    }

    public class OffersData
    {
        public float NeonMod, VIPMod;
    }

    public class AdsSettings
    {
        public int SlowConnectionTimer, FreeRewardCount, TruckPartsTimerMin;
    }

    public class DynamicWeights
    {
        public float BaseWeight, DroppedMultiplier, NotDroppedMultiplier, MinWeight = 1;
    }

    public class PushesData
    {
        public int Push_1st, Push_2nd, Push_3rd, MinimumMinutesBeforePush;
    }

    public class ManagerQuestData
    {
        public int StorageManagerReq, FieldManagerReq, WaterManagerReq, DeliveryManagerReq, StationManagerReq;
        private Dictionary<string, int>? _managerQuestDic;

        public Dictionary<string, int> GetManagerQuestsDic => _managerQuestDic ??= new()
        {
            ["Storage.Manager"] = StorageManagerReq,
            ["Field.Manager"] = FieldManagerReq,
            ["Water.Manager"] = WaterManagerReq,
            ["Delivery.Manager"] = DeliveryManagerReq,
            ["Station.Manager"] = StationManagerReq,
        };
    }

    public class SpecialOffer
    {
        public int TimeLimitMinutes, Stage2PrestigeRequirement, Stage3PrestigeRequirement, Advertiser;
    }

    public class GarageLootboxAdditionalRewardData
    {
        public Enums.GarageLootboxType AdditionalRewardLootboxType;
        public int SoftMult, TokenCount, TruckPartsCount;
    }

    public class VIPClub
    {
        public float SaleActiveTimeHours, SaleWaitingTimeHours;
        public int TicketsCount, CouponFrenzyTimer, TruckPartsCount, TacticalCouponCount;
    }

    public class LoadingScreenData
    {
        public float HintTimerInSec;
    }

    public class GameDataVersion
    {
        public string DataVersion = "";
    }

    public class NewbiePassData
    {
        // The third name has a Cyrillic letter in place of the c of Chance; the data files have it too.
        public int TriggerTaskNum, TimerHours, LastChanсeTriggerHours, PrestigeLimit, TaskNumber;
    }

    public class NewbiePassOfferData
    {
        public float Timer;
    }

    public class UtilizeData
    {
        public float UtilizeCoeff;
    }
}
