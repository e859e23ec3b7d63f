/*
 * Writes the list of player tasks for five cities, in the order of the calls. The local function
 * Task adds one row and takes its number and city from two variables that it shares with Fill, so
 * both the order of the calls and the place where city changes decide what a row contains. Objects
 * and rewards name buildings, transport and managers by the ids of the production and manager
 * tables. Tasks often pay for what a later one asks, so moving a line can leave the player short.
 */
namespace DataTool;

/// <summary>The line of tasks of each city.</summary>
internal static class Progress
{
    public static void Fill(Tables t)
    {
        var tasks = new List<PlayerTaskData>();
        // The number counts on through all cities, from 0 to 138; only city is set anew. A task
        // put in the middle shifts the numbers of all that follow.
        int number = 0, city = 1;
        // The word in pay decides the reward type: cards, box and garage have their own, and any
        // other word counts as a currency. A currency needs no info, since RewardInfo then repeats
        // its name. For cards, box and garage the info has to name the manager or the box, or the
        // row would only say cards.
        void Task(string main, string what, double target, string pay, double amount, string info = "") => tasks.Add(new()
        {
            TaskNumber = number++,
            Object = what,
            Main = main,
            TaskType = main == "collect" ? "mission" : "simple",
            Target = target,
            Prestige = city,
            RewardType = pay switch { "cards" => "managercards", "box" => "lootboxmanagers", "garage" => "lootboxgarage", _ => "currency" },
            Reward = amount,
            RewardInfo = info == "" ? pay : info,
            Description = "",
        });

        // City 1. The lessons hang on the numbers 0 to 3 and on the trigger of the managers' lesson (Global.cs).
        Task("lvlup", "BaseField1", 5, "soft", 60);
        Task("lvlup", "BaseField1", 10, "hard", 10);
        Task("buymachine", "Water", 1, "soft", 150);
        Task("lvlup", "BaseField1", 12, "hard", 10);
        // The 400 paid here is just the price of BaseField2, which the task after next wants
        // bought.
        Task("buystock", "OrderStock", 1, "soft", 400);
        Task("submit", "", 1, "token", 15);
        Task("buyfactory", "BaseField2", 1, "hard", 10);
        Task("lvlup", "BaseField1", 30, "soft", 1500);
        // For trainManagers the object is the level and the target the count of managers. The
        // manager of BaseField1 needs no points for its first level.
        Task("trainManagers", "1", 1, "box", 1, "FreeLootbox");
        Task("buymachine", "Field", 3, "token", 15);
        Task("speedup", "BaseField1", 10, "soft", 8000);
        Task("lvlup", "BaseField2", 25, "hard", 10);
        Task("submit", "", 2, "adtickets", 2);
        Task("buyfactory", "BaseLowStation1", 1, "hard", 15);
        Task("driverup", "Field", 5, "token", 20);
        // Three cards cover the first two levels of this manager, which cost 1 and 2.
        Task("lvlup", "BaseField2", 50, "cards", 3, "BaseField2.Manager");
        Task("lvlup", "BaseLowStation1", 25, "cards", 1, "BaseLowStation1.Manager");
        Task("buymachine", "Delivery", 2, "box", 1, "FreeLootbox");
        Task("unload", "OrderStock", 40, "token", 25);
        Task("lvlup", "BaseField1", 100, "cards", 1, "Field.Manager"); // the fourth manager must not hang on luck
        // Cards for three managers have been given by name up to here: BaseField2, BaseLowStation1
        // and Field. The boxes add to these.
        Task("trainManagers", "1", 4, "hard", 20);
        Task("speedup", "BaseField2", 20, "soft", 600e3);
        Task("lvlup", "BaseLowStation1", 75, "box", 1, "FreeLootbox");
        Task("submit", "", 4, "hard", 15);
        Task("driverup", "Delivery", 10, "soft", 1.5e6);
        Task("buymachine", "Water", 4, "token", 40);
        // With the single card from before this makes 5, enough for levels 1 and 2, which the next
        // task asks of three managers.
        Task("lvlup", "BaseField2", 100, "cards", 4, "BaseLowStation1.Manager");
        Task("trainManagers", "2", 3, "hard", 20);
        Task("speedup", "BaseField1", 35, "adtickets", 2);
        Task("lvlup", "BaseLowStation1", 100, "soft", 4e6);
        Task("submit", "", 4, "box", 1, "FreeLootbox");
        Task("driverup", "Field", 10, "token", 40);
        Task("lvlup", "BaseField2", 125, "hard", 20);
        Task("speedup", "BaseLowStation1", 22, "soft", 8e6);
        Task("lvlup", "BaseLowStation1", 115, "box", 1, "FreeLootbox");
        Task("gain", "soft", 6, "token", 50);
        // The target is the number of the next city. Each city but the last closes with such a
        // task, here number 36.
        Task("prestige", "", 2, "hard", 50);

        // Must stand before the calls, as Task reads city at the moment it adds a row. Buildings
        // known from city 1 are asked for again, and from lower levels.
        city = 2;
        Task("lvlup", "BaseField1", 50, "soft", 50e3);
        // These 5 parts and the 6 in the row of city 2 in Production make 11, so the 8 that are to
        // be spent two tasks on can be there.
        Task("submit", "", 2, "truck", 5);
        Task("buyfactory", "BaseLowStation1", 1, "token", 30);
        Task("spend", "truck", 8, "hard", 15);
        // The targets of the kill tasks rise by one each time and do not start over with a city: 2
        // and 3 here, 4 to 6 in city 3, up to 12 in city 5.
        Task("kill", "", 2, "garage", 1, "WinBig");
        Task("lvlup", "BaseField1", 100, "soft", 2e6);
        Task("buyfactory", "BaseField3", 1, "box", 1, "FreeLootbox");
        Task("buymachine", "Field", 5, "adtickets", 3);
        Task("lvlup", "BaseField3", 50, "cards", 4, "BaseField3.Manager");
        Task("submit", "", 3, "truck", 8);
        Task("speedup", "BaseField3", 15, "soft", 100e6);
        // Derby tasks begin in this city because its PrestigeData row unlocks the derby.
        Task("derbyLevel", "", 5, "truck", 8);
        Task("lvlup", "BaseField3", 100, "hard", 15);
        Task("buyfactory", "BaseLowStation2", 1, "box", 1, "FreeLootbox");
        Task("driverup", "Delivery", 10, "adtickets", 4);
        Task("lvlup", "BaseLowStation2", 50, "cards", 4, "BaseLowStation2.Manager");
        Task("kill", "", 3, "truck", 10);
        Task("buymachine", "Station", 3, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseLowStation2", 100, "hard", 20);
        Task("trainManagers", "2", 4, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseField3", 150, "soft", 3e9);
        Task("submit", "", 6, "truck", 10);
        Task("speedup", "BaseLowStation2", 24, "token", 60);
        Task("lvlup", "BaseLowStation2", 125, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseField3", 175, "hard", 25);
        Task("gain", "soft", 8, "truck", 12);
        Task("prestige", "", 3, "hard", 80);

        city = 3;
        Task("lvlup", "BaseField2", 50, "soft", 500e3);
        Task("submit", "", 2, "truck", 8);
        // Production unlocks tactics with city 3, and no earlier task pays these coupons. The next
        // task wants just these 50 spent, so the two belong together in this order.
        Task("buyfactory", "BaseField3", 1, "TacticsCoupons", 50);
        Task("spend", "TacticsCoupons", 50, "token", 50);
        Task("lvlup", "BaseField3", 75, "soft", 100e6);
        Task("buyfactory", "BaseLowStation2", 1, "box", 1, "FreeLootbox");
        Task("kill", "", 4, "garage", 1, "WinBig");
        Task("buymachine", "Delivery", 3, "box", 1, "PremiumLootbox");
        Task("lvlup", "BaseLowStation2", 100, "hard", 15);
        Task("derbyLevel", "", 14, "truck", 10);
        Task("speedup", "BaseLowStation2", 24, "adtickets", 4);
        Task("submit", "", 6, "TacticsCoupons", 50);
        Task("buyfactory", "BaseLowStation3", 1, "box", 1, "PremiumLootbox");
        // Six cards cover levels 1 and 2 and leave 3 of the 4 that level 3 costs.
        Task("lvlup", "BaseLowStation3", 50, "cards", 6, "BaseLowStation3.Manager");
        Task("buymachine", "Station", 4, "adtickets", 3);
        // The word any takes the place of a box id.
        Task("openLootbox", "any", 2, "hard", 20);
        Task("lvlup", "BaseLowStation3", 100, "soft", 10e9);
        Task("kill", "", 5, "garage", 1, "ShopSmall");
        Task("trainManagers", "3", 3, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation2", 200, "TacticsCoupons", 50);
        Task("speedup", "BaseLowStation3", 24, "token", 80);
        Task("lvlup", "BaseLowStation3", 150, "hard", 25);
        Task("submit", "", 12, "truck", 12);
        Task("kill", "", 6, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseField3", 225, "soft", 200e9);
        // The pool of this box holds only sales managers, whose AccessTier is 3 at most, the
        // number of this city.
        Task("lvlup", "BaseLowStation3", 200, "box", 1, "SalesLootbox");
        Task("gain", "soft", 12, "TacticsCoupons", 100);
        Task("prestige", "", 4, "hard", 120);

        city = 4;
        Task("lvlup", "BaseField3", 75, "soft", 500e6);
        Task("submit", "", 3, "truck", 10);
        Task("buyfactory", "BaseLowStation2", 1, "token", 60);
        Task("spend", "truck", 20, "TacticsCoupons", 50);
        Task("buyfactory", "BaseLowStation3", 1, "box", 1, "FreeLootbox");
        Task("lvlup", "BaseLowStation3", 100, "adtickets", 3);
        Task("openLootbox", "any", 3, "token", 80);
        Task("buymachine", "Field", 6, "adtickets", 5);
        Task("lvlup", "BaseLowStation3", 150, "soft", 200e9);
        // BaseField4 joins in city 4 by its Prestige value, so no earlier city may ask for it.
        Task("buyfactory", "BaseField4", 1, "garage", 1, "ShopBig");
        // Eight cards pay for three levels, 1 + 2 + 4 = 7, with one left over.
        Task("lvlup", "BaseField4", 50, "cards", 8, "BaseField4.Manager");
        Task("kill", "", 7, "truck", 15);
        Task("derbyLevel", "", 26, "TacticsCoupons", 50);
        Task("lvlup", "BaseField4", 100, "hard", 25);
        Task("submit", "", 15, "box", 1, "PremiumLootbox");
        Task("speedup", "BaseField4", 24, "soft", 2e12);
        Task("trainManagers", "4", 4, "token", 120);
        Task("lvlup", "BaseLowStation3", 225, "TacticsCoupons", 100);
        Task("kill", "", 8, "garage", 1, "ShopSmall");
        Task("lvlup", "BaseField4", 200, "TacticsCoupons", 100);
        Task("spend", "TacticsCoupons", 100, "hard", 30);
        Task("lvlup", "BaseLowStation2", 275, "box", 1, "SalesLootbox");
        Task("submit", "", 30, "adtickets", 6);
        Task("lvlup", "BaseLowStation3", 250, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField4", 230, "box", 1, "PremiumLootbox");
        Task("kill", "", 9, "hard", 40);
        Task("gain", "soft", 20, "TacticsCoupons", 100);
        Task("prestige", "", 5, "hard", 200);

        // The last city brings no new building and has no prestige task at its end, as there is no
        // sixth city to name as a target.
        city = 5;
        Task("buyfactory", "BaseLowStation3", 1, "truck", 15);
        Task("submit", "", 6, "TacticsCoupons", 100);
        Task("buyfactory", "BaseField4", 1, "token", 100);
        Task("lvlup", "BaseField4", 100, "box", 1, "PremiumLootbox");
        Task("spend", "truck", 60, "hard", 30);
        Task("kill", "", 10, "garage", 1, "ShopBig");
        Task("lvlup", "BaseField4", 200, "box", 1, "PremiumLootbox");
        // Level 5 takes 22 cards and 200 points in all for an ordinary building's manager, and six
        // managers are asked for.
        Task("trainManagers", "5", 6, "token", 200);
        Task("derbyLevel", "", 45, "truck", 30);
        Task("lvlup", "BaseLowStation3", 275, "adtickets", 4);
        Task("openLootbox", "any", 3, "TacticsCoupons", 150);
        Task("kill", "", 11, "garage", 1, "ShopEpic");
        Task("lvlup", "BaseField4", 275, "cards", 20, "BaseField1.Manager");
        // Pays the 200 coupons that the next task wants spent.
        Task("trainManagers", "6", 4, "TacticsCoupons", 200);
        Task("spend", "TacticsCoupons", 200, "garage", 1, "ShopEpic");
        Task("submit", "", 100, "token", 200);
        // With the 3 cards from city 1 the tasks give this manager 15 by name, and four levels
        // cost 13.
        Task("derbyLevel", "", 55, "cards", 12, "BaseField2.Manager");
        Task("trainManagers", "7", 2, "hard", 120);
        Task("kill", "", 12, "garage", 1, "ShopEpic");
        // Numbers start at 0 and rows stay in call order, so TaskNumber is also the index in the
        // table.
        t.PlayerTaskData = [.. tasks];
    }
}
