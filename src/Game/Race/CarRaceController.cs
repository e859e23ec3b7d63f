/*
 * Wires the controller to its services, saved values, tables and views, and opens and closes the
 * race. The services, database, tables and update subscription must all be handed over before
 * Init, which mends the saved levels, loads the parts, builds the views and then fills them. From
 * there Tick drives battle and upgrade timer, whether or not the window is open.
 * ActivateRaceWindow and DiactivateRaceWindow are counterparts: each switches IsOpen, town view,
 * music, scene and window.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The Derby: battles against rivals, and the pit stop in which new parts are made. This file: its start, and the way
/// in and out. It goes on while nobody looks, and a town without a screen only knows its saved values.
/// </summary>
public sealed partial class CarRaceController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IPause,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        IHardCurrencyChangedListener,
        ITruckPartsCurrencyChangedListener,
        ITutorialControl,
        ICarRaceController
{
    public const string PartPicturesPath = "Sprites/BattleRace/TrackParts";
    private const string TruckPartsOffer = "TruckParts3";
    private const string ActionGroup = "race";
    /// <summary>
    /// In this town the race waits for its lesson; in later towns it is open from the start.
    /// </summary>
    private const int FirstTown = 2;
    private const int WelcomeSlot = 15;
    private const int LessonReward = 10;

    /// <summary>Seconds that the town's first pictures have to themselves.</summary>
    private const float PreparationDelay = 2;
    public static readonly Vector3 ScenePlace = new(0, -150, 0);

    private ITruckPartsResourceCurrency _truckParts = null!;
    private IHardCurrency _hard = null!;
    private ISoftCurrency _soft = null!;
    private IGarageLootboxes _garageLootboxes = null!;
    private IGarageController _garage = null!;
    private ICheatsActivate _cheats = null!;
    private IPrestige _prestige = null!;
    private ITutorialController _tutorial = null!;
    private IFactoryIncome _income = null!;
    private IAudioController _audio = null!;
    private IShopController _shop = null!;
    private IGetCameraInstance _camera = null!;
    private IAnalyticsController _analytics = null!;
    private IWelcomeReward _welcome = null!;
    private ITruckTactics _tactics = null!;
    private IChampionOffer _champion = null!;
    private IUpdateSubscription _updates = null!;
    private CarRaceDataContainer _data = null!;
    private BattleRacePanel? _window;
    /// <summary>
    /// Made only when there is a window, so it can be null wherever the window is.
    /// </summary>
    private BattleRaceView? _scene;
    private OpenBattleRaceButton? _button;
    private RaceAnnouncementWindow? _announcement;
    private PanelHolder? _hud;

    public event Action<bool>? RaceActivated;

    /// <summary>
    /// Must match the cast in AcquireGameData.
    /// </summary>
    public Type ContainerType => typeof(CarRaceDataContainer);
    /// <summary>
    /// Set by SetOpen alone, which also tells RaceActivated.
    /// </summary>
    public bool IsOpen { get; private set; }
    public bool IsBattleRaceWindowActivated => _window is { Activated: true };

    private int Town => _prestige.CurrentPrestige;
    private int Bolts => _truckParts.ResourceCurrencyAmount;
    private bool IsEnable => Town > FirstTown || Town == FirstTown && _tutorial.IsTutorialFinished(TutorialStep.Derby);
    /// <summary>
    /// An open race can be covered by another panel; RecycleItem then shows no gain.
    /// </summary>
    private bool IsInFront => IsOpen && ViewHolder.CurrentPanel == _window;

    public void GetControllers(IGetController getHolder)
    {
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _soft = getHolder.Require<ISoftCurrency>();
        _garageLootboxes = getHolder.Require<IGarageLootboxes>();
        _garage = getHolder.Require<IGarageController>();
        _cheats = getHolder.Require<ICheatsActivate>();
        _prestige = getHolder.Require<IPrestige>();
        _tutorial = getHolder.Require<ITutorialController>();
        _income = getHolder.Require<IFactoryIncome>();
        _audio = getHolder.Require<IAudioController>();
        _shop = getHolder.Require<IShopController>();
        _camera = getHolder.Require<IGetCameraInstance>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _tactics = getHolder.Require<ITruckTactics>();
        _champion = getHolder.Require<IChampionOffer>();
        // Needed before Init, because restored parts look up their pictures there.
        _partPictures = Assets.Require<SpriteHolderbyId>(PartPicturesPath);
        // Views may be missing and stay null, whereas the services above are required.
        _window = ViewHolder.GetView<BattleRacePanel>();
        _button = ViewHolder.GetView<OpenBattleRaceButton>();
        _announcement = ViewHolder.GetView<RaceAnnouncementWindow>();
        _hud = ViewHolder.GetView<PanelHolder>();
    }

    /// <summary>
    /// The strings are the keys of the saved game: renaming one loses what players have stored
    /// under it. Levels and numbers start at 1, the first that the tables accept.
    /// </summary>
    public void AcquireDatabase(IDataBase db)
    {
        _itemsSnapshot = new(db, "ItemsDataSnapshot");
        _bossNumber = new(db, "LastBossIndexSnapshot", 1);
        _playerLevel = new(db, "PlayerLevelSnapshot", new() { Lvl = 1 });
        _generatorLevel = new(db, "ItemGeneratorLvlSnapshot", 1);
        _upgradeEnd = new(db, "UpdateGenerationTimer");
        _newGeneratedItem = new(db, "NewGeneratedItem");
        _defeatedBosses = new(db, "DefeatedBossesSnapshot");
        _extraBoss = new(db, "ExtraBossSnap");
        _extraBossDefeats = new(db, "ExtraBossDefeat");
        _winPanelIsOpen = new(db, "WinPanelIsOpen");
        _playerHealth = new(db, "PlayerHealthAfterBtl");
        _totalBosses = new(db, "TotalBosses", 1);
    }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _data = (CarRaceDataContainer)container;
        // The factors are static and go into parts as they are built, so they must be in place
        // before Init restores any.
        SetRating(_data.RatingData, _data.PerksData.MaxPerksValue);
        _skipPrices = new(_data.TruckItemGenSkipData);
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        // The last row that the town allows gives the limit, so rows must be sorted by level: if
        // levels 10, 20 and 30 ask for towns 1, 2 and 3, town 2 stops at 20. Without a fitting row
        // it is 1.
        _maxPlayerLevel = _data.PlayerTruckLvlData.LastOrDefault(row => row.PrestigeRequered <= Town)?.Level ?? 1;
        // First, because the steps below use these numbers as keys into the tables.
        MendLevels();
        // Before UpdatePlayerValues, which would otherwise add up an empty truck.
        TryLoadItems();
        // The table gives the time in minutes.
        _upgradeEnd.Limit(GeneratorCost.Time * TimeFormatter.MINUTE);
        InitViews();
        // Replaces the initial key "1" with that of the saved level, which the next call needs for
        // its threshold.
        UpdatePlayerLvlData();
        // Saved experience may already reach the threshold of the present tables; this raises or
        // caps it, and shows the progress.
        OnPlayerExpChanged();
        SetItemGeneratoLvlTxt();
        UpdatePlayerValues();
        UpdateBossData();
        InitButton();
        // After the views, since a waiting part is offered through them.
        CheckUnSelectedItem();
        if (_winPanelIsOpen.Value)
            _window?.OpenWinPanel();
        // Needs both the loaded parts and the scene.
        InitItemsViewInToPlayerCar();

        _welcome.SetOnOpenCallBack(OnWelcomeOpened);
        _welcome.SetOnTakenOrSkipped(
            WelcomeSlot,
            (_, next) =>
            {
                // Lifts the pause that Pause leaves in place when the player comes back to the
                // app; next hands on to whatever follows in the greeting.
                _pause = false;
                next();
            }
        );
        // Tactics are part of the sum, so each of these changes has to recompute it.
        _tactics.InventoryChanged += UpdatePlayerValues;
        _tactics.TacticsInUseChanged += UpdatePlayerValues;
        _tactics.TacticsUpgraded += (_, _) => UpdatePlayerValues();
    }

    /// <summary>What the tables lack would keep the whole Derby from starting.</summary>
    private void MendLevels()
    {
        _playerLevel.Value.Lvl = Math.Max(1, _playerLevel.Value.Lvl);
        _generatorLevel.Value = Math.Max(1, _generatorLevel.Value);
        // A saved 45 with 40 rivals becomes 40, and 0 becomes 1. The table needs at least one
        // rival, as Clamp throws when its upper limit is below the lower.
        _bossNumber.Value = Math.Clamp(_bossNumber.Value, 1, _data.TrackBossesData.Length);
    }

    public void Tick()
    {
        RaceBattleUpdate();
        UpdateTimerGeneration();
    }

    /// <summary>
    /// Stops and goes on with a battle. After the player was away it waits until the windows that greet him are gone.
    /// </summary>
    public void Pause(bool pauseStatus, GamePauseReason reason)
    {
        // Any reason can stop the battle, but a return from LeaveApp doesn't start it again; the
        // greeting's callback in Init does.
        if (pauseStatus || reason != GamePauseReason.LeaveApp)
            _pause = pauseStatus;
    }

    /// <summary>Every value is saved when it changes.</summary>
    public void Save() { }

    public void Reset() { }

    /// <summary>
    /// Levels and boss numbers go back to 1, not to 0, because 1 is the lowest key the tables are
    /// read with.
    /// </summary>
    public void FullReset()
    {
        _bossNumber.Save(1);
        _itemsSnapshot.Reset();
        _playerLevel.Save(new() { Lvl = 1 });
        _generatorLevel.Save(1);
        _upgradeEnd.Reset();
        _totalBosses.Save(1);
    }

    public void OnHardCurrencyChanged(int amount) => _window?.OnHardChanged(amount);

    public void OnTruckPartsCurrencyChanged(int amount)
    {
        _window?.OnCurrecyChanged(amount);
        // The button's mark depends on the number of bolts, so it is checked with each change.
        CheckOpenButtonIndication();
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // IsEnable is still false in the first race town while the lesson runs, so the button is
        // unlocked directly.
        if (stepState == TutorialStep.Derby)
            _button?.SetUnlocked(true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        // The end of the Stock lesson shows the button; it may stay locked until the Derby lesson.
        if (stepState == TutorialStep.Stock)
            _button?.Enable(true);
        if (stepState != TutorialStep.Derby)
            return;
        _button?.SetUnlocked(true);
        _truckParts.AddTruckPartsCurrency("tutorial", "reward", "Derby", LessonReward, "free");
        ViewHolder.GetView<RewardEffectContainer>()?.EnableRewardEffect(LessonReward, RewardType.TruckParts);
    }

    public void ActivateRaceWindow()
    {
        // The lesson itself has to get in before IsEnable turns true.
        if (!IsEnable && _tutorial.CurrentStepType != TutorialStep.Derby)
        {
            // No announcement during another lesson, where it would get in the way.
            if (!_tutorial.IsTutorialInProgress)
                _announcement?.Activate();
            return;
        }
        if (_window is null)
            return;
        _scene?.Activate();
        // Opening an already open race must not start its tune again.
        if (!IsOpen)
            _audio.SwitchToDerby();
        ShowTown(false);
        _window.Activate();
        // Last, so that listeners of RaceActivated find the window already activated.
        SetOpen(true);
    }

    public void DeactivateRaceWindow()
    {
        // A battle that went on unseen is closed too, and the town's tune mustn't begin anew for that.
        if (IsOpen)
            DiactivateRaceWindow();
    }

    public void ForceClose()
    {
        // Before closing, because closing alone lets a battle go on unseen.
        AbortBattle();
        DeactivateRaceWindow();
    }

    /// <summary>Battles become tests: each hit takes one point, and switches beside them force effects.</summary>
    public void EnableTestBoss(bool state)
    {
        _window?.SetZeroDmg(state);
        _scene?.SetZeroDmg(state);
    }

    public void CloseTruckPartsOffer(string offerID)
    {
        // Other offers of the shop report here too and are ignored.
        if (offerID == TruckPartsOffer)
            _window?.HideTruckPartsOffer();
    }

    public void CheckOpenButtonIndication() => SetOpenButtonIndication(_tactics.ExternalIndicationPending);

    public void SetOpenButtonIndication(bool externalConditionMet) =>
        _button?.Indication.SetActiveOptimize(Bolts > 0 || externalConditionMet);

    /// <summary>
    /// Table keys are strings, so the digits must not depend on the language of the device: 12 is
    /// always "12".
    /// </summary>
    private static string Id(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void SetOpen(bool isOpen)
    {
        // Set before the event, so that a listener reading IsOpen gets the new state.
        IsOpen = isOpen;
        RaceActivated.Tell(isOpen);
    }

    private void DiactivateRaceWindow()
    {
        SetOpen(false);
        ShowTown(true);
        _audio.SwtichToMain();
        _scene?.Deactivate();
        _window?.Close();
    }

    private void ShowTown(bool isShown)
    {
        // The town's camera is off while the race covers it.
        _camera.MainCamera?.Camera.Node.Active = isShown;
        _hud?.TownCover.SetActiveOptimize(!isShown);
    }

    private void GoToShop()
    {
        // The race goes first, so that the shop opens over the town; a running battle isn't
        // aborted.
        DeactivateRaceWindow();
        _shop.ShowPartsShop();
    }

    private void InitViews()
    {
        // Before the return, as the announcement needs the town even without a race window.
        _announcement?.SetPrestige(Town);
        if (_window is null)
            return;
        // The scene comes first, so that window callbacks find it in place.
        InitScene(_window);
        InitWindow(_window);
        // Waits for the loading screen to go, once. In earlier towns the race can't be opened, so
        // nothing is made ahead.
        if (Town >= FirstTown)
            _updates.On(() => !LoadCanvas.UsingLoadingScreen, PrepareSoon, once: true);
    }

    private void InitScene(BattleRacePanel window)
    {
        var scene = Assets.Require<Template<BattleRaceView>>(BattleRaceView.Path).Make();
        _scene = scene;
        scene.Node.Position = ScenePlace;
        // OnEnterPitStop is how the scene hands a visit back: it is called with the part once the
        // truck is in.
        scene.Init(OnEnterPitStop, _data.PerksData, false, _data.SpreadData, OnPlayerHealthChange, OnBossHealthChange);
        scene.SetDialogsView(window.PlayerDialogEffect, window.BossDialogEffect);
        // Applies the present setting at once; the callback below takes care of later changes.
        OnSoundToggleChange(_audio.SoundVolume > 0);
        ViewHolder.GetView<SettingsWindow>()?.SetSoundsToggleCallback(OnSoundToggleChange);
    }

    private void OnSoundToggleChange(bool isOn) => _scene?.OnSoundChange(isOn);

    private void InitWindow(BattleRacePanel window)
    {
        // The window holds no rules of the race: its buttons call these methods, matched by
        // position. In the last town there is no next one to name, hence NoFurtherTown.
        window.Init(
            StartMining,
            StartBattle,
            OnItemSelected,
            DeactivateRaceWindow,
            RecycleItem,
            MultyLoot,
            _maxPlayerLevel,
            GoToShop,
            Town < _prestige.MaxPrestige ? Town + 1 : PlayerLvlHolder.NoFurtherTown
        );
        window.SetRarityUnlock(_data.RarityUnlock);
        window.InitGeneration(
            TryStartUpgradeGeneratorLvl,
            GeneratorCost.CrystalCost,
            TrySkipUpdateGenerationTimer,
            TryFastSkipUpgrade
        );
        // Passes the dictionary itself, after TryLoadItems has filled it.
        window.InitItems(_items);
        // The button is kept because AutoLootUpdate and EnableAutoLoot hide, show and switch it.
        _autoLootBtn = window.InitAutoLoot(EnableAutoLoot, IsAutoLootUnlocked, _data.AutolootData.PlayerLvlReq);
        window.SetRewardBtnCallBack(GiveReward);
        window.OnCurrecyChanged(Bolts);
        // Without this offer in the shop the window is given none.
        if (_shop.GetOfferData(TruckPartsOffer) is { } offer)
            window.SetTruckPartsOffer(TruckPartsOffer, offer.Amount);
        window.SetOnOpenCallBack(OnWindowOpened);
        window.SetOnCloseCallBack(OnWindowClosed);
        PlayerLevelChanged += _ => window.OnPlayerLvlChanged();
        // A lambda, so that the current state is read at each question and not the one at the
        // start.
        _hud?.SetCheckIsInRace(() => IsOpen);
    }

    /// <summary>
    /// The delay counts from the end of the loading screen, not from Init.
    /// </summary>
    private void PrepareSoon() => _updates.OnceAfter(PreparationDelay, Prepare);

    /// <summary>Road and pictures are made ahead, so that the first opening holds no frame back.</summary>
    private void Prepare()
    {
        // Scene and window can't be null here: InitViews schedules this only after making the one
        // and finding the other.
        _scene!.PrepareRoad();
        Ui.Expect(_window!.Node);
    }

    private void InitButton()
    {
        if (_button is null)
            return;
        _button.onClick.Add(ActivateRaceWindow);
        // Shown and unlocked are separate: the Stock lesson shows the button, IsEnable unlocks it.
        _button.Enable(_tutorial.IsTutorialFinished(TutorialStep.Stock));
        _button.SetUnlocked(IsEnable);
        _button.EnableBtn(true); // locked, it opens the announcement
        CheckOpenButtonIndication();
    }

    private void OnWindowOpened()
    {
        // Cheats are off as long as the window is open; OnWindowClosed turns them on again.
        _cheats.ActivateCheats(false);
        ShowRaceHud();
        _scene?.OnRaceInter(true);
    }

    private void OnWindowClosed()
    {
        _cheats.ActivateCheats(true);
        _hud?.OnRaceExit();
        _scene?.OnRaceInter(false);
    }

    private void ShowRaceHud()
    {
        _hud?.EnebleRewardBoostersButtons(true);
        _hud?.OnRaceEnter();
    }

    private void OnWelcomeOpened()
    {
        // Only a battle closes the race; a visit to the pit stop goes on to its end.
        if (_inBattle)
            ForceClose();
        // AutoLootUpdate finds the switch off when the truck is back on the road, and plans no
        // further visit.
        if (_isAutoLootEnabled)
            SetAutoLoot(false); // the visit that is under way frees the buttons
    }
}
