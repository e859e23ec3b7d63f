/*
 * Checks the arithmetic of single finds without starting a game: level, progress and bonuses from
 * experience, the printed form of powers, and the refusal of unknown words. Row builds a table
 * line, GarageItem.Of turns it into a find, and Thresholds holds the experience at which levels 1,
 * 2 and 3 begin.
 */
using System.Globalization;
using Game;
using GameData;
using Xunit;
using static Game.Enums;

namespace Tests.Garage;

public sealed class GarageItemTests
{
    private static readonly int[] Thresholds = [0, 100, 300];

    /// <summary>
    /// Progress is the share of the way to the next threshold: 150 gives (150 - 100) / (300 - 100)
    /// = 0.25. At the last level or at the cap it is 1, so 300 with cap 2 stays at level 2 with a
    /// full bar.
    /// </summary>
    [Theory]
    [InlineData(0, 9, 1, 0)]
    [InlineData(99, 9, 1, 0.99f)]
    [InlineData(100, 9, 2, 0)]
    [InlineData(150, 9, 2, 0.25f)]
    [InlineData(10_000, 9, 3, 1)]
    [InlineData(300, 2, 2, 1)]
    public void LevelProgressAndBonusFollowExperience(int xp, int cap, int level, float progress)
    {
        var item = GarageItem.Of(Row(cap), Thresholds);
        item.AddXpPoints(xp);

        Assert.Equal(level, item.Level);
        Assert.Equal(progress, item.GetProgressAtXp(xp), 0.001f);
        // Base 5 plus 2 for each level above the first comes to 3 + 2 * level.
        Assert.Equal(3 + 2 * level, item.GetIncomeBonus());
        Assert.Equal(10 + xp, item.GetMergePoints());
    }

    [Fact]
    public void WithoutThresholdsAFindStaysAtLevelOne() => Assert.Equal(1, GarageItem.Of(Row(5), []).GetLevelAtXP(999));

    /// <summary>
    /// Speeds are printed times 10 and incomes times 100, the rest as they are.
    /// </summary>
    [Theory]
    [InlineData("fieldcar.speed", 0.15f, "en-US", "1.5")]
    [InlineData("watercar.speed", 0.2f, "de-DE", "2")]
    [InlineData("stationcar.speed", 1, "en-US", "10")]
    [InlineData("deliverycar.income", 0.05f, "en-US", "5")]
    [InlineData("ads.income", 0.18f, "en-US", "18")]
    [InlineData("watercar.load", 3, "en-US", "3")]
    [InlineData("baseField4.growth", 2, "en-US", "2")]
    [InlineData("order.truck", 1, "en-US", "1")]
    public void PowersArePrintedInTheirUnit(string column, float value, string culture, string printed)
    {
        var power = new PowerGarageItemBonus(GarageItemData.GetBonusType(column), value, column);
        var usual = CultureInfo.CurrentCulture;
        // Built by hand from the invariant culture, so that only the decimal separator differs
        // between the cases.
        CultureInfo.CurrentCulture = new CultureInfo("")
        {
            NumberFormat = { NumberDecimalSeparator = culture == "de-DE" ? "," : "." },
        };
        string text = power.GetBonusValueUIString();
        CultureInfo.CurrentCulture = usual;

        Assert.Equal(printed, text);
    }

    [Fact]
    public void OnlyRealPowersFollowTheIncomeBonus()
    {
        var row = Row(5);
        // Power2 stays unset and leaves no entry. GlobalIncome is expected once, although the row
        // has an income bonus and Power1 names that kind too.
        row.Power1 = "global.income";
        row.Power3 = "order.soft";

        Assert.Equal(
            [GarageItemBonusType.GlobalIncome, GarageItemBonusType.OrderSoft],
            GarageItem.Of(row, Thresholds).Bonuses.Select(bonus => bonus.BonusType)
        );
    }

    [Fact]
    public void WrongWordsInATableAreRefused()
    {
        Assert.Throws<FormatException>(() => GarageItemData.GetBonusType("field.car.speed"));
        // Case counts: Row uses the same word with a small letter.
        Assert.Throws<NotImplementedException>(() => new GarageItemData { SlotTypeString = "Man" }.GetSlotType());
    }

    private static GarageItemData Row(int cap) =>
        new()
        {
            SlotTypeString = "man",
            LevelCap = cap,
            IncomeBaseBonus = 5,
            IncomeBonusMod = 2,
            BaseXP = 10,
        };
}
