using Engine;

namespace Game;

/// <summary>
/// The life of a session: its launch, the reasons for which it is paused, and the fresh start after a long absence.
/// </summary>
public sealed class GameController
    : IInit,
        IGetControllers,
        IDatabaseUser,
        IGameDataConsumer,
        ISavable,
        IPause,
        IGamePaused,
        IFullReset
{
    private const float SyncLimit = 0.5f;
    private const long Endless = 10_000_000; // seconds

    // They outlive a reload of the town, which begins with them.
    private static readonly List<GamePauseReason> LeftReasons = [];
    private static GameTimestamp? LastSavedTimeValue;

    private IWelcomeReward _welcomeReward = null!;
    private IAnalyticsController _stats = null!;
    private IDataBase _databaseController = null!;
    private DbValue<bool> _firstCityEnter = null!;
    private DbValue<bool> _firstGameEnter = null!;
    private DbValue<GameTimestamp?> _lastExitTime = null!;
    private BasicGameDataContainer _basicData = null!;

    static GameController() =>
        Host.Fresh(() =>
        {
            LeftReasons.Clear();
            LastSavedTimeValue = null;
            ReloadingGame = false;
            IsCheckingAbsence = false;
        });

    public GameController() => LastSavedTimeValue = GameTime.Now;

    /// <summary>True from the start of a reload until the new session is launched.</summary>
    public static bool ReloadingGame { get; private set; }

    /// <summary>
    /// True from a return until its absence is measured. That waits for the time servers, and before them for the film
    /// or the store's sheet that he left behind.
    /// </summary>
    public static bool IsCheckingAbsence { get; private set; }

    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsPaused => LeftReasons.Count > 0;

    /// <summary>Starts the town anew from what is saved.</summary>
    public static void ReloadScene()
    {
        if (ReloadingGame)
            return;
        Log.Info("Scene reload called");
        CompositionRoot.GameLoaded = false; // the old town hears nothing more
        ReloadingGame = true;
        ViewHolder.Reset();
        BaseButton.Reset();
        LocalizationController.Reset();
        LoadCanvas.ChangeToScene(1, null);
    }

    public void GetControllers(IGetController getHolder)
    {
        _stats = getHolder.Require<IAnalyticsController>();
        _welcomeReward = getHolder.Require<IWelcomeReward>();
        _databaseController = getHolder.Require<IDataBase>();
        ViewHolder.GetView<OpenSettingsButton>()?.onClick.Add(() => ViewHolder.GetView<SettingsWindow>()?.Activate());
    }

    public void AcquireDatabase(IDataBase db)
    {
        _firstCityEnter = new(db, "firstCityEnter", true);
        _firstGameEnter = new(db, "firstGameEnter", true);
        _lastExitTime = new(db, "_lastVisitSavedTime");
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _basicData = (BasicGameDataContainer)container;

    public void Init() =>
        GameTime.TrySyncTime(
            SyncLimit,
            () =>
            {
                try
                {
                    LaunchGame();
                }
                catch (Exception failure)
                {
                    Log.Exception(failure);
                    ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(ErrorPanelBase.ErrorType.ErrorOnLoading);
                }
                if (_firstGameEnter.Value)
                {
                    _firstGameEnter.Save(false);
                    _stats.OnFirstOpen();
                }
                ReloadingGame = false;
            }
        );

    public void Pause(bool pauseStatus, GamePauseReason reason)
    {
        if (pauseStatus)
        {
            if (!LeftReasons.Contains(reason))
                LeftReasons.Add(reason);
            LastSavedTimeValue = GameTime.Now;
            return;
        }
        if (!LeftReasons.Remove(reason))
        {
            Log.Notice($"GameController no longer contains {reason} as a left reason, return");
            return;
        }
        IsCheckingAbsence |= reason == GamePauseReason.LeaveApp;
        if (LeftReasons.Count > 0)
            return;
        bool wasAway = IsCheckingAbsence;
        var limits = _basicData.Default.SaveStateData;
        long limit = reason switch
        {
            GamePauseReason.Shopping => long.MaxValue,
            GamePauseReason.Rewarded => limits.ReloadTimerRewardInSec,
            _ => limits.ReloadTimerInSec,
        };
        IsCheckingAbsence = true;
        GameTime.TrySyncTime(SyncLimit, () => CheckAbsence(reason, limit, wasAway));
    }

    public void Save() => _lastExitTime.Save(GameTime.Now);

    public void Reset() => _firstCityEnter.Save(true);

    public void FullReset()
    {
        _firstCityEnter.Reset();
        _firstGameEnter.Reset();
        _lastExitTime.Reset();
    }

    private void LaunchGame()
    {
        AudioController.RestoreSoundsOnGameStart();
        _stats.Initialize();
        _stats.OnGameLaunch();
        _stats.OnNewSession();
        _welcomeReward.Propose(false);
        if (_firstCityEnter.Value)
            _firstCityEnter.Save(false);
    }

    /// <summary>
    /// Who was away too long finds the town started anew; who only left the game for a while is welcomed back.
    /// </summary>
    private void CheckAbsence(GamePauseReason reason, long limit, bool wasAway)
    {
        GameTime.Cache(); // the last tick may lie before the absence
        IsCheckingAbsence = false;
        long away;
        if (Device.Current.Network.Reach != Reach.None)
        {
            var now = GameTime.Now;
            away = LastSavedTimeValue!.SecondsUntil(now);
            LastSavedTimeValue = now;
        }
        else
            away = (OSTime.Ticks - LastSavedTimeValue!.OSStartCreationTime) / TimeSpan.TicksPerSecond;
        string most = limit >= Endless ? "Infinite" : limit.ToString(System.Globalization.CultureInfo.InvariantCulture);
        Log.Info(
            $"Game paused: {false}\n  Reason: {reason}\n  time: {away} / {most} sec\n Internet reachability: {Device.Current.Network.Reach}"
        );
        if (away > limit)
        {
            LeftReasons.Clear();
            _databaseController.Flush();
            ReloadScene();
        }
        else if (wasAway)
            _welcomeReward.Propose(true);
    }
}
