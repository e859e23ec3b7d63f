/*
 * Collects what the player gets besides his production: daily gifts, free boxes, cards,
 * deliveries, the investor, boosters and the advertising campaign. Live calls TakeGifts in each
 * round, which goes on to OpenCases on a new day and to TakeCards once tactics are known;
 * SideOffers runs as a routine of its own. Lessons listed in game.Done open most of these sources.
 * Gifts, cards and the campaign are timed by the clock's Real, investor and boosters by its Now,
 * and the two must not be mixed.
 */
namespace DataTool.Play;

internal sealed partial class Player
{
    /// <summary>
    /// Below 0, so that day 0 already counts as a new day.
    /// </summary>
    private double _day = -1;
    private double _nextBox;
    private double _nextParts;
    private double _nextCoupons;
    private double _legendaryEnds;
    private int _freeBoxes;
    /// <summary>
    /// Not reset with the day, unlike _packsWatched, because the size of free packs depends on the
    /// total.
    /// </summary>
    private int _freePacks;
    private int _packsWatched;
    private int _legendaryCards;
    private int _deliveryLevel = 1;
    private int _cases;
    private int _campaign;

    private ShopOfferData Offer(string id) => _tables.ShopOfferData.First(offer => offer.ItemID == id);

    /// <summary>What a day gives for nothing or for an advertisement.</summary>
    private void TakeGifts()
    {
        if (!game.Done.Contains("Stock"))
            return;
        // Days are counted in whole 86400 seconds: 200,000 seconds is day 2. After several days
        // away the gifts come once, since _day jumps to the present day.
        if (Math.Floor(_clock.Real / 86400) is var today && today > _day)
        {
            _day = today;
            _freeBoxes = _packsWatched = 0;
            game.Give("hard", Offer("Hard1").Amount);
            game.Event("free crystals");
            if (City.Number > 1)
                OpenCases();
        }
        // WatchAd comes last because it costs time or a ticket and must not be tried when no box
        // is due. The very first box needs neither.
        if (
            game.Done.Contains("Managers")
            && _freeBoxes < game.Basic.AdsSettingsData.FreeRewardCount
            && _clock.Real >= _nextBox
            && (game.BoxesOpened == 0 || WatchAd(orTicket: true))
        )
        {
            _freeBoxes++;
            // The price of this offer is used as a waiting time in minutes.
            _nextBox = _clock.Real + 60 * Offer("FreeLootbox").Price;
            game.OpenBox("FreeLootbox");
        }
        if (game.RaceIsOpen && _clock.Real >= _nextParts)
        {
            _nextParts = _clock.Real + 60 * game.Basic.AdsSettingsData.TruckPartsTimerMin;
            game.Give("truck", Offer("TruckParts1").Amount);
            // The second portion needs an advertisement; a ticket is not taken for it.
            if (WatchAd())
                game.Give("truck", Offer("TruckParts1ADS").Amount);
        }
        if (game.Done.Contains("Tactic"))
            TakeCards();
    }

    private void TakeCards()
    {
        var free = _tables.ShopOfferData.First(offer =>
            offer is { AmountType: PurchaseAmountType.TacticsCoupons, PriceType: PriceType.FreeTime }
        );
        var chest = game.RaceBasic.TacticalChestData;
        if (_clock.Real >= _nextCoupons)
        {
            // Here the price of the offer is a wait in hours.
            _nextCoupons = _clock.Real + 3600 * free.Price;
            game.Give("TacticsCoupons", free.Amount);
        }
        // One pack at most per call, so several watched packs are spread over rounds.
        if (_packsWatched < chest.RewardPackDailyLimit && WatchAd(orTicket: true))
        {
            _packsWatched++;
            OpenPack(FreePackSize());
        }
        // Intervals holds the number of cards at 0 and the cost in coupons at 1. BuyPack must
        // spend coupons on each turn, or the loop would not end.
        while (game["TacticsCoupons"] >= chest.SmallPackRewardAndCost.Intervals[1] && !game.AllCardsAtTop)
            BuyPack();
    }

    /// <summary>Free packs grow with their number.</summary>
    private int FreePackSize()
    {
        // Uses up the rows in turn. With Use 3 and then 5, the fourth pack starts at 3, takes off
        // 3, moves to the second row and gets its Value; the last row serves all further packs.
        int used = _freePacks++,
            step = 0;
        for (
            ;
            step < _tables.TacticalChestRewardData.Length - 1 && used >= _tables.TacticalChestRewardData[step].Use;
            step++
        )
            used -= _tables.TacticalChestRewardData[step].Use;
        return _tables.TacticalChestRewardData[step].Value;
    }

    private void BuyPack()
    {
        var chest = game.RaceBasic.TacticalChestData;
        // The large pack is preferred as soon as the coupons reach for it.
        double[] pack =
            game["TacticsCoupons"] >= chest.LargePackRewardAndCost.Intervals[1]
                ? chest.LargePackRewardAndCost.Intervals
                : chest.SmallPackRewardAndCost.Intervals;
        if (game.Pay("TacticsCoupons", (int)pack[1]))
            OpenPack((int)pack[0]);
    }

    /// <summary>So many cards within some days bring a legendary one.</summary>
    private void OpenPack(int cards)
    {
        var chest = game.RaceBasic.TacticalChestData;
        // A new period starts with the first pack opened after the old one ended, not at the
        // moment it ends.
        if (_clock.Real > _legendaryEnds)
        {
            _legendaryEnds = _clock.Real + 3600 * chest.LegendaryTimerInHours;
            _legendaryCards = 0;
        }
        // True only for the pack that crosses the target: with a target of 100, 95 cards and a
        // pack of 10 win, while the next pack starts at 105 and doesn't.
        bool won =
            _legendaryCards < chest.LegendaryTargetCount && _legendaryCards + cards >= chest.LegendaryTargetCount;
        _legendaryCards += cards;
        if (won)
            game.Event("legendary card", note: true);
        game.OpenPack(cards, won);
    }

    private void OpenCases()
    {
        foreach (var offer in _tables.ShopOfferData.Where(offer => offer.AmountType == PurchaseAmountType.Case))
        {
            // Free cases are opened at once, those for an advertisement only if one is watched,
            // and cases at any other price are skipped.
            if (offer.PriceType != PriceType.FreeTime && (offer.PriceType != PriceType.ADS || !WatchAd()))
                continue;
            double drawn = game.Random.NextDouble() * 100,
                sum = 0;
            _cases++;
            game.Event("delivery");
            // Weights are added up row by row until they reach the draw: with 50, 30 and 20, a
            // draw of 60 passes 50 and stops at 80, the second row. The last row steps in if the
            // sum stays below the draw.
            var thing =
                _tables.SpecialDeliveryPoolData.FirstOrDefault(row =>
                    (sum += row.LevelData[Math.Min(20, _deliveryLevel)]) >= drawn
                ) ?? _tables.SpecialDeliveryPoolData[^1];
            Take(thing.RewardID, thing.Value);
        }
        // The rows repeat after 20 levels: level 21 uses the first one again.
        var level = _tables.SpecialDeliveryLevelData[(_deliveryLevel - 1) % 20];
        if (_cases < level.MaxOpen)
            return;
        // Surplus cases count towards the next level: 12 opened with 10 needed leave 2. A call
        // raises the level by one at most.
        _cases -= level.MaxOpen;
        _deliveryLevel++;
        Take(level.RewardType, level.RewardValue);
    }

    private void Take(string kind, string value)
    {
        switch (kind)
        {
            case "Soft":
                // The value is ignored; coins are the income times the middle of the investor's
                // range, so 10 and 20 give 15 times the income.
                game.Earn(City.TotalIncome * (game.Basic.Investor.MinMod + game.Basic.Investor.MaxMod) / 2, "delivery");
                break;
            case "Hard":
                game.Give("hard", int.Parse(value));
                break;
            case "TruckParts":
                game.Give("truck", int.Parse(value));
                break;
            case "CoinsManager":
                game.Give("token", int.Parse(value));
                break;
            case "AdSkipTicket":
                game.Give("adtickets", int.Parse(value));
                break;
            case "Lootbox":
                game.OpenBox(value);
                break;
            case "GarageLootbox":
                game.OpenGarageBox(Enum.Parse<Enums.GarageLootboxType>(value));
                break;
            default:
                // Any other kind means manager cards, for sales or else for buildings. They go to
                // one random manager who is open and not at the top; if there is none, nothing is
                // given.
                var managers = game
                    .Managers.Values.Where(manager =>
                        game.IsOpen(manager)
                        && manager.Kind == (kind == "CardManagersSales" ? "sales" : "building")
                        && !manager.IsAtTop
                    )
                    .ToArray();
                if (managers.Length > 0)
                    managers[game.Random.Next(managers.Length)].Cards += int.Parse(value);
                break;
        }
    }

    /// <summary>Investor, boosters and the advertising campaign, for players who take advertisements.</summary>
    private IEnumerable<double> SideOffers()
    {
        var terms = game.Basic.Investor;
        double investor = _clock.Now + terms.CooldownAfterAccept;
        int visits = 0;
        // Due time of each booster; the first offers come only after the reject timer.
        var next = _tables.BoostersData.ToDictionary(
            booster => booster.Type,
            booster => _clock.Now + booster.RejectCDTimer
        );
        while (true)
        {
            yield return 2;
            if (!game.Done.Contains("Stock") || _isLearning)
            {
                // While he learns, the investor is pushed back to at least a minute from now; the
                // boosters keep their times.
                investor = Math.Max(investor, _clock.Now + 60);
                continue;
            }
            if (_clock.Now >= investor && WatchAd(orTicket: true))
            {
                // The factor is drawn evenly between the two limits: 2 and 4 with a draw of 0.5
                // give 3, before the garage bonus.
                game.Earn(
                    City.TotalIncome
                        * (terms.MinMod + game.Random.NextDouble() * (terms.MaxMod - terms.MinMod))
                        * (1 + game.Bonus("investor.income")),
                    "investor"
                );
                // Set only after an accepted visit; without an advertisement or ticket he is asked
                // again 2 seconds later.
                investor = _clock.Now + terms.CooldownAfterAccept;
                game.Event("investor");
                if (++visits % terms.SpecialRewardStepCount == 0)
                    game.Give("hard", terms.SpecialRewardAmount);
            }
            foreach (var booster in _tables.BoostersData.Where(booster => _clock.Now >= next[booster.Type]))
            {
                if (!IsOffered(booster) || !WatchAd())
                    continue;
                // The running time is added to the pause, so a booster ends before it is offered
                // again: timers of 120 and 300 make 420 seconds.
                next[booster.Type] = _clock.Now + booster.RejectCDTimer + booster.DurationTimer;
                game.Event("booster");
                Boost(booster);
            }
            ExtendCampaign();
        }
    }

    private bool IsOffered(BoostersData booster) =>
        booster.Type switch
        {
            BoosterOffersType.TruckBoost => game.RaceIsOpen,
            BoosterOffersType.SuddenSaleBoost => City.Number >= booster.Condition.Intervals[0]
                && game.Managers["Storage.Manager"].Level >= booster.Condition.Intervals[2],
            _ => true,
        };

    private void Boost(BoostersData booster)
    {
        switch (booster.Type)
        {
            case BoosterOffersType.TruckBoost:
                // Race levels start at 1, the rows at 0.
                game.Give("truck", _tables.PlayerTruckLvl[game.RaceLevel - 1].ScrapPower);
                break;
            case BoosterOffersType.SuddenSaleBoost:
                game.SaleEnds = _clock.Real + booster.DurationTimer;
                // Brings the next batch of orders forward to now instead of leaving it at its old
                // time.
                _nextBatch = _clock.Now;
                break;
            case BoosterOffersType.UploadBoost:
                // Makers whose hub already holds more than 20 times the condition are left out.
                // The others get 20 times the power in units, each entered with the maker's
                // present level.
                foreach (
                    var maker in City.Buildings.Where(building =>
                        building.IsBought
                        && City.Hub[building.Product.ResId].Count <= 20 * booster.Condition.Intervals[0]
                    )
                )
                    City.Hub[maker.Product.ResId].AddRange(Enumerable.Repeat(maker.Level, (int)(20 * booster.Power)));
                break;
            case BoosterOffersType.AllSpeedBoost:
                game.SpeedBoost = booster.Power;
                // A routine of its own ends the boost, so the side offers go on meanwhile.
                _clock.Start(SlowDown(booster.DurationTimer));
                break;
        }
    }

    private IEnumerable<double> SlowDown(double after)
    {
        yield return after;
        game.SpeedBoost = 1;
    }

    private void ExtendCampaign()
    {
        var campaign = game.Basic.AdsCampaignData;
        // Extended only when less than the maximum minus 12 minutes is left: with 60, not before
        // the end is under 48 minutes away. The advertisement is tried last, as it costs time.
        if (
            !game.Done.Contains("Ads")
            || game.AdsEnd >= _clock.Real + 60 * (campaign.MaxMinutesTime - 12)
            || !WatchAd()
        )
            return;
        // A running campaign is extended from its end, an expired one from now.
        game.AdsEnd = Math.Max(game.AdsEnd, _clock.Real) + 60 * campaign.MinutesAddOnClick;
        game.Event("campaign");
        // Equality makes this a single reward, at exactly that number of extensions.
        if (++_campaign == campaign.CountReward && game.Done.Contains("Managers"))
            game.OpenBox(campaign.Reward);
    }
}
