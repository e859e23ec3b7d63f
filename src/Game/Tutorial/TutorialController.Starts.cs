/*
 * Turns a lesson whose turn has come into a running step, or cancels it when the player has
 * already done what it teaches. The checks in the Triggers part call these methods after
 * confirming that a step may start; StartFieldTutorial is public and confirms it itself. Most
 * methods follow one pattern: a guard that calls CancelTutorialStart, else a new step built from
 * Context and passed to StartTutorialStep. A few have a third outcome, doing nothing, which leaves
 * the lesson for a later check.
 */
using static Game.TutorialStep;

namespace Game;

// What each lesson is built from, and when it is not needed any more. Building a step changes the town, so every guard
// comes before that.
public sealed partial class TutorialController
{
    /// <summary>What a step is built with. Only a town with a screen has one.</summary>
    public StepContext Context => _context!;

    /// <summary>
    /// Null when the controller has no such field. The prestige intros and the global drop accept
    /// that, while the field lessons need a real one.
    /// </summary>
    private Field? FirstField => _controllers.Require<IFieldController>().GetField(FirstFieldId);

    /// <summary>Goods arrive before clients do, and clients can be sent away.</summary>
    private bool AreOffersStanding =>
        _orders.OrdersWindow?.NewOrders is { Node.Active: true, CurrentOrders.Count: > 0 };

    /// <summary>The older lesson on the first field, in place of the one that the queue starts.</summary>
    public void StartFieldTutorial()
    {
        _fieldTutorPending.Save(false);
        // Being finished or having the field at the target level already both make the lesson
        // needless, so it is cancelled even at a moment when no step may start.
        if (IsTutorialFinished(Fields) || IsFirstFieldRaised)
            CancelTutorialStart(Fields);
        else if (MayStartStep)
            StartTutorialStep(new FieldStep(Context, FirstField!, FieldNewStep.TargetLevel));
    }

    private void StartIntroNewTutorial()
    {
        // The older intro counts for this one: whoever finished it does not see the new version.
        if (IsTutorialFinished(TutorialStep.Intro))
        {
            CancelTutorialStart(IntroNew);
            return;
        }
        // A field ready for harvesting is preferred; the first field is only the fallback.
        var field = _controllers.Require<IFieldController>().GetFieldForHarvesting(null) ?? FirstField!;
        StartTutorialStep(new IntroNewStep(Context, field));
    }

    /// <summary>
    /// The factory and the garage view must both exist by now, because the step's constructor reads
    /// their camera positions at once.
    /// </summary>
    private void StartSecondPrestigeIntroTutorial() =>
        StartTutorialStep(
            new SecondPrestigeIntroStep(
                Context,
                FirstField,
                _factories.GetFactoryByID("BaseLowStation2")!,
                _garage.GarageView!
            )
        );

    /// <summary>
    /// As in the second town, the station must exist: its View.CameraPos is read while the step is
    /// being built.
    /// </summary>
    private void StartThirdPrestigeIntroTutorial() =>
        StartTutorialStep(
            new ThirdPrestigeIntroStep(Context, FirstField, _factories.GetFactoryByID("BaseLowStation3")!)
        );

    private void StartGlobalDropTutorial() => StartTutorialStep(new GlobalDropStep(Context, FirstField));

    private void StartNewFieldTutorial()
    {
        // A field raised by the player before the lesson's turn leaves nothing to teach.
        if (IsFirstFieldRaised)
            CancelTutorialStart(Fields);
        else
            StartTutorialStep(new FieldNewStep(Context, FirstField!));
    }

    private void StartWaterTutorial()
    {
        // One water truck is enough to make the lesson needless, and returning here also keeps the
        // gift below from being paid.
        if (_cars.GetPurchasedCarsCount(CarType.WaterCar) > 0)
        {
            CancelTutorialStart(Water);
            return;
        }
        // Tops the wallet up to the exact price, so the purchase in the script can be paid. With a
        // cost of 500 and 320 in the wallet, 180 is added; with 600 in the wallet, lacking is -100
        // and nothing is.
        double lacking = _cars.GetMachineCost(CarType.WaterCar) - _wallet.SoftAmount;
        if (lacking > 0)
            _wallet.AddSoft(lacking);
        // With no field to water, the camera is shown the first one instead.
        string fieldId = _controllers.Require<IFieldController>().GetFieldForWatering(null)?.ID ?? FirstFieldId;
        StartTutorialStep(new WaterStep(Context, fieldId));
    }

    private void StartStockTutorial()
    {
        // The pattern fails for a missing stock as well as for a purchased one, so both cancel.
        // Only an existing, unpurchased stock goes on to the step.
        if (_storages.OrderStock is not { IsPurchased: false })
            CancelTutorialStart(Stock);
        else
            StartTutorialStep(new InvestorStockStep(Context, _receivedStockTickets));
    }

    private void StartSecondFieldTutorial()
    {
        // Cancels for a missing or already purchased field; otherwise the pattern hands the
        // unpurchased building to the step.
        if (_factories.GetFactoryByID(SecondFieldId) is not { IsPurchased: false } field)
            CancelTutorialStart(Secfield);
        else
            StartTutorialStep(new SecondFieldStep(Context, FirstFieldId, field));
    }

    private void StartStationTutorial()
    {
        if (_factories.GetFactoryByID(FirstStationId) is not { IsPurchased: false } station)
            CancelTutorialStart(TutorialStep.Station);
        else
            StartTutorialStep(new StationStep(Context, FirstFieldId, station));
    }

    private void StartPrestigeTutorial() => StartTutorialStep(new PrestigeStep(Context));

    private void StartClaimTaskRewardTutorial(TutorialStep step, PlayerTask task) =>
        StartTutorialStep(new ClaimTasksRewardsStep(Context, step, task));

    private void StartPrestigeTaskTutorial()
    {
        // The lesson belongs to the first town, and is pointless once the next town can be paid
        // for.
        if (Town > 1 || CanPayNextTown)
            CancelTutorialStart(PrestigeTask);
        else
            StartTutorialStep(new PrestigeTaskStep(Context));
    }

    private void StartOrderTutorial()
    {
        // An order taken or completed means the player knows how. If neither is so but no offers
        // are on show, nothing happens and the lesson stays open for a later check.
        if (Town > 1 || _orders.CurrentOrder is not null || _orders.GetCompletedOrders > 0)
            CancelTutorialStart(Order);
        else if (AreOffersStanding)
            StartTutorialStep(new OrderStep(Context));
    }

    private void StartOrderRewardTutorial()
    {
        // One completed order is enough to show that the reward has been dealt with before.
        if (Town > 1 || _orders.GetCompletedOrders > 0)
            CancelTutorialStart(Reward);
        else
            StartTutorialStep(new OrderRewardStep(Context));
    }

    private void StartAdCampaignTutorial()
    {
        // Any earlier activation of a campaign cancels the lesson.
        if (_controllers.Require<IADCampaign>().TotalActivationCount > 0)
            CancelTutorialStart(Ads);
        else
            StartTutorialStep(new AdsCampaignStep(Context));
    }

    private void StartManagersTutorial()
    {
        const string FirstManager = FirstFieldId + ".Manager";
        // Level 0 is a manager not yet hired, so only a level from 1 up cancels.
        if (_controllers.Require<IGetManager>().GetManagerByID(FirstManager) is { Level: > 0 })
            CancelTutorialStart(Managers);
        else
            StartTutorialStep(new HireManagersStep(Context, FirstManager));
    }

    private void StartGarageOrderTutorial()
    {
        // Towns 1 and 2 pass this guard, though the trigger also wants the second town's intro
        // finished. An order already taken cancels too.
        if (Town > 2 || _orders.CurrentOrder is not null)
            CancelTutorialStart(Derbygate);
        else if (AreOffersStanding)
        {
            // Comes after the offers are known to stand and before the step is built, so a check
            // that merely waits leaves the offers alone.
            _orders.RenewOutdatedOffers();
            StartTutorialStep(new GarageOrderStep(Context));
        }
    }

    private void StartGarageOrderRewardTutorial()
    {
        // Only the town is tested here; the trigger has already seen a completed garage order.
        if (Town > 2)
            CancelTutorialStart(GarageOrderReward);
        else
            StartTutorialStep(new GarageOrderRewardStep(Context));
    }

    private void StartDerbyTutorial() => StartTutorialStep(new DerbyStep(Context));

    private void StartGarageTutorial()
    {
        // An item already in use shows that the garage is understood.
        if (_garage.GetItemsInUse().Length > 0)
            CancelTutorialStart(Garage);
        else
            StartTutorialStep(new GarageStep(Context));
    }

    private void StartTacticsTutorial() => StartTutorialStep(new TacticsStep(Context));
}
