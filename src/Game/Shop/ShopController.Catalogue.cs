/*
 * Builds the shop's panels from _data.Offers, mostly one method per kind of offer, and files them
 * in _shopOffers by item ID. BuildOffers runs these methods in turn, then shows or hides whole
 * sections by the lessons taught. Nothing is bought here: tooltips and the free coupons are only
 * handed BuyWithoutStore. ShowBadges works through _shopOffers, so it needs the panels built
 * first.
 */
namespace Game;

/// <summary>Fills the window from the catalogue, and shows of it what the lessons have opened.</summary>
public sealed partial class ShopController
{
    /// <summary>
    /// Each of these needs its own case in ShowWhatIsTaught; without one, its section is never
    /// switched.
    /// </summary>
    private static readonly TutorialStep[] GatingLessons =
    [
        TutorialStep.Managers,
        TutorialStep.Derby,
        TutorialStep.Garage,
        TutorialStep.Tactic,
    ];

    private readonly List<TimeSkipOffer> _skipTime = new(5);

    /// <summary>The end of a lesson is told before it counts as finished.</summary>
    private readonly List<TutorialStep> _endedLessons = [];

    /// <summary>
    /// Chosen by the prefix of the ID, case included, and not by amount type; the query runs anew
    /// at each use.
    /// </summary>
    private IEnumerable<ShopOfferData> HardPacks =>
        _data.Offers.Where(offer => offer.ItemID.StartsWith("Hard", StringComparison.Ordinal));

    /// <summary>
    /// Halves go to the even number: 2.5 gives 2, 3.5 gives 4, while 4.99 gives 5.
    /// </summary>
    private static int WholePrice(ShopOfferData offer) => (int)MathF.Round(offer.Price, MidpointRounding.ToEven);

    private IEnumerable<ShopOfferData> OffersOf(PurchaseAmountType type) =>
        _data.Offers.Where(offer => offer.AmountType == type);

    /// <summary>
    /// Either source is enough, so a lesson counts from the moment its end is told.
    /// </summary>
    private bool IsTaught(TutorialStep step) => _endedLessons.Contains(step) || _tutorial.IsTutorialFinished(step);

    /// <summary>
    /// Meant for one run per window: a second would add the time skips to _skipTime again and
    /// subscribe the window twice to the manager and neon events.
    /// </summary>
    private void BuildOffers(ShopWindow window)
    {
        BuildHardPacks(window);
        BuildTimeSkips(window);
        BuildVipClub(window);
        BuildTickets(window);
        BuildOfflineManager(window);
        BuildNeonSign(window);
        BuildLootboxes(window);
        BuildGarageLootboxes(window);
        foreach (var offer in OffersOf(PurchaseAmountType.CoinsManager))
            _shopOffers[offer.ItemID] = window.AddManagerCoinOffer(offer.ItemID, offer.Amount);
        BuildTruckParts(window);
        BuildTacticsCoupons(window);
        // Comes after the panels exist, since it shows or hides sections that the methods above
        // have filled.
        foreach (var lesson in GatingLessons)
            ShowWhatIsTaught(lesson, IsTaught(lesson));
    }

    /// <summary>
    /// Packs with a price type other than Real or FreeTime get no panel. The free one also receives
    /// the end of its wait.
    /// </summary>
    private void BuildHardPacks(ShopWindow window)
    {
        foreach (var offer in HardPacks)
        {
            if (offer.PriceType == PriceType.Real)
                _shopOffers[offer.ItemID] = window.AddHardOffer(offer.ItemID, offer.Amount);
            else if (offer.PriceType == PriceType.FreeTime)
                _shopOffers[offer.ItemID] = window.AddFreeHardOffer(
                    offer.ItemID,
                    offer.Amount,
                    _freeHardOfferEndTime.Value
                );
        }
    }

    private void BuildTimeSkips(ShopWindow window)
    {
        var stacked = _stackedOffers.Value.Offers;
        foreach (var offer in OffersOf(PurchaseAmountType.Time))
        {
            // Keeps a stock the player already has and enters 0 for a new ID, so that the lookup
            // below finds an entry.
            stacked.TryAdd(offer.ItemID, 0);
            var panel = window.AddSkipTimeOffer(offer.ItemID, offer.Amount, (int)offer.Price, stacked[offer.ItemID]);
            _shopOffers[offer.ItemID] = panel;
            _skipTime.Add(panel);
        }
    }

    /// <summary>
    /// Without the offer window nothing is set up, not even the banner. Without a reward list the
    /// buttons are set but the amounts stay untouched.
    /// </summary>
    private void BuildVipClub(ShopWindow window)
    {
        if (ViewHolder.GetView<VipClubOfferWindow>() is not { } offer)
            return;

        ViewHolder.GetView<VipClubOfferBanner>()?.SetBannerCallback(offer.Activate);
        offer.SetOfferId(OfferIds.VipClub);
        offer.SetSaleOfferId(OfferIds.VipClubSale);
        window.SetVipClubState(_vipClub.Purchased, offer.Activate);
        if (_data.RewardList(OfferIds.VipClubOfferID) is not { } list)
            return;

        var daily = _data.Default.VIPClubData;
        offer.SetRewardAmounts(
            LastCount(list, "hard"),
            LastCount(list, "adtickets"),
            daily.TicketsCount,
            daily.TruckPartsCount,
            daily.TacticalCouponCount
        );
    }

    private void BuildTickets(ShopWindow window)
    {
        var frenzy = ViewHolder.GetView<AdsFrenzyPopupWindow>();
        foreach (var offer in OffersOf(PurchaseAmountType.AdSkipTicket))
        {
            _shopOffers[offer.ItemID] = window.AddSkipAdOffer(offer.ItemID, offer.Amount);
            frenzy?.AddSkipAdOffer(offer.ItemID, offer.Amount);
        }
        SetAdsFrenzyOfferEnabled(_vipClub.IsNew && _vipClub.IsFrenzyEnabled);
    }

    private void BuildOfflineManager(ShopWindow window)
    {
        var offer = OffersOf(PurchaseAmountType.OfflineMaster).FirstOrDefault();
        // An offer missing from the catalogue is reported as bought, so the window treats both
        // cases alike.
        window.SetManagerOfferVisible(bought: offer is null || _offlineManager.IsManagerActive);
        if (offer is null)
            return;

        _offlineManager.OnManagerBoughtStateChange += window.SetManagerOfferVisible;
        _shopOffers[offer.ItemID] = window.SetOfflineManagerOffer(offer.ItemID);
        ViewHolder.GetView<WelcomeDialogPanel>()?.SetBuyManagerID(offer.ItemID);
    }

    /// <summary>
    /// Works as BuildOfflineManager does: no catalogue entry counts as bought, and later changes
    /// reach the window through the event.
    /// </summary>
    private void BuildNeonSign(ShopWindow window)
    {
        var offer = OffersOf(PurchaseAmountType.NeonSign).FirstOrDefault();
        window.SetNeonOfferVisible(bought: offer is null || _neonSign.IsNeonOfferActive);
        if (offer is null)
            return;

        _neonSign.OnNeonSignStateChange += window.SetNeonOfferVisible;
        _shopOffers[offer.ItemID] = window.SetNeonOffer(offer.ItemID);
        ViewHolder.GetView<NeonOfferWindow>()?.SetOfferId(offer.ItemID);
    }

    /// <summary>
    /// Each ID is looked up in DefaultLootboxes and, once its panel exists, must name a
    /// LootboxesType value, or Enum.Parse throws. A missing tooltip is skipped without losing the
    /// panel.
    /// </summary>
    private void BuildLootboxes(ShopWindow window)
    {
        foreach (var offer in OffersOf(PurchaseAmountType.Lootbox))
        {
            string id = offer.ItemID;
            // Only the free box can be free, and only until its first one has been taken.
            var panel = window.AddLootboxOffer(
                id,
                _data.DefaultLootboxes[id],
                offer.PriceType,
                isFree: id == OfferIds.FreeLootBoxId && !_isTakenFirstFreeLootBox.Value,
                _freeLootBoxCooldownEnd.Value,
                WholePrice(offer),
                _stackedOffers.Value.Offers.GetValueOrDefault(id)
            );
            if (panel is null)
                continue;

            _shopOffers[id] = panel;
            // A question instead of a value, so the panel gets the current answer whenever it
            // rebuilds its tooltip.
            panel.CanHoldCards = () => _lootboxes.CanHoldCards(id);
            var type = Enum.Parse<LootboxesType>(id);
            var tooltip = _tooltips?.GetLootboxTooltipWindow(type);
            tooltip?.InitOfferButtons(offer.PriceType, false, id, id, WholePrice(offer), BuyWithoutStore);
            panel.SetTooltipButtonsCallback(() => _tooltips?.OpenLootboxTooltip(type, true));
            if (id != OfferIds.FreeLootBoxId)
                continue;

            _freeLootboxTooltip = tooltip;
            tooltip?.SetFreeButtonActive(!_isTakenFirstFreeLootBox.Value);
        }
    }

    /// <summary>
    /// Follows BuildLootboxes, with IDs that must name a GarageLootboxType value; here the
    /// unrounded price goes to the panel and the rounded one to the tooltip.
    /// </summary>
    private void BuildGarageLootboxes(ShopWindow window)
    {
        foreach (var offer in OffersOf(PurchaseAmountType.GarageLootbox))
        {
            string id = offer.ItemID;
            if (window.AddGarageLootboxOffer(id, offer.PriceType, offer.Price) is not { } panel)
                continue;

            _shopOffers[id] = panel;
            var type = Enum.Parse<Enums.GarageLootboxType>(id);
            _tooltips
                ?.GetGarageLootboxTooltipWindow(type)
                ?.InitOfferButtons(offer.PriceType, true, id, id, WholePrice(offer), BuyWithoutStore);
            panel.SetTooltipButtonsCallback(() => _tooltips?.OpenGarageLootboxTooltip(type, true));
        }
    }

    private void BuildTruckParts(ShopWindow window)
    {
        foreach (var offer in OffersOf(PurchaseAmountType.TruckParts))
            _shopOffers[offer.ItemID] = window.TruckPartsResourceOffer(
                offer.ItemID,
                offer.Amount,
                offer.PriceType,
                WholePrice(offer)
            );
        ShowFreeTruckParts();
    }

    private void BuildTacticsCoupons(ShopWindow window)
    {
        foreach (var offer in OffersOf(PurchaseAmountType.TacticsCoupons))
        {
            var panel = window.AddTacticsCouponsOffer(offer.ItemID, offer.Amount, offer.PriceType, offer.Price);
            _shopOffers[offer.ItemID] = panel;
            if (offer.PriceType == PriceType.Real)
                ViewHolder.GetView<TruckTacticsGetMorePanel>()?.InitCouponsOffer(offer.Amount, offer.ItemID);
            if (offer.PriceType != PriceType.FreeTime)
                continue;

            // Only a FreeTime pack gets here; the field is set before the tick, which follows at
            // once.
            _freeTacticsCouponsOffer = panel;
            panel.FreeButton.SetOnlyListener(() => BuyWithoutStore(offer.ItemID));
            FreeTacticsCouponsTick();
        }
    }

    /// <summary>
    /// Lessons without a case, and calls while _window is null, change nothing.
    /// </summary>
    private void ShowWhatIsTaught(TutorialStep lesson, bool isTaught)
    {
        switch (lesson)
        {
            case TutorialStep.Managers:
                _window?.EnableButtonAt(ShopWindow.ManagersSection, isTaught);
                _window?.SetLootboxOfferVisible(isTaught);
                _window?.ShowManagersCoinsPanel(isTaught);
                break;
            case TutorialStep.Derby:
                _window?.EnableButtonAt(ShopWindow.DerbySection, isTaught);
                _window?.ShowTruckPartsPanel(isTaught);
                break;
            case TutorialStep.Garage:
                _window?.SetGarageLootboxOffersVisible(isTaught);
                break;
            case TutorialStep.Tactic:
                _window?.SetTacticalCouponsOffersVisible(isTaught);
                break;
        }
    }

    private void ShowBadges()
    {
        // Null passes the filter, as it hides a badge; unknown names are left out, so their panels
        // keep what they show. Offers without a panel are skipped.
        foreach (
            var offer in _data.Offers.Where(offer => offer.Badge is null or OfferBadge.Popular or OfferBadge.Profit)
        )
            _shopOffers.GetValueOrDefault(offer.ItemID)?.SetBadge(offer.Badge);
    }
}
