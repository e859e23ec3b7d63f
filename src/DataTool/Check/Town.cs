/*
 * Checks the base of the game in the order in which things depend on each other: single-row
 * constants, goods, buildings with their prices, the chain of production, the cities and the
 * orders. Goods carry the order of unlocking in ResSeq, the chain must follow it, and each city is
 * then measured against that chain. Two local helpers serve the building loops, garageGrowth for
 * bonuses and Prices for costs and levels. Single rows and first rows are read by index, so an
 * empty table throws.
 */
using Game;

static partial class Test
{
    /// Global constants, goods, buildings, cities, orders.
    public static void Town(Tables t)
    {
        Must(t.BasicGameData.Length == 1 && t.OrdersBasicGameData.Length == 1 && t.TruckBasicData.Length == 1, "BasicGameData, OrdersBasicGameData, TruckBasicData: one row each");
        var b = t.BasicGameData[0]; var city1 = t.PlayerTaskData.Where(x => x.Prestige == 1).ToArray();
        Must(city1.Any(x => x.TaskNumber == b.TutorialData.ManagerTutorTriggerTaskNumber), "ManagerTutorTriggerTaskNumber: no such task in city 1, the managers' lesson would be skipped");
        // The and binds before the or: a card box needs "lootbox" in its name, while a name with
        // "hard" passes without being a box. Case doesn't matter.
        Must(CardBox(t, b.AdsCampaignData.Reward) && b.AdsCampaignData.Reward.Contains("lootbox", StringComparison.OrdinalIgnoreCase) || b.AdsCampaignData.Reward.Contains("hard", StringComparison.OrdinalIgnoreCase), "AdsCampaign.Reward: neither a card box nor crystals, nothing would be given");
        Must(b.AdsCampaignData.MinutesAddOnClick == 10, "AdsCampaign.MinutesAddOnClick: the button says +10");
        Must(b.SaveStateData.ReloadTimerRewardInSec >= 300, "ReloadTimerRewardInSec: the game would reload during an advertisement");
        Must(b.OfflineIncomeData.OfflineIncomeMaximumTimeWithManager == 600, "OfflineIncomeMaximumTimeWithManager: the offer promises 10 hours");
        Must(b.DynamicWeightsData.DroppedMultiplier < 1 && b.DynamicWeightsData.NotDroppedMultiplier > 1, "DynamicWeights: a drawn card must become rarer, a missed one more likely");
        // Each text is a list parted by slashes, such as 30/60/90, and every piece must be a
        // number above 0.
        foreach (string timers in new[] { b.MachineTimersData.PickupTimers, b.MachineTimersData.WaterTimers, b.MachineTimersData.JeepTimers, b.MachineTimersData.TruckTimers })
            Must(timers.Split('/').All(x => Number(x) > 0), "MachineTimers: '" + timers + "' is no list of seconds, the tank would never fill");
        Must(t.ABTestData is [{ Version: "0.1" }], "ABTestData: one row, version 0.1");

        // goods
        string[] ids = [.. Enumerable.Range(1, 4).SelectMany(n => new[] { $"res.t{n}g1", $"res.t{n}g2" })];
        // The id must agree with its own columns: type 2 and grade 1 make res.t2g1.
        Must(Same(t.ResourceData.Select(r => r.ResId), ids) && t.ResourceData.All(r => r.ResId == $"res.t{r.ResType}g{r.Grade}"), "ResourceData: 8 goods res.t1g1 to res.t4g2, type and grade as in the id");
        // Sorted first, so the rows may stand in any order; a double or skipped number still
        // fails.
        Must(Counts(t.ResourceData.Select(r => r.ResSeq).Order()), "ResSeq: 1, 2, 3 ... without gaps, it is the chain of unlocking");
        foreach (var r in t.ResourceData)
        {
            Must(t.SoundData.Any(s => s.Trigger == "Resource" + r.ResMaterial + "Drop"), r.ResId + ": no sound Resource" + r.ResMaterial + "Drop");
            // If the type has no row the chain gives null, which is not true, so a missing markup
            // fails just like a markup of 0.
            Must(t.ResourceMarkupData.FirstOrDefault(m => m.ResourceType == r.ResType)?.Grades.Any(g => g.Grade == r.Grade && g.Markup > 0) == true, r.ResId + ": no markup, or 0, which is divided by");
            // res.t4g2 is the one good that may lack a row.
            Must(r.ResId == "res.t4g2" || t.OrderRewardsData.Any(o => o.ResourceID == r.ResId), r.ResId + ": no row in OrderRewardsData, its orders and the boxes pay nothing");
        }

        // buildings
        var garageGrowth = (string f) => Enumerable.Range(0, 4).Sum(slot => t.GarageItemData.Where(i => i.SlotTypeString == "man trailer lounge utility".Split(' ')[slot]).Select(i => new[] { (i.Power1, i.Value1), (i.Power2, i.Value2), (i.Power3, i.Value3) }.Where(p => p.Item1.Equals(f + ".growth", StringComparison.OrdinalIgnoreCase)).Sum(p => p.Item2)).DefaultIfEmpty(0).Max());
        Must(Same(t.FieldData.Select(f => f.FieldId), ["BaseField1", "BaseField2", "BaseField3", "BaseField4"]), "FieldData: BaseField1 to BaseField4");
        Must(Same(t.StationData.Select(f => f.StationId), ["BaseLowStation1", "BaseLowStation2", "BaseLowStation3"]), "StationData: BaseLowStation1 to BaseLowStation3; a fourth would need an art set and a city");
        foreach (var f in t.FieldData)
        {
            // The timer shrinks by HarvestUp for each growth step, up to 75: with HarvestUp 0.1 it
            // must be above 7.5.
            Must(f.HarvestTimer > 75 * f.HarvestUp, f.FieldId + ": HarvestTimer must exceed 75 x HarvestUp, or harvesting takes no time at full growth");
            // garageGrowth takes the best item of each of four slots and adds them up. Growth
            // bonuses of 3 and 5 in one slot and 2 in another make 7, so BaseGrow must be above 7.
            Must(f.BaseGrow > garageGrowth(f.FieldId), f.FieldId + ": BaseGrow must exceed the largest growth bonus of the garage");
            Prices(f.FieldId, f.BaseLevelCost, f.ModLevelCost, f.ModSpeedCost);
        }
        foreach (var s in t.StationData)
        {
            Must(s.BaseGrow > 75 * s.ModGrow, s.StationId + ": BaseGrow must exceed 75 x ModGrow, or work takes no time at full growth");
            // Swaps the last character of the output for 1 to get the input: res.t3g2 must be made
            // from res.t3g1.
            Must(s.ResInId == s.ResOutId[..^1] + "1" && s.ResOutId[^1] == '2', s.StationId + ": makes grade 2 of a good from its grade 1");
            Prices(s.StationId, s.BaseLevelCost, s.ModLevelCost, s.ModSpeedCost);
        }
        void Prices(string id, double a, double b, double speed)
        {
            // 709 is just under the natural logarithm of the largest double. With a at 5, b of
            // 0.17 gives 685 and passes, b of 0.18 gives 725 and fails.
            Must(a + 4000 * b < 709, id + ": the price of level 4000 is beyond the largest number");
            Must(speed < 3.3, id + ": the price of growth 75 is beyond the largest number");
            var m = t.FactoryMacrosData.FirstOrDefault(m => m.EntityID == id)?.LevelData ?? [];
            // The length is tested first, as the first and last level are read next. Steps of 2,
            // 27, 52 pass; 2, 20 fails because the gap is 18.
            Must(m.Length > 0 && m[0].MicroCountRequired >= 2 && m[^1].MicroCountRequired < 4000 && m.Zip(m.Skip(1)).All(p => p.Second.MicroCountRequired - p.First.MicroCountRequired >= 25), id + ": levels of FactoryMacrosData from 2 to 3999, 25 or more apart, or the bar never fills");
            // total is multiplied inside the test, so the rows must be read once and in order.
            // Mods 2 and 3 want Totals 2 and 6; a relative error below 0.001 is let through, so
            // 6.003 passes and 6.01 fails.
            double total = 1; Must(m.All(l => Math.Abs(l.Total / (total *= l.Mod) - 1) < 1e-3), id + ": Total is the product of all Mod so far");
        }
        foreach (string id in new[] { "HubStock", "OrderStock" }) Must(t.POIData.Any(p => p.Id == id && p.Limit > 0), "POIData: no " + id);

        // chain and cities
        var chain = t.ProductionBuildings;
        // Each row must name the building right above it, so a new building goes in at its place
        // and the Prev of the row below changes too.
        Must(chain[0] is { ID_factory: "BaseField1", Prev: "-1", Prestige: 1 } && chain.Zip(chain.Skip(1)).All(p => p.Second.Prev == p.First.ID_factory) && NeverFalls(chain.Select(c => (double)c.Prestige)), "ProductionBuildings: a chain from BaseField1, each row naming the one before, cities not falling");
        Must(Same(chain.Select(c => c.ID_factory), [.. t.FieldData.Select(f => f.FieldId), .. t.StationData.Select(s => s.StationId)]), "ProductionBuildings: one row for each building");
        // A product that is not in ResourceData counts as 0, which breaks the sequence and so
        // fails.
        Must(Counts(chain.Select(c => t.ResourceData.FirstOrDefault(r => r.ResId == c.Product)?.ResSeq ?? 0)), "ProductionBuildings: products in the order of ResSeq");
        // The same city is enough; only a station that comes before the building of its input
        // fails.
        foreach (var s in t.StationData) Must(chain.First(c => c.ID_factory == s.StationId).Prestige >= chain.First(c => c.Product == s.ResInId).Prestige, s.StationId + ": stands in a city without its input");
        // Leaves out the row with tier -1, so cities[0] is city 1 below.
        var cities = t.PrestigeData.Where(p => p.LocationTier > 0).ToArray();
        Must(t.PrestigeData[0] is { LocationTier: -1, ModShow: 1, RewardTruck: 0 } && Counts(cities.Select(c => c.LocationTier)), "PrestigeData: row -1, then the cities 1, 2, 3 ...");
        foreach (var c in cities)
        {
            string at = "city " + c.LocationTier;
            // Looks at products of this city and all before it, then takes the highest ResSeq. If
            // city 2 adds goods 3 and 4 to 1 and 2, its MaxResSeq must be 4.
            Must(c.MaxResSeq == t.ResourceData.Where(r => chain.Any(x => x.Product == r.ResId && x.Prestige <= c.LocationTier)).Max(r => r.ResSeq), at + ": MaxResSeq must be the last product that its buildings make");
            Must(t.FieldData.First(f => f.FieldId == "BaseField1").BuildCost <= c.StartingSoftCurrency, at + ": the first field can't be paid on arrival, a dead end");
            Must(c.Reward == "0" || CardBox(t, c.Reward) || OneOf(c.Reward, "ShopSmall ShopBig ShopEpic"), at + ": Reward is a card box, ShopSmall, ShopBig, ShopEpic or 0");
            // Unlocks and values belong together by position; Value2 tells what Unlock2 opens.
            string[] unlocks = [c.Unlock1, c.Unlock2, c.Unlock3, c.Unlock4], values = [c.Value1, c.Value2, c.Value3, c.Value4];
            // "0" and "product" may be repeated, the other kinds may appear once in a city. Only
            // product needs its value to be a known good.
            Must(unlocks.All(u => OneOf(u, "0 product derby building global")) && Single(unlocks.Where(u => u is not ("0" or "product"))) && unlocks.Zip(values).All(u => u.First != "product" || t.ResourceData.Any(r => r.ResId == u.Second)), at + ": unlocks are product with a good, derby, building or global, one of a kind");
            // City 1 must list no products, though it has buildings. A later city must list just
            // what its own rows in the chain make, so moving a building means changing these lines
            // as well.
            Must(Same(unlocks.Zip(values).Where(u => u.First == "product").Select(u => u.Second), c.LocationTier == 1 ? [] : chain.Where(x => x.Prestige == c.LocationTier).Select(x => x.Product)), at + ": the unlock lines must name its new products");
        }
        Must(cities[0] is { Reward: "0", RewardTruck: 0 } && cities[1].RewardTruck >= 3, "PrestigeData: nothing on arrival in city 1; city 2 brings at least 3 truck parts, the race lesson spends them");
        Must(Rises(cities.Select(c => c.PriceSoft)) && Rises(cities.Select(c => (double)c.ModLocation)), "PrestigeData: price and ModLocation rise");

        // orders
        var o = t.OrdersBasicGameData[0];
        Must(o.DefaultOrdersData.ManualOrderCount == 3, "ManualOrderCount: three clients have slots");
        // Two limits at once: if the best Time manager takes off 45 the cooldown must be above 45,
        // and if he takes off 20 it must still be above 30.
        Must(o.OrderTimersData.NewOrderCooldown > t.SalesManagerData.Where(m => m.ManagerID.StartsWith("Time")).SelectMany(m => m.LevelData).Max(l => l.Modifier) && o.OrderTimersData.NewOrderCooldown > 30, "NewOrderCooldown: above 30 s and above what the Time manager takes off");
        Must(Counts(t.OrderProductPriceModifierData.Select(m => m.Number)) && Hundred(t.OrderProductPriceModifierData.Select(m => m.Chance)), "OrderProductPriceModifierData: numbers from 1, chances add up to 100");
        var skip = t.OrderCooldownSkipHardPriceData;
        // The price is the row number, and the percentages must rise strictly from 0, so that no
        // two prices start at the same point.
        Must(Counts(skip.Select(s => s.Price)) && skip[0].MinPercentage == 0 && Rises(skip.Select(s => (double)s.MinPercentage)), "OrderCooldownSkipHardPriceData: prices 1, 2, 3 ..., the first from 0 %");
        // The two size limits may not be equal, or there would be no medium size between them.
        Must(t.OrderRewardsData.All(r => r.MediumOrderSizeLowThreshold < r.MediumOrderSizeHighThreshold && r.LowOrderRewardTokens > 0 && r.LowOrderRewardParts > 0), "OrderRewardsData: size limits rise, every order pays points and parts");
    }
}
