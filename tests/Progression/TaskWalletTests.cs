/*
 * Follows what the wallets report to the active task, and what of it outlives a kill. Both tests
 * walk the town's line by claiming tasks without finishing them. The first earns and spends the
 * same amounts at each step and gathers what the tasks counted; the second stops at the first task
 * for truck parts and restarts the game there.
 */
using Game;
using Xunit;

namespace Tests.Progression;

/// <summary>The fourth town has a task for each thing that the wallet reports.</summary>
public sealed class TaskWalletTests() : TownTest(4)
{
    [Fact]
    public void WhatIsEarnedAndSpentCountsForTheActiveTaskAlone()
    {
        ReachTown();
        var tasks = (PlayerTasksController)Get<IPlayerTasks>();
        var bolts = Get<ITruckPartsResourceCurrency>();
        var coupons = Get<ITacticsCouponsCurrency>();
        var counted = new HashSet<(Type Kind, double Amount)>();
        // Goes on while exactly one task is active, and stops at the one for prestige.
        while (tasks.ActiveTasks is [var task and not PrestigePlayerTask])
        {
            // The amounts differ so that a mix-up shows: a spending task that counted gains would
            // reach 9 or more. Adding comes first so that there is enough to spend.
            Wallet.AddSoft(2);
            bolts.AddTruckPartsCurrency("", "", "", 9, "");
            bolts.TrySpendTruckPartsCurrency("", "", "", 3, "");
            coupons.AddTacticsCoupons("", "", "", 9, "");
            coupons.TrySpendTacticsCoupons("", "", "", 4);
            if (task is GainSoftPlayerTask or SpendTruckPartsPlayerTask or SpendTacticsCouponsPlayerTask)
                counted.Add((task.GetType(), task.Progress));
            tasks.ClaimTask(task);
        }

        // Tasks of one kind with equal progress fall together in the set. One that had counted
        // before its turn would add a multiple, such as 6 for truck parts, and break the equality.
        Assert.Equal(
            new HashSet<(Type, double)>
            {
                (typeof(SpendTruckPartsPlayerTask), 3),
                (typeof(SpendTacticsCouponsPlayerTask), 4),
                (typeof(GainSoftPlayerTask), 2),
            },
            counted
        );
    }

    [Fact]
    public void WhatWasSpentStillCountsAfterAKill()
    {
        ReachTown();
        var tasks = (PlayerTasksController)Get<IPlayerTasks>();
        while (tasks.ActiveTasks[0] is not SpendTruckPartsPlayerTask)
            tasks.ClaimTask(tasks.ActiveTasks[0]);
        var bolts = Get<ITruckPartsResourceCurrency>();
        bolts.AddTruckPartsCurrency("", "", "", 9, "");
        bolts.TrySpendTruckPartsCurrency("", "", "", 3, "");
        int left = bolts.ResourceCurrencyAmount;
        Game.Frames();
        Game.Restart(killed: true);
        ReachTown();

        var task = ((PlayerTasksController)Get<IPlayerTasks>()).ActiveTasks[0];
        // Progress and balance are compared together, as a kill must not keep one and lose the
        // other.
        Assert.Equal((3, left), (task.Progress, Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount));
    }
}
