/*
 * Propose decides whether the welcome dialog opens; then, with or without it, RunAfter walks the
 * registered slots one by one. The stored visit time is the base from which an absence is
 * measured, so Save holds it back until Propose has run and while the dialog is open. Absences
 * that come before the queue has ended can collect in _unpaid, and its end proposes again to pay
 * them. GetControllers, AcquireDatabase and AcquireGameData must run before Init, which reads what
 * they set.
 */
using Engine;

namespace Game;

/// <summary>
/// What was earned while nobody looked, and the windows that follow one another at the start of a session.
/// </summary>
public sealed partial class WelcomeRewardController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IOnVIPStateChange,
        IWelcomeReward,
        IOfflineManagerOffer,
        ILastVisitTime
{
    /// <summary>
    /// Slots must be numbered from 0: RunAfter skips each slot that is not above the given
    /// priority, so one at -1 or below would never run.
    /// </summary>
    private const int BeforeAllSlots = -1;

    private readonly SortedDictionary<int, Action<bool, Action>> _onTakenOrSkippedCallbackMap = [];
    private readonly Signal _onOpenWindow = new();
    private bool _welcomeOfferShowedFirstTime;
    private bool _hasProposed;
    private DbValue<GameTimestamp?> _lastVisitTime = null!;
    private DbValue<bool> _isManagerBought = null!;
    private DbValue<bool> _alwaysOpen = null!;
    private BasicGameData.OfflineIncome _offline = new();
    private IGetController _controllers = null!;
    private IVipClub _vipClub = null!;
    private WelcomeDialogPanel? _dialog;

    public event Action<bool>? OnManagerBoughtStateChange;

    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsWelcomeRewardApproved { get; private set; }
    public bool IsWelcomeDialogTakenOrSkipped { get; private set; }
    public double PassiveIncomeMod1 => _offline.MinimumAbsentTimeInSec;
    public int TimeLimitInMinutes =>
        IsManagerActive ? _offline.OfflineIncomeMaximumTimeWithManager : _offline.OfflineIncomeTimeLimitMin;
    public bool IsManagerActive => _isManagerBought.Value;
    private bool IsInLesson =>
        Get<ITutorialController>() is { IsTutorialInProgress: true } or { IsPrestigeIntroFinished: false };
    public int OfflineTimer => TimeLimitInMinutes;
    public GameTimestamp LastVisitTime => _lastVisitTime.Value ?? GameTime.Now;

    public void GetControllers(IGetController getHolder)
    {
        _controllers = getHolder;
        _vipClub = getHolder.Require<IVipClub>();
        _dialog = ViewHolder.GetView<WelcomeDialogPanel>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _lastVisitTime = new(db, "LastVisitTime");
        _isManagerBought = new(db, "IsManagerBought-1");
        _alwaysOpen = new(db, "AlwaysOpen");
        _owedReward = new(db, "WelcomeRewardOwed");
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _offline = ((BasicGameDataContainer)container).Default.OfflineIncomeData;

    public void Init()
    {
        _dialog?.SetMultiplyCallBacks(RewardedMultiply, HardMultiply);
        // Payment hangs on the closing, not on a button; AcceptBonus ignores a closing whose
        // reward has already been taken.
        _dialog?.SetOnCloseCallBack(AcceptBonus);
        _dialog?.SetX3Price(_offline.HardTriplePrice, interactable: true);
        if (ViewHolder.GetView<VipClubOfferWindow>() is { } club)
            _dialog?.SetOpenVipClubCallback(club.Activate);
        RefreshManager();
        OnVIPStateChange();
    }

    /// <summary>
    /// The visit time stays as it is while an absence is still to be measured or its dialog is open. One that waits for
    /// the dialog is kept before it.
    /// </summary>
    public void Save()
    {
        if (!_hasProposed || GameController.IsCheckingAbsence)
            return;

        _lastSeen = GameTime.Now;
        // An open dialog is still unpaid: with the old time kept, a kill at this point leaves the
        // absence to be measured again at the next start.
        if (_dialog is not { Activated: true })
            SaveVisit();
    }

    public void Reset() => _lastVisitTime.Reset();

    public void FullReset()
    {
        Reset();
        _isManagerBought.Reset();
        _alwaysOpen.Reset();
        _owedReward.Reset();
    }

    /// <summary>The player is back: his welcome, and whatever else waited for him, follows.</summary>
    public void Propose(bool resumeFromPause)
    {
        IsWelcomeRewardApproved = false;
        if (_dialog is null)
            return;
        // Away again while the dialog is open or before the first queue has ended: the time is
        // only added up, as a second queue must not start beside the first.
        if (_dialog.Activated || resumeFromPause && !_welcomeOfferShowedFirstTime)
        {
            RememberAbsence();
            return;
        }

        _hasProposed = true;
        // Must come before TryOpen: with coins still owed the new reward would not count as open,
        // and AcceptBonus would erase them unpaid.
        PayWhatIsOwed();
        if (ReasonToSkip(resumeFromPause) is { } reason)
        {
            Log.Info("  Propose welcome reward skipped\n  " + reason);
            // Left above 0, it would make the end of the queue propose again, only to be skipped
            // for the same reason.
            _unpaid = 0;
            RunAfter(BeforeAllSlots);
        }
        else if (!TryOpen(resumeFromPause))
            RunAfter(BeforeAllSlots);
        Save();
    }

    public void SetOnTakenOrSkipped(int priority, Action<bool, Action> callback)
    {
        if (!_onTakenOrSkippedCallbackMap.TryAdd(priority, callback))
            throw new InvalidOperationException("Callback at slot " + priority + " is already registered");
    }

    public void SetOnOpenCallBack(Action callback) => _onOpenWindow.Add(callback);

    public void EnableManager() => SetManager(true);

    public void CancelManager() => SetManager(false);

    /// <summary>It ends where an absence begins that is still to be measured.</summary>
    private void SaveVisit()
    {
        var end = GameController.IsCheckingAbsence && _lastSeen is { } seen ? seen : GameTime.Now;
        // Dating the visit back keeps the waiting seconds: with 600 unpaid, a save at 12:00 stores
        // 11:50.
        _lastVisitTime.Save(end.AddTicks(-_unpaid * TimeSpan.TicksPerSecond));
    }

    private void SetManager(bool isBought)
    {
        // Saved first, since RefreshManager reads the stored flag: it decides the time limit and
        // so the coins of an open reward.
        _isManagerBought.Save(isBought);
        OnManagerBoughtStateChange.Tell(isBought);
        RefreshManager();
    }

    private string? ReasonToSkip(bool resumeFromPause)
    {
        if (IsInLesson)
            return "Tutorial in progress ";
        if (Get<IPrestige>().IsFinishPrestigePanelActive)
            return "Finish prestige panel is active ";
        if (_alwaysOpen.Value)
            return null;
        if (_welcomeOfferShowedFirstTime && !resumeFromPause)
            return "Resume from pause: False";

        long absence = Absence();
        return absence < _offline.MinimumAbsentTimeInSec ? "Absent time (sec): " + absence : null;
    }

    /// <summary>Each slot calls for the next one when it has had its turn.</summary>
    private void RunAfter(int priority)
    {
        IsWelcomeDialogTakenOrSkipped = true;
        if (priority == BeforeAllSlots)
            StartupWindow.BeginPass();
        // Only the first slot above the priority runs: of 0, 5 and 10, RunAfter(5) calls 10. A
        // slot that never calls its continuation stops the queue.
        foreach (var (slot, callback) in _onTakenOrSkippedCallbackMap)
        {
            if (slot <= priority)
                continue;
            callback(!_welcomeOfferShowedFirstTime, () => RunAfter(slot));
            return;
        }
        _welcomeOfferShowedFirstTime = true;
        IsWelcomeRewardApproved = false;
        if (_unpaid <= 0)
            return;

        // Stores now minus the unpaid seconds, so that the Propose below measures just those. The
        // flag set above keeps it from being put off as a return during the first pass.
        SaveVisit();
        Propose(resumeFromPause: true);
    }

    private T Get<T>()
        where T : class => _controllers.Require<T>();
}
