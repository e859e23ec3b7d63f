/*
 * Computes the tables for vehicles: gear, driver training, purchase prices and the tiers that
 * transport managers open. Run turns a starting income, a starting cost and a number of jobs a
 * minute into one row per grade, and each of the four driver tables copies such rows into its own
 * row type. Nothing is read from other tables, so Fill can run at any point before its results are
 * used.
 */
namespace DataTool;

static class Cars
{
    const int Grades = 50;

    public static void Fill(Tables t)
    {
        MachineGearData Gear(string id, float speed, float speedUp, float hold, float holdUp) => new() { EntityID = id, LevelData = [new() { Part = "Gear", Start = speed, Upgrade = speedUp }, new() { Part = "Hold", Start = hold, Upgrade = holdUp }] };
        t.MachineGearData = [Gear("Field", 9, 0.1f, 4, 1), Gear("Delivery", 8, 0.1f, 5, 2), Gear("Station", 9, 0.1f, 4, 1), Gear("Water", 9, 0.1f, 4, 1)];

        // Income of a job and price of a grade grow by a fixed factor, faster up to grade 15.
        double Grow(double early, double late, int steps) => Math.Pow(early, Math.Min(steps, 14)) * Math.Pow(late, Math.Max(0, steps - 14));
        (float income, float cost, float min)[] Run(double income, double cost, double jobsAMinute) => [.. Enumerable.Range(1, Grades).Select(g =>
        {
            // Rounded before the income per minute is derived from it, so that both figures shown
            // for a grade agree.
            double i = Nice.Round(income * Grow(1.7, 1.45, g - 1), 3);
            // Grade 1 is free, and its price must not go through Grow, where g - 2 would be -1.
            // Prices lag one step behind income: for the field driver, before rounding, grade 2
            // costs 100 and grade 3 costs 100 * 2.1 = 210.
            return ((float)i, g == 1 ? 0f : (float)Nice.Round(cost * Grow(2.1, 2, g - 2)), (float)Nice.Round(i * jobsAMinute, 3));
        })];
        t.FieldDriverTrainingData = [.. Run(5, 100, 5).Select((r, i) => new FieldDriverTrainingData { Number = i + 1, FieldIncome = r.income, FieldCost = r.cost, FieldMin = r.min })];
        t.DeliveryFill(Run(4, 150, 6));
        t.StationDriverTrainingData = [.. Run(8, 400, 5).Select((r, i) => new StationDriverTrainingData { Number = i + 1, StationIncome = r.income, StationCost = r.cost, StationMin = r.min })];
        t.WaterDriverTrainingData = [.. Run(5, 100, 5).Select((r, i) => new WaterDriverTrainingData { Number = i + 1, WaterIncome = r.income, WaterCost = r.cost, WaterMin = r.min })];

        // The place in the list is the number of the car, so a price inserted in the middle
        // renumbers those after it. A leading 0 makes the first car free.
        MachinesPurchasedData Buy(CarType type, params double[] prices) => new() { CarType = type, LevelData = [.. prices.Select((p, i) => new MachinesCostLevelData { Number = i + 1, Cost = p })] };
        t.MachinesPurchasedData =
        [
            Buy(CarType.Pickup, 0, 300, 2500, 20e3, 160e3, 1.5e6, 20e6, 300e6),
            Buy(CarType.Truck, 0, 1500, 15e3, 150e3, 2e6, 30e6),
            Buy(CarType.Jeep, 0, 8000, 80e3, 1e6, 15e6, 200e6),
            Buy(CarType.WaterCar, 120, 3000, 60e3, 1.5e6),
        ];
        // Integer division lets the tier rise with every second city: the first row gives 1, 1, 2,
        // 2, 3, 3 and the last 8, 8, 9, 9, 10, 10. A ninth grade would run into the cap of 10.
        t.ManagersTransportTiersData = [.. new[] { 11, 16, 21, 26, 31, 36, 41, 46 }.Select((grade, i) => new ManagersTransportTiersData
        {
            UpgradeLevel = grade,
            LevelData = [.. Enum.GetValues<CarType>().Select(c => { int L(int city) => Math.Min(10, i + 1 + (city - 1) / 2); return new UpgradeTransportTiersData { CarType = c, Prestige01 = L(1), Prestige02 = L(2), Prestige03 = L(3), Prestige04 = L(4), Prestige05 = L(5), Prestige06 = L(6) }; })],
        })];
    }

    static void DeliveryFill(this Tables t, (float income, float cost, float min)[] rows) =>
        t.DeliverDriverTrainingData = [.. rows.Select((r, i) => new DeliverDriverTrainingData { Number = i + 1, DelIncome = r.income, DelCost = r.cost, DelMin = r.min })];
}
