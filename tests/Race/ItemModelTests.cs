/*
 * Checks the arithmetic of parts and perks, and that values survive their way through snapshots
 * and rival records. Ratings depend on static settings made by SetRating, and generated parts on
 * scripted draws, so both are set before the object under test is built. The last test numbers the
 * stats by reflection and compares them after each conversion.
 */
using System.Reflection;
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Race;

public sealed class ItemModelTests : GameTest
{
    [Fact]
    public void AntiPerksStopAtZeroAndLeaveSpeed()
    {
        // Each entry adds 10, so Crit, listed twice, is 20.
        var own = new ItemData(
            [BattleEffecType.Stun, BattleEffecType.Crit, BattleEffecType.Crit, BattleEffecType.Speed],
            10
        );
        own.CalculateAntiPerks(new("rival") { AntiStun = 30, AntiCrit = 5 });
        // Stun would be 10 - 30 and drops out at zero, crit keeps 20 - 5 = 15, and speed has no
        // opposite. The list is not sorted by value.
        Assert.Equal([("perk.speed", 10f), ("perk.crit", 15f)], ItemData.GetItemPerks(own));
    }

    [Fact]
    public void PerksCountForTheTruckButNotForAPart()
    {
        CarRaceController.SetRating(
            new()
            {
                HPMod = 2,
                DmgMod = 3,
                PerkMod = 0.5f,
            },
            0.8f
        );
        var stats = new ItemData("part")
        {
            ClearHP = 10,
            ClearDamage = 4,
            Burn = 2,
            AntiDodge = 4,
        };
        // 10 * 2 + 4 * 3 = 32; the perks add nothing to a single part.
        Assert.Equal(32, new Item(ItemType.Steer, stats, 1, null, 2, 3, ItemRarity.Rare, "1").BattleRate);
        // For the truck the perks, 2 + 4 = 6, raise the worth of each point of damage: 110 * 2 + 5
        // * (3 + 3) = 250.
        Assert.Equal(110 * 2 + 5 * (3 + 6 * 0.5f), new PlayerValues(stats, 100, 1, 2, 3).BattleRate);
    }

    [Fact]
    public void APartComesBackFromItsSnapshot()
    {
        // The first draw puts health halfway from 10 to 20, at 15; the second puts damage at its
        // maximum of 3.
        Dice.Script(0.5, 1);
        var row = new TruckItemPowerData
        {
            HPmin = 10,
            HPmax = 20,
            DMGmin = 1,
            DMGmax = 3,
            Perk = 4,
        };
        var part = new Item(
            ItemType.Steer,
            new("Steer_rare_1", row, [BattleEffecType.Regen]),
            2,
            null,
            1,
            1,
            ItemRarity.Rare,
            "7"
        );
        // ItemSuspension is the field from which a Steer part is read back.
        var saved = new ItemsDataSnapshot { ItemSuspension = part.GetSnapshot() };
        var back = saved.GetItemDataByType(ItemType.Steer)!.ToItemData();
        Assert.Equal(15, back.ClearHP);
        Assert.Equal(3, back.ClearDamage);
        Assert.Equal([("perk.regen", 4f)], ItemData.GetItemPerks(back));
    }

    /// <summary>Parts, rivals and their saved forms list the same seventeen stats; none may end up as another.</summary>
    [Fact]
    public void EveryStatKeepsItsPlace()
    {
        // Properties and fields are matched by position, so ItemData and the records must declare
        // their stats in the same order. Each stat gets its own number from 1 to 17, and a swapped
        // or lost one shows up as a wrong value.
        var stats = typeof(ItemData).GetProperties().Where(one => one.PropertyType == typeof(float) && one.CanWrite);
        var data = new ItemData("Steer_rare_1");
        var boss = new TruckBossesData();
        foreach (var (i, stat) in stats.Index())
            stat.SetValue(data, i + 1f);
        foreach (var (i, field) in StatFields(boss).Index())
            field.SetValue(boss, i + 1f);
        var part = new Item(ItemType.Steer, data, 1, null, 1, 1, ItemRarity.Rare, "1").GetSnapshot();
        var saved = new BossSnap(boss);
        float[] all = [.. Enumerable.Range(1, 17).Select(value => (float)value)];
        Assert.Equal(all, Values(part.ToItemData()));
        Assert.Equal(all, Values(boss.ToItemData()));
        Assert.Equal(all, StatFields(saved).Select(field => (float)field.GetValue(saved)!));
        // Adding and then subtracting the same block exercises both operators and must give the
        // start values again.
        Assert.Equal(all, Values(data + data - data));

        var perks = all.Select(value => value <= 10 ? value : 0); // a rival that is made up has no anti-perks
        Assert.Equal(perks, Values(saved.ToTruckBossesData().ToItemData()));
        Assert.Equal(perks, Values(TruckBossesData.Generated("extra", 1, 2, 1, data, "", "").ToItemData()));

        float[] Values(ItemData block) => [.. stats.Select(stat => (float)stat.GetValue(block)!)];
    }

    /// <summary>
    /// Rep is a float but not a stat. Any other such field has to be left out here too, or it would
    /// shift the numbers after it.
    /// </summary>
    private static IEnumerable<FieldInfo> StatFields(object record) =>
        record
            .GetType()
            .GetFields()
            .Where(field => field.FieldType == typeof(float) && field.Name != nameof(BossSnap.Rep));
}
