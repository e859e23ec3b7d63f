namespace Game;

/// <summary>What the shop saves.</summary>
public sealed partial class ShopController
{
    private IDataBase _saves = null!;
    private DbValue<bool> _isPayer = null!;
    private DbValue<RequestedPurchasesSnapshot> _requestedPurchases = null!;
    private DbValue<GameTimestamp?> _freeHardOfferEndTime = null!;
    private DbValue<StackedOffers> _stackedOffers = null!;
    private DbValue<GameTimestamp?> _freeLootBoxCooldownEnd = null!;
    private DbValue<GameTimestamp?> _freeTruckPartsCooldownEnd = null!;
    private DbValue<bool> _isTakenFirstFreeLootBox = null!;
    private DbValue<int> _freeLootBoxCount = null!;
    private DbValue<int> _freeWrenchCount = null!;
    private DbValue<int> _specialOfferOrdersCompleted = null!;
    private DbValue<bool> _specialOfferActivated = null!;
    private DbValue<bool> _specialOfferPurchased = null!;
    private DbValue<bool>[] _specialOfferStageClaimed = [];
    private DbValue<bool> _specialOfferLastChanceShown = null!;
    private DbValue<bool> _adTruckPartsIsTaken = null!;
    private DbValue<string?> _specialOfferOrderId = null!;
    private DbValue<string?> _specialOfferOrderName = null!;
    private DbValue<GameTimestamp?> _specialOfferTimeLimit = null!;
    private DbValue<GameTimestamp?> _freeTacticsCouponsCooldownEnd = null!;
    private DbValue<bool> _masterOfferActivated = null!;
    private DbValue<bool> _masterOfferPurchased = null!;

    /// <summary>The store's numbers of the last purchases, with blanks between them.</summary>
    private DbValue<string> _grantedTransactions = null!;

    public void AcquireDatabase(IDataBase db)
    {
        _saves = db;
        _isPayer = new(db, "IsPayer");
        _requestedPurchases = new(db, "RequestedPurchases", new());
        _freeHardOfferEndTime = new(db, "freeHardOfferEndTime");
        _stackedOffers = new(db, "shop.stackedOffers", new());
        _freeLootBoxCooldownEnd = new(db, "freeLootBoxCooldownEnd");
        _freeTruckPartsCooldownEnd = new(db, "freeTrucksPartsCooldownEnd");
        _isTakenFirstFreeLootBox = new(db, "IsTakenFirstFreeeLootBox");
        _freeLootBoxCount = new(db, "_freeLootBoxCount");
        _freeWrenchCount = new(db, "freeWrenchCount");
        _specialOfferOrdersCompleted = new(db, "specialOfferOrdersCompleted");
        _specialOfferActivated = new(db, "shop.specialOfferActivated");
        _specialOfferPurchased = new(db, "shop.specialOfferPurchased");
        _specialOfferStageClaimed =
        [
            new(db, "shop.specialOfferStage1Claimed"),
            new(db, "shop.specialOfferStage2Claimed"),
            new(db, "shop.specialOfferStage3Claimed"),
        ];
        _specialOfferLastChanceShown = new(db, "shop.specialOfferLastChanceShown");
        _adTruckPartsIsTaken = new(db, "shop.adTruckPartsIsTaken");
        _specialOfferOrderId = new(db, "shop.specialOfferOrderId", "");
        _specialOfferOrderName = new(db, "shop.specialOfferOrderName", "");
        _specialOfferTimeLimit = new(db, "_shopOffers.specialOfferPurchaseTimeLimit");
        _freeTacticsCouponsCooldownEnd = new(db, "TacticsCouponsFreeCdEndTimestamp");
        _masterOfferActivated = new(db, "shop.masterOfferActivated");
        _masterOfferPurchased = new(db, "shop.masterOfferPurchased");
        _grantedTransactions = new(db, "shop.grantedTransactions", "");
    }

    /// <summary>The wait for bolts and the master offer stay as they are.</summary>
    public void FullReset()
    {
        _isPayer.Reset();
        _freeHardOfferEndTime.Reset();
        _freeLootBoxCooldownEnd.Reset();
        _freeLootBoxCount.Reset();
        _freeWrenchCount.Reset();
        _isTakenFirstFreeLootBox.Reset();
        _specialOfferActivated.Reset();
        _specialOfferPurchased.Reset();
        foreach (var claimed in _specialOfferStageClaimed)
            claimed.Reset();
        _specialOfferLastChanceShown.Reset();
        _specialOfferOrderId.Reset();
        _specialOfferOrderName.Reset();
        _specialOfferTimeLimit.Reset();
        _specialOfferOrdersCompleted.Reset();
        _freeTacticsCouponsCooldownEnd.Reset();
        _requestedPurchases.Save(new());
        _stackedOffers.Save(new());
    }
}
