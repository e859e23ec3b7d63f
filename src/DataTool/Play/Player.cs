namespace DataTool.Play;

enum Style { Taps, Advertisements, FourTimesADay }

/// A sensible player: claims what is ready, buys what pays back soonest, hires, races, and moves on when he can.
class Player(Session g, Style style)
{
    readonly Tables t = g.T; readonly Clock clock = g.Clock;
    public bool Moving; City City => g.City;
    public double CurveStep; double nextPoint;         // minutes between two lines of the curve in the report
    PlayerTaskData[] line = []; int at; double from; double target; bool prestigeBought;

    // ---- advertisements: the world stands still meanwhile, real time goes on ----
    public int Ads; public double AdSeconds; public double Played => clock.Now + AdSeconds;
    bool Ad(bool ticket = false)
    {
        if (style == Style.Advertisements) { Ads++; AdSeconds += Town.Advertisement; clock.Away += Town.Advertisement; return true; }
        return ticket && g.Pay("adtickets", 1);
    }

    public void Enter()
    {
        lastReach = clock.Now;
        Moving = false; line = [.. t.PlayerTaskData.Where(x => x.Prestige == City.Number).OrderBy(x => x.TaskNumber)]; at = -1; nextBatch = clock.Now;
        if (line.Length > 0) Activate(0);
        clock.Start(Live()); clock.Start(Orders());
        if (style != Style.Taps) clock.Start(SideOffers());
    }

    // ---- tasks ----
    void Activate(int i) { at = i; if (i >= line.Length) return; var x = line[i]; from = Counter(x); target = x.Main == "gain" && x.Object == "soft" ? Math.Floor(x.Target * City.TotalIncome) : x.Target; }
    double Counter(PlayerTaskData x) => g.Counts.GetValueOrDefault(x.Main switch { "gain" => "gain:" + x.Object, "spend" => "spend:" + x.Object, "unload" => "unload:" + x.Object, "collect" => "collect:" + x.Object, "openLootbox" => Enum.TryParse<LootboxesType>(x.Object, out _) ? "openLootbox:" + x.Object : "openLootbox", _ => x.Main });
    Building? Find(string id) => City.Buildings.FirstOrDefault(b => b.Id == id);
    static CarType Car(string name) => name switch { "Field" => CarType.Pickup, "Delivery" => CarType.Truck, "Station" => CarType.Jeep, _ => CarType.WaterCar };
    double Progress(PlayerTaskData x) => x.Main switch
    {
        "lvlup" => Find(x.Object)!.Level, "speedup" => Find(x.Object)!.Growth, "buyfactory" => Find(x.Object)!.Bought ? 1 : 0, "buystock" => City.OrderStockBought ? 1 : 0,
        "buymachine" => City.CarCount[(int)Car(x.Object)], "driverup" => City.Grade[(int)Car(x.Object)], "kill" => g.BossesBeaten, "derbyLevel" => g.RaceLevel,
        "trainManagers" => g.Managers.Values.Count(m => g.Open(m) && m.Level >= int.Parse(x.Object)), "trainManager" => g.Managers[x.Object].Level, "prestige" => prestigeBought ? x.Target : 0, _ => Counter(x) - from,
    };
    bool TasksDone => at >= line.Length || line[at].Main == "prestige";
    bool Claim()
    {
        if (at >= line.Length || Progress(line[at]) - target < -0.1) return false;
        var x = line[at]; g.Event("task " + x.TaskNumber + " " + x.Main + " " + x.Object + " " + target.ToString("0"), true);
        switch (x.RewardType)
        {
            case "currency": g.Give(x.RewardInfo, x.Reward); break;
            case "managercards": g.Managers[x.RewardInfo].Cards += (int)x.Reward; break;
            case "lootboxmanagers": g.OpenBox(x.RewardInfo); break;
            case "lootboxgarage": g.OpenGarageBox(Enum.Parse<Enums.GarageLootboxType>(x.RewardInfo)); break;
        }
        Activate(at + 1); return true;
    }

    // ---- orders ----
    double nextBatch; readonly Queue<int> turns = new([1, 2, 3, 4]);
    IEnumerable<double> Orders()
    {
        var basic = t.OrdersBasicGameData[0]; double nextManager = clock.Now;
        while (true)
        {
            var stock = City.OrderStock.Values.Where(o => o.units.Count > 0).ToArray();
            if (!City.OrderStockBought || stock.Length == 0 || Busy && !lessonNeedsOrder) { yield return 1; continue; }
            var storage = g.Managers["Storage.Manager"]; int auto = t.ManagerTierData.First(m => m.ManagerID == storage.Id).LevelData.First(l => l.Tier == City.Number).Level1Tier;
            if (storage.Level >= auto && clock.Now >= nextManager)
            {
                var row = t.StorageManagerData[0].LevelData[storage.Level - 1]; var big = stock.MaxBy(o => o.units.Count); int n = Math.Min(big.units.Count, row.OrderSize); double u0 = big.units.Average(l => City.UnitPrice(big.kind.ResId, l));
                yield return Town.OrderTruckArrives + n * Town.OrderTruckLoads;
                big.units.RemoveRange(0, Math.Min(n, big.units.Count)); g.Earn(u0 * (1 + basic.OrderedProductPriceMarkupData.OrderPriceMarkup / 100 * Price()) * n * row.IncomeModifier * (1 + g.Bonus("order.soft")), "manager order"); nextManager = clock.Now + row.OrderCooldownSeconds;
                continue;
            }
            if (clock.Now < nextBatch)
            {
                if (nextBatch - clock.Now > 20 && stock.Max(o => o.units.Count) >= 12 && style == Style.Advertisements && Ad()) nextBatch = clock.Now;
                yield return 1; continue;
            }
            // One order of the batch is taken: the turns decide the goods, the player likes lootboxes and, when parts run low, garage orders.
            (ResourceData kind, List<int> units) pick; do { turns.Enqueue(turns.Dequeue()); pick = stock.FirstOrDefault(o => o.kind.ResType == turns.Last()); } while (pick.kind == null);
            int s = pick.units.Count; double f = Draw([0.5, 0.6, 0.7, 0.8, 0.9, 1.0], basic.GenerationData.PercentOfStockChance50, basic.GenerationData.PercentOfStockChance60, basic.GenerationData.PercentOfStockChance70, basic.GenerationData.PercentOfStockChance80, basic.GenerationData.PercentOfStockChance90, basic.GenerationData.PercentOfStockChance100);
            int count = Math.Clamp((int)Math.Round(f * s, MidpointRounding.ToEven), 1, s), asked = count;
            var product = g.Managers["Product.Manager"]; if (product.Level > 0) asked = (int)((product.Mod[product.Level - 1] / 100 + 1) * count);
            double u = pick.units.Average(l => City.UnitPrice(pick.kind.ResId, l)); var tier = t.OrderRewardsData.First(o => o.ResourceID == pick.kind.ResId);
            int Tier(int low, int medium, int high) => asked < tier.MediumOrderSizeLowThreshold ? low : asked > tier.MediumOrderSizeHighThreshold ? high : medium;
            bool vip = g.Done.Contains("Managers") && g.R.NextDouble() * 100 < basic.VipOrderData.VipOrderDropChance, garage = !vip && City.Number > 1 && (g.Parts < 12 || g.R.Next(3) == 0), good = !garage;
            yield return 3;
            double reward = (u + u * basic.OrderedProductPriceMarkupData.OrderPriceMarkup / 100 * Price()) * asked * (good ? basic.GreatDealChancesData.GreatDealMod : 1) * (1 + g.Bonus("order.soft"));
            bool doubled = !vip && Ad(ticket: g.Tickets > 3 && asked > 12);
            g.Event("order accepted", !g.Done.Contains("Reward"));
            yield return Town.OrderTruckArrives;
            for (int left = asked; left > 0 && City.OrderStock[pick.kind.ResType].kind == pick.kind;)      // unit by unit; a new grade completes the order
                if (pick.units.Count == 0) yield return 1; else { pick.units.RemoveAt(0); left--; yield return Town.OrderTruckLoads; }
            orderReady = true;
            while (Busy && !g.Done.Contains("Reward") && City.Number == 1) yield return 1;
            yield return 2;
            if (vip) g.OpenBox("FreeLootbox");
            else
            {
                g.Earn(reward * (doubled ? 2 : 1), "orders");
                if (garage) { g.Give("truck", Math.Round(Tier(tier.LowOrderRewardParts, tier.MediumOrderRewardParts, tier.HighOrderRewardParts) * g.TruckpartsMod + g.Bonus("order.truck")) * (doubled ? 2 : 1)); g.Count("garage order"); }
                else g.Give("token", Math.Round(Tier(tier.LowOrderRewardTokens, tier.MediumOrderRewardTokens, tier.HighOrderRewardTokens) * g.CoinsMod + g.Bonus("order.lead")) * (doubled ? 2 : 1));
            }
            g.Count("submit"); g.Quest("Storage.Manager"); g.Event("order paid"); orderReady = false;
            nextBatch = clock.Now + g.OrderCooldown;
        }
    }
    bool orderReady, lessonNeedsOrder;
    double Price() { double q = g.R.NextDouble() * 100, sum = 0; foreach (var m in t.OrderProductPriceModifierData) if (q <= (sum += m.Chance)) return m.Modifier; return 1; }
    double Draw(double[] of, params float[] weights) { double r = g.R.NextDouble() * weights.Sum(); for (int i = 0; i < of.Length; i++) if ((r -= weights[i]) <= 0) return of[i]; return of[^1]; }

    // ---- investor and boosters, for players who take advertisements ----
    IEnumerable<double> SideOffers()
    {
        var i = g.Basic.Investor; double investor = clock.Now + i.CooldownAfterAccept; int steps = 0;
        var next = t.BoostersData.ToDictionary(b => b.Type, b => clock.Now + b.RejectCDTimer);
        while (true)
        {
            yield return 2;
            if (!g.Done.Contains("Stock") || Busy) { investor = Math.Max(investor, clock.Now + 60); continue; }
            if (clock.Now >= investor && Ad(ticket: true))
            {
                g.Earn(City.TotalIncome * (i.MinMod + g.R.NextDouble() * (i.MaxMod - i.MinMod)) * (1 + g.Bonus("investor.income")), "investor"); investor = clock.Now + i.CooldownAfterAccept; g.Event("investor");
                if (++steps == i.SpecialRewardStepCount) { steps = 0; g.Give("hard", i.SpecialRewardAmount); }
            }
            foreach (var b in t.BoostersData.Where(b => clock.Now >= next[b.Type]))
            {
                if (b.Type == BoosterOffersType.TruckBoost && !g.RaceOpen || b.Type == BoosterOffersType.SuddenSaleBoost && (City.Number < b.Condition.Intervals[0] || g.Managers["Storage.Manager"].Level < b.Condition.Intervals[2]) || !Ad()) continue;
                next[b.Type] = clock.Now + b.RejectCDTimer + b.DurationTimer; g.Event("booster");
                if (b.Type == BoosterOffersType.TruckBoost) g.Give("truck", t.PlayerTruckLvl[g.RaceLevel - 1].ScrapPower);
                if (b.Type == BoosterOffersType.SuddenSaleBoost) { g.SaleEnds = clock.Real + b.DurationTimer; nextBatch = clock.Now; }
                if (b.Type == BoosterOffersType.UploadBoost) foreach (var r in City.Buildings.Where(x => x.Bought && City.Hub[x.Out.ResId].Count <= 20 * b.Condition.Intervals[0])) City.Hub[r.Out.ResId].AddRange(Enumerable.Repeat(r.Level, (int)(20 * b.Power)));
                if (b.Type == BoosterOffersType.AllSpeedBoost) { g.SpeedBoost = b.Power; clock.Start(Slow(b.DurationTimer)); }
            }
            if (g.Done.Contains("Ads") && g.AdEnds < clock.Real + 60 * (g.Basic.AdsCampaignData.MaxMinutesTime - 12) && Ad())
            {
                g.AdEnds = Math.Max(g.AdEnds, clock.Real) + 60 * g.Basic.AdsCampaignData.MinutesAddOnClick; g.Event("campaign");
                if (++campaign == g.Basic.AdsCampaignData.CountReward && g.Done.Contains("Managers")) g.OpenBox(g.Basic.AdsCampaignData.Reward);
            }
        }
    }
    IEnumerable<double> Slow(double after) { yield return after; g.SpeedBoost = 1; }
    int campaign;

    // ---- lessons ----
    public bool Busy; double day = -1; int freeBoxes; double nextBox, nextParts, nextCoupons; int legendary; double legendaryEnds; int packs;
    IEnumerable<double> Lesson(string step, double seconds) { Busy = true; yield return seconds; Busy = false; g.Done.Add(step); g.Event("lesson " + step, true); }

    IEnumerable<double> Live()
    {
        string? intro = City.Number switch { 1 => "IntroNew", 2 => "SecondMap", 3 => "ThirdMap", 5 => "GlobalDrop", _ => null };
        if (intro != null) foreach (double s in Lesson(intro, City.Number == 1 ? 60 : 40)) yield return s;
        City.AddCar(CarType.Pickup); City.AddCar(CarType.Truck);
        if (City.Number > 1)
        {
            City.AddCar(CarType.WaterCar); g.Give("truck", City.Row.RewardTruck);
            if (City.Row.Reward.Contains("Lootbox")) g.OpenBox(City.Row.Reward, true); else if (Enum.TryParse<Enums.GarageLootboxType>(City.Row.Reward, out var box)) g.OpenGarageBox(box);
        }
        while (true)
        {
            while (Claim()) yield return 3;
            foreach (double s in Lessons()) yield return s;
            Daily();
            if (CurveStep > 0 && clock.Now >= nextPoint)
            {
                nextPoint = Math.Floor(clock.Now / CurveStep / 60 + 1) * CurveStep * 60;
                g.Note($"     income {City.Estimate(),9:0.00e0} shown {City.TotalIncome,9:0.00e0} coins {g.Soft,9:0.00e0} levels {string.Join(' ', City.Buildings.Select(b => b.Level + "/" + b.Growth))} cars {string.Join('/', City.CarCount)} grades {string.Join('/', City.Grade)} crystals {g.Hard} points {g.Tokens} parts {g.Parts} coupons {g.Coupons} tickets {g.Tickets} race {g.RaceLevel} boss {g.Boss} truck {g.Mine().Hp:0}/{g.Mine().Dmg:0}/{g.Mine().Power(t.TruckBasicData[0].RatingData):0}");
            }
            if (g.Done.Contains("Managers")) { int n = g.HireWhatCanBeHired(); if (n > 0) yield return 2 * n; }
            SpendCrystals();
            if (g.RaceOpen) foreach (double s in Racing()) yield return s;
            if (City.Number < Production && TasksDone && g.Soft >= NextPrice) { prestigeBought = true; Claim(); prestigeBought = false; g.Event("moves on", true); Moving = true; yield return 1e9; }
            int bought = 0; while (bought < 14 && Purchase()) bought++;
            yield return bought > 0 ? Town.Decision + bought * 0.12 : 2;
        }
    }
    int Production => t.PrestigeData.Length - 1;
    double NextPrice => City.Number < Production ? t.PrestigeData.First(p => p.LocationTier == City.Number + 1).PriceSoft : double.PositiveInfinity;

    IEnumerable<double> Lessons()
    {
        bool Not(string step) => !g.Done.Contains(step);
        if (City.Number == 1)
        {
            var first = City.Buildings[0];
            if (Not("Fields"))
            {
                double need = 0; for (int l = first.Level; l < 10; l++) need += first.LevelPrice(l);
                foreach (double s in Lesson("Fields", 22)) yield return s;
                g.Soft = Math.Max(0, g.Soft - need); first.Level = 10; g.Event("first upgrades");
            }
            if (at < 2) yield break;
            if (Not("Water") && at >= 2) { g.Soft = Math.Max(g.Soft, City.CarPrice(CarType.WaterCar)); foreach (double s in Lesson("Water", 35)) yield return s; g.Soft -= City.CarPrice(CarType.WaterCar); City.AddCar(CarType.WaterCar); g.Event("water car", true); }
            if (Not("Stock") && at >= 4)
            {
                foreach (double s in Lesson("Stock", 50)) yield return s;
                double price = t.POIData.First(p => p.Id == "OrderStock").Cost, gift = City.TotalIncome * 2; if (g.Soft + gift < price) gift = price - g.Soft + 1;
                g.Earn(gift, "investor"); g.Soft -= price; City.OrderStockBought = true; g.Give("adtickets", 2); g.Event("order storage", true);
            }
            if (!Not("Stock") && Not("Secfield") && g.Soft >= City.Buildings[1].Price) { foreach (double s in Lesson("Secfield", 25)) yield return s; BuyBuilding(City.Buildings[1]); }
            if (!Not("Secfield") && Not("Station") && g.Soft >= City.Buildings[2].Price) { foreach (double s in Lesson("Station", 25)) yield return s; BuyBuilding(City.Buildings[2]); }
            if (!Not("Stock") && Not("Order") && City.OrderStock.Values.Any(o => o.units.Count > 0)) { lessonNeedsOrder = true; foreach (double s in Lesson("Order", 18)) yield return s; lessonNeedsOrder = false; }
            if (!Not("Order") && Not("Reward") && orderReady) foreach (double s in Lesson("Reward", 15)) yield return s;
            if (!Not("Reward") && Not("Ads")) { foreach (double s in Lesson("Ads", 20)) yield return s; g.AdEnds = clock.Real + 60 * g.Basic.AdsCampaignData.MinutesAddOnClick; }
            if (Not("Managers") && at > Array.FindIndex(line, x => x.TaskNumber == g.Basic.TutorialData.ManagerTutorTriggerTaskNumber)) { foreach (double s in Lesson("Managers", 40)) yield return s; var m = g.Managers["BaseField1.Manager"]; m.Cards = Math.Max(m.Cards, 1); g.HireWhatCanBeHired(); }
        }
        if (City.Number == 2)
        {
            if (Not("Derbygate") && City.OrderStock.Values.Any(o => o.units.Count > 0)) { lessonNeedsOrder = true; foreach (double s in Lesson("Derbygate", 28)) yield return s; lessonNeedsOrder = false; }
            if (!Not("Derbygate") && Not("GarageOrderReward") && g.Counts.GetValueOrDefault("submit") > 0) foreach (double s in Lesson("GarageOrderReward", 12)) yield return s;
            if (!Not("GarageOrderReward") && Not("Derby"))
            {
                foreach (double s in Lesson("Derby", 95)) yield return s;
                foreach (var (slot, hp, dmg) in new[] { (0, 20, 8), (2, 18, 10), (3, 16, 12) }) { g.Pay("truck", 1); g.GivePart(slot, hp, dmg); }
                g.Boss = 2; g.BossesBeaten = 1; g.OpenGarageBox(Enums.GarageLootboxType.WinSmall); g.Give("truck", 10); g.Event("first race won", true);
            }
            if (!Not("Derby") && Not("Garage")) foreach (double s in Lesson("Garage", 25)) yield return s;
        }
        if (City.Number >= 3 && Not("Tactic")) { foreach (double s in Lesson("Tactic", 40)) yield return s; g.Give("TacticsCoupons", 50); Pack(false); legendaryEnds = clock.Real + 3600 * t.TruckBasicData[0].TacticalChestData.LegendaryTimerInHours; }
    }
    void BuyBuilding(Building b) { g.Soft -= b.Price; City.Buy(b); g.Event("built " + b.Id, true); }

    // ---- free things of the day ----
    void Daily()
    {
        if (!g.Done.Contains("Stock")) return;
        if (Math.Floor(clock.Real / 86400) > day) { day = Math.Floor(clock.Real / 86400); g.Give("hard", t.ShopOfferData.First(o => o.ItemID == "Hard1").Amount); freeBoxes = 0; rewarded = 0; g.Event("free crystals"); if (City.Number > 1) Delivery(); }
        if (g.Done.Contains("Managers") && freeBoxes < g.Basic.AdsSettingsData.FreeRewardCount && clock.Real >= nextBox && (g.Boxes == 0 || Ad(ticket: true))) { freeBoxes++; nextBox = clock.Real + 60 * t.ShopOfferData.First(o => o.ItemID == "FreeLootbox").Price; g.OpenBox("FreeLootbox"); }
        if (g.RaceOpen && clock.Real >= nextParts) { nextParts = clock.Real + 60 * g.Basic.AdsSettingsData.TruckPartsTimerMin; g.Give("truck", t.ShopOfferData.First(o => o.ItemID == "TruckParts1").Amount); if (Ad()) g.Give("truck", t.ShopOfferData.First(o => o.ItemID == "TruckParts1ADS").Amount); }
        if (g.Done.Contains("Tactic"))
        {
            var free = t.ShopOfferData.First(o => o is { AmountType: PurchaseAmountType.TacticsCoupons, PriceType: PriceType.FreeTime });
            if (clock.Real >= nextCoupons) { nextCoupons = clock.Real + 3600 * free.Price; g.Give("TacticsCoupons", free.Amount); }
            if (rewarded < t.TruckBasicData[0].TacticalChestData.RewardPackDailyLimit && Ad(ticket: true)) { rewarded++; Pack(true); }
            while (g.Coupons >= t.TruckBasicData[0].TacticalChestData.SmallPackRewardAndCost.Intervals[1] && !g.AllMaxed) Pack(false);
        }
    }
    int rewarded, deliveryLevel = 1, cases;
    void Delivery()
    {
        foreach (var c in t.ShopOfferData.Where(o => o.AmountType == PurchaseAmountType.Case && (o.PriceType == PriceType.FreeTime || o.PriceType == PriceType.ADS && Ad())))
        {
            double r = g.R.NextDouble() * 100, sum = 0; cases++; g.Event("delivery");
            var p = t.SpecialDeliveryPoolData.FirstOrDefault(x => (sum += x.LevelData[Math.Min(20, deliveryLevel)]) >= r) ?? t.SpecialDeliveryPoolData[^1]; Reward(p.RewardID, p.Value);
        }
        var row = t.SpecialDeliveryLevelData[(deliveryLevel - 1) % 20];
        if (cases >= row.MaxOpen) { cases -= row.MaxOpen; deliveryLevel++; Reward(row.RewardType, row.RewardValue); }
    }
    void Reward(string kind, string value)
    {
        switch (kind)
        {
            case "Soft": g.Earn(City.TotalIncome * (g.Basic.Investor.MinMod + g.Basic.Investor.MaxMod) / 2, "delivery"); break;
            case "Hard": g.Give("hard", int.Parse(value)); break;
            case "TruckParts": g.Give("truck", int.Parse(value)); break;
            case "CoinsManager": g.Give("token", int.Parse(value)); break;
            case "AdSkipTicket": g.Give("adtickets", int.Parse(value)); break;
            case "Lootbox": g.OpenBox(value); break;
            case "GarageLootbox": g.OpenGarageBox(Enum.Parse<Enums.GarageLootboxType>(value)); break;
            default: var who = g.Managers.Values.Where(m => g.Open(m) && m.Kind == (kind == "CardManagersSales" ? "sales" : "building") && m.Level < m.Cost.Length).ToArray(); if (who.Length > 0) who[g.R.Next(who.Length)].Cards += int.Parse(value); break;
        }
    }
    void Pack(bool free)
    {
        var c = t.TruckBasicData[0].TacticalChestData; int n;
        if (free) { var ladder = t.TacticalChestRewardData; int used = packs++, l = 0; while (l < ladder.Length - 1 && used >= ladder[l].Use) used -= ladder[l++].Use; n = ladder[l].Value; }
        else { var p = g.Coupons >= c.LargePackRewardAndCost.Intervals[1] ? c.LargePackRewardAndCost : c.SmallPackRewardAndCost; if (!g.Pay("TacticsCoupons", (int)p.Intervals[1])) return; n = (int)p.Intervals[0]; }
        if (clock.Real > legendaryEnds) { legendaryEnds = clock.Real + 3600 * c.LegendaryTimerInHours; legendary = 0; }
        int before = legendary; legendary += n; bool won = before < c.LegendaryTargetCount && legendary >= c.LegendaryTargetCount; if (won) g.Event("legendary card", true);
        g.OpenPack(n, won);
    }

    void SpendCrystals()
    {
        if (g.RaceOpen && g.GeneratorEnds < 0 && g.Generator < t.ItemGeneratorCostData.Length)
        {
            var row = t.ItemGeneratorCostData[g.Generator - 1];
            if (g.RaceLevel >= row.PlayerLevel && g.Pay("hard", row.CrystalCost)) { g.GeneratorEnds = clock.Real + row.Time * 60; if (Ad()) g.GeneratorEnds -= row.TimeSkip * 60; g.Event("pit stop upgrade"); }
        }
        if (g.GeneratorEnds >= 0 && clock.Real >= g.GeneratorEnds) { g.GeneratorEnds = -1; g.Generator++; g.Event("pit stop level " + g.Generator, true); }
        int keep = g.RaceOpen && g.Generator < t.ItemGeneratorCostData.Length ? t.ItemGeneratorCostData[g.Generator - 1].CrystalCost : 0;
        if (!g.Done.Contains("Managers")) return;
        foreach (string id in new[] { "PremiumLootbox", "SalesLootbox" }.Skip(City.Number > 1 && g.Boxes % 3 == 0 ? 1 : 0))
        { int price = (int)t.ShopOfferData.First(o => o.ItemID == id).Price; if (g.Hard >= price + keep && g.Pay("hard", price)) { g.OpenBox(id); return; } }
    }

    // ---- race ----
    double nextRace;
    IEnumerable<double> Racing()
    {
        if (clock.Now < nextRace || g.Parts < 6 && clock.Now < nextRace + 900 || g.Parts == 0) yield break;
        nextRace = clock.Now + 420; g.Event("race");
        yield return 5;
        while (g.Parts > 0) { g.PitStop(); yield return 4; }
        var r = t.TruckBasicData[0].RatingData;
        for (int tries = 0; tries < 2; tries++)
        {
            var me = g.Mine(); var boss = g.NextBoss();
            if (me.Power(r) < boss.Power(r) * 0.9) break;
            bool won = g.Fight(me, boss, out double seconds); yield return seconds;
            if (!won) continue;
            tries = -1; g.BossesBeaten = Math.Max(g.BossesBeaten, Math.Min(g.Boss, t.TruckBossesData.Length)); g.Event("boss " + g.Boss + " beaten", true); g.Boss++;
            g.OpenGarageBox(Ad(ticket: true) ? Enums.GarageLootboxType.WinBig : Enums.GarageLootboxType.WinSmall); yield return 6;
        }
    }

    // ---- buying for soft money: whatever pays back soonest, waiting time included ----
    public readonly Dictionary<int, double> EmptyPockets = []; double lastReach;      // longest time in a city in which nothing on sale could be paid
    bool Purchase()
    {
        double now = City.Estimate(), best = double.MaxValue, price = 0, cheapest = double.MaxValue; Action? act = null;
        double horizon = TasksDone ? (NextPrice - g.Soft) / now : double.MaxValue;
        void Try(double cost, double total, double gain, Action what, double bonus = 1)
        {
            if (cost >= 0) cheapest = Math.Min(cheapest, cost);
            if (gain <= 0 || cost < 0) return;
            double score = total / gain / bonus + Math.Max(0, cost - g.Soft) / now;
            if (total / gain > horizon * 0.8 && bonus <= 1) return;
            if (score < best) { best = score; price = cost; act = what; }
        }
        double With(Action change, Action undo) { change(); double e = City.Estimate(); undo(); return e - now; }
        var x = at < line.Length ? line[at] : null;
        foreach (var b in City.Buildings.Where(b => b.Bought))
        {
            int l = b.Level, tier = b.Tiers.LevelData.Select(r => r.MicroCountRequired).FirstOrDefault(r => r > l, 4000); double sum = 0, one = b.LevelPrice(l);
            for (int i = l; i < tier; i++) sum += b.LevelPrice(i);
            void Up() { g.Soft -= one; b.Level++; g.Event("upgrade"); }
            bool wanted = x?.Main == "lvlup" && x.Object == b.Id;
            Try(one, one, With(() => b.Level++, () => b.Level = l), Up, wanted ? 8 : 1);
            Try(one, sum, With(() => b.Level = tier, () => b.Level = l), Up, wanted ? 8 : 1);
            if (b.Growth >= Math.Min(75, g.GrowthCap(b))) continue;
            double grow = b.GrowthPrice(b.Growth); int now0 = b.Growth;
            Try(grow, grow, Math.Max(now * 1e-5, With(() => b.Growth++, () => b.Growth = now0)), () => { g.Soft -= grow; b.Growth++; g.Event("growth upgrade"); }, x?.Main == "speedup" && x.Object == b.Id ? 200 : 1);
        }
        if (City.Next is { } next && (City.Number > 1 || next.Id switch { "BaseField2" => g.Done.Contains("Secfield"), "BaseLowStation1" => g.Done.Contains("Station"), _ => true }))
        {
            double sum = next.Price; for (int i = 1; i < 25; i++) sum += next.LevelPrice(i);
            double gain = With(() => { next.Bought = true; next.Level = 25; next.Growth = 1; if (next.Station != null && City.CarCount[2] == 0) City.CarCount[2]++; }, () => { next.Bought = false; next.Level = next.Growth = 0; if (next.Station != null && City.Buildings.All(b => b.Station == null || !b.Bought)) City.CarCount[2] = 0; });
            Try(next.Price, sum, Math.Max(gain, now * 0.2), () => BuyBuilding(next), 3);
        }
        foreach (var c in Enum.GetValues<CarType>().Where(City.CarAllowed))
        {
            int i = (int)c; double cost = City.CarPrice(c);
            if (cost >= 0) Try(cost, cost, Math.Max(now * 1e-5, With(() => City.CarCount[i]++, () => City.CarCount[i]--)), () => { g.Soft -= cost; City.AddCar(c); g.Event("car " + c + " " + City.CarCount[i]); }, x?.Main == "buymachine" && Car(x.Object) == c ? 100 : 1);
            int grade = City.Grade[i]; if (City.CarCount[i] == 0 || City.Training(c, grade + 1) is not { } row) continue;
            var m = g.Managers[City.GearId(c) + ".Manager"]; if (m.Level < City.ManagerForGrade(c, grade + 1)) continue;
            Try(row.cost, row.cost, Math.Max(now * 1e-5, With(() => City.Grade[i]++, () => City.Grade[i] = grade)), () => { g.Soft -= row.cost; City.Grade[i]++; g.Event("training"); }, x?.Main == "driverup" && Car(x.Object) == c ? 100 : 1);
        }
        if (cheapest <= g.Soft) lastReach = clock.Now; else EmptyPockets[City.Number] = Math.Max(EmptyPockets.GetValueOrDefault(City.Number), clock.Now - lastReach);
        if (act == null || price > g.Soft) return false;
        act(); return true;
    }
}
