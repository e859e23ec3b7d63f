using Engine;

namespace Game;

/// <summary>Advertisements, and the tickets that stand for one.</summary>
public sealed class AdController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, IPause, IDestroy, ISavable, IFullReset, IUpdateSubscriber, IInternetUser, ITutorialBlockSave,
    IAdController, IAdSkipTickets, IPayer
{
    static AdController() => Host.Fresh(() => AdsEnabled = true);

    /// <summary>Off for members of the club: they get everything without watching.</summary>
    public static bool AdsEnabled { get; set; } = true;

    public event Action<bool> OnRewardShowed { add { } remove { } }
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsPayer { get; set; }
    public GameTimestamp? LastAdShown { get; set; }
    public bool WatchingAd => false;
    public int TicketCount => 0;

    public static void InitializeAdSdk() => Device.Current.Ads.Start("", Device.Current.Preferences.Read("FirstTimeBooted") is not (null or "0"));

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }
    public void Init() { }
    public void Pause(bool pauseStatus, GamePauseReason reason) { }
    public void OnDestroy() { }
    public void OnNetworkStateChanged(bool available) { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }

    public bool IsSavingBlockedByTutorial { private get; set; }
    public void SetInterstitialTimer() { }
    public void PauseInterstitialTimer() { }
    public void ResumeInterstitialTimer(bool fromTutorial) { }
    public void ShowInterstitialAd(AdInfo adInfo, Action? callback, Action? invokeOnStart, bool overrideShowCondition) { }
    public void ShowRewardedAd(AdInfo adInfo, Action<AdWatchResult> callback) { }
    public void AddTickets(string actionGroup, string actionName, string objectName, int ticketsCount, string actionBy, bool sendAnalytics = true) { }
    public void SendAnalytics(AdInfo adInfo, string isSkip) { }
    public void RemoveTickets(int count, out bool usedVipCoupon) => usedVipCoupon = false;
    public void AddOnTicketsCountChanged(Action callback) { }
    public void AddTutorStikers(bool sendAnalytics) { }
    public void SetVipTickets(int ticketsCount) { }
}
