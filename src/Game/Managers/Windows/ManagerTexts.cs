/*
 * Builds the strings, with their sprite and colour tags, that cards and windows show for a
 * manager. Header, Bonus, UnlockCondition and Effect pass the work to the ManagerKind found for
 * him, while the storage and sales lines are put together here. The order lines are a present
 * value from Param followed by Prediction, which adds the next level's value or nothing. No text
 * is stored, so callers must ask again after a change.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>What cards and windows write of a manager: his numbers, and what the next level brings.</summary>
public static class ManagerTexts
{
    public const string Unknown = "???";
    private const string Nothing = "--";
    private const string Gap = "     ";
    private const string Red = "D8433BFF";
    private const string Green = "4A9A45FF";
    private const string ParamManagerLoc = "popup.param.managers";
    private const string PredictManagerLoc = "popup.predict.managers";

    /// <summary>The places of their pictures in the sheet "ManagersMainStats".</summary>
    internal enum Stat
    {
        Income = 0,
        Time = 1,
        Size = 2,
        Points = 3,
        Reward = 4,
        Sale = 5,
        /// <summary>
        /// Place 6 is skipped. The numbers go into the localized text as picture indices, so they
        /// can't be renumbered freely.
        /// </summary>
        Parts = 7,
    }

    public static string HardSprite => Enums.TMPSprite[Enums.TMPSpriteType.Hard0];
    public static string ManagersCoinsSprite => Enums.TMPSprite[Enums.TMPSpriteType.LeadToken0];
    public static string TimerSprite => Enums.TMPSprite[Enums.TMPSpriteType.TimerBrown0];

    /// <summary>One of his own texts: "name", "pos", "job" or "bio".</summary>
    public static string About(IManager manager, string what) => Localize($"{what}.{manager.ID.ToLowerInvariant()}s");

    /// <summary>
    /// The enum's name becomes part of the sprite's name, so Rare gives "ManagerRare"; renaming a
    /// member breaks its picture. An undefined value throws instead of yielding a tag without a
    /// picture.
    /// </summary>
    public static string CardSprite(ManagerCardRarity rarity) =>
        Enum.IsDefined(rarity)
            ? $"<sprite=\"Manager{rarity}\" index=0>"
            : throw new ArgumentOutOfRangeException(nameof(rarity));

    /// <summary>
    /// Level 0 means not hired yet, so the button speaks of unlocking and not of a new level.
    /// </summary>
    public static string Action(IManager manager) =>
        Localize(manager.Level > 0 ? "newLevel.managers" : "unlock.managers");

    /// <summary>
    /// With 3 cards of 10 this gives "3/10"; at the top level a fixed note replaces the count.
    /// </summary>
    public static string Cards(IManager manager) =>
        manager.IsMaxLevel ? Localize("maxlevel.notion.small") : $"{manager.CardsCollected}/{manager.UpgradeCardCost}";

    public static string Header(IManager manager) => ManagerKind.Of(manager).Header(manager);

    /// <summary>The short line on his card.</summary>
    public static string Bonus(IManager manager) => ManagerKind.Of(manager).Bonus(manager);

    public static string UnlockCondition(IManager manager) => ManagerKind.Of(manager).UnlockCondition(manager);

    /// <summary>The one line of all but the storage's manager.</summary>
    public static string Effect(IManager manager) => ManagerKind.Of(manager).Effect(manager);

    /// <summary>
    /// Goods and amount for now, then those of the next level unless he is at the top. Unlike the
    /// order lines it doesn't look at Level, so someone not hired shows his numbers and not dashes.
    /// </summary>
    public static string Capacity(IStorageManager manager)
    {
        string now = $"{Goods(manager.CapacityIncreaseResource)} x{manager.CapacityIncrease}";
        if (manager.IsMaxLevel)
            return now;
        string next =
            Enums.TMPSprite[Enums.TMPSpriteType.ManagerUpgradeIcon] + Goods(manager.NextLevelCapacityIncreaseResource);
        return $"{now}{Gap}  {next} <color=#5ec037>x{manager.NextLevelCapacityIncrease}</color>";

        static string Goods(int type) => $"<sprite=\"res_t{type}\" index=0>";
    }

    /// <summary>
    /// The prediction appears when the next level really orders more: 5 to 6 shows it, 5 to 5
    /// leaves the present value alone.
    /// </summary>
    public static string OrderSize(IStorageManager manager) =>
        Param(Stat.Size, OnceHired(manager, manager.OrderResourceCount))
        + Prediction(
            manager,
            Utils.ShortString(manager.NextLevelOrderResourceCount),
            isBetter: manager.OrderResourceCount < manager.NextLevelOrderResourceCount
        );

    /// <summary>
    /// The ".##" format keeps at most two decimals and drops trailing zeros: 1.50 reads 1.5 and 2
    /// reads 2. Below one the leading zero goes as well.
    /// </summary>
    public static string OrderReward(IStorageManager manager) =>
        Param(Stat.Reward, OnceHired(manager, manager.IncomeModifier))
        + Prediction(
            manager,
            manager.NextLevelModifier.ToString(".##", Device.Current.Numbers),
            isBetter: manager.IncomeModifier < manager.NextLevelModifier
        );

    /// <summary>
    /// Here less is better, so the comparison is turned round. At level 0 the present value is a
    /// dash, and the next one is shown whatever the two numbers are.
    /// </summary>
    public static string OrderCooldown(IStorageManager manager) =>
        Param(Stat.Time, OnceHired(manager, manager.OrderCooldown))
        + Prediction(
            manager,
            Plain(manager.NextLevelOrderCooldown),
            isBetter: manager.Level == 0 || manager.NextLevelOrderCooldown < manager.OrderCooldown
        );

    /// <summary>Cards and points of the next level, red where they are short.</summary>
    public static string Price(IManager manager, int balance)
    {
        // Having exactly enough counts as enough, for cards here and for points below.
        string cardColour = manager.CardsCollected < manager.UpgradeCardCost ? Red : Green;
        string pointColour = balance < manager.UpgradeCoinCost ? Red : Green;
        string cost = Utils.ShortStringRoundOrFloorIfLessThanThousand(manager.UpgradeCoinCost);
        // A level that costs no points drops that part with its gap, leaving the cards alone.
        string points =
            manager.UpgradeCoinCost < 1 ? "" : $"{Gap}{ManagersCoinsSprite}<color=#{pointColour}>{cost}</color>";
        return $"{CardSprite(manager.CardRarity)}<color=#{cardColour}>{manager.CardsCollected}/{manager.UpgradeCardCost}{points}";
    }

    /// <summary>
    /// Picks a picture and text keys by the kind of sale manager, then adds the next value unless
    /// he is at the top level. A kind missing from the list throws before any text is made.
    /// </summary>
    internal static string SalesEffect(ISalesManager manager)
    {
        var stat = manager.ManagerType switch
        {
            SaleManagerType.Time => Stat.Time,
            SaleManagerType.Product => Stat.Size,
            SaleManagerType.Coins => Stat.Points,
            SaleManagerType.Income => Stat.Reward,
            SaleManagerType.Sale => Stat.Sale,
            SaleManagerType.Truckparts => Stat.Parts,
            _ => throw new ArgumentOutOfRangeException(nameof(manager), manager.ManagerType, "has no picture"),
        };
        // These three have text keys of their own, ending in the enum's name, as in
        // "popup.param.Time"; the rest share the general keys.
        bool hasOwnUnit =
            manager.ManagerType is SaleManagerType.Time or SaleManagerType.Product or SaleManagerType.Sale;
        string paramKey = hasOwnUnit ? "popup.param." + manager.ManagerType : ParamManagerLoc;
        string predictKey = hasOwnUnit ? "popup.predict." + manager.ManagerType : PredictManagerLoc;
        string now = Localize(paramKey, (int)stat, Utils.ShortString(manager.Modifier));
        return manager.IsMaxLevel
            ? now
            : now + Gap + Localize(predictKey, Utils.ShortString(manager.NextLevelModifier));
    }

    internal static string Param(Stat stat, string value) => Localize(ParamManagerLoc, (int)stat, value);

    /// <summary>
    /// Brings its own leading gap, so callers can append the result without checking whether it is
    /// empty.
    /// </summary>
    internal static string Prediction(IManager manager, string value, bool isBetter = true) =>
        manager.IsMaxLevel || !isBetter ? "" : Gap + Localize(PredictManagerLoc, value);

    /// <summary>
    /// Dashes at level 0, because a manager not hired yet has no present effect to show.
    /// </summary>
    internal static string OnceHired(IManager manager, double value) =>
        manager.Level == 0 ? Nothing : Utils.ShortString(value);

    /// <summary>
    /// Index 0 is the place of Stat.Income in the same sheet, written out here; change the two
    /// together.
    /// </summary>
    internal static string Factor(double value) =>
        "<sprite=\"ManagersMainStats\" index=0> x" + Utils.ShortString(value);

    internal static string PerHour(IVipManager vip) => $"{HardSprite} \u0445{Plain(vip.Effect1)}/{Localize("hours")}";

    internal static string Plain(float value) => value.ToString(Device.Current.Numbers);
}
