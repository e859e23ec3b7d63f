/*
 * Fills the statistics panel: the player's totals and a row for each production line. Init makes
 * the rows and keeps them by ID so that UpdateLines can find them later; rows from AddBlockedLine
 * are not kept, so UpdateLines passes them by. Each total comes in through its own method and is
 * written to its label there, save for income and offline time: these are kept in fields, because
 * their texts hold localized units and UpdateTexts must be able to rebuild them.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>The player's totals, and the production lines of his town side by side.</summary>
public sealed class StatsWindow : PanelBase
{
    /// <summary>The number under which whatever lies beyond all towns has its name.</summary>
    private const int FarAway = 99;

    private readonly Dictionary<string, StatisticProductLine> _lines = [];
    private double _totalIncomeValue;
    private int _offlineIncomeTimerValue;
    private ShownSeconds _shownGameTime;

    public required Label TotalIncomeText { get; init; }
    public required Label TotalCarsText { get; init; }
    public required Label TotalCrystalsText { get; init; }
    public required Label TotalOrdersText { get; init; }
    public required Label OfflineIncomeTimer { get; init; }
    public required Label TotalMutiplier { get; init; }
    public required Label OwnedPrestige { get; init; }
    public required Label MissionComplited { get; init; }
    public required Label OverallGameTime { get; init; }

    /// <summary>Its first child holds the totals.</summary>
    public required Node LineHolder { get; init; }
    public required Template<StatisticProductLine> StatisticProductLinePrefab { get; init; }

    public IReadOnlyDictionary<string, StatisticProductLine> Lines => _lines;

    /// <summary>A slash and that unit; its text may begin with a blank, which is meant for numbers.</summary>
    public static string Per(string unitKey) => "/" + LocalizationController.Localize(unitKey).Trim();

    public override void Initialize()
    {
        base.Initialize();
        LocalizationController.LocalizeOnDataLoaded(UpdateTexts);
    }

    public void Init(List<StatisticLineData> lineData, Action<string> action)
    {
        foreach (var (place, data) in lineData.Index())
        {
            var line = StatisticProductLinePrefab.Make(LineHolder);
            line.Init(data, action);
            // Place 0 goes to index 1, since the totals hold index 0; without the offset the first
            // line would take their place.
            line.Node.Index = 1 + place;
            // A repeated ID takes over the entry, and the earlier row then gets no more updates.
            _lines[data.ID] = line;
        }
    }

    public void AddBlockedLine(int prestige, Sprite? spriteHeader, Sprite? spriteGradeHeader) =>
        StatisticProductLinePrefab.Make(LineHolder).InitBlocked(prestige, spriteHeader, spriteGradeHeader);

    /// <summary>The row that closes the list: there is always more further on.</summary>
    public void InitUpdateLine() => AddBlockedLine(FarAway, null, null);

    /// <summary>
    /// Data whose ID has no row is skipped without a failure; no row is made for it here.
    /// </summary>
    public void UpdateLines(List<StatisticLineData> lineData)
    {
        foreach (var data in lineData)
            _lines.GetValueOrDefault(data.ID)?.UdateLine(data);
    }

    public void UpdateTotalIncome(double income)
    {
        _totalIncomeValue = income;
        UpdateTexts();
    }

    public void UpdateTotalOfflineTimer(int minutes)
    {
        // Whole hours, with the rest cut off: 150 minutes show as 2, and 59 as 0.
        _offlineIncomeTimerValue = minutes / 60;
        UpdateTexts();
    }

    public void UpdateTotalCars(int count) => Write(TotalCarsText, count);

    public void UpdateTotalHard(int count) => Write(TotalCrystalsText, count);

    public void UpdateTotalOrders(int count) => Write(TotalOrdersText, count);

    public void SetCurrentPrestige(int town) => Write(OwnedPrestige, town);

    public void UpdateMissionsComleted(int count) => Write(MissionComplited, count);

    /// <summary>
    /// Two decimals, with the decimal sign of the device's number format: 1.5 becomes X1.50 where
    /// that sign is a point.
    /// </summary>
    public void UpdateTotalMulty(float multiplier) =>
        TotalMutiplier.Text = string.Create(Device.Current.Numbers, $"X{multiplier:F2}");

    public void UpdateUpdateTotalGameTime(float seconds)
    {
        // Rounded to the nearest second first, so 61.6 and 62.4 both give 62; the text is built
        // only when Changes answers true for that number.
        long whole = (long)Math.Round(seconds);
        if (_shownGameTime.Changes(whole))
            OverallGameTime.Text = TimeFormatter.CreateLongTimeText(whole, TimeFormatter.TimeType.Days, true, -1);
    }

    /// <summary>
    /// The invariant culture keeps plain digits without group signs: 12500 is written as 12500 in
    /// every language.
    /// </summary>
    private static void Write(Label label, int number) => label.Text = number.ToString(CultureInfo.InvariantCulture);

    private void UpdateTexts()
    {
        TotalIncomeText.Text = Utils.ShortString(_totalIncomeValue) + Per("longminutes");
        OfflineIncomeTimer.Text = _offlineIncomeTimerValue + LocalizationController.Localize("hours");
    }
}
