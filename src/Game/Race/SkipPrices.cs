namespace Game;

/// <summary>What finishing an upgrade of the pit stop costs, by how much of its time is left.</summary>
public sealed class SkipPrices
{
    private const double PerCent = 100;
    private readonly TruckItemGenSkipData[] _rows;

    /// <summary>A share of the time that stands there twice keeps its first place and takes the later price.</summary>
    public SkipPrices(IEnumerable<TruckItemGenSkipData> rows) =>
        _rows = [.. rows.GroupBy(row => row.TimerPercent).Select(same => same.Last())];

    /// <summary>
    /// The price by the first row that fits; nothing if none does, and the price then stays as it is.
    /// </summary>
    public int? FindFastSkipCost(ItemGeneratorCostData upgrade, long secondsLeft)
    {
        double percentLeft = secondsLeft * PerCent / (upgrade.Time * TimeFormatter.MINUTE);
        foreach (var row in _rows)
        {
            if (row.TimerPercent <= percentLeft)
                return row.CostPercent > 0 ? (int)Math.Ceiling(row.CostPercent * upgrade.CrystalCost / PerCent) : null;
        }
        return null;
    }
}
