/*
 * Runs a fixed list of subjects over one set of tables and returns what breaks the rules as a list
 * of Faults. Broken makes one instance and calls its subjects in array order; they share the
 * tables and the fault list, so the result keeps that order. A subject that throws one of four
 * expected exceptions adds a Fault of its own, and the next one still runs. The static helpers
 * judge sequences and texts, while the lookups read the tables anew at each call.
 */
using System.Globalization;

namespace DataTool.Check;

/// <summary>A row that breaks the game, and how.</summary>
public sealed record Fault(string Table, string Row, string Why)
{
    public override string ToString() => Table + " " + Row + (Row == "" ? "" : ": ") + Why;
}

/// <summary>What the tables must keep, or a player is stopped, cheated or bored. All faults are told at once.</summary>
public sealed partial class Rules
{
    private readonly Tables _t;
    private readonly List<Fault> _faults = [];

    private Rules(Tables tables) => _t = tables;

    public static IReadOnlyList<Fault> Broken(Tables tables)
    {
        var rules = new Rules(tables);
        Action[] subjects =
        [
            rules.Global,
            rules.Goods,
            rules.Buildings,
            rules.Cities,
            rules.Orders,
            rules.Cars,
            rules.Managers,
            rules.CardBoxes,
            rules.Garage,
            rules.Tactics,
            rules.Rivals,
            rules.RaceParts,
            rules.Tasks,
            rules.Pass,
            rules.Shop,
            rules.Delivery,
            rules.Talk,
            rules.Sounds,
        ];
        foreach (var subject in subjects)
        {
            // Each subject has its own try, so a missing row ends only that subject, and the
            // faults it had already added stay in the list. Exceptions outside the four kinds pass
            // on to the caller.
            try
            {
                subject();
            }
            catch (Exception missing)
                when (missing
                        is InvalidOperationException
                            or IndexOutOfRangeException
                            or NullReferenceException
                            or KeyNotFoundException
                )
            {
                rules.Must(
                    false,
                    subject.Method.Name,
                    "",
                    "a row is missing that others need; the rest of this subject is untested (" + missing.Message + ")"
                );
            }
        }
        return rules._faults;
    }

    private void Must(bool holds, string table, object row, string why)
    {
        if (!holds)
            _faults.Add(new(table, string.Create(CultureInfo.InvariantCulture, $"{row}"), why));
    }

    /// <summary>
    /// 1, 2, 3 passes; 1, 3 and 0, 1 fail. An empty sequence passes, so a table that must have rows
    /// needs a test of its own.
    /// </summary>
    private static bool CountsUp(IEnumerable<int> numbers) =>
        numbers.Select((number, i) => number == i + 1).All(right => right);

    /// <summary>
    /// Compares each value with the next: equal neighbours fail, and fewer than two values pass.
    /// </summary>
    private static bool Rises(IEnumerable<double> values) =>
        values.Zip(values.Skip(1)).All(pair => pair.First < pair.Second);

    private static bool NeverFalls(IEnumerable<double> values) =>
        values.Zip(values.Skip(1)).All(pair => pair.First <= pair.Second);

    private static bool AllDiffer<T>(IEnumerable<T> ids) => ids.Distinct().Count() == ids.Count();

    /// <summary>
    /// Equal counts plus equal sets mean that each wanted id is there once, in any order, as long
    /// as wanted itself holds no duplicates.
    /// </summary>
    private static bool Same<T>(IEnumerable<T> found, IEnumerable<T> wanted) =>
        found.Count() == wanted.Count() && found.ToHashSet().SetEquals(wanted);

    /// <summary>Quarters add up without a remainder in any order.</summary>
    private static bool AddUp(IEnumerable<float> chances) =>
        chances.Sum(chance => (double)chance) == 100
        && chances.All(chance => chance >= 0 && chance * 4 == MathF.Floor(chance * 4));

    /// <summary>
    /// Unreadable text becomes NaN, for which a comparison such as &gt; 0 is false, so it fails a
    /// range test without throwing.
    /// </summary>
    private static double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double value) ? value : double.NaN;

    /// <summary>
    /// The first row is the one before city 1, so seven rows make 6 the last city.
    /// </summary>
    private int LastCity => _t.PrestigeData.Length - 1;
    private IEnumerable<string> BuildingIds =>
        [.. _t.FieldData.Select(one => one.FieldId), .. _t.StationData.Select(station => station.StationId)];
    private IEnumerable<string> WorkManagers =>
        [
            .. _t.ManufacturerManagerData.Select(manager => manager.ManagerID),
            .. _t.TransportationManagerData.Select(manager => manager.ManagerID),
            .. _t.StorageManagerData.Select(manager => manager.ManagerID),
        ];

    private bool IsManager(string id) =>
        WorkManagers.Contains(id)
        || _t.SalesManagerData.Any(manager => manager.ManagerID == id)
        || _t.VipManagerData.Any(manager => manager.ManagerID == id);

    private bool IsCardBox(string id) => _t.LootboxData.Any(box => box.ID == id);

    private static bool IsGarageBox(string id) => Enum.GetNames<Enums.GarageLootboxType>().Contains(id);
}
