using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// The main screen's buttons over the garage's window, all of one size. Upright they stand beside the income, or they
/// would hide the garage; a wide screen shows everything smaller, and has room for larger ones above it. The sheet that
/// merges finds is higher than the window, and takes their place.
/// </summary>
internal sealed class BorrowedRow : Component
{
    private const float Gap = 0.15f; // of a button
    private static readonly (float Side, float Height) BesideIncome = (104, 70);
    private static readonly (float Side, float Height) AboveIncome = (150, 190);

    public required Group Shade { get; init; }
    public required Node MergeSheet { get; init; }

    protected override void OnShown() => Place();

    protected override void OnFrame() => Place();

    private void Place()
    {
        var (side, height) = StandsAside.IsScreenWide ? AboveIncome : BesideIncome;
        float right = 0;
        for (int i = Node.Children.Count - 1; i >= 0; i--)
        {
            if (Node.Children[i] is not Rect { Active: true } button)
                continue;
            button.LocalScale = new Vector3(side / button.Width);
            button.LocalPosition = new(right - side / 2, height, 0);
            right -= side * (1 + Gap);
        }
        Shade.Usable = !MergeSheet.Active;
        Shade.Alpha = Shade.Usable ? 1 : 0;
    }
}
