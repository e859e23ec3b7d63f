/*
 * Ties the shop's lasting values to their keys in the database and puts some of them back on a
 * full reset. AcquireDatabase has to run before these fields are read, and after GetControllers,
 * which creates the special and master offers that load their own values here. Elsewhere in the
 * class a value is read through Value and changed through Save.
 */
namespace Game;

/// <summary>What the shop saves.</summary>
public sealed partial class ShopController
{
    /// <summary>
    /// Kept beside the values so that purchases and grants can ask CanSave first.
    /// </summary>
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
    private DbValue<bool> _adTruckPartsIsTaken = null!;
    private DbValue<GameTimestamp?> _freeTacticsCouponsCooldownEnd = null!;

    /// <summary>The store's numbers of the last purchases, with blanks between them.</summary>
    private DbValue<string> _grantedTransactions = null!;

    public void AcquireDatabase(IDataBase db)
    {
        _saves = db;
        // The strings are the saved names and do not all match the fields; under a changed key,
        // the value stored with the old one is no longer found.
        _isPayer = new(db, "IsPayer");
        _requestedPurchases = new(db, "RequestedPurchases", new());
        _freeHardOfferEndTime = new(db, "freeHardOfferEndTime");
        _stackedOffers = new(db, "shop.stackedOffers", new());
        _freeLootBoxCooldownEnd = new(db, "freeLootBoxCooldownEnd");
        _freeTruckPartsCooldownEnd = new(db, "freeTrucksPartsCooldownEnd");
        _isTakenFirstFreeLootBox = new(db, "IsTakenFirstFreeeLootBox");
        _freeLootBoxCount = new(db, "_freeLootBoxCount");
        _freeWrenchCount = new(db, "freeWrenchCount");
        _specialOffer.AcquireProgress(db);
        _adTruckPartsIsTaken = new(db, "shop.adTruckPartsIsTaken");
        _specialOffer.AcquirePurchase(db);
        _freeTacticsCouponsCooldownEnd = new(db, "TacticsCouponsFreeCdEndTimestamp");
        _masterOffer.AcquireDatabase(db);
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
        _specialOffer.FullReset();
        _freeTacticsCouponsCooldownEnd.Reset();
        // A fresh snapshot drops the waiting requests together with their callbacks. The granted
        // transactions are kept, so TryRemember still knows a repeated answer after the reset.
        _requestedPurchases.Save(new());
        _stackedOffers.Save(new());
    }
}
