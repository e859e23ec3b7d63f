/*
 * Builds the full stat sheet and returns its view, already attached to the overlay. Build places
 * three tiles along the top of the body and two columns of rows 14 below them, and Column fills
 * both columns from the same list, RaceStat.Perks.
 */
using Engine;
using Game;

namespace Content;

/// <summary>All stats of a truck: three large ones, and each perk beside what resists it.</summary>
internal static class StatsSheet
{
    private const float ColumnWidth = 438;
    private const float TileWidth = 288;
    private const float RowHeight = 88;

    public static RaceStatisticPanelView Build(Rect window)
    {
        var overlay = RaceBlocks.Overlay("StatsSheet", window);
        // The title key is empty because the view takes the title label as its NameText.
        var frame = RaceBlocks.Window(overlay, 960, 1140, "");
        var body = frame.Body;
        return overlay.Node.Add(
            new RaceStatisticPanelView
            {
                Panel = overlay,
                NameText = frame.Title,
                CloseButton = frame.Close,
                ParameterHp = RaceBlocks.StatTile(Kit.Box("Hp", body, Kit.TopLeft, 0, 0, TileWidth, 170)),
                ParameterAtk = RaceBlocks.StatTile(Kit.Box("Attack", body, Kit.Top, 0, 0, TileWidth, 170)),
                ParameterSpeed = RaceBlocks.StatTile(Kit.Box("Speed", body, Kit.TopRight, 0, 0, TileWidth, 170)),
                ListBasic = Column(Kit.Box("Perks", body, Kit.TopLeft, 0, -184, ColumnWidth, 740), "race.perks"),
                ListResistance = Column(
                    Kit.Box("Resistances", body, Kit.TopRight, 0, -184, ColumnWidth, 740),
                    "race.resistances"
                ),
            }
        );
    }

    /// <summary>
    /// Row i stands for perk i in both columns, which keeps a perk level with its resistance. Rows
    /// step by 88 + 8 = 96 from 68, so seven end at 68 + 6 * 96 + 88 = 732 of the column's 740; an
    /// eighth would run past it.
    /// </summary>
    private static CarStatsViewStatPanel[] Column(Rect at, string titleKey)
    {
        Kit.Text(Kit.Band("Title", at, 0, 60), TextStyle.Heading, titleKey, Align.Middle);
        return
        [
            .. RaceStat.Perks.Select(
                (_, i) => RaceBlocks.StatRow(Kit.Band("Stat", at, 68 + i * (RowHeight + 8), RowHeight))
            ),
        ];
    }
}
