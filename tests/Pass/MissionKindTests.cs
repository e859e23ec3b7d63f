/*
 * Tests each kind of mission against a newbie pass controller whose neighbours are scripted, so no
 * town is needed. Begin cuts the tables down to one mission, hands the controller its neighbours
 * and starts the pass. Neighbours answers queries with fixed values and stores the handlers the
 * controller subscribes in a dictionary, from which Raise calls them. A test then compares the
 * mission's progress and state with the scripted numbers. The picture and text check works on a
 * gallery window and builds its rows with RowOf.
 */
using System.Globalization;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Pass;

/// <summary>Each kind of mission among scripted neighbours: one mission of it, on the first day.</summary>
public sealed class MissionKindTests : GameTest
{
    private readonly NewbiePassController _pass = new();
    /// <summary>
    /// Holds the last handler subscribed under each event name. The neighbours share it, so an
    /// event name may occur only once among them.
    /// </summary>
    private readonly Dictionary<string, Delegate> _events = [];
    /// <summary>
    /// Handed out by reference, so a boss added during a test is visible to the controller.
    /// </summary>
    private readonly List<int> _bosses = [1, 2, 3];

    /// <summary>
    /// The first number is the progress read when the pass begins, the second the progress after
    /// every event below. The scripted values differ where possible, so a kind that listens to a
    /// wrong source shows a wrong number.
    /// </summary>
    [Theory]
    [InlineData(TaskType.Login, 1, 1)]
    [InlineData(TaskType.Prestige, 2, 2)]
    [InlineData(TaskType.WinBoss, 3, 4)]
    [InlineData(TaskType.EquipRizozorCommon, 4, 4)]
    [InlineData(TaskType.EquipRizozorRare, 2, 2)]
    [InlineData(TaskType.EquipRizozorEpic, 1, 1)]
    [InlineData(TaskType.EquipRizozorLevelAll, 12, 12)]
    [InlineData(TaskType.SpendTruckParts, 0, 7)]
    [InlineData(TaskType.SpendTokens, 0, 8)]
    [InlineData(TaskType.SpendHard, 0, 9)]
    [InlineData(TaskType.DerbyLevel, 5, 5)]
    [InlineData(TaskType.PitstopLevel, 4, 6)]
    [InlineData(TaskType.EquipGarageRare, 2, 0)]
    [InlineData(TaskType.EquipGarageEpic, 1, 0)]
    [InlineData(TaskType.AnyGarageLevel, 2, 1)]
    [InlineData(TaskType.AnyOrder, 0, 3)]
    [InlineData(TaskType.VipOrder, 0, 2)]
    [InlineData(TaskType.DoubleOrder, 0, 1)]
    [InlineData(TaskType.GarageOrder, 0, 1)]
    [InlineData(TaskType.GetStickersRare, 10, 10)]
    [InlineData(TaskType.GetStickersEpic, 20, 20)]
    [InlineData(TaskType.TotalStickers, 11, 11)]
    [InlineData(TaskType.AnyStickerLevel, 13, 13)]
    [InlineData(TaskType.LevelTimeManager, 0, 4)]
    [InlineData(TaskType.LevelStorageManager, 0, 0)]
    [InlineData(TaskType.LevelBaseField1Manager, 0, 0)]
    [InlineData(TaskType.LevelBaseField4Manager, 0, 5)]
    [InlineData(TaskType.TotalManagers, 3, 9)]
    public void AKindReadsItsOwnSource(TaskType kind, int whenItsDayOpens, int afterAllEvents)
    {
        // A target of 99 lies above every expected value, so no mission completes and progress is
        // never cut off.
        var mission = Begin(kind, "99");
        Assert.Equal(whenItsDayOpens, mission.Progress);

        _pass.OnTruckPartsCurrencySpent(7);
        _pass.OnManagerPointsSpent(8);
        _pass.OnHardCurrencySpent(9);
        Raise("OnPitstopUpgradedEvent", 6);
        // An empty list replaces the finds: the two equip kinds fall to 0 and the level kind to 1.
        Raise("OnGageItemUpdate", Array.Empty<GarageItem>());
        // These three orders give 3 for any order, 2 for VIP, 1 for double and 1 for garage.
        Raise("OrderFinished", Order(OrderType.VipOrder, isDouble: true));
        Raise("OrderFinished", Order(OrderType.VipOrder, isDouble: false));
        Raise("OrderFinished", Order(OrderType.GarageOrder, isDouble: false));
        // Only the kind whose manager matches the ID takes the level: 4 for time, 5 for field 4,
        // while storage and field 1 stay at 0.
        Raise("OnUpgradeManager", Manager("time.manager", 4));
        Raise("OnUpgradeManager", Manager("BaseField4.Manager", 5));
        Raise("OnItemSelectedEvent", null);
        Raise("PlayerLevelChanged", 5);
        Raise("BattleFinished", true);
        _bosses.Add(4); // the list grows apart from that
        // This handler takes no argument, so Raise, which passes one, can't be used.
        _events["DefeatedBossesListUpdated"].DynamicInvoke();
        Assert.Equal(afterAllEvents, mission.Progress);
        Assert.Equal(TaskState.Active, mission.State);
    }

    [Fact]
    public void OnlyItsOwnBoxCompletesAMission()
    {
        // The target is written in lower case although the box type is WinSmall, so the match must
        // ignore case.
        var mission = Begin(TaskType.OpenLootbox, "winsmall");
        Raise("OnLootboxGenerated", LootboxesType.FreeLootbox);
        Assert.Equal(TaskState.Active, mission.State);

        Raise("OnGarageLootboxesGeneratedEvent", Enums.GarageLootboxType.WinSmall);
        Assert.Equal(TaskState.Ready, mission.State);
    }

    [Fact]
    public void ProgressStopsAtTheTarget()
    {
        var mission = Begin(TaskType.SpendHard, "5");
        // Nine spent on a target of five gives progress 5, not 9.
        _pass.OnHardCurrencySpent(9);
        Assert.Equal(TaskState.Ready, mission.State);
        Assert.Equal(5, mission.Progress);
    }

    [Fact]
    public void EveryKindHasAPictureAndATextThatFits()
    {
        Gallery.Show("Pass/FirstDay");
        var row = Game.Get<NewbiePassWindow>().DaysPanels[0].MissionRewards[0];
        // Faults are collected, so one run names every failing pair of kind and language.
        var faults = new List<string>();
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (var kind in Enum.GetValues<TaskType>())
            {
                row.SetTask(new(1, RowOf(kind)), _ => { });
                // The layout has to run for the new text before its overflow is read.
                Ui.LayOut();
                if (row.IconImage.Sprite is null || row.MissionRewardText.Overflows)
                    faults.Add($"{kind} in {language}");
            }
        }

        Assert.True(faults.Count == 0, string.Join(", ", faults));
    }

    /// <summary>
    /// Builds a row with a target its kind can read: a box, a building or a number. The manager
    /// kinds share one picture, chosen by a range that depends on their order in the enum; the
    /// others use their own name in lower case, such as "spendhard" for SpendHard.
    /// </summary>
    private static NewbiePassMissions RowOf(TaskType kind) =>
        new()
        {
            Object = kind,
            Target = kind switch
            {
                TaskType.OpenLootbox => "WinSmall",
                TaskType.Build => "BaseLowStation2",
                TaskType.Prestige => "2",
                _ => "15",
            },
            Icon = kind switch
            {
                TaskType.OpenLootbox => "lootbox",
                >= TaskType.LevelTimeManager and < TaskType.TotalManagers => "levelmanager",
                _ => kind.ToString().ToLowerInvariant(),
            },
        };

    private static IOrder Order(OrderType type, bool isDouble) =>
        StandIn.For<IOrder>(Is("Type", type), Is("IsDouble", isDouble));

    private static IManager Manager(string id, int level) => StandIn.For<IManager>(Is("ID", id), Is("Level", level));

    private static Item Part(ItemRarity rarity, int level) =>
        new(default, new ItemData(""), 0, null, 1, 1, rarity, level.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Takes the first real find of the rarity from the game's tables, then sets its use and level;
    /// First throws if the tables have none.
    /// </summary>
    private static GarageItem Find(Enums.GarageItemRarityType rarity, bool isInUse, int level)
    {
        var rows = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        var find = rows.PrepareContainer<GarageDataContainer>()
            .GarageItemData.Select(row => GarageItem.Of(row, [0, 10, 20]))
            .First(item => item.RarityType == rarity);
        find.SetInUse(isInUse);
        find.SetLevel(level);
        return find;
    }

    /// <summary>
    /// Answers a member with the same value whatever its arguments are.
    /// </summary>
    private static (string, Func<object?[], object?>) Is(string member, object value) => (member, _ => value);

    /// <summary>
    /// Subscribing to a C# event calls its add_ accessor with the handler as the only argument;
    /// that handler is kept for Raise.
    /// </summary>
    private (string, Func<object?[], object?>) Event(string name) =>
        ("add_" + name, call => _events[name] = (Delegate)call[0]!);

    /// <summary>
    /// The argument is wrapped in an array of its own, so an array such as the empty list of finds
    /// arrives as one argument. An event nobody subscribed to throws here, so Begin has to come
    /// first.
    /// </summary>
    private void Raise(string name, object? argument) => _events[name].DynamicInvoke([argument]);

    private Nobody Neighbours()
    {
        // The four filled slots give 4 for Common, while Rare counts the rare and the epic part
        // (2) and Epic one. The level kind takes the highest, 12, not the sum; the empty slot must
        // be skipped.
        List<Item?> parts =
        [
            Part(ItemRarity.Common, 3),
            Part(ItemRarity.Rare, 12),
            null,
            Part(ItemRarity.Epic, 1),
            Part(ItemRarity.Tempered, 1),
        ];
        // In use are one rare and one epic, hence 2 for Rare and 1 for Epic. The epic at level 2
        // isn't in use, yet it sets the level kind's 2.
        GarageItem[] finds =
        [
            Find(Enums.GarageItemRarityType.common, isInUse: true, 1),
            Find(Enums.GarageItemRarityType.rare, isInUse: true, 1),
            Find(Enums.GarageItemRarityType.epic, isInUse: true, 1),
            Find(Enums.GarageItemRarityType.epic, isInUse: false, 2),
        ];
        // The sticker count is ten times the rarity's number, so the result tells which rarity was
        // asked for: 10 for the rare kind, 20 for the epic one.
        return new(
            StandIn.For<IPrestige>(Is("CurrentPrestige", 2)),
            StandIn.For<ITutorialController>(Is("IsTutorialFinished", true)),
            StandIn.For<IPlayerTasks>(Is("GetCompletedTasksCountOnAllPrestiges", 99), Event("OnTaskCompleted")),
            StandIn.For<IManagerController>(Is("GetAllUnlockedManagers", 3), Event("OnUpgradeManager")),
            StandIn.For<IOrdersController>(Event("OrderFinished")),
            StandIn.For<IGarageController>(Is("GetAllItems", finds), Event("OnGageItemUpdate")),
            StandIn.For<ILootboxes>(Event("OnLootboxGenerated")),
            StandIn.For<IGarageLootboxes>(Event("OnGarageLootboxesGeneratedEvent")),
            StandIn.For<ITruckTactics>(
                Is("GetTotalStickers", 11),
                Is("GetTacticsMaxLvlItem", 13),
                ("GetTacticsCountByRarity", call => 10 * (int)(Enums.TruckTacticsRarity)call[0]!)
            ),
            StandIn.For<ICarRaceController>(
                Is("DefeatedBossesIds", _bosses),
                Is("GetSettesItems", parts),
                Is("PlayerLevel", 5),
                Is("GetPitStopLvl", 4),
                Event("OnItemSelectedEvent"),
                Event("PlayerLevelChanged"),
                Event("BattleFinished"),
                Event("DefeatedBossesListUpdated"),
                Event("OnPitstopUpgradedEvent")
            )
        );
    }

    private NewBieTask Begin(TaskType kind, string target)
    {
        var tables = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<NewbiePassDataContainer>();
        // Replaces the whole week by a single mission on day 1, which is why Single can fetch it
        // at the end.
        tables.NewbiePassTaskData = [new() { Day = 1, Missions = [new() { Object = kind, Target = target }] }];
        // Neighbours and tables must be in place before Init, and the task event can be raised
        // only once the controller has subscribed. That event starts the pass, as the scripted
        // count of 99 tasks is high enough.
        _pass.GetControllers(Neighbours());
        _pass.AcquireDatabase(new DataBaseController());
        _pass.AcquireGameData(tables);
        _pass.ReceiveSubscriberObject(StandIn.For<IUpdateSubscription>());
        _pass.Init();
        _events["OnTaskCompleted"].DynamicInvoke();
        return _pass.Missions.Single();
    }
}
