/*
 * Checks the game's general settings, goods, buildings, cities and orders against each other by
 * handing conditions and explaining texts to Must. The code reads the tables in _t and leaves them
 * as they are. Buildings sends fields and stations through Prices, and asks LargestGarageBonus how
 * much growth a field can lose. Cities tests the chain of buildings as a whole, compares prices
 * through BuildCost, and then calls City for the rules of a single city. Row order matters in
 * several tables, since neighbouring rows are compared and first rows are read by index.
 */
namespace DataTool.Check;

public sealed partial class Rules
{
    /// <summary>
    /// Cities uses this both as the limit and in its text, so the two can't drift apart. After a
    /// building for 100, one for 900 passes and one for 901 fails.
    /// </summary>
    private const int LargestPriceStep = 9;

    private void Global()
    {
        const string Table = nameof(BasicGameData);
        Must(_t.BasicGameData.Length == 1, Table, "", "there is one row");
        Must(_t.ABTestData is [{ Version: "0.1" }], nameof(ABTestData), "", "there is one row, 0.1");
        var basic = _t.BasicGameData[0];
        // The task must belong to city 1; the same number in a later city doesn't count.
        Must(
            _t.PlayerTaskData.Any(task =>
                task.Prestige == 1 && task.TaskNumber == basic.TutorialData.ManagerTutorTriggerTaskNumber
            ),
            Table,
            "TutorialData",
            "ManagerTutorTriggerTaskNumber is no task of city 1, so the managers' lesson would be skipped"
        );
        // Besides card boxes, a Reward passes if it contains "hard" anywhere and in any case, so
        // Hard50 would do.
        var campaign = basic.AdsCampaignData;
        Must(
            IsCardBox(campaign.Reward) || campaign.Reward.Contains("hard", StringComparison.OrdinalIgnoreCase),
            Table,
            "AdsCampaignData",
            "Reward is neither a card box nor crystals, so nothing would be given"
        );
        Must(
            campaign.MinutesAddOnClick == 10,
            Table,
            "AdsCampaignData",
            "MinutesAddOnClick must be 10, as the button says"
        );
        Must(
            basic.SaveStateData.ReloadTimerRewardInSec >= 300,
            Table,
            "SaveStateData",
            "ReloadTimerRewardInSec below 300 would reload the game during an advertisement"
        );
        // The value is in minutes: 600 / 60 gives the 10 hours of the offer, so text and number
        // have to change together.
        Must(
            basic.OfflineIncomeData.OfflineIncomeMaximumTimeWithManager == 600,
            Table,
            "OfflineIncomeData",
            "OfflineIncomeMaximumTimeWithManager must be 600, as the offer promises 10 hours"
        );
        // Both limits are strict, because a multiplier of exactly 1 would leave a card's chance as
        // it was.
        Must(
            basic.DynamicWeightsData is { DroppedMultiplier: < 1, NotDroppedMultiplier: > 1 },
            Table,
            "DynamicWeightsData",
            "a drawn card must become rarer and a missed one more likely"
        );
        // The pattern also names the object, so that MaxMod can be compared with MinMod in the
        // same condition. Equal values pass and give a fixed reward.
        Must(
            basic.Investor is { MinMod: > 0, SpecialRewardStepCount: 5 } investor && investor.MaxMod >= investor.MinMod,
            Table,
            "Investor",
            "he gives MinMod to MaxMod minutes of income and has five pictures for SpecialRewardStepCount"
        );
        var timers = basic.MachineTimersData;
        // Each list is one string with slashes between the seconds, such as 10/20/30, and a single
        // entry of 0 fails it. The four lists share one id in reports, so the text quotes the list
        // itself.
        foreach (
            string list in new[] { timers.PickupTimers, timers.WaterTimers, timers.JeepTimers, timers.TruckTimers }
        )
            Must(
                list.Split('/').All(seconds => Number(seconds) > 0),
                Table,
                "MachineTimersData",
                "'" + list + "' is no list of seconds, so a tank would never fill"
            );
        var quests = basic.ManagerQuest;
        Must(
            quests
                is {
                    StorageManagerReq: > 0,
                    FieldManagerReq: > 0,
                    WaterManagerReq: > 0,
                    DeliveryManagerReq: > 0,
                    StationManagerReq: > 0
                },
            Table,
            "ManagerQuest",
            "every count must be above 0"
        );
    }

    private void Goods()
    {
        const string Table = nameof(ResourceData);
        // Types 1 to 4 with two grades each give the eight expected ids: res.t1g1, res.t1g2,
        // res.t2g1 and so on.
        Must(
            Same(
                _t.ResourceData.Select(good => good.ResId),
                Enumerable.Range(1, 4).SelectMany(type => new[] { $"res.t{type}g1", $"res.t{type}g2" })
            ),
            Table,
            "",
            "there are eight goods, res.t1g1 to res.t4g2"
        );
        // Sorting first means that rows may stand in any order here, as long as no number is
        // missing or doubled. Cities is stricter and wants the products of its chain already in
        // this order.
        Must(
            CountsUp(_t.ResourceData.Select(good => good.ResSeq).Order()),
            Table,
            "",
            "ResSeq runs from 1 without gaps: it is the order of unlocking and a factor of the cars' pay"
        );
        foreach (var good in _t.ResourceData)
        {
            // The id is rebuilt from the two columns, so res.t2g1 needs ResType 2 and Grade 1.
            // Other checks join tables by id or by these columns, and both ways must lead to the
            // same good.
            Must(
                good.ResId == $"res.t{good.ResType}g{good.Grade}",
                Table,
                good.ResId,
                "type and grade must be those of its id"
            );
            Must(
                _t.SoundData.Any(sound => sound.Trigger == "Resource" + good.ResMaterial + "Drop"),
                Table,
                good.ResId,
                "there is no sound Resource" + good.ResMaterial + "Drop"
            );
            // The markup sits in a list of grades inside the row of the type, so both levels must
            // match. Reports carry only the type as id, which is why the text adds the grade.
            Must(
                _t.ResourceMarkupData.Any(row =>
                    row.ResourceType == good.ResType
                    && row.Grades.Any(grade => grade.Grade == good.Grade && grade.Markup > 0)
                ),
                nameof(ResourceMarkupData),
                good.ResType,
                $"grade {good.Grade} needs a markup above 0, since prices are divided by it"
            );
            // res.t4g2 alone may go without a row; the other goods need one.
            Must(
                good.ResId == "res.t4g2" || _t.OrderRewardsData.Any(row => row.ResourceID == good.ResId),
                nameof(OrderRewardsData),
                good.ResId,
                "has no row, so its orders would pay nothing"
            );
        }
    }

    private void Buildings()
    {
        // The towns have a place for these and no others.
        Must(
            Same(_t.FieldData.Select(field => field.FieldId), ["BaseField1", "BaseField2", "BaseField3", "BaseField4"]),
            nameof(FieldData),
            "",
            "the fields are BaseField1 to BaseField4"
        );
        Must(
            Same(
                _t.StationData.Select(station => station.StationId),
                ["BaseLowStation1", "BaseLowStation2", "BaseLowStation3"]
            ),
            nameof(StationData),
            "",
            "the stations are BaseLowStation1 to BaseLowStation3"
        );
        foreach (var field in _t.FieldData)
        {
            // The comparison is strict, so that some time is left after 75 steps of growth: with
            // HarvestUp 2, a timer of 150 fails and 151 passes.
            Must(
                field.HarvestTimer > 75 * field.HarvestUp,
                nameof(FieldData),
                field.FieldId,
                "HarvestTimer must exceed 75 x HarvestUp, or harvesting takes no time at full growth"
            );
            // Garage powers are named after the field, as in BaseField1.growth. Raising a bonus in
            // the garage table can therefore make this check on the fields fail.
            Must(
                field.BaseGrow > LargestGarageBonus(field.FieldId + ".growth"),
                nameof(FieldData),
                field.FieldId,
                "BaseGrow must exceed the garage's largest growth bonus"
            );
            Prices(nameof(FieldData), field.FieldId, field.BaseLevelCost, field.ModLevelCost, field.ModSpeedCost);
        }
        foreach (var station in _t.StationData)
        {
            Must(
                station.BaseGrow > 75 * station.ModGrow,
                nameof(StationData),
                station.StationId,
                "BaseGrow must exceed 75 x ModGrow, or work takes no time at full growth"
            );
            // Cutting the last character off the output and adding 1 gives the expected input:
            // res.t2g2 becomes res.t2g1. The second test makes sure that the output really is
            // grade 2, or a station could turn a good into itself.
            Must(
                station.ResInId == station.ResOutId[..^1] + "1" && station.ResOutId[^1] == '2',
                nameof(StationData),
                station.StationId,
                "makes grade 2 of a good from its grade 1"
            );
            Prices(
                nameof(StationData),
                station.StationId,
                station.BaseLevelCost,
                station.ModLevelCost,
                station.ModSpeedCost
            );
        }
        foreach (string storage in new[] { "HubStock", "OrderStock" })
            Must(
                _t.POIData.Any(row => row.Id == storage && row.Limit > 0),
                nameof(POIData),
                storage,
                "has no row with a limit"
            );
    }

    /// <summary>
    /// Applies the same price and level rules to fields and stations. The id also has to match
    /// EntityID in FactoryMacrosData, where the building's levels stand.
    /// </summary>
    private void Prices(string table, string id, double level, double levelMod, double growthMod)
    {
        // The sum is treated as an exponent of e: a double ends near 1.8E308, and e to the power
        // of 709 is about 8.2E307. With level 5, a levelMod of 0.17 gives 685 and passes, while
        // 0.18 gives 725 and fails.
        Must(level + 4000 * levelMod < 709, table, id, "the price of level 4000 would be beyond the largest number");
        Must(growthMod < 3.3, table, id, "the price of growth 75 would be beyond the largest number");
        // A building without a row gets an empty list, which the pattern below rejects, as it
        // needs at least two entries.
        var tiers = _t.FactoryMacrosData.FirstOrDefault(row => row.EntityID == id)?.LevelData ?? [];
        // Only the first and last entries are held to the outer limits. The steps of 5 or more
        // force the counts to rise, so those between can't leave the range. Counts 2, 7 and 12
        // pass; 2 and 6 fail.
        Must(
            tiers is [{ MicroCountRequired: >= 2 }, .., { MicroCountRequired: < 4000 }]
                && tiers
                    .Zip(tiers.Skip(1))
                    .All(pair => pair.Second.MicroCountRequired - pair.First.MicroCountRequired >= 5),
            nameof(FactoryMacrosData),
            id,
            "levels run from 2 to 3999 and stand 5 or more apart, or the bar only jumps"
        );
        // The lambda multiplies total as All walks the rows, so their order matters and the
        // sequence must be walked just once. Mods 2, 3 and 4 call for Totals 2, 6 and 24. The
        // tolerance is relative, a thousandth: for 24, 24.02 passes and 24.03 fails.
        double total = 1;
        Must(
            tiers.All(tier => Math.Abs(tier.Total / (total *= tier.Mod) - 1) < 1e-3),
            nameof(FactoryMacrosData),
            id,
            "Total is the product of all Mod so far"
        );
    }

    /// <summary>
    /// Takes the best find of each slot type and adds these up, as if one find were worn in each. A
    /// find can name the same power in more than one of its three pairs, so those are summed first.
    /// If one slot offers 2 or 5 and another 1, the result is 5 + 1 = 6. Finds without the power
    /// count as 0, and case is ignored.
    /// </summary>
    private double LargestGarageBonus(string power) =>
        _t
            .GarageItemData.GroupBy(find => find.SlotTypeString)
            .Sum(slot =>
                slot.Max(find =>
                    new[] { (find.Power1, find.Value1), (find.Power2, find.Value2), (find.Power3, find.Value3) }
                        .Where(one => one.Item1.Equals(power, StringComparison.OrdinalIgnoreCase))
                        .Sum(one => one.Item2)
                )
            );

    private void Cities()
    {
        const string Chain = nameof(ProductionBuildings),
            Table = nameof(PrestigeData);
        var chain = _t.ProductionBuildings;
        // Each row is compared with the next, so the rows must be stored in building order; a
        // correct set of links in shuffled rows still fails.
        Must(
            chain[0] is { ID_factory: "BaseField1", Prev: "-1", Prestige: 1 }
                && chain.Zip(chain.Skip(1)).All(pair => pair.Second.Prev == pair.First.ID_factory)
                && NeverFalls(chain.Select(row => (double)row.Prestige)),
            Chain,
            "",
            "is one chain from BaseField1: each row names the one before, and cities never fall"
        );
        Must(Same(chain.Select(row => row.ID_factory), BuildingIds), Chain, "", "has one row for each building");
        // Not sorted on purpose of the rule: the chain's own order must give 1, 2, 3 and on. A
        // product that no good has counts as 0 and breaks the run.
        Must(
            CountsUp(
                chain.Select(row => _t.ResourceData.FirstOrDefault(good => good.ResId == row.Product)?.ResSeq ?? 0)
            ),
            Chain,
            "",
            "products stand in the order of ResSeq"
        );
        // Compares the station's city with that of the building that makes its input. The same
        // city is enough; an earlier one for the station is not.
        foreach (var station in _t.StationData)
            Must(
                chain.First(row => row.ID_factory == station.StationId).Prestige
                    >= chain.First(row => row.Product == station.ResInId).Prestige,
                Chain,
                station.StationId,
                "stands in a city that doesn't grow its input"
            );
        // Buildings of city 1 are left out, so the first price compared is that of the first
        // building in city 2 or later.
        double[] prices = [.. chain.Where(row => row.Prestige > 1).Select(row => BuildCost(row.ID_factory))];
        Must(
            prices.Zip(prices.Skip(1)).All(pair => pair.Second <= LargestPriceStep * pair.First),
            Chain,
            "",
            $"from city 2 on, no building costs more than {LargestPriceStep} times as much as the one before"
        );

        // Drops the row -1, so indexes run one behind the numbers: cities[0] is city 1 and
        // cities[1] is city 2.
        var cities = _t.PrestigeData.Where(row => row.LocationTier > 0).ToArray();
        Must(
            _t.PrestigeData[0] is { LocationTier: -1, ModShow: 1, RewardTruck: 0 }
                && CountsUp(cities.Select(city => city.LocationTier)),
            Table,
            "",
            "has the row -1, then the cities from 1"
        );
        Must(
            Rises(cities.Select(city => city.PriceSoft)) && Rises(cities.Select(city => (double)city.ModLocation)),
            Table,
            "",
            "PriceSoft and ModLocation rise"
        );
        Must(
            cities[0] is { Reward: "0", RewardTruck: 0 },
            Table,
            1,
            "gives nothing, or a box opens before the first word"
        );
        Must(
            cities[1].RewardTruck >= 3,
            Table,
            2,
            "brings 3 truck parts or more, since the lesson of the race spends them"
        );
        foreach (var city in cities)
            City(city);
    }

    /// <summary>
    /// Looks among the fields first and falls back to the stations only if no field has the id, so
    /// a field that costs 0 still returns 0. An id found in neither table throws.
    /// </summary>
    private double BuildCost(string building) =>
        _t.FieldData.FirstOrDefault(field => field.FieldId == building)?.BuildCost
        ?? _t.StationData.First(station => station.StationId == building).BuildCost;

    private void City(PrestigeData city)
    {
        const string Table = nameof(PrestigeData);
        int number = city.LocationTier;
        // Splits the products by whether they are new: true holds those of this city, false those
        // of earlier ones, and later cities are left out. A lookup gives an empty sequence for an
        // absent key, so city 1 can ask for false without an exception.
        var products = _t
            .ProductionBuildings.Where(row => row.Prestige <= number)
            .ToLookup(row => row.Prestige == number, row => row.Product);
        // The highest ResSeq counts over new and earlier products together, so a city that adds no
        // product keeps the value of the one before.
        Must(
            city.MaxResSeq
                == _t.ResourceData.Where(good => products[true].Concat(products[false]).Contains(good.ResId))
                    .Max(good => good.ResSeq),
            Table,
            number,
            "MaxResSeq must be the last product that its buildings make"
        );
        // Tested for each city, since the chain begins with BaseField1 and nothing else can be
        // built before it. Money that exactly meets the price is enough.
        Must(
            _t.FieldData.First(field => field.FieldId == "BaseField1").BuildCost <= city.StartingSoftCurrency,
            Table,
            number,
            "the first field can't be paid on arrival, a dead end"
        );
        Must(
            city.Reward is "0" or "ShopSmall" or "ShopBig" or "ShopEpic" || IsCardBox(city.Reward),
            Table,
            number,
            "Reward is a card box, ShopSmall, ShopBig, ShopEpic or 0"
        );
        var lines = city.GetRewards().ToLookup(line => line.Unlock, line => line.Value);
        // The or belongs to the pattern, and && binds tighter than ||. Products may therefore have
        // any number of lines, while derby, building and global fail on a second one.
        Must(
            lines.All(kind =>
                kind.Key == "product" || kind.Key is "derby" or "building" or "global" && kind.Count() == 1
            ),
            Table,
            number,
            "unlocks are products, and derby, building and global once each"
        );
        // City 1 must have no product lines at all, although its buildings do make products. Later
        // cities must list exactly what is new, not what earlier ones brought.
        Must(
            Same(lines["product"], number == 1 ? [] : products[true]),
            Table,
            number,
            "the lines for products must name its new ones"
        );
    }

    private void Orders()
    {
        Must(_t.OrdersBasicGameData.Length == 1, nameof(OrdersBasicGameData), "", "there is one row");
        var basic = _t.OrdersBasicGameData[0];
        Must(
            basic.DefaultOrdersData.ManualOrderCount == 3,
            nameof(OrdersBasicGameData),
            "DefaultOrdersData",
            "ManualOrderCount must be 3, since there are three clients"
        );
        // The largest Modifier over all levels of the Time managers is the worst case for the
        // pause between orders. Max throws if no id starts with Time.
        float sooner = _t
            .SalesManagerData.Where(manager => manager.ManagerID.StartsWith("Time", StringComparison.Ordinal))
            .SelectMany(manager => manager.LevelData)
            .Max(level => level.Modifier);
        // The larger of the two limits decides: if the manager takes off 20, the cooldown must
        // exceed 30; if he takes off 45, it must exceed 45.
        Must(
            basic.OrderTimersData.NewOrderCooldown > Math.Max(30, sooner),
            nameof(OrdersBasicGameData),
            "OrderTimersData",
            "NewOrderCooldown must exceed 30 s and what the Time manager takes off"
        );
        Must(
            CountsUp(_t.OrderProductPriceModifierData.Select(row => row.Number))
                && AddUp(_t.OrderProductPriceModifierData.Select(row => row.Chance)),
            nameof(OrderProductPriceModifierData),
            "",
            "numbers run from 1, and chances are quarters that add up to 100"
        );
        var skips = _t.OrderCooldownSkipHardPriceData;
        // Starting at 0 and rising, the rows leave no percentage below the first one. With limits
        // 0, 25 and 50, the prices have to be 1, 2 and 3 in that order.
        Must(
            CountsUp(skips.Select(skip => skip.Price))
                && skips[0].MinPercentage == 0
                && Rises(skips.Select(skip => (double)skip.MinPercentage)),
            nameof(OrderCooldownSkipHardPriceData),
            "",
            "prices run from 1, the first from 0 %, or a skip has no price"
        );
        // The two size limits must differ, as equal ones fail too.
        foreach (var row in _t.OrderRewardsData)
            Must(
                row is { LowOrderRewardTokens: > 0, LowOrderRewardParts: > 0 }
                    && row.MediumOrderSizeLowThreshold < row.MediumOrderSizeHighThreshold,
                nameof(OrderRewardsData),
                row.ResourceID,
                "size limits rise, and every order pays points and parts"
            );
    }
}
