using Engine;

namespace Game;

/// <summary>A production line: its field, and a slot for each further grade of its goods. Incomes are a minute's, times are seconds.</summary>
public sealed class StatisticLineData
{
    public const int Slots = 3;

    public required string ID { get; init; }
    public BaseFactory? Factory { get; init; }
    public Sprite? HeaderSprite { get; init; }
    public Sprite? SecondaryHeader { get; init; }
    public Sprite? ProductionSprite { get; init; }
    public Sprite? ProductionItemSprite { get; init; }
    public StatisticGridData?[] GridDatas { get; } = new StatisticGridData?[Slots];

    /// <summary>It belongs to a later town.</summary>
    public bool IsBlocked { get; init; }
    public int OpenPrestige { get; init; }
    public string PrevBuildingId { get; init; } = "";
    public bool IsLocked { get; set; }
    public bool IsPurchsed { get; set; }
    public double Income { get; set; }
    public float ProductionSpeed { get; set; }
    public float GrowSpeed { get; set; }
    public bool IsHight { get; set; }
    public bool IsLower { get; set; }

    public double TotalTime => ProductionSpeed + BoughtGrids.Sum(grid => grid.ProductionSpeed);
    public double TotalIncome => Income + BoughtGrids.Sum(grid => grid.Income);

    private IEnumerable<StatisticGridData> BoughtGrids =>
        GridDatas.OfType<StatisticGridData>().Where(grid => grid.IsPurchsed);
}
