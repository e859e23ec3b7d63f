/*
 * Copies a PlayerValues onto the labels. Init names the three fixed stats and must run once before
 * they are shown; SetData fills in their values and picks the perks again each time, as a new part
 * may change which are strongest.
 */
using Engine;

namespace Game;

/// <summary>The truck at a glance: power, hit points, attack, speed and its three strongest perks.</summary>
public sealed class RacePlayerBasicStaticView : Component
{
    public required Label TotalPower { get; init; }
    public required CarStatsViewMainPanel Hp { get; init; }
    public required CarStatsViewMainPanel Atk { get; init; }
    public required CarStatsViewMainPanel Speed { get; init; }

    /// <summary>The strongest first.</summary>
    public required IReadOnlyList<CarStatsViewMainPanel> TopPerks { get; init; }

    public void Init()
    {
        Hp.InitStat("hp", "hp");
        Atk.InitStat("attack", "atk");
        Speed.InitStat(RaceStat.Speed.Key, RaceStat.Speed.Id);
    }

    public void SetData(PlayerValues playerValues)
    {
        var data = playerValues.Data;
        TotalPower.Text = "<sprite=\"RacePower\" index=0> " + RaceTexts.Short(playerValues.BattleRate);
        Hp.SetStats(playerValues.HP, usePercent: false);
        Atk.SetStats(playerValues.Damage, usePercent: false);
        Speed.SetStats(data.Speed, usePercent: false);
        // Rows beyond the number of perks found are not touched.
        foreach (var (place, perk) in Strongest(data).Index())
        {
            var row = TopPerks[place];
            // A row belongs to a place, not to a perk, so its icon and name are set again before
            // the value.
            row.InitStat(perk.Key, perk.Id);
            row.SetStats(perk.GetMinValue(data), usePercent: true);
            // Called for every filled row, so a mark left from earlier is cleared on all but the
            // first.
            row.IsTop(place == 0);
        }
    }

    /// <summary>A later perk takes the place of the first weakest one only if it is stronger.</summary>
    private IEnumerable<RaceStat> Strongest(ItemData data)
    {
        // Starts with as many perks as there are rows, then lets each later one challenge the
        // weakest. With 0.1, 0.3 and 0.2 held, a 0.25 replaces the 0.1, and a following 0.2
        // changes nothing because it only equals the weakest.
        var top = RaceStat.Perks.Take(TopPerks.Count).ToList();
        foreach (var perk in RaceStat.Perks.Skip(TopPerks.Count))
        {
            var weakest = top.MinBy(one => one.GetMinValue(data))!;
            if (perk.GetMinValue(data) > weakest.GetMinValue(data))
                top[top.IndexOf(weakest)] = perk;
        }
        // Replacement leaves the list unsorted, so it is ordered here; equal perks keep their
        // order in the list.
        return top.OrderByDescending(perk => perk.GetMinValue(data));
    }
}
