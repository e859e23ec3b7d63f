using Game;
using GameData;
using Xunit;
using static Game.PlayerTaskState;

namespace Tests.Progression;

/// <summary>The kinds that count in other features, each against a neighbour that the test plays.</summary>
public sealed class TaskKindTests
{
    private readonly List<int> _beaten = [];
    private readonly List<string> _opened = [];
    /// <summary>
    /// Keyed by event name. A later subscription to the same event replaces the earlier one, so
    /// after two calls of Begin the second task's handler is the one that is raised.
    /// </summary>
    private readonly Dictionary<string, Delegate> _listeners = [];
    private int _level;

    /// <summary>
    /// With a target of 10 the line lies at 9.9: 9.95 finishes the task, 9.85 does not.
    /// </summary>
    [Theory]
    [InlineData(9.95, Finished)]
    [InlineData(9.85, Active)]
    public void ATenthBelowTheTargetIsEnough(double gained, PlayerTaskState state)
    {
        var task = (GainSoftPlayerTask)Begin("gain", "soft", 10);
        task.OnSoftGained(gained);
        Assert.Equal(state, task.CurrentState);
    }

    [Fact]
    public void TheIncomeTargetIsFixedOnce()
    {
        // The target counts in units of income: 2 * 12345.6 = 24691.2, expected as the round
        // 24700. If a repeated UpdateTarget multiplied again, the result would be thousands of
        // times larger.
        var task = (GainSoftPlayerTask)Begin("gain", "soft", 2);
        task.UpdateTarget();
        task.UpdateTarget();
        Assert.Equal(24700, task.Target);
    }

    [Theory]
    [InlineData("kill", "", "DefeatedBossesListUpdated")]
    [InlineData("derbyLevel", "", "PlayerLevelChanged")]
    [InlineData("trainManagers", "2", "OnUpgrade")]
    [InlineData("trainManager", "Field.Manager", "OnUpgradeManager")]
    public void WhatWasReachedBeforeCountsUnlessItIsAMission(string kind, string what, string told)
    {
        _level = 3;
        _beaten.Add(3);
        Assert.Equal(Finished, Begin(kind, what, 3).CurrentState);

        // The same facts hold as for the simple task above, yet a mission starts unfinished and
        // needs the event to be raised after it began.
        var mission = Begin(kind, what, 3, "mission");
        Assert.Equal(Active, mission.CurrentState);
        // DynamicInvoke needs exactly the arguments of the handler: the level as an int, the
        // manager, or none.
        _listeners[told]
            .DynamicInvoke(
                told switch
                {
                    "PlayerLevelChanged" => [3],
                    "OnUpgradeManager" => [Manager],
                    _ => [],
                }
            );
        Assert.Equal(Finished, mission.CurrentState);
    }

    [Fact]
    public void TheRivalBeatenLastCountsNotTheStrongest()
    {
        // The list is in the order of the victories, so its last entry 2 is the progress although
        // 5 is the highest.
        _beaten.AddRange([5, 2]);
        Assert.Equal(2, Begin("kill", "", 3).Progress);
    }

    [Theory]
    [InlineData("any", 2)]
    [InlineData("PremiumLootbox", 1)]
    public void BoxesCountByTheirType(string what, int counted)
    {
        var task = Begin("openLootbox", what, 5);
        _listeners["OnLootboxOpened"].DynamicInvoke(LootboxesType.FreeLootbox);
        _listeners["OnLootboxOpened"].DynamicInvoke(LootboxesType.PremiumLootbox);
        Assert.Equal(counted, task.Progress);
    }

    [Theory]
    [InlineData("kill", "", "ActivateRaceWindow")]
    [InlineData("spend", "truck", "ActivateRaceWindow")]
    [InlineData("trainManagers", "1", "OpenManagersWindow")]
    [InlineData("gain", "soft", "OpenStatistics")]
    [InlineData("unload", "OrderStock", "ActivateOrdersPanel")]
    [InlineData("derbyLevel", "", "ActivateRaceWindow")]
    [InlineData("spend", "TacticsCoupons", "ActivateRaceWindow")]
    [InlineData("openLootbox", "any", "ShowLootboxes")]
    [InlineData("gain", "token", "ActivateOrdersPanel")]
    public void EachLeadsToWhereItIsDone(string kind, string what, string opened)
    {
        Begin(kind, what, 3).GoTo();
        // The names are joined without a separator, so a second way taken, or the same one twice,
        // fails the comparison too.
        Assert.Equal(opened, string.Concat(_opened));
    }

    /// <summary>
    /// Made once per test, so the manager that GetManagerByID hands out and the one sent with
    /// OnUpgradeManager are the same object. Its level is read from _level at each request.
    /// </summary>
    private IManager Manager => field ??= StandIn.For<IManager>(("Level", _ => _level));

    private PlayerTask Begin(string kind, string what, double target, string type = "simple")
    {
        // GetManagersByLevel answers with _level for level 2 alone, so a task that asks about
        // another level gets 0.
        var neighbours = new Nobody(
            StandIn.For<ICarRaceController>(
                ("DefeatedBossesIds", _ => _beaten),
                ("PlayerLevel", _ => _level),
                Event("DefeatedBossesListUpdated"),
                Event("PlayerLevelChanged"),
                Way("ActivateRaceWindow")
            ),
            StandIn.For<IManagerController>(
                ("GetManagersByLevel", asked => asked[0] is 2 ? _level : 0),
                Event("OnUpgrade"),
                Event("OnUpgradeManager"),
                Way("OpenManagersWindow")
            ),
            StandIn.For<IGetManager>(("GetManagerByID", _ => Manager)),
            StandIn.For<ILootboxes>(Event("OnLootboxOpened")),
            StandIn.For<IShopController>(Way("ShowLootboxes")),
            StandIn.For<IOrdersController>(Way("ActivateOrdersPanel")),
            StandIn.For<IFactoryIncome>(("GetTotalIncomeWithMods", _ => 12345.6), Way("OpenStatistics"))
        );
        var row = new PlayerTaskData
        {
            Main = kind,
            Object = what,
            Target = target,
            TaskType = type,
        };
        var task = new PlayerTaskFactory(neighbours, static _ => { }).Make(row)!;
        task.SetState(Active);
        task.InitCheck();
        return task;
    }

    private (string, Func<object?[], object?>) Event(string name) =>
        ("add_" + name, added => _listeners[name] = (Delegate)added[0]!);

    private (string, Func<object?[], object?>) Way(string name) =>
        (
            name,
            _ =>
            {
                _opened.Add(name);
                return null;
            }
        );
}
