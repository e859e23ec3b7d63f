/*
 * Groups plain values into one nested class for each subject, all reached through a single record.
 * Apart from the table of manager quests, which is built on demand, nothing is computed or checked
 * here, so readers get the numbers just as they were set. Units differ from field to field and
 * mostly show only in the names.
 */
using Game;

namespace GameData;

/// <summary>The constants that hold for the whole game, by subject. The data has exactly one such record.</summary>
public class BasicGameData : IGameDataTypeString
{
    /// <summary>
    /// Each section is created together with the record, so a reader can go straight to a field
    /// such as Offers.VIPMod; a section that was left out gives zeros and empty texts instead of
    /// null, apart from the few fields with a start value of their own.
    /// </summary>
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

    /// <summary>
    /// The same for each instance, which fits a record that exists once.
    /// </summary>
    public string ID => "Basic";

    public class SaveState
    {
        public int CheckTimeInSec;
        public int ReloadTimerInSec;
        public int ReloadTimerRewardInSec;
    }

    public class OfflineIncome
    {
        public int MinimumAbsentTimeInSec;
        public int OfflineIncomeTimeLimitMin;
        public float OfflineIncomeDefaultMod;
        public float RewardMod;
        public float HardMod;
        public int OfflineIncomeMaximumTimeWithManager;
        public int HardTriplePrice;
    }

    public class MachineTimers
    {
        public string PickupTimers = "";
        public string WaterTimers = "";
        public string JeepTimers = "";
        public string TruckTimers = "";
    }

    public class AdsCampaign
    {
        /// <summary>
        /// Counted in minutes, where SaveState has seconds and VIPClub has hours. A value carried
        /// from one to another must be converted: 90 minutes are 5400 seconds or 1.5 hours.
        /// </summary>
        public int MinutesAddOnClick;
        public int MaxMinutesTime;
        /// <summary>
        /// Stays 1 when no value is set, which as a factor changes nothing. The other fields ending
        /// in Mod start at 0.
        /// </summary>
        public float IncomeMod = 1;
        public int CountReward;
        public string Reward = "";
        public int Count;
    }

    public class InvestorData
    {
        public float MinMod;
        public float MaxMod;
        public float CooldownAfterAccept;
        public float CooldownAfterReject;
        public int SpecialRewardStepCount;
        public int SpecialRewardAmount;
        public int SideOfferShowTimeInSec;
    }

    public class TutorialBasicData
    {
        public float RegularAutoscrollTimer;
        public float FadeTimer;
        public float FastAutoscrollTimer;
        public float SlowAutoscrollTimer;
        public int ManagerTutorTriggerTaskNumber;
    }

    public class OffersData
    {
        public float NeonMod;
        public float VIPMod;
    }

    public class AdsSettings
    {
        public int SlowConnectionTimer;
        public int FreeRewardCount;
        public int TruckPartsTimerMin;
    }

    public class DynamicWeights
    {
        public float BaseWeight;
        public float DroppedMultiplier;
        public float NotDroppedMultiplier;
        /// <summary>
        /// Starts at 1, unlike the three values above, which are 0 until they are set.
        /// </summary>
        public float MinWeight = 1;
    }

    public class PushesData
    {
        public int Push_1st;
        public int Push_2nd;
        public int Push_3rd;
        public int MinimumMinutesBeforePush;
    }

    public class ManagerQuestData
    {
        public int StorageManagerReq;
        public int FieldManagerReq;
        public int WaterManagerReq;
        public int DeliveryManagerReq;
        public int StationManagerReq;
        /// <summary>
        /// Filled by the first read of GetManagerQuestsDic and kept. A requirement changed after
        /// that no longer reaches the dictionary.
        /// </summary>
        private Dictionary<string, int>? _managerQuestDic;

        /// <summary>
        /// Holds the same five keys whatever the numbers are: a StorageManagerReq of 3 gives 3
        /// under "Storage.Manager", and one that was never set gives 0, not a missing key. Callers
        /// share one instance, so a change made by one is seen by the others.
        /// </summary>
        public Dictionary<string, int> GetManagerQuestsDic =>
            _managerQuestDic ??= new()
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
        public int TimeLimitMinutes;
        public int Stage2PrestigeRequirement;
        public int Stage3PrestigeRequirement;
        public int Advertiser;
    }

    public class GarageLootboxAdditionalRewardData
    {
        public Enums.GarageLootboxType AdditionalRewardLootboxType;
        public int SoftMult;
        public int TokenCount;
        public int TruckPartsCount;
    }

    public class VIPClub
    {
        /// <summary>
        /// A fraction is allowed, so 0.5 means thirty minutes.
        /// </summary>
        public float SaleActiveTimeHours;
        public float SaleWaitingTimeHours;
        public int TicketsCount;
        public int CouponFrenzyTimer;
        public int TruckPartsCount;
        public int TacticalCouponCount;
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
        public int TriggerTaskNum;
        /// <summary>
        /// Whole hours, which NewbiePassController.Init multiplies by TimeFormatter.HOUR to get
        /// seconds.
        /// </summary>
        public int TimerHours;
        public int LastChanсeTriggerHours;
        public int PrestigeLimit;
        public int TaskNumber;
    }

    public class NewbiePassOfferData
    {
        /// <summary>
        /// Also in hours, but with fractions: Init turns 1.5 into 5400 seconds.
        /// </summary>
        public float Timer;
    }

    public class UtilizeData
    {
        public float UtilizeCoeff;
    }
}
