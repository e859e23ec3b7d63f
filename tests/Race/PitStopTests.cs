/*
 * Follows a part from the bolt that pays for it to the choice between keeping and recycling it,
 * for single stops, several parts at once and autoloot. Tests set up bolts, level and worn parts,
 * tap the window's buttons, wait with AwaitChoice or AwaitRest, and then compare the bolts, the
 * worn part and the saved experience. Kills in between show what was already stored. BeginAtLevel
 * has to come before the Enter that should see its level.
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;

namespace Tests.Race;

public sealed class PitStopTests : DerbyTest
{
    /// <summary>
    /// Builds a new DbValue at each reading, so the tests see what has been saved and not what the
    /// controller holds in memory.
    /// </summary>
    private PlayerRaceSnap SavedLevel => new DbValue<PlayerRaceSnap>(Get<IDataBase>(), "PlayerLevelSnapshot").Value;

    [Fact]
    public void ABoltBuysAPartThatSurvivesAKillBeforeAndAfterTheChoice()
    {
        Enter(bolts: 2);
        Game.Tap(Window.StartMiningBtn);
        var offered = AwaitChoice();
        Assert.False(Window.StartMiningBtn.Node.ActiveInTree);

        // The bolt is paid with the choice, not with the offer: a kill before it brings back the
        // same part and still both bolts.
        KillAndReturn();
        Assert.Equal(offered.HP, AwaitChoice().HP);
        Assert.Equal(2, Bolts);
        Choose(takes: true);

        KillAndReturn();
        Assert.Equal(1, Bolts);
        Assert.Equal(offered.HP, Derby.GetItemBytype(offered.Type)!.HP);
        Assert.Null(Derby.NewGeneratedItemType);
        Assert.Equal(0, SavedLevel.Experience); // an empty slot leaves nothing to recycle
    }

    /// <summary>
    /// The new part has 20 hit points. Recycling it gives 3 experience, recycling the old epic part
    /// gives 18. The question comes in the rows where the part given up is ahead in both values;
    /// equal hit points, as with 20 and 99, already go through without it.
    /// </summary>
    [Theory]
    [InlineData(1, 1, false, true, 3)]
    [InlineData(99, 99, true, true, 18)]
    [InlineData(1, 1, true, false, 18)]
    [InlineData(20, 99, true, false, 18)]
    [InlineData(99, 1, false, false, 3)]
    public void ThePartThatIsNotKeptIsRecycledAndABadChoiceIsQuestionedOnce(
        float oldHp,
        float oldDamage,
        bool takes,
        bool isQuestioned,
        int experience
    )
    {
        Enter(bolts: 1);
        Derby.SetNewItem(Part(ItemType.Fender, oldHp, oldDamage, ItemRarity.Epic));
        Derby.StartMiningTutorialItem(ItemType.Fender);
        AwaitChoice();
        var choice = takes ? Window.SelectItemPanel.AcceptButton : Window.SelectItemPanel.RejectButton;
        Game.Tap(choice);
        Assert.Equal(isQuestioned, Window.ConfirmChoosePanel.Panel.IsShown);
        if (isQuestioned)
        {
            Game.Run(0.5);
            // Thinking again closes the question without choosing. The second tap on the same
            // button must then go through at once.
            Game.Tap(Window.ConfirmChoosePanel.ThinkButton);
            Game.Run(0.5);
            Game.Tap(choice);
        }
        AwaitRest();

        Assert.Equal(0, Bolts);
        Assert.Equal(takes ? 20 : oldHp, Derby.GetItemBytype(ItemType.Fender)!.HP);
        Assert.Equal(experience, SavedLevel.Experience);
    }

    [Fact]
    public void ThePromisedChangeOfPowerComesTrueThoughAPerkIsLost()
    {
        double before = OfferInExchangeForAPerk();
        string promised = Window.SelectItemPanel.SelectItemViewNew.Rating!.BattleRateTxt.Text;
        Choose(takes: true);

        double change = Derby.GetPlayerPowerRating() - before;
        Assert.True(change < 0);
        // The sign is written by hand because the change is negated first. The space after the
        // number keeps a promise of, say, -12 from passing as -1.
        Assert.StartsWith("-" + Utils.ShortStringAfter1K(-change, (0, 0)) + " ", promised);
    }

    [Fact]
    public void APartThatWouldWeakenTheTruckIsRecycledWithoutAQuestion()
    {
        OfferInExchangeForAPerk();
        // The rejected part is ahead in both values, yet the truck would lose power with the perk,
        // so turning it down raises no question.
        Game.Tap(Window.SelectItemPanel.RejectButton);
        Assert.False(Window.ConfirmChoosePanel.Panel.IsShown);
        AwaitRest();
        Assert.Equal(15, Derby.GetItemBytype(ItemType.Fender)!.HP);
    }

    [Fact]
    public void WithoutBoltsTheOfferOpensAndNothingIsBlocked()
    {
        Enter();
        Game.Tap(Window.StartMiningBtn);
        Assert.True(Window.TruckPartsOffer.Node.Active);

        // One press closes the offer and must stop there, leaving the race open and the button
        // ready.
        Game.Press(Key.Escape);
        Assert.False(Window.TruckPartsOffer.Node.Active);
        Assert.True(Derby.IsOpen);
        Assert.True(Window.StartMiningBtn.Interactable);
    }

    /// <summary>
    /// The count follows the bolts up to ten: 3 bolts bring 3 parts, 25 bring 10 and leave 15.
    /// </summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(25, 10)]
    public void SeveralPartsComeInOneStop(int bolts, int offered)
    {
        Enter(bolts);
        Assert.Equal("x" + offered, Window.MultyLootBtn.CountTxt.Text);
        Game.Tap(Window.MultyLootBtn.Btn);
        for (int i = 0; i < offered; i++)
            Choose(takes: true);
        AwaitRest();

        Assert.Equal(bolts - offered, Bolts);
        Assert.Null(Window.NewItem);
    }

    [Fact]
    public void AutolootRecyclesPoorPartsStopsForGoodOnesAndLeavesOneBolt()
    {
        BeginAtLevel(5);
        Enter(bolts: 6);
        // Weak parts make the first find a good one, so autoloot stops for a choice. The strong
        // parts set during that choice turn the rest into poor ones, and autoloot goes on without
        // asking until one of the six bolts is left.
        Equip(1, 1);
        Game.Tap(Window.AutoLootBtn.Btn);
        AwaitChoice();
        Equip(900, 900);
        Assert.Equal(900, Window.OldItem!.HP); // as if it was bought meanwhile
        Choose(takes: false);
        AwaitRest();

        Assert.Equal(1, Bolts);
        Assert.False(Window.AutoLootBtn.IsOn);
        Assert.False(Window.AutoLootBtn.Btn.Interactable);
        Assert.True(Window.OpenBossPanelBtn.Node.Active);
    }

    [Fact]
    public void AutolootPassesPartsThatTheChoiceWouldShowInRed()
    {
        BeginAtLevel(5);
        Enter(bolts: 4);
        foreach (var slot in Enum.GetValues<ItemType>())
            Derby.SetNewItem(WithPerk(slot, 20, 10));
        // Checks the premise of the test: rated alone, a new part looks better than a worn one.
        // Losing the perk is what makes it worse for the truck, so three of the four bolts go
        // without a stop and no part is replaced.
        Assert.True(Derby.CreateItem().BattleRate > Derby.GetItemBytype(ItemType.Fender)!.BattleRate);
        Game.Tap(Window.AutoLootBtn.Btn);
        AwaitRest();

        Assert.Equal(1, Bolts);
        Assert.All(Derby.GetSettesItems(), part => Assert.Equal(20, part!.HP));
    }

    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(1.5, 1)]
    public void AKillDuringAutolootTakesNoBoltWithoutItsPart(double seconds, int paid)
    {
        BeginAtLevel(5);
        Enter(bolts: 6);
        Equip(900, 900);
        Game.Tap(Window.AutoLootBtn.Btn);
        Game.Run(seconds);
        KillAndReturn();

        Assert.Equal(6 - paid, Bolts);
        // The experience of a random part varies, so Sign reduces it to none or some. It has to
        // move together with the bolt, whether the kill comes before or after the payment.
        Assert.Equal(paid, Math.Sign(SavedLevel.Experience));
    }

    [Fact]
    public void AutolootEndsWithTheVisitInWhichItIsStopped()
    {
        BeginAtLevel(5);
        Enter(bolts: 9);
        Equip(900, 900);
        Game.Tap(Window.AutoLootBtn.Btn);
        // The second visit is under way by now. It is finished and paid, which makes two of nine
        // bolts, and no third one begins.
        Game.Run(2.5);
        Game.Tap(Window.AutoLootBtn.Btn);
        AwaitRest();

        Assert.Equal(7, Bolts);
        Assert.True(Window.AutoLootBtn.Node.Active);
    }

    [Theory]
    [InlineData(4, 5, 0, true)]
    [InlineData(3, 4, 0, false)]
    [InlineData(37, 37, -1, true)] // the third town's limit
    public void ALevelDropsSurplusExperienceAndEndsAtTheTownsLimit(int level, int after, int experience, bool autoloots)
    {
        BeginAtLevel(level);
        Enter(bolts: 5);
        // The first entry serves to bring the bolts and read the experience this level needs. The
        // second starts one point short, so a single recycled part crosses the line and the
        // surplus is dropped to 0. An expected -1 stands for no rise: the experience then stays
        // one short.
        int needed = Derby.GetPlayerTruckLvlData!.ExpNext;
        BeginAtLevel(level, needed - 1);
        Enter();
        Game.Tap(Window.StartMiningBtn);
        Choose(takes: false);
        AwaitRest();

        Assert.Equal(after, Derby.PlayerLevel);
        Assert.Equal(experience < 0 ? needed - 1 : 0, SavedLevel.Experience);
        Assert.Equal(experience < 0, Window.PlayerLvlHolder.InMaxLvlState.Active);
        Assert.Equal(autoloots, Window.AutoLootBtn.Btn.Interactable);
    }

    [Fact]
    public void PartsComeByTheTableAndPityLiftsThePoorest()
    {
        BeginWith(db => new DbValue<int>(db, "ItemGeneratorLvlSnapshot").Save(15));
        Enter();
        const int rolls = 20_000;
        Item[] parts = [.. Enumerable.Range(0, rolls).Select(_ => Derby.CreateItem())];
        double[] table = [6, 13, 22, 24, 20, 11, 4];
        foreach (var (kind, chance) in table.Index())
        {
            // Rarity and stars make one index into the table: rarity 1 with 2 stars gives 2 * 1 +
            // 2 - 1 = 3, expected in 24 percent. With 20,000 rolls the standard deviation there is
            // about 0.3 points, so a tolerance of one point leaves room for chance.
            double share = 100.0 * parts.Count(part => 2 * (int)part.Rarity + part.Stars - 1 == kind) / rolls;
            Assert.InRange(share, chance - 1, chance + 1);
        }
        Assert.All(parts, part => Assert.NotNull(part.Sprite));
        Assert.Equal(54, parts.DistinctBy(part => part.Name).Count());
        Assert.All(
            parts,
            part => Assert.Equal(part.Rarity == ItemRarity.Epic ? 2 : 1, ItemData.GetItemPerks(part.Data).Count)
        );

        // The order of the rolls counts. 0.055 lies just under the 6 percent of the poorest kind:
        // it gives one star at first, two when it comes again, and one star the third time.
        Assert.Equal([1, 1, 2, 1], new[] { 0.99, 0.055, 0.055, 0.055 }.Select(roll => Rolled(roll).Stars));
    }

    [Theory]
    [InlineData(2, 3)]
    [InlineData(500, 76)]
    public void TheChampionsPartsLieAboveTheLevelAsFarAsThereAreAny(int above, int level)
    {
        Enter();
        // The level is passed by reference and comes back changed: 2 becomes 3, and 500 comes down
        // to 76.
        Assert.NotEmpty(Derby.GetItemVariant(ref above));
        Assert.Equal(level, above);
    }

    private static Item WithPerk(ItemType slot, float hp, float damage)
    {
        var part = Part(slot, hp, damage);
        part.Data.SetRandomEffect(60, BattleEffecType.Crit);
        return part;
    }

    private Item Rolled(double roll)
    {
        Dice.Script(0, roll);
        return Derby.CreateItem();
    }

    private void BeginAtLevel(int level, int experience = 0) =>
        BeginWith(db =>
            new DbValue<PlayerRaceSnap>(db, "PlayerLevelSnapshot").Save(new() { Lvl = level, Experience = experience })
        );

    /// <summary>The new part has more hit points and attack. Told is the truck's power without it.</summary>
    private double OfferInExchangeForAPerk()
    {
        Enter(bolts: 1);
        // The part with the perk has to be worn before the power is read and the offer is made,
        // since both the returned value and the promised change are measured against it.
        Derby.SetNewItem(WithPerk(ItemType.Fender, 15, 6));
        double before = Derby.GetPlayerPowerRating();
        Derby.StartMiningTutorialItem(ItemType.Fender);
        AwaitChoice();
        return before;
    }
}
