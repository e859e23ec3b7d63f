/*
 * Keeps the income boost that videos extend and the daily count that earns a reward.
 * ProcessADWathed moves the end of the boost and raises the count, TakeReward pays once the count
 * is full, and Tick notices the end of the boost and of the day. Controllers, database and game
 * data have to be supplied before Init. Progress lives in database values, mostly as moments in
 * time, and the button only mirrors it.
 */
using Engine;

namespace Game;

/// <summary>
/// Runs the campaign: more income for some minutes after each video, and a reward for enough of them in a day.
/// </summary>
public sealed class ADCampaignController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        ITutorialControl,
        IADCampaign
{
    /// <summary>What reports call the campaign.</summary>
    public const string ReportName = "ads company";
    private const string RewardReportName = "adv x3 reward";
    private const int WelcomeSlot = 1;

    /// <summary>
    /// Raised when the boost starts or ends, but not when another video merely lengthens it.
    /// </summary>
    private readonly Signal _onAdChange = new();
    /// <summary>
    /// These defaults hold until AcquireGameData replaces the whole object.
    /// </summary>
    private GameData.BasicGameData.AdsCampaign _data = new() { CountReward = 3, Count = 25 };
    private IStorageController _storages = null!;
    private ITutorialController _tutorial = null!;
    private IHardCurrency _hard = null!;
    private ILootboxes _lootboxes = null!;
    private IGarageController _garage = null!;
    private IAnalyticsController _stats = null!;
    /// <summary>
    /// May be null when there is no such view, so the campaign's own logic must work without it.
    /// </summary>
    private OpenADCampaignButton? _button;
    /// <summary>
    /// The moment at which the boost ends, not the time left, so it needs no saving on each tick.
    /// Null means that there is none.
    /// </summary>
    private DbValue<GameTimestamp?> _boostEnd = null!;
    /// <summary>
    /// Set when the reward is claimed; at this moment the next round of counting may begin.
    /// </summary>
    private DbValue<GameTimestamp?> _nextReward = null!;
    /// <summary>
    /// Set by the first video of a count; an unfinished count is dropped at this moment.
    /// </summary>
    private DbValue<GameTimestamp?> _countReset = null!;
    private DbValue<int> _pressed = null!;
    private DbValue<bool> _isRewardTaken = null!;
    private DbValue<bool> _wasActiveAtSave = null!;
    private DbValue<int> _activations = null!;
    /// <summary>
    /// Remembers that a boost was running, so that Tick announces its end just once.
    /// </summary>
    private bool _wasActive;

    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsActive => SecondsLeft > 0;
    /// <summary>
    /// The garage bonus is a share on top: an income factor of 2 with a bonus of 0.5 gives 2 * 1.5
    /// = 3.
    /// </summary>
    public float GetAdModMulty =>
        _data.IncomeMod * (1 + _garage.GetActiveBonusValue(Enums.GarageItemBonusType.AdsIncome));
    public float RemainingActiveTimer => SecondsLeft;
    public GameTimestamp? AdCampaignTimer => _boostEnd.Value;
    /// <summary>
    /// Without a boost the factor is 1, so income multiplied by it stays unchanged.
    /// </summary>
    public float GetAdMod => IsActive ? GetAdModMulty : 1;
    public int TotalActivationCount => _activations.Value;

    /// <summary>
    /// Never negative: no end, or one that has passed, gives 0, and IsActive rests on that.
    /// </summary>
    private long SecondsLeft => _boostEnd.Value is { } end ? Math.Max(0, GameTime.SecondsUntil(end)) : 0;
    private long MaxSeconds => (long)_data.MaxMinutesTime * TimeFormatter.MINUTE;

    /// <summary>The button says so, too, and the day's videos have all been counted.</summary>
    private bool IsFull =>
        MaxSeconds - SecondsLeft < TimeFormatter.MINUTE
        && (_isRewardTaken.Value || _pressed.Value >= _data.CountReward);
    /// <summary>
    /// Lootboxes stay out of the button until this tutorial step is done; OnTutorialEnded unlocks
    /// them during play.
    /// </summary>
    private bool KnowsBoxes => _tutorial.IsTutorialFinished(TutorialStep.Managers);

    public void GetControllers(IGetController getHolder)
    {
        _storages = getHolder.Require<IStorageController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _hard = getHolder.Require<IHardCurrency>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _garage = getHolder.Require<IGarageController>();
        _stats = getHolder.Require<IAnalyticsController>();
        _button = ViewHolder.GetView<OpenADCampaignButton>();
        getHolder.Require<IWelcomeReward>().SetOnTakenOrSkipped(WelcomeSlot, CatchUp);
    }

    /// <summary>
    /// Creates the saved values on which the properties and almost all methods rely, so it must
    /// come before them. Changing a key would lose touch with what is already saved under it.
    /// </summary>
    public void AcquireDatabase(IDataBase db)
    {
        _boostEnd = new(db, "AdCimpaignTimer_AdCampaign"); // saved games spell it so
        _nextReward = new(db, "RewardTimer_AdCampaign");
        _countReset = new(db, "ResetProgressTimer_AdCampaign");
        _pressed = new(db, "AdPressed_AdCampaign");
        _isRewardTaken = new(db, "RewardTaken_AdCampaign");
        _wasActiveAtSave = new(db, "ActiveThenClose_AdCampaign");
        _activations = new(db, "AdsCampaignActivationCount");
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _data = ((BasicGameDataContainer)container).Default.AdsCampaignData;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init()
    {
        // The limit is computed from the game data, which must therefore have arrived by now.
        _boostEnd.Limit(MaxSeconds);
        _nextReward.Limit(TimeFormatter.DAY);
        _countReset.Limit(TimeFormatter.DAY);
        // Taken from the saved end, so a boost that ran out before Init isn't announced as ending
        // now.
        _wasActive = IsActive;
        if (_button is null)
            return;
        // The button gets functions instead of values, so it sees the current state whenever it
        // asks.
        _button.SetButtonCallbacks(TakeReward, ProcessADWathed, () => CanTakeReward() && KnowsBoxes);
        _button.IsFull = () => IsFull;
        _button.SetIncomeMod(() => GetAdModMulty);
        _button.EnableIndication(!IsActive);
        _button.SetRewardCdTimerActive(_isRewardTaken.Value);
        // After a claim the count is shown as 0, though the saved one stays until the day ends.
        _button.SetRewardCount(_isRewardTaken.Value ? 0 : _pressed.Value, _data.CountReward);
        ShowState();
        _button.EnableLootboxBlock(KnowsBoxes);
        // Before the Stock step is finished, the button is hidden until the order stock is bought.
        // If that is already bought, its visibility is left as it is.
        if (_tutorial.IsTutorialFinished(TutorialStep.Stock))
            _button.Node.Active = true;
        else if (_storages.OrderStock is not { IsPurchased: true })
        {
            _button.Node.Active = false;
            _storages.StoragePurchased += ShowWithOrderStock;
        }
    }

    public void Tick()
    {
        WatchMidnight();
        // The second branch runs only on the first tick after the boost has ended, since it clears
        // _wasActive at once.
        if (SecondsLeft is > 0 and var left)
            _button?.SetTimer(left, MaxSeconds);
        else if (_wasActive)
        {
            _wasActive = false;
            _onAdChange.Raise();
            _button?.EnableIndication(true);
            _button?.SetAdCampaignActive(false);
        }
    }

    public void Save() => _wasActiveAtSave.Save(IsActive);

    public void Reset() { }

    public void FullReset()
    {
        _boostEnd.Reset();
        _nextReward.Reset();
        _countReset.Reset();
        _pressed.Reset();
        _isRewardTaken.Reset();
        _wasActiveAtSave.Reset();
        _activations.Reset();
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState == TutorialStep.Managers)
            _button?.EnableLootboxBlock(true);
    }

    public void ProcessPassiveIncomeCollected() { }

    public void SetOnAdChange(Action callback) => _onAdChange.Add(callback);

    /// <summary>
    /// The count may go past the goal, hence the comparison with &gt;=; the flag allows one claim
    /// for each round.
    /// </summary>
    public bool CanTakeReward() => _pressed.Value >= _data.CountReward && !_isRewardTaken.Value;

    /// <summary>One more video, or whatever stood for it.</summary>
    public void ProcessADWathed()
    {
        // Only the first video sets the deadline. Later ones on the same count leave it alone.
        if (_pressed.Value == 0)
            _countReset.Save(After(DayChecker.GetSecondsUntilNextDay));
        _pressed.Save(_pressed.Value + 1);
        _activations.Save(_activations.Value + 1);
        // Videos after the claim still count and lengthen the boost, but the button goes on
        // showing 0.
        if (!_isRewardTaken.Value)
            _button?.SetRewardCount(_pressed.Value, _data.CountReward);

        // Has to be read before the new end is saved, because IsActive would be true afterwards.
        bool starts = !IsActive;
        long added = (long)_data.MinutesAddOnClick * TimeFormatter.MINUTE;
        // A running boost is topped up only to the maximum: with 50 minutes left, 15 added and a
        // maximum of 60, it ends in 60 minutes, not 65.
        long left = starts ? added : Math.Min(MaxSeconds, SecondsLeft + added);
        _boostEnd.Save(After(left));
        _wasActive = true;
        // Comes after the save, so that listeners who ask for GetAdMod already get the raised
        // factor.
        if (starts)
            _onAdChange.Raise();
        _button?.EnableIndication(false);
        _button?.SetTimer(left, MaxSeconds);
        ShowState();
    }

    public void TakeReward()
    {
        // Checked here as well, so a call at the wrong time pays nothing.
        if (!CanTakeReward())
            return;
        long seconds = DayChecker.GetSecondsUntilNextDay;
        _nextReward.Save(After(seconds));
        _isRewardTaken.Save(true); // before the reward, so that a fault in showing it can't pay it twice
        _button?.SetRewardCdTimerActive(true);
        _button?.SetRewardCdTimer(seconds);
        _button?.SetRewardCount(0, _data.CountReward);
        ShowState();
        GrantReward();
    }

    private static GameTimestamp After(long seconds) => GameTime.Now.AddTicks(seconds * TimeSpan.TicksPerSecond);

    /// <summary>
    /// The kind of reward is found by a word inside its text, whatever its case. A lootbox is
    /// tested first, and a text with neither word gives nothing. Count matters only for hard
    /// currency.
    /// </summary>
    private void GrantReward()
    {
        if (_data.Reward.Contains("lootbox", StringComparison.OrdinalIgnoreCase))
        {
            _lootboxes.Open(_data.Reward, LootboxActionBy.free);
            _stats.OnLootboxAction(RewardReportName, RewardReportName, RewardReportName, _data.Reward, "adv", 1);
        }
        else if (_data.Reward.Contains("hard", StringComparison.OrdinalIgnoreCase))
        {
            _hard.AddHardCurrency(ReportName, ReportName, ReportName, _data.Count, "rw");
            ViewHolder.GetView<RewardEffectContainer>()?.EnableRewardEffect(_data.Count, RewardType.Hard);
        }
    }

    /// <summary>A claimed reward and an unfinished count end with their day. A full count waits for its claim.</summary>
    private void WatchMidnight()
    {
        if (_isRewardTaken.Value && _nextReward.Value is { } nextReward)
        {
            // Once claimed, the button counts down to the next day, and then the round starts
            // over.
            long seconds = GameTime.SecondsUntil(nextReward);
            if (seconds <= 0)
                ResetPressed();
            else
                _button?.SetRewardCdTimer(seconds);
        }
        // With a goal of 3, a count of 1 or 2 lapses at the deadline, while 3 is left for
        // TakeReward.
        bool isUnfinished = _pressed.Value > 0 && _pressed.Value < _data.CountReward;
        if (isUnfinished && _countReset.Value is { } reset && GameTime.SecondsUntil(reset) <= 0)
            ResetPressed();
    }

    /// <summary>
    /// The two saved moments can stay as they are: with the flag false and the count 0,
    /// WatchMidnight doesn't look at them until a new video or claim has set them again.
    /// </summary>
    private void ResetPressed()
    {
        _pressed.Save(0);
        _isRewardTaken.Save(false);
        _button?.SetRewardCdTimerActive(false);
        _button?.SetRewardCount(0, _data.CountReward);
    }

    private void ShowState()
    {
        _button?.SetRewardReady(CanTakeReward());
        _button?.SetAdCampaignActive(IsActive);
    }

    /// <summary>
    /// Called for any storage that is bought, so it has to pick out the order stock itself.
    /// </summary>
    private void ShowWithOrderStock(BaseStorage storage)
    {
        if (storage.StorageId == _storages.OrderStockId)
            _button.SetActiveOptimize(true);
    }

    /// <summary>
    /// At the start of a session the state is brought up to date and saved before the flow
    /// continues. goOn is called in either case.
    /// </summary>
    private void CatchUp(bool isSessionStart, Action goOn)
    {
        if (isSessionStart)
        {
            Tick();
            Save();
        }
        goOn();
    }
}
