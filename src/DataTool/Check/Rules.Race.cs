/*
 * Tests the tables behind the races: garage finds and their boxes, tactics cards, rival trucks
 * with the player's truck levels, and truck parts. Garage, Tactics, Rivals and RaceParts read them
 * through _t and hand Must a condition, the table, the row and a message that says either the rule
 * or the complaint. They pass nothing to one another but lean on the same rows: Tactics and
 * RaceParts take TruckBasicData[0] as the settings, while Rivals holds that table to one row.
 * Several tests take the number of rows as the highest level, which is right only while levels
 * count up from 1.
 */
namespace DataTool.Check;

public sealed partial class Rules
{
    private static readonly string[] Slots = ["man", "trailer", "lounge", "utility"];
    /// <summary>
    /// The generated part is three powers for each of four cars, such as fieldcar.income, and two
    /// for each type from 1 to 4, such as t1.income and baseField1.growth. With none and the six at
    /// the end that makes 27.
    /// </summary>
    private static readonly string[] Powers =
    [
        "none",
        .. new[] { "fieldcar", "watercar", "deliverycar", "stationcar" }.SelectMany(car =>
            new[] { car + ".income", car + ".speed", car + ".load" }
        ),
        .. Enumerable.Range(1, 4).SelectMany(type => new[] { $"t{type}.income", $"baseField{type}.growth" }),
        "order.soft",
        "order.lead",
        "order.truck",
        "offline.income",
        "investor.income",
        "ads.income",
    ];

    private void Garage()
    {
        const string Table = nameof(GarageItemData);
        foreach (var find in _t.GarageItemData)
        {
            // The order of the tests matters: once the prefix has matched, the id is long enough
            // for the slice of its last two characters. For rare_lounge02 the prefix is
            // rare_lounge and the slice is 02; a tail for which Number gives NaN fails.
            Must(
                Slots.Contains(find.SlotTypeString)
                    && find.Id.StartsWith($"{find.RarityType}_{find.SlotTypeString}", StringComparison.Ordinal)
                    && !double.IsNaN(Number(find.Id[^2..])),
                Table,
                find.Id,
                "is named after rarity, slot and number, as in rare_lounge02"
            );
            Must(
                new[] { find.Power1, find.Power2, find.Power3 }.All(Powers.Contains),
                Table,
                find.Id,
                "has an unknown power; an unused one is called none"
            );
            Must(
                find is { LevelCap: >= 1, BaseXP: > 0, IncomeBaseBonus: > 0 },
                Table,
                find.Id,
                "LevelCap, BaseXP and IncomeBaseBonus are above 0"
            );
        }
        Must(AllDiffer(_t.GarageItemData.Select(find => find.Id)), Table, "", "ids differ");
        Must(
            _t.GarageItemData.Any(find => find.Id == "epic_lounge03"),
            Table,
            "epic_lounge03",
            "must exist, since the pass gives it"
        );
        foreach (var rarity in Enum.GetValues<Enums.GarageItemRarityType>())
        {
            var finds = _t.GarageItemData.Where(find => find.RarityType == rarity).ToArray();
            // The leveling rows hold the rarity as text, hence ToString. Sorting means that the
            // rows needn't stand in order in the table, while a gap in the levels still reaches
            // CountsUp.
            var levels = _t
                .GarageItemsLevelingData.Where(level => level.Rarity == rarity.ToString())
                .OrderBy(level => level.Level)
                .ToArray();
            Must(
                Slots.All(slot => finds.Any(find => find.SlotTypeString == slot)),
                Table,
                rarity,
                "has a find for each slot"
            );
            // With levels counting up from 1, the number of rows is the highest level, so
            // comparing Length with the largest LevelCap is enough: a cap of 10 needs at least ten
            // rows.
            Must(
                levels is [{ LevelXP: 0 }, ..]
                    && CountsUp(levels.Select(level => level.Level))
                    && Rises(levels.Select(level => (double)level.LevelXP))
                    && levels.Length >= finds.Max(find => find.LevelCap),
                nameof(GarageItemsLevelingData),
                rarity,
                "levels run from 1 with 0 experience, rising, up to the highest LevelCap"
            );
        }
        const string Boxes = nameof(GarageLootboxData);
        // Rows are matched to the names of the enum, so a new kind of box needs a row whose Id is
        // spelled exactly like it.
        Must(
            Same(_t.GarageLootboxData.Select(box => box.Id), Enum.GetNames<Enums.GarageLootboxType>()),
            Boxes,
            "",
            "there is one row for each kind of box"
        );
        // The window after a race has these places.
        foreach (
            var (box, rarities) in new[]
            {
                ("WinSmall", new[] { Enums.GarageItemRarityType.common, Enums.GarageItemRarityType.rare }),
                ("WinBig", Enum.GetValues<Enums.GarageItemRarityType>()),
            }
        )
            Must(
                Same(
                    _t.GarageLootboxData.First(row => row.Id == box)
                        .Items.Where(item => item.Count > 0)
                        .Select(item => item.RarityType),
                    rarities
                ),
                Boxes,
                box,
                "holds " + string.Join(", ", rarities)
            );
    }

    private void Tactics()
    {
        const string Table = nameof(TruckTacticsData),
            Chances = nameof(TruckTacticsGenData);
        foreach (var card in _t.TruckTacticsData)
        {
            // Drops the four letters of Anti, so that a perk and its counterpart meet the same
            // list: AntiStun and Stun are both tested as Stun.
            string perk = card.Perk.StartsWith("Anti", StringComparison.Ordinal) ? card.Perk[4..] : card.Perk;
            Must(
                perk is "Stun" or "Steal" or "Burn" or "Dodge" or "Crit" or "Regen" or "Combo",
                Table,
                card.Id,
                "has a perk that the Derby doesn't take from cards, " + card.Perk
            );
            Must(
                card.MaxLevel >= 2
                    && card.BaseHp >= card.AddHp
                    && card.BaseDamage >= card.AddDamage
                    && card.MaxPerk >= card.BasePerk,
                Table,
                card.Id,
                "has two levels or more, and a level adds no more than the card has"
            );
            Must(
                card.Id.StartsWith(card.Rarity.ToString(), StringComparison.Ordinal),
                Table,
                card.Id,
                "begins with its rarity"
            );
        }
        Must(
            AllDiffer(_t.TruckTacticsData.Select(card => card.Id))
                && _t.TruckTacticsData.Count(card => card.Rarity == Enums.TruckTacticsRarity.legendary) >= 2,
            Table,
            "",
            "ids differ, and there are two legendary cards or more"
        );
        Must(
            _t.TruckTacticsData.Any(card => card.Id == "epic12"),
            Table,
            "epic12",
            "must exist, since the pass gives it"
        );
        // The pairs come from the cards themselves, so the first card of a new rarity and star
        // count makes each level need a chance for it. That chance may be 0 where the card
        // shouldn't drop yet.
        var kinds = _t.TruckTacticsData.Select(card => (card.Rarity, card.Stars)).Distinct().ToArray();
        foreach (var level in _t.TruckTacticsGenData)
        {
            Must(
                level.XpForNextLevel > 0 && AddUp(level.ChancesData.Select(chance => chance.ChanceValue)),
                Chances,
                level.Level,
                "chances are quarters that add up to 100"
            );
            Must(
                Same(level.ChancesData.Select(chance => (chance.TacticsRarity, chance.Stars)), kinds),
                Chances,
                level.Level,
                "has a chance for every rarity and star count that has cards, and for no other"
            );
        }
        Must(CountsUp(_t.TruckTacticsGenData.Select(row => row.Level)), Chances, "", "levels run from 1");
        // Its running total takes the rows in table order, which the test above holds to the order
        // of levels.
        PacksNeverComeEmpty();
        Must(
            CountsUp(_t.TacticalChestRewardData.Select(row => row.Level))
                && _t.TacticalChestRewardData.All(row => row is { Use: >= 1, Value: >= 1 }),
            nameof(TacticalChestRewardData),
            "",
            "levels run from 1, and Use and Value are 1 or more"
        );
        var chest = _t.TruckBasicData[0].TacticalChestData;
        // The list patterns want exactly two numbers, cards first and coupons second. For the
        // small pack [10, 50] passes, while [10, 51], [0, 50] and [10] fail.
        Must(
            chest.SmallPackRewardAndCost.Intervals is [>= 1, > 0 and <= 50]
                && chest.LargePackRewardAndCost.Intervals is [>= 1, > 0],
            nameof(TruckBasicData),
            "TacticalChestData",
            "a pack is cards and coupons; the small one costs 50 at most, since the lesson gives no more"
        );
    }

    /// <summary>A pack gives no card once all that can drop are at their top, and an empty pack raises no level.</summary>
    private void PacksNeverComeEmpty()
    {
        // Cards from the pass use up copies that packs could have given, so their number is taken
        // off at each level below, whether or not they can drop there.
        double gifts = _t
            .NewbiePassRewards.Where(reward => _t.TruckTacticsData.Any(card => card.Id == reward.Reward))
            .Sum(reward => reward.RewardValue);
        int opened = 0;
        // The last level is left out because there is no next one that an empty pack could keep
        // the player from.
        foreach (var level in _t.TruckTacticsGenData.SkipLast(1))
        {
            // One card opened is one point of experience. The sum is taken before the test, so it
            // covers this level too: with 10 and 20 for the first two levels, it is 30 at level 2.
            opened += level.XpForNextLevel;
            // A card of MaxLevel 5 takes 1 + 5 * 4 / 2 = 11 copies: one to own it, and 1 + 2 + 3 +
            // 4 to raise it to the top. Cards whose chance is 0 at this level don't count, since
            // packs can't give them yet.
            int left = _t
                .TruckTacticsData.Where(card =>
                    level.ChancesData.Any(tier =>
                        tier.ChanceValue > 0 && tier.TacticsRarity == card.Rarity && tier.Stars == card.Stars
                    )
                )
                .Sum(card => 1 + card.MaxLevel * (card.MaxLevel - 1) / 2);
            // Three cards of 11 copies each make 33. With 3 gifts, a level that ends after 30
            // cards passes and one that ends after 31 fails.
            Must(
                opened <= left - gifts,
                nameof(TruckTacticsGenData),
                level.Level,
                $"ends after {opened} cards, but what can drop is at its top after {left - gifts}"
            );
        }
    }

    private void Rivals()
    {
        const string Table = nameof(TruckBossesData),
            Levels = nameof(PlayerTruckLvl);
        Must(_t.TruckBasicData.Length == 1, nameof(TruckBasicData), "", "there is one row");
        var basic = _t.TruckBasicData[0];
        Must(
            basic.PerksData is { BurnDmgMod: > 0 and < 1, ComboChance: > 0 and < 1, MaxPerksValue: > 0 and <= 1 },
            nameof(TruckBasicData),
            "PerksData",
            "BurnDmgMod, ComboChance and MaxPerksValue are fractions of 1, or battles never end"
        );
        // The order of rows counts: the row read below as the first rival must be the one with id
        // 1 and the fewest hit points.
        Must(
            _t.TruckBossesData.Length >= 2
                && CountsUp(_t.TruckBossesData.Select(rival => (int)Number(rival.Id)))
                && Rises(_t.TruckBossesData.Select(rival => (double)rival.HP)),
            Table,
            "",
            "ids run from 1, and each rival is stronger than the last"
        );
        // The lesson gives parts worth 54 hit points and 30 attack.
        var first = _t.TruckBossesData[0];
        // The weakest hit that the player can land in the lesson. With BaseDmg 20 and MinimalDmg
        // 0.8 it is 50 * 0.8 = 40.
        var hit = (basic.PlayerBaseData.BaseDmg + 30) * basic.SpreadData.MinimalDmg;
        // Sets the player's weakest hits against the rival's strongest. A rival with 100 HP falls
        // to hits of 40 after Ceiling(2.5) = 3, so it strikes back twice; the - 1 counts on the
        // player going first, hence the test of Speed. With Damage 25 and MaxDmg 1.2 that costs
        // 60, which must stay below BaseHP + 54.
        Must(
            first.Speed <= 0
                && (Math.Ceiling(first.HP / hit) - 1) * first.Damage * basic.SpreadData.MaxDmg
                    < basic.PlayerBaseData.BaseHP + 54,
            Table,
            1,
            "must lose against the truck of the lesson even when luck is bad"
        );

        var levels = _t.PlayerTruckLvl;
        // The last row is an end mark: its city lies beyond LastCity, so a player on the row
        // before it still has a next row to read. Cities are tested with NeverFalls because
        // several levels may share one.
        Must(
            levels[0].PrestigeRequered == 1
                && levels[^1].PrestigeRequered > LastCity
                && CountsUp(levels.Select(level => level.Level))
                && NeverFalls(levels.Select(level => (double)level.PrestigeRequered)),
            Levels,
            "",
            "levels run from 1 in city 1 to one in a city that doesn't exist, since the next row is always read"
        );
        int total = 0;
        foreach (var level in levels)
        {
            // If ExpNext is 100 and then 150, the first three values of ExpTotal must be 0, 100
            // and 250.
            Must(
                level.ExpTotal == total && level.ExpNext > 0,
                Levels,
                level.Level,
                "ExpTotal is the sum of all ExpNext before"
            );
            Must(
                level.MinItemLvl >= 1 && level.MinItemLvl <= level.MaxItemLvl && level.ScrapPower > 0,
                Levels,
                level.Level,
                "parts are of MinItemLvl to MaxItemLvl"
            );
            // Added after the row's own test, since its ExpNext belongs to the total of the next
            // row.
            total += level.ExpNext;
        }
    }

    private void RaceParts()
    {
        const string Power = nameof(TruckItemsPowerData),
            Chances = nameof(TruckItemsGenData);
        var basic = _t.TruckBasicData[0];
        // The first level sets the kinds of part, and their order, that the tests below hold the
        // other rows to.
        var kinds = _t.TruckItemsGenData[0].ItemsGenDatas.Select(part => (part.Rarity, part.Stars)).ToArray();
        // The number of rows stands for the highest level covered. If MaxItemLvl peaks at 60 and
        // LvlMod is 3, 63 rows are needed.
        Must(
            CountsUp(_t.TruckItemsPowerData.Select(row => row.Level))
                && _t.TruckItemsPowerData.Length
                    >= _t.PlayerTruckLvl.Max(level => level.MaxItemLvl) + basic.RizozorChampionData.LvlMod,
            Power,
            "",
            "has every level of part that a player or the champion's offer can reach"
        );
        foreach (var row in _t.TruckItemsPowerData)
            Must(
                kinds
                    .Append((ItemRarity.Tempered, 1))
                    .All(kind =>
                        row.TruckItemPowerDatas.Any(part =>
                            (part.Rarity, part.Stars) == kind
                            && part.HPmin > 0
                            && part.HPmin <= part.HPmax
                            && part.DMGmin <= part.DMGmax
                        )
                    ),
                Power,
                row.Level,
                "has every kind of part, and a tempered one with one star for the champion's offer"
            );
        foreach (var row in _t.TruckItemsGenData)
        {
            // SequenceEqual makes the order part of the rule, so the same kinds in swapped places
            // fail.
            Must(
                row.ItemsGenDatas.Select(part => (part.Rarity, part.Stars)).SequenceEqual(kinds)
                    && kinds.All(kind => kind.Rarity != ItemRarity.Ascendant),
                Chances,
                row.Level,
                "has the same kinds in the same order as every level, none ascendant"
            );
            Must(
                AddUp(row.ItemsGenDatas.Select(part => part.Chance)),
                Chances,
                row.Level,
                "chances are quarters that add up to 100"
            );
        }
        foreach (var (rarity, stars) in kinds)
        {
            // Takes the earliest row in which the kind has a chance above 0. Each kind has to drop
            // at some level, since First throws when no row matches.
            int opens = _t
                .TruckItemsGenData.First(row =>
                    row.ItemsGenDatas.Any(part => part.Rarity == rarity && part.Stars == stars && part.Chance > 0)
                )
                .Level;
            // The field is found by name, rarity and then stars, so Tempered with 1 star reads
            // Tempered1. Renaming such a field breaks this without a compile error. Equals also
            // wants the boxed value to be an int; the same number in another type doesn't match.
            Must(
                opens.Equals(
                    typeof(TruckBasicData.RarityUnlock).GetField($"{rarity}{stars}")!.GetValue(basic.RarityUnlockData)
                ),
                nameof(TruckBasicData),
                "RarityUnlockData",
                $"{rarity}{stars} must be {opens}, the level at which its chance leaves 0"
            );
        }
        Must(CountsUp(_t.TruckItemsGenData.Select(row => row.Level)), Chances, "", "levels run from 1");
        // The strict < keeps PlayerLevel off the last row of PlayerTruckLvl, whose city doesn't
        // exist: with 50 rows, 49 is the highest allowed.
        Must(
            _t.ItemGeneratorCostData.Select(row => row.Level)
                .SequenceEqual(_t.TruckItemsGenData.Select(row => row.Level))
                && _t.ItemGeneratorCostData.All(row => row.Time > 0 && row.PlayerLevel < _t.PlayerTruckLvl.Length),
            nameof(ItemGeneratorCostData),
            "",
            "has the pit stop's levels, each with a time and a race level that exists"
        );
        Must(
            _t.ItemGeneratorCostData.All(row => float.IsInteger(row.TimeSkip)),
            nameof(ItemGeneratorCostData),
            "",
            "skips whole minutes: the button names no others"
        );
        // The sign is turned so that Rises can test a fall: 100, 50, 0 is read as -100, -50, 0.
        Must(
            _t.TruckItemGenSkipData[^1].TimerPercent == 0
                && Rises(_t.TruckItemGenSkipData.Select(row => -(double)row.TimerPercent)),
            nameof(TruckItemGenSkipData),
            "",
            "falls to 0 %, or the last minutes are free"
        );
        // A star count without a row gives an empty list, which is reported like a missing rarity
        // instead of throwing. Rarities that the pit stop doesn't drop are wanted too.
        foreach (int stars in kinds.Select(kind => kind.Stars).Distinct())
            Must(
                Same(
                    _t.TruckExpData.FirstOrDefault(row => row.Stars == stars)
                        ?.TruckExpRarityData.Select(row => row.Rarity)
                        ?? [],
                    Enum.GetValues<ItemRarity>()
                ),
                nameof(TruckExpData),
                stars,
                "has every rarity"
            );
    }
}
