/*
 * Ties the garage to the rest of the game: it collects controllers and views, reads the tables,
 * restores the finds and links the window and button to the other parts of this class.
 * GetControllers, AcquireDatabase and AcquireGameData must have run before Init, which uses what
 * they set. From then on the window's callbacks drive equipping, merging and the camera, and each
 * lasting change ends in Save. Views may be absent, and the finds are still kept and counted
 * without them.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>
/// Finds in the garage, and what they do for the business while they are in use. This file: start, saving, and the
/// way into the garage.
/// </summary>
public sealed partial class GarageController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        ITutorialControl,
        IGarageController,
        IGarageLootboxes
{
    private const int ShopSection = 3;

    /// <summary>
    /// Experience needed per level, lowest level first, so the entry for level n is at n - 1.
    /// </summary>
    private readonly Dictionary<GarageItemRarityType, int[]> _levelXpPointsByRarity = [];
    private GarageDataContainer _gameData = null!;
    private DbValue<GarageSnapshot?> _snapshot = null!;
    private DbValue<DynamicWeightsSnapshot?> _dynamicWeightsSnapshots = null!;
    private ICamera _camera = null!;
    private IBundleController _bundle = null!;
    private IFactoryIncome _factoryIncome = null!;
    private ISoftCurrency _soft = null!;
    private IManagerPointCurrency _managerPoints = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private ITutorialController _tutorial = null!;
    private IPrestige _prestige = null!;
    private IAnalyticsController _analytics = null!;
    private IOpenShop _shop = null!;
    private ICarRaceController _race = null!;
    private ILootboxes _lootboxes = null!;
    private GarageWindow? _window;
    private OpenGarageButton? _button;
    private RaceAnnouncementWindow? _announcement;
    private IncomeView? _incomeView;
    private BorrowedButtons _hudButtons = null!;
    /// <summary>
    /// Zoom from before the window opened, given back when it closes.
    /// </summary>
    private float _earlierZoom;

    public Type ContainerType => typeof(GarageDataContainer);
    public GarageView? GarageView { get; private set; }
    /// <summary>
    /// Decides, together with the tutorial, whether the button is unlocked and the window may open.
    /// </summary>
    private bool TownHasGarage => _prestige.CurrentPrestige > 1;

    public void GetControllers(IGetController getHolder)
    {
        _camera = getHolder.Require<ICamera>();
        _bundle = getHolder.Require<IBundleController>();
        _factoryIncome = getHolder.Require<IFactoryIncome>();
        _soft = getHolder.Require<ISoftCurrency>();
        _managerPoints = getHolder.Require<IManagerPointCurrency>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _tutorial = getHolder.Require<ITutorialController>();
        _prestige = getHolder.Require<IPrestige>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _shop = getHolder.Require<IOpenShop>();
        _race = getHolder.Require<ICarRaceController>();
        _lootboxes = getHolder.Require<ILootboxes>();
        GarageView = ViewHolder.GetView<GarageView>();
        _window = ViewHolder.GetView<GarageWindow>();
        _button = ViewHolder.GetView<OpenGarageButton>();
        _announcement = ViewHolder.GetView<RaceAnnouncementWindow>();
        _incomeView = ViewHolder.GetView<IncomeView>();
        // the campaign first, since its box hangs out to the left
        _hudButtons = new(
            ViewHolder.GetView<OpenADCampaignButton>(),
            ViewHolder.GetView<OpenShopWindowButton>(),
            ViewHolder.GetView<OpenBattleRaceButton>(),
            ViewHolder.GetView<OpenManagersWindowButton>()
        );
    }

    public void AcquireDatabase(IDataBase db)
    {
        _snapshot = new(db, "GarageSnapshot");
        _dynamicWeightsSnapshots = new(db, "GarageItemsDynamicWeights");
    }

    public void AcquireGameData(IPartialGameDataContainer container)
    {
        _gameData = (GarageDataContainer)container;
        // Each rarity gets an entry, an empty one if the table has no rows for it, so that Build
        // finds a curve for whatever it makes.
        foreach (var rarity in Enum.GetValues<GarageItemRarityType>())
            _levelXpPointsByRarity[rarity] =
            [
                .. _gameData
                    .GarageItemsLevelingData.Where(row => row.Rarity == rarity.ToString())
                    .OrderBy(row => row.Level)
                    .Select(row => row.LevelXP),
            ];
    }

    /// <summary>
    /// The order matters. The window gets its callbacks before Restore fills it, and Restore does
    /// not save, because the weights are still empty until InitDynamicWeights and would overwrite
    /// the stored ones.
    /// </summary>
    public void Init()
    {
        InitView();
        InitWindow();
        InitButton();
        Restore();
        ShowTotalIncomeBonus();
        InitDynamicWeights();
        ShowRaceRewards();
        CheckIfBetterItemsAreAvailable();
    }

    public void Save()
    {
        // With no finds nothing is written, the weights included.
        if (!HasInventoryItems)
            return;

        _snapshot.Save(
            new GarageSnapshot
            {
                GarageItemSnapshots = [.. _inventoryItems.Select(SnapshotOf)],
                UsedAnalyticsMessages = [.. _usedAnalyticsMessages],
            }
        );
        SaveWeights();
    }

    /// <summary>
    /// Clears the stored values only; the lists in memory stay as they are.
    /// </summary>
    public void Reset()
    {
        _snapshot.Reset();
        _dynamicWeightsSnapshots.Reset();
    }

    public void FullReset() => Reset();

    public void OnTutorialStarted(TutorialStep stepState)
    {
        // The tutorial step unlocks the button whatever the prestige; when the step ends, the
        // prestige decides again.
        if (stepState == TutorialStep.Garage)
            _button?.SetUnlocked(true);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        switch (stepState)
        {
            case TutorialStep.Stock:
                _button.SetActiveOptimize(true);
                break;
            case TutorialStep.Derby:
                GarageView?.EnableTarpaulin(false);
                break;
            case TutorialStep.Garage:
                _button?.SetUnlocked(TownHasGarage);
                break;
        }
    }

    /// <summary>
    /// At prestige 2 with the garage step finished or running, the window opens. Otherwise the
    /// announcement appears, but not during a tutorial, where the click does nothing.
    /// </summary>
    public void OpenGarageWindow()
    {
        bool isKnown =
            _tutorial.IsTutorialFinished(TutorialStep.Garage) || _tutorial.CurrentStepType == TutorialStep.Garage;
        if (TownHasGarage && isKnown)
        {
            _window?.Activate();
            ShowTotalIncomeBonus();
        }
        else if (!_tutorial.IsTutorialInProgress)
            _announcement?.Activate();
    }

    public void SetGarageTruckItem(string itemId, ItemType itemType) => GarageView?.SetTruckItem(itemId, itemType);

    private void InitView()
    {
        if (GarageView is not { } view)
            return;

        // The cover stays on until the Derby step is finished; OnTutorialEnded takes it off if
        // that happens during play.
        view.EnableTarpaulin(!_tutorial.IsTutorialFinished(TutorialStep.Derby));
        if (_bundle.GetGarageItemViewWorldHolder() is { } models)
            view.SetGetItemViewInWorldCallback(models.GetView);
        // The name is set in a callback, since the texts may not be loaded yet.
        LocalizationController.LocalizeOnDataLoaded(() =>
            view.SetDisplayedName(LocalizationController.Localize("land." + view.Id))
        );
    }

    private void InitWindow()
    {
        if (_window is not { } window)
            return;

        window.InitGarageWindow(
            _bundle.GetGarageItemsSpriteHolder(),
            equip: PutUp,
            merge: Merge,
            goToShop: GoToShop,
            whereToGet: OpenBattle,
            changeTab: LookAtView
        );
        window.SetOnOpenCallBack(() =>
        {
            _hudButtons.MoveTo(window.ButtonsParent);
            if (_race.IsOpen)
                _race.DeactivateRaceWindow();
            // Read before the window's own opening code, because a change of tab comes back
            // through LookAtView, which sets the zoom.
            _earlierZoom = _camera.CurrentZoom;
            window.OnOpenGarageWindow();
            _incomeView.SetActiveOptimize(false);
        });
        window.SetOnCloseCallBack(() =>
        {
            _hudButtons.GiveBack();
            // Closing counts as having seen everything: the marks for new finds go, while a better
            // find that is not in use stays marked. This also saves.
            RemoveAllItemsFromReview();
            _camera.SetZoom(_earlierZoom); // the camera's own memory holds that of the tab before
            _incomeView.SetActiveOptimize(true);
        });
    }

    private void PutUp(GarageItem item, bool isInUse)
    {
        SetGarageItemInUse(item, isInUse);
        AudioController.CallTrigger("BoxLand");
    }

    private void Merge(GarageItem[] itemsToMerge, GarageItem itemReceiver)
    {
        MergeItemsInto(itemsToMerge, itemReceiver);
        // No sound when nothing was chosen to merge.
        if (itemsToMerge.Length > 0)
            AudioController.CallTrigger("UpgradeButtonClick");
    }

    private void InitButton()
    {
        if (_button is null)
            return;

        // Cleared first, so that a click has one handler however often this runs.
        _button.onClick.Clear();
        _button.SetActiveOptimize(_tutorial.IsTutorialFinished(TutorialStep.Stock));
        _button.SetUnlocked(TownHasGarage && _tutorial.IsTutorialFinished(TutorialStep.Garage));
        _button.onClick.Add(OpenGarageWindow);
        _button.EnableBtn(true); // a locked one answers with the announcement
    }

    private void Restore()
    {
        // Comes before the finds and even without any, so that reports already sent stay known.
        _usedAnalyticsMessages.AddRange(_snapshot.Value?.UsedAnalyticsMessages ?? []);
        if (_snapshot.Value?.GarageItemSnapshots is not { } records)
            return;

        foreach (var record in records)
        {
            // A damaged record or an id no longer in the table is skipped, and the rest still
            // load. The next save leaves it out.
            if (record?.ID is not { } id || !_gameData.GarageItemData.ContainsKey(id))
            {
                Log.Notice("Error on loading from garage items snapshots");
                continue;
            }
            var item = Build(_gameData.GarageItemData[id]);
            item.SetAcquireNumber(record.AcquireNumber);
            if (!record.IsReviewed)
                AddItemForReview(item);
            AddToInventory(item);
            // A built find starts at 0 experience, so adding the stored points brings back its
            // level. Levels regained this way are not reported.
            AddGarageItemXpPointsWithoutSave(item, record.XPPoints, sendAnalytics: false);
            // After the experience, so that the income shown counts the restored level. If two
            // records claim one slot, the later one gets it.
            SetGarageItemInUseWithoutSave(item, record.IsInUse);
        }
        // Lists and markers are brought up to date once, after the last record.
        OnItemsInUseChanged();
    }

    /// <summary>
    /// The level is not stored, since it follows from the experience.
    /// </summary>
    private GarageItemSnapshot SnapshotOf(GarageItem item) =>
        new()
        {
            ID = item.ID,
            XPPoints = item.XPPoints,
            AcquireNumber = item.AcquireNumber,
            IsInUse = item.IsInUse,
            IsReviewed = !_unreviewedItems.Contains(item),
        };

    private void GoToShop()
    {
        // Close first, so that the window's close callback can return the borrowed buttons and the
        // zoom before the shop takes over.
        _window?.Close();
        _shop.OpenShop(ShopSection);
    }

    private void OpenBattle()
    {
        _window?.Close();
        _race.ActivateRaceWindow();
    }

    /// <summary>Goes close to the find of a slot; while that is empty, shows the whole garage.</summary>
    private void LookAtView(GarageItemSlotType slotType)
    {
        if (GarageView is null)
            return;

        // Point 0 is the view of the whole garage. A filled Lounge slot gives 2, an empty one 0,
        // and slots not named here share 4.
        int point = EquippedIn(slotType) is null
            ? 0
            : slotType switch
            {
                GarageItemSlotType.Trailer => 1,
                GarageItemSlotType.Lounge => 2,
                GarageItemSlotType.Man => 3,
                _ => 4,
            };
        _camera.SetBuildingPanelPosition(GarageView.GetCameraPos(point));
        _camera.SetZoom(point == 0 ? _camera.FactoryZoom : _camera.MaxZoom);
    }
}
