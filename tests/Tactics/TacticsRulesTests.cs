/*
 * Calls the tactics controller directly and checks prices, drops, chest levels, daily limits and
 * what is saved. Start() puts a new controller on the same save files, so a call of it in the
 * middle of a test plays a restart. Coupons come from a field of the test and time from Pass(),
 * the one place where the callbacks that the controller subscribed are run. A test that writes a
 * save by hand must do so before it calls Start().
 */
using Data.Snapshots;
using Engine;
using Game;
using Xunit;
using static Game.TruckTacticsController;

namespace Tests.Tactics;

/// <summary>The controller alone, without a screen, on the real tables and save files.</summary>
public sealed class TacticsRulesTests : GameTest
{
    private static readonly TruckTacticsDataContainer Tables = GameDataBase
        .Load<GameData.GameData>(GameDataBase.GameDataName)
        .PrepareContainer<TruckTacticsDataContainer>();

    /// <summary>
    /// The callbacks that the present controller subscribed. Start() empties the list, or Pass()
    /// would also wake the controller before it.
    /// </summary>
    private readonly List<Action> _ticks = [];
    /// <summary>
    /// The purse behind the scripted currency. It is not in the save files, and Start() leaves it
    /// as it is.
    /// </summary>
    private int _coupons = 100_000;
    private TruckTacticsController _tactics = null!;

    public TacticsRulesTests() => Start();

    /// <summary>
    /// Counts copies, not kinds of cards. It equals the number of cards drawn only as long as no
    /// upgrade has used up copies.
    /// </summary>
    private int CardsOpened => _tactics.Inventory.Sum(card => card.Count);

    [Fact]
    public void AllCardsGiveHpAndDamageButOnlyEquippedOnesTheirPerk()
    {
        var crit = Give("rare17");
        var antiCrit = Give("common28");
        Assert.Equal((32, 8), (_tactics.GetHpBonus(), _tactics.GetDamageBonus()));
        // Both cards are owned but not yet equipped, so HP and damage count already while the perk
        // is still 0.
        Assert.Equal(0, _tactics.GetPerkValue(BattleEffecType.Crit));

        _tactics.EquipTactics(crit, true);
        _tactics.EquipTactics(antiCrit, true);
        // The perk and its opposite are summed apart: 3 is not lowered by the 1.5 of the anti
        // card.
        Assert.Equal(3, _tactics.GetPerkValue(BattleEffecType.Crit));
        Assert.Equal(1.5f, _tactics.GetAntiPerkValue(BattleEffecType.Crit));
    }

    /// <summary>
    /// A small pack costs 50 for 5 cards, a large one 150 for 16, so 160 coupons leave 10. With
    /// 149, or with an unknown pack, nothing is drawn and nothing is spent.
    /// </summary>
    [Theory]
    [InlineData(SMALL_TACTICS_PACK_ID, 50, 5, 0)]
    [InlineData(LARGE_TACTICS_PACK_ID, 160, 16, 10)]
    [InlineData(LARGE_TACTICS_PACK_ID, 149, 0, 149)]
    [InlineData("NoSuchPack", 500, 0, 500)]
    public void APackCostsItsCoupons(string pack, int coupons, int cards, int left)
    {
        _coupons = coupons;
        _tactics.TryGetTacticsPack(pack);
        Assert.Equal((cards, left), (CardsOpened, _coupons));
    }

    [Fact]
    public void WithAllCardsAtTheirTopNoPackIsSold()
    {
        MaxOut([.. Tables.TruckTacticsData.Select(row => row.Id)]);
        _tactics.TryGetTacticsPack(SMALL_TACTICS_PACK_ID);
        Assert.Equal(100_000, _coupons);
        Assert.False(_tactics.ExternalIndicationPending);
    }

    /// <summary>Saved when the best cards dropped at the last level alone, and that was out of reach.</summary>
    [Fact]
    public void AnOldChestWhoseCardsHaveRunOutGivesTheLastOnes()
    {
        // Tops every card but the excellent ones whose stars are not 1, so only those can still be
        // drawn.
        MaxOut([
            .. Tables
                .TruckTacticsData.Where(row => row.Rarity != Enums.TruckTacticsRarity.excellent || row.Stars == 1)
                .Select(row => row.Id),
        ]);
        // Written straight into the save, then read by the new controller that Start() makes.
        new DbValue<TruckTacticsChestSnapshot>(Saves, "TruckTacticsChest").Save(new() { Level = 9, CurrentXp = 63 });
        Start();
        _coupons = 1_000_000;
        // At most three packs of five are bought. The check inside also ends a loop that would
        // otherwise run for ever if the packs gave nothing useful. UpgradeAll is needed in each
        // round, since copies alone do not bring a card to its top.
        for (int packs = 0; _tactics.HasUnmaxedTactics(); packs++)
        {
            Assert.True(packs < 3, "The packs give nothing.");
            _tactics.TryGetTacticsPack(SMALL_TACTICS_PACK_ID);
            _tactics.UpgradeAll();
        }
    }

    [Fact]
    public void TenThousandRollsFollowTheChances()
    {
        const int rolls = 10_000;
        // The chest goes to its last level first, and the chances are then read for that same
        // level.
        while (!_tactics.IsChestMaxLevel(_tactics.ChestLevel))
            _tactics.AddChestXp(1000);
        var rows = Tables.TruckTacticsData.ToDictionary(row => row.Id);
        var drawn = Enumerable.Range(0, rolls).Select(_ => rows[_tactics.GenerateTacticsPackReward()]).ToArray();
        foreach (var tier in _tactics.GetChestChanceData(_tactics.ChestLevel).ChancesData)
        {
            // ChanceValue is in percent: 7.5 means 750 of the 10,000 rolls.
            double expected = rolls * tier.ChanceValue / 100;
            int count = drawn.Count(row => row.Rarity == tier.TacticsRarity && row.Stars == tier.Stars);
            // The margin is 3.5 times the root of the expected count, wide enough for chance and
            // narrow enough to show a wrong table. A tier of 1% expects 100 and passes from 65 to
            // 135.
            Assert.InRange(count, expected - 3.5 * Math.Sqrt(expected), expected + 3.5 * Math.Sqrt(expected));
        }
    }

    /// <summary>At level 1 the tiers end at 70, 92, 99 and 100.</summary>
    [Theory]
    [InlineData(0.69, "", "common26")]
    [InlineData(0.71, "", "common21")]
    [InlineData(0.1, "common26 common27", "common28")]
    [InlineData(0.95, "rare17 rare18 rare19 rare20", "rare13")]
    [InlineData(1, "rare13 rare14 rare15 rare16", "rare17")]
    public void ARollFallsThroughToATierWithACandidate(double roll, string maxed, string card)
    {
        // Without RemoveEmptyEntries the empty string would yield one empty ID to give instead of
        // none.
        MaxOut(maxed.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // The first number picks the tier, the second the card in it, with 0 for the first
        // candidate. A roll of 0.71 lies past 70 and lands in the second tier. At 0.95 the third
        // tier is used up and the roll moves on to the fourth; at 1 the fourth is used up, and it
        // turns back to the third.
        Dice.Script(roll, 0);
        Assert.Equal(card, _tactics.GenerateTacticsPackReward());
    }

    [Fact]
    public void TheChestRisesInsideAPack()
    {
        _tactics.TryGetTacticsPack(LARGE_TACTICS_PACK_ID);
        var chest = Saved<TruckTacticsChestSnapshot>("TruckTacticsChest");
        // Sixteen cards bring 16 points. The first level takes 15 of them, and the last one
        // already counts for level 2.
        Assert.Equal((2, 1), (chest.Level, chest.CurrentXp));
    }

    [Fact]
    public void EachPeriodGivesOneLegendaryCard()
    {
        // The end of the lesson starts the first legendary period.
        _tactics.OnTutorialEnded(TutorialStep.Tactic);
        int[] legendaries = [.. Enumerable.Range(0, 5).Select(_ => OpenLargePack())];
        // The legendary card is due after 60 cards: three packs make 48, the fourth makes 64. The
        // fifth brings no second one in the same period.
        Assert.Equal([0, 0, 0, 1, 1], legendaries);
        // The legendary card comes on top of the sixteen, not in place of one.
        Assert.Equal(5 * 16 + 1, CardsOpened);

        // A period lasts 72 hours: at 71.9 the count still stands at 0, and at 72.1 it is back at
        // 60.
        Pass(TimeSpan.FromHours(71.9));
        Assert.Equal(0, _tactics.GetRemainingLegendaryCount());
        Pass(TimeSpan.FromHours(0.2));
        Assert.Equal(60, _tactics.GetRemainingLegendaryCount());

        int OpenLargePack()
        {
            _tactics.TryGetTacticsPack(LARGE_TACTICS_PACK_ID);
            return _tactics.GetTacticsCountByRarity(Enums.TruckTacticsRarity.legendary);
        }
    }

    /// <summary>The tests' clock begins at noon.</summary>
    [Theory]
    [InlineData(-60, false)]
    [InlineData(-0.6, true)]
    [InlineData(60, true)]
    public void ThreeVideosLockThePackUntilMidnight(double secondsAfterMidnight, bool isBack)
    {
        // Four tries, of which the fourth must give nothing: 3 * 3 = 9 cards.
        for (int i = 0; i < 4; i++)
            _tactics.TryGetTacticsPack(REWARDED_TACTICS_PACK_ID);
        Assert.Equal(9, CardsOpened); // the third raised the ladder, but was still a pack of three
        // The lock has to come from the save file, not from the memory of the controller that set
        // it.
        Start();
        Assert.False(_tactics.IsRewardAvailable);

        var now = DayChecker.GetNowTime();
        // Jumps to a moment counted from the next midnight. From noon, -60 is a step of 43,140
        // seconds. With a minute to go the pack is still locked, but with 0.6 seconds left it
        // counts as open.
        Pass(now.Date.AddDays(1).AddSeconds(secondsAfterMidnight) - now);
        Assert.Equal(isBack, _tactics.IsRewardAvailable);
        _tactics.TryGetTacticsPack(REWARDED_TACTICS_PACK_ID);
        // The first pack of the new day has four cards, because the raised ladder takes effect
        // now: 9 + 4 = 13.
        Assert.Equal(isBack ? 13 : 9, CardsOpened);
    }

    [Theory]
    [InlineData(false, 0, 60)]
    [InlineData(true, 8, 52)]
    public void TheLessonsPacksAreSavedWhollyOrNotAtAll(bool isFinished, int cards, int toLegendary)
    {
        _tactics.IsSavingBlockedByTutorial = true;
        _tactics.OnTutorialStarted(TutorialStep.Tactic);
        _tactics.TryGetTacticsPack(SMALL_TACTICS_PACK_ID);
        _tactics.TryGetTacticsPack(REWARDED_TACTICS_PACK_ID);
        // Saving is freed only if the lesson was finished. The call of Save() after it then writes
        // both packs or neither.
        _tactics.IsSavingBlockedByTutorial = !isFinished;
        _tactics.Save();

        Start();
        // A small pack and a video pack make 5 + 3 = 8 cards, 8 chest points and 60 - 8 = 52 cards
        // to the legendary one. After a broken lesson each of these stands as before it.
        Assert.Equal(cards, CardsOpened);
        Assert.Equal(toLegendary, _tactics.GetRemainingLegendaryCount());
        Assert.Equal(cards, Saved<TruckTacticsChestSnapshot>("TruckTacticsChest").CurrentXp);
        Assert.Equal(isFinished ? 1 : 0, Saved<TacticalChestRewardSnapshot>("TacticalChestRewardSnapshot").UseCount);
    }

    [Fact]
    public void AnUnknownCardIsDroppedAndSlotsAreKeptWithoutAWindow()
    {
        // One card that the tables do not know, one without an ID, and one real card in slot 2
        // whose level is missing.
        new DbValue<TruckTacticsSnapshot?>(Saves, "TruckTactics").Save(
            new()
            {
                Snapshots =
                [
                    new() { ID = "gone", Count = 3 },
                    new() { Count = 1 },
                    new()
                    {
                        ID = "epic07",
                        Count = 1,
                        IsUsed = true,
                        EquippedSlotNum = 2,
                    },
                ],
            }
        );
        Start();

        // Read from the file, so the cleaned list must have been written back. The real card comes
        // out at level 1, as one copy is enough for the first level.
        var kept = Assert.Single(Saved<TruckTacticsSnapshot>("TruckTactics").Snapshots, card => card.Count > 0);
        Assert.Equal(("epic07", 1, 2), (kept.ID, kept.Level, kept.EquippedSlotNum));
    }

    /// <summary>
    /// Null until the constructor calls Start(), which is why the first Dispose there is
    /// conditional.
    /// </summary>
    private DataBaseController Saves { get; set; } = null!;

    /// <summary>
    /// Reads through a DbValue of its own, so a test sees what was saved and not what the
    /// controller holds in memory.
    /// </summary>
    private T Saved<T>(string key)
        where T : class => new DbValue<T>(Saves, key).Value;

    private TruckTactics Give(string id, int count = 1) => _tactics.AddTacticsById("", "", "", id, count, "")!;

    /// <summary>
    /// The 99 copies become levels only through UpgradeAll, so giving them is not enough.
    /// </summary>
    private void MaxOut(string[] ids)
    {
        foreach (string id in ids)
            Give(id, 99);
        _tactics.UpgradeAll();
    }

    private void Pass(TimeSpan time)
    {
        ((LocalClock)Game.Device.Clock).Advance(time.TotalSeconds);
        // The cached time has to be renewed between the clock and the ticks, or the callbacks
        // would still work with the time before the jump.
        GameTime.Cache();
        _ticks.ForEach(tick => tick());
    }

    /// <summary>A new controller, which knows only what the files hold.</summary>
    private void Start()
    {
        // The old database is closed before a new one opens the same files.
        Saves?.Dispose();
        Saves = new();
        _ticks.Clear();
        _tactics = new();
        // The city is reported as RequiredCity, the one that the feature asks for. The price is
        // the fourth argument of the spending call. Neighbours, database, tables and subscription
        // are in place before Init, which works on them.
        _tactics.GetControllers(
            new Nobody(
                StandIn.For<IPrestige>(("CurrentPrestige", _ => RequiredCity)),
                StandIn.For<ITacticsCouponsCurrency>(("TrySpendTacticsCoupons", call => TrySpend((int)call[3]!)))
            )
        );
        _tactics.AcquireDatabase(Saves);
        _tactics.AcquireGameData(Tables);
        _tactics.ReceiveSubscriberObject(StandIn.For<IUpdateSubscription>(("Every", Subscribe)));
        _tactics.Init();
    }

    /// <summary>
    /// Only the callback, the second argument, is kept. Nothing calls it as time goes by, so ticks
    /// happen when Pass() says so.
    /// </summary>
    private object? Subscribe(object?[] call)
    {
        _ticks.Add((Action)call[1]!);
        return null;
    }

    /// <summary>
    /// All or nothing: a purse that is too small stays untouched.
    /// </summary>
    private bool TrySpend(int price)
    {
        if (_coupons < price)
            return false;
        _coupons -= price;
        return true;
    }
}
