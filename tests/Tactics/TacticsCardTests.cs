/*
 * Checks the arithmetic of a single card, on a made-up row whose numbers are easy to follow by
 * hand: perk name, bounds, bonuses and the result of an upgrade. Card() makes a new card for each
 * use, so nothing is shared between cases. The last test leaves that row aside and goes through
 * the real tables, to see that each card there has its pictures and texts.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Tactics;

public sealed class TacticsCardTests : GameTest
{
    private static TruckTactics Card(string perk = "Crit") =>
        new(
            new()
            {
                Perk = perk,
                MaxLevel = 5,
                BaseHp = 10,
                AddHp = 3,
                BaseDamage = 4,
                AddDamage = 1,
                BasePerk = 2,
                AddPerk = 1.5f,
                MaxPerk = 6,
            }
        );

    /// <summary>
    /// The prefix Anti is split off into a flag, and both names share one perk type.
    /// </summary>
    [Theory]
    [InlineData("Crit", false)]
    [InlineData("AntiCrit", true)]
    public void ThePerkIsReadFromItsName(string perk, bool isAnti)
    {
        Assert.Equal(BattleEffecType.Crit, Card(perk).PerkType);
        Assert.Equal(isAnti, Card(perk).IsAnti);
    }

    /// <summary>
    /// The level is held between 0 and MaxLevel. At the top level 40 copies shrink to 5, but below
    /// it more are kept: the last upgrade case needs its 99 at level 1. That is why the level is
    /// set before the count.
    /// </summary>
    [Theory]
    [InlineData(-3, 2, 0, 2)]
    [InlineData(10, 40, 5, 5)]
    public void LevelAndCopiesStayWithinTheirBounds(int level, int count, int keptLevel, int keptCount)
    {
        var card = Card();
        card.SetLevel(level);
        card.SetCount(count);
        Assert.Equal((keptLevel, keptCount), (card.Level, card.Count));
    }

    /// <summary>
    /// Each level after the first adds one step. At level 3 that is 10 + 2 * 3 = 16 HP, 4 + 2 = 6
    /// damage and 2 + 2 * 1.5 = 5 perk; at level 5 the perk would be 8 and is cut to 6.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 4, 2)]
    [InlineData(3, 16, 6, 5)]
    [InlineData(5, 22, 8, 6)]
    public void BonusesGrowWithTheLevelAndThePerkUpToItsCap(int level, int hp, int damage, float perk)
    {
        var card = Card();
        card.SetLevel(level);
        Assert.Equal((hp, damage, perk), (card.GetHpBonus(), card.GetDamageBonus(), card.GetPerkValue()));
    }

    /// <summary>
    /// The rows fit a step from level L that needs L + 1 copies and uses up L. With 7 copies at
    /// level 1: 7 - 1 - 2 - 3 leaves 1 at level 4, too few for the next. A card that reaches the
    /// top shows 5 copies, whatever was left over.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 4, 1)]
    [InlineData(4, 5, 5, 5)]
    [InlineData(0, 3, 2, 2)]
    [InlineData(3, 3, 3, 3)]
    [InlineData(1, 99, 5, 5)]
    public void AnUpgradeClimbsAsFarAsTheCopiesReach(int level, int count, int newLevel, int left)
    {
        var card = Card();
        card.SetLevel(level);
        card.SetCount(count);
        Assert.Equal((newLevel, left), TruckTacticsController.GetLevelAndCardsCountAfterUpgrade(card));
    }

    [Fact]
    public void EveryCardHasItsTextsAndPictures()
    {
        var tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<TruckTacticsDataContainer>();
        var pictures = Assets.Require<SpriteHolderbyId>(TruckTacticsController.CardSpritesPath);
        var perks = Assets.Require<SpriteHolderbyId>(TruckTacticsController.PerkSpritesPath);
        foreach (var card in tables.TruckTacticsData.Select(row => new TruckTactics(row)))
        {
            Assert.NotNull(pictures.GetSprite(card.Id));
            Assert.NotNull(perks.GetSprite(card.PerkId));
            // Localize gives back the key itself when there is no text, so a result that differs
            // from the key proves a text.
            foreach (string key in new[] { card.Id, "perk." + card.PerkId, $"{card.Rarity}.tactics" })
                Assert.NotEqual(key, LocalizationController.Localize(key));
        }
    }
}
