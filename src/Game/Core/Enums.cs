/*
 * Holds the shared enums and two read-only tables that turn a picture kind into a TextMeshPro
 * sprite tag. Both tables are filled once, when the class is initialised, by passing a sheet name
 * and an index through Tag, and are then frozen. A caller looks up a kind and puts the string into
 * a label's text, usually next to a number. Some strings already end in a blank, so the spacing
 * belongs to the entry and not to the caller.
 */
using System.Collections.Frozen;

namespace Game;

/// <summary>
/// Kinds that several features share, and the small pictures that texts set before a number. The names are data: table
/// ids, text keys and picture names are made of them.
/// </summary>
public static class Enums
{
    /// <summary>
    /// Keeps the picture apart from the text that follows. Being a const, it has its value before
    /// the static tables are built, wherever it is declared.
    /// </summary>
    private const string Blank = " ";

    public enum GoldAction
    {
        Get,
        Spent,
    }

    /// <summary>
    /// Man has the value 0, so an unset field of this type reads as Man. No member stands for an
    /// empty slot.
    /// </summary>
    public enum GarageItemSlotType
    {
        Man,
        Trailer,
        Lounge,
        Utility,
    }

    /// <summary>
    /// None is 0 and thus what an unset field holds. The four car kinds follow in runs of income,
    /// speed and load, so FieldcarIncome is 2 and WatercarIncome is 5. A member inserted between
    /// them shifts the number of each one after it, which matters wherever a number is kept instead
    /// of a name.
    /// </summary>
    public enum GarageItemBonusType
    {
        None,
        GlobalIncome,
        FieldcarIncome,
        FieldcarSpeed,
        FieldcarLoad,
        WatercarIncome,
        WatercarSpeed,
        WatercarLoad,
        DeliverycarIncome,
        DeliverycarSpeed,
        DeliverycarLoad,
        StationcarIncome,
        StationcarSpeed,
        StationcarLoad,
        T1Income,
        T2Income,
        T3Income,
        T4Income,
        BaseField1Growth,
        BaseField2Growth,
        BaseField3Growth,
        BaseField4Growth,
        OrderSoft,
        OrderLead,
        OrderTruck,
        OfflineIncome,
        AdsIncome,
        InvestorIncome,
    }

    /// <summary>
    /// The lower case is part of the name: ToString gives "common", and a case-sensitive parse of
    /// "Common" fails.
    /// </summary>
    public enum GarageItemRarityType
    {
        common,
        rare,
        epic,
    }

    public enum GarageLootboxType
    {
        WinSmall,
        WinBig,
        ShopSmall,
        ShopBig,
        ShopEpic,
    }

    /// <summary>
    /// The first three members have the same names and numbers as in GarageItemRarityType, but
    /// legendary (3) and excellent (4) have no counterpart there. A cast from this enum to that one
    /// compiles and yields an undefined value for those two.
    /// </summary>
    public enum TruckTacticsRarity
    {
        common,
        rare,
        epic,
        legendary,
        excellent,
    }

    /// <summary>
    /// Each member has an entry in TMPSprite. A new one needs an entry as well, because the
    /// dictionary's indexer throws KeyNotFoundException for a missing key. The digit in a name is
    /// not always the index in the sheet: TimerW2_0 uses index 0 of a sheet of its own.
    /// </summary>
    public enum TMPSpriteType
    {
        Soft0,
        Soft1,
        Soft2,
        Soft3,
        Hard0,
        Timer0,
        TimerW0,
        TimerW1,
        TimerW2,
        TimerW3,
        TimerW2_0,
        TimerBrown0,
        TimerWhiteGen0,
        TimerWhiteGen1,
        TimerYellow,
        TimerAD0,
        TimerAD1,
        TimerAD2,
        ADTikets0,
        ADTikets1,
        Wrenches0,
        Wrenches1,
        LeadToken0,
        LeadToken1,
        MangerRareCard,
        MangerEpicCard,
        MangerLegendaryCard,
        PrestigeCoins,
        ItemsStar,
        TruckParts,
        ManagerUpgradeIcon,
        SoftNew,
        HardNew,
        LeadTokenNew,
        SoftNew1,
        LeadTokenNew1,
        PitStopKits,
        CarWindowStatChangeIcon,
        CarWindowStatIncome,
        CarWindowStatSpeed,
        CarWindowStatTrunkCapacity,
        CarWindowStatCarCount,
        NewbiePassCurrency0,
        NewbiePassCurrency1,
        TimerNewbie,
        TacticsCoupons,
    }

    /// <summary>
    /// Two kinds may show the same picture and differ only in spacing: LeadToken0 and LeadTokenNew
    /// both use index 0 of currency_lead_tokens, but only the first adds a blank. Swapping one for
    /// the other therefore moves the text beside it. Sheet names are matched as text by the label,
    /// so their spelling here has to agree with the sprite assets.
    /// </summary>
    public static IReadOnlyDictionary<TMPSpriteType, string> TMPSprite { get; } =
        new Dictionary<TMPSpriteType, string>
        {
            [TMPSpriteType.Soft0] = Tag("valute", 0) + Blank,
            [TMPSpriteType.Soft1] = Tag("valute", 1) + Blank,
            [TMPSpriteType.Soft2] = Tag("valute", 2),
            [TMPSpriteType.Soft3] = Tag("valute", 3) + Blank,
            [TMPSpriteType.Hard0] = Tag("Hard", 0),
            [TMPSpriteType.Timer0] = Tag("timer", 0) + Blank,
            [TMPSpriteType.TimerW0] = Tag("timerWiteSand", 0) + Blank,
            [TMPSpriteType.TimerW1] = Tag("timerWiteSand", 1) + Blank,
            [TMPSpriteType.TimerW2] = Tag("timerWiteSand", 2) + Blank,
            [TMPSpriteType.TimerW3] = Tag("timerWiteSand", 3),
            [TMPSpriteType.TimerW2_0] = Tag("timer2_White", 0) + Blank,
            [TMPSpriteType.TimerBrown0] = Tag("timerBrown", 0) + Blank,
            [TMPSpriteType.TimerWhiteGen0] = Tag("timerWhiteGen", 0),
            [TMPSpriteType.TimerWhiteGen1] = Tag("timerWhiteGen", 1),
            [TMPSpriteType.TimerYellow] = Tag("timerYellow", 0),
            [TMPSpriteType.TimerAD0] = Tag("timer_AD", 0) + Blank,
            [TMPSpriteType.TimerAD1] = Tag("timer_AD", 1) + Blank,
            [TMPSpriteType.TimerAD2] = Tag("timer_AD", 2) + Blank,
            [TMPSpriteType.ADTikets0] = Tag("Tikets", 0) + Blank,
            [TMPSpriteType.ADTikets1] = Tag("Tikets", 1) + Blank,
            [TMPSpriteType.Wrenches0] = Tag("Wrenches", 0) + Blank,
            [TMPSpriteType.Wrenches1] = Tag("Wrenches", 1) + Blank,
            [TMPSpriteType.LeadToken0] = Tag("currency_lead_tokens", 0) + Blank,
            [TMPSpriteType.LeadToken1] = Tag("currency_lead_tokens", 1),
            [TMPSpriteType.MangerRareCard] = Tag("managers_upgrade", 3),
            [TMPSpriteType.MangerEpicCard] = Tag("managers_upgrade", 4),
            [TMPSpriteType.MangerLegendaryCard] = Tag("managers_upgrade", 5),
            [TMPSpriteType.PrestigeCoins] = Tag("PrestigeCoins", 0),
            [TMPSpriteType.ItemsStar] = Tag("star", 0) + Blank,
            [TMPSpriteType.TruckParts] = Tag("truckParts", 0),
            [TMPSpriteType.ManagerUpgradeIcon] = Tag("TriangleGreen", 0),
            [TMPSpriteType.SoftNew] = Tag("currency_soft", 0),
            [TMPSpriteType.HardNew] = Tag("currency_hard", 0),
            [TMPSpriteType.LeadTokenNew] = Tag("currency_lead_tokens", 0),
            [TMPSpriteType.SoftNew1] = Tag("currency_soft", 1),
            [TMPSpriteType.LeadTokenNew1] = Tag("currency_lead_tokens", 1),
            [TMPSpriteType.PitStopKits] = Tag("currency_pitstopkit", 0),
            [TMPSpriteType.CarWindowStatChangeIcon] = Tag("icon_stat_change", 0),
            [TMPSpriteType.CarWindowStatIncome] = Tag("icon_stat_income", 0),
            [TMPSpriteType.CarWindowStatSpeed] = Tag("icon_stat_speed", 0),
            [TMPSpriteType.CarWindowStatTrunkCapacity] = Tag("icon_stat_volume", 0),
            [TMPSpriteType.CarWindowStatCarCount] = Tag("icon_stat_quantity", 0),
            [TMPSpriteType.NewbiePassCurrency0] = Tag("currency_newbiepass", 0),
            [TMPSpriteType.NewbiePassCurrency1] = Tag("currency_newbiepass", 1),
            [TMPSpriteType.TimerNewbie] = Tag("timerNewbie", 0),
            [TMPSpriteType.TacticsCoupons] = Tag("currency_tactical_coupons", 0),
        }.ToFrozenDictionary();

    /// <summary>
    /// Holds entries for three kinds, none with a trailing blank, so the caller adds any space
    /// itself. Another LootboxesType value makes the indexer throw; TryGetValue avoids that.
    /// </summary>
    public static IReadOnlyDictionary<LootboxesType, string> TMPLootboxSprite { get; } =
        new Dictionary<LootboxesType, string>
        {
            [LootboxesType.FreeLootbox] = Tag("orders_reward_free_lootbox", 0),
            [LootboxesType.PremiumLootbox] = Tag("PremiumLootbox", 0),
            [LootboxesType.SalesLootbox] = Tag("SalesLootbox", 0),
        }.ToFrozenDictionary();

    /// <summary>
    /// Puts the quotes and angle brackets around the two values: Tag("Hard", 0) gives sprite="Hard"
    /// index=0 between angle brackets. Neither value is checked here, so a wrong sheet or index
    /// shows only when the text is drawn.
    /// </summary>
    private static string Tag(string sheet, int index) => $"<sprite=\"{sheet}\" index={index}>";
}
