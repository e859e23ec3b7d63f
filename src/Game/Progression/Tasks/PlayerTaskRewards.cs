/*
 * Pays a task's reward and starts the matching effect where there is one. Pay chooses by the
 * task's RewardType between currency, manager cards and the two kinds of lootbox, and hands
 * currency on to PayCurrency, which chooses by RewardInfo. The task's number goes along with most
 * payments. A type or currency without a case pays nothing and throws nothing.
 */
using System.Globalization;

namespace Game;

/// <summary>Pays what a task is worth, and shows it.</summary>
public sealed class PlayerTaskRewards(IGetController controllers, RewardEffectBase? effect)
{
    public const string SOFT_REWARD_ID = "soft";
    public const string HARD_REWARD_ID = "hard";
    public const string TRUCK_REWARD_ID = "truck";
    public const string TOKEN_REWARD_ID = "token";
    public const string ADTICKETS_REWARD_ID = "adtickets";
    public const string TACTICS_COUPONS_REWARD_ID = "TacticsCoupons";

    private const string Source = "achievements";
    private const string Free = "free";

    /// <summary>
    /// Neither checks the task's state nor remembers what was paid, so a second call pays again.
    /// ClaimTask in PlayerTasksController calls it once for each claim.
    /// </summary>
    public void Pay(PlayerTask task)
    {
        string number = task.Number.ToString(CultureInfo.InvariantCulture);
        switch (task.RewardType)
        {
            case PlayerTaskRewardType.currency:
                PayCurrency(task.RewardInfo, task.Reward, number);
                break;
            case PlayerTaskRewardType.managercards:
                effect?.EnableRewardEffect(task.Reward, "managerCard#" + task.RewardInfo);
                // The cast drops the fraction: a reward of 2.9 gives 2 cards, while the effect
                // gets the full amount.
                Get<ICardInventory>().CollectCards(task.RewardInfo, (int)task.Reward);
                break;
            case PlayerTaskRewardType.lootboxmanagers:
                Get<ILootboxes>().Open(task.RewardInfo, LootboxActionBy.free);
                Get<IAnalyticsController>().OnLootboxAction(Source, Source, number, task.RewardInfo, Free, 1);
                break;
            // RewardInfo has to parse as a GarageLootboxType; otherwise the guard fails, no other
            // case matches and nothing is opened.
            case PlayerTaskRewardType.lootboxgarage
                when Enum.TryParse<Enums.GarageLootboxType>(task.RewardInfo, out var box):
                Get<IGarageLootboxes>()
                    .OpenGarageItemsLootbox(Source, Source, number, box, LootboxActionBy.free, Free, 1, null);
                break;
        }
    }

    private void PayCurrency(string currency, double amount, string number)
    {
        // Soft currency is paid as the full double and the others as this whole part, so 12.7 pays
        // 12.7 soft but 12 of any other. Rewards in those have to stay within the range of int.
        int whole = (int)amount;
        switch (currency)
        {
            case SOFT_REWARD_ID:
                Get<ISoftCurrency>().AddSoft(amount);
                effect?.EnableRewardEffect(amount, RewardType.Soft);
                break;
            case HARD_REWARD_ID:
                effect?.EnableRewardEffect(amount, RewardType.Hard);
                Get<IHardCurrency>().AddHardCurrency(Source, Source, number, whole, Free);
                break;
            case TRUCK_REWARD_ID:
                effect?.EnableRewardEffect(amount, RewardType.TruckParts);
                Get<ITruckPartsResourceCurrency>().AddTruckPartsCurrency(Source, Source, number, whole, Free);
                break;
            case TOKEN_REWARD_ID:
                effect?.EnableRewardEffect(amount, RewardType.ManagerCoins);
                Get<IManagerPointCurrency>().AddManagerPointCurrency(Source, Source, number, whole, Free);
                break;
            case ADTICKETS_REWARD_ID:
                effect?.EnableRewardEffect(amount, RewardType.AdSkipTicket);
                Get<IAdSkipTickets>().AddTickets("", "", Source, whole, Free);
                break;
            case TACTICS_COUPONS_REWARD_ID:
                Get<ITacticsCouponsCurrency>().AddTacticsCoupons(Source, Source, number, whole, Free);
                effect?.EnableRewardEffect(amount, nameof(CurrencyTypes.TacticsCoupons));
                break;
        }
    }

    /// <summary>
    /// Looked up at the time of payment, so a reward needs only the controllers of its own kind.
    /// </summary>
    private T Get<T>()
        where T : class => controllers.Require<T>();
}
