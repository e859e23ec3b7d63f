/*
 * Builds a panel with one switch for each value of BattleEffecType, and buttons to set and reset,
 * for CheatSelectPerk to run. The rows come from the enum itself, so a new value gets its switch
 * through Row without a change here.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Switches that force the effects of a battle which is only a test.</summary>
internal static class EffectSwitches
{
    private const float RowHeight = 76;

    public static CheatSelectPerk Build(Rect root)
    {
        var at = Kit.Box("Effects", root, Kit.Left, 24, -60, 500, 900);
        Kit.Surface(at, "Panel");
        // Above the buttons 900 - 26 - 144 = 730 is free, and eight rows take 8 * 76 + 7 * 12 =
        // 692 of it.
        var rows = Kit.Lines(Kit.Fill("Rows", at, 30, 30, 26, 0), 1, 12);
        return at.Add(
            new CheatSelectPerk
            {
                Perks = [.. Enum.GetValues<BattleEffecType>().Select(effect => Row(rows, effect))],
                PerksContainer = rows,
                SetBtn = Kit.Button(Kit.Box("Set", at, Kit.BottomLeft, 30, 34, 310, 110), Paint.Green, "store.confirm"),
                ResetBtn = Kit.Close(Kit.Box("Reset", at, Kit.BottomRight, -30, 34, 120, 110)),
            }
        );
    }

    private static TogglePerk Row(Rect rows, BattleEffecType effect)
    {
        // The width is the panel's 500 less 30 on each side.
        var row = new Rect(effect.ToString(), rows) { Extra = new(440, RowHeight) };
        var toggle = Kit.Switch(Kit.Box("Switch", row, Kit.Right, 0, 0, 150, RowHeight));
        toggle.SetQuietly(false);
        return row.Add(
            new TogglePerk
            {
                Perk = effect,
                Toggle = toggle,
                Lable = Kit.Text(Kit.Fill("Name", row, 0, 160), TextStyle.Body),
            }
        );
    }
}
