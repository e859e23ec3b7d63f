/*
 * Checks what can be bought, won or granted, then the lesson texts, hints, sounds and investor
 * values. It goes table by table and hands each condition to Must with a message that names the
 * row. Offers come first, because the later lines look up the same rows through Find. Many tests
 * tie one table to another: an offer to its store price, a reward to an existing box or manager. A
 * few First calls and indexes need their rows to exist and throw otherwise.
 */
using Game;

static partial class Test
{
    public static void Shop(Tables t)
    {
        // Find gives the first offer with that id, or null. The callers read it through ?. so a
        // missing offer compares as unequal and fails the same test as a wrong one.
        var offers = t.ShopOfferData; ShopOfferData? Find(string id) => offers.FirstOrDefault(o => o.ItemID == id);
        Must(Single(offers.Select(o => o.ItemID)) && Single(offers.Select(o => o.AndroidProductID)), "ShopOfferData: ids and product ids differ");
        foreach (var o in offers)
        {
            Must(o.Amount > 0 && o.AndroidProductID.StartsWith("com.velloran.meadowrun.") && o.AndroidProductID == o.IOSProductID, o.ItemID + ": an amount, and product id com.velloran.meadowrun.name in both columns");
            // Both sides must agree. An offer for store money needs a row with a price above 0, a
            // price text and the same one-time flag; any other offer must not have such a row.
            Must((o.PriceType == PriceType.Real) == t.StorePriceData.Any(p => p.ProductID == o.AndroidProductID && p.Price > 0 && p.PriceText != "" && p.OneTime == o.PurchasedOnce), o.ItemID + ": a row in StorePriceData exactly when store money is asked, one-time alike");
            // Other price types skip this test. For crystals 3 passes, while 2.5 fails because its
            // floor is 2, and 0 fails for being below 1.
            Must(o.PriceType != PriceType.Hard || o.Price >= 1 && o.Price == MathF.Floor(o.Price), o.ItemID + ": crystal prices are whole");
            Must(o.Badge is null or "badge.popular" or "badge.profit", o.ItemID + ": unknown badge");
            // The equality works both ways: a crystal pack with another name fails, and so does
            // another kind of offer whose id begins with Hard.
            Must(o.ItemID.StartsWith("Hard") == (o.AmountType == PurchaseAmountType.Hard), o.ItemID + ": ids that begin with Hard are crystal packs, and only they");
            // Two ids and two amount types last for good. PurchasedOnce must be on for these and
            // off for the rest, so a new lasting offer has to be added here as well.
            bool forever = o.ItemID is "vip.club" or "vip.clubsale" || o.AmountType is PurchaseAmountType.OfflineMaster or PurchaseAmountType.NeonSign;
            Must(o.PurchasedOnce == forever, o.ItemID + (forever ? ": PurchasedOnce on, it lasts" : ": PurchasedOnce off, or it is granted again at every start"));
            // For box offers the ItemID is itself the id of the box, so renaming an offer breaks
            // the link to its contents.
            if (o.AmountType == PurchaseAmountType.Lootbox) Must(CardBox(t, o.ItemID), o.ItemID + ": no such card box");
            if (o.AmountType == PurchaseAmountType.GarageLootbox) Must(GarageBox(o.ItemID) && t.GarageLootboxData.Any(l => l.Id == o.ItemID), o.ItemID + ": no such garage box");
        }
        // Each pair is an id and the way it must be paid; a right id with another price type fails
        // like a missing one.
        foreach (var (id, pay) in new[] { ("Hard1", PriceType.FreeTime), ("TruckParts1", PriceType.FreeTime), ("TruckParts1ADS", PriceType.ADS), ("TruckParts3", PriceType.Real), ("FreeLootbox", PriceType.ADS), ("PremiumLootbox", PriceType.Hard), ("SalesLootbox", PriceType.Hard), ("vip.club", PriceType.Real), ("vip.clubsale", PriceType.Real), ("offline.master", PriceType.Real) })
            Must(Find(id)?.PriceType == pay, $"ShopOfferData: {id}, paid {pay}, is missing; the shop asks for it by name");
        string[] staged = ["SpecialOffer", "MasterOffer", "NewbiePassOffer1", "NewbiePassOffer2", .. Enumerable.Range(1, 6).Select(i => "ChampionRizozor0" + i)];
        foreach (string id in staged) Must(Find(id)?.PriceType == PriceType.Real, "ShopOfferData: " + id + " is missing");
        // Row order matters here: another OfflineMaster offer placed above this one fails. With no
        // such offer First throws.
        Must(offers.First(o => o.AmountType == PurchaseAmountType.OfflineMaster).ItemID == "offline.master", "offline.master: first of its type");
        Must(offers.Count(o => o is { AmountType: PurchaseAmountType.TacticsCoupons, PriceType: PriceType.FreeTime, Price: > 0 }) == 1 && Find("FreeLootbox")?.Price > 0, "one free coupon row with its hours, FreeLootbox with its minutes");
        // Counts different ways to pay, not rows, so two cases for crystals count once.
        Must(offers.Where(o => o.AmountType == PurchaseAmountType.Case).Select(o => o.PriceType).Distinct().Count() == 3, "delivery cases: free, for an advertisement and for crystals");

        string[] special = ["SpecialOffer.1", "SpecialOffer.2", "SpecialOffer.3", "VipClub", "MasterOffer", "NewbiePassOffer", .. Enumerable.Range(1, 6).Select(i => "ChampionRizozor0" + i)];
        Must(Same(t.SpecialOffersData.Select(s => s.ItemID), special), "SpecialOffersData: the twelve known ids, each once");
        foreach (var s in t.SpecialOffersData)
        {
            // The reward names in stage order; the next two tests judge first which rewards they
            // are, then their order.
            string[] r = [.. s.StageContentData.Select(c => c.RewardType)]; bool champion = s.ItemID.StartsWith("Champion");
            Must(s.StageContentData.All(c => c.RewardCount > 0), s.ItemID + ": counts above 0");
            // Three sets of rules by id. A champion offer needs hard, truck, tempered_real and one
            // reward with "offer" in its name: the first such name is put into the wanted list,
            // and if there is none, the plain word "offer" is wanted and can't be found.
            // NewbiePassOffer takes pass rewards only; the others take four currencies, card
            // boxes, garage boxes or managers.
            Must(champion ? Same(r, ["hard", "truck", "tempered_real", r.FirstOrDefault(x => x.Contains("offer")) ?? "offer"]) : s.ItemID == "NewbiePassOffer" ? r.All(x => PassReward(t, x)) : r.All(x => OneOf(x, "hard truck managercoins adtickets") || CardBox(t, x) || GarageBox(x) || ManagerIds(t).Contains(x)), s.ItemID + ": a reward that nobody pays out");
            // Skips up to the first box and demands boxes from there on. hard, truck, FreeLootbox
            // passes; hard, FreeLootbox, truck fails; a list without boxes passes.
            Must(r.SkipWhile(x => !x.Contains("Lootbox") && !GarageBox(x)).All(x => x.Contains("Lootbox") || GarageBox(x)), s.ItemID + ": boxes come last, they open over the rest");
        }

        var boosters = t.BoostersData;
        Must(Same(boosters.Select(b => b.Type), [BoosterOffersType.UploadBoost, BoosterOffersType.TruckBoost, BoosterOffersType.AllSpeedBoost, BoosterOffersType.SuddenSaleBoost]), "BoostersData: four rows");
        // The switch gives the least number of conditions for each type, and 0 for types that need
        // none. More than the least is allowed.
        Must(boosters.All(b => b.Condition.Intervals.Length >= b.Type switch { BoosterOffersType.SuddenSaleBoost => 3, BoosterOffersType.UploadBoost => 1, _ => 0 } && b.Power > 0 && b.OnScreenTimer > 0), "BoostersData: sudden sale has 3 conditions (city, per cent, manager level), the product pack 1");

        Must(t.SpecialDeliveryLevelData.Length == 20 && Counts(t.SpecialDeliveryLevelData.Select(l => l.Level)), "SpecialDeliveryLevelData: exactly levels 1 to 20");
        // RewardValue changes its meaning with RewardType: for Lootbox it is the id of a card box,
        // otherwise an amount that must read as a number above 0.
        foreach (var l in t.SpecialDeliveryLevelData)
            Must(l.MaxOpen > 0 && (l.RewardType == "Lootbox" ? CardBox(t, l.RewardValue) : OneOf(l.RewardType, "Hard Soft TruckParts CoinsManager AdSkipTicket") && Number(l.RewardValue) > 0), $"SpecialDeliveryLevelData {l.Level}: its reward gives nothing");
        var pool = t.SpecialDeliveryPoolData;
        foreach (var p in pool) Must(p.RewardID switch { "Lootbox" => CardBox(t, p.Value), "GarageLootbox" => GarageBox(p.Value), _ => OneOf(p.RewardID, "Hard Soft TruckParts CoinsManager AdSkipTicket CardManagersSales CardManagersProduction") && Number(p.Value) > 0 }, $"SpecialDeliveryPoolData {p.RewardID} {p.Value}: gives nothing");
        // ContainsKey has to come first, since reading a level that an entry lacks would throw.
        // The first entry must have a chance above 0 at each of the 20 levels.
        for (int l = 1; l <= 20; l++) Must(pool.All(p => p.LevelData.ContainsKey(l)) && Hundred(pool.Select(p => p.LevelData[l])) && pool[0].LevelData[l] > 0, $"SpecialDeliveryPoolData: level {l} in every entry, quarters that add up to 100, the first above 0");

        // words and sounds
        string parts = "IntroNew6 SecondMap4 ThirdMap3 GlobalDrop2 Water2 Stock4 Secfield3 Station3 GlobalMap1 Order1 Reward2 Ads2 Managers2 Derbygate2 Derby1 Garage1 Tactic1 Fields2";
        var bubbles = t.TutorialDialogueData.Select(d => d.DialogueId.Split('.')).ToArray();
        Must(bubbles.All(b => b.Length == 3) && Single(t.TutorialDialogueData.Select(d => d.DialogueId)) && t.TutorialDialogueData.All(d => OneOf(d.Showtime, "norm fast slow slow_inf")), "TutorialDialogueData: ids Step.part.bubble, show times norm, fast, slow, slow_inf");
        // The last digit is the number of parts and the rest is the step: IntroNew6 asks for
        // IntroNew.1 to IntroNew.6. Parts 1 and 6 of IntroNew need three bubbles, all others one.
        // A single digit is read, so a step can list 9 parts at most.
        foreach (string p in parts.Split(' '))
            for (int n = 1; n <= p[^1] - '0'; n++) Must(bubbles.Count(b => b[0] == p[..^1] && b[1] == n.ToString()) >= (p[..^1] == "IntroNew" && n is 1 or 6 ? 3 : 1), $"TutorialDialogueData {p[..^1]} part {n}: missing or too short, the lesson would wait for ever");
        Must(t.HintsData.Any(h => h is { HintID: "Game0", GroupID: "Game" }) && Same(t.HintsData.Select(h => h.GroupID).Distinct(), "Build Lore Game Machines Rewards Orders Managers Rizozor Garage".Split(' ')), "HintsData: the nine groups, and Game0, the first hint ever shown");
        string triggers = "AnyButtonClick BuyButtonClick UpgradeButtonClick WindowOpen WindowClose Reward CashGain BuildTrigger Ambiance MainMusic DerbyMusic PickupPurchase TruckPurchase JeepPurchase WaterCarPurchase BoosterNitro CarEngineLoopAmbient CarHarvestEggs CarHarvestWheat CarWaterField CarEngineSpeedUp CarEngineSlowDown CarHarvestEggsStart CarToolEquip CarToolUnequip ResourceUnload ResourceSoftDrop";
        // Exactly one row for each trigger, so a second sound for the same trigger fails too.
        foreach (string s in triggers.Split(' ')) Must(t.SoundData.Count(x => x.Trigger == s) == 1, "SoundData: no sound for " + s);
        Must(t.SoundData.All(s => OneOf(s.AudioType, "GlobalSound LocalSound GlobalAmbient LocalAmbient Music")), "SoundData: unknown kind");
        var i = t.BasicGameData[0].Investor;
        Must(i.MinMod > 0 && i.MaxMod >= i.MinMod && i.SpecialRewardStepCount == 5, "Investor: MinMod to MaxMod minutes of income; SpecialRewardStepCount 5, the window has five progress pictures");
    }
}
