/*
 * Turns a request for a pack into cards. TryGetTacticsPack gets a card count from BuyPack or
 * TakeRewardedPack, and OpenPack rolls that many cards, adds a legendary one if it is due, and
 * updates inventory and views once at the end. The chest level picks the chances for each roll,
 * and each dealt card gives chest XP, so a level gained inside a pack already changes its later
 * rolls. InitChest has to run before the chest is read, as it makes sure of a snapshot with a
 * level of at least 1.
 */
using Engine;

namespace Game;

/// <summary>Packs, the roll of their cards, and the chest whose level sets the chances.</summary>
public sealed partial class TruckTacticsController
{
    public const string SMALL_TACTICS_PACK_ID = "SmallTacticsPack";
    public const string LARGE_TACTICS_PACK_ID = "LargeTacticsPack";
    public const string REWARDED_TACTICS_PACK_ID = "RewardedTacticsPack";
    private const string PackAction = "sticker case";
    /// <summary>
    /// Kept under 100, so that chances which add up to 100 cover every roll.
    /// </summary>
    private const float HighestRoll = 99.99f;

    public int ChestLevel => _chestSnapshot.Value.Level;
    public int ChestMaxLevel => _gameData.TruckTacticsGenData.Length;

    public void TryGetTacticsPack(string packId)
    {
        // Checked before payment: no coupons are spent when all cards are at their top level.
        if (!HasUnmaxedTactics())
            return;
        bool isRewarded = packId == REWARDED_TACTICS_PACK_ID;
        int cardCount = isRewarded ? TakeRewardedPack() : BuyPack(packId);
        if (cardCount >= 1)
            OpenPack(cardCount, isRewarded ? "adv" : "free");
    }

    /// <summary>The pack's cards and price; both are -1 for what is no coupon pack.</summary>
    public (int Cards, int Price) GetStickerPackRewardCost(string packId)
    {
        var cell = packId switch
        {
            SMALL_TACTICS_PACK_ID => ChestData.SmallPackRewardAndCost,
            LARGE_TACTICS_PACK_ID => ChestData.LargePackRewardAndCost,
            _ => null,
        };
        // The first two numbers of the cell are cards and price. A missing cell, or one with fewer
        // than two numbers, gives the pair of -1.
        return cell?.Intervals is [var cards, var price, ..]
            ? (Convert.ToInt32(cards), Convert.ToInt32(price))
            : (-1, -1);
    }

    /// <summary>A roll that lands in a tier of maxed cards falls through to the next one. Empty: no card is left.</summary>
    public string GenerateTacticsPackReward()
    {
        // With chances of 60, 30 and 10, a roll of 75 passes the first tier (60) and lands in the
        // second (90). If the second has only maxed cards, its 30 still counts, and the roll lands
        // in the third at 100. If that is empty too, the card comes from the first, the last tier
        // that had candidates.
        float roll = Dice.Float(0, HighestRoll);
        float sum = 0;
        TruckTactics[] lastEligible = [];
        foreach (var tier in GetChestChanceData(ChestLevel).ChancesData)
        {
            if (tier.ChanceValue <= 0)
                continue;
            // Added before the candidates are checked, so an empty tier hands its share to the
            // next one and does not shift the tiers after it.
            sum += tier.ChanceValue;
            var candidates = CandidatesOf(tier);
            if (candidates.Length == 0)
                continue;
            if (roll < sum)
                return candidates.RandomElement().Id;
            lastEligible = candidates;
        }

        if (lastEligible is not [var sample, ..])
        {
            Log.Error($"Couldn't find any chance data for {roll}, or there was no available items left");
            return "";
        }
        Log.Info(
            "When selecting tactics chance data, we had to take the best chance data from the tiers below. \n"
                + $"Taken {sample.Rarity}-{sample.Stars}"
        );
        return lastEligible.RandomElement().Id;
    }

    public TruckTacticsGenData GetChestChanceData(int level) =>
        _gameData.TruckTacticsGenData[Math.Min(level, ChestMaxLevel)];

    public bool IsChestMaxLevel(int level) => level >= ChestMaxLevel;

    public void AddChestXp(int xp, bool updateChestView = true)
    {
        var chest = _chestSnapshot.Value;
        if (!IsChestMaxLevel(chest.Level))
        {
            chest.CurrentXp += xp;
            // One call raises the chest by one level at most, and surplus XP is dropped: with 8 of
            // 10 held, a gain of 5 gives the next level at 0 XP.
            if (chest.CurrentXp >= GetChestChanceData(chest.Level).XpForNextLevel)
            {
                chest.Level++;
                chest.CurrentXp = 0;
                _analytics.OnTruckTacticsChestLevelUp(chest.Level);
            }
        }
        SaveChest();
        if (updateChestView)
            UpdateChestView();
    }

    private static TruckTacticsChestSnapshot NewChest() => new() { Level = 1 };

    private void InitPacks()
    {
        var small = GetStickerPackRewardCost(SMALL_TACTICS_PACK_ID);
        var large = GetStickerPackRewardCost(LARGE_TACTICS_PACK_ID);
        _getMoreTacticsPanel?.InitTacticalCouponsButtons(
            small.Price,
            small.Cards,
            large.Price,
            large.Cards,
            TryGetTacticsPack,
            new(AdInfo.AdType.Rewarded, PackAction, PackAction, PackAction),
            OnRewardAdClosed
        );
    }

    private void InitChest()
    {
        _getMoreTacticsPanel?.InitChestChancesPanel(_gameData.TruckTacticsGenData);
        // Repairs a missing chest or a level below 1, and keeps the XP if there was any.
        if (_chestSnapshot.Value is not { Level: >= 1 })
            _chestSnapshot.Save(new() { Level = 1, CurrentXp = _chestSnapshot.Value?.CurrentXp ?? 0 });
    }

    private void UpdateChestView() =>
        _getMoreTacticsPanel?.SetChestValues(
            ChestLevel,
            ChestMaxLevel,
            _chestSnapshot.Value.CurrentXp,
            GetChestChanceData(ChestLevel).XpForNextLevel
        );

    private bool CanPayForAPack() =>
        _coupons.TacticsCouponsAmount >= GetStickerPackRewardCost(SMALL_TACTICS_PACK_ID).Price
        || _coupons.TacticsCouponsAmount >= GetStickerPackRewardCost(LARGE_TACTICS_PACK_ID).Price;

    /// <summary>How many cards it holds; none when it is refused.</summary>
    private int BuyPack(string packId)
    {
        var (cards, price) = GetStickerPackRewardCost(packId);
        // The price test comes first, so an id that is no coupon pack (-1) never reaches the
        // spending call. A price of 0 passes.
        return price >= 0 && _coupons.TrySpendTacticsCoupons(PackAction, PackAction, "", price) ? cards : 0;
    }

    private void OpenPack(int cardCount, string source)
    {
        // Taken before any card is dealt, since the display needs the power the player had without
        // them.
        double previousPower = _race.GetPlayerPowerRating();
        // Counted before the legendary check, so the pack that reaches the target also brings the
        // card.
        AddToLegendaryCount(cardCount);
        string legendaryId = TryGetRandomLegendaryId();

        var entries = new List<TruckTactics?>();
        var newCards = new List<TruckTactics>();
        for (int i = 0; i < cardCount; i++)
            Deal(GenerateTacticsPackReward(), PackAction, source);
        // Deal puts this card into the entries as well, so a pack of 3 with a legendary one lists
        // 4.
        var legendary = legendaryId == "" ? null : Deal(legendaryId, "legendary", "free");

        UpdateInventory();
        UpdateChestView();
        _getMoreTacticsPanel?.DisplayTacticsPackRewards(
            entries,
            legendary,
            previousPower,
            GetTacticsPowerBonus(newCards)
        );

        TruckTactics? Deal(string id, string actionGroup, string actionBy)
        {
            var card =
                id == "" ? null : AddTacticsById(actionGroup, "reward", "", id, 1, actionBy, updateInventory: false);
            // A roll without a card still takes its place as null, but gives no chest XP.
            entries.Add(card);
            if (card is null)
                return null;
            // One copy after dealing means the card is new. A second copy in the same pack makes
            // the count 2, so the card is not listed twice.
            if (card.Count == 1)
                newCards.Add(card);
            AddChestXp(1, updateChestView: false);
            return card;
        }
    }

    /// <summary>
    /// Cards the player does not own yet qualify. Cards at their top level do not, unlike in the
    /// choice of the legendary card.
    /// </summary>
    private TruckTactics[] CandidatesOf(TruckTacticsGenChanceData tier) =>
        [
            .. _allItems.Values.Where(card =>
                !card.IsMaxLevel && card.Rarity == tier.TacticsRarity && card.Stars == tier.Stars
            ),
        ];
}
