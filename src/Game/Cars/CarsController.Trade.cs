/*
 * Sells cars and driver grades for soft currency and keeps one bar for each type in the hangar's
 * window up to date. InitManagementBars builds the bars before cars are restored, so that SpawnCar
 * can refresh them; InitTrade runs after, when the counts are known. A tap on a bar leads to
 * PurchaseCar, UpgradeDrivers or OpenManager, and the bar is then drawn again from the number of
 * cars and the saved grade. Without the window there are no bars, and the calls that update them
 * do nothing.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>What cars and drivers cost, and the window in which one buys them.</summary>
public sealed partial class CarsController
{
    /// <summary>
    /// Filled by InitManagementBars for the entries of Types, and empty if the window is missing.
    /// Read it through GetCarManagementBar, which gives null for a type without a bar.
    /// </summary>
    private readonly Dictionary<CarType, CarManagementBar> _carManagementBars = [];
    private ISoftCurrency _softCurrency = null!;
    private IFactoryController _factories = null!;
    private IStationController _stations = null!;
    private IStorageController _storages = null!;
    private INeonSign _neonSign = null!;
    private IADCampaign _campaign = null!;
    private IManagerController _managerWindows = null!;
    private OpenCarManagementPanelButton? _panelButton;
    private CarSpriteHolderbyId? _carsDataSO;
    private SpriteHolderbyId? _managerSprites;

    /// <summary>
    /// Told by PurchaseCar alone, after payment. Cars that are given, such as the first ones or the
    /// jeep of a station, don't raise it.
    /// </summary>
    public event Action<CarType>? CarPurchased;
    public event Action<CarType, int>? CarUpgraded;

    private int City => _prestige.CurrentPrestige;
    private bool IsWaterLessonOver => _tutorial.IsTutorialFinished(TutorialStep.Water);

    public CarSpriteHolderbyId? GetCarData() => _carsDataSO;

    public CarManagementBar? GetCarManagementBar(CarType carType) => _carManagementBars.GetValueOrDefault(carType);

    /// <summary>The car types whose work needs a building can't be bought before it.</summary>
    public bool IsTypeUnlocked(CarType carType) =>
        carType switch
        {
            CarType.Truck => _storages.OrderStock is { IsPurchased: true },
            CarType.Jeep => _stations.PurchasedStationCount > 0,
            _ => true,
        };

    /// <summary>
    /// The number of cars owned picks the row of the next one. With prices 100 and 250, the first
    /// car costs 100, the second 250, and after that the result is -1, which means that none is for
    /// sale. Cars that were given count too and so raise the price.
    /// </summary>
    public double GetMachineCost(CarType carType)
    {
        int count = GetPurchasedCarsCount(carType);
        var prices = _gameData.MachinesPurchasedData[carType.ToString()].LevelData;
        return count < prices.Length ? prices[count].Cost : -1;
    }

    public void OpenCarManagementPanel()
    {
        bool isKnown =
            GetPurchasedCarsCount(CarType.WaterCar) > 0
            || _tutorial.CurrentStepType == TutorialStep.Water
            || _storages.OrderStock is { IsPurchased: true }
            || City > 1
            || IsWaterLessonOver;
        // Opens only once the player has a reason to know the window, and only from fully closed:
        // a missing window fails the pattern as well.
        if (!isKnown || ManagementPanel is not { Activated: false } panel) // it may still be fading
            return;
        panel.Activate();
        // The camera stays at the hangar until the window closes; the callback set in
        // InitManagementBars brings it back.
        LookAtHangar();
    }

    public void PurchaseCar(CarType carType)
    {
        // The price is read once, before the car exists. Afterwards GetMachineCost would already
        // give the price of the next car. A negative one stops here, before the check of the
        // money, which it would otherwise pass.
        if (
            !IsTypeUnlocked(carType)
            || GetMachineCost(carType) is var price && price < 0
            || !_softCurrency.HasSoft(price, true)
        )
            return;
        if (SpawnNewCar(carType) is null)
            return; // nothing came out, so nothing is paid
        AudioController.CallTrigger(carType + "Purchase");
        _softCurrency.TrySpendSoft(price);
        // Told last, so listeners find the car in the counts and the money spent.
        CarPurchased.Tell(carType);
    }

    public void UpgradeDrivers(CarType carType)
    {
        if (!_savedGrades.TryGetValue(carType, out var saved))
            return;
        // The grade belongs to the type, so one payment lifts all its cars. The last row of the
        // training table ends the upgrades.
        int next = saved.Value + 1;
        var training = GetTrainingData(carType);
        if (!training.ContainsIndex(next))
            return;
        double cost = training[next].Cost;
        if (!_softCurrency.HasSoft(cost, true))
            return;
        // Saved first, because the stats and the bar below are worked out from GetGrade, which
        // reads this value.
        saved.Save(next);
        UpdateCarStats(carType);
        UpdateManagementBar(carType);
        _softCurrency.TrySpendSoft(cost);
        CarUpgraded.Tell(carType, next);
        foreach (var car in _carsByType[carType])
            car.SetDriverGrade(next);
    }

    public void ShowManagerIndication(ITransportationManager manager, bool show) =>
        GetCarManagementBar(manager.CarType)?.ShowManagerIndicator(show);

    public void OnSoftCurrencyChanged(double amount) => CheckAfford(amount);

    /// <summary>
    /// Called at the end of GetControllers. The button may be missing from the scene, so its uses
    /// are guarded with a null check.
    /// </summary>
    private void GetTradeControllers(IGetController getHolder)
    {
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _factories = getHolder.Require<IFactoryController>();
        _stations = getHolder.Require<IStationController>();
        _storages = getHolder.Require<IStorageController>();
        _neonSign = getHolder.Require<INeonSign>();
        _campaign = getHolder.Require<IADCampaign>();
        _managerWindows = getHolder.Require<IManagerController>();
        _panelButton = ViewHolder.GetView<OpenCarManagementPanelButton>();
    }

    private void BindTrade() => _panelButton?.onClick.Add(OpenCarManagementPanel);

    private void InitManagementBars()
    {
        // Subscribed before the check for the window, as are the two purchase events below, so
        // that they work without a window as well.
        CarUpgraded += (type, grade) =>
            _analytics.OnMachineAction(
                "upgrade",
                grade.ToString(CultureInfo.InvariantCulture),
                type.ToString(),
                GetPurchasedCarsCount(type).ToString(CultureInfo.InvariantCulture)
            );
        _carsDataSO = _bundle.GetItem<CarSpriteHolderbyId>("Sprites/Cars/CarSpriteHolder");
        _managerSprites = _bundle.GetItem<SpriteHolderbyId>("Sprites/Managers/ManagersSprites");
        _factories.FactoryPurchased += OnFactoryPurchased;
        _storages.StoragePurchased += OnStoragePurchased;
        if (ManagementPanel is not { } panel)
            return;
        foreach (var type in Types)
        {
            // Stored before it is filled, since InitManagementBar ends in UpdateManagementBar,
            // which looks the bar up in this dictionary.
            _carManagementBars[type] = panel.AddCarManagementBar();
            InitManagementBar(type, _carManagementBars[type]);
        }
        CheckCarsPurchaseLockedRequirements();
        panel.SetOnCloseCallBack(() => _camera.ResetFromBuildingPanelPosition());
        panel.SetCarInfoButtonCallback(ListCars);
    }

    private void InitTrade()
    {
        UpdatePrices();
        // The mark on the button is otherwise renewed when the amount of money changes, so it
        // needs a first check here.
        CheckAfford(_softCurrency.SoftAmount);
        bool hasWaterCar = GetPurchasedCarsCount(CarType.WaterCar) > 0;
        _panelButton?.Enable(
            hasWaterCar || _storages.OrderStock is { IsPurchased: true } || City > 1 || IsWaterLessonOver
        );
        // Only in the first city, without a water car and before the water lesson is over, can a
        // purchase still change whether the button is shown; elsewhere no handler is needed.
        if (!hasWaterCar && !IsWaterLessonOver && City <= 1)
            CarPurchased += _ => _panelButton?.Enable(GetPurchasedCarsCount(CarType.WaterCar) > 0 || IsWaterLessonOver);
        _neonSign.OnNeonSignStateChange += _ => UpdateIncome();
        _campaign.SetOnAdChange(UpdateIncome);
        _managers.OnTransportationManagerUpgrade += OnTransportationManagerUpdated;
        // Goes through the whole enum. For a type without a bar, the check ends without effect.
        foreach (var type in Enum.GetValues<CarType>())
            CheckUpgradeRequirements(type);
        LocalizationController.LocalizeOnDataLoaded(() => // numbers have a decimal sign
        {
            foreach (var type in Types)
                UpdateManagementBar(type);
            UpdatePrices();
        });
    }

    private void UpdateManagementBar(CarType carType)
    {
        // Draws the whole bar anew and can be called at any time and repeatedly. Callers change
        // the count, grade or booster first.
        if (GetCarManagementBar(carType) is not { } bar)
            return;
        int count = GetPurchasedCarsCount(carType),
            grade = GetGrade(carType);
        var training = GetTrainingData(carType);
        // At the last grade there is no next one, so the present grade is passed twice below and
        // the bar gets equal values.
        bool hasNext = training.ContainsIndex(grade + 1);
        bar.SetCount(count);
        // Goes by the number of cars only. CheckUpgradeRequirements below may replace it with a
        // lock by manager level, so it has to come after this.
        bar.SetUpgradeButtonState(
            count > 0 ? CarManagementBar.UpgradeButtonState.Available : CarManagementBar.UpgradeButtonState.Locked
        );
        bar.SetGrade(grade);
        bar.SetSpeed(
            GetSpeed(carType, grade) * _currentSpeedBooster,
            GetSpeed(carType, hasNext ? grade + 1 : grade) * _currentSpeedBooster
        );
        bar.SetHold(GetTrunkCapacity(carType, grade));
        ShowIncome(carType, bar);
        if (hasNext)
        {
            bar.SetUpgradePrice(training[grade + 1].Cost);
            CheckUpgradeRequirements(carType);
        }
        else
            bar.SetMaxUpgrade();
    }

    private void UpdatePrices()
    {
        foreach (var type in Types)
        {
            // A type without a prefab can't be spawned and gets no price. A sold-out type hands
            // its bar the -1 of GetMachineCost.
            if (_prefabs.ContainsKey(type))
                GetCarManagementBar(type)?.SetPurchasePrice(GetMachineCost(type));
        }
    }

    private void InitManagementBar(CarType type, CarManagementBar bar)
    {
        if (_carsDataSO is not null && _carsDataSO.Data.TryGetValue(type, out var pictures))
            bar.SetSpriteAndGlobalIdData(pictures);
        bar.Init(type, UpgradeDrivers, PurchaseCar, OpenManager);
        // May be null, in which case the bar gets an empty id and the picture is looked up by type
        // instead: for pickups, Field.Manager.
        var manager = _managers.GetManagerByType(type);
        bar.SetManagerId(manager?.ID ?? "");
        // Keys of the texts that name the missing building. They belong to the same two types that
        // IsTypeUnlocked holds back; the others have none.
        bar.SetUnlockPurchaseRequirement(
            type switch
            {
                CarType.Truck => "hangar.orderblock",
                CarType.Jeep => "hangar.stationblock",
                _ => "",
            }
        );
        bar.ManagerPanel.Init(
            manager,
            _managerSprites?.GetSprite(manager?.ID ?? GetGameDataName(type) + ".Manager"),
            _ => OpenManager(type),
            _tutorial.IsTutorialFinished(TutorialStep.Managers)
        );
        UpdateManagementBar(type);
    }

    private void OpenManager(CarType type)
    {
        // Until the lesson on managers is finished, a tap only explains the lock, next to the
        // manager's panel of that bar.
        if (!_tutorial.IsTutorialFinished(TutorialStep.Managers))
        {
            if (GetCarManagementBar(type) is { } bar)
                ViewHolder.GetView<HintBubble>()?.Explain(bar.ManagerPanel.Rect, "managers.locked");
            return;
        }
        // Three ways on: the list of managers if the type has none, the manager's own window if he
        // is unlocked, or else the list opened for him.
        var manager = _managers.GetManagerByType(type);
        if (manager is null)
            _managerWindows.OpenManagersWindow();
        else if (manager.IsUnlocked)
            _managers.OpenManagerWindow(type);
        else
            _managerWindows.OpenManagersWindow(manager);
    }

    /// <summary>
    /// Runs when the neon sign or the advertising changes. Only the income is redrawn, as counts,
    /// grades and prices stay the same.
    /// </summary>
    private void UpdateIncome()
    {
        foreach (var (type, bar) in _carManagementBars)
            ShowIncome(type, bar);
    }

    private void ShowIncome(CarType type, CarManagementBar bar)
    {
        // Passes the income at this grade and at the next. At the last grade both are the same, so
        // GetIncomeByType isn't asked for a missing row and its -1 isn't shown.
        int grade = GetGrade(type);
        bar.SetCarIncome(
            GetIncomeByType(type, grade),
            GetIncomeByType(type, GetTrainingData(type).ContainsIndex(grade + 1) ? grade + 1 : grade)
        );
    }

    private void CheckUpgradeRequirements(CarType type)
    {
        // With a manager his level takes part in the decision; without one, owning a car of the
        // type is enough.
        if (_managers.GetManagerByType(type) is { } manager)
            OnTransportationManagerUpdated(manager);
        else
            GetCarManagementBar(type)
                ?.SetUpgradeButtonState(
                    GetPurchasedCarsCount(type) > 0
                        ? CarManagementBar.UpgradeButtonState.Available
                        : CarManagementBar.UpgradeButtonState.Locked
                );
    }

    /// <summary>The better drivers are to be, the more their manager must know.</summary>
    private void OnTransportationManagerUpdated(ITransportationManager manager)
    {
        var type = manager.CarType;
        // A type still waiting for its building keeps the button state that it has.
        if (!IsTypeUnlocked(type) || GetCarManagementBar(type) is not { } bar)
            return;
        if (GetPurchasedCarsCount(type) == 0)
        {
            bar.SetUpgradeButtonState(CarManagementBar.UpgradeButtonState.Locked);
            return;
        }
        ShowIncome(type, bar);
        // The table is keyed by the grade to be reached, as text. At grade 4 the row is looked up
        // under 5. If it asks for level 3 in this city, a manager of level 2 locks the button and
        // one of level 3 opens it. Without a row for the type, nothing is required.
        string next = (GetGrade(type) + 1).ToString(CultureInfo.InvariantCulture);
        if (
            _gameData.ManagersTransportTiersData.ContainsKey(next)
            && Array.Find(_gameData.ManagersTransportTiersData[next].LevelData, row => row.CarType == type) is { } tier
        )
        {
            int required = tier.GetRequiredManagerLevelByPrestige(City);
            Log.Info(
                $"{type} IsUpgradeLocked: {manager.Level < required} | ManagerLvl: {manager.Level} | NeedManagerLvl:  {required}"
            );
            if (manager.Level < required)
            {
                bar.LockUpgradeByManagerLevel(required);
                // Leaves here, or the last line would open the button again.
                return;
            }
        }
        bar.SetUpgradeButtonState(CarManagementBar.UpgradeButtonState.Available);
    }

    private void CheckCarsPurchaseLockedRequirements()
    {
        foreach (var type in Enum.GetValues<CarType>())
            CheckCarPurchaseLockedRequirements(type);
    }

    /// <summary>
    /// Looks only at the building. Whether the money is enough plays no part in this state.
    /// </summary>
    private void CheckCarPurchaseLockedRequirements(CarType type) =>
        GetCarManagementBar(type)
            ?.SetPurchaseButtonState(
                IsTypeUnlocked(type)
                    ? CarManagementBar.PurchaseButtonState.Available
                    : CarManagementBar.PurchaseButtonState.LockedByRequirement
            );

    private void CheckAfford(double amount)
    {
        if (_panelButton?.Indication is not { } mark)
            return;
        // One type that is unlocked, still for sale and within the amount is enough. The lower
        // bound keeps out -1, which would otherwise count as a price that anyone can pay.
        bool canBuy = false;
        foreach (var type in Types)
            canBuy |= IsTypeUnlocked(type) && GetMachineCost(type) is >= 0 and var price && price <= amount;
        mark.Active = canBuy;
    }

    /// <summary>The first station of a city comes with the jeep that it needs.</summary>
    private void OnFactoryPurchased(BaseFactory factory)
    {
        // Goes on only while there is at most one station and the factory's resource is above
        // grade 1.
        if (_stations.PurchasedStationCount > 1 || factory.Resource.Grade <= 1)
            return;
        // Given without payment, so neither CarPurchased nor the purchase sound is triggered.
        SpawnNewCar(CarType.Jeep);
        CheckCarPurchaseLockedRequirements(CarType.Jeep);
    }

    private void OnStoragePurchased(BaseStorage storage)
    {
        // Only the order stock matters for cars: it unlocks trucks and gives access to the window.
        if (storage.StorageId != _storages.OrderStockId)
            return;
        CheckCarPurchaseLockedRequirements(CarType.Truck);
        _panelButton?.Enable(true);
    }
}
