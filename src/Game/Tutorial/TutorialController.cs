/*
 * Runs the tutorial as a sequence of lessons, one after another, and keeps the list of those done.
 * Init needs the fields filled by GetControllers, AcquireGameData and ReceiveSubscriberObject, so
 * those three come first. Lessons then begin from two slots of the welcome queue: OnIntroSlot for
 * the town's intro and OnSceneStartSlot for the rest. StartTutorialStep makes a lesson current,
 * Tick drives it, and the lesson reports back through the EndStep and MarkCompleted delegates of
 * its StepContext. Both EndTutorialStep and CancelTutorialStart finish in GoOnAfter, which chooses
 * the next lesson from _stepQueue and _finishedSteps.
 */
using Engine;

namespace Game;

/// <summary>Decides which lesson runs, and remembers which are finished. At most one runs at a time.</summary>
public sealed partial class TutorialController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IStorageWorkListener,
        ISoftCurrencyChangedListener,
        ITutorialControl,
        ITutorialController
{
    private const string FirstFieldId = "BaseField1";
    private const string SecondFieldId = "BaseField2";
    private const string FirstStationId = "BaseLowStation1";
    private const int IntroSlot = 3;
    private const int SceneStartSlot = 14;
    private const float CheckPeriod = 1; // seconds

    /// <summary>
    /// The order here is the order of play, since SetNextStep takes the first entry that is not
    /// finished: with IntroNew and Fields done, Water is next.
    /// </summary>
    private readonly List<TutorialStep> _stepQueue =
    [
        TutorialStep.IntroNew,
        TutorialStep.Fields,
        TutorialStep.Water,
        TutorialStep.Stock,
        TutorialStep.Secfield,
        TutorialStep.Station,
        TutorialStep.GlobalMap,
    ];
    private readonly List<TutorialStep> _finishedSteps = [];
    /// <summary>
    /// Filled in Init for the lessons that end in a purchase. A step missing here is never started
    /// by a change of money.
    /// </summary>
    private readonly Dictionary<TutorialStep, FactoryToBuildViaTutorData> _factoryToBuildDataByStepMap = [];
    private IGetController _controllers = null!;
    private IFactoryController _factories = null!;
    private IStorageController _storages = null!;
    private IOrdersController _orders = null!;
    private ICarsController _cars = null!;
    private IPrestige _prestige = null!;
    private IPlayerTasks _tasks = null!;
    private ISoftCurrency _wallet = null!;
    private ICarRaceController _race = null!;
    private IGarageController _garage = null!;
    private ILootboxes _lootboxes = null!;
    private IAnalyticsController _analytics = null!;
    private IUpdateSubscription _subscription = null!;
    private ITutorialControl[] _listeners = [];
    private ITutorialBlockSave[] _blockable = [];
    private TutorialContainer _gameData = null!;

    /// <summary>None in a town without a screen, where no lesson can run.</summary>
    private StepContext? _context;
    /// <summary>
    /// None once nothing in the queue is left to do, because Find then returns the enum's default,
    /// which is None.
    /// </summary>
    private TutorialStep _nextStep;
    /// <summary>
    /// Continues the start-up queue. OnIntroSlot stores it, and GoOnAfter calls it once when the
    /// intro has ended or been cancelled.
    /// </summary>
    private Action? _onIntroFinishedWelcomeWindowCallback;
    /// <summary>
    /// Also serves as the mark that OnWelcome has already run.
    /// </summary>
    private IUpdateCoroutine? _regularCheck;

    /// <summary>The town whose scene this is; 0 until the start-up queue lets lessons begin.</summary>
    private int _startedTown;

    /// <summary>
    /// AcquireGameData casts to this same type, so the two must be changed together.
    /// </summary>
    public Type ContainerType => typeof(TutorialContainer);
    public IStepBehavior? CurrentStep { get; private set; }
    /// <summary>
    /// Narrower than CurrentStep being set: a current step that is not executing gives false here,
    /// while CurrentStepType still names it.
    /// </summary>
    public bool IsTutorialInProgress => CurrentStep is { IsExecuting: true };
    public TutorialStep CurrentStepType => CurrentStep?.StepType ?? TutorialStep.None;
    /// <summary>
    /// A town without an intro counts as having finished it, so nothing waits for one there.
    /// </summary>
    public bool IsPrestigeIntroFinished => Intro == TutorialStep.None || IsTutorialFinished(Intro);

    private int Town => _prestige.CurrentPrestige;
    private TutorialStep Intro => Lessons.IntroOf(Town);

    public bool IsTutorialFinished(TutorialStep step) => _finishedSteps.Contains(step);

    /// <summary>
    /// True as soon as the building's lesson is running, not only after its end, and true for a
    /// building that no lesson covers.
    /// </summary>
    public bool IsFactoryTutorialFinished(string factoryId)
    {
        foreach (var (step, building) in _factoryToBuildDataByStepMap)
        {
            if (building.FactoryId == factoryId)
                return IsTutorialFinished(step) || CurrentStepType == step;
        }
        return true;
    }

    public bool IsOrderTutorialFinished() =>
        Town switch
        {
            1 => IsTutorialFinished(TutorialStep.Reward),
            2 => IsTutorialFinished(TutorialStep.GarageOrderReward),
            _ => true,
        };

    public void GetControllers(IGetController getHolder)
    {
        _controllers = getHolder;
        _factories = getHolder.Require<IFactoryController>();
        _storages = getHolder.Require<IStorageController>();
        _orders = getHolder.Require<IOrdersController>();
        _cars = getHolder.Require<ICarsController>();
        _prestige = getHolder.Require<IPrestige>();
        _tasks = getHolder.Require<IPlayerTasks>();
        _wallet = getHolder.Require<ISoftCurrency>();
        _race = getHolder.Require<ICarRaceController>();
        _garage = getHolder.Require<IGarageController>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _listeners = getHolder.GetControllers<ITutorialControl>();
        _blockable = getHolder.GetControllers<ITutorialBlockSave>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (TutorialContainer)container;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _subscription = subscriptionObject;

    public void Init()
    {
        _context = CreateContext();
        _factoryToBuildDataByStepMap[TutorialStep.Secfield] = new(_wallet, _factories, SecondFieldId);
        _factoryToBuildDataByStepMap[TutorialStep.Station] = new(_wallet, _factories, FirstStationId);
        var welcome = _controllers.Require<IWelcomeReward>();
        // Without a screen the slot is left alone: no intro could run there, so its end would
        // never call goOn and the queue would hang. CreateContext therefore has to come before
        // this test.
        if (!IsPrestigeIntroFinished && _context is not null)
            welcome.SetOnTakenOrSkipped(IntroSlot, OnIntroSlot);
        welcome.SetOnTakenOrSkipped(SceneStartSlot, OnSceneStartSlot);
        WatchFirstField();
        CountResources();
        // The handler stays subscribed after the lesson is finished, which is why OnOrderFinished
        // checks that again.
        if (!IsTutorialFinished(TutorialStep.GarageOrderReward))
            _orders.OrderFinished += OnOrderFinished;
        // Restores the state for a game in which Stock was finished earlier; OnTutorialEnded
        // covers its end during play.
        _context?.PanelHolder.EnableBottomUndershadow(IsTutorialFinished(TutorialStep.Stock));
    }

    public void Tick()
    {
        // The dialogue is ticked even with no current step, so a fade begun by a lesson can run
        // out after that lesson has ended.
        CurrentStep?.Tick();
        _context?.Dialogue.Tick();
    }

    public void OnWorkUpdated(BaseCar car, BaseStorage storage, ResourceData resourceData, StorageWorkType workType) { }

    /// <summary>Whoever waits in a building's window for its price gets its lesson at once, if that has its turn.</summary>
    public void OnSoftCurrencyChanged(double amount)
    {
        if (CurrentStep is null && _factoryToBuildDataByStepMap.TryGetValue(_nextStep, out var building))
        {
            // CheckPurchaseAvailable closes the building's window when it succeeds, so it is asked
            // last, after all the other conditions hold.
            if (!IsTutorialFinished(_nextStep) && building.CheckPurchaseAvailable())
                CheckNextStep();
        }
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Stock)
            _context?.PanelHolder.EnableBottomUndershadow(true);
    }

    public List<TutorialDialogueData> GetTutorialDialogueData(TutorialStep step) =>
        [.. _gameData.TutorDialogueData.Where(row => row.Step == step)];

    public void StartTutorialStep(IStepBehavior step)
    {
        _analytics.OnTutorialStepStart(step.StepType.ToString());
        // Listeners are told before CurrentStep is set, so during this call the controller does
        // not yet report the new lesson as current.
        foreach (var listener in _listeners)
            Log.Guard(listener.OnTutorialStarted, step.StepType);
        if (BlocksSaving(step.StepType))
        {
            foreach (var controller in _blockable)
            {
                // Save first, then block: this writes the state from before the lesson, which is
                // what a game broken off in mid-lesson goes back to.
                controller.Save();
                controller.IsSavingBlockedByTutorial = true;
            }
        }
        // Set before StartStep, because a step that ends at once calls EndTutorialStep, which
        // reads the lesson's type from CurrentStep.
        CurrentStep = step;
        _context?.Indicators.Shield.Active = true;
        step.StartStep();
        Save();
    }

    public void EndTutorialStep()
    {
        // Kept in a local, since CurrentStep is cleared before the last use below.
        var step = CurrentStepType;
        _stepQueue.Remove(step);
        ClearScreen();
        // Listeners hear of the end while the step is still current and, unless
        // MarkCurrentCompleted ran earlier, not yet recorded as finished.
        TellEnded(step);
        UnblockSaving(step);
        RecordFinished(step);
        _analytics.OnTutorialStepEnd(step.ToString());
        // Must be cleared before GoOnAfter, which may start the next lesson at once; clearing it
        // afterwards would wipe out that new lesson.
        CurrentStep = null;
        GoOnAfter(step);
    }

    public void MarkCurrentCompleted()
    {
        // The lesson goes on running after this, but its result is already kept. When it ends,
        // EndTutorialStep goes through the same recording and unblocking again, which adds no
        // second entry.
        RecordFinished(CurrentStepType);
        UnblockSaving(CurrentStepType);
        Save();
    }

    /// <summary>It counts as finished without having run. Listeners hear of its end alone.</summary>
    public void CancelTutorialStart(TutorialStep step)
    {
        if (step == TutorialStep.None)
            return;
        // Recorded before the listeners are told, the reverse of EndTutorialStep, so they already
        // find the step finished. It stays in _stepQueue, where SetNextStep passes over it.
        RecordFinished(step);
        TellEnded(step);
        // Start and end are reported as a pair, so the analytics hold no end without a start.
        _analytics.OnTutorialStepStart(step.ToString());
        _analytics.OnTutorialStepEnd(step.ToString());
        // Needed for a cancelled intro too, as this is what lets the start-up queue go on.
        GoOnAfter(step);
    }

    public void SetNextStep(bool startImmediately)
    {
        _nextStep = _stepQueue.Find(step => !IsTutorialFinished(step));
        if (_nextStep != TutorialStep.None && startImmediately)
            CheckNextStep();
    }

    /// <summary>The lesson that was under way when the game ended begins anew.</summary>
    public void ResumeTutorial()
    {
        if (!TryParse(_unfinishedTutorialSnapshot?.StepId, out var step))
            return;
        // Dropped before anything starts, so the snapshot is acted on only once.
        _unfinishedTutorialSnapshot = null;
        _nextStep = step;
        // A lesson can be both unfinished in the snapshot and finished in the list when
        // MarkCurrentCompleted ran before the game ended. It is not played again; its end is
        // announced and the next one chosen.
        if (IsTutorialFinished(step))
            CancelTutorialStart(step);
        else
            CheckNextStep();
    }

    /// <summary>Whether the lesson can't be taken up half-way, so the town is saved as it was before it.</summary>
    public static bool BlocksSaving(TutorialStep step) =>
        step is TutorialStep.IntroNew or TutorialStep.Fields or TutorialStep.Stock or TutorialStep.Tactic;

    /// <summary>
    /// The dialogue window and the locations decide whether this town has a screen. The other views
    /// are taken for granted once those two exist, so a scene with both must provide them all.
    /// </summary>
    private StepContext? CreateContext()
    {
        if (
            ViewHolder.GetView<TutorialDialogueWindow>() is not { } window
            || ViewHolder.GetView<TutorialLocationsHolder>() is not { } locations
        )
            return null;
        var tuning = _gameData.Default.TutorialData;
        window.SetTimeToFade(tuning.FadeTimer);
        return new()
        {
            Controllers = _controllers,
            Subscription = _subscription,
            PanelHolder = ViewHolder.GetView<PanelHolder>()!,
            Indicators = ViewHolder.GetView<TutorialIndicatorsView>()!,
            LiftLayer = ViewHolder.GetView<TutorialLiftLayer>()!,
            Dialogue = new(window, tuning),
            Locations = locations,
            FlyOver = ViewHolder.GetView<CameraMovePointsView>()!,
            GetDialogueData = GetTutorialDialogueData,
            EndStep = EndTutorialStep,
            MarkCompleted = MarkCurrentCompleted,
        };
    }

    /// <summary>The rest of the start-up queue waits until the town's intro is over.</summary>
    private void OnIntroSlot(bool onStart, Action goOn)
    {
        // The intro may have been finished since Init registered this callback; then the queue is
        // passed on at once.
        if (IsPrestigeIntroFinished)
        {
            goOn();
            return;
        }
        if (!onStart)
            return;
        // From here the queue stands still until GoOnAfter is reached with the intro's step.
        _onIntroFinishedWelcomeWindowCallback = goOn;
        _startedTown = Town;
        if (MayStartStep)
            CheckNextStep();
        else
            _subscription.On(() => MayStartStep, CheckNextStep, once: true); // nothing else would ever ask again
    }

    private void OnSceneStartSlot(bool onStart, Action goOn)
    {
        // Behind a loading screen, the lessons wait until it is gone and its fade is over. The
        // queue itself does not wait, for goOn is called at once in either case.
        if (onStart && LoadCanvas.UsingLoadingScreen && IsPrestigeIntroFinished)
            _subscription.On(
                static () => !LoadCanvas.UsingLoadingScreen && !LoadCanvas.IsFading,
                OnWelcome,
                once: true
            );
        else if (onStart)
            OnWelcome();
        goOn();
    }

    private void OnWelcome()
    {
        // A second call would add another periodic check beside the first.
        if (_regularCheck is not null)
            return;
        _regularCheck = _subscription.Every(CheckPeriod, CheckNextStep);
        _startedTown = Town;
        ResumeTutorial();
        // Resuming may have started a lesson already; choosing another then would break the rule
        // of one at a time.
        if (!IsTutorialInProgress)
            SetNextStep(startImmediately: true);
    }

    private void GoOnAfter(TutorialStep step)
    {
        // After the intro, the next lesson is only chosen, not started, because the rest of the
        // start-up queue has its turn first. After any other lesson, the next may start straight
        // away.
        if (step == Intro && _onIntroFinishedWelcomeWindowCallback is { } goOn)
        {
            // Cleared before the call, so the queue cannot be continued twice.
            _onIntroFinishedWelcomeWindowCallback = null;
            Save();
            SetNextStep(startImmediately: false);
            goOn();
            return;
        }
        SetNextStep(startImmediately: true);
        Save();
    }

    /// <summary>Whatever the script left behind, nothing of it may swallow taps any longer.</summary>
    private void ClearScreen()
    {
        _context?.Indicators.HideTutorialHand();
        _context?.Indicators.Shield.Active = false;
        _context?.LiftLayer.PutBack();
    }

    private void TellEnded(TutorialStep step)
    {
        foreach (var listener in _listeners)
            Log.Guard(listener.OnTutorialEnded, step);
    }

    private void UnblockSaving(TutorialStep step)
    {
        if (!BlocksSaving(step))
            return;
        foreach (var controller in _blockable)
        {
            // The flag is lowered before Save, mirroring StartTutorialStep, so that what the
            // lesson changed can be written.
            controller.IsSavingBlockedByTutorial = false;
            controller.Save();
        }
    }

    private void RecordFinished(TutorialStep step)
    {
        // One step can arrive twice, from MarkCurrentCompleted and then from EndTutorialStep.
        if (!IsTutorialFinished(step))
            _finishedSteps.Add(step);
    }

    /// <summary>Whoever has raised the field by himself needs no lesson on it.</summary>
    private void WatchFirstField()
    {
        if (IsTutorialFinished(TutorialStep.Fields) || _fieldTutorPending.Value)
            return;
        if (IsFirstFieldRaised)
            CancelLater(TutorialStep.Fields); // the listeners after this controller have not started yet
        _factories.FactoryLevelUpgraded += _ =>
        {
            // An upgrade made during a lesson is ignored, as it may be the very one the Fields
            // lesson asks for.
            if (IsFirstFieldRaised && !IsTutorialInProgress && !IsTutorialFinished(TutorialStep.Fields))
                CancelTutorialStart(TutorialStep.Fields);
        };
    }

    private void OnOrderFinished(IOrder order)
    {
        // A garage order finished outside its own lesson makes that lesson needless. The
        // cancelling waits for any running lesson to end.
        if (
            order.Type == OrderType.GarageOrder
            && CurrentStepType != TutorialStep.GarageOrderReward
            && !IsTutorialFinished(TutorialStep.GarageOrderReward)
        )
            CancelLater(TutorialStep.GarageOrderReward);
    }

    private void CancelLater(TutorialStep step) =>
        _subscription.On(
            () => !IsTutorialInProgress,
            () =>
            {
                // Asked again because the wait can be long: two garage orders finished during one
                // lesson leave two waits, and the second finds the step already finished.
                if (!IsTutorialFinished(step))
                    CancelTutorialStart(step);
            },
            once: true
        );

    /// <summary>A building that is bought in a lesson.</summary>
    private sealed class FactoryToBuildViaTutorData
    {
        private readonly ISoftCurrency _wallet;
        private readonly BaseFactory? _factory;
        private readonly FactoryWindow? _window;

        public FactoryToBuildViaTutorData(ISoftCurrency wallet, IFactoryController factories, string factoryId)
        {
            _wallet = wallet;
            _factory = factories.GetFactoryByID(factoryId);
            _window = factories.GetFactoryWindow(factoryId);
            // The object stays usable without its factory: FactoryId is null and matches no
            // building, and CheckPurchaseAvailable returns false.
            if (_factory is null)
                Log.Error("Error creating FactoryToBuildViaTutorData instance for " + factoryId + ": factory is NULL");
        }

        public string? FactoryId => _factory?.ID;

        /// <summary>Whether the building's window is open and its price in hand; then it closes that window.</summary>
        public bool CheckPurchaseAvailable()
        {
            // The pattern rejects a missing factory as well as one already bought, so Price is
            // read only from a factory that exists.
            if (
                _factory is not { IsPurchased: false }
                || _window is null
                || !ViewHolder.Contains(_window)
                || !_wallet.HasSoft(_factory.Price)
            )
                return false;
            _window.Close(); // not by its holder, since the catalogue opens it without that
            return true;
        }
    }
}
