/*
 * Ties the truck's tactics cards to the rest of the game: it fetches controllers and views, opens
 * the saved values, starts the parts of the feature, and decides when its button is locked or
 * marked with a dot. Controllers, database, game data and the update subscription must all be
 * supplied before Init, which uses each of them. Changes in coupons, cards or the video pack end
 * in CheckGetTacticsIndication, which sets the dots. Writes through SaveUnlessBlocked are held
 * back while the tutorial blocks saving.
 */
using Engine;

namespace Game;

/// <summary>Cards that make the race truck better. This file: start, saving, the lesson and the dots.</summary>
public sealed partial class TruckTacticsController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IUpdateSubscriber,
        ITacticsCouponsChangedListener,
        ITutorialControl,
        ITutorialBlockSave,
        ITruckTactics
{
    public const string CardSpritesPath = "Sprites/TruckTactics";
    public const string PerkSpritesPath = "Sprites/BattleRace/StatsBlueSprites";
    /// <summary>
    /// Compared with CurrentPrestige: below 3 the section is locked and shows no dot.
    /// </summary>
    public const int RequiredCity = 3;
    private const float TickSeconds = 0.5f;

    private ICarRaceController _race = null!;
    private ITacticsCouponsCurrency _coupons = null!;
    private IBundleController _bundles = null!;
    private IUpdateSubscription _updates = null!;
    private ITutorialController _tutorial = null!;
    private IPrestige _prestige = null!;
    private IAnalyticsController _analytics = null!;
    private TruckTacticsDataContainer _gameData = null!;

    // A town without a screen has none of the three.
    private TruckTacticsPanel? _truckTacticsPanel;
    private TruckTacticsGetMorePanel? _getMoreTacticsPanel;
    private TruckTacticsOpenSection? _openSection;

    /// <summary>
    /// The saved values exist only after AcquireDatabase, so nothing may read them earlier.
    /// </summary>
    private DbValue<TruckTacticsSnapshot?> _snapshots = null!;
    private DbValue<TruckTacticsChestSnapshot> _chestSnapshot = null!;
    private DbValue<int> _rewardsWatchedCount = null!;
    private DbValue<TacticalChestRewardSnapshot?> _rewardChestSnapshot = null!;
    /// <summary>
    /// The end of the video pack's lock; null while there is none.
    /// </summary>
    private DbValue<GameTimestamp?> _cdEndTimestamp = null!;
    /// <summary>
    /// The day the video count belongs to; null until the first tick records one.
    /// </summary>
    private DbValue<GameTimestamp?> _lastDayTimestamp = null!;
    private DbValue<LegendaryTacticsSnapshot?> _legendarySnapshot = null!;

    public Type ContainerType => typeof(TruckTacticsDataContainer);
    /// <summary>
    /// While true, the SaveUnlessBlocked methods write nothing. The changes stay in memory, so a
    /// later Save can still write them.
    /// </summary>
    public bool IsSavingBlockedByTutorial { private get; set; }

    /// <summary>
    /// True when the city is reached and there is something to do: a card to upgrade, or a pack to
    /// get for a card that can still grow.
    /// </summary>
    public bool ExternalIndicationPending =>
        IsCityReached && (_itemsInInventory.Exists(static card => card.CanUpgrade()) || CanShowGetTacticsIndication());

    private bool IsCityReached => _prestige.CurrentPrestige >= RequiredCity;
    private TruckBasicData.TacticalChest ChestData => _gameData.TruckBasicGameData.TacticalChestData;

    public void GetControllers(IGetController getHolder)
    {
        _race = getHolder.Require<ICarRaceController>();
        _coupons = getHolder.Require<ITacticsCouponsCurrency>();
        _bundles = getHolder.Require<IBundleController>();
        _tutorial = getHolder.Require<ITutorialController>();
        _prestige = getHolder.Require<IPrestige>();
        _analytics = getHolder.Require<IAnalyticsController>();
        // Views are looked up here once, so they must be registered with ViewHolder before this
        // call. One that is missing stays null, and its calls are skipped.
        _truckTacticsPanel = ViewHolder.GetView<TruckTacticsPanel>();
        _getMoreTacticsPanel = ViewHolder.GetView<TruckTacticsGetMorePanel>();
        _openSection = ViewHolder.GetView<TruckTacticsOpenSection>();
    }

    /// <summary>
    /// The strings are the keys of the player's saved progress; under a changed key the old
    /// progress would not be found. Only the chest is given a starting value here.
    /// </summary>
    public void AcquireDatabase(IDataBase db)
    {
        _snapshots = new(db, "TruckTactics");
        _chestSnapshot = new(db, "TruckTacticsChest", NewChest());
        _rewardsWatchedCount = new(db, "TruckTacticsRewardsWatchedCount");
        _rewardChestSnapshot = new(db, "TacticalChestRewardSnapshot");
        _cdEndTimestamp = new(db, "TruckTacticsRewardCdEndTimestamp");
        _lastDayTimestamp = new(db, "TruckTacticsLastDayTimestamp");
        _legendarySnapshot = new(db, "TacticsLegendarySnapshot");
    }

    /// <summary>
    /// A container of another type becomes null, which Init checks before it uses the data.
    /// </summary>
    public void AcquireGameData(IPartialGameDataContainer container) =>
        _gameData = (container as TruckTacticsDataContainer)!;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        // Stops before any view, timer or race event is set up, so without data the feature stays
        // idle.
        if (_gameData?.TruckTacticsData is null)
        {
            Log.Error("Error getting truck tactics data");
            return;
        }

        _truckTacticsPanel?.Init(
            EquipTactics,
            TryUpgradeTactics,
            UpgradeAll,
            _bundles.GetItem<SpriteHolderbyId>(CardSpritesPath),
            _bundles.GetItem<SpriteHolderbyId>(PerkSpritesPath),
            _openSection
        );
        InitPacks();
        InitChest();
        CreateCards();
        RestoreCards();
        UpdateInventory();
        UpdateChestView();
        InitLegendary();
        // Starts the repeating reward tick, which uses the saved values, the game data and the
        // panel.
        InitRewardChest();
        // News that came while _allItems was empty set no dots, so they are worked out here.
        CheckUpgradeIndication();
        InitOpenSection();
        _race.RaceActivated += ExpectPictures;
    }

    /// <summary>Ladder and legendary count are written too: what the lesson's pack added to them was held back.</summary>
    public void Save()
    {
        SaveInventory();
        SaveChest();
        SaveRewardCount();
        SaveRewardChest();
        SaveLegendary();
    }

    /// <summary>
    /// Clears the cards, the day's video count, the lock and the recorded day, and puts a new chest
    /// in place. The reward ladder and the legendary snapshot are not touched. With the lock gone,
    /// the next tick frees the video button.
    /// </summary>
    public void Reset()
    {
        _snapshots.Reset();
        _rewardsWatchedCount.Reset();
        _cdEndTimestamp.Reset();
        _lastDayTimestamp.Reset();
        _chestSnapshot.Save(NewChest());
    }

    public void OnTacticsCouponsAmountChanged(int currentAmount)
    {
        _getMoreTacticsPanel?.UpdateCurrentCouponsCount(currentAmount);
        // The number of coupons decides whether a pack can be paid for, and so whether a dot is
        // due.
        CheckGetTacticsIndication();
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        if (stepState != TutorialStep.Tactic)
            return;
        // During the lesson the city alone decides; that the lesson is unfinished no longer locks
        // the section.
        _openSection?.SetLocked(!IsCityReached);
        ResetLegendary();
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState != TutorialStep.Tactic)
            return;
        _openSection?.SetLocked(!IsCityReached);
        // A legendary period that already has an end keeps running; one is begun only where none
        // is set.
        if (Legendary.LegendaryEndTimestamp is null)
            ResetLegendary();
        CheckUpgradeIndication();
    }

    /// <summary>
    /// A pack is worth a dot only while some card is below its maximum, and it must be within reach
    /// by video or by payment.
    /// </summary>
    public bool CanShowGetTacticsIndication() =>
        IsCityReached && HasUnmaxedTactics() && (_rewardAvailable || CanPayForAPack());

    private void InitOpenSection()
    {
        if (_openSection is null)
            return;
        if (_truckTacticsPanel is not null)
            _openSection.SetOpenCallback(_truckTacticsPanel.Activate);
        // A lesson that was broken off may have begun again before this controller starts.
        bool isTaught =
            _tutorial.IsTutorialFinished(TutorialStep.Tactic) || _tutorial.CurrentStepType == TutorialStep.Tactic;
        // Both are needed: at prestige 3 with the lesson not begun the section stays locked, until
        // OnTutorialStarted opens it.
        _openSection.SetLocked(!IsCityReached || !isTaught);
        _openSection.SetCityRequirement(RequiredCity);
    }

    /// <summary>The window opens from the race, so its cards are painted while that is looked at.</summary>
    private void ExpectPictures(bool isInRace)
    {
        if (isInRace && IsCityReached && _truckTacticsPanel is not null)
            Ui.Expect(_truckTacticsPanel.Node);
    }

    private void CheckUpgradeIndication()
    {
        // The video button must also know when no card can grow any more.
        _getMoreTacticsPanel?.SetRewardCanGetTactics(HasUnmaxedTactics());
        CheckGetTacticsIndication();
    }

    private void CheckGetTacticsIndication()
    {
        // The wallet and the lessons start earlier, and tell their news before there are cards.
        if (_allItems.Count == 0)
            return;
        bool isPending = ExternalIndicationPending;
        _openSection?.EnableIndication(isPending);
        _race.SetOpenButtonIndication(isPending);
        // The second value tells that no pack can be paid for. If the dot is shown all the same,
        // the video is the reason.
        _truckTacticsPanel?.EnableGetMoreIndication(CanShowGetTacticsIndication(), !CanPayForAPack());
    }

    private void SaveChest() => SaveUnlessBlocked(_chestSnapshot);

    private void SaveRewardCount() => SaveUnlessBlocked(_rewardsWatchedCount);

    private void SaveRewardChest() => SaveUnlessBlocked(_rewardChestSnapshot);

    private void SaveLegendary() => SaveUnlessBlocked(_legendarySnapshot);

    /// <summary>
    /// Takes the interface, so that saved values of different types share one check.
    /// </summary>
    private void SaveUnlessBlocked(ISavable value)
    {
        if (!IsSavingBlockedByTutorial)
            value.Save();
    }
}
