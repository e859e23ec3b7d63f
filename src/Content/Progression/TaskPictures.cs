/*
 * Supplies the sprites for player tasks from two tables, one keyed by the kind of task and one by
 * the currency it pays. Add registers Rewards as the factory for the reward sprites under
 * PlayerTasksController.DirNameForSprites, and RewardOf requires that same entry, so Add has to
 * run before RewardOf. Icons needs no such entry, for it builds a new holder from the first table
 * on each call. Both ways find their pictures through Icon, which looks below "Icons/".
 */
using Engine;
using Game;

namespace Content;

/// <summary>The icons of the kinds of tasks, and of what they pay.</summary>
internal static class TaskPictures
{
    /// <summary>
    /// The kind is the key and the icon is not: "managers" serves two kinds, so no kind can be told
    /// from its icon.
    /// </summary>
    private static readonly (string Kind, string Icon)[] Kinds =
    [
        (PlayerTaskFactory.LevelUpEntity, "income"),
        (PlayerTaskFactory.SpeedUpEntity, "speed"),
        (PlayerTaskFactory.CollectResource, "wheat"),
        (PlayerTaskFactory.PurchaseFactory, "buildings"),
        (PlayerTaskFactory.PurchaseCar, "cars"),
        (PlayerTaskFactory.PurchaseStorage, "OrderStock"),
        (PlayerTaskFactory.UpgradeDriver, "steer"),
        (PlayerTaskFactory.CompleteOrder, "orders"),
        (PlayerTaskFactory.GainCurrency, "coins"),
        (PlayerTaskFactory.SpendCurrency, "antisteal"),
        (PlayerTaskFactory.Unload, "load"),
        (PlayerTaskFactory.Prestige, "town"),
        (PlayerTaskFactory.KillBoss, "derby"),
        (PlayerTaskFactory.TrainManagers, "managers"),
        (PlayerTaskFactory.TrainSingleManager, "managers"),
        (PlayerTaskFactory.OpenLootboxes, "FreeLootbox"),
        (PlayerTaskFactory.GetDerbyLevel, "star"),
    ];

    private static readonly (string Id, string Icon)[] Money =
    [
        (PlayerTaskRewards.SOFT_REWARD_ID, "coins"),
        (PlayerTaskRewards.HARD_REWARD_ID, "crystals"),
        (PlayerTaskRewards.TRUCK_REWARD_ID, "bolts"),
        (PlayerTaskRewards.TOKEN_REWARD_ID, "coffee"),
        (PlayerTaskRewards.ADTICKETS_REWARD_ID, "tickets"),
        (PlayerTaskRewards.TACTICS_COUPONS_REWARD_ID, "coupons"),
    ];

    public static void Add() => Assets.Add(PlayerTasksController.DirNameForSprites, Rewards);

    public static SpriteHolderbyId Icons() => new(Kinds.Select(one => new SpriteByIdHolder(one.Kind, Icon(one.Icon))));

    public static PlayerTasksRewardSprites? RewardOf(PlayerTask task) =>
        Assets
            .Require<PlayerTasksSpriteHolder>(PlayerTasksController.DirNameForSprites)
            .GetRewardSprites(task.RewardType, task.RewardInfo);

    /// <summary>
    /// A lootbox uses the name of its enum member both as id and as icon. A new member of either
    /// enum therefore needs an asset of exactly that name below "Icons/", or Icon asks for one that
    /// is not there.
    /// </summary>
    private static PlayerTasksSpriteHolder Rewards() =>
        new([
            .. Money.Select(one => new PlayerTasksRewardSprites(PlayerTaskRewardType.currency, one.Id, Icon(one.Icon))),
            .. Enum.GetNames<LootboxesType>()
                .Select(box => new PlayerTasksRewardSprites(PlayerTaskRewardType.lootboxmanagers, box, Icon(box))),
            .. Enum.GetNames<Enums.GarageLootboxType>()
                .Select(box => new PlayerTasksRewardSprites(PlayerTaskRewardType.lootboxgarage, box, Icon(box))),
            new(PlayerTaskRewardType.managercards, "", Icon("cards")),
            new(PlayerTaskRewardType.prestige, "", Icon("town")),
        ]);

    private static Sprite Icon(string name) => Assets.Require<Sprite>("Icons/" + name);
}
