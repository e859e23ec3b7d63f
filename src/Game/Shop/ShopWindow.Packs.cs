/*
 * Fills the shop's grids with packs and routes their buttons to one buy callback. An adding method
 * either makes a panel from the grid's prefab through Add or asks a fixed grid for its next panel,
 * then gives it a picture, texts and button actions. A press runs the action from Buying, which
 * hands the offer's id to ProcessOnBuy and so to _onBuyCallback. Time skips and lootboxes are also
 * remembered by id in _stackableOffers, so that RefreshStackableOffers can update their counts
 * later. Sprites have to be set before packs are added, while the buy callback may follow.
 */
using Engine;

namespace Game;

/// <summary>The grids, and how a pack gets its place, its picture and its buttons.</summary>
public sealed partial class ShopWindow
{
    private const string AmountSign = "<sprite=0>";

    private readonly Dictionary<string, List<StackableOffer>> _stackableOffers = [];
    private SpriteHolderbyId? _spritesById;
    private Action<string>? _onBuyCallback;

    public required ShopGridOffer BuyHardGridOffer { get; init; }
    public required ShopGridOffer SkipTimeGridOffer { get; init; }
    public required ShopGridOffer AdsGridOffer { get; init; }
    public required FixedOffersShopGridOffer AdsX2GridOffer { get; init; }
    public required FixedOffersShopGridOffer LootboxGridOffer { get; init; }
    public required ShopGridOffer ManagersCoinsOffers { get; init; }
    public required ShopGridOffer TruckPartsOffers { get; init; }
    public required ShopGridOffer TacticsCouponsOffers { get; init; }
    public required FixedOffersShopGridOffer GarageLootboxesOffers { get; init; }

    /// <summary>
    /// Pictures are looked up while a pack is being added, so a later call doesn't change panels
    /// that already exist. Without a holder GetSprite gives null.
    /// </summary>
    public void SetSprites(SpriteHolderbyId? sprites) => _spritesById = sprites;

    public Sprite? GetSprite(string id) => _spritesById?.GetSprite(id);

    public void SetBuyOfferCallback(Action<string> callback) => _onBuyCallback = callback;

    /// <summary>
    /// The callback is read at the press and not when the button is wired, so changing it also
    /// affects existing packs. Without one, a press does nothing.
    /// </summary>
    public void ProcessOnBuy(string id) => _onBuyCallback?.Invoke(id);

    public HardCurrencyShopOffer AddHardOffer(string id, int count) =>
        AddForMoney<HardCurrencyShopOffer>(BuyHardGridOffer, id, count);

    public ShopOfferPanel AddManagerCoinOffer(string id, int amount) =>
        AddForMoney<ManagersCoinsOffer>(ManagersCoinsOffers, id, amount);

    public FreeOfferWithTimerPanel AddFreeHardOffer(string id, int count, GameTimestamp? end)
    {
        var panel = BuyHardGridOffer.FreeOfferWithTimerPanel!.Make(BuyHardGridOffer.ContentHolder);
        Dress(panel, id);
        panel.BuyButton.Clicked.Add(Buying(id));
        panel.SetAdditionalText(AmountSign + count);
        panel.SetEndTime(end);
        return panel;
    }

    /// <summary>Fills its doubled twin as well.</summary>
    public AdCouponOffer AddSkipAdOffer(string id, int count)
    {
        (AdsX2GridOffer.GetNextOffer() as AdCouponOfferX2)?.Fill(id, count);
        // The pack itself is added even when the doubled grid gives no panel of the expected type,
        // since only the fill above is skipped then.
        return AddForMoney<AdCouponOffer>(AdsGridOffer, id, count);
    }

    public TimeSkipOffer AddSkipTimeOffer(string id, int minutes, int price, int collected)
    {
        var panel = Add<TimeSkipOffer>(SkipTimeGridOffer, id);
        SellForCrystals(panel.BuyButton!, id, price);
        panel.SetMinutesCount(minutes);
        // The use button gets the same action as the price button, so both presses reach the
        // callback as the same id and can't be told apart by it.
        Stack(panel, id, collected);
        return panel;
    }

    public LootboxOffer? AddLootboxOffer(
        string offerID,
        LootboxData data,
        PriceType priceType,
        bool isFree,
        GameTimestamp? end,
        int price,
        int collected
    )
    {
        // Null tells the caller that the grid gave no lootbox panel; nothing has been shown, wired
        // or remembered by then.
        if (LootboxGridOffer.GetNextOffer() is not LootboxOffer panel)
            return null;

        // This hands the lootbox data to the panel, and SellForVideo reads panel.LootboxData for
        // the ad's info, so it has to stay ahead of the branches below.
        panel.SetName(data);
        panel.HardButton.Node.Active = priceType == PriceType.Hard;
        panel.FreeButton.Node.Active = priceType == PriceType.ADS && isFree;
        panel.AdButton.Node.Active = priceType == PriceType.ADS && !isFree;
        // For ADS both the free and the ad button are wired, whatever isFree says, and only their
        // visibility differs. With any other price type than Hard or ADS, all three buttons stay
        // hidden.
        if (priceType == PriceType.Hard)
            SellForCrystals(panel.HardButton, offerID, price);
        else if (priceType == PriceType.ADS)
            SellForVideo(panel, offerID, end);

        // The id without "Park" names the icon: "GoldPark" gives name=Gold. The doubled braces
        // leave a plain {0} in the pattern, a place for the count to be filled in later.
        string sign = offerID.Replace("Park", "", StringComparison.Ordinal);
        panel.SetUseButtonTextPattern($"<sprite=\"Lootbox\" name={sign}>{{0}}/1");
        panel.CurrentSprite = GetSprite(data.ID);
        panel.Node.Active = true;
        Stack(panel, offerID, collected);
        return panel;
    }

    public GarageLootboxOffer? AddGarageLootboxOffer(string offerID, PriceType priceType, float price)
    {
        if (GarageLootboxesOffers.GetNextOffer() is not GarageLootboxOffer panel)
            return null;

        // Only a crystal price is wired here, and it hides the free button. For other price types
        // the buttons stay as the panel has them, and the caller sees to them.
        if (priceType == PriceType.Hard)
        {
            SellForCrystals(panel.BuyButton!, offerID, price);
            panel.FreeButton?.Node.Active = false;
        }

        panel.SetLocId("garage." + offerID);
        panel.CurrentSprite = GetSprite(offerID);
        panel.Node.Active = true;
        return panel;
    }

    /// <summary>The free pack's button is left to the caller.</summary>
    public TacticsCouponsOfferPanel AddTacticsCouponsOffer(string offerID, int amount, PriceType priceType, float price)
    {
        var panel = Add<TacticsCouponsOfferPanel>(TacticsCouponsOffers, offerID);
        panel.EnableButton(priceType);
        panel.SetOfferAmount(amount);
        if (priceType == PriceType.Real)
            panel.SetOfferId(offerID);
        else if (priceType == PriceType.Hard)
            SellForCrystals(panel.HardButton, offerID, price);
        return panel;
    }

    public TruckPartsResourceOffer TruckPartsResourceOffer(string id, int count, PriceType priceType, int price)
    {
        var panel = Add<TruckPartsResourceOffer>(TruckPartsOffers, id);
        // Both callbacks end in ProcessOnBuy with this id; the second ignores the argument it is
        // given. The panel isn't put into _stackableOffers, so RefreshStackableOffers doesn't
        // reach it.
        panel.SetUseButtonCallback(Buying(id), _ => ProcessOnBuy(id));
        panel.HardButton.SetPrice(price);
        panel.SetBuyButton(priceType);
        panel.SetOfferId(id);
        panel.SetAdditionalText(AmountSign + count);
        return panel;
    }

    public void SetAdSkipTicketsInfo(IAdSkipTickets tickets)
    {
        // The subscription reports changes only, so the counter is also written once right away.
        tickets.AddOnTicketsCountChanged(Write);
        Write();

        void Write() => AdsGridOffer.CounterText?.Text = AmountSign + tickets.TicketCount;
    }

    public void RefreshStackableOffers(IReadOnlyDictionary<string, int> counts)
    {
        // Ids without a panel are skipped, and panels whose id is missing from counts keep their
        // number. To clear one, its id has to be passed with 0.
        foreach (var (id, count) in counts)
            _stackableOffers.GetValueOrDefault(id)?.ForEach(panel => panel.SetCollectedAmount(count));
    }

    public void SetLootboxOfferVisible(bool visible) => LootboxGridOffer.Node.Active = visible;

    public void SetGarageLootboxOffersVisible(bool visible) => GarageLootboxesOffers.Node.Active = visible;

    public void SetTacticalCouponsOffersVisible(bool visible) => TacticsCouponsOffers.Node.Active = visible;

    public void ShowManagersCoinsPanel(bool visible) => ManagersCoinsOffers.Node.Active = visible;

    public void ShowTruckPartsPanel(bool visible) => TruckPartsOffers.Node.Active = visible;

    public void SetAdSkipTicketsOfferVisible(bool visible) => AdsGridOffer.Node.Active = visible;

    public void SetAdSkipTicketsX2OfferVisible(bool visible) => AdsX2GridOffer.Node.Active = visible;

    private Action Buying(string id) => () => ProcessOnBuy(id);

    private T Add<T>(ShopGridOffer grid, string id)
        where T : ShopOfferPanel
    {
        // The cast binds the type argument to the prefab: a grid whose prefab makes another kind
        // of panel throws here.
        var panel = (T)grid.OfferPrefab.Make(grid.ContentHolder);
        Dress(panel, id);
        return panel;
    }

    private T AddForMoney<T>(ShopGridOffer grid, string id, int count)
        where T : ShopOfferPanel
    {
        var panel = Add<T>(grid, id);
        panel.SetOfferId(id);
        // The sign and the number are joined without a space, so a count of 500 reads
        // "<sprite=0>500".
        panel.SetAdditionalText(AmountSign + count);
        return panel;
    }

    private void Dress(ShopOfferPanel panel, string id)
    {
        panel.CurrentSprite = GetSprite(id);
        if (panel.NameText is not null)
            panel.SetLocId(OfferIds.NameKey(id));
    }

    private void SellForCrystals(BaseMoneyButton button, string id, float price)
    {
        button.SetPrice(price);
        button.onClick.Add(Buying(id));
    }

    private void SellForVideo(LootboxOffer panel, string id, GameTimestamp? end)
    {
        panel.FreeButton.Clicked.Add(Buying(id));
        panel.AdButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "shop", "lootbox", panel.LootboxData!.ID),
            result =>
            {
                // Every result other than NotWatched counts as a purchase, so a new member of
                // AdWatchResult would grant the lootbox too.
                if (result != AdWatchResult.NotWatched)
                    ProcessOnBuy(id);
            }
        );
        panel.SetEndTime(end);
    }

    private void Stack(StackableOffer panel, string id, int collected)
    {
        panel.SetUseButtonCallback(Buying(id));
        panel.SetCollectedAmount(collected);
        // TryAdd keeps a list that is already there, so two panels added under one id both get
        // later counts.
        _stackableOffers.TryAdd(id, []);
        _stackableOffers[id].Add(panel);
    }
}
