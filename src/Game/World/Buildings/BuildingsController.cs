/*
 * Feeds the buildings window and keeps the dot on its button in step with prices and money.
 * GetControllers and AcquireGameData supply what Init and all later steps use, so they come first.
 * Each purchase recomputes the lowest price on sale, and each change of the balance is compared
 * with it. Opening the window runs UpdateData, which turns every data row into one SetItemData
 * call; a row's button comes back through OnBuy. IsInTown and IsPreviousBought decide both the dot
 * and the rows, so the two agree.
 */
namespace Game;

/// <summary>
/// The catalogue of buildings: what the player owns, what comes next, and what later towns will bring. Its button has a
/// dot while the next building can be paid.
/// </summary>
public sealed class BuildingsController
    : IGetControllers,
        IGameDataConsumer,
        IInit,
        ISoftCurrencyChangedListener,
        IBuildingsController
{
    /// <summary>
    /// Stands in a row's Prev when the building waits for no other.
    /// </summary>
    private const string NoPrevious = "-1";

    /// <summary>The last row stands for the next town.</summary>
    private static readonly (string Id, string Product, string Previous) NextTown = (
        "BaseLowStation4",
        "res.t4g2",
        "BaseField4"
    );
    /// <summary>
    /// Stays at -1 while nothing can be bought, which keeps the dot off whatever the balance.
    /// </summary>
    private double _minimalPrice = -1;
    private bool _showSticker;
    private int _currentPrestige = 1;
    private TransformMover? _transformMover;
    private StatisticContainer _gameData = new();

    private IFactoryIncome _income = null!;
    private IFactoryController _factories = null!;
    private ISoftCurrency _softCurrency = null!;
    private IPrestige _prestige = null!;
    private IBundleController _bundle = null!;
    private BuildingsWindow? _window;
    private IncomeView? _incomeView;
    private OpenStatsButton? _openButton;
    private OpenSettingsButton? _settingsButton;

    public Type ContainerType => typeof(StatisticContainer);

    public void GetControllers(IGetController getHolder)
    {
        _income = getHolder.Require<IFactoryIncome>();
        _factories = getHolder.Require<IFactoryController>();
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _prestige = getHolder.Require<IPrestige>();
        _bundle = getHolder.Require<IBundleController>();
        _window = ViewHolder.GetView<BuildingsWindow>();
        _incomeView = ViewHolder.GetView<IncomeView>();
        _openButton = ViewHolder.GetView<OpenStatsButton>();
        _settingsButton = ViewHolder.GetView<OpenSettingsButton>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (StatisticContainer)container;

    public void Init()
    {
        // Made before the window's callbacks are set, because MoveTransforms uses it without a
        // null check.
        _transformMover = new(_settingsButton?.Node);
        _window?.SetOnOpenCallBack(() => MoveTransforms(true));
        _window?.SetOnOpenCallBack(UpdateData);
        _window?.SetOnCloseCallBack(() => MoveTransforms(false));
        _openButton?.onClick.Add(OpenWindow);
        // Hidden directly, since ShowSticker(false) would return early: _showSticker is already
        // false at the start.
        _openButton?.Indication.SetActiveOptimize(false);
        _currentPrestige = _prestige.CurrentPrestige;
        _window?.SetSpritesHolder(
            _bundle.GetItem<SpriteHolderBuildingsWindow>("Sprites/BuildingsWindow/SpriteHolderBuildingsWindow")
        );
        _factories.FactoryPurchased += _ => UpdateMinimalPrice();
        UpdateMinimalPrice();
        // A closed window needs no refresh here, as UpdateData runs when it opens.
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            if (_window is { Activated: true })
                UpdateData();
        });
    }

    public void OpenWindow() => _window?.Activate();

    /// <summary>
    /// With a lowest price of 500, a balance of 500 shows the dot and 499 hides it.
    /// </summary>
    public void OnSoftCurrencyChanged(double amount) => ShowSticker(_minimalPrice > 0 && amount >= _minimalPrice);

    /// <summary>
    /// Finds the lowest price of all that can be bought now. What still waits for another building can't be.
    /// </summary>
    private void UpdateMinimalPrice()
    {
        // Started afresh, as the cheapest building may just have been bought. If 300 is bought and
        // 800 and 500 are on sale, the result is 500.
        _minimalPrice = -1;
        foreach (var building in _factories.GetCurrentProductionLinesInPrestige())
        {
            if (building.IsPurchased)
                continue;
            var row = _gameData.ProductionBuildingsData[building.ID];
            if (IsInTown(row, out _) && IsPreviousBought(row) && (_minimalPrice < 0 || building.Price < _minimalPrice))
                _minimalPrice = building.Price;
        }
        // The price has changed but the balance may not have, so the comparison is run again here.
        OnSoftCurrencyChanged(_softCurrency.SoftAmount);
    }

    private void ShowSticker(bool show)
    {
        if (show == _showSticker)
            return;
        _showSticker = show;
        _openButton?.Indication.SetActiveOptimize(show);
    }

    /// <summary>The counters and the settings stay within reach.</summary>
    private void MoveTransforms(bool isOpen)
    {
        // Closing undoes the steps of opening in reverse: the button moved last goes back first.
        if (!isOpen)
            _transformMover!.MoveBack();
        _incomeView?.OverlapWindowByCurrencyLayout(_window!.Node, isOpen);
        if (isOpen)
            _transformMover!.MoveInfront(_window!.Node);
    }

    /// <summary>
    /// Reached only through the window's own callback or after a check that it is open, hence the
    /// window is taken as present.
    /// </summary>
    private void UpdateData()
    {
        _window!.SetCommonData(_income.GetTotalIncomeWithMods(), _currentPrestige, _income.GetAllMods);
        foreach (var row in _gameData.ProductionBuildingsData)
            ShowRow(row);
        // This row's town lies one past the highest, so IsInTown fails for any player within the
        // range and the row stays locked, naming that town.
        ShowRow(
            new()
            {
                ID_factory = NextTown.Id,
                Prestige = _prestige.MaxPrestige + 1,
                Product = NextTown.Product,
                Prev = NextTown.Previous,
            }
        );
    }

    private void ShowRow(ProductionBuildings row)
    {
        bool isInTown = IsInTown(row, out int city),
            isPreviousBought = IsPreviousBought(row);
        // Below 0 tells the window to show none. At most one of the two is set: income for a
        // bought building, cost for one on sale.
        double income = -1,
            cost = -1;
        if (isInTown && isPreviousBought && _factories.GetFactoryByID(row.ID_factory) is { } building)
        {
            if (building.IsPurchased)
                income = _factories.GetActualIncomeWithMods(building);
            else
                cost = building.Price;
        }
        // Names what stands in the way, the town before the building. The number is written
        // culture-free because the window makes it part of a localization key.
        string about =
            !isInTown ? city.ToString(System.Globalization.CultureInfo.InvariantCulture)
            : isPreviousBought ? row.ID_factory
            : row.Prev;
        _window!.SetItemData(
            row.ID_factory,
            isInTown,
            isPreviousBought,
            row.Product,
            row.ID_factory,
            about,
            cost > 0 && _softCurrency.SoftAmount >= cost,
            income,
            cost,
            () => OnBuy(row)
        );
    }

    /// <summary>
    /// The city is the row's own town when that isn't reached yet: town 3 at prestige 2 gives false
    /// and 3. Otherwise the product lookup overwrites it with its own answer.
    /// </summary>
    private bool IsInTown(ProductionBuildings row, out int city)
    {
        city = row.Prestige;
        return _currentPrestige >= row.Prestige
            && _prestige.IsResourceAvailableOnCurrentPrestige(row.Product, out city);
    }

    /// <summary>
    /// Only a building that is found and not bought blocks the row; a Prev for which no building is
    /// found counts as bought.
    /// </summary>
    private bool IsPreviousBought(ProductionBuildings row) =>
        row.Prev == NoPrevious || _factories.GetFactoryByID(row.Prev) is not { IsPurchased: false };

    /// <summary>
    /// If the previous building is missing, nothing is purchased, but the look at the building and
    /// its window are still requested. The catalogue closes before that window opens.
    /// </summary>
    private void OnBuy(ProductionBuildings row)
    {
        UpdateMinimalPrice();
        _window!.Close();
        if (IsPreviousBought(row))
            _factories.PurchaseFactory(row.ID_factory);
        _factories.LookAtFactory(row.ID_factory);
        _factories.GetFactoryWindow(row.ID_factory)?.Activate();
    }
}
