/*
 * Fills one panel with the health, attack, speed, perks and resistances of a single stat block.
 * Init has to run before SetData, because it gives each row the id by which Fill later looks up
 * its stat. SetData picks the title and passes the block on, and Fill caps the perk values and
 * marks the highest row of each list.
 */
using Engine;

namespace Game;

/// <summary>Every stat of the truck or of its rival, with the strongest perk and the strongest resistance marked.</summary>
public sealed class RaceStatisticPanelView : Component
{
    private const string PlayerTitle = "traits.head";
    /// <summary>
    /// Row i of both lists belongs to Order[i], whatever the order of RaceStat.Perks. An id here
    /// needs a twin with "anti" before it, or ById throws in Init.
    /// </summary>
    private static readonly string[] Order = ["stun", "combo", "steal", "burn", "dodge", "regen", "crit"];
    private string _titleKey = PlayerTitle;

    public required TweenHolderSimplePanel Panel { get; init; }
    public required Label NameText { get; init; }
    public required Button CloseButton { get; init; }
    public required CarStatsViewStatPanel ParameterHp { get; init; }
    public required CarStatsViewStatPanel ParameterAtk { get; init; }
    public required CarStatsViewStatPanel ParameterSpeed { get; init; }

    /// <summary>Seven rows, and as many resistances.</summary>
    public required IReadOnlyList<CarStatsViewStatPanel> ListBasic { get; init; }
    public required IReadOnlyList<CarStatsViewStatPanel> ListResistance { get; init; }

    public void Init()
    {
        CloseButton.Clicked.Add(Panel.Close);
        ParameterHp.InitStat("hp", "hp");
        ParameterAtk.InitStat("attack", "atk");
        ParameterSpeed.InitStat(RaceStat.Speed.Key, RaceStat.Speed.Id);
        foreach (var (i, id) in Order.Index())
        {
            var perk = RaceStat.ById(id);
            var resistance = RaceStat.ById("anti" + id);
            ListBasic[i].InitStat(perk.Key, perk.Id);
            ListResistance[i].InitStat(resistance.Key, resistance.Id);
        }
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    public void SetData(ItemData itemData, bool isPlayer)
    {
        // The key is kept instead of the finished text, so that Localize can write the title again
        // once language data is loaded.
        _titleKey = isPlayer ? PlayerTitle : itemData.Name ?? "";
        Localize();
        ParameterHp.SetStats(itemData.ClearHP, usePercent: false);
        ParameterAtk.SetStats(itemData.ClearDamage, usePercent: false);
        ParameterSpeed.SetStats(itemData.Speed, usePercent: false);
        Fill(ListBasic, itemData);
        Fill(ListResistance, itemData);
    }

    private static void Fill(IReadOnlyList<CarStatsViewStatPanel> rows, ItemData data)
    {
        foreach (var row in rows)
            row.SetStats(RaceStat.ById(row.Id).GetMinValue(data), usePercent: true);
        // The rows are compared only after all of them have their new values. Of equal values, the
        // first row is marked.
        var top = rows.MaxBy(row => row.Value);
        foreach (var row in rows)
            row.IsTop(row == top);
    }

    private void Localize() => NameText.Text = LocalizationController.Localize(_titleKey);
}
