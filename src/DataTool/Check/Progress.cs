/*
 * Checks the line of player tasks city by city, then the missions and rewards of the newbie pass.
 * A task must be of a known kind, within reach in its city, and pay something that can be used
 * there. Within each city the tasks are sorted by TaskNumber, since several rules look at a task's
 * place or at the one before it. PassReward decides which reward ids of the pass count as real.
 */
using Game;

static partial class Test
{
    public static void Progress(Tables t)
    {
        // PrestigeData has one row more than there are cities to play, so the last row is not
        // counted as a city.
        int cities = t.PrestigeData.Length - 1; var all = t.PlayerTaskData;
        Must(Single(all.Select(x => x.TaskNumber)) && Enumerable.Range(0, 4).All(n => all.Any(x => x.TaskNumber == n && x.Prestige == 1)), "PlayerTaskData: numbers differ, city 1 has 0 to 3, lessons hang on them");
        var one = all.Where(x => x.Prestige == 1).OrderBy(x => x.TaskNumber).ToArray();
        Must(one.Take(2).All(x => x is { Main: "lvlup", Object: "BaseField1", Target: <= 10 }), "tasks 0 and 1: raise BaseField1 to 10 at most, the field lesson goes no further");
        // Needs at least three tasks in city 1. With fewer, the index throws and the caller
        // reports the rest of this group as untested.
        Must(one[2] is { Main: "buymachine", Object: "Water", Target: 1 }, "task 2: buy the water car, its lesson starts here");
        Must(one.Skip(4).Any(x => x.Main == "buystock"), "tasks of city 1: the order storage after task 3, whose claim brings the investor");
        // The limit itself is excluded: an UpgradeLevel of 10 would allow targets up to 9.
        int open = t.ManagersTransportTiersData[0].UpgradeLevel - 1;        // grades that need no manager
        foreach (int city in Enumerable.Range(1, cities))
        {
            var row = t.PrestigeData.First(p => p.LocationTier == city); var line = all.Where(x => x.Prestige == city).OrderBy(x => x.TaskNumber).ToArray();
            // An empty city is reported once and skipped, or the next rule would report it a
            // second time.
            Must(line.Length > 0, $"city {city}: no tasks"); if (line.Length == 0) continue;
            // Each city but the last needs exactly one prestige task, at the end of its line, with
            // the next city as target: in city 1 that is 2. In the last city there must be none,
            // because there is nowhere left to go.
            Must(city == cities ? line.All(x => x.Main != "prestige") : line.Count(x => x.Main == "prestige") == 1 && line[^1].Main == "prestige" && line[^1].Target == city + 1 && line[^1].RewardType == "currency", $"city {city}: the last task, and only it, leads to the next city and pays a currency; the last city has none");
            for (int i = 0; i < line.Length; i++)
            {
                var x = line[i]; string at = $"task {x.TaskNumber} {x.Main} {x.Object} {x.Target}";
                // A building counts from the city in which it opens onward, so a task may name one
                // from an earlier city but not from a later one.
                bool built = t.ProductionBuildings.Any(b => b.ID_factory == x.Object && b.Prestige <= city), car = OneOf(x.Object, "Field Delivery Station Water");
                // The kind decides what Object and Target mean, and an unknown kind fails. For
                // speedup the limit depends on the place in the line: i is zero-based, so the
                // first 16 tasks may ask for 24 at most and later ones for 49. Things of the race
                // need city 2, coupons city 3.
                Must(x.Target > 0 && x.Main switch
                {
                    "lvlup" => built && x.Target <= 4000, "speedup" => built && x.Target <= 24 + (i > 15 ? 25 : 0), "buyfactory" => built,
                    "buymachine" => car && x.Target <= t.MachinesPurchasedData.First(m => m.CarType == (x.Object switch { "Field" => CarType.Pickup, "Delivery" => CarType.Truck, "Station" => CarType.Jeep, _ => CarType.WaterCar })).LevelData.Length,
                    "driverup" => car && x.Target <= open, "buystock" or "unload" => t.POIData.Any(p => p.Id == x.Object), "submit" or "openLootbox" or "prestige" => true,
                    "collect" => x.TaskType == "mission" && t.ResourceData.Any(r => r.ResId == x.Object && r.ResSeq <= row.MaxResSeq), "gain" => OneOf(x.Object, "soft token truck"), "spend" => x.Object == "truck" && city > 1 || x.Object == "TacticsCoupons" && city > 2,
                    "kill" => city > 1 && x.Target <= t.TruckBossesData.Length, "derbyLevel" => city > 1 && x.Target <= t.PlayerTruckLvl.Last(l => l.PrestigeRequered <= city).Level,
                    "trainManagers" => Number(x.Object) is >= 1 and <= 10 && x.Target <= 10, "trainManager" => ManagerIds(t).Contains(x.Object) && x.Target <= 10, _ => false,
                }, at + ": unknown kind, or out of reach in city " + city);
                // The task right before has to pay the coupons: a target of 50 passes after a
                // reward of 50 but fails after 40. The test for i > 0 keeps the first task of a
                // city from looking before the start of the array.
                if (x.Main == "spend" && x.Object == "TacticsCoupons") Must(i > 0 && line[i - 1].RewardInfo == "TacticsCoupons" && line[i - 1].Reward >= x.Target, at + ": the task before must pay as many coupons, or the line stands still for days");
                // Truck parts and garage boxes count as useful from city 2, coupons from city 3,
                // as with the tasks that spend them.
                Must(x.Reward > 0 && x.RewardType switch
                {
                    "currency" => OneOf(x.RewardInfo, "soft hard truck token adtickets TacticsCoupons") && (x.RewardInfo != "truck" || city > 1) && (x.RewardInfo != "TacticsCoupons" || city > 2),
                    "managercards" => ManagerIds(t).Contains(x.RewardInfo), "lootboxmanagers" => CardBox(t, x.RewardInfo), "lootboxgarage" => GarageBox(x.RewardInfo) && city > 1, _ => false,
                }, at + ": its reward gives nothing, or nothing of use in city " + city);
            }
        }

        // the pass of the first week
        Must(Counts(t.NewbiePassTaskData.Select(d => d.Day)) && t.NewbiePassTaskData.Length == 7, "NewbiePassTaskData: days 1 to 7");
        foreach (var d in t.NewbiePassTaskData)
            foreach (var m in d.Missions)
            {
                // The kinds that need the race are listed by name, so a new one has to be added
                // here or the rule on day 3 passes it over.
                string at = $"pass day {d.Day} mission {m.MissionID} {m.Object}"; bool race = m.Object is TaskType.WinBoss or TaskType.EquipRizozorCommon or TaskType.EquipRizozorRare or TaskType.EquipRizozorEpic or TaskType.EquipRizozorLevelAll or TaskType.DerbyLevel or TaskType.PitstopLevel or TaskType.EquipGarageRare or TaskType.EquipGarageEpic or TaskType.AnyGarageLevel or TaskType.SpendTruckParts or TaskType.GarageOrder;
                Must(!race || d.Day >= 3, at + ": the race opens in city 2, not before day 3");
                // This compares the numeric order of the enum, so the position of LevelTimeManager
                // in TaskType matters: the kinds from there on must have the target 1.
                Must(m.Object < TaskType.LevelTimeManager || m.Target == "1", at + ": manager missions add up levels, only target 1 is honest");
                // Both comparisons work in two directions: the icon without the kind fails, and so
                // does the kind without the icon.
                Must(m.Icon.Contains("lootbox") == (m.Object == TaskType.OpenLootbox) && m.Icon.Contains("levelmanager") == (m.Object is >= TaskType.LevelTimeManager and < TaskType.TotalManagers), at + ": icon lootbox or levelmanager exactly for these kinds, their picture follows the target");
                // The target is a box id, a building id or a number depending on the kind. A
                // target that should be a number but isn't becomes NaN and fails the comparison.
                Must(m.Object switch { TaskType.OpenLootbox => CardBox(t, m.Target) || GarageBox(m.Target), TaskType.Build => t.ProductionBuildings.Any(b => b.ID_factory == m.Target), _ => Number(m.Target) >= 1 } && m.Reward > 0, at + ": target " + m.Target + " does not exist");
            }
        var track = t.NewbiePassRewards; int points = t.NewbiePassTaskData.Sum(d => d.Missions.Sum(m => m.Reward));
        Must(Counts(track.Select(r => r.Number)) && track.Length >= 6 && Rises(track.Select(r => (double)r.Threshold)), "NewbiePassRewards: 6 or more, numbers from 1, thresholds rise");
        // Thresholds are checked to rise just above, so if the points reach the last one they
        // reach the others too.
        Must(points >= track[^1].Threshold, $"NewbiePassRewards: the missions give {points} points, the last reward asks for {track[^1].Threshold}");
        foreach (var r in track) Must(PassReward(t, r.Reward), "NewbiePassRewards: " + r.Reward + " gives nothing");
    }

    /// <summary>
    /// Three currencies pass by name, the rest has to be found as a card box, a manager, a
    /// legendary tactics card, epic12 or the one garage item epic_lounge03. Other garage items and
    /// epic cards are refused.
    /// </summary>
    static bool PassReward(Tables t, string id) => id is "hard" or "truck" or "TacticsCoupons" || CardBox(t, id) || ManagerIds(t).Contains(id) || t.TruckTacticsData.Any(c => c.Id == id && (id.Contains("legendary") || id == "epic12")) || id == "epic_lounge03";
}
