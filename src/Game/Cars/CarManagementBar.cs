/*
 * Shows one car type in a management window and passes clicks on to the callbacks given to Init.
 * Outside code pushes values in through the setters; each setter keeps what later texts need and
 * rewrites the labels that depend on it. The car count matters beyond its own label, because speed
 * and income show figures only when there is at least one car. The purchase and upgrade areas each
 * follow a small state whose maximum is final. Texts that need a translation are written again by
 * Localize whenever one of their parts changes.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// One type of car: what it can do, one more of it, better drivers. Once there are all cars or the best drivers, that
/// stays so.
/// </summary>
public sealed class CarManagementBar : Component
{
    private const float Least = 0.1f;
    private const float SpeedShown = 10;
    private static readonly (int, int) IncomeFigures = (1, 1000);
    private int _grade;
    private int _currentHold = -1;
    private int _carsCount = -1;
    /// <summary>
    /// The count last seen while the bar was visible. The -1 means not looked at yet, which keeps a
    /// player who already owns cars from getting the first-car celebration.
    /// </summary>
    private int _seenCount = -1;
    private int _needMngLvl = -1;
    private float _currentSpeed;
    private float _nextSpeed;
    private double _currentIncome;
    private double _nextIncome;
    private string _localeID = "";
    private string _managerId = "";
    private PurchaseButtonState _currentPurchaseButtonState;
    private UpgradeButtonState _currentUpgradeButtonState;

    public enum PurchaseButtonState
    {
        LockedByRequirement,
        MaxPurchase,
        Available,
    }

    public enum UpgradeButtonState
    {
        Locked,
        LockedByManager,
        MaxLevel,
        Available,
    }

    public required ManagerView ManagerPanel { get; init; }
    public required Image HeaderCarIcon { get; init; }
    public Image? PurchaseButtonCarIcon { get; init; }
    public required Label CarTypeNameText { get; init; }
    public required Label DriverGradeText { get; init; }
    public required Label CarCountText { get; init; }
    public required Label CarTrunkCapacityText { get; init; }
    public required Label CarSpeedText { get; init; }
    public required Label CurrentIncomeText { get; init; }
    public required SoftMoneyButton PurchaseButton { get; init; }
    public required Node PurchaseLockedObj { get; init; }
    public required Label UnlockPurchaseRequirementText { get; init; }
    public required Node MaximumPurchasedObj { get; init; }
    public required SoftMoneyButton UpgradeButton { get; init; }
    public required Node UpgradeLockedByManagerObj { get; init; }
    public required Label ManagerRequirementText { get; init; }
    public required Node MaximumLevelObj { get; init; }
    public required Button OpenManagerBtn { get; init; }

    /// <summary>Takes "Car" and "Hold" when there are more of them.</summary>
    public required StatePlayer CarCountAndHoldAnimator { get; init; }
    public required ClipPlayer FirstCar { get; init; }

    /// <summary>
    /// Each call adds further click handlers, so a bar should get one call. The two state calls
    /// bring the nodes in line with the starting states, unless a maximum was set before.
    /// </summary>
    public void Init(
        CarType carType,
        Action<CarType> upgradeCallback,
        Action<CarType> purchaseCallback,
        Action<CarType> openManagerWindowCallback
    )
    {
        UpgradeButton.onClick.Add(() => upgradeCallback(carType));
        PurchaseButton.onClick.Add(() => purchaseCallback(carType));
        OpenManagerBtn.Clicked.Add(() => openManagerWindowCallback(carType));
        SetPurchaseButtonState(PurchaseButtonState.LockedByRequirement);
        SetUpgradeButtonState(UpgradeButtonState.Locked);
        // Names and requirements may be set before the translations are there, so everything is
        // written once more when they are loaded.
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    public void SetSpriteAndGlobalIdData(CarSpriteByIdHolder data)
    {
        SetSprite(data.Sprite, data.PurchaseButtonIcon);
        _localeID = data.LocId;
        Localize();
    }

    public void SetSprite(Sprite? headerSprite, Sprite? buttonSprite)
    {
        HeaderCarIcon.Sprite = headerSprite;
        // The icon on the purchase button is optional; without one only the header picture
        // changes.
        PurchaseButtonCarIcon?.Sprite = buttonSprite;
    }

    public void SetManagerId(string managerId)
    {
        _managerId = managerId;
        Localize();
    }

    public void SetUnlockPurchaseRequirement(string requirementLocaleID) =>
        LocalizationController.LocalizeOnDataLoaded(() =>
            UnlockPurchaseRequirementText.Text = LocalizationController.Localize(requirementLocaleID)
        );

    public void SetPurchaseButtonState(PurchaseButtonState state)
    {
        // MaxPurchase is final: after it, a call with Available changes nothing and only sets the
        // same nodes again. Exactly one of the three nodes is active afterwards.
        if (_currentPurchaseButtonState != PurchaseButtonState.MaxPurchase)
            _currentPurchaseButtonState = state;
        MaximumPurchasedObj.Active = _currentPurchaseButtonState == PurchaseButtonState.MaxPurchase;
        PurchaseLockedObj.Active = _currentPurchaseButtonState == PurchaseButtonState.LockedByRequirement;
        PurchaseButton.Node.Active = _currentPurchaseButtonState == PurchaseButtonState.Available;
    }

    public void SetUpgradeButtonState(UpgradeButtonState state)
    {
        // MaxLevel is final in the same way. In the Locked state none of the nodes below is
        // active.
        if (_currentUpgradeButtonState != UpgradeButtonState.MaxLevel)
            _currentUpgradeButtonState = state;
        MaximumLevelObj.Active = _currentUpgradeButtonState == UpgradeButtonState.MaxLevel;
        // The button that opens the manager window appears together with the lock, since the
        // manager is what holds the upgrade back.
        UpgradeLockedByManagerObj.Active = OpenManagerBtn.Node.Active =
            _currentUpgradeButtonState == UpgradeButtonState.LockedByManager;
        UpgradeButton.Node.Active = _currentUpgradeButtonState == UpgradeButtonState.Available;
    }

    public void SetMaxCarsCount() => SetPurchaseButtonState(PurchaseButtonState.MaxPurchase);

    public void SetMaxUpgrade() => SetUpgradeButtonState(UpgradeButtonState.MaxLevel);

    public void LockUpgradeByManagerLevel(int level)
    {
        // The level is stored and written even if the maximum is reached and the state below no
        // longer changes.
        SetRequiredManagerLevel(level);
        SetUpgradeButtonState(UpgradeButtonState.LockedByManager);
    }

    public void SetRequiredManagerLevel(int level)
    {
        _needMngLvl = level;
        Localize();
    }

    public void ShowManagerIndicator(bool show) => ManagerPanel.ShowIndicator(show);

    /// <summary>Negative: there can be no more cars.</summary>
    public void SetPurchasePrice(double price)
    {
        // Zero still counts as a price. After one negative price, a later positive one is written
        // to the button, but the button stays hidden.
        if (price < 0)
            SetMaxCarsCount();
        else
            SetPrice(PurchaseButton, price);
    }

    public void SetUpgradePrice(double price)
    {
        // Zero or less is ignored, so the button keeps its former price; unlike a purchase price,
        // it does not mark the maximum, which needs SetMaxUpgrade.
        if (price > 0)
            SetPrice(UpgradeButton, price);
    }

    public void SetGrade(int grade)
    {
        _grade = grade;
        DriverGradeText.Text = _grade.ToString(CultureInfo.CurrentCulture);
    }

    public void SetSpeed(float currentSpeed, float nextSpeed)
    {
        _currentSpeed = currentSpeed;
        _nextSpeed = nextSpeed;
        WriteSpeed();
    }

    public void SetHold(int currentHold)
    {
        // Plays only if the bar can be seen and the value differs. The starting -1 makes the first
        // value count as a change too. The comparison has to come before the field is overwritten.
        if (CarCountAndHoldAnimator.Node.ActiveInTree && currentHold != _currentHold)
            CarCountAndHoldAnimator.Set("Hold");
        _currentHold = currentHold;
        CarTrunkCapacityText.Text = Times(Enums.TMPSpriteType.CarWindowStatTrunkCapacity, currentHold);
    }

    public void SetCount(int count)
    {
        if (CarCountAndHoldAnimator.Node.ActiveInTree && count != _carsCount)
            CarCountAndHoldAnimator.Set("Car");
        _carsCount = count;
        // While the bar is hidden the count is not marked as seen, so OnShown can still celebrate
        // later.
        if (Node.ActiveInTree)
            SeeCount();
        CarCountText.Text = Times(Enums.TMPSpriteType.CarWindowStatCarCount, count);
        // Both texts depend on whether there are cars, so going from 0 to 1 replaces their dashes
        // with figures.
        WriteIncome();
        WriteSpeed();
    }

    public void SetCarIncome(double currentIncome, double nextIncome)
    {
        _currentIncome = currentIncome;
        _nextIncome = nextIncome;
        WriteIncome();
    }

    /// <summary>
    /// Puts another wording into the same label; the next Localize with a manager id set writes
    /// "optimize.demand" over it.
    /// </summary>
    public void LocalizeManagerText() => WriteRequirement("require.lvl.managers");

    protected override void OnShown() => SeeCount();

    /// <summary>The first car of its kind is celebrated, at the next look if it came while nobody looked.</summary>
    private void SeeCount()
    {
        // Only a step from a seen 0 counts. If 0 was seen, the bar closed and the count rose to 2,
        // the next opening celebrates once; from -1 to 2 nothing plays.
        if (_seenCount == 0 && _carsCount > 0)
        {
            AudioController.CallTrigger("Reward");
            FirstCar.Play();
        }
        _seenCount = _carsCount;
    }

    private void Localize()
    {
        // Empty ids mean not set yet, and their labels are left alone until the setter comes and
        // calls this again.
        if (_localeID.Length > 0)
            CarTypeNameText.Text = LocalizationController.Localize(_localeID + ".head");
        if (_managerId.Length > 0)
            WriteRequirement("optimize.demand");
    }

    private void WriteRequirement(string key) =>
        ManagerRequirementText.Text = LocalizationController.Localize(
            key,
            LocalizationController.Localize("name." + _managerId.ToLowerInvariant() + "s"),
            _needMngLvl
        );

    private void WriteSpeed()
    {
        bool hasCars = _carsCount > 0;
        CarSpeedText.Text = Change(
            Enums.TMPSpriteType.CarWindowStatSpeed,
            hasCars && _currentSpeed > Least ? Utils.ShortString(_currentSpeed * SpeedShown) : null,
            hasCars && _nextSpeed > _currentSpeed ? Utils.ShortString(_nextSpeed * SpeedShown) : null
        );
    }

    private void WriteIncome()
    {
        bool hasCars = _carsCount > 0;
        CurrentIncomeText.Text = Change(
            Enums.TMPSpriteType.CarWindowStatIncome,
            hasCars && _currentIncome > Least ? Utils.ShortStringAfter1K(_currentIncome, IncomeFigures) : null,
            hasCars && _nextIncome - _currentIncome >= Least
                ? Utils.ShortStringAfter1K(_nextIncome, IncomeFigures)
                : null
        );
    }

    /// <summary>
    /// A missing present value becomes "--", while a missing next value drops the change icon with
    /// it.
    /// </summary>
    private static string Change(Enums.TMPSpriteType sign, string? now, string? next) =>
        Enums.TMPSprite[sign]
        + (now ?? "--")
        + " "
        + (next is null ? "" : Enums.TMPSprite[Enums.TMPSpriteType.CarWindowStatChangeIcon] + " " + next);

    private static string Times(Enums.TMPSpriteType sign, int count) =>
        Enums.TMPSprite[sign] + "x" + count.ToString(CultureInfo.CurrentCulture);

    private static void SetPrice(SoftMoneyButton button, double price)
    {
        button.SetPrice(price);
        button.SetText(Enums.TMPSprite[Enums.TMPSpriteType.Soft0] + " " + Utils.ShortStringAfter1K(price, default));
    }
}
