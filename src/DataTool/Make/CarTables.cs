/*
 * Fills the car tables from a few starting numbers. Fill sets gear, driver training, purchase
 * prices and manager tiers on the given Tables, replacing what was there. Gear, Prices and
 * Managers each shape one record, while Training computes a whole table by growth factors and
 * leaves the row type to a callback. The fills don't depend on each other, so their order is free.
 */
namespace DataTool;

/// <summary>What cars can do, what they cost, and what their drivers earn.</summary>
internal static class CarTables
{
    /// <summary>
    /// The number of rows in each training table. The manager tiers go up to grade 46, so fewer
    /// grades would leave the last of them out of reach.
    /// </summary>
    private const int Grades = 50;

    public static void Fill(Tables t)
    {
        t.MachineGearData =
        [
            Gear("Field", speed: 12, load: 5, loadUp: 1),
            Gear("Delivery", speed: 9, load: 5, loadUp: 2),
            Gear("Station", speed: 9, load: 4, loadUp: 1),
            Gear("Water", speed: 14, load: 8, loadUp: 1),
        ];
        // The numbers are income of a job at grade 1, price of grade 2 and jobs a minute; the
        // callback only copies them into this table's field names.
        t.FieldDriverTrainingData = Training(4, 100, 5, row => new FieldDriverTrainingData { Number = row.Grade, FieldIncome = row.Income, FieldCost = row.Cost, FieldMin = row.PerMinute });
        t.DeliverDriverTrainingData = Training(2, 150, 6, row => new DeliverDriverTrainingData { Number = row.Grade, DelIncome = row.Income, DelCost = row.Cost, DelMin = row.PerMinute });
        t.StationDriverTrainingData = Training(4, 400, 5, row => new StationDriverTrainingData { Number = row.Grade, StationIncome = row.Income, StationCost = row.Cost, StationMin = row.PerMinute });
        t.WaterDriverTrainingData = Training(4, 100, 5, row => new WaterDriverTrainingData { Number = row.Grade, WaterIncome = row.Income, WaterCost = row.Cost, WaterMin = row.PerMinute });
        // Cars that a city brings along count as bought, so the first price is rarely paid.
        t.MachinesPurchasedData =
        [
            Prices(CarType.Pickup, 0, 300, 1000, 20e3, 160e3, 1.5e6, 20e6, 300e6),
            Prices(CarType.Truck, 0, 1500, 15e3, 150e3, 2e6, 30e6),
            Prices(CarType.Jeep, 0, 8000, 80e3, 1e6, 15e6, 200e6),
            Prices(CarType.WaterCar, 120, 800, 60e3, 1.5e6),
        ];
        // From these grades on a driver needs his manager, at level 1, 2, 3 ... and later cities ask for more.
        int[] grades = [11, 16, 21, 26, 31, 36, 41, 46];
        // Whole-number division adds one level for every two cities. At grade 46 (step 7) cities 1
        // to 6 ask for 8, 8, 9, 9, 10, 10; the cap of 10 keeps later changes from asking for more.
        t.ManagersTransportTiersData = [.. grades.Select((grade, step) => new ManagersTransportTiersData
        {
            UpgradeLevel = grade,
            LevelData = [.. Enum.GetValues<CarType>().Select(car => Managers(car, city => Math.Min(10, step + 1 + (city - 1) / 2)))],
        })];
    }

    /// <summary>
    /// Each speed upgrade is 0.1 for all cars; only the growth of the load differs.
    /// </summary>
    private static MachineGearData Gear(string id, float speed, float load, float loadUp) => new()
    {
        EntityID = id,
        LevelData = [new() { Part = "Gear", Start = speed, Upgrade = 0.1f }, new() { Part = "Hold", Start = load, Upgrade = loadUp }],
    };

    /// <summary>Income of a job and price of a grade grow by a fixed factor, faster up to grade 15.</summary>
    private static T[] Training<T>(double income, double cost, double jobsAMinute, Func<(int Grade, float Income, float Cost, float PerMinute), T> row)
    {
        // The first 14 steps use the early factor and the rest the late one: 16 steps give early
        // to the 14th times late squared.
        double Grow(double early, double late, int steps) => Math.Pow(early, Math.Min(steps, 14)) * Math.Pow(late, Math.Max(0, steps - 14));
        return [.. Enumerable.Range(1, Grades).Select(grade =>
        {
            // Price lags income by one step, as grade 1 is free and grade 2 costs the plain
            // starting price. Before rounding, field drivers earn 4, then 6.48, and pay 0, 100,
            // then 210. The test for grade 1 also keeps a negative step from being used.
            double earned = Nice.Round(income * Grow(1.62, 1.45, grade - 1), 3), price = grade == 1 ? 0 : Nice.Round(cost * Grow(2.1, 2, grade - 2));
            // Income a minute comes from the rounded income, so that it fits the number stored
            // beside it.
            return row((grade, (float)earned, (float)price, (float)Nice.Round(earned * jobsAMinute, 3)));
        })];
    }

    /// <summary>
    /// The position in the list is the number of the car, counted from 1, so inserting a price
    /// moves all later ones.
    /// </summary>
    private static MachinesPurchasedData Prices(CarType car, params double[] prices) =>
        new() { CarType = car, LevelData = [.. prices.Select((price, i) => new MachinesCostLevelData { Number = i + 1, Cost = price })] };

    /// <summary>
    /// Asks the given function once for each of six cities; a seventh would need a field of its
    /// own.
    /// </summary>
    private static UpgradeTransportTiersData Managers(CarType car, Func<int, int> level) => new()
    {
        CarType = car,
        Prestige01 = level(1),
        Prestige02 = level(2),
        Prestige03 = level(3),
        Prestige04 = level(4),
        Prestige05 = level(5),
        Prestige06 = level(6),
    };
}
