namespace Game;

/// <summary>The offers and reward lists that the shop knows by name.</summary>
public static class OfferIds
{
    public const string FreeLootBoxId = "FreeLootbox";
    public const string FreeHard = "Hard1";
    public const string TruckParts1 = "TruckParts1";
    public const string TruckParts1Ads = "TruckParts1ADS";
    public const string SpecialOfferID = "SpecialOffer";
    public const string MasterOfferID = "MasterOffer";
    public const string VipClubOfferID = "VipClub";
    public const string VipClub = "vip.club";
    public const string VipClubSale = "vip.clubsale";
    public const string OfflineMaster = "offline.master";
    public const string NewbiePassOffer = "NewbiePassOffer";
    public const string NewbiePassOffer1 = "NewbiePassOffer1";
    public const string NewbiePassOffer2 = "NewbiePassOffer2";

    /// <summary>The text key of an offer's name. Variants of one offer share it.</summary>
    public static string NameKey(string id) =>
        "product."
        + id switch
        {
            TruckParts1Ads => TruckParts1,
            VipClubSale => VipClub,
            NewbiePassOffer1 or NewbiePassOffer2 => NewbiePassOffer,
            _ when id.StartsWith("Champion", StringComparison.Ordinal) => "Champion",
            _ => id,
        };
}
