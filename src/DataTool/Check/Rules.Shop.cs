/*
 * Tests the tables for what is sold, delivered, said and heard. Shop looks for the offers known by
 * name, sends each row of ShopOfferData to Offer, and goes on to the special offers and boosters;
 * Offer uses PricePerPiece to compare offers of one sort. Delivery tests the rewards and chances
 * of special deliveries, and IsDelivered decides whether a reward gives anything. Talk and Sounds
 * hold dialogue, hints and sound rows against what the game asks for. Tables are read through _t,
 * and results go to Must with a message that says either the rule or the complaint.
 */
namespace DataTool.Check;

public sealed partial class Rules
{
    /// <summary>
    /// Gives ChampionRizozor01 to ChampionRizozor06. Being a property, it is worked out at each
    /// use, so the static initializer of NamedOffers doesn't depend on where it stands. Shop uses
    /// it for SpecialOffersData as well, so one more stage needs a row in both tables.
    /// </summary>
    private static IEnumerable<string> Champion => Enumerable.Range(1, 6).Select(stage => "ChampionRizozor0" + stage);

    /// <summary>The offers that the shop asks for by name, and how they are paid.</summary>
    private static readonly (string Id, PriceType Price)[] NamedOffers =
    [
        ("Hard1", PriceType.FreeTime),
        ("TruckParts1", PriceType.FreeTime),
        ("TruckParts1ADS", PriceType.ADS),
        ("TruckParts3", PriceType.Real),
        ("FreeLootbox", PriceType.ADS),
        ("PremiumLootbox", PriceType.Hard),
        ("SalesLootbox", PriceType.Hard),
        ("vip.club", PriceType.Real),
        ("vip.clubsale", PriceType.Real),
        ("offline.master", PriceType.Real),
        ("SpecialOffer", PriceType.Real),
        ("MasterOffer", PriceType.Real),
        ("NewbiePassOffer1", PriceType.Real),
        ("NewbiePassOffer2", PriceType.Real),
        .. Champion.Select(id => (id, PriceType.Real)),
    ];

    private void Shop()
    {
        const string Table = nameof(ShopOfferData);
        // Id and payment must match in the same row: an offer with the right id but another
        // PriceType is reported.
        foreach (var (id, price) in NamedOffers)
            Must(
                _t.ShopOfferData.Any(offer => offer.ItemID == id && offer.PriceType == price),
                Table,
                id,
                "must exist and be paid with " + price
            );
        foreach (var offer in _t.ShopOfferData)
            Offer(offer);
        // Store prices are looked up by product id, so two offers with the same one would share a
        // price.
        Must(
            AllDiffer(_t.ShopOfferData.Select(offer => offer.ItemID))
                && AllDiffer(_t.ShopOfferData.Select(offer => offer.AndroidProductID)),
            Table,
            "",
            "ids and product ids differ"
        );
        // First goes by the order of rows, so a further OfflineMaster row may only stand below
        // this one.
        Must(
            _t.ShopOfferData.First(offer => offer.AmountType == PurchaseAmountType.OfflineMaster).ItemID
                == "offline.master",
            Table,
            "offline.master",
            "is the first of its type"
        );
        // Counting to exactly 1 catches a second row as well as a missing one. Price is a waiting
        // time here, in hours, whereas for FreeLootbox below it is in minutes.
        Must(
            _t.ShopOfferData.Count(offer =>
                offer is { AmountType: PurchaseAmountType.TacticsCoupons, PriceType: PriceType.FreeTime, Price: > 0 }
            ) == 1,
            Table,
            "",
            "one row gives free coupons; its price are hours"
        );
        Must(
            _t.ShopOfferData.First(offer => offer.ItemID == "FreeLootbox").Price > 0,
            Table,
            "FreeLootbox",
            "its price are the minutes between two boxes"
        );
        // Distinct lets several cases share a way of paying. What counts is that these three ways
        // occur and no fourth does.
        Must(
            Same(
                _t.ShopOfferData.Where(offer => offer.AmountType == PurchaseAmountType.Case)
                    .Select(offer => offer.PriceType)
                    .Distinct(),
                [PriceType.FreeTime, PriceType.ADS, PriceType.Hard]
            ),
            Table,
            "",
            "delivered cases are free, for an advertisement and for crystals"
        );

        const string Special = nameof(SpecialOffersData);
        Must(
            Same(
                _t.SpecialOffersData.Select(offer => offer.ItemID),
                [
                    "SpecialOffer.1",
                    "SpecialOffer.2",
                    "SpecialOffer.3",
                    "VipClub",
                    "MasterOffer",
                    "NewbiePassOffer",
                    .. Champion,
                ]
            ),
            Special,
            "",
            "has the twelve known ids"
        );
        foreach (var offer in _t.SpecialOffersData)
        {
            // Keeps the order of the table, on which both the champion pattern and the test for
            // boxes at the end depend.
            string[] rewards = [.. offer.StageContentData.Select(reward => reward.RewardType)];
            bool IsBox(string id) => IsCardBox(id) || IsGarageBox(id);
            Must(
                offer.StageContentData.All(reward => reward.RewardCount > 0),
                Special,
                offer.ItemID,
                "counts are above 0"
            );
            // A champion offer must hold exactly these four rewards in this order. The newbie pass
            // offer takes what IsPassReward accepts, and the rest may mix the four plain names
            // with boxes and managers. A new reward has to be added here once the game pays it
            // out, or its offer is reported.
            bool arePaid =
                offer.ItemID.StartsWith("Champion", StringComparison.Ordinal)
                    ? rewards is ["hard", "truck", "tempered_real", "champion.offer"]
                : offer.ItemID == "NewbiePassOffer" ? rewards.All(IsPassReward)
                : rewards.All(id =>
                    id is "hard" or "truck" or "managercoins" or "adtickets" || IsBox(id) || IsManager(id)
                );
            Must(arePaid, Special, offer.ItemID, "has a reward that nobody pays out");
            Must(
                offer.ItemID == "VipClub" || offer.Advertiser > 0,
                Special,
                offer.ItemID,
                "shows a discount, so it costs less than its goods one by one"
            );
            // SkipWhile drops the goods before the first box, and what is left must be boxes.
            // Hard, box, box passes; hard, box, truck leaves box and truck, and fails. Without a
            // box nothing is left, and All is true for an empty list.
            Must(
                rewards.SkipWhile(id => !IsBox(id)).All(IsBox),
                Special,
                offer.ItemID,
                "boxes come last, since they open over the rest"
            );
        }

        Must(
            Same(
                _t.BoostersData.Select(booster => booster.Type),
                [
                    BoosterOffersType.UploadBoost,
                    BoosterOffersType.TruckBoost,
                    BoosterOffersType.AllSpeedBoost,
                    BoosterOffersType.SuddenSaleBoost,
                ]
            ),
            nameof(BoostersData),
            "",
            "there are four"
        );
        // The numbers are minimums, so longer conditions pass. The truck and all-speed boosts fall
        // under the default and need none.
        foreach (var booster in _t.BoostersData)
            Must(
                booster is { Power: > 0, OnScreenTimer: > 0 }
                    && booster.Condition.Intervals.Length
                        >= booster.Type switch
                        {
                            BoosterOffersType.SuddenSaleBoost => 3,
                            BoosterOffersType.UploadBoost => 1,
                            _ => 0,
                        },
                nameof(BoostersData),
                booster.Type,
                "has a power, a time and its conditions: three for the sudden sale (city, per cent, manager's level), one for the products"
            );
    }

    /// <summary>
    /// Gets one row at a time from Shop but looks beyond it: to the store prices, to the other
    /// offers of its sort and to the garage boxes.
    /// </summary>
    private void Offer(ShopOfferData offer)
    {
        const string Table = nameof(ShopOfferData);
        // Marks what stays with the player once bought, by id for the two club offers and by type
        // for the rest. It settles what PurchasedOnce must be further down.
        bool lasts =
            offer.ItemID is "vip.club" or "vip.clubsale"
            || offer.AmountType is PurchaseAmountType.OfflineMaster or PurchaseAmountType.NeonSign;
        // GetOrderName has to give something other than the full product id; if both are equal,
        // the common prefix is missing.
        Must(
            offer.Amount > 0
                && offer.AndroidProductID == offer.IOSProductID
                && offer.GetOrderName() != offer.AndroidProductID,
            Table,
            offer.ItemID,
            "has an amount, and the same product id in both columns, with the prefix of all"
        );
        // Comparing two truths makes the rule work both ways: a Real offer without a matching
        // store row fails, and so does a crystal offer that has one. A row matches only if its
        // price is above 0 and its OneTime agrees with PurchasedOnce.
        Must(
            (offer.PriceType == PriceType.Real)
                == _t.StorePriceData.Any(price =>
                    price.ProductID == offer.AndroidProductID && price.Price > 0 && price.OneTime == offer.PurchasedOnce
                ),
            Table,
            offer.ItemID,
            "has a price in the store exactly when it asks for store money"
        );
        // Offers not paid with crystals pass at once. For the others 0 and 2.5 fail, and 3 passes.
        Must(
            offer.PriceType != PriceType.Hard || offer.Price >= 1 && offer.Price == MathF.Floor(offer.Price),
            Table,
            offer.ItemID,
            "costs whole crystals"
        );
        Must(offer.Badge is null or "badge.popular" or "badge.profit", Table, offer.ItemID, "has an unknown badge");
        // Compares offers that give the same thing for the same kind of payment. If 100 pieces
        // cost 5 and 200 cost 9, that is 0.05 against 0.045 each, so only the second may have the
        // badge. A tie passes, which it must, since the offer is also compared with itself.
        Must(
            offer.Badge != "badge.profit"
                || _t.ShopOfferData.Where(other =>
                        (other.AmountType, other.PriceType) == (offer.AmountType, offer.PriceType)
                    )
                    .All(other => PricePerPiece(other) >= PricePerPiece(offer)),
            Table,
            offer.ItemID,
            "is called the best value, but another one gives more for the same price"
        );
        Must(
            offer.ItemID.StartsWith("Hard", StringComparison.Ordinal) == (offer.AmountType == PurchaseAmountType.Hard),
            Table,
            offer.ItemID,
            "ids of crystal packs, and only theirs, begin with Hard"
        );
        // Together with the store test above, this also settles OneTime for offers paid with Real.
        Must(
            offer.PurchasedOnce == lasts,
            Table,
            offer.ItemID,
            lasts ? "lasts, so PurchasedOnce is on" : "would be granted again at every start, so PurchasedOnce is off"
        );
        // For boxes the offer's own id says which box is given, so it has to be the id of a box as
        // well.
        if (offer.AmountType == PurchaseAmountType.Lootbox)
            Must(IsCardBox(offer.ItemID), Table, offer.ItemID, "there is no such card box");
        if (offer.AmountType == PurchaseAmountType.GarageLootbox)
            Must(
                _t.GarageLootboxData.Any(box => box.Id == offer.ItemID),
                Table,
                offer.ItemID,
                "there is no such garage box"
            );
    }

    private double PricePerPiece(ShopOfferData offer)
    {
        // Real offers take their price from the store table, by product id, and the others from
        // their own row. A Real offer needs such a store row, since First throws without one.
        double price =
            offer.PriceType == PriceType.Real
                ? (double)_t.StorePriceData.First(one => one.ProductID == offer.AndroidProductID).Price
                : offer.Price;
        return price / offer.Amount;
    }

    private void Delivery()
    {
        const string Levels = nameof(SpecialDeliveryLevelData),
            Pool = nameof(SpecialDeliveryPoolData);
        // The number is exact because the loop over the pool below also runs to a fixed 20; a
        // change in the number of levels has to be made in both places.
        Must(
            _t.SpecialDeliveryLevelData.Length == 20
                && CountsUp(_t.SpecialDeliveryLevelData.Select(level => level.Level)),
            Levels,
            "",
            "has levels 1 to 20"
        );
        foreach (var level in _t.SpecialDeliveryLevelData)
            Must(
                level.MaxOpen > 0 && IsDelivered(level.RewardType, level.RewardValue),
                Levels,
                level.Level,
                "its reward gives nothing"
            );
        // The two manager cards are tested here because IsDelivered doesn't know them and would
        // answer false. Their value has to be a number above 0.
        foreach (var thing in _t.SpecialDeliveryPoolData)
            Must(
                thing.RewardID is "CardManagersSales" or "CardManagersProduction"
                    ? Number(thing.Value) > 0
                    : IsDelivered(thing.RewardID, thing.Value),
                Pool,
                thing.RewardID,
                thing.Value + " gives nothing"
            );
        // Adds up one level across the things in the pool, as in 50 + 25.25 + 24.75 = 100.
        // ContainsKey comes first because the indexer throws for a missing level. The thing in the
        // first row needs a chance at each level, so putting another row on top can break this.
        for (int level = 1; level <= 20; level++)
            Must(
                _t.SpecialDeliveryPoolData.All(thing => thing.LevelData.ContainsKey(level))
                    && AddUp(_t.SpecialDeliveryPoolData.Select(thing => thing.LevelData[level]))
                    && _t.SpecialDeliveryPoolData[0].LevelData[level] > 0,
                Pool,
                "",
                $"at level {level} chances are quarters that add up to 100, the first above 0"
            );
    }

    /// <summary>
    /// The kind decides how the value is read: as the id of a box, or as an amount. If Number gives
    /// NaN, the comparison is false and the reward fails. An unknown kind is false too, so a new
    /// one is reported until it is added here.
    /// </summary>
    private bool IsDelivered(string kind, string value) =>
        kind switch
        {
            "Lootbox" => IsCardBox(value),
            "GarageLootbox" => IsGarageBox(value),
            "Hard" or "Soft" or "TruckParts" or "CoinsManager" or "AdSkipTicket" => Number(value) > 0,
            _ => false,
        };

    private void Talk()
    {
        const string Table = nameof(TutorialDialogueData),
            Hints = nameof(HintsData);
        // How many parts each lesson has; it waits for the last bubble of each.
        (TutorialStep Step, int Parts)[] lessons =
        [
            (TutorialStep.IntroNew, 6),
            (TutorialStep.Fields, 2),
            (TutorialStep.Water, 2),
            (TutorialStep.Stock, 4),
            (TutorialStep.Secfield, 3),
            (TutorialStep.Station, 3),
            (TutorialStep.Order, 1),
            (TutorialStep.Reward, 2),
            (TutorialStep.Ads, 2),
            (TutorialStep.Managers, 2),
            (TutorialStep.GlobalMap, 1),
            (TutorialStep.SecondMap, 4),
            (TutorialStep.Derbygate, 2),
            (TutorialStep.Derby, 1),
            (TutorialStep.Garage, 1),
            (TutorialStep.ThirdMap, 3),
            (TutorialStep.Tactic, 1),
            (TutorialStep.GlobalDrop, 2),
        ];
        foreach (var (step, parts) in lessons)
        {
            // One line is enough for a part, except for parts 1 and 6 of IntroNew, which need
            // three. Lines or parts beyond the list pass, so a lesson that gains a part needs its
            // number raised above to have it tested.
            for (int part = 1; part <= parts; part++)
                Must(
                    _t.TutorialDialogueData.Count(line => line.Step == step && line.StepPart == part)
                        >= (step == TutorialStep.IntroNew && part is 1 or 6 ? 3 : 1),
                    Table,
                    step,
                    $"part {part} is missing or too short, so the lesson would wait for ever"
                );
        }
        // The loop above finds lines that are missing; this one goes through those that exist,
        // including lines of steps outside the list.
        foreach (var line in _t.TutorialDialogueData)
            Must(
                line.Step != TutorialStep.None
                    && line is { StepPart: > 0, StepSubPart: > 0 }
                    && line.Showtime is "norm" or "fast" or "slow" or "slow_inf",
                Table,
                line.DialogueId,
                "is step, part and place, and shown norm, fast, slow or slow_inf"
            );
        Must(AllDiffer(_t.TutorialDialogueData.Select(line => line.DialogueId)), Table, "", "ids differ");
        // Many hints can share a group, hence Distinct. A misspelled group shows up as a tenth
        // name.
        Must(
            Same(
                _t.HintsData.Select(hint => hint.GroupID).Distinct(),
                ["Build", "Lore", "Game", "Machines", "Rewards", "Orders", "Managers", "Rizozor", "Garage"]
            ),
            Hints,
            "",
            "has the nine groups"
        );
        // Both values must be in one row, so moving Game0 to another group fails even though the
        // hint still exists.
        Must(
            _t.HintsData.Any(hint => hint is { HintID: "Game0", GroupID: "Game" }),
            Hints,
            "Game0",
            "is the first hint ever shown"
        );
    }

    private void Sounds()
    {
        const string Table = nameof(SoundData);
        // Goes from the list of clips to the table, and reports a clip with two rows as well as
        // one with none.
        foreach (var (clip, _) in SoundList.All)
            Must(
                _t.SoundData.Count(sound => sound.Trigger == clip) == 1,
                Table,
                clip,
                "the game plays it, so it needs one row"
            );
        // Goes the other way, from the table to the list. Trigger and AudioID are separate
        // columns, so a row can satisfy the loop above by its Trigger and still name a clip that
        // isn't in the list.
        foreach (var sound in _t.SoundData)
        {
            Must(
                SoundList.All.Any(known => known.Name == sound.AudioID),
                Table,
                sound.Trigger,
                "there is no clip " + sound.AudioID
            );
            Must(
                sound.AudioType is "GlobalSound" or "LocalSound" or "GlobalAmbient" or "LocalAmbient" or "Music",
                Table,
                sound.Trigger,
                "is of an unknown kind, " + sound.AudioType
            );
        }
    }
}
