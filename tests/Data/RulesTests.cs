/*
 * Spoils the game's tables with one fault at a time and looks for the complaint that names it.
 * Slips pairs a change to the tables with the start of the expected complaint, and the first
 * theory runs the checker before and after that change. The second theory turns a complaint into a
 * source position and reads that line from disk, so it needs the source where Sources.Find says it
 * is. The last test counts complaints, to show that checking goes on after the first. Tables are
 * made anew for each case, so no change reaches another.
 */
using System.Globalization;
using DataTool;
using DataTool.Check;
using GameData;
using Xunit;

namespace Tests.Data;

/// <summary>One wrong number in the tables, and who is told of it.</summary>
public sealed class RulesTests
{
    /// <summary>
    /// Tab-separated lines, a header and a single text, with one column for each language in
    /// LanguageInfo.All, so a new language needs no change here.
    /// </summary>
    private static readonly string[] Words =
    [
        "key\tplace\t" + string.Join('\t', Game.LanguageInfo.All.Select(language => language.Code)),
        "Game0\thint\t" + string.Join('\t', Game.LanguageInfo.All.Select(language => language.Name)),
    ];

    /// <summary>What goes wrong, and how the fault begins.</summary>
    public static TheoryData<Action<Tables>, string> Slips =>
        new()
        {
            { t => t.FieldData[1].HarvestUp = t.FieldData[1].HarvestTimer, "FieldData BaseField2: HarvestTimer" },
            { t => t.FieldData[0].BuildCost = 1e6, "PrestigeData 1: the first field can't be paid" },
            { t => t.ProductionBuildings[2].Prev = "BaseField1", "ProductionBuildings is one chain" },
            { t => t.OrderProductPriceModifierData[0].Chance++, "OrderProductPriceModifierData numbers run from 1" },
            {
                t => t.ManagerTierData[0].LevelData[1].Level1Tier = 0,
                "ManagerTierData BaseField1.Manager: both levels"
            },
            { t => t.GarageItemData[0].Power2 = "", "GarageItemData common_man01: has an unknown power" },
            { t => t.TruckBossesData[0].HP = 500, "TruckBossesData 1: must lose" },
            { t => t.TruckItemsGenData[3].ItemsGenDatas[0].Chance += 0.25f, "TruckItemsGenData 4: chances" },
            { t => t.ItemGeneratorCostData[7].TimeSkip = 22.5f, "ItemGeneratorCostData skips whole minutes" },
            { t => t.TruckTacticsGenData[8].XpForNextLevel = 320, "TruckTacticsGenData 9: ends after 900 cards" },
            {
                t => t.PlayerTaskData[11].Target = 99,
                "PlayerTaskData 11: driverup Field 99 is unknown or out of reach"
            },
            { t => t.NewbiePassRewards[^1].Threshold = 9999, "NewbiePassRewards 10: asks for 9999 points" },
            { t => t.ShopOfferData[0].PurchasedOnce = true, "ShopOfferData Hard1: would be granted again" },
            { t => t.ShopOfferData[1].Badge = "badge.profit", "ShopOfferData Hard2: is called the best value" },
            { t => t.SpecialDeliveryPoolData[1].LevelData.Remove(7), "SpecialDeliveryPoolData at level 7" },
            { t => t.SoundData = t.SoundData[1..], "SoundData AnyButtonClick: the game plays it" },
            { t => t.LootboxData[0].LootChancePerStage.Clear(), "LootboxData FreeLootbox: has three stages" },
            { t => t.TruckBasicData = [], "Tactics a row is missing" },
        };

    /// <summary>
    /// The rows hold delegates, which the runner can't serialise as separate cases, so they are
    /// listed only when the test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Slips), DisableDiscoveryEnumeration = true)]
    public void ASlipIsNamedWithTableAndRow(Action<Tables> slip, string fault)
    {
        var tables = Tables.Make(Words);
        // Without this look beforehand, a complaint that the untouched tables raise already would
        // pass for the one the slip causes.
        Assert.DoesNotContain(Rules.Broken(tables), one => one.ToString().StartsWith(fault, StringComparison.Ordinal));
        slip(tables);
        Assert.Contains(Rules.Broken(tables), one => one.ToString().StartsWith(fault, StringComparison.Ordinal));
    }

    /// <summary>
    /// An empty row name leads to the assignment of the whole table, and so do some named rows,
    /// such as BaseField2 in FactoryMacrosData.
    /// </summary>
    [Theory]
    [InlineData(nameof(PlayerTaskData), "1", """Task("lvlup", "BaseField1", 10,""")]
    [InlineData(nameof(PlayerTaskData), "2027", """Task("speedup", "BaseLowStation2", 24,""")]
    [InlineData(nameof(PlayerTaskData), "", "t.PlayerTaskData =")]
    [InlineData(nameof(FieldData), "BaseField2", "Field(2, ")]
    [InlineData(nameof(FactoryMacrosData), "BaseField2", "t.FactoryMacrosData =")]
    [InlineData(nameof(ProductionBuildings), "BaseField2", """new() { ID_factory = "BaseField2",""")]
    [InlineData(nameof(NewbiePassTaskData), "3, mission 2 Prestige", "Day(3, ")]
    [InlineData(nameof(ShopOfferData), "Hard2", """Offer("Hard2", """)]
    [InlineData(nameof(TruckBossesData), "1", "t.TruckBossesData =")]
    public void AFaultLeadsToItsRow(string table, string row, string line)
    {
        string source = Sources.Find(Tables.Make(Words), new(table, row, "is wrong"));
        // The position ends in a line number in brackets, as in path(12). The last opening bracket
        // is sought, because a folder's name may hold one too.
        int end = source.LastIndexOf('(');
        int number = int.Parse(source[(end + 1)..^1], CultureInfo.InvariantCulture);
        // Lines are numbered from 1 but ElementAt counts from 0.
        Assert.StartsWith(line, File.ReadLines(source[..end]).ElementAt(number - 1).TrimStart());
    }

    [Fact]
    public void AllFaultsAreToldAtOnce()
    {
        var tables = Tables.Make(Words);
        // The untouched tables may have complaints of their own, so only the increase is compared.
        int before = Rules.Broken(tables).Count;
        foreach (var station in tables.StationData)
            station.ModGrow = station.BaseGrow;
        // A checker that stopped at its first complaint would add one at most.
        Assert.Equal(before + 3, Rules.Broken(tables).Count);
    }
}
