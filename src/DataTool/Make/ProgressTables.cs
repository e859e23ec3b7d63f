/*
 * Builds the whole line of player tasks, city by city, and hands it to the tables. Fill runs its
 * calls of Task from top to bottom. Each call makes one record for the city that the local
 * variable city holds at that moment, and Number derives the task's number from its place among
 * that city's tasks. So the order of the calls is data in itself: moving a line changes the
 * numbers that saved games rely on. Beside the list, TaskLines keeps the source line of the call
 * behind each number.
 */
using System.Runtime.CompilerServices;

namespace DataTool;

/// <summary>The line of tasks of each city.</summary>
internal static class ProgressTables
{
    /// <summary>
    /// Saved games know a place in the line by its number. So the first ones of each city keep what they have, and those
    /// that come after them are numbered beyond all of these.
    /// </summary>
    private static readonly int[] FirstNumbers = [0, 37, 64, 92, 120, 139];
    /// <summary>
    /// Distance between the blocks of later numbers, one block for each city: city 2 counts on from
    /// 2000 plus the place, city 3 from 3000 plus the place. The blocks stay apart as long as no
    /// city has more than 1000 tasks.
    /// </summary>
    private const int LaterNumbers = 1000;

    /// <summary>
    /// Adds entries to t.TaskLines, which must exist before the call, but replaces t.PlayerTaskData
    /// as a whole at the end. Both local functions work on the shared variables tasks and city, so
    /// what a call of Task yields depends on everything that ran above it.
    /// </summary>
    public static void Fill(Tables t)
    {
        var tasks = new List<PlayerTaskData>();
        // Counts from 1, so a city's kept numbers start at FirstNumbers[city - 1] and end before
        // FirstNumbers[city]. That is why the array has one entry more than there are cities: 139
        // only closes the range of city 5. A sixth city needs a further entry, or the lookup in
        // Number throws.
        int city = 1;
        int Number()
        {
            // The task being made is not in the list yet, so the first one of a city finds 0 here.
            // Were it added before its number is asked for, every place would be one too high.
            int place = tasks.Count(task => task.Prestige == city);
            int number = FirstNumbers[city - 1] + place;
            // In city 2, place 26 gives 37 + 26 = 63, which is below 64 and stays. Place 27 would
            // give 64, the first number of city 3, so it becomes 1000 * 2 + 27 = 2027. The place
            // simply counts on, so the later block starts at 2027 and not at 2000.
            return number < FirstNumbers[city] ? number : LaterNumbers * city + place;
        }
        // Calls leave out line, and the compiler then fills in the line of the call itself. They
        // give info for cards, box and garage, where pay alone doesn't say which one is meant; for
        // a currency they leave it out.
        void Task(
            string main,
            string what,
            double target,
            string pay,
            double amount,
            string info = "",
            [CallerLineNumber] int line = 0
        )
        {
            // "soft", 60 without info becomes RewardType "currency" with RewardInfo "soft", while
            // "box", 1, "FreeLootbox" becomes "lootboxmanagers" with "FreeLootbox". A pay that the
            // switch doesn't list counts as a currency of that name, so a misspelt word raises no
            // error here.
            var task = new PlayerTaskData
            {
                TaskNumber = Number(),
                Object = what,
                Main = main,
                TaskType = main == "collect" ? "mission" : "simple",
                Target = target,
                Prestige = city,
                RewardType = pay switch
                {
                    "cards" => "managercards",
                    "box" => "lootboxmanagers",
                    "garage" => "lootboxgarage",
                    _ => "currency",
                },
                Reward = amount,
                RewardInfo = info == "" ? pay : info,
                Description = "",
            };
            tasks.Add(task);
            // Keyed by the task's number and not by its position in the list, because the two part
            // ways after the first cities: the first task of city 3 has number 64 but is the 82nd
            // in the list.
            t.TaskLines[$"{task.TaskNumber}"] = line;
        }

        // City 1. The lessons hang on the numbers 0 to 3 and on the trigger of the managers' lesson (GlobalTables.cs).
        Task("lvlup", "BaseField1", 5, "soft", 60);
        // Within a city the lvlup targets for one building climb from task to task, here 5, 10, 20
        // and 80 for BaseField1. Keep that order when changing targets, or a later task asks for
        // less than an earlier one did.
        Task("lvlup", "BaseField1", 10, "hard", 10);
        Task("buymachine", "Water", 1, "soft", 150);
        // This is number 3, the last of those that the lessons hang on. A line put in or taken out
        // above it would hand their numbers to other tasks.
        Task("buymachine", "Field", 2, "hard", 10);
        Task("buystock", "OrderStock", 1, "soft", 400);
        // submit, kill, prestige and derbyLevel name no object, so they pass an empty text and
        // only the target counts.
        Task("submit", "", 1, "token", 15);
        Task("buyfactory", "BaseField2", 1, "hard", 10);
        Task("buymachine", "Water", 2, "soft", 1500); // one can't water two fields
        // Here the object is itself a number written as text, apart from the target: "1" with 1
        // here, "1" with 4 and "2" with 3 further down. Swapping the two gives a different task.
        Task("trainManagers", "1", 1, "box", 1, "FreeLootbox");
        Task("buymachine", "Field", 3, "soft", 2000);
        Task("lvlup", "BaseField1", 20, "soft", 5000);
        Task("driverup", "Field", 4, "token", 15); // drivers earn a good part of what comes in, and nothing else tells it so early
        Task("speedup", "BaseField1", 10, "hard", 10);
        Task("lvlup", "BaseField2", 20, "token", 15);
        Task("submit", "", 3, "adtickets", 2);
        // Where a city has a buyfactory task, it stands above the first lvlup task for the same
        // building. Turned round, the line would ask for levels of a building before it asks to
        // buy it.
        Task("buyfactory", "BaseLowStation1", 1, "hard", 15);
        Task("driverup", "Delivery", 5, "token", 20);
        Task("lvlup", "BaseLowStation1", 10, "cards", 1, "BaseLowStation1.Manager");
        Task("lvlup", "BaseField2", 40, "cards", 3, "BaseField2.Manager");
        Task("buymachine", "Delivery", 2, "box", 1, "FreeLootbox");
        Task("driverup", "Station", 5, "soft", 100e3);
        Task("lvlup", "BaseLowStation1", 20, "token", 20);
        Task("unload", "OrderStock", 40, "hard", 10);
        Task("lvlup", "BaseField1", 80, "cards", 1, "Field.Manager"); // the fourth manager must not hang on luck
        Task("trainManagers", "1", 4, "hard", 20);
        Task("speedup", "BaseField2", 20, "soft", 500e3);
        Task("lvlup", "BaseLowStation1", 40, "box", 1, "FreeLootbox");
        Task("submit", "", 4, "hard", 15);
        Task("driverup", "Delivery", 10, "soft", 1.5e6);
        // The cards need not belong to the building that is raised: BaseField2 earns cards for
        // BaseLowStation1.Manager. So info has to be written out and can't be derived from the
        // object.
        Task("lvlup", "BaseField2", 70, "cards", 4, "BaseLowStation1.Manager");
        Task("trainManagers", "2", 3, "hard", 20);
        Task("lvlup", "BaseLowStation1", 50, "soft", 4e6);
        Task("driverup", "Field", 10, "token", 40);
        Task("lvlup", "BaseField2", 80, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation1", 60, "adtickets", 2);
        Task("gain", "soft", 8, "token", 50);
        // The target is one above the current city: 2 here, then 3, 4 and 5 at the end of the next
        // three. This is place 36 and fills the kept range of city 1 exactly; one more task here
        // would get number 1037.
        Task("prestige", "", 2, "hard", 50);

        // This assignment is all that starts a new city. Number then finds no tasks for it and
        // begins at FirstNumbers[1] = 37, and Prestige takes the new value. Moved up or down, it
        // would renumber tasks on both sides.
        city = 2;
        Task("buymachine", "Field", 2, "truck", 5); // one alone can't fetch what two fields grow
        Task("buymachine", "Water", 2, "token", 15);
        Task("lvlup", "BaseField1", 30, "soft", 20e3);
        Task("buymachine", "Field", 4, "token", 15);
        Task("buyfactory", "BaseLowStation1", 1, "token", 30);
        Task("spend", "truck", 8, "hard", 15);
        Task("lvlup", "BaseField1", 70, "soft", 1e6);
        Task("kill", "", 2, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseLowStation1", 30, "adtickets", 3);
        Task("buyfactory", "BaseField3", 1, "box", 1, "FreeLootbox");
        // Level 10 of a building that is new to the line pays cards of its own manager. The same
        // holds further down for BaseLowStation2, BaseLowStation3 and BaseField4, with 4, 6 and 8
        // cards.
        Task("lvlup", "BaseField3", 10, "cards", 4, "BaseField3.Manager");
        Task("driverup", "Station", 10, "soft", 20e6);
        Task("buymachine", "Delivery", 4, "token", 20);
        Task("lvlup", "BaseField3", 20, "garage", 1, "WinBig");
        Task("speedup", "BaseField3", 15, "soft", 50e6);
        Task("buymachine", "Water", 3, "truck", 8);
        Task("driverup", "Field", 10, "token", 30);
        Task("buyfactory", "BaseLowStation2", 1, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation2", 10, "cards", 4, "BaseLowStation2.Manager");
        Task("driverup", "Delivery", 10, "adtickets", 4);
        Task("buymachine", "Station", 3, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseLowStation2", 20, "hard", 20);
        Task("kill", "", 3, "truck", 10);
        Task("lvlup", "BaseField3", 40, "token", 30);
        Task("trainManagers", "2", 4, "garage", 1, "ShopSmall");
        Task("buymachine", "Field", 6, "soft", 300e6);
        Task("lvlup", "BaseLowStation2", 30, "box", 1, "FreeLootbox");
        // Place 27, the first in this city beyond the kept range. Its numbers run from 2027 here
        // to 2043 at the prestige task. A task put in between shifts all that follow it in this
        // city, but none in other cities.
        Task("speedup", "BaseLowStation2", 24, "token", 40);
        Task("lvlup", "BaseField3", 50, "hard", 25);
        Task("submit", "", 3, "truck", 10);
        Task("lvlup", "BaseField1", 120, "adtickets", 3);
        Task("lvlup", "BaseLowStation2", 40, "box", 1, "PremiumLootbox");
        // Targets of this kind go on rising from city to city: 9 here, then 14 and 16, 26 and 29,
        // and 36. Those for building levels drop back when a city begins.
        Task("derbyLevel", "", 9, "garage", 1, "WinBig");
        Task("lvlup", "BaseField3", 60, "token", 50);
        Task("submit", "", 4, "truck", 12);
        Task("lvlup", "BaseLowStation1", 90, "soft", 500e6);
        Task("lvlup", "BaseLowStation2", 50, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseLowStation1", 100, "soft", 2e9);
        Task("submit", "", 5, "hard", 20);
        Task("lvlup", "BaseField3", 80, "box", 1, "FreeLootbox");
        Task("submit", "", 5, "adtickets", 3);
        Task("lvlup", "BaseLowStation2", 60, "token", 50);
        Task("gain", "soft", 5, "truck", 12);
        Task("prestige", "", 3, "hard", 80);

        city = 3;
        Task("lvlup", "BaseField1", 30, "soft", 50e3);
        Task("driverup", "Field", 8, "truck", 8); // who only raises fields waits for his pickups
        Task("buyfactory", "BaseField3", 1, "TacticsCoupons", 50);
        // Asks for exactly the 50 coupons that the task just above pays, so the two belong
        // together and in this order.
        Task("spend", "TacticsCoupons", 50, "token", 80);
        Task("buymachine", "Field", 4, "soft", 5e6);
        Task("buymachine", "Water", 3, "garage", 1, "ShopSmall");
        Task("submit", "", 2, "garage", 1, "ShopSmall");
        Task("buymachine", "Delivery", 4, "adtickets", 4);
        Task("buyfactory", "BaseLowStation2", 1, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation2", 30, "token", 80);
        Task("lvlup", "BaseField3", 50, "hard", 15);
        Task("driverup", "Delivery", 10, "soft", 200e6);
        Task("submit", "", 3, "truck", 10);
        Task("lvlup", "BaseLowStation2", 50, "token", 100);
        Task("buymachine", "Station", 4, "soft", 1e9);
        Task("buyfactory", "BaseLowStation3", 1, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseLowStation3", 10, "cards", 6, "BaseLowStation3.Manager");
        Task("driverup", "Station", 10, "adtickets", 3);
        Task("lvlup", "BaseLowStation3", 20, "soft", 5e9);
        Task("spend", "truck", 12, "hard", 20);
        Task("derbyLevel", "", 14, "truck", 10);
        Task("lvlup", "BaseField3", 80, "token", 80);
        Task("submit", "", 3, "TacticsCoupons", 50);
        Task("lvlup", "BaseLowStation3", 30, "garage", 1, "ShopSmall");
        Task("trainManagers", "3", 3, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation2", 70, "soft", 20e9);
        Task("derbyLevel", "", 16, "token", 80);
        Task("buymachine", "Field", 7, "truck", 12);
        // Place 28 would be 64 + 28 = 92, the first number of city 4, so this task gets 3028.
        Task("lvlup", "BaseLowStation3", 40, "hard", 25);
        Task("submit", "", 5, "token", 80);
        Task("lvlup", "BaseField3", 90, "TacticsCoupons", 50);
        Task("lvlup", "BaseLowStation2", 80, "adtickets", 3);
        Task("lvlup", "BaseLowStation3", 50, "garage", 1, "ShopBig");
        Task("submit", "", 5, "truck", 12);
        Task("lvlup", "BaseField1", 160, "soft", 100e9);
        Task("kill", "", 5, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseField3", 100, "box", 1, "FreeLootbox");
        Task("spend", "truck", 12, "token", 100);
        Task("lvlup", "BaseLowStation2", 90, "truck", 12);
        Task("submit", "", 6, "hard", 25);
        Task("lvlup", "BaseLowStation3", 60, "box", 1, "SalesLootbox");
        Task("lvlup", "BaseField2", 150, "adtickets", 4);
        Task("lvlup", "BaseLowStation1", 130, "truck", 15);
        Task("submit", "", 6, "TacticsCoupons", 50);
        Task("lvlup", "BaseField3", 110, "token", 100);
        // The same currency is asked for and paid: 12 against 15, so the task gives back more than
        // its target.
        Task("spend", "truck", 12, "truck", 15);
        Task("lvlup", "BaseField1", 170, "soft", 200e9);
        Task("submit", "", 7, "hard", 30);
        Task("lvlup", "BaseLowStation3", 70, "garage", 1, "ShopSmall");
        Task("submit", "", 7, "token", 100);
        Task("lvlup", "BaseLowStation1", 140, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseField2", 160, "truck", 15);
        Task("submit", "", 7, "adtickets", 4);
        Task("lvlup", "BaseField1", 180, "soft", 400e9);
        Task("lvlup", "BaseLowStation2", 100, "token", 100);
        Task("submit", "", 7, "truck", 15);
        Task("lvlup", "BaseField3", 125, "garage", 1, "WinBig");
        Task("gain", "soft", 8, "TacticsCoupons", 100);
        Task("prestige", "", 4, "hard", 120);

        // The kept numbers 92 to 119 cover the first 28 tasks of this city; the rest run from 4028
        // to 4074.
        city = 4;
        Task("lvlup", "BaseField1", 50, "soft", 1e6);
        Task("lvlup", "BaseField3", 20, "soft", 10e6);
        Task("submit", "", 2, "truck", 10);
        Task("buymachine", "Field", 5, "token", 80);
        Task("spend", "truck", 20, "TacticsCoupons", 50);
        Task("buymachine", "Delivery", 5, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseLowStation2", 20, "adtickets", 5);
        Task("lvlup", "BaseField3", 60, "token", 100);
        Task("buyfactory", "BaseLowStation3", 1, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation3", 40, "soft", 10e9);
        Task("buymachine", "Station", 5, "truck", 15);
        Task("buymachine", "Water", 4, "token", 50);
        Task("lvlup", "BaseField3", 80, "truck", 15);
        Task("submit", "", 3, "hard", 20);
        Task("lvlup", "BaseField3", 100, "box", 1, "FreeLootbox");
        Task("buymachine", "Field", 7, "soft", 60e9);
        Task("buyfactory", "BaseField4", 1, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField4", 10, "cards", 8, "BaseField4.Manager");
        Task("lvlup", "BaseField4", 20, "hard", 25);
        Task("derbyLevel", "", 26, "TacticsCoupons", 50);
        Task("submit", "", 5, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseField4", 30, "token", 100);
        Task("kill", "", 6, "truck", 15);
        Task("lvlup", "BaseLowStation2", 90, "adtickets", 3);
        Task("lvlup", "BaseField4", 40, "TacticsCoupons", 50);
        Task("submit", "", 5, "token", 100);
        Task("lvlup", "BaseLowStation3", 70, "garage", 1, "ShopSmall");
        Task("trainManagers", "4", 4, "cards", 10, "Storage.Manager");
        Task("lvlup", "BaseField3", 120, "truck", 15);
        Task("spend", "truck", 15, "hard", 25);
        Task("lvlup", "BaseField4", 50, "soft", 1e12);
        Task("lvlup", "BaseLowStation2", 100, "adtickets", 4);
        Task("kill", "", 7, "garage", 1, "ShopSmall");
        Task("submit", "", 6, "TacticsCoupons", 100);
        // Matches the 100 coupons paid by the task just above; change both amounts together.
        Task("spend", "TacticsCoupons", 100, "token", 120);
        Task("lvlup", "BaseLowStation3", 80, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseField1", 180, "token", 120);
        Task("lvlup", "BaseLowStation2", 110, "hard", 30);
        Task("lvlup", "BaseField4", 60, "box", 1, "SalesLootbox");
        Task("submit", "", 6, "adtickets", 6);
        Task("lvlup", "BaseLowStation3", 90, "token", 150);
        Task("lvlup", "BaseField3", 130, "soft", 2e12);
        Task("spend", "truck", 15, "truck", 20);
        Task("lvlup", "BaseField2", 170, "TacticsCoupons", 50);
        Task("submit", "", 6, "garage", 1, "ShopBig");
        Task("lvlup", "BaseLowStation1", 150, "cards", 10, "BaseLowStation1.Manager");
        Task("lvlup", "BaseField4", 70, "box", 1, "PremiumLootbox");
        Task("submit", "", 6, "hard", 30);
        Task("lvlup", "BaseLowStation3", 100, "token", 150);
        Task("lvlup", "BaseField3", 140, "truck", 20);
        Task("spend", "truck", 15, "adtickets", 4);
        Task("lvlup", "BaseField1", 200, "soft", 4e12);
        Task("submit", "", 8, "box", 1, "SalesLootbox");
        Task("lvlup", "BaseLowStation2", 120, "hard", 30);
        Task("lvlup", "BaseField4", 80, "garage", 1, "ShopBig");
        Task("submit", "", 8, "truck", 20);
        Task("lvlup", "BaseLowStation1", 160, "TacticsCoupons", 50);
        Task("spend", "truck", 15, "token", 150);
        Task("lvlup", "BaseField2", 180, "box", 1, "FreeLootbox");
        Task("submit", "", 8, "adtickets", 4);
        Task("derbyLevel", "", 29, "box", 1, "PremiumLootbox");
        Task("submit", "", 8, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseField1", 210, "truck", 20);
        Task("spend", "truck", 15, "soft", 10e12);
        Task("lvlup", "BaseLowStation2", 130, "cards", 12, "BaseLowStation2.Manager");
        // Equal in every argument to an earlier task of this city, yet a task of its own: the
        // number comes from the place alone, so that one is 4059 and this one 4065.
        Task("submit", "", 8, "adtickets", 4);
        Task("lvlup", "BaseField3", 155, "hard", 30);
        Task("lvlup", "BaseLowStation1", 170, "truck", 20);
        Task("lvlup", "BaseField2", 190, "garage", 1, "ShopSmall");
        Task("submit", "", 8, "TacticsCoupons", 50);
        Task("lvlup", "BaseField2", 195, "token", 200);
        Task("lvlup", "BaseLowStation3", 110, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseField4", 90, "box", 1, "PremiumLootbox");
        Task("gain", "soft", 8, "TacticsCoupons", 100);
        Task("prestige", "", 5, "hard", 200);

        // The last city keeps only 19 numbers, 120 to 138, and goes on with 5019. It is also the
        // only one that doesn't end with a prestige task.
        city = 5;
        Task("lvlup", "BaseField1", 60, "soft", 20e6);
        Task("buymachine", "Field", 6, "truck", 15);
        Task("buymachine", "Water", 3, "TacticsCoupons", 100); // one alone would hold up all fields
        Task("buyfactory", "BaseLowStation3", 1, "adtickets", 4);
        Task("buymachine", "Delivery", 6, "token", 100);
        Task("buymachine", "Station", 6, "token", 100);
        Task("buyfactory", "BaseField4", 1, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField4", 30, "box", 1, "PremiumLootbox");
        Task("spend", "truck", 30, "hard", 30);
        Task("lvlup", "BaseLowStation2", 90, "soft", 500e9);
        Task("kill", "", 8, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField4", 50, "token", 150);
        Task("submit", "", 4, "truck", 20);
        Task("lvlup", "BaseLowStation3", 90, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseField4", 70, "TacticsCoupons", 100);
        Task("lvlup", "BaseLowStation2", 110, "hard", 30);
        Task("trainManagers", "5", 6, "box", 1, "PremiumLootbox");
        Task("submit", "", 5, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField3", 140, "adtickets", 4);
        Task("lvlup", "BaseField4", 80, "token", 200);
        Task("derbyLevel", "", 36, "truck", 30);
        Task("lvlup", "BaseLowStation3", 100, "soft", 10e12);
        Task("spend", "truck", 20, "TacticsCoupons", 150);
        Task("lvlup", "BaseLowStation2", 120, "box", 1, "SalesLootbox");
        Task("submit", "", 5, "hard", 40);
        Task("lvlup", "BaseField4", 90, "cards", 12, "BaseField4.Manager");
        Task("kill", "", 9, "garage", 1, "ShopEpic");
        Task("lvlup", "BaseLowStation3", 110, "truck", 30);
        Task("lvlup", "BaseField1", 200, "cards", 20, "BaseField1.Manager");
        Task("submit", "", 5, "adtickets", 6);
        Task("lvlup", "BaseField3", 150, "TacticsCoupons", 200);
        Task("spend", "TacticsCoupons", 200, "garage", 1, "ShopEpic");
        Task("lvlup", "BaseLowStation2", 130, "token", 200);
        Task("spend", "truck", 20, "hard", 40);
        Task("lvlup", "BaseField2", 190, "box", 1, "PremiumLootbox");
        Task("submit", "", 6, "truck", 30);
        Task("trainManagers", "6", 4, "box", 1, "SalesLootbox");
        Task("lvlup", "BaseLowStation1", 170, "cards", 12, "BaseField2.Manager");
        // Amounts are double because values such as 50e12 lie far beyond the range of int; whole
        // numbers of this size are still exact.
        Task("lvlup", "BaseField4", 100, "soft", 50e12);
        Task("submit", "", 6, "TacticsCoupons", 150);
        Task("lvlup", "BaseField3", 160, "adtickets", 6);
        Task("spend", "truck", 20, "token", 250);
        Task("lvlup", "BaseLowStation2", 140, "garage", 1, "ShopBig");
        Task("submit", "", 6, "hard", 60);
        Task("lvlup", "BaseLowStation3", 120, "box", 1, "SalesLootbox");
        Task("submit", "", 6, "cards", 12, "Field.Manager");
        Task("lvlup", "BaseField1", 220, "adtickets", 6);
        Task("lvlup", "BaseLowStation1", 180, "truck", 30);
        Task("spend", "truck", 20, "TacticsCoupons", 150);
        Task("submit", "", 6, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField2", 200, "cards", 12, "Station.Manager");
        Task("lvlup", "BaseLowStation3", 130, "box", 1, "PremiumLootbox");
        Task("submit", "", 6, "truck", 30);
        Task("lvlup", "BaseField4", 105, "TacticsCoupons", 200);
        Task("lvlup", "BaseLowStation2", 150, "cards", 15, "BaseLowStation2.Manager");
        Task("submit", "", 6, "hard", 60);
        Task("lvlup", "BaseField4", 110, "truck", 30);
        Task("lvlup", "BaseField1", 230, "adtickets", 6);
        Task("gain", "soft", 10, "garage", 1, "ShopEpic");
        // Copies the finished list, in the order of the calls, so a Task call below this line
        // would reach TaskLines but not the table.
        t.PlayerTaskData = [.. tasks];
    }
}
