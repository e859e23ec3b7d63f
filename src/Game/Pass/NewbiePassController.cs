/*
 * Turns the rows of the tables into mission and reward objects, lays the saved state over them and
 * hands the same objects to the windows. Init relies on the controllers, the views, the database
 * values and the game data being there already. From then on the objects hold the current state,
 * and the two snapshots in the database are written from them as a whole. How much Init wakes
 * depends on the event state: once the offer after the week is closed or over, only the progress
 * is loaded.
 */
using Engine;

namespace Game;

/// <summary>Seven days of small goals for new players. This file: what it is made of, its start and its saving.</summary>
public sealed partial class NewbiePassController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IHardCurrencySpentListener,
        ITruckPartsCurrencySpentListener,
        IManagerPointsSpentListener,
        ITutorialControl,
        INewbiePassOffer
{
    public const int MaxDays = 7;

    /// <summary>Outlives a reload of the scene: the windows of the start come once in a run of the program.</summary>
    private static bool IsFirstSession = true;

    /// <summary>
    /// The three mission dictionaries share the same NewBieTask objects, so progress made through
    /// one is seen through the others. Ids must be unique over the whole week, because the snapshot
    /// is keyed by them.
    /// </summary>
    private readonly Dictionary<int, NewBieTask> _missionsByIdData = [];
    private readonly Dictionary<TaskType, List<NewBieTask>> _missionsByType = [];
    private readonly Dictionary<int, List<NewBieTask>> _missionsByDay = [];
    /// <summary>
    /// PassTrack looks rewards up by place + 1, so the numbers have to run from 1 without a gap for
    /// as many cells as a track has.
    /// </summary>
    private readonly Dictionary<int, PassRewardState> _passRewardById = [];

    private IPrestige _prestige = null!;
    private ITutorialController _tutorial = null!;
    private ICarRaceController _race = null!;
    private IManagerController _managers = null!;
    private IWelcomeReward _welcome = null!;
    private IOrdersController _orders = null!;
    private IGarageController _garage = null!;
    private ITruckTactics _tactics = null!;
    private IPlayerTasks _playerTasks = null!;
    private IFactoryController _factories = null!;
    private ILootboxes _lootboxes = null!;
    private IGarageLootboxes _garageLootboxes = null!;
    private IHardCurrency _hardCurrency = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private ITacticsCouponsCurrency _coupons = null!;
    private IAnalyticsController _analytics = null!;
    private ICardInventory _cards = null!;
    private IUpdateSubscription _updates = null!;
    private NewbiePassDataContainer _data = null!;

    private NewbiePassWindow? _window;
    private NewbiePassEndPopUp? _endPopUp;
    private NewbieOffer? _offerWindow;
    private OpenNewbiePassPanelButton? _passButton;
    private OpenNewbieOffer? _offerButton;
    private ShopWindow? _shopWindow;
    private RewardEffectContainer? _effects;

    private DbValue<GameTimestamp?> _eventEndTime = null!;
    private DbValue<GameTimestamp?> _lastVisitDay = null!;
    private DbValue<GameTimestamp?> _eventStarted = null!;
    private DbValue<GameTimestamp?> _newbieOfferTimer = null!;
    private DbValue<int> _eventPoints = null!;
    private DbValue<NewbiePassSnap?> _newbiePassSnap = null!;
    private DbValue<PassRewardsStateSnap?> _passRewardTaken = null!;
    private DbValue<EventState> _eventState = null!;
    private DbValue<int> _openedDays = null!;
    private DbValue<int> _daysEntered = null!;
    private DbValue<bool> _offerClosed = null!;

    static NewbiePassController() => Host.Fresh(static () => IsFirstSession = true);

    [StoredAs("Controllers.NewbiePassController+EventState")]
    public enum EventState
    {
        Inactive,
        Active,
        Finished,
    }

    /// <summary>
    /// AcquireGameData casts to this same type, so the two must change together.
    /// </summary>
    public Type ContainerType => typeof(NewbiePassDataContainer);
    public EventState State => _eventState.Value;
    public int Points => _eventPoints.Value;
    public IReadOnlyCollection<NewBieTask> Missions => _missionsByIdData.Values;

    /// <summary>In the order of the track.</summary>
    public IReadOnlyCollection<PassRewardState> Rewards => _passRewardById.Values;

    public void GetControllers(IGetController getHolder)
    {
        _prestige = getHolder.Require<IPrestige>();
        _tutorial = getHolder.Require<ITutorialController>();
        _race = getHolder.Require<ICarRaceController>();
        _managers = getHolder.Require<IManagerController>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _orders = getHolder.Require<IOrdersController>();
        _garage = getHolder.Require<IGarageController>();
        _tactics = getHolder.Require<ITruckTactics>();
        _playerTasks = getHolder.Require<IPlayerTasks>();
        _factories = getHolder.Require<IFactoryController>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _garageLootboxes = getHolder.Require<IGarageLootboxes>();
        _hardCurrency = getHolder.Require<IHardCurrency>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _coupons = getHolder.Require<ITacticsCouponsCurrency>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _cards = getHolder.Require<ICardInventory>();

        // A view is found once it has registered with ViewHolder, as NewbiePassEndPopUp does in
        // its Initialize. One that is missing stays null, and the calls below pass over it.
        _window = ViewHolder.GetView<NewbiePassWindow>();
        _endPopUp = ViewHolder.GetView<NewbiePassEndPopUp>();
        _offerWindow = ViewHolder.GetView<NewbieOffer>();
        _passButton = ViewHolder.GetView<OpenNewbiePassPanelButton>();
        _offerButton = ViewHolder.GetView<OpenNewbieOffer>();
        _shopWindow = ViewHolder.GetView<ShopWindow>();
        _effects = ViewHolder.GetView<RewardEffectContainer>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _eventEndTime = new(db, "NewbiePassTimer");
        _lastVisitDay = new(db, "NewbieLastVisitDay");
        _eventStarted = new(db, "NewbieEventStarted");
        _newbieOfferTimer = new(db, "NewbieOfferTimer");
        _eventPoints = new(db, "NewbiePassPoints");
        _newbiePassSnap = new(db, "NewbiePassSnap");
        _passRewardTaken = new(db, "PassRewardTaken");
        _eventState = new(db, "EventStateNewBiePass");
        // Both day counters begin at 1, not 0, since the first day counts from the start.
        _openedDays = new(db, "OpenedDays", 1);
        _daysEntered = new(db, "DaysEntered", 1);
        _offerClosed = new(db, "OfferClosed");
    }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _data = (NewbiePassDataContainer)container;
        foreach (var day in _data.NewbiePassTaskData)
        {
            // Expects one row for a day: a second row would replace this list, while the missions
            // of the first stayed in the other two dictionaries.
            _missionsByDay[day.Day] = [.. day.Missions.Select(row => new NewBieTask(day.Day, row))];
            foreach (var mission in _missionsByDay[day.Day])
            {
                _missionsByIdData[mission.Id] = mission;
                // Leaves a list that is already there, so missions of one type gather over the
                // days: one on day 1 and one on day 3 end up in the same list of two.
                _missionsByType.TryAdd(mission.Type, []);
                _missionsByType[mission.Type].Add(mission);
            }
        }

        // The order of the rows becomes the order of Rewards, as nothing is ever removed from the
        // dictionary.
        foreach (var row in _data.NewbiePassRewards)
            _passRewardById[row.Number] = new(row);
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        GameTime.Cache();
        _eventStarted.Limit(0);
        _lastVisitDay.Limit(0);
        // The tables give hours and the limit is in seconds: 168 hours become 168 * 3600 = 604800.
        // This needs _data, so the game data must have come before Init.
        _eventEndTime.Limit(_data.NewbiePassData.TimerHours * TimeFormatter.HOUR);
        _newbieOfferTimer.Limit(_data.NewbiePassOfferData.Timer * TimeFormatter.HOUR);
        // Hidden before the return below, so that a finished offer leaves no button standing.
        DisableUIElements();
        LoadProgress(); // also when all is over: a late answer of the store asks which rewards were never reached
        // Nothing is bound or observed after this return; the objects only answer questions about
        // the saved state.
        if (State == EventState.Finished && (_offerClosed.Value || HasPassed(_newbieOfferTimer.Value)))
            return;

        BindViews();
        // Has to follow BindViews, which gives the offer window its rewards and its data.
        if (State == EventState.Finished && _newbieOfferTimer.Value is not null)
            ShowOffer();
        if (IsRunning)
        {
            _passButton?.EnableOffer();
            OpenDays();
            ShowTimeLeft();
        }

        // Comes after LoadProgress, which would otherwise overwrite whatever an observer had
        // already counted.
        BindingTasksObservers();
        CheckDayBlocks();
        SetProgress();
        _nextDay = NextMidnight();
        CheckAnyMissionCanClaimed();
        CheckCanClaimReward();
    }

    /// <summary>
    /// Leaving notes the visit, and coming back checks the days again, as midnight may have passed
    /// in between. The reason makes no difference.
    /// </summary>
    public void Pause(bool pauseStatus, GamePauseReason reason)
    {
        if (pauseStatus)
            NoteVisit();
        else
            CheckDayBlocks();
    }

    public void Save()
    {
        SaveProgress();
        SaveRewards();
        NoteVisit();
    }

    public void Reset() { }

    public void FullReset()
    {
        _eventPoints.Reset();
        _eventEndTime.Reset();
        _eventStarted.Reset();
        _lastVisitDay.Reset();
        _eventState.Reset();
        _openedDays.Reset();
        _offerClosed.Reset();
        _newbieOfferTimer.Reset();
        _daysEntered.Save(1);

        // A save before the scene is reloaded must not bring the old week back.
        foreach (var mission in Missions)
        {
            mission.Progress = 0;
            mission.State = TaskState.Blocked;
        }
        // Active is the start value of a reward, whereas a mission goes back to Blocked. The
        // setter also redraws the cells that are bound to the reward.
        foreach (var reward in Rewards)
            reward.State = TaskState.Active;
        // The snapshots are cleared after the loops, because a changed mission is saved through
        // its callback and would fill an emptied snapshot again.
        _newbiePassSnap.Reset();
        _passRewardTaken.Reset();
        IsFirstSession = true;
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    /// <summary>
    /// Meant to run once for a set of views: the click handlers and the claim callback are added,
    /// not replaced, so a second run would make one click act twice.
    /// </summary>
    private void BindViews()
    {
        // Must come before InitRewards, which passes on the claim action stored here; the other
        // way round the cells would get no action for their buttons.
        _window?.Initialize(_missionsByDay, ClaimMission, ClaimReward);
        _window?.InitRewards(_passRewardById);
        _passButton?.SetOnClickAction(ActivateWindow);
        _endPopUp?.InitRewards(_passRewardById);
        _endPopUp?.SetClaimCallback(GiveAllRewardImpl);
        // The shop and the side button only open this window, so without it they are given nothing
        // to call.
        if (_offerWindow is null)
            return;

        _offerWindow.InitRewards(_passRewardById);
        _offerWindow.SetData(OfferData);
        _shopWindow?.SetOpenNewbieOfferCallback(_offerWindow.Activate);
        _offerButton?.Button.Clicked.Add(_offerWindow.Activate);
    }

    private void DisableUIElements()
    {
        _passButton?.DisableOffer();
        _offerButton?.DisableOffer();
        _shopWindow?.EnableNewbiePassOffer(false);
    }

    /// <summary>What the tables no longer have is ignored. From now on each change of a mission is saved.</summary>
    private void LoadProgress()
    {
        // The key is the mission's id, although the property is called MissionsByDay. With nothing
        // saved the loop runs over an empty collection and the missions keep their start values.
        foreach (var (id, saved) in _newbiePassSnap.Value?.MissionsByDay ?? [])
        {
            if (!_missionsByIdData.TryGetValue(id, out var mission))
                continue;
            mission.Progress = saved.Progress;
            mission.State = saved.State;
        }
        // Attached only after the loop, so that restoring one mission can't save a snapshot in
        // which the others still have their start values.
        foreach (var mission in Missions)
            mission.SetOnStateChangedCallback(MissionStateChanged);

        foreach (var (number, saved) in _passRewardTaken.Value?.PassRewardState ?? [])
            _passRewardById.GetValueOrDefault(number)?.State = saved.State;
    }

    /// <summary>
    /// Built anew from memory each time, so the ids that LoadProgress ignored drop out of the save
    /// here.
    /// </summary>
    private void SaveProgress() =>
        _newbiePassSnap.Save(
            new()
            {
                MissionsByDay = Missions.ToDictionary(
                    mission => mission.Id,
                    mission => new TaskProgress { Progress = mission.Progress, State = mission.State }
                ),
            }
        );

    private void SaveRewards() =>
        _passRewardTaken.Save(
            new()
            {
                PassRewardState = Rewards.ToDictionary(
                    reward => reward.Id,
                    reward => new PassRewardStateSnap { Id = reward.Id, State = reward.State }
                ),
            }
        );
}
