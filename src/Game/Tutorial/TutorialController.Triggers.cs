/*
 * Decides which lesson may start now. CheckNextStep walks the Stages in order, and each stage
 * tests its own conditions, then calls a start method from the Starts part, which starts or
 * cancels the lesson. MayStartStep is asked again before each stage, so the walk stops as soon as
 * a step is running or the screen is taken. CheckQueue handles the one lesson in _nextStep, while
 * the other stages look after lessons that depend on tasks, orders, the race or the town. A
 * condition that fails leaves its lesson for the next check.
 */
using Engine;
using static Game.TutorialStep;

namespace Game;

// When each lesson has its turn.
public sealed partial class TutorialController
{
    private const int WaterTaskNumber = 2;
    private const int TaskBeforeStockNumber = 3;
    private const int DerbyTown = 2;
    private const int TacticsTown = 3;

    /// <summary>Each belongs to the task with the number of its place.</summary>
    private static readonly TutorialStep[] ClaimTaskSteps = [ClaimTask0, ClaimTask1, ClaimTask2];

    /// <summary>The earlier one wins.</summary>
    private static readonly Action<TutorialController>[] Stages =
    [
        static tutorial => tutorial.CheckIntro(),
        static tutorial => tutorial.CheckQueue(),
        static tutorial => tutorial.CheckClaimTasks(),
        static tutorial => tutorial.CheckPrestigeTask(),
        static tutorial => tutorial.CheckOrder(),
        static tutorial => tutorial.CheckOrderReward(),
        static tutorial => tutorial.CheckAdCampaign(),
        static tutorial => tutorial.CheckManagers(),
        static tutorial => tutorial.CheckGarageOrder(),
        static tutorial => tutorial.CheckGarageOrderReward(),
        static tutorial => tutorial.CheckDerby(),
        static tutorial => tutorial.CheckGarage(),
        static tutorial => tutorial.CheckTactics(),
    ];

    /// <summary>Once the next town is paid for, its lessons wait for its scene.</summary>
    private bool MayStartStep =>
        _context is not null
        && _startedTown == Town
        && !_prestige.IsNextPrestigePending
        && CurrentStep is null
        && ViewHolder.IsScreenFree
        && _context.PanelHolder.IsHUDEnabled // else the last lesson brings it back first
        && ViewHolder.GetView<CarCamera>() is not { Node.Active: true }
        && !_race.IsOpen
        && !_lootboxes.IsOpening;

    /// <summary>Whether nothing stands in the place of the strip, where the lessons point.</summary>
    private bool IsRaceAtRest => _race is { IsBusy: false, IsWinPanelOpen: false, NewGeneratedItemType: null };

    /// <summary>
    /// A missing factory gives a null level, and comparing null yields false, so the field then
    /// counts as not raised.
    /// </summary>
    private bool IsFirstFieldRaised =>
        _factories.GetFactoryByID(FirstFieldId)?.CurrentLevel >= FieldNewStep.TargetLevel;
    private bool CanPayNextTown => _wallet.HasSoft(_prestige.NextTierSoftCurrencyCost);
    /// <summary>
    /// Without an order stock this is false, and the order lessons wait.
    /// </summary>
    private bool HasGoodsForClients => _storages.OrderStock?.HasAnyResource() == true;

    /// <summary>It enters itself: a cancelled lesson runs a whole check, and a step may end inside its start.</summary>
    public void CheckNextStep()
    {
        foreach (var stage in Stages)
        {
            // Asked inside the loop, not once before it, because the previous stage may have
            // started a step. Without it two lessons could start in one check.
            if (!MayStartStep)
                return;
            stage(this);
        }
    }

    /// <summary>
    /// With Order after Stock, this is true from the end of the stock lesson until the order lesson
    /// is finished, and false before and after.
    /// </summary>
    private bool IsNext(TutorialStep step, TutorialStep after) =>
        IsTutorialFinished(after) && !IsTutorialFinished(step);

    private void CheckIntro()
    {
        // Keeps the town's intro from starting again at every check.
        if (IsPrestigeIntroFinished)
            return;
        // The current town's intro decides the case, and any other value starts nothing.
        switch (Intro)
        {
            case IntroNew:
                StartIntroNewTutorial();
                break;
            case SecondMap:
                StartSecondPrestigeIntroTutorial();
                break;
            case ThirdMap:
                StartThirdPrestigeIntroTutorial();
                break;
            case GlobalDrop:
                StartGlobalDropTutorial();
                break;
        }
    }

    private void CheckQueue()
    {
        // Cancelling runs a whole check of its own, so this one returns instead of going on with a
        // _nextStep that may have changed.
        if (IsTutorialFinished(_nextStep))
        {
            CancelTutorialStart(_nextStep);
            return;
        }
        // A case whose condition fails falls through to the later ones. For a step still in the
        // queue none of them match, so nothing happens and it is tried again next time: Secfield
        // at a price of 1000 waits while the wallet holds 400.
        switch (_nextStep)
        {
            case IntroNew:
                StartIntroNewTutorial();
                break;
            case Fields when IsTutorialFinished(IntroNew):
                StartNewFieldTutorial();
                break;
            case Water when IsTutorialFinished(Fields):
                CheckWater();
                break;
            // Needs the reward of task 3 collected, not just the task finished.
            case Stock when IsTutorialFinished(Water) && IsClaimed(TaskBeforeStockNumber):
                StartStockTutorial();
                break;
            case Secfield when IsTutorialFinished(Stock) && IsWithinReach(SecondFieldId):
                StartSecondFieldTutorial();
                break;
            case TutorialStep.Station when IsTutorialFinished(Secfield) && IsWithinReach(FirstStationId):
                StartStationTutorial();
                break;
            // Four conditions must hold together: both earlier lessons, the first town, and enough
            // money for the next one.
            case GlobalMap
                when IsTutorialFinished(TutorialStep.Station)
                    && IsTutorialFinished(PrestigeTask)
                    && Town == 1
                    && CanPayNextTown:
                StartPrestigeTutorial();
                break;
            case None or SecondMap or ThirdMap:
                break; // a town's intro has had its turn in the stage before
            // Reached only by a step with no case of its own, or one whose condition failed, and
            // only if the queue does not hold it.
            case var other when !_stepQueue.Contains(other):
                Log.Notice($"No tutor for {other}"); // a resumed lesson, which its own stage starts again
                break;
        }
    }

    private void CheckWater()
    {
        // In a later town, or with no such task, the lesson can never come up and is cancelled. An
        // inactive task only means waiting.
        if (Town > 1 || _tasks.GetPlayerTask(WaterTaskNumber) is not { } task)
            CancelTutorialStart(Water);
        else if (task.CurrentState != PlayerTaskState.Inactive)
            StartWaterTutorial();
    }

    private void CheckClaimTasks()
    {
        if (!IsTutorialFinished(Fields))
            return;
        // Takes the first unfinished claim lesson and looks no further. With ClaimTask0 finished
        // and task 1 still in progress, the method returns without starting anything, even if task
        // 2 is ready, so the lessons keep their order.
        for (int number = 0; number < ClaimTaskSteps.Length; number++)
        {
            if (IsTutorialFinished(ClaimTaskSteps[number]))
                continue;
            if (_tasks.GetPlayerTask(number) is { CurrentState: PlayerTaskState.Finished } task)
                StartClaimTaskRewardTutorial(ClaimTaskSteps[number], task);
            return;
        }
    }

    private void CheckPrestigeTask()
    {
        // Depends on the task alone, not on an earlier lesson; any state but Inactive will do.
        if (
            !IsTutorialFinished(PrestigeTask)
            && _tasks.GetPurchasePrestigeTask() is { CurrentState: not PlayerTaskState.Inactive }
        )
            StartPrestigeTaskTutorial();
    }

    private void CheckOrder()
    {
        // Goods must be in the order stock; whether offers are on show is tested in the start
        // method.
        if (IsNext(Order, after: Stock) && HasGoodsForClients)
            StartOrderTutorial();
    }

    private void CheckOrderReward()
    {
        // Waits for the current order to be completed, so the reward is there to point at.
        if (IsNext(Reward, after: Order) && _orders.CurrentOrder is { State: OrderState.Completed })
            StartOrderRewardTutorial();
    }

    private void CheckAdCampaign()
    {
        if (IsNext(Ads, after: Reward))
            StartAdCampaignTutorial();
    }

    private void CheckManagers()
    {
        if (IsTutorialFinished(Managers))
            return;
        // The task number comes from game data. If no task has it, the lesson could never be
        // triggered and is cancelled; otherwise it waits until that task's reward is claimed.
        if (_tasks.GetPlayerTask(_gameData.Default.TutorialData.ManagerTutorTriggerTaskNumber) is not { } task)
            CancelTutorialStart(Managers);
        else if (task.CurrentState == PlayerTaskState.Claimed)
            StartManagersTutorial();
    }

    private void CheckGarageOrder()
    {
        // Follows the second town's intro, so it cannot start before that has been seen.
        if (IsNext(Derbygate, after: SecondMap) && HasGoodsForClients)
            StartGarageOrderTutorial();
    }

    private void CheckGarageOrderReward()
    {
        // The type is tested too, so a completed order of another kind does not set this lesson
        // off.
        if (
            IsNext(GarageOrderReward, after: Derbygate)
            && _orders.CurrentOrder is { Type: OrderType.GarageOrder, State: OrderState.Completed }
        )
            StartGarageOrderRewardTutorial();
    }

    /// <summary>In later towns the race is open without its lesson, and the player may be in the middle of anything.</summary>
    private void CheckDerby()
    {
        // The && binds tighter than the ||: in town 2 the lesson starts whatever the race is
        // doing, in town 3 and later only while it is at rest, and in town 1 not at all.
        if (IsNext(Derby, after: GarageOrderReward) && (Town == DerbyTown || Town > DerbyTown && IsRaceAtRest))
            StartDerbyTutorial();
    }

    private void CheckGarage()
    {
        // Needs something in the inventory, or there would be nothing to put to use.
        if (IsNext(Garage, after: Derby) && _garage.HasInventoryItems)
            StartGarageTutorial();
    }

    private void CheckTactics()
    {
        // Tied to no earlier lesson but the town's own intro, from town 3 on. The race must be at
        // rest because the script opens it.
        if (!IsTutorialFinished(Tactic) && Town >= TacticsTown && IsPrestigeIntroFinished && IsRaceAtRest)
            StartTacticsTutorial();
    }

    /// <summary>
    /// A task that does not exist counts as not claimed.
    /// </summary>
    private bool IsClaimed(int taskNumber) =>
        _tasks.GetPlayerTask(taskNumber) is { CurrentState: PlayerTaskState.Claimed };

    /// <summary>Paid for already, or payable now.</summary>
    private bool IsWithinReach(string factoryId) =>
        _factories.GetFactoryByID(factoryId) is { } building
        && (building.IsPurchased || _wallet.SoftAmount >= building.Price);
}
