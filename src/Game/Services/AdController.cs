/*
 * Runs a rewarded video from request to result and keeps the player's tickets. ShowRewardedAd
 * turns away what can't be served; Request stores the callback and either shows a ready video or
 * waits for one, until OnNotice reports a load or a failure or GiveUp ends the wait. AfterRewarded
 * closes a video that was shown or failed. The stored callback marks the controller as busy, so
 * every path must end by releasing it. Controllers, database and game data must be supplied before
 * Init and before any request.
 */
using Engine;

namespace Game;

/// <summary>
/// Videos for rewards, one at a time, and the tickets that stand for one. Whatever comes of a video is told to whoever
/// asked before the game goes on.
/// </summary>
public sealed partial class AdController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IPause,
        IDestroy,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IInternetUser,
        ITutorialBlockSave,
        IAdController,
        IAdSkipTickets,
        IPayer
{
    private const int WelcomeSlot = 16;
    private const int FirstHintAfter = 5;
    /// <summary>
    /// Counted from the previous hint, while FirstHintAfter holds only until the first one has been
    /// shown.
    /// </summary>
    private const int HintAfter = 10;
    private const int TutorialTickets = 3;
    private static AdController? Instance;
    private static bool AreAdsOn = true;
    private readonly Signal _ticketsChanged = new();
    private readonly CurrentRewardedAdOnScreen _rewarded = new();
    private IPauseBehavior _pause = null!;
    private IAnalyticsController _stats = null!;
    private IUpdateSubscription? _updates;
    private BasicGameDataContainer _gameData = null!;
    private DbValue<int> _savedTickets = null!;
    private DbValue<int> _savedVipTickets = null!;
    private DbValue<int> _viewsSinceHint = null!;
    private DbValue<int> _watched = null!;
    private DbValue<bool> _isFirstHintShown = null!;
    private DbValue<bool> _isPayer = null!;
    private bool _isInitialized;
    /// <summary>
    /// The working counts. The saved ones may lag behind while the tutorial blocks saving, and Save
    /// brings them level.
    /// </summary>
    private int _tickets;
    private int _vipTickets;

    static AdController() =>
        Host.Fresh(() =>
        {
            // Static state outlives a controller, so it is put back by hand here; otherwise the
            // old instance and the club's switch would carry over.
            Instance?.Leave();
            AreAdsOn = true;
        });

    public AdController()
    {
        // The older controller must stop listening first, or two of them would answer each notice.
        Instance?.Leave();
        Instance = this;
    }

    /// <summary>Tells whether a video was watched to its end.</summary>
    public event Action<bool>? OnRewardShowed;

    /// <summary>Off for members of the club: they get everything without watching.</summary>
    public static bool AdsEnabled
    {
        get => AreAdsOn;
        set
        {
            if (AreAdsOn == value)
                return;
            AreAdsOn = value;
            RewardAdButton.UpdateTicketsCount(); // the sign on every button depends on it
        }
    }

    public Type ContainerType => typeof(BasicGameDataContainer);
    public GameTimestamp? LastAdShown { get; set; }
    public bool WatchingAd => _rewarded.IsShowing || _interstitial.IsShowing;
    public int TicketCount => _tickets + _vipTickets;
    public int VipTicketCount => _vipTickets;
    public bool IsSavingBlockedByTutorial { private get; set; }

    public bool IsPayer
    {
        get => _isPayer.Value;
        set => _isPayer.Save(value);
    }

    private static IAds Ads => Device.Current.Ads;
    /// <summary>
    /// The callback counts too, since a request that still waits for its video to load is not
    /// showing anything yet.
    /// </summary>
    private bool IsBusy => _rewarded.OnCompletedCallback is not null || WatchingAd;

    public void GetControllers(IGetController getHolder)
    {
        _pause = getHolder.Require<IPauseBehavior>();
        _stats = getHolder.Require<IAnalyticsController>();
        getHolder.Require<IWelcomeReward>().SetOnTakenOrSkipped(WelcomeSlot, static (_, goOn) => goOn());
    }

    public void AcquireDatabase(IDataBase db)
    {
        // The keys name values in saved games. With a changed key, the value stored under the old
        // one would no longer be found.
        _viewsSinceHint = new(db, "adsRewardedViewsCount");
        _savedTickets = new(db, "adTicketsCount");
        _savedVipTickets = new(db, "vipAdTickets");
        _watched = new(db, "RewardsTotalShowed");
        _isFirstHintShown = new(db, "FirstNoAdsShowed");
        _isPayer = new(db, "IsPlayerPayerAds");
        _ = new DbValue<bool>(db, "IsAnyAdShownForInters"); // part of every saved game, though nothing changes it
        _tickets = _savedTickets.Value;
        _vipTickets = _savedVipTickets.Value;
    }

    /// <summary>
    /// The cast relies on ContainerType, which names this same type; change the two together.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (BasicGameDataContainer)container;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        Log.Info("HighRevenueEnabled is True");
        InitializeAdSdk();
        Ads.Noticed.Add(OnNotice);
        Ads.Load(BestPaidUnit);
        RewardAdButton.SetAdSkipTicketsData(this);
        _ticketsChanged.Raise();
        _isInitialized = true;
    }

    public void Pause(bool pauseStatus, GamePauseReason reason)
    {
        // The controller's own pauses carry this reason, and they must not touch the timer between
        // interstitials.
        if (reason == GamePauseReason.Rewarded)
            return;
        if (pauseStatus)
            PauseInterstitialTimer();
        else
            ResumeInterstitialTimer(false);
    }

    /// <summary>Whoever still waits is told, or everything would stay locked in the next scene.</summary>
    public void OnDestroy()
    {
        Leave();
        _rewarded.OnCompleted(false);
    }

    public void OnNetworkStateChanged(bool available)
    {
        // A second chance for a service that could not start without a network. Before Init there
        // is nothing to retry, as Init starts it itself.
        if (_isInitialized && available && !Ads.Started)
            InitializeAdSdk();
    }

    public void Save()
    {
        if (IsSavingBlockedByTutorial)
            return;
        _savedTickets.Save(_tickets);
        _savedVipTickets.Save(_vipTickets);
    }

    public void Reset() { }

    public void FullReset()
    {
        _viewsSinceHint.Save(0);
        _watched.Save(0);
        _isFirstHintShown.Save(false);
        _isPayer.Save(false);
        // The count in memory is zeroed along with the saved one, or the next Save would write the
        // old tickets back.
        _savedTickets.Save(_tickets = 0);
        _savedVipTickets.Save(_vipTickets = 0);
    }

    public void ShowRewardedAd(AdInfo adInfo, Action<AdWatchResult> callback)
    {
        // The order of the checks decides the answer: a member of the club gets the reward even
        // without a network. Each refusal calls back at once, and a busy controller does so
        // without an error panel, leaving the running request untouched.
        if (!AdsEnabled)
        {
            LastAdShown = GameTime.Now;
            callback(AdWatchResult.SkippedWitVipClub);
        }
        else if (Device.Current.Network.Reach == Reach.None)
            Refuse(callback, ErrorPanelBase.ErrorType.NoNetwork);
        else if (IsBusy)
        {
            Log.Notice("Rewarded already activated");
            callback(AdWatchResult.NotWatched);
        }
        else if (!Ads.Started)
        {
            Log.Notice("Advertisements have not started yet");
            Refuse(callback, ErrorPanelBase.ErrorType.NoAd);
        }
        else
            Request(adInfo, callback);
    }

    public void AddTickets(
        string actionGroup,
        string actionName,
        string objectName,
        int ticketsCount,
        string actionBy,
        bool sendAnalytics = true
    )
    {
        _tickets += ticketsCount;
        if (!IsSavingBlockedByTutorial)
            _savedTickets.Save(_tickets);
        if (sendAnalytics)
            _stats.OnAdsTickets("get", actionGroup, actionName, objectName, ticketsCount, actionBy);
        _ticketsChanged.Raise();
    }

    /// <summary>Gives the lesson's tickets, which are saved with the next thing that is.</summary>
    public void AddTutorStikers(bool sendAnalytics)
    {
        if (sendAnalytics)
            _stats.OnAdsTickets("get", "", "", "start game", TutorialTickets, "free");
        _tickets += TutorialTickets;
        _ticketsChanged.Raise();
    }

    public void SetVipTickets(int ticketsCount)
    {
        // Replaces the count and does not add to it: with 2 left, a call with 5 gives 5, not 7.
        _vipTickets = ticketsCount;
        if (!IsSavingBlockedByTutorial)
            _savedVipTickets.Save(ticketsCount);
        _stats.OnAdsTickets("get", "", "", "noads", ticketsCount, "cash");
        _ticketsChanged.Raise();
    }

    /// <summary>Takes tickets. Those of the club go first, since they last for a day only.</summary>
    public void RemoveTickets(int count, out bool usedVipCoupon)
    {
        // True even if the club's tickets cover only a part. With 2 of the club and 5 others,
        // taking 3 uses both of the club's and one other, which leaves 0 and 4.
        usedVipCoupon = _vipTickets >= 1;
        int ofClub = usedVipCoupon ? Math.Min(count, _vipTickets) : 0;
        _vipTickets -= ofClub;
        // A shortage stops at zero without being reported, so the caller should compare with
        // TicketCount first.
        _tickets = Math.Max(0, _tickets - (count - ofClub));
        Save();
        _ticketsChanged.Raise();
    }

    public void SendAnalytics(AdInfo adInfo, string isSkip) => _stats.OnAdAction(adInfo, isSkip);

    public void AddOnTicketsCountChanged(Action callback) => _ticketsChanged.Add(callback);

    private void Leave()
    {
        Ads.Noticed.Remove(OnNotice);
        // A replaced controller leaves a second time when it is destroyed. By then Instance is its
        // successor, which must stay.
        if (Instance == this)
            Instance = null;
    }

    private static void Refuse(Action<AdWatchResult>? callback, ErrorPanelBase.ErrorType why)
    {
        ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(why);
        callback?.Invoke(AdWatchResult.NotWatched);
    }

    private void Request(AdInfo adInfo, Action<AdWatchResult> callback)
    {
        Log.Info("Rewarded ad request");
        _rewarded.Info = adInfo;
        // Stored before any loading, because OnNotice shows a loaded video only while a callback
        // is waiting.
        _rewarded.OnCompletedCallback = callback;
        if (!Ads.Ready(BestPaidUnit))
            Ads.Load(BestPaidUnit);
        if (Ads.Ready(BestPaidUnit) || Ads.Ready(RegularUnit))
        {
            ShowRewardedAdImpl();
            return;
        }
        Ads.Load(RegularUnit);
        // With no video ready, either a Loaded notice shows one or this timer calls GiveUp,
        // whichever comes first.
        _rewarded.WaitingCoroutine = _updates?.OnceAfter(_gameData.Default.AdsSettingsData.SlowConnectionTimer, GiveUp);
    }

    private void ShowRewardedAdImpl()
    {
        Log.Info("Rewarded ad showing");
        _stats.OnAdAction(_rewarded.Info, "-");
        // Stops the timer of Request, or GiveUp could refuse a video that is already playing.
        _rewarded.CancelCoroutine();
        _rewarded.IsShowing = true;
        _pause.Pause(true, GamePauseReason.Rewarded);
        // The best paid unit goes first, and the regular one only fills in when that is not ready.
        Ads.Show(Ads.Ready(BestPaidUnit) ? BestPaidUnit : RegularUnit);
        int views = _viewsSinceHint.Value + 1;
        // Counts videos shown, not those watched to the end. At first a stored 4 makes 5, which
        // sets the hint and returns the count to 0; after that it takes a stored 9. The test is
        // for equality, so lowering a limit could leave a saved count above it that never matches.
        _rewarded.ShowNoAdsAfter = views == (_isFirstHintShown.Value ? HintAfter : FirstHintAfter);
        _viewsSinceHint.Save(_rewarded.ShowNoAdsAfter ? 0 : views);
        if (_rewarded.ShowNoAdsAfter && !_isFirstHintShown.Value)
            _isFirstHintShown.Save(true);
    }

    private void OnNotice(AdNotice notice)
    {
        if (_interstitial.IsShowing)
        {
            OnInterstitialNotice(notice);
            return;
        }
        switch (notice.News)
        {
            case AdNews.Loaded:
                Log.Info("Rewarded ad loaded");
                // Without a waiting callback the load was made ahead of need, and the video just
                // stays ready.
                if (_rewarded.OnCompletedCallback is not null && !_rewarded.IsShowing)
                    ShowRewardedAdImpl();
                break;
            case AdNews.LoadFailed or AdNews.DisplayFailed:
                Log.Notice("Failed to load rewarded ad, error code: " + notice.Error);
                Log.Notice("Fail simple " + _rewarded.IsShowing);
                // A failure matters to the player only if a request is waiting or the video on
                // screen could not be displayed. A failed load in the background ends here with
                // the log.
                if (_rewarded.WaitingCoroutine is null && !(_rewarded.IsShowing && notice.News == AdNews.DisplayFailed))
                    break;
                ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(ErrorPanelBase.ErrorType.NoAd);
                AfterRewarded(false);
                break;
            case AdNews.Rewarded:
                AfterRewarded(true);
                break;
            case AdNews.Hidden:
                // Closing a video counts as not watched only if no earlier notice has already
                // ended it.
                if (_rewarded.IsShowing)
                    AfterRewarded(false);
                break;
        }
    }

    private void AfterRewarded(bool watched)
    {
        Log.Info("Rewarded ad after");
        LastAdShown = GameTime.Now;
        _rewarded.CancelCoroutine();
        // The asker gets the result while the game is still paused. Only then does the game go on
        // and both units load for the next request.
        _rewarded.OnCompleted(watched);
        _pause.Pause(false, GamePauseReason.Rewarded);
        Ads.Load(RegularUnit);
        Ads.Load(BestPaidUnit);
        OnRewardShowed.Tell(watched);
        if (!watched)
            return;
        _watched.Save(_watched.Value + 1);
        Log.Info("Ads total showed " + _watched.Value);
    }

    private void GiveUp()
    {
        // Taken out before Clear, and called only after the state is empty, so that the asker may
        // request another video from inside the callback.
        var callback = _rewarded.OnCompletedCallback;
        _rewarded.Clear();
        _rewarded.WaitingCoroutine = null;
        Refuse(callback, ErrorPanelBase.ErrorType.AdLoadingTooSlow);
        Ads.Load(RegularUnit);
    }
}
