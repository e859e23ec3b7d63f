namespace Game;

/// <summary>
/// What was earned while nobody looked, and the row of windows that follows at the start of a session.
/// </summary>
public interface IWelcomeReward
{
    void Propose(bool resumeFromPause);

    /// <summary>
    /// Slots run in ascending order, each with whether this is the first time and with the call that goes on to the
    /// next.
    /// </summary>
    void SetOnTakenOrSkipped(int priority, Action<bool, Action> callback);
    bool IsWelcomeRewardApproved { get; }
    double PassiveIncomeMod1 { get; }
    int TimeLimitInMinutes { get; }
    bool IsWelcomeDialogTakenOrSkipped { get; }
    void SetOnOpenCallBack(Action callback);
}

public interface IOfflineManagerOffer
{
    bool IsManagerActive { get; }

    /// <summary>Minutes of absence that are paid.</summary>
    int OfflineTimer { get; }
    void EnableManager();
    void CancelManager();
    event Action<bool> OnManagerBoughtStateChange;
}

public interface ILastVisitTime
{
    GameTimestamp LastVisitTime { get; }
}
