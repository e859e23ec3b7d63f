using Game;

namespace Bench;

/// <summary>Judges what is worth its coins, by the prices and incomes that the game's windows show and a few rules of thumb.</summary>
internal sealed class Adviser(IGetController town, bool movesOn, Habit habit)
{
    /// <summary>A new building that costs no more minutes than this comes first: everybody wants to see it.</summary>
    private const double Curiosity = 4;

    /// <summary>What costs no more minutes than this he buys whether it pays back or not.</summary>
    private const double Trifle = 0.1;

    /// <summary>Of the whole income, what he expects of a new building, and of twice as many cars of a type.</summary>
    private const double BuildingGain = 1;
    private const double FleetGain = 0.2;

    /// <summary>Of a building's income, what one step of growth brings.</summary>
    private const double GrowthGain = 0.007;

    /// <summary>How much more tempting it is when the task asks for it.</summary>
    private const double AskedLevel = 8;
    private const double AskedOther = 200;
    private const int HighestGrowth = 75;

    private static readonly CarType[] CarTypes = Enum.GetValues<CarType>();

    private readonly FactoryController _buildings = (FactoryController)town.Require<IFactoryController>();
    private readonly CarsController _cars = (CarsController)town.Require<ICarsController>();
    private readonly PlayerTasksController _tasks = (PlayerTasksController)town.Require<IPlayerTasks>();
    private readonly ITutorialController _lessons = town.Require<ITutorialController>();
    private readonly ISoftCurrency _coins = town.Require<ISoftCurrency>();
    private readonly IPrestige _towns = town.Require<IPrestige>();

    /// <summary>Coins a minute that he expects of buildings and cars.</summary>
    public double Income => _buildings.GetTotalIncomeWithMods() + CarTypes.Sum(type => FleetIncome(type, Grade(type)));

    public PlayerTask? Task =>
        _tasks.ActiveTasks is [{ CurrentState: PlayerTaskState.Active } first, ..] ? first : null;

    /// <summary>All that is worth buying, now or after saving for it, the best first.</summary>
    public List<Purchase> Wishes()
    {
        var wishes = new List<Purchase>();
        double income = Income;
        double coins = _coins.SoftAmount;
        // Shortly before a move, upgrades no longer pay back.
        double horizon =
            movesOn && Task is PrestigePlayerTask
                ? (_towns.NextTierSoftCurrencyCost - coins) / income / 2
                : double.MaxValue;

        foreach (var building in _buildings.GetCurrentProductionLinesInPrestige())
        {
            if (building.IsPurchased)
                ConsiderUpgrades(building);
            else if (building.IsUnlocked && _lessons.IsTutorialFinished(TutorialStep.Stock))
                ConsiderBuying(building);
        }
        if (_lessons.IsTutorialFinished(TutorialStep.Water))
        {
            foreach (var type in CarTypes.Where(_cars.IsTypeUnlocked))
                ConsiderCars(type);
        }
        return [.. wishes.OrderBy(wish => wish.Wait)];

        void Consider(Deal deal, BaseFactory? building, CarType car, double price, double payback)
        {
            if (IsAsked(deal, building?.ID ?? _cars.GetGameDataName(car)))
                payback /= deal is Deal.Building or Deal.Level ? AskedLevel : AskedOther;
            else if (!LikesToBuy(deal, building))
                return;
            if (payback < horizon || price < income * Trifle)
                wishes.Add(new(deal, building, car, price, payback + Math.Max(0, price - coins) / income));
        }

        void ConsiderBuying(BaseFactory building)
        {
            double minutes = building.Price / income;
            if (minutes < Curiosity && LikesToBuy(Deal.Building, building))
                wishes.Add(new(Deal.Building, building, default, building.Price, Wait: 0));
            else
                Consider(Deal.Building, building, default, building.Price, minutes / BuildingGain);
        }

        void ConsiderUpgrades(BaseFactory building)
        {
            double levelPrice = _buildings.GetQualityUpgradePrice(building);
            Consider(Deal.Level, building, default, levelPrice, LevelPayback(building));
            if (building.CurrentGrowthLevel >= Math.Min(HighestGrowth, building.Manager?.CurrentMaxGrowthLevel ?? 0))
                return;
            double price = _buildings.GetGrowthUpgradePrice(building);
            double gain = _buildings.GetActualIncomeWithMods(building) * GrowthGain;
            Consider(Deal.Growth, building, default, price, price / gain);
        }

        void ConsiderCars(CarType type)
        {
            if (_cars.GetCarManagementBar(type) is not { } bar)
                return;
            int count = _cars.GetPurchasedCarsCount(type);
            int grade = Grade(type);
            if (_cars.GetMachineCost(type) is >= 0 and var cost)
            {
                double gain = (income * FleetGain + FleetIncome(type, grade)) / Math.Max(1, count);
                Consider(Deal.Car, null, type, cost, cost / gain);
            }
            if (count == 0 || !bar.UpgradeButton.Node.Active)
                return;
            double price = _cars.GetTrainingData(type)[grade + 1].Cost;
            double raise = FleetIncome(type, grade + 1) - FleetIncome(type, grade);
            Consider(Deal.Training, null, type, price, price / raise);
        }
    }

    private bool IsAsked(Deal deal, string what)
    {
        string kind = deal switch
        {
            Deal.Building => PlayerTaskFactory.PurchaseFactory,
            Deal.Level => PlayerTaskFactory.LevelUpEntity,
            Deal.Growth => PlayerTaskFactory.SpeedUpEntity,
            Deal.Car => PlayerTaskFactory.PurchaseCar,
            _ => PlayerTaskFactory.UpgradeDriver,
        };
        // a building that is asked for can't be bought before those that lead to it
        return Task is { } task && task.Main == kind && (deal == Deal.Building || task.TargetObject == what);
    }

    private bool LikesToBuy(Deal deal, BaseFactory? building)
    {
        if (!habit.BuysUnasked.Contains(deal))
            return false;
        return !habit.HoldsOneButton
            || building == _buildings.GetCurrentProductionLinesInPrestige().MaxBy(_buildings.GetActualIncomeWithMods);
    }

    /// <summary>Of the next level alone, or of all levels up to the next tier if that is sooner.</summary>
    private double LevelPayback(BaseFactory building)
    {
        double income = _buildings.GetActualIncomeWithMods(building);
        double gain = _buildings.IncomeAtNextLevel(building) - income;
        double payback = _buildings.GetQualityUpgradePrice(building) / gain;
        var tier = _buildings.Macros(building)![building.CurrentMacroLevel];
        int levels = tier.MicroCountRequired - building.CurrentLevel;
        if (levels <= 1)
            return payback;
        double price = Enumerable
            .Range(building.CurrentLevel, levels)
            .Sum(level => _buildings.GetQualityUpgradePrice(building, level));
        return Math.Min(payback, price / ((income + gain * levels) * tier.Mod - income));
    }

    private int Grade(CarType type) => _cars.GetGrade(type);

    /// <summary>Later goods pay their drivers more: about as much more as there are buildings, halved.</summary>
    private double FleetIncome(CarType type, int grade) =>
        _cars.GetPurchasedCarsCount(type)
        * _cars.GetIncomeByType(type, grade)
        * (1 + _buildings.GetPurchasedFactoriesCount())
        / 2;
}
