/*
 * Builds the seven days of tasks and the ten rewards that their points lead to. Day turns a short
 * list of kind, target and points into one row, and Icon picks the picture name from the kind.
 * Fill needs no other table, but its targets and rewards name buildings, boxes and managers by ids
 * that other tables define.
 */
namespace DataTool;

/// <summary>The pass of the first week.</summary>
internal static class PassTables
{
    public static void Fill(Tables t)
    {
        // The points of the days add up to 40, 40, 45, 45, 45, 50 and 55, so 320 in all. The
        // target is text for all kinds, and for Login it repeats the number of the day.
        t.NewbiePassTaskData =
        [
            Day(1, (TaskType.Login, "1", 5), (TaskType.AnyOrder, "3", 10), (TaskType.Build, "BaseLowStation1", 10), (TaskType.OpenLootbox, "FreeLootbox", 10), (TaskType.SpendHard, "5", 5)),
            Day(2, (TaskType.Login, "2", 5), (TaskType.AnyOrder, "6", 10), (TaskType.DoubleOrder, "2", 10), (TaskType.SpendTokens, "60", 10), (TaskType.LevelBaseField1Manager, "1", 5)),
            Day(3, (TaskType.Login, "3", 5), (TaskType.Prestige, "2", 15), (TaskType.VipOrder, "1", 10), (TaskType.Build, "BaseField3", 10), (TaskType.TotalManagers, "1", 5)),
            Day(4, (TaskType.Login, "4", 5), (TaskType.GarageOrder, "3", 10), (TaskType.SpendTruckParts, "15", 10), (TaskType.EquipRizozorCommon, "6", 10), (TaskType.WinBoss, "1", 10)),
            Day(5, (TaskType.Login, "5", 5), (TaskType.PitstopLevel, "3", 10), (TaskType.DerbyLevel, "5", 10), (TaskType.OpenLootbox, "WinSmall", 10), (TaskType.SpendTokens, "150", 10)),
            Day(6, (TaskType.Login, "6", 5), (TaskType.EquipRizozorRare, "3", 10), (TaskType.EquipGarageRare, "1", 10), (TaskType.AnyOrder, "15", 10), (TaskType.WinBoss, "3", 15)),
            Day(7, (TaskType.Login, "7", 10), (TaskType.Build, "BaseLowStation2", 10), (TaskType.AnyGarageLevel, "2", 10), (TaskType.SpendHard, "100", 15), (TaskType.LevelStorageManager, "1", 10)),
        ];
        // Thresholds are running totals, not steps. The last one, 280, leaves 40 of the 320 points
        // to spare, so a change to the points above has to be checked against it.
        t.NewbiePassRewards =
        [
            new() { Number = 1, Threshold = 15, Reward = "hard", RewardValue = 20 },
            new() { Number = 2, Threshold = 35, Reward = "FreeLootbox", RewardValue = 1 },
            new() { Number = 3, Threshold = 60, Reward = "truck", RewardValue = 10 },
            new() { Number = 4, Threshold = 90, Reward = "Time.Manager", RewardValue = 2 },
            new() { Number = 5, Threshold = 120, Reward = "hard", RewardValue = 40 },
            new() { Number = 6, Threshold = 155, Reward = "PremiumLootbox", RewardValue = 1 },
            new() { Number = 7, Threshold = 195, Reward = "truck", RewardValue = 25 },
            new() { Number = 8, Threshold = 235, Reward = "Crystal.Manager", RewardValue = 1 },
            new() { Number = 9, Threshold = 260, Reward = "epic_lounge03", RewardValue = 1 },
            new() { Number = 10, Threshold = 280, Reward = "legendary06", RewardValue = 1 },
        ];
    }

    /// <summary>
    /// MissionID is the position within the day and starts at 1 again each day, so moving a mission
    /// changes its id. The icon for manager levels depends on the order of the TaskType members:
    /// whatever lies from LevelTimeManager up to, but not including, TotalManagers gets it.
    /// </summary>
    private static NewbiePassTaskData Day(int day, params (TaskType Kind, string Target, int Points)[] missions) => new()
    {
        Day = day,
        Missions = [.. missions.Select((mission, i) => new NewbiePassMissions
        {
            MissionID = i + 1,
            Object = mission.Kind,
            Target = mission.Target,
            Reward = mission.Points,
            Icon = Icon(mission.Kind),
        })],
    };

    /// <summary>The first two take their picture from the target.</summary>
    private static string Icon(TaskType kind) => kind switch
    {
        TaskType.OpenLootbox => "lootbox",
        >= TaskType.LevelTimeManager and < TaskType.TotalManagers => "levelmanager",
        _ => kind.ToString().ToLowerInvariant(),
    };
}
