/*
 * Turns an offer ID into goods. OnProductPurchase finds the offer, takes one from the stack or has
 * it paid by TryPay, and then Grant hands out the goods by their amount type. Free offers and
 * those for a video are paid by TryClaimFree, so a wait that still runs stops the purchase before
 * anything is given. Grant returns labels such as "Hard100", which are reported only for real
 * purchases with an order. The club has its own path in PurchaseVip, which adds up the gifts of
 * the list and of the first day.
 */
using Engine;

namespace Game;

/// <summary>Takes the price of an offer and hands out its goods, all in one frame: they are saved together.</summary>
public sealed partial class ShopController
{
    private const string Cash = OfferRewards.Cash;

    /// <summary>
    /// Changes only the word recorded with bought crystals, "popup" or "simple", not what is given.
    /// </summary>
    private bool _isPopupHardOfferProcessing;

    public void OnProductPurchase(string id, string orderName, string orderId)
    {
        if (GetOfferData(id) is not { } offer)
        {
            Log.Error($"The shop has no offer {id}");
            return;
        }

        // The stack goes first. A stacked item was gained earlier, so TryPay is skipped: no
        // crystals are spent and no free wait begins.
        bool isFromStack = TryTakeFromStack(id);
        if (!isFromStack && !TryPay(offer))
            return;

        string[]? rewards = Grant(offer, orderId, isFromStack);
        // Everything has to be there: a real price, labels from Grant and both order strings. The
        // given orderName is only tested; the reported name comes from the offer.
        if (
            offer.PriceType != PriceType.Real
            || rewards is null
            || string.IsNullOrEmpty(orderId)
            || string.IsNullOrEmpty(orderName)
        )
            return;

        _analytics.OnPurchaseGet(offer.GetOrderName(), orderId, rewards);
        OnRealPurchase.Tell(id);
    }

    /// <summary>
    /// Doubles tickets alone: 5 become 10 while the frenzy is on. GrantTickets credits this number.
    /// </summary>
    public int AmountNow(ShopOfferData offer) =>
        offer.AmountType == PurchaseAmountType.AdSkipTicket && _vipClub.IsFrenzyEnabled
            ? 2 * offer.Amount
            : offer.Amount;

    public void TimeSkipOfferCallback(string id)
    {
        // The reward is the one held by the panel; without a panel it is 0.
        double reward = GetOfferPanel<TimeSkipOffer>(id)?.Reward ?? 0;
        _soft.AddSoft(reward);
        _effects?.EnableRewardEffect(reward, RewardType.Soft);
    }

    /// <summary>Joins the club. What it brought is reported by the list, if there is one.</summary>
    public string[]? PurchaseVip()
    {
        if (_vipClub.Purchased)
            return null;
        if (!_vipClub.IsNew)
        {
            // A member for good needs no tickets.
            JoinVipClub();
            SetAdsFrenzyOfferEnabled(false);
            _tickets.RemoveTickets(_tickets.TicketCount, out _);
            return null;
        }

        if (_data.RewardList(OfferIds.VipClubOfferID) is not { } list)
            return null;

        // The gifts are credited inside this call. The sums that come back serve the effects and
        // the labels below.
        var gifts = GrantVipGifts(list);
        _effects?.EnableMultipleEffects([.. gifts.Select(gift => ((double)gift.Value, gift.Key.Effect))]);
        JoinVipClub();
        return [.. gifts.Select(gift => gift.Key.Report + gift.Value)];
    }

    /// <summary>
    /// If the word stands in the list more than once, the last entry counts; if it is missing, the
    /// result is 0.
    /// </summary>
    private static int LastCount(SpecialOffersData list, string word) =>
        list.StageContentData.LastOrDefault(reward => reward.RewardType == word)?.RewardCount ?? 0;

    /// <summary>
    /// Gives the word under which a payment is recorded. Price types not named here, such as
    /// FreeTime, are "free".
    /// </summary>
    private static string PaidBy(ShopOfferData offer) =>
        offer.PriceType switch
        {
            PriceType.Hard => "hard",
            PriceType.Real => Cash,
            PriceType.ADS => "adv",
            _ => "free",
        };

    /// <summary>Buttons for real money ask the store by themselves.</summary>
    private void BuyWithoutStore(string id)
    {
        // An unknown ID passes this test as well, and OnProductPurchase then logs it. The order
        // strings are empty, as there is no store order.
        if (GetOfferData(id) is not { PriceType: PriceType.Real })
            OnProductPurchase(id, "", "");
    }

    private bool TryTakeFromStack(string id)
    {
        // The pattern fails both without a panel and with an empty stack, and then the normal
        // price applies.
        if (GetOfferPanel<StackableOffer>(id) is not { CollectedAmount: > 0 } panel)
            return false;

        panel.SetCollectedAmount(panel.CollectedAmount - 1);
        // The panel is lowered first and its new count is stored, so what is shown and what is
        // saved stay equal.
        _stackedOffers.Value.Offers[id] = panel.CollectedAmount;
        _stackedOffers.Save();
        return true;
    }

    /// <summary>
    /// Says whether the goods may be given. A real price was settled with the store, crystals are
    /// taken here, and all other types depend on their wait.
    /// </summary>
    private bool TryPay(ShopOfferData offer) =>
        offer.PriceType switch
        {
            PriceType.Real => true,
            PriceType.Hard => TryPayCrystals(offer),
            _ => TryClaimFree(offer),
        };

    private bool TryPayCrystals(ShopOfferData offer)
    {
        // A balance equal to the price is enough. On false nothing has been spent.
        if (offer.Price > _hard.HardCurrBalance)
            return false;

        // These words only label the spending by kind of goods; the sum is the same in every arm.
        var (group, name) = offer.AmountType switch
        {
            PurchaseAmountType.Time => ("shop", "speedup"),
            PurchaseAmountType.Lootbox => ("shop lootbox", "shop lootbox"),
            PurchaseAmountType.TruckParts => ("shop", "spares"),
            PurchaseAmountType.TacticsCoupons => ("shop inapp", "tactical coupon"),
            _ => ("shop", ""),
        };
        _hard.TrySpendHard(group, name, offer.ItemID, (int)offer.Price);
        return true;
    }

    /// <summary>What is to be reported of it, if anything.</summary>
    private string[]? Grant(ShopOfferData offer, string orderId, bool isFromStack)
    {
        switch (offer.AmountType)
        {
            case PurchaseAmountType.AdSkipTicket:
                return GrantTickets(offer);
            case PurchaseAmountType.Hard:
                string way = _isPopupHardOfferProcessing ? "popup" : "simple";
                _hard.AddHardCurrency(
                    "shop inapp",
                    way,
                    offer.ItemID,
                    offer.Amount,
                    offer.ItemID == OfferIds.FreeHard ? "free" : Cash
                );
                return Shown(offer, nameof(RewardType.Hard));
            case PurchaseAmountType.CoinsManager:
                _managerPoints.AddManagerPointCurrency("shop inapp", "simple", "simple", offer.Amount, Cash);
                return Shown(offer, nameof(RewardType.ManagerCoins));
            case PurchaseAmountType.TruckParts:
                return GrantTruckParts(offer);
            case PurchaseAmountType.TacticsCoupons:
                _tacticsCoupons.AddTacticsCoupons("shop inapp", "simple", "", offer.Amount, PaidBy(offer));
                return Shown(offer, "TacticsCoupons");
            case PurchaseAmountType.OfflineMaster:
                _offlineManager.EnableManager();
                return [nameof(PurchaseAmountType.OfflineMaster)];
            case PurchaseAmountType.NeonSign:
                _neonSign.EnableNeonSign(true);
                return [nameof(PurchaseAmountType.NeonSign)];
            case PurchaseAmountType.VipClub:
                return PurchaseVip();
            case PurchaseAmountType.NewbiePassOffer:
                _newbiePassOffer.OnPurchaseOffer(out var rewards);
                return [.. rewards];
            case PurchaseAmountType.ChampionRizozor:
                return GrantChampionOffer(offer.ItemID);
            case PurchaseAmountType.Time:
                TimeSkipOfferCallback(offer.ItemID);
                break;
            case PurchaseAmountType.Lootbox:
                GrantLootbox(offer, isFromStack);
                break;
            case PurchaseAmountType.GarageLootbox:
                GrantGarageLootbox(offer.ItemID);
                break;
            case PurchaseAmountType.SpecialOffer:
                _specialOffer.Purchase(offer, orderId);
                break;
            case PurchaseAmountType.MasterOffer:
                ClaimMasterOffer(offer.GetOrderName(), orderId);
                break;
        }

        return null;
    }

    private string[] Shown(ShopOfferData offer, string effect)
    {
        // Effects go by lower-case names, so "TruckParts" becomes "truckparts", the same key that
        // GrantVipGifts writes out.
        _effects?.EnableRewardEffect(offer.Amount, effect.ToLowerInvariant());
        return [$"{offer.AmountType}{offer.Amount}"];
    }

    private string[] GrantTickets(ShopOfferData offer)
    {
        // Read once, so that the credited tickets, the effect and the label show the same number.
        int count = AmountNow(offer);
        _tickets.AddTickets("", "", _vipClub.IsFrenzyEnabled ? "coupon fever" : "shop inapp", count, Cash);
        _effects?.EnableRewardEffect(count, RewardType.AdSkipTicket);
        return [$"{offer.AmountType}{count}"];
    }

    private string[] GrantTruckParts(ShopOfferData offer)
    {
        _race.CloseTruckPartsOffer(offer.ItemID);
        // Real purchases are recorded with their offer ID, the others with the word from PaidBy
        // and no ID.
        if (offer.PriceType == PriceType.Real)
            _truckParts.AddTruckPartsCurrency("shop", "inapp", offer.ItemID, offer.Amount, Cash);
        else
            _truckParts.AddTruckPartsCurrency("shop", PaidBy(offer), "", offer.Amount, PaidBy(offer));
        return Shown(offer, nameof(RewardType.TruckParts));
    }

    private void GrantLootbox(ShopOfferData offer, bool isFromStack)
    {
        // Stays "hard" for boxes from the stack, whatever their offer's price type, so they don't
        // use up the first free box.
        var paidBy = LootboxActionBy.hard;
        if (!isFromStack && offer.PriceType == PriceType.ADS)
        {
            // The flag is read before it is set: the first box of this price type is recorded as
            // free, all later ones as adv.
            paidBy = _isTakenFirstFreeLootBox.Value ? LootboxActionBy.adv : LootboxActionBy.free;
            _isTakenFirstFreeLootBox.Save(true);
        }

        if (!isFromStack)
            _analytics.OnLootboxAction("shop lootbox ", "shop lootbox ", "lootbox", offer.ItemID, paidBy.ToString(), 1);
        // A box priced in crystals is generated first, so that WorthItsPrice can look inside
        // before it opens. This goes by the offer's price type, so it holds for stacked boxes too.
        if (offer.PriceType == PriceType.Hard)
            _lootboxes.Open(WorthItsPrice(offer, _lootboxes.Generate(offer.ItemID, paidBy, false)), null, false);
        else
            _lootboxes.Open(offer.ItemID, paidBy);
    }

    /// <summary>
    /// No box has cards once all its managers are at their top. It then brings the coins that its crystals buy as time.
    /// </summary>
    private LootboxInstance WorthItsPrice(ShopOfferData offer, LootboxInstance box)
    {
        if (box.Loot.Any(loot => LootKeys.IsCards(loot.Key)))
            return box;

        // The best rate among time offers that cost no more than the box. With 60 minutes for 10
        // crystals and 240 for 30, a box for 30 gets 8 minutes per crystal. Max throws if no time
        // offer is that cheap, so the data must hold one.
        float minutesPerCrystal = _data
            .Offers.Where(one => one.AmountType == PurchaseAmountType.Time && one.Price <= offer.Price)
            .Max(one => one.Amount / one.Price);
        // For 30 crystals at 8 minutes and an income of 5, the box should bring 1200 coins; if it
        // holds 200, 1000 are missing.
        double missing =
            offer.Price * minutesPerCrystal * _income.GetTotalIncomeWithMods()
            - box.LootDictionary.GetValueOrDefault(LootKeys.Soft);
        if (missing <= 0)
            return box;

        _soft.AddSoft(missing);
        return LootboxInstance.Combine(
            box,
            new(box.ID, box.LootboxID, [new(LootKeys.Soft, missing)], isMultiplierSoft: false)
        )!;
    }

    private void GrantGarageLootbox(string id)
    {
        // The ID must be spelled exactly like a member of the enum, case included. Otherwise
        // nothing opens and the error is logged.
        if (Enum.TryParse<Enums.GarageLootboxType>(id, out var type))
            _garageLootboxes.OpenGarageItemsLootbox(
                "shop lootbox",
                "shop lootbox",
                "garage lootbox",
                type,
                LootboxActionBy.hard,
                "hard",
                1,
                null
            );
        else
            Log.Error("Couldn't parse garage lootbox type from " + id);
    }

    private string[] GrantChampionOffer(string id)
    {
        // Names the bought offer before CurrentOffer is read on the next line.
        _championOffer.RecallOffer(id);
        var rewards = _data.RewardList(_championOffer.CurrentOffer)?.StageContentData ?? []; // the purchase moves it on
        _championOffer.OnPurchase();
        _window?.EnableChampionOffer(false);
        // Crystals and truck parts get their count, as in "Hard50"; any other reward is reported
        // by its bare type.
        return
        [
            .. rewards.Select(reward =>
                OfferRewards.Says(reward.RewardType, "hard") ? "Hard" + reward.RewardCount
                : OfferRewards.Says(reward.RewardType, "truck") ? "TruckParts" + reward.RewardCount
                : reward.RewardType
            ),
        ];
    }

    private void JoinVipClub()
    {
        _vipClub.SetPurchased(true);
        _vipClub.ProcessPurchase();
        ViewHolder.GetView<VipClubOfferBanner>()?.Close();
    }

    /// <summary>The welcome gifts and those of the first day, summed up by their kind.</summary>
    private OrderedDictionary<(string Effect, string Report), int> GrantVipGifts(SpecialOffersData list)
    {
        // Keeps the order of insertion, so effects and labels follow the list, with new kinds from
        // the first day at the end.
        var gifts = new OrderedDictionary<(string Effect, string Report), int>();
        foreach (var reward in list.StageContentData)
        {
            if (reward.RewardType == "hard")
            {
                _hard.AddHardCurrency("offer", "noads", OfferIds.VipClubOfferID, reward.RewardCount, Cash);
                Count("hard", "Hard", reward.RewardCount);
            }
            else if (reward.RewardType == "adtickets")
                Count("adskipticket", "AdSkipTicket", reward.RewardCount);
            else if (OfferRewards.Says(reward.RewardType, "manager"))
            {
                // The name that comes back serves as both the effect and the label.
                string card = _offerRewards.GiveCards(reward);
                Count(card, card, reward.RewardCount);
            }
        }

        var daily = _data.Default.VIPClubData;
        _tickets.SetVipTickets(daily.TicketsCount);
        // The loop above only counts the tickets of the list for display; this is where they are
        // credited. The daily ones go through SetVipTickets.
        _tickets.AddTickets("", "", "noads", LastCount(list, "adtickets"), Cash);
        Count("adskipticket", "AdSkipTicket", daily.TicketsCount);
        _truckParts.AddTruckPartsCurrency("noads", "reward", "", daily.TruckPartsCount, Cash);
        Count("truckparts", "TruckParts", daily.TruckPartsCount);
        _tacticsCoupons.AddTacticsCoupons("noads", "reward", "", daily.TacticalCouponCount, Cash);
        Count("tacticscoupons", "TacticsCoupons", daily.TacticalCouponCount);
        return gifts;

        // Adds to what is already there, starting from 0: 10 tickets of the list and 5 of the day
        // become one "AdSkipTicket15".
        void Count(string effect, string report, int count) =>
            gifts[(effect, report)] = gifts.GetValueOrDefault((effect, report)) + count;
    }
}
