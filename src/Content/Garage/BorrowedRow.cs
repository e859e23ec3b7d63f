using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// The main screen's buttons over the garage's window. Upright they are small, or they would hide the garage; a wide
/// screen has room for their full size above the income, and there nobody could read the small ones. The sheet that
/// merges finds is higher than the window, and takes their place.
/// </summary>
internal sealed class BorrowedRow : Component
{
    private const float Small = 0.6f;
    private const float BesideIncome = 116;
    private const float AboveIncome = 272;

    public required Group Shade { get; init; }
    public required Node MergeSheet { get; init; }

    protected override void OnShown() => Place();

    protected override void OnFrame() => Place();

    private void Place()
    {
        var row = (Rect)Node;
        row.LocalScale = new Vector3(StandsAside.IsScreenWide ? 1 : Small);
        row.Offset = row.Offset with { Y = StandsAside.IsScreenWide ? AboveIncome : BesideIncome };
        Shade.Usable = !MergeSheet.Active;
        Shade.Alpha = Shade.Usable ? 1 : 0;
    }
}
