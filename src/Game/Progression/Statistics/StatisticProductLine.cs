/*
 * Draws one row of the statistics: a field with its totals, and the grids of its stations. A row
 * starts by Init when it has data, or by InitBlocked when it only announces a later town.
 * UdateLine refreshes a row from data: first the grids, then their marks, then the row itself.
 * UpdateState picks the blocked, not purchased or purchased face from _data and ends in
 * UpdateTexts, which is also registered with localization to run alone.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>Shows a production line: its totals, its field and its stations. One of a later town shows only where it opens.</summary>
public sealed class StatisticProductLine : Component
{
    private const string Unknown = StatisticGridData.Unknown;

    private StatisticLineData? _data;
    /// <summary>
    /// Kept apart from _data because a row from InitBlocked has no data, yet names its town.
    /// </summary>
    private int _prestige = 1;

    public required Label HeaderLineTxt { get; init; }
    public required Label OverallIncome { get; init; }
    public required Label TotalWorkTime { get; init; }
    public required Label HeaderTxt { get; init; }
    public required Label ProductionSpeedTxt { get; init; }
    public required Label IncomeTxt { get; init; }
    public required Label GrowthSpeedTxt { get; init; }
    public required Label OpenOnTxt { get; init; }
    public required Label NotPurchasedTxt { get; init; }
    public required Image HeaderImg { get; init; }
    public required Image IconImg { get; init; }
    public required Node LockedImg { get; init; }
    public required IReadOnlyList<StatisticLineGrid> Grids { get; init; }
    public required Node Blocked { get; init; }
    public required Node NotPurchased { get; init; }
    public required Node IsPurchased { get; init; }
    public required Node HightIncome { get; init; }
    public required Node LowestIncome { get; init; }
    public required Button MoveToBtn { get; init; }

    public void Init(StatisticLineData data, Action<string> action)
    {
        // Without data, or with the field still locked, a click does nothing. The check is made at
        // the click, so a later unlock counts.
        MoveToBtn.Clicked.Add(() =>
        {
            if (_data is { IsLocked: false })
                action(_data.ID);
        });
        _prestige = data.OpenPrestige;
        HeaderImg.Sprite = data.HeaderSprite;
        // Each grid takes the data at its own place, so Grids must not outnumber
        // StatisticLineData.Slots: a fourth grid would read past the array's three.
        foreach (var (slot, grid) in Grids.Index())
            grid.Init(data.GridDatas[slot], data.SecondaryHeader, action);
        UdateLine(data);
    }

    public void InitBlocked(int prestige, Sprite? spriteHeader, Sprite? spriteGradeHeader)
    {
        _prestige = prestige;
        HeaderImg.Sprite = spriteHeader ?? HeaderImg.Sprite;
        foreach (var grid in Grids)
            grid.BlockedInit(spriteGradeHeader);
        UpdateState();
    }

    public void UdateLine(StatisticLineData data)
    {
        _data = data;
        UdateGrids(data.GridDatas);
        UpdateHaightLowest(data.GridDatas);
        UpdateState();
    }

    public void UdateGrids(IReadOnlyList<StatisticGridData?> gridDatas)
    {
        foreach (var (slot, grid) in Grids.Index())
            grid.UpdateData(gridDatas[slot]);
    }

    public void UpdateHaightLowest(IReadOnlyList<StatisticGridData?> gridDatas)
    {
        foreach (var (slot, grid) in Grids.Index())
            grid.UpdateHaightLowest(gridDatas[slot]);
    }

    protected override void OnCreated() => LocalizeOnDataLoaded(UpdateTexts);

    private void UpdateState()
    {
        // True for null as well, so a row from InitBlocked counts as blocked, and the reads of
        // _data below, guarded by isBlocked or isBought, never meet null.
        bool isBlocked = _data is not { IsBlocked: false };
        bool isBought = _data is { IsBlocked: false, IsLocked: false, IsPurchsed: true };
        Blocked.Active = isBlocked;
        LockedImg.Active = isBlocked;
        NotPurchased.Active = !isBlocked && !isBought;
        IsPurchased.Active = isBought;
        IconImg.Sprite = isBlocked ? null : _data!.ProductionSprite;
        IconImg.Grey = !isBought;
        HightIncome.Active = isBought && _data!.IsHight;
        LowestIncome.Active = isBought && _data is { IsLower: true, IsHight: false };
        UpdateTexts();
    }

    private void UpdateTexts()
    {
        // Data of a later town is treated as none, so its names and figures read as unknown.
        var data = _data is { IsBlocked: false } ? _data : null;
        bool isBought = data is { IsPurchsed: true };
        HeaderLineTxt.Text = Localize("stats.line.head", data is null ? Unknown : Localize(data.ID + ".res"));
        HeaderTxt.Text = data is null ? Unknown : Localize(data.ID);
        IncomeTxt.Text =
            Enums.TMPSprite[Enums.TMPSpriteType.Soft0] + " " + Localize("income.pm.UI", Figure(data?.Income));
        ProductionSpeedTxt.Text = Localize("timing.sec", Figure(data?.ProductionSpeed));
        GrowthSpeedTxt.Text = Localize("timing.sec", Figure(data?.GrowSpeed));
        // Totals are given only once the field is bought. With a field earning 100 and one bought
        // station earning 40, the total income is 140; before the purchase Figure gets null and
        // the text carries the unknown mark.
        TotalWorkTime.Text = data is null
            ? Unknown
            : Localize("stats.line.totaltime", Figure(isBought ? data.TotalTime : null));
        OverallIncome.Text = data is null
            ? Unknown
            : Localize("stats.line.totalcash", Figure(isBought ? data.TotalIncome : null));
        OpenOnTxt.Text = Localize("stats.line.unlocks", Localize("prestige.name." + _prestige));

        // the first field waits for no building, only for its lesson
        NotPurchasedTxt.Text = data is { IsLocked: true, PrevBuildingId: not "-1" }
            ? Localize("stats.line.head.build", Localize(data.PrevBuildingId))
            : Localize("stats.line.ready");
    }

    /// <summary>
    /// Null means a figure not known, which lets callers pass data?.Income without a check. Zero is
    /// a known figure and goes through ShortString.
    /// </summary>
    private static string Figure(double? value) => value is { } known ? Utils.ShortString(known) : Unknown;
}
