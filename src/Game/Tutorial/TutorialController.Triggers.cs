using Engine;
using static Game.TutorialStep;

namespace Game;

// When each lesson starts, and when it is not needed. Building a step changes the town, so every guard comes before that.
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

    /// <summary>What a step is built with. Only a town with a screen has one.</summary>
    public StepContext Context => _context!;

    /// <summary>Once the next town is paid for, its lessons wait for its scene.</summary>
    private bool MayStartStep =>
        _context is not null
        && _startedTown == Town
        && !_prestige.IsNextPrestigePending
        && CurrentStep is null
        && ViewHolder.CurrentPanel is null
        && ViewHolder.GetView<CarCamera>() is not { Node.Active: true }
        && !_race.IsOpen
        && !_lootboxes.IsOpening;

    /// <summary>Else something stands in the place of the strip, where the lessons point.</summary>
    private bool IsRaceAtRest => _race is { IsBusy: false, IsWinPanelOpen: false, NewGeneratedItemType: null };

    private bool IsFirstFieldRaised =>
        _factories.GetFactoryByID(FirstFieldId)?.CurrentLevel >= FieldNewStep.TargetLevel;
    private Field? FirstField => _controllers.Require<IFieldController>().GetField(FirstFieldId);
    private bool CanPayNextTown => _wallet.HasSoft(_prestige.NextTierSoftCurrencyCost);
    private bool HasGoodsForClients => _storages.OrderStock?.HasAnyResource() == true;

    /// <summary>Goods arrive before clients do, and clients can be sent away.</summary>
    private bool AreOffersStanding =>
        _orders.OrdersWindow?.NewOrders is { Node.Active: true, CurrentOrders.Count: > 0 };

    /// <summary>It enters itself: a cancelled lesson runs a whole check, and a step may end inside its start.</summary>
    public void CheckNextStep()
    {
        foreach (var stage in Stages)
        {
            if (!MayStartStep)
                return;
            stage(this);
        }
    }

    /// <summary>The older lesson on the first field, in place of the one that the queue starts.</summary>
    public void StartFieldTutorial()
    {
        _fieldTutorPending.Save(false);
        if (IsTutorialFinished(Fields) || IsFirstFieldRaised)
            CancelTutorialStart(Fields);
        else if (MayStartStep)
            StartTutorialStep(new FieldStep(Context, FirstField!, FieldNewStep.TargetLevel));
    }

    private bool IsNext(TutorialStep step, TutorialStep after) =>
        IsTutorialFinished(after) && !IsTutorialFinished(step);

    private void CheckIntro()
    {
        if (IsPrestigeIntroFinished)
            return;
        switch (Intro)
        {
            case IntroNew:
                StartIntroNewTutorial();
                break;
            case SecondMap:
                StartTutorialStep(
                    new SecondPrestigeIntroStep(
                        Context,
                        FirstField,
                        _factories.GetFactoryByID("BaseLowStation2")!,
                        _garage.GarageView!
                    )
                );
                break;
            case ThirdMap:
                StartTutorialStep(
                    new ThirdPrestigeIntroStep(Context, FirstField, _factories.GetFactoryByID("BaseLowStation3")!)
                );
                break;
            case GlobalDrop:
                StartTutorialStep(new GlobalDropStep(Context, FirstField));
                break;
        }
    }

    private void CheckQueue()
    {
        if (IsTutorialFinished(_nextStep))
        {
            CancelTutorialStart(_nextStep);
            return;
        }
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
            case Stock when IsTutorialFinished(Water) && IsClaimed(TaskBeforeStockNumber):
                StartStockTutorial();
                break;
            case Secfield when IsTutorialFinished(Stock):
                CheckBuilding(Secfield, SecondFieldId);
                break;
            case TutorialStep.Station when IsTutorialFinished(Secfield):
                CheckBuilding(TutorialStep.Station, FirstStationId);
                break;
            case GlobalMap
                when IsTutorialFinished(TutorialStep.Station)
                    && IsTutorialFinished(PrestigeTask)
                    && Town == 1
                    && CanPayNextTown:
                StartTutorialStep(new PrestigeStep(Context));
                break;
            case None or SecondMap or ThirdMap:
                break; // a town's intro has had its turn in the stage before
            case var other when !_stepQueue.Contains(other):
                Log.Notice($"No tutor for {other}"); // a resumed lesson, which its own stage starts again
                break;
        }
    }

    private void CheckWater()
    {
        if (Town > 1 || _tasks.GetPlayerTask(WaterTaskNumber) is not { } task)
            CancelTutorialStart(Water);
        else if (task.CurrentState != PlayerTaskState.Inactive)
            StartWaterTutorial();
    }

    private void CheckBuilding(TutorialStep step, string factoryId)
    {
        if (_factories.GetFactoryByID(factoryId) is not { } building)
            return;
        if (building.IsPurchased)
            CancelTutorialStart(step); // without waiting for its price a second time
        else if (_wallet.SoftAmount >= building.Price)
            StartTutorialStep(
                step == Secfield
                    ? new SecondFieldStep(Context, FirstFieldId, building)
                    : new StationStep(Context, FirstFieldId, building)
            );
    }

    private void CheckClaimTasks()
    {
        if (!IsTutorialFinished(Fields))
            return;
        for (int number = 0; number < ClaimTaskSteps.Length; number++)
        {
            if (IsTutorialFinished(ClaimTaskSteps[number]))
                continue;
            if (_tasks.GetPlayerTask(number) is { CurrentState: PlayerTaskState.Finished } task)
                StartTutorialStep(new ClaimTasksRewardsStep(Context, ClaimTaskSteps[number], task));
            return;
        }
    }

    private void CheckPrestigeTask()
    {
        if (
            IsTutorialFinished(PrestigeTask)
            || _tasks.GetPurchasePrestigeTask() is not { CurrentState: not PlayerTaskState.Inactive }
        )
            return;
        if (Town > 1 || CanPayNextTown)
            CancelTutorialStart(PrestigeTask);
        else
            StartTutorialStep(new PrestigeTaskStep(Context));
    }

    private void CheckOrder()
    {
        if (!IsNext(Order, after: Stock) || !HasGoodsForClients)
            return;
        if (Town > 1 || _orders.CurrentOrder is not null || _orders.GetCompletedOrders > 0)
            CancelTutorialStart(Order);
        else if (AreOffersStanding)
            StartTutorialStep(new OrderStep(Context));
    }

    private void CheckOrderReward()
    {
        if (!IsNext(Reward, after: Order) || _orders.CurrentOrder is not { State: OrderState.Completed })
            return;
        if (Town > 1 || _orders.GetCompletedOrders > 0)
            CancelTutorialStart(Reward);
        else
            StartTutorialStep(new OrderRewardStep(Context));
    }

    private void CheckAdCampaign()
    {
        if (!IsNext(Ads, after: Reward))
            return;
        if (_controllers.Require<IADCampaign>().TotalActivationCount > 0)
            CancelTutorialStart(Ads);
        else
            StartTutorialStep(new AdsCampaignStep(Context));
    }

    private void CheckManagers()
    {
        if (IsTutorialFinished(Managers))
            return;
        if (_tasks.GetPlayerTask(_gameData.Default.TutorialData.ManagerTutorTriggerTaskNumber) is not { } task)
            CancelTutorialStart(Managers);
        else if (task.CurrentState == PlayerTaskState.Claimed)
            StartTutorialStep(new HireManagersStep(Context, FirstFieldId + ".Manager"));
    }

    private void CheckGarageOrder()
    {
        if (!IsNext(Derbygate, after: SecondMap) || !HasGoodsForClients)
            return;
        if (Town > 2 || _orders.CurrentOrder is not null)
            CancelTutorialStart(Derbygate);
        else if (AreOffersStanding)
            StartTutorialStep(new GarageOrderStep(Context));
    }

    private void CheckGarageOrderReward()
    {
        if (
            !IsNext(GarageOrderReward, after: Derbygate)
            || _orders.CurrentOrder is not { Type: OrderType.GarageOrder, State: OrderState.Completed }
        )
            return;
        if (Town > 2)
            CancelTutorialStart(GarageOrderReward);
        else
            StartTutorialStep(new GarageOrderRewardStep(Context));
    }

    /// <summary>In later towns the race is open without its lesson, and the player may be in the middle of anything.</summary>
    private void CheckDerby()
    {
        if (IsNext(Derby, after: GarageOrderReward) && (Town == DerbyTown || Town > DerbyTown && IsRaceAtRest))
            StartTutorialStep(new DerbyStep(Context));
    }

    private void CheckGarage()
    {
        if (!IsNext(Garage, after: Derby) || !_garage.HasInventoryItems)
            return;
        if (_garage.GetItemsInUse().Length > 0)
            CancelTutorialStart(Garage);
        else
            StartTutorialStep(new GarageStep(Context));
    }

    private void CheckTactics()
    {
        if (!IsTutorialFinished(Tactic) && Town >= TacticsTown && IsPrestigeIntroFinished && IsRaceAtRest)
            StartTutorialStep(new TacticsStep(Context));
    }

    private bool IsClaimed(int taskNumber) =>
        _tasks.GetPlayerTask(taskNumber) is { CurrentState: PlayerTaskState.Claimed };

    private void StartIntroNewTutorial()
    {
        if (IsTutorialFinished(TutorialStep.Intro))
        {
            CancelTutorialStart(IntroNew);
            return;
        }
        var field = _controllers.Require<IFieldController>().GetFieldForHarvesting(null) ?? FirstField!;
        StartTutorialStep(new IntroNewStep(Context, field));
    }

    private void StartNewFieldTutorial()
    {
        if (IsFirstFieldRaised)
            CancelTutorialStart(Fields);
        else
            StartTutorialStep(new FieldNewStep(Context, FirstField!));
    }

    private void StartWaterTutorial()
    {
        if (_cars.GetPurchasedCarsCount(CarType.WaterCar) > 0)
        {
            CancelTutorialStart(Water);
            return;
        }
        double lacking = _cars.GetMachineCost(CarType.WaterCar) - _wallet.SoftAmount;
        if (lacking > 0)
            _wallet.AddSoft(lacking);
        string fieldId = _controllers.Require<IFieldController>().GetFieldForWatering(null)?.ID ?? FirstFieldId;
        StartTutorialStep(new WaterStep(Context, fieldId));
    }

    private void StartStockTutorial()
    {
        if (_storages.OrderStock is not { IsPurchased: false })
            CancelTutorialStart(Stock);
        else
            StartTutorialStep(new InvestorStockStep(Context, _receivedStockTickets));
    }
}
