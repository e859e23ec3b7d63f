/*
 * Turns one reward entry into a balance change or cards, and returns the words by which the caller
 * shows and reports it. A caller tries GrantCurrency first and turns to GiveCards when that
 * returns null; SpecialOffer does so after it has sorted out the boxes.
 */
using Engine;

namespace Game;

/// <summary>Hands out what stands in the reward lists of offers.</summary>
public sealed class OfferRewards(IGetController controllers)
{
    public const string Cash = "cash";

    private readonly IHardCurrency _hard = controllers.Require<IHardCurrency>();
    private readonly ITruckPartsResourceCurrency _truckParts = controllers.Require<ITruckPartsResourceCurrency>();
    private readonly IManagerPointCurrency _managerPoints = controllers.Require<IManagerPointCurrency>();
    private readonly ICardInventory _cards = controllers.Require<ICardInventory>();

    /// <summary>
    /// Matches a part of the word in either case, so "BigLootbox" says "lootbox". GrantCurrency is
    /// stricter and compares the whole word exactly.
    /// </summary>
    public static bool Says(string rewardType, string part) =>
        rewardType.Contains(part, StringComparison.OrdinalIgnoreCase);

    /// <summary>How it is shown and reported; nothing if it is no currency.</summary>
    public (string Effect, string Report)? GrantCurrency(SpecialOfferStageContent reward, string name, string offerId)
    {
        int count = reward.RewardCount;
        // A "hard" reward of 50 is added to the balance and returns "hard" and "Hard50". Null
        // means that nothing was granted.
        switch (reward.RewardType)
        {
            case "hard":
                _hard.AddHardCurrency("offer", name, offerId, count, Cash);
                return ("hard", "Hard" + count);
            case "truck":
                _truckParts.AddTruckPartsCurrency("offer", name, offerId, count, Cash);
                return ("truckparts", "TruckParts" + count);
            case "managercoins":
                _managerPoints.AddManagerPointCurrency("offer", name, offerId, count, Cash);
                return ("managercoins", "CoinsManager" + count);
            default:
                return null;
        }
    }

    /// <summary>The word by which those cards are shown and reported.</summary>
    public string GiveCards(SpecialOfferStageContent reward)
    {
        // The type is used as the card id without a check, so currencies and boxes must be sorted
        // out before.
        _cards.CollectCards(reward.RewardType, reward.RewardCount);
        Log.Notice(reward.RewardType + " try give");
        return "managerCard#" + reward.RewardType;
    }
}
