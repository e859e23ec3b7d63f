/*
 * Keeps the list of production buildings and leads each from locked through unlocked to purchased.
 * GetControllers has to run first, as it creates the neon sign that AcquireDatabase uses; Init
 * then loads the save, buys the first building if needed and unlocks the next. Buildings enter
 * through RegisterFactory, and only registered ones can be loaded, found or bought. Buying one
 * unlocks the maker of the next resource, so the chain follows the resources' order. Work that
 * differs between fields and stations is handed to their own controllers, while levels, windows
 * and saving are handled here for both.
 */
using Engine;

namespace Game;

/// <summary>
/// All production buildings: which are free to buy, bought, and how far they came. They unlock one after another, in
/// the order of what they make.
/// </summary>
public sealed partial class FactoryController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        ISoftCurrencyChangedListener,
        IOnPrestigeChange,
        ITutorialControl,
        ITutorialBlockSave,
        IFactoryController,
        IFactoryIncome,
        ISpeedMod,
        INeonSign
{
    private const string FirstFactoryId = "BaseField1";
    private const string SecondFieldId = "BaseField2";
    private const string FirstStationId = "BaseLowStation1";
    private const string ManagerSuffix = ".Manager";
    private readonly List<BaseFactory> _factories = [];
    /// <summary>
    /// The key is the manager; the value holds the window and building it belongs to, so updates
    /// need no search by ID.
    /// </summary>
    private readonly Dictionary<IManager, (FactoryWindow Window, BaseFactory Factory)> _managerByFactory = [];

    private IFactory[] _lines = [];
    private IResourceUnlockedListener[] _unlockedListeners = [];
    private IFieldController _fields = null!;
    private IStationController _stations = null!;
    private IResourceController _resources = null!;
    private ISoftCurrency _softCurrency = null!;
    private ICamera _camera = null!;
    private IADCampaign _campaign = null!;
    private IPrestige _prestige = null!;
    private IGarageController _garage = null!;
    private IStationManagers _managers = null!;
    private ITutorialController _tutorial = null!;
    private IBuildingsController _buildings = null!;
    private FactoryWindowHolder? _windows;

    private DbValue<BaseSnapshots<FactorySnapshot, string>?> _factorySnapshots = null!;
    private DbValue<PurchasedFactoriesSnapshot> _purchasedFactories = null!;

    /// <summary>
    /// The first match in order of registration, or null when no unlocked building is waiting to be
    /// bought.
    /// </summary>
    private BaseFactory? NextToBuild => _factories.Find(factory => factory is { IsUnlocked: true, IsPurchased: false });

    public event Action<BaseFactory>? FactoryPurchased;
    public event Action<BaseFactory>? FactoryLevelUpgraded;
    public event Action<BaseFactory>? FactorySpeedUpgraded;

    public bool IsSavingBlockedByTutorial { private get; set; }

    public void GetControllers(IGetController getHolder)
    {
        _lines = getHolder.GetControllers<IFactory>();
        _unlockedListeners = getHolder.GetControllers<IResourceUnlockedListener>();
        _fields = getHolder.Require<IFieldController>();
        _stations = getHolder.Require<IStationController>();
        _resources = getHolder.Require<IResourceController>();
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _camera = getHolder.Require<ICamera>();
        _campaign = getHolder.Require<IADCampaign>();
        _prestige = getHolder.Require<IPrestige>();
        _garage = getHolder.Require<IGarageController>();
        _managers = getHolder.Require<IStationManagers>();
        _tutorial = getHolder.Require<ITutorialController>();
        _buildings = getHolder.Require<IBuildingsController>();
        _windows = ViewHolder.GetView<FactoryWindowHolder>();
        _neonSign = new();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _factorySnapshots = new(db, "FactorySnapshots");
        _neonSign.AcquireDatabase(db);
        // Despite its key, this record holds a list of all bought IDs in the order of buying.
        _purchasedFactories = new(db, "LastPurchasedFactoryId", new());
        // Later code reads PurchasedIds without asking for null and relies on this.
        if (_purchasedFactories.Value?.PurchasedIds is null)
            _purchasedFactories.Value = new(); // a damaged record
    }

    public void Init()
    {
        // Comes before Load, which restores only the buildings that are registered by then.
        foreach (var line in _lines)
            line.InitFactory();
        // The campaign's factor is part of GetAllMods, so shown incomes must follow it.
        _campaign.SetOnAdChange(UpdateIncomePanels);
        Load();
        // After Load, so a first building that was saved as bought is left alone and not paid for
        // again.
        PurchaseFactory(FirstFactoryId);
        // Runs after the purchase, because the search starts at the first building and passes over
        // the bought ones.
        UnlockNext();
        LocalizationController.LocalizeOnDataLoaded(ShowNames);
        EnableNeonSign(IsNeonOfferActive);
        _garage.ItemsInUseChanged += _ =>
        {
            foreach (var factory in _factories)
            {
                UpdateGrowthPanel(factory);
                UpdateIncomePanel(factory);
            }
        };
    }

    /// <summary>
    /// Brings a building to its blank state and adds it to the list. Tier 0 means not bought; a
    /// purchase or Load raises it to at least 1.
    /// </summary>
    public void RegisterFactory(BaseFactory factory)
    {
        factory.SetMacroLevel(0);
        factory.View.SetViewLevel(0, false);
        factory.View.SetFactoryState(FactoryState.Default);
        // Set before AddWindow, which copies the price into the window.
        factory.SetPrice(BuildCost(factory));
        AddWindow(factory);
        _factories.Add(factory);
    }

    /// <summary>
    /// Buys a building if it exists, isn't bought and can be paid; otherwise nothing changes. It
    /// doesn't ask whether the building is unlocked, and Init relies on that: in a new game the
    /// first building is bought before UnlockNext has run.
    /// </summary>
    public void PurchaseFactory(string factoryID)
    {
        if (
            GetFactoryByID(factoryID) is not { IsPurchased: false } factory
            || !_softCurrency.HasSoft(factory.Price)
            || !_softCurrency.TrySpendSoft(factory.Price)
        )
            return;
        if (factory is Station station)
            _stations.SetPurchased(station);
        else
            _fields.SetPurchased((Field)factory);
        // Reads the flag only after the building's own controller has handled the purchase.
        _windows?.SetPurchased(factoryID, factory.IsPurchased);
        factory.View.SetFactoryState(FactoryState.Purchased);
        // The tier has to be set before the level: ShowTier looks up tiers by the current tier,
        // which is still 0 from registration.
        SetMacroLevel(factory, 1);
        SetQualityLevel(factory, 1);
        SetGrowthLevel(factory, 1, animateViewLevel: true);
        var bought = _purchasedFactories.Value;
        // The order of this list matters, as its last entry is taken for the latest purchase; a
        // repeated ID would also grow the record.
        if (!bought.PurchasedIds.Contains(factoryID))
        {
            bought.PurchasedIds.Add(factoryID);
            _purchasedFactories.Save();
        }
        // Told after the levels are set, so listeners see a building at level 1 and not at its
        // blank state.
        FactoryPurchased.Tell(factory);
        FactoryLevelUpgraded.Tell(factory);
        FactorySpeedUpgraded.Tell(factory);
        _unlockedListeners.Tell(static (one, what) => one.OnResourceUnlocked(what), factory.Resource);
        // Moves the chain on by two places: after A is bought, B becomes unlocked and C is shown
        // as locked. At the end of the chain there is no next resource and nothing is unlocked.
        if (_resources.GetNextToUnlock(factory.Resource.ResSeq) is { } next && MakerOf(next) is { } unlocked)
        {
            SetUnlocked(unlocked);
            // Fills the new building's purchase bar now; otherwise it would wait for the next
            // change of the balance.
            OnSoftCurrencyChanged(_softCurrency.SoftAmount);
            if (_resources.GetNextToUnlock(next.ResSeq) is { } later)
                MakerOf(later)?.View.SetFactoryState(FactoryState.Locked);
        }
        Save();
    }

    public void OnFactoryClicked(string factoryID)
    {
        // Buildings further down the chain don't react to clicks.
        if (GetFactoryByID(factoryID) is not { } factory || factory is { IsUnlocked: false, IsPurchased: false })
            return;
        // An unbought building opens, and is thereby bought, only once its tutorial is finished.
        if (factory.IsPurchased || _tutorial.IsFactoryTutorialFinished(factoryID))
            Open(factory);
        else if (_softCurrency.HasSoft(factory.Price))
            _buildings.OpenWindow(); // its lesson is still to come, but its board already says "Build"
    }

    private void Open(BaseFactory factory)
    {
        if (GetFactoryWindow(factory.ID) is { Activated: true })
            return; // it fades, and can't open before it has gone
        factory.View.Press();
        // The window opens whether or not this purchase succeeds, so a player without enough money
        // still gets to see it.
        if (!factory.IsPurchased)
            PurchaseFactory(factory.ID);
        _windows?.OpenWindow(factory.ID);
        _camera.SetBuildingPanelPosition(factory.View.CameraPos);
    }

    /// <summary>The camera goes there and keeps its zoom.</summary>
    public void LookAtFactory(string factoryID)
    {
        if (GetFactoryByID(factoryID) is not { } factory)
            return;
        _camera.SetBuildingPanelPosition(factory.View.CameraPos);
        // Setting the position and releasing it at once moves the camera without staying in the
        // panel's view.
        _camera.ResetFromBuildingPanelPosition();
    }

    public void ShowWayTo(string factoryID)
    {
        // A locked building can't be acted on, so the camera goes to the one that has to be bought
        // first. If none is waiting, it goes to the building asked for.
        bool isLocked = GetFactoryByID(factoryID) is { IsUnlocked: false, IsPurchased: false };
        LookAtFactory(isLocked && NextToBuild is { } next ? next.ID : factoryID);
    }

    public bool IsFactoryUnlocked(ResourceData resourceData) => MakerOf(resourceData) is { IsUnlocked: true };

    public bool IsFactoryPurchased(ResourceData resourceData) => MakerOf(resourceData) is { IsPurchased: true };

    public BaseFactory? GetFactory(ResourceData resourceData) => LineOf(resourceData).GetFactory(resourceData);

    public bool IsResourceTypeAvailable(ResourceType resourceType) => _fields.IsFieldPurchased(resourceType);

    /// <summary>
    /// Null when nothing is bought; among equal levels the one registered first wins.
    /// </summary>
    public BaseFactory? GetLowestQualityLevelFactory() =>
        _factories.Where(factory => factory.IsPurchased).MinBy(factory => factory.CurrentLevel);

    /// <summary>
    /// A new array with all registered buildings, bought or not, so callers can't change the list
    /// itself.
    /// </summary>
    public BaseFactory[] GetCurrentProductionLinesInPrestige() => [.. _factories];

    /// <summary>
    /// Falls back to the first building while nothing has been bought.
    /// </summary>
    public string GetLastPurchasedFactoryId() =>
        _purchasedFactories.Value.PurchasedIds is [.., var last] ? last : FirstFactoryId;

    public void CloseFactoryWindow() => _windows?.CloseWindow();

    public FactoryWindow? GetFactoryWindow(string factoryID) => _windows?.GetFactoryWindow(factoryID);

    public BaseFactory? GetFactoryByID(string factoryID)
    {
        foreach (var factory in _factories)
        {
            if (factory.ID == factoryID)
                return factory;
        }
        return null;
    }

    public int GetPurchasedFactoriesCount()
    {
        int count = 0;
        foreach (var factory in _factories)
        {
            if (factory.IsPurchased)
                count++;
        }
        return count;
    }

    /// <summary>
    /// Only buildings that can be bought now show progress. The share is not capped: 50 of a price
    /// of 200 gives 0.25, and 300 gives 1.5.
    /// </summary>
    public void OnSoftCurrencyChanged(double amount)
    {
        foreach (var factory in _factories)
        {
            if (factory is { IsUnlocked: true, IsPurchased: false })
                factory.View.SetPurchaseProgress((float)(amount / factory.Price));
        }
    }

    /// <summary>
    /// Links a manager to its building by ID: "BaseField1.Manager" belongs to "BaseField1". Without
    /// such a window or building nothing is linked, and later calls for that manager do nothing.
    /// </summary>
    public void SetManager(IStationManager manager, Sprite? sprite, Action<string> openManagerWindow)
    {
        string id = manager.ID.Replace(ManagerSuffix, "", StringComparison.Ordinal);
        if (GetFactoryWindow(id) is not { } window || GetFactoryByID(id) is not { } factory)
            return;
        // Must be stored before OnManagerUpdate, which finds the building through it.
        _managerByFactory[manager] = (window, factory);
        // The panels read the manager from the building, so this too has to come before the
        // update.
        factory.SetManager(manager);
        window.SetManager(manager, sprite, openManagerWindow, _tutorial.IsTutorialFinished(TutorialStep.Managers));
        OnManagerUpdate(manager);
    }

    public void OnManagerUpdate(IStationManager manager)
    {
        if (!_managerByFactory.TryGetValue(manager, out var place))
            return;
        UpdateIncomePanel(place.Factory);
        UpdateGrowthPanel(place.Factory);
    }

    public void ShowManagerIndication(IManager manager, bool show)
    {
        if (_managerByFactory.TryGetValue(manager, out var place))
            place.Window.ShowManagerIndication(show);
    }

    public ManagerView? GetManagerViewUI(IManager manager) =>
        _managerByFactory.TryGetValue(manager, out var place) ? place.Window.GetManagerView() : null;

    public ManagerViewGO? GetManagerViewGO(string managerID) => null;

    /// <summary>A lesson hides all panels but that of the building it is about.</summary>
    public void OnTutorialStarted(TutorialStep stepState)
    {
        // In other steps this stays null, which matches no ID and hides all panels.
        string? shown = stepState switch
        {
            TutorialStep.Secfield => SecondFieldId,
            TutorialStep.Station => FirstStationId,
            _ => null,
        };
        foreach (var factory in _factories)
            factory.View.EnableFactoryStatusPanel(factory.ID == shown);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        foreach (var factory in _factories)
            factory.View.EnableFactoryStatusPanel(true);
        // SetManager passes on whether this step is finished, so windows filled earlier must be
        // told now to show their managers.
        if (stepState != TutorialStep.Managers)
            return;
        foreach (var (window, _) in _managerByFactory.Values)
            window.ShowManager();
    }

    /// <summary>
    /// Writes the state of all buildings and the list of purchases. Tier totals are not saved,
    /// because Load works them out again from tier and level.
    /// </summary>
    public void Save()
    {
        if (IsSavingBlockedByTutorial)
            return;
        _factorySnapshots.Save(
            new()
            {
                Snapshots =
                [
                    .. _factories.Select(factory => new FactorySnapshot
                    {
                        ID = factory.ID,
                        IsUnlocked = factory.IsUnlocked,
                        IsPurchased = factory.IsPurchased,
                        CurrentMacro = factory.CurrentMacroLevel,
                        CurrentQualityLevel = factory.CurrentLevel,
                        CurrentGrowthLevel = factory.CurrentGrowthLevel,
                    }),
                ],
            }
        );
        _purchasedFactories.Save();
    }

    /// <summary>
    /// Clears only what is stored; the buildings in memory keep their levels and flags, and a later
    /// Save would write them back.
    /// </summary>
    public void Reset()
    {
        _factorySnapshots.Reset();
        _purchasedFactories.Save(new());
    }

    public void FullReset()
    {
        Reset();
        _neonSign.FullReset();
    }

    /// <summary>The sign moves along.</summary>
    public void OnPrestigeChange() => Reset();

    private void AddWindow(BaseFactory factory)
    {
        if (_windows is null)
            return;
        var made = _resources.GetResourceGradeData(factory.Resource);
        // The resource one grade lower is what this building takes in. For the lowest grade there
        // may be none, and its sprite is then null.
        var taken = _resources.GetResourceGradeData(factory.Resource.ResourceType, factory.Resource.Grade - 1);
        var window = _windows.AddFactoryWindow(
            factory.ID,
            factory is Field,
            made?.FactorySprite,
            made?.WorkCarSprite,
            taken?.ResSprite,
            made?.ResSprite
        );
        window.SetPurchased(factory.IsPurchased);
        // The callbacks hold the building itself, so they need no lookup and can be set before it
        // joins the list.
        window.SetPurchaseCallback(() => PurchaseFactory(factory.ID));
        window.SetPrice(factory.Price);
        window.SetUpgradeCallbacks(() => IncreaseQualityLevel(factory, 1), () => IncreaseGrowthLevel(factory, 1));
        window.SetOnCloseCallBack(() => _camera.ResetFromBuildingPanelPosition());
        window.SetOnOpenCallBack(() => factory.View.EnableFactoryStatusPanel(false));
        window.SetOnCloseCallBack(() => factory.View.EnableFactoryStatusPanel(true));
    }

    /// <summary>
    /// Restores saved buildings by setting their flags and levels directly, so nothing is paid and
    /// no purchase event is raised.
    /// </summary>
    private void Load()
    {
        // In a new game there is nothing to restore, and the method ends before the controllers'
        // LoadData.
        if (_factorySnapshots.Value?.Snapshots is not { } snapshots)
            return;
        foreach (var gone in snapshots.Where(snapshot => GetFactoryByID(snapshot.ID) is null))
            Log.Warning($"Dropped what was saved of {gone.ID}: there is no such building here");
        foreach (var factory in _factories)
        {
            factory.View.SetFactoryState(FactoryState.Default);
            // A building the save doesn't know keeps its blank state; UnlockNext may still unlock
            // it.
            if (Array.Find(snapshots, snapshot => snapshot.ID == factory.ID) is not { } saved)
                continue;
            // Bought implies unlocked, even if the save says otherwise.
            factory.IsUnlocked = saved.IsUnlocked || saved.IsPurchased;
            factory.IsPurchased = saved.IsPurchased;
            if (factory.IsUnlocked)
                factory.View.SetFactoryState(factory.IsPurchased ? FactoryState.Purchased : FactoryState.Unlocked);
            if (!factory.IsPurchased)
                continue;
            _windows?.SetPurchased(factory.ID, true);
            // Saved numbers are brought into range first. The inner Max keeps the upper bound at 1
            // or more, since Clamp throws when it lies below the lower one. The result fits its
            // tier, which matters because SetQualityLevel can raise the tier by only one.
            var (tier, level) = WithTodaysTiers(
                factory,
                Math.Clamp(saved.CurrentMacro, 1, Math.Max(1, Macros(factory)?.LevelsCount ?? 1)),
                Math.Clamp(saved.CurrentQualityLevel, 1, QualityMicroLevelCap)
            );
            // Tier first, then level, for the same reason as in a purchase.
            SetMacroLevel(factory, tier);
            SetQualityLevel(factory, level);
            SetGrowthLevel(factory, Math.Clamp(saved.CurrentGrowthLevel, 1, GrowthLevelCap), animateViewLevel: false);
        }
        // Comes last, when all flags and levels are in place for the controllers to build on.
        foreach (var line in _lines)
            line.LoadData();
    }

    /// <summary>Follows the chain to the first building that isn't bought: that one can be.</summary>
    private void UnlockNext()
    {
        var factory = GetFactoryByID(FirstFactoryId);
        while (factory is { IsPurchased: true })
        {
            factory.IsUnlocked = true;
            // No next resource means the whole chain is bought, so nothing is left to unlock.
            if (_resources.GetNextToUnlock(factory.Resource.ResSeq) is not { } next)
                return;
            factory = _factories.Find(other => other.Resource == next);
        }
        if (factory is null)
            return;
        // A building saved as unlocked is not announced a second time.
        if (!factory.IsUnlocked)
        {
            SetUnlocked(factory);
            _unlockedListeners.Tell(static (one, what) => one.OnResourceUnlocked(what), factory.Resource);
        }
        // Load sets unbought, still locked buildings to the default look, so the mark on the one
        // after next has to be set again here.
        if (
            _resources.GetNextToUnlock(factory.Resource.ResSeq) is { } later
            && MakerOf(later) is { IsPurchased: false } locked
        )
            locked.View.SetFactoryState(FactoryState.Locked);
    }

    /// <summary>
    /// A building is either a Station or a Field; any other kind would fail at the cast.
    /// </summary>
    private void SetUnlocked(BaseFactory factory)
    {
        if (factory is Station station)
            _stations.SetUnlocked(station);
        else
            _fields.SetUnlocked((Field)factory);
        factory.View.SetFactoryState(FactoryState.Unlocked);
    }

    private void ShowNames()
    {
        foreach (var factory in _factories)
            factory.View.SetDisplayedName(LocalizationController.Localize("land." + factory.ID));
    }

    /// <summary>
    /// Finds the building by the ID of what it makes, or gives null if no registered building makes
    /// it.
    /// </summary>
    private BaseFactory? MakerOf(ResourceData resourceData)
    {
        foreach (var factory in _factories)
        {
            if (factory.ResourceID == resourceData.ResId)
                return factory;
        }
        return null;
    }

    /// <summary>
    /// Chooses by the building's type, while the overload below chooses by grade. Both lead to the
    /// same controller only as long as fields make grade 1 and stations the rest.
    /// </summary>
    private IFactory LineOf(BaseFactory factory) => factory is Field ? _fields : _stations;

    private IFactory LineOf(ResourceData resourceData) => resourceData.Grade == 1 ? _fields : _stations;
}
