/*
 * Holds the rules for the line of player tasks and for the newbie pass, as part of a larger Rules
 * class. Tasks walks through each city in order of TaskNumber and asks CanBeDone whether a task is
 * within reach and Pays whether its reward is of use there. Pass checks days, missions and
 * rewards, with NeedsRace, EndsAtTheTop and IsPassReward sorting the special kinds. Findings go
 * through Must with the table, the row and a sentence that says what should hold. Both methods
 * read the tables from _t.
 */
namespace DataTool.Check;

public sealed partial class Rules
{
    private void Tasks()
    {
        const string Table = nameof(PlayerTaskData);
        Must(AllDiffer(_t.PlayerTaskData.Select(task => task.TaskNumber)), Table, "", "numbers differ");
        // Lessons hang on the first tasks.
        var first = _t.PlayerTaskData.Where(task => task.Prestige == 1).OrderBy(task => task.TaskNumber).ToArray();
        // Compares the first four numbers in one go, so a gap, another start or fewer than four
        // tasks fail alike.
        Must(
            first.Take(4).Select(task => task.TaskNumber).SequenceEqual([0, 1, 2, 3]),
            Table,
            "",
            "city 1 begins with 0 to 3"
        );
        foreach (var task in first.Take(2))
            Must(
                task is { Main: "lvlup", Object: "BaseField1", Target: <= 10 },
                Table,
                task.TaskNumber,
                "raises BaseField1 to 10 at most, since the field's lesson goes no further"
            );
        // Needs at least three tasks in city 1. With fewer, the index throws before the later
        // rules are reached.
        Must(
            first[2] is { Main: "buymachine", Object: "Water", Target: 1 },
            Table,
            2,
            "buys the water car, whose lesson starts here"
        );
        Must(
            first.Skip(4).Any(task => task.Main == "buystock"),
            Table,
            "",
            "city 1 asks for the order storage after task 3, whose reward brings the investor"
        );
        for (int city = 1; city <= LastCity; city++)
        {
            var line = _t
                .PlayerTaskData.Where(task => task.Prestige == city)
                .OrderBy(task => task.TaskNumber)
                .ToArray();
            // Must is only asked to note this. With no tasks the loop below doesn't run, and the
            // next city follows.
            Must(line.Length > 0, Table, "", $"city {city} has no tasks");
            for (int i = 0; i < line.Length; i++)
            {
                // Stays false throughout the last city, even for its final task, so the rule on
                // prestige below forbids such a task there altogether.
                bool last = i == line.Length - 1 && city < LastCity;
                Must(
                    CanBeDone(line[i], i),
                    Table,
                    line[i].TaskNumber,
                    $"{line[i].Main} {line[i].Object} {line[i].Target} is unknown or out of reach in city {city}"
                );
                Must(Pays(line[i]), Table, line[i].TaskNumber, $"its reward gives nothing of use in city {city}");
                // The equality works both ways: a prestige task in the middle of a line fails, and
                // so does a last task of another kind. Target and reward are looked at only for
                // the last task, which in city 2 must have the target 3.
                Must(
                    last == (line[i].Main == "prestige")
                        && (!last || line[i].Target == city + 1 && line[i].RewardType == "currency"),
                    Table,
                    line[i].TaskNumber,
                    "the last task of a city, and only that, leads to the next one and pays a currency"
                );
                // Coupons have to come from the task right before, so a target of 50 needs a
                // reward of at least 50 there. The test for i > 0 comes first because the first
                // task of a city has none before it.
                if (line[i] is { Main: "spend", Object: "TacticsCoupons" })
                    Must(
                        i > 0 && line[i - 1].RewardInfo == "TacticsCoupons" && line[i - 1].Reward >= line[i].Target,
                        Table,
                        line[i].TaskNumber,
                        "the task before must pay as many coupons, or the line stands still for days"
                    );
            }
        }
    }

    /// <summary>
    /// Tells whether a task can be fulfilled in its own city. The kind in Main decides how Object
    /// and Target are read, and unknown kinds, like targets of 0 or less, are refused. The place is
    /// the zero-based position in the city's line, not the TaskNumber.
    /// </summary>
    private bool CanBeDone(PlayerTaskData task, int place)
    {
        int city = task.Prestige;
        // Buildings of earlier cities count too, but not those that open later.
        bool built = _t.ProductionBuildings.Any(row => row.ID_factory == task.Object && row.Prestige <= city);
        // Null stands for a name that is no car, which the rules for buymachine and driverup test
        // before they look at the target.
        CarType? car = task.Object switch
        {
            "Field" => CarType.Pickup,
            "Delivery" => CarType.Truck,
            "Station" => CarType.Jeep,
            "Water" => CarType.WaterCar,
            _ => null,
        };
        // For speedup, places 0 to 15 allow a target of 24 and later ones 49. For driverup the
        // comparison is strict, since UpgradeLevel is the first level out of reach: with 10, a
        // target of 9 passes. Race kinds start in city 2 and coupons in city 3. A name that is no
        // number fails trainManagers because the pattern matches only 1 to 10.
        return task.Target > 0
            && task.Main switch
            {
                "lvlup" => built && task.Target <= 4000,
                "speedup" => built && task.Target <= (place > 15 ? 49 : 24), // more growth needs a manager, and his cards are luck
                "buyfactory" => built,
                "buymachine" => car is not null
                    && task.Target <= _t.MachinesPurchasedData.First(row => row.CarType == car).LevelData.Length,
                "driverup" => car is not null && task.Target < _t.ManagersTransportTiersData[0].UpgradeLevel,
                "buystock" or "unload" => _t.POIData.Any(row => row.Id == task.Object),
                "submit" or "openLootbox" or "prestige" => true,
                "collect" => task.TaskType == "mission"
                    && _t.ResourceData.Any(good =>
                        good.ResId == task.Object
                        && good.ResSeq <= _t.PrestigeData.First(row => row.LocationTier == city).MaxResSeq
                    ),
                "gain" => task.Object is "soft" or "token" or "truck",
                "spend" => task.Object == "truck" && city > 1 || task.Object == "TacticsCoupons" && city > 2,
                "kill" => city > 1 && task.Target <= _t.TruckBossesData.Length,
                "derbyLevel" => city > 1
                    && task.Target <= _t.PlayerTruckLvl.Last(level => level.PrestigeRequered <= city).Level,
                "trainManagers" => Number(task.Object) is >= 1 and <= 10 && task.Target <= 10,
                "trainManager" => IsManager(task.Object) && task.Target <= 10,
                _ => false,
            };
    }

    /// <summary>
    /// A reward must exist and be of use in the task's city: truck parts and garage boxes from city
    /// 2, coupons from city 3. These limits match those for spending in CanBeDone, so both should
    /// change together.
    /// </summary>
    private bool Pays(PlayerTaskData task) =>
        task.Reward > 0
        && task.RewardType switch
        {
            "currency" => task.RewardInfo is "soft" or "hard" or "token" or "adtickets"
                || task.RewardInfo == "truck" && task.Prestige > 1
                || task.RewardInfo == "TacticsCoupons" && task.Prestige > 2,
            "managercards" => IsManager(task.RewardInfo),
            "lootboxmanagers" => IsCardBox(task.RewardInfo),
            "lootboxgarage" => IsGarageBox(task.RewardInfo) && task.Prestige > 1,
            _ => false,
        };

    private void Pass()
    {
        const string Missions = nameof(NewbiePassTaskData),
            Rewards = nameof(NewbiePassRewards);
        // The length is tested as well because counting up from 1 would also hold for fewer or
        // more days.
        Must(
            _t.NewbiePassTaskData.Length == 7 && CountsUp(_t.NewbiePassTaskData.Select(day => day.Day)),
            Missions,
            "",
            "there are days 1 to 7"
        );
        foreach (var day in _t.NewbiePassTaskData)
        {
            foreach (var mission in day.Missions)
            {
                string row = $"{day.Day}, mission {mission.MissionID} {mission.Object}";
                // The range includes LevelTimeManager but stops before TotalManagers, and it rests
                // on the numeric order of TaskType. A kind inserted between them becomes a manager
                // mission.
                bool manager = mission.Object is >= TaskType.LevelTimeManager and < TaskType.TotalManagers;
                Must(
                    day.Day >= 3 || !NeedsRace(mission.Object),
                    Missions,
                    row,
                    "the race opens in city 2, not before day 3"
                );
                // Reaches further than the manager flag above: TotalManagers and the kinds after
                // it must have the target 1 as well.
                Must(
                    mission.Object < TaskType.LevelTimeManager || mission.Target == "1",
                    Missions,
                    row,
                    "adds up levels, so only the target 1 is honest"
                );
                // Each equality fails in both directions, for an icon on the wrong kind and for a
                // kind without its icon.
                Must(
                    mission.Icon.Contains("lootbox") == (mission.Object == TaskType.OpenLootbox)
                        && mission.Icon.Contains("levelmanager") == manager,
                    Missions,
                    row,
                    "the icons lootbox and levelmanager belong to missions whose picture follows the target"
                );
                // The same field holds a box, a building or a number, depending on the kind. Kinds
                // without a case of their own need a number of 1 or more.
                Must(
                    mission.Reward > 0
                        && mission.Object switch
                        {
                            TaskType.OpenLootbox => IsCardBox(mission.Target) || IsGarageBox(mission.Target),
                            TaskType.Build => BuildingIds.Contains(mission.Target),
                            _ => Number(mission.Target) >= 1,
                        },
                    Missions,
                    row,
                    "its target " + mission.Target + " doesn't exist"
                );
            }
        }
        Must(
            _t.NewbiePassRewards.Length >= 6
                && CountsUp(_t.NewbiePassRewards.Select(reward => reward.Number))
                && Rises(_t.NewbiePassRewards.Select(reward => (double)reward.Threshold)),
            Rewards,
            "",
            "there are six or more, numbers run from 1, thresholds rise"
        );
        // Counts only the points that each player can earn, leaving out missions that may become
        // impossible. If all missions gave 100 points and those left out 20, sure would be 80.
        int sure = _t.NewbiePassTaskData.Sum(day =>
            day.Missions.Where(mission => !EndsAtTheTop(mission)).Sum(mission => mission.Reward)
        );
        foreach (var reward in _t.NewbiePassRewards)
        {
            // Each threshold is compared on its own, so each reward out of reach is named. With 80
            // sure points, a threshold of 80 passes and one of 90 fails.
            Must(
                reward.Threshold <= sure,
                Rewards,
                reward.Number,
                $"asks for {reward.Threshold} points, but missions that everybody can do give only {sure}"
            );
            Must(IsPassReward(reward.Reward), Rewards, reward.Number, "nobody pays out " + reward.Reward);
        }
    }

    /// <summary>
    /// Nothing is left for managers' points once all managers are at their top, a truck of tempered parts has no rare
    /// ones, and the last rivals are beyond every truck.
    /// </summary>
    private static bool EndsAtTheTop(NewbiePassMissions mission) =>
        mission.Object is TaskType.SpendTokens or TaskType.EquipRizozorRare or TaskType.EquipRizozorEpic
        || mission.Target is "WinSmall" or "WinBig";

    /// <summary>
    /// The list is kept by hand. A new kind that needs the race must be added, or Pass would accept
    /// it on days 1 and 2.
    /// </summary>
    private static bool NeedsRace(TaskType kind) =>
        kind
            is TaskType.WinBoss
                or TaskType.DerbyLevel
                or TaskType.EquipRizozorCommon
                or TaskType.EquipRizozorRare
                or TaskType.EquipRizozorEpic
                or TaskType.EquipRizozorLevelAll
                or TaskType.PitstopLevel
                or TaskType.EquipGarageRare
                or TaskType.EquipGarageEpic
                or TaskType.AnyGarageLevel
                or TaskType.SpendTruckParts
                or TaskType.GarageOrder;

    /// <summary>
    /// The names in the first line pass as they stand, without a look into the tables. Other
    /// tactics cards are judged by their rarity and not by their id, so epic12 is the only epic
    /// card that passes.
    /// </summary>
    private bool IsPassReward(string id) =>
        id is "hard" or "truck" or "TacticsCoupons" or "epic_lounge03" or "epic12"
        || IsCardBox(id)
        || IsManager(id)
        || _t.TruckTacticsData.Any(card => card.Id == id && card.Rarity == Enums.TruckTacticsRarity.legendary);
}
