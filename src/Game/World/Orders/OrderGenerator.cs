/*
 * Makes orders from what the order stock holds. GenerateManualOrders draws a batch for clients:
 * first which slots go to the VIP, the good deal and the garage, then for each slot the good, the
 * amount and the pay. OrderPrices supplies grades and coin rewards, to which sales managers, the
 * VIP club and garage bonuses are applied. SetGameData and SetDbValue should come before the first
 * draw, since chances and the turn of the goods depend on them. ManagerOrderGenerator makes the
 * manager's single order with the same prices but without those extras.
 */
using Engine;

namespace Game;

/// <summary>Makes the orders that clients offer together: who comes, what each wants, and what he pays.</summary>
public sealed class OrderGenerator
{
    /// <summary>
    /// Counted from zero, so this is the second client.
    /// </summary>
    private const int LessonSlot = 1;
    private const int MostDraws = 50;
    /// <summary>
    /// Matched by position with the chances listed in DrawCount, so both must keep the same order
    /// and length.
    /// </summary>
    private static readonly float[] Shares = [0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1];
    /// <summary>
    /// The order of the enum is the order in which goods take their turn.
    /// </summary>
    private readonly ResourceType[] _types = Enum.GetValues<ResourceType>();
    private readonly IStationController _stations;
    private readonly IStorageController _storages;
    private readonly IVipClub _vipClub;
    private readonly IPrestige _prestige;
    private readonly ISalesManagers _salesManagers;
    private readonly IGarageController _garage;
    private OrdersDataContainer _gameData = new();
    private DbValue<int>? _lastType;
    private bool _canGenerateVip;

    public OrderGenerator(IGetController getHolder)
    {
        _stations = getHolder.Require<IStationController>();
        _storages = getHolder.Require<IStorageController>();
        _vipClub = getHolder.Require<IVipClub>();
        _prestige = getHolder.Require<IPrestige>();
        _salesManagers = getHolder.Require<ISalesManagers>();
        _garage = getHolder.Require<IGarageController>();
    }

    /// <summary>What was asked for last; the next order asks for the type after it.</summary>
    public int ResourceTypeIndex
    {
        get => _lastType?.Value ?? -1;
        set => _lastType?.Save(value);
    }

    /// <summary>
    /// Asks again while there is no stock and keeps the first one found.
    /// </summary>
    private BaseStorage? OrderStock => field ??= _storages.OrderStock;
    /// <summary>
    /// Built at each use, so it follows the latest game data. It needs an order stock, which
    /// GenerateManualOrders checks before drawing.
    /// </summary>
    private OrderPrices Prices => new(_gameData, OrderStock!, _storages, _stations, _garage);

    public void SetGameData(OrdersDataContainer gameData) => _gameData = gameData;

    public void SetDbValue(DbValue<int> lastResourceIndex) => _lastType = lastResourceIndex;

    public void SetCanGenerateVip(bool canGenerate) => _canGenerateVip = canGenerate;

    /// <summary>The orders of new clients; none while there is nothing to sell.</summary>
    public IOrder[] GenerateManualOrders()
    {
        if (OrderStock is not { } stock || Array.TrueForAll(_types, type => stock.ResourceCount(type) <= 0))
            return [];
        // Must be read before the first draw, which moves the index on and would make this false.
        bool isFirst = ResourceTypeIndex < 0 && _prestige.CurrentPrestige == 1;
        var orders = DrawBatch();
        // Counting the batch above, at most 50 are drawn, and the last one is taken even if it
        // doesn't suit the lesson. Redrawing also moves the turn of the goods on.
        for (int draws = 1; isFirst && draws < MostDraws && !IsLessonWorthIt(orders); draws++)
            orders = DrawBatch();
        return orders;
    }

    /// <summary>
    /// The goods have become dearer while he waited for an answer: he pays less than they are worth, or a good deal is no
    /// longer one.
    /// </summary>
    public bool PaysTooLittle(IOrder order) =>
        order.SoftCurrencyReward > 0
        && OrderStock is { } stock
        && stock.ResourceCount(order.ResourceType) > 0
        && order.SoftCurrencyReward
            < OrderPrices.UnitIn(stock, _storages, order.ResourceType)
                * order.ResourceCount
                * DealFactor(order.IsGoodDeal);

    /// <summary>What a client who came now would pay for the same goods, of which there must be some.</summary>
    public double DrawSoftReward(IOrder order) =>
        DrawSoftReward(order.Type, order.ResourceType, order.ResourceCount, order.IsGoodDeal);

    /// <summary>The first lesson leads to that client, and must not lead away from a better one.</summary>
    private static bool IsLessonWorthIt(IOrder[] orders) =>
        orders.Length <= LessonSlot
        || orders[LessonSlot] is { IsGoodDeal: true } taught
            && Array.TrueForAll(orders, order => order.SoftCurrencyReward <= taught.SoftCurrencyReward);

    private IOrder[] DrawBatch()
    {
        var basic = _gameData.OrdersBasic;
        // The chance is in percent: with 5, a roll below 0.05 brings a VIP, provided he is
        // allowed.
        bool isVip = Dice.Float() * 100 < basic.VipOrderData.VipOrderDropChance && _canGenerateVip;
        var (deal, garage) = DrawSlots(basic, isVip);
        // DrawSlots picks among slots 0 to 2, so with fewer than three orders a drawn slot may lie
        // outside and nobody gets that role.
        var orders = new IOrder[basic.DefaultOrdersData.ManualOrderCount];
        for (int slot = 0; slot < orders.Length; slot++)
        {
            var type =
                isVip && slot == 0 ? OrderType.VipOrder
                : slot == garage ? OrderType.GarageOrder
                : OrderType.DefaultOrder;
            // Portraits count from 1. GenerateSaleOrder passes this on for ordinary clients; the
            // others keep their default.
            orders[slot] = GenerateSaleOrder(type, slot + 1, slot == deal);
        }
        return orders;
    }

    /// <summary>Who offers the good deal, and who comes from the garage: nobody in the first city.</summary>
    private (int Deal, int Garage) DrawSlots(OrdersBasicGameData basic, bool isVip)
    {
        bool hasGarage = _prestige.CurrentPrestige > 1;
        if (isVip)
        {
            // The VIP holds slot 0, so the good deal and the garage share 1 and 2: drawing 1 puts
            // the garage there and the deal at 3 - 1 = 2. Without a garage the drawn slot is the
            // deal's, and -1 matches no slot.
            int drawn = new[] { 1, 2 }.RandomElement();
            return hasGarage ? (3 - drawn, drawn) : (drawn, -1);
        }
        if (!hasGarage)
        {
            var deals = basic.GreatDealChancesData;
            return (
                new[] { deals.Slot1Chance, deals.Slot2Chance, deals.Slot3Chance }.RandomIndexFromProbabilities(),
                -1
            );
        }
        var chances = basic.GarageOrderChancesData;
        int garage = new float[]
        {
            chances.Slot1Chance,
            chances.Slot2Chance,
            chances.Slot3Chance,
        }.RandomIndexFromProbabilities();
        // The garage's slot is drawn first because the draw for the good deal takes it into
        // account.
        return (new[] { 0, 1, 2 }.RandomElement(currentValue: garage), garage);
    }

    /// <summary>
    /// Draws the good first, since grade, amount and pay all depend on it. VIP orders return before
    /// any price or reward tier is looked up.
    /// </summary>
    private BaseOrder GenerateSaleOrder(OrderType type, int portraitIndex, bool isGoodDeal)
    {
        var stock = OrderStock!;
        var good = NextType(stock);
        int grade = Prices.GradeOf(good),
            count = DrawCount(stock.ResourceCount(good));
        string id = ResourceController.GetResourceDataByParams(good, grade)?.ResId ?? "";
        switch (type)
        {
            case OrderType.GarageOrder:
                return new(count, good, grade, DrawSoftReward(type, good, count, isGoodDeal), Parts(id, count));
            case OrderType.VipOrder:
                return new(count, good, grade, nameof(LootboxesType.FreeLootbox));
            case OrderType.DefaultOrder:
                break;
            default:
                throw new NotImplementedException(type.ToString());
        }
        double soft = DrawSoftReward(type, good, count, isGoodDeal);
        var tiers = _gameData.OrderRewardsData[id];
        double tokens = Tier(
            tiers,
            count,
            tiers.LowOrderRewardTokens,
            tiers.MediumOrderRewardTokens,
            tiers.HighOrderRewardTokens
        );
        // The manager's factor is rounded before the VIP factor comes in: 5 tokens at 1.5 become
        // 8, and a VIP factor of 2 makes 16, not 15. The garage bonus is added last and so isn't
        // multiplied.
        if (Hired(SaleManagerType.Coins) is { } manager)
            tokens = Math.Round(manager.Modifier * tokens, MidpointRounding.AwayFromZero);
        int points =
            (int)MathF.Round(Vip * (float)tokens, MidpointRounding.AwayFromZero)
            + Bonus(Enums.GarageItemBonusType.OrderLead);
        return new(count, good, grade, soft, points, isGoodDeal, false, portraitIndex);
    }

    /// <summary>
    /// The VIP and good deal factors go into the price for each type. The income manager's factor
    /// is left out for garage orders.
    /// </summary>
    private double DrawSoftReward(OrderType type, ResourceType good, int count, bool isGoodDeal)
    {
        double reward = Prices.RewardFor(good, count, Vip * DealFactor(isGoodDeal));
        return type == OrderType.GarageOrder ? reward : reward * (Hired(SaleManagerType.Income)?.Modifier ?? 1);
    }

    /// <summary>
    /// Null when no such manager is active; callers then leave the amount unchanged.
    /// </summary>
    private ISalesManager? Hired(SaleManagerType type) =>
        Array.Find(_salesManagers.GetActiveSalesManagers(), one => one.ManagerType == type);

    private float Vip => _vipClub.VIPMod;

    private float DealFactor(bool isGoodDeal) =>
        isGoodDeal ? _gameData.OrdersBasic.GreatDealChancesData.GreatDealMod : 1;

    /// <summary>By turns, so that one batch asks for different goods. What cars come to fetch is left to them.</summary>
    private ResourceType NextType(BaseStorage stock)
    {
        // Tries each type at most once, starting after the last one asked for and wrapping round:
        // with four types, index 3 is followed by 0. The index is saved at each step, so the next
        // order goes on from there.
        for (int tries = 0; tries < _types.Length; tries++)
        {
            int next = ResourceTypeIndex + 1;
            ResourceTypeIndex = next < 0 || next >= _types.Length ? 0 : next;
            // Without a saved value the index reads -1 even after being set; Max then keeps the
            // lookup at the first type.
            var type = _types[Math.Max(0, ResourceTypeIndex)];
            if (stock.HasResourceType(type))
                return type;
        }
        // No type passed the check, so the most plentiful one is taken, and the turn isn't moved
        // to it.
        return _types.MaxBy(stock.ResourceCount);
    }

    private int DrawCount(int inStock)
    {
        var chances = _gameData.OrdersBasic.GenerationData;
        float share = Shares.RandomElement([
            chances.PercentOfStockChance50,
            chances.PercentOfStockChance60,
            chances.PercentOfStockChance70,
            chances.PercentOfStockChance80,
            chances.PercentOfStockChance90,
            chances.PercentOfStockChance100,
        ]);
        // Halves go to the even number: 0.5 of 5 is 2.5 and gives 2. The next line keeps the
        // result at one or more and, while there is stock, within it.
        int count = (int)MathF.Round(share * inStock);
        count = count <= 0 ? 1 : Math.Min(count, inStock);
        // This modifier is a percentage, not a factor, and comes after the limit, so an order can
        // exceed the stock: 10 units at 50 become 15.
        return Hired(SaleManagerType.Product) is { } manager ? (int)((manager.Modifier / 100 + 1) * count) : count;
    }

    /// <summary>
    /// Uses the same size tiers as the tokens but their parts column. The manager's factor is
    /// applied and rounded first, then the garage bonus is added whole.
    /// </summary>
    private int Parts(string resourceId, int count)
    {
        var tiers = _gameData.OrderRewardsData[resourceId];
        int parts = Tier(
            tiers,
            count,
            tiers.LowOrderRewardParts,
            tiers.MediumOrderRewardParts,
            tiers.HighOrderRewardParts
        );
        return (int)
                Math.Round(parts * (_salesManagers.GetActiveSalesManager(SaleManagerType.Truckparts)?.Modifier ?? 1))
            + Bonus(Enums.GarageItemBonusType.OrderTruck);
    }

    private int Bonus(Enums.GarageItemBonusType type) => (int)MathF.Round(_garage.GetActiveBonusValue(type));

    /// <summary>
    /// Both thresholds belong to the middle: with 10 and 20, a count of 9 is low, 10 and 20 are
    /// medium, and 21 is high.
    /// </summary>
    private static int Tier(OrderRewardsData tiers, int count, int low, int medium, int high) =>
        count < tiers.MediumOrderSizeLowThreshold ? low
        : count > tiers.MediumOrderSizeHighThreshold ? high
        : medium;
}

/// <summary>Makes the order that the storage's manager places himself.</summary>
public sealed class ManagerOrderGenerator(
    OrdersDataContainer gameData,
    BaseStorage orderStock,
    IStationController stations,
    IStorageController storages,
    IGarageController? garage,
    IStorageManager manager
)
{
    /// <summary>An order for what there is most of. None while there is nothing to sell.</summary>
    public IOrder? GetManagerOrder()
    {
        var type = Enum.GetValues<ResourceType>().MaxBy(orderStock.ResourceCount); // of two with as many the first one
        // The manager's own limit caps the amount: of 30 in stock with a limit of 20 he orders 20.
        int count = Math.Min(orderStock.ResourceCount(type), manager.OrderResourceCount);
        // MaxBy names a type even when the stock is empty, so the count has to tell whether there
        // is anything to sell.
        if (count <= 0)
            return null;
        var prices = new OrderPrices(gameData, orderStock, storages, stations, garage);
        // Four arguments with a number for the reward select the constructor for the manager's
        // orders. His income modifier is the one factor passed to the price.
        return new BaseOrder(count, type, prices.GradeOf(type), prices.RewardFor(type, count, manager.IncomeModifier));
    }
}
