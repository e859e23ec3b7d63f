namespace Game;

/// <summary>How an offer is paid.</summary>
public enum PriceType
{
    Hard,
    Real,
    ADS,
    FreeTime,
}

/// <summary>What an offer grants.</summary>
public enum PurchaseAmountType
{
    AdSkipTicket,
    Hard,
    Time,
    OfflineMaster,
    NeonSign,
    VipClub,
    StarterPack,
    Case,
    Lootbox,
    CoinsManager,
    TruckParts,
    GarageLootbox,
    SpecialOffer,
    ChampionOffer,
    TacticsCoupons,
    NewbiePassOffer,
    ChampionRizozor,
    MasterOffer,
}

/// <summary>Offers that appear at the side of the screen. Their names are ids of the game data.</summary>
public enum BoosterOffersType
{
    Investor,
    UploadBoost,
    TruckBoost,
    AllSpeedBoost,
    SuddenSaleBoost,
}
