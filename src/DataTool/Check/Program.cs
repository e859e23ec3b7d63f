/*
 * Loads the tables once and runs the groups of checks on them one after another. Each finding goes
 * through Test.Must, which counts it and prints only what failed. The counters are static and
 * shared by the groups, so the totals and the exit code are read after the last group.
 */
using Game;

// Reads tables/ and names everything that would stop, cheat or bore a player. Ends with 1 when something breaks.
Tables t;
try { t = Tables.Load(Tables.Folder(args)); }
catch (Exception e) when (e is IOException or InvalidDataException) { Console.WriteLine(e.Message); return 1; }
// Each group has its own try, so a missing row ends only the rest of that group and counts as one
// broken check, while the next groups still run. Other kinds of exception are let through.
foreach (var (area, run) in new (string, Action<Tables>)[] { ("town", Test.Town), ("cars", Test.Cars), ("managers", Test.Managers), ("garage", Test.Garage), ("race", Test.Race), ("progress", Test.Progress), ("shop", Test.Shop) })
    try { run(t); }
    catch (Exception e) when (e is InvalidOperationException or IndexOutOfRangeException or NullReferenceException or KeyNotFoundException) { Test.Must(false, $"{area}: a row is missing that others need, the rest of this area is untested ({e.Message})"); }
Console.WriteLine($"{Test.Done} checks, {Test.Broken} broken");
return Test.Broken == 0 ? 0 : 1;

static partial class Test
{
    public static int Done, Broken;

    public static void Must(bool holds, string what) { Done++; if (!holds) { Broken++; Console.WriteLine(what); } }
    /// <summary>
    /// Compares with a running number: 1, 2, 3 passes, 1, 3 fails at the 3. An empty list passes,
    /// so a caller that needs rows must check that itself.
    /// </summary>
    static bool Counts(IEnumerable<int> numbers, int from = 1) { int n = from; return numbers.All(x => x == n++); }
    /// <summary>
    /// Pairs each value with the next, so 1, 2, 2 fails here but passes NeverFalls. Lists with
    /// fewer than two values pass both.
    /// </summary>
    static bool Rises(IEnumerable<double> values) => values.Zip(values.Skip(1)).All(p => p.First < p.Second);
    static bool NeverFalls(IEnumerable<double> values) => values.Zip(values.Skip(1)).All(p => p.First <= p.Second);
    static bool Single<T>(IEnumerable<T> ids) => ids.Distinct().Count() == ids.Count();
    /// <summary>
    /// Order doesn't matter. The counts are compared first because a set alone would let a, a, b
    /// pass for a, b.
    /// </summary>
    static bool Same<T>(IEnumerable<T> a, IEnumerable<T> b) => a.Count() == b.Count() && new HashSet<T>(a).SetEquals(b);
    /// <summary>
    /// Chances must be multiples of 0.25, which floating point holds exactly, so the sum can be
    /// compared with 100 without a tolerance. 33.25 and 66.75 pass, 33.3 fails because four times
    /// it is no whole number.
    /// </summary>
    static bool Hundred(IEnumerable<float> chances) => chances.Sum(c => (double)c) == 100 && chances.All(c => c >= 0 && c * 4 == MathF.Floor(c * 4));
    static bool OneOf(string x, string words) => words.Split(' ').Contains(x);
    /// <summary>
    /// Text that is no number becomes NaN, for which each comparison is false, so range checks fail
    /// without a case of their own.
    /// </summary>
    static double Number(string x) => double.TryParse(x, System.Globalization.CultureInfo.InvariantCulture, out double v) ? v : double.NaN;
    static bool CardBox(Tables t, string id) => t.LootboxData.Any(l => l.LootboxID.ToString() == id);
    static bool GarageBox(string id) => Enum.GetNames<Enums.GarageLootboxType>().Contains(id);
    static IEnumerable<string> ManagerIds(Tables t) => [.. t.ManufacturerManagerData.Select(m => m.ManagerID), .. t.TransportationManagerData.Select(m => m.ManagerID), .. t.StorageManagerData.Select(m => m.ManagerID), .. t.SalesManagerData.Select(m => m.ManagerID), .. t.VipManagerData.Select(m => m.ManagerID)];
}
