/*
 * Turns stored goods into coins, truck parts, tokens or boxes. Orders is an endless iterator that
 * yields the time to wait before it is resumed, and it reads stock and cooldowns afresh in each
 * round. The manager's order is tried first, the player's own second; both run inside this one
 * loop, so they never overlap. _nextBatch carries the player's cooldown between rounds, and
 * _orderIsReady is raised between the end of loading and payment.
 */
namespace DataTool.Play;

internal sealed partial class Player
{
    private static readonly double[] Shares = [0.5, 0.6, 0.7, 0.8, 0.9, 1.0];
    /// <summary>
    /// OwnOrder moves the front entry to the back before testing it, so the first search starts at
    /// 1 and later ones go on after the last good served.
    /// </summary>
    private readonly Queue<int> _turns = new([1, 2, 3, 4]);
    private double _nextBatch;
    private bool _orderIsReady;
    private bool _lessonNeedsOrder;

    private OrdersBasicGameData OrderBasic => _tables.OrdersBasicGameData[0];

    private IEnumerable<double> Orders()
    {
        double nextOfManager = _clock.Now;
        while (true)
        {
            var stock = City.OrderStock.Values.Where(pallet => pallet.Units.Count > 0).ToArray();
            if (!City.HasOrderStock || stock.Length == 0 || _isLearning && !_lessonNeedsOrder)
            {
                yield return 1;
                continue;
            }
            var manager = game.Managers["Storage.Manager"];
            if (
                manager.Level
                    >= _tables
                        .ManagerTierData.First(row => row.ManagerID == manager.Id)
                        .LevelData.First(row => row.Tier == City.Number)
                        .Level1Tier
                && _clock.Now >= nextOfManager
            )
            {
                var terms = _tables.StorageManagerData[0].LevelData[manager.Level - 1];
                foreach (double wait in ManagersOrder(stock.MaxBy(pallet => pallet.Units.Count)!, terms))
                    yield return wait;
                // Counted from the end of the order, since its waits have passed by now.
                nextOfManager = _clock.Now + terms.OrderCooldownSeconds;
                continue;
            }
            if (_clock.Now < _nextBatch)
            {
                // WatchAd stands last, so it is called only for a wait above 20 and a pallet of 12
                // or more. Moving _nextBatch to now lets the next round, one wait later, go on to
                // the order.
                if (
                    _nextBatch - _clock.Now > 20
                    && stock.Max(pallet => pallet.Units.Count) >= 12
                    && style == Style.Advertisements
                    && WatchAd()
                )
                    _nextBatch = _clock.Now;
                yield return 1;
                continue;
            }
            foreach (double wait in OwnOrder(stock))
                yield return wait;
        }
    }

    private IEnumerable<double> ManagersOrder(Pallet pallet, StorageManagerLevelData terms)
    {
        int count = Math.Min(pallet.Units.Count, terms.OrderSize);
        double price = MeanPrice(pallet);
        yield return Pace.OrderTruckArrives + count * Pace.OrderTruckLoads;
        // Count and price were fixed before the wait. Units may have left since, and RemoveRange
        // throws when asked for more than the list holds, so the count is limited again.
        pallet.Units.RemoveRange(0, Math.Min(count, pallet.Units.Count));
        game.Earn(
            price
                * (1 + OrderBasic.OrderedProductPriceMarkupData.OrderPriceMarkup / 100 * PriceModifier())
                * count
                * terms.IncomeModifier
                * (1 + game.Bonus("order.soft")),
            "manager order"
        );
    }

    /// <summary>
    /// One of three orders is taken: turns decide the good, and he likes card boxes and, when parts run low, garage
    /// orders.
    /// </summary>
    private IEnumerable<double> OwnOrder(Pallet[] stock)
    {
        Pallet? pallet = null;
        // Ends only when a pallet's ResType matches a turn, so stock must hold such a good. With
        // turns 1 2 3 4 and only type 3 stored, three rotations leave 4 1 2 3.
        while (pallet is null)
        {
            _turns.Enqueue(_turns.Dequeue());
            pallet = stock.FirstOrDefault(one => one.Good.ResType == _turns.Last());
        }
        int size = Size(pallet.Units.Count);
        double price = MeanPrice(pallet);
        bool vip =
            game.Done.Contains("Managers")
            && game.Random.NextDouble() * 100 < OrderBasic.VipOrderData.VipOrderDropChance;
        bool garage = !vip && City.Number > 1 && (game["truck"] < 12 || game.Random.Next(3) == 0);
        yield return 3;
        // A garage order with price 50, markup 20, modifier 2, size 10 and no bonus gives (50 + 50
        // * 20 / 100 * 2) * 10 = 700.
        double coins =
            (price + price * OrderBasic.OrderedProductPriceMarkupData.OrderPriceMarkup / 100 * PriceModifier())
            * size
            * (garage ? 1 : OrderBasic.GreatDealChancesData.GreatDealMod)
            * (1 + game.Bonus("order.soft"));
        // A vip order pays a box instead of coins, so WatchAd is not called for a doubling that
        // would have no effect.
        int times = !vip && WatchAd(orTicket: game["adtickets"] > 3 && size > 12) ? 2 : 1;
        game.Event("order accepted", note: !game.Done.Contains("Reward"));
        yield return Pace.OrderTruckArrives;
        // A new grade completes the order.
        for (int left = size; left > 0 && City.OrderStock[pallet.Good.ResType].Good == pallet.Good; )
        {
            // Size can exceed what was stored, so loading waits here for new units.
            if (pallet.Units.Count == 0)
            {
                yield return 1;
                continue;
            }
            pallet.Units.RemoveAt(0);
            left--;
            yield return Pace.OrderTruckLoads;
        }
        _orderIsReady = true;
        while (_isLearning && !game.Done.Contains("Reward") && City.Number == 1)
            yield return 1;
        yield return 2;
        if (vip)
            game.OpenBox("FreeLootbox");
        else
        {
            game.Earn(coins * times, "orders");
            var row = _tables.OrderRewardsData.First(row => row.ResourceID == pallet.Good.ResId);
            // Both thresholds belong to the middle: with 5 and 10, size 4 is low, 5 to 10 medium
            // and 11 high.
            int BySize(int low, int medium, int high) =>
                size < row.MediumOrderSizeLowThreshold ? low
                : size > row.MediumOrderSizeHighThreshold ? high
                : medium;
            if (garage)
                game.Give(
                    "truck",
                    Math.Round(
                        BySize(row.LowOrderRewardParts, row.MediumOrderRewardParts, row.HighOrderRewardParts)
                            * game.TruckpartsMod
                            + game.Bonus("order.truck")
                    ) * times
                );
            else
                game.Give(
                    "token",
                    Math.Round(
                        BySize(row.LowOrderRewardTokens, row.MediumOrderRewardTokens, row.HighOrderRewardTokens)
                            * game.CoinsMod
                            + game.Bonus("order.lead")
                    ) * times
                );
        }
        game.Count("submit");
        game.Quest("Storage.Manager");
        game.Event("order paid");
        _orderIsReady = false;
        _nextBatch = _clock.Now + game.OrderCooldown;
    }

    /// <summary>
    /// Average throws on an empty list, so callers pass only pallets that hold units.
    /// </summary>
    private double MeanPrice(Pallet pallet) => pallet.Units.Average(level => City.UnitPrice(pallet.Good.ResId, level));

    /// <summary>
    /// Draws a share of the stock by weight, which the Product.Manager then enlarges. The result
    /// can exceed stored: 6 units at full share with Mod 100 give 12. Stored must be at least 1, or
    /// Clamp throws.
    /// </summary>
    private int Size(int stored)
    {
        var chances = OrderBasic.GenerationData;
        float[] weights =
        [
            chances.PercentOfStockChance50,
            chances.PercentOfStockChance60,
            chances.PercentOfStockChance70,
            chances.PercentOfStockChance80,
            chances.PercentOfStockChance90,
            chances.PercentOfStockChance100,
        ];
        double drawn = game.Random.NextDouble() * weights.Sum();
        // Takes weights off the draw until it reaches zero: weights 10, 20, 30 and a draw of 25
        // leave 15, then -5, so index 1. If rounding leaves a rest, -1 selects the last share
        // below.
        int share = Array.FindIndex(weights, weight => (drawn -= weight) <= 0);
        int count = Math.Clamp(
            (int)Math.Round(Shares[share < 0 ? ^1 : share] * stored, MidpointRounding.ToEven),
            1,
            stored
        );
        var manager = game.Managers["Product.Manager"];
        return manager.Level > 0 ? (int)((manager.Levels[manager.Level - 1].Mod / 100 + 1) * count) : count;
    }

    private double PriceModifier()
    {
        double drawn = game.Random.NextDouble() * 100,
            sum = 0;
        // Compares the draw with running sums: chances 30 and 50 give the second row for 70 (30,
        // then 80), and no change for 90.
        return _tables.OrderProductPriceModifierData.FirstOrDefault(row => drawn <= (sum += row.Chance))?.Modifier ?? 1;
    }
}
