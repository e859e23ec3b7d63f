namespace Game;

/// <summary>How the player got past an advertisement.</summary>
public enum AdWatchResult : byte
{
    NotWatched,
    Watched,
    SkippedWithCoupon,
    SkippedWitVipClub,
}

/// <summary>One request for an advertisement; the texts are reported.</summary>
public sealed record AdInfo(
    AdInfo.AdType Type,
    string ActionGroup,
    string ActionName,
    string ObjectName,
    string Detail_1 = "",
    bool AdTypeRequired = false,
    string Coefficient = ""
)
{
    public enum AdType
    {
        Rewarded,
        Interstitial,
    }
}

public interface IInterstitialAd
{
    void SetInterstitialTimer();
    void PauseInterstitialTimer();
    void ResumeInterstitialTimer(bool fromTutorial);
}

public interface IPayer
{
    bool IsPayer { get; set; }
}

public interface IAdController : IInterstitialAd, IPayer
{
    void ShowInterstitialAd(AdInfo? adInfo, Action? callback, Action? invokeOnStart, bool overrideShowCondition);
    void ShowRewardedAd(AdInfo adInfo, Action<AdWatchResult> callback);
    GameTimestamp? LastAdShown { get; set; }
    bool WatchingAd { get; }

    /// <summary>Tells whether a video was watched.</summary>
    event Action<bool> OnRewardShowed;
}

/// <summary>Tickets that stand for an advertisement.</summary>
public interface IAdSkipTickets
{
    int TicketCount { get; }

    /// <summary>Those that the club has lent for the day, which are among them.</summary>
    int VipTicketCount { get; }
    void AddTickets(
        string actionGroup,
        string actionName,
        string objectName,
        int ticketsCount,
        string actionBy,
        bool sendAnalytics = true
    );
    void SendAnalytics(AdInfo adInfo, string isSkip);
    void RemoveTickets(int count, out bool usedVipCoupon);
    void AddOnTicketsCountChanged(Action callback);
    void ShowRewardedAd(AdInfo adInfo, Action<AdWatchResult> callback);
    void AddTutorStikers(bool sendAnalytics);
    void SetVipTickets(int ticketsCount);
}
