/*
 * Knows the order of the lessons, how to bring a game to the start of each one and how to tell
 * that it has done its work. LessonRig.Start asks TownOf and Before for the town and the finished
 * lessons, builds the game, and then calls Prepare to meet the trigger. When a lesson is over,
 * tests call AssertOutcome, which looks at the game's state and then lets the rig play whatever
 * follows. The order of InOrder matters, since Before cuts its list from it.
 */
using Content;
using Game;
using Xunit;
using static Game.TutorialStep;

namespace Tests.Tutorial;

/// <summary>The lessons in the order in which a player meets them, and the shortest way to each one's trigger.</summary>
internal static class Syllabus
{
    public static readonly TutorialStep[] InOrder =
    [
        IntroNew,
        Fields,
        ClaimTask0,
        ClaimTask1,
        Water,
        ClaimTask2,
        Stock,
        Order,
        Reward,
        Ads,
        Secfield,
        TutorialStep.Managers,
        TutorialStep.Station,
        PrestigeTask,
        GlobalMap,
        SecondMap,
        Derbygate,
        GarageOrderReward,
        Derby,
        TutorialStep.Garage,
        ThirdMap,
        Tactic,
        GlobalDrop,
    ];

    /// <summary>
    /// UpTo grows with the town number, so the first town whose list holds the lesson is the one
    /// that introduces it. First throws if no town does.
    /// </summary>
    public static int TownOf(TutorialStep lesson) =>
        Enumerable.Range(1, TownDesign.All.Count).First(town => Lessons.UpTo(town).Contains(lesson));

    /// <summary>
    /// Before(ClaimTask0) gives IntroNew and Fields, and Before(IntroNew) gives nothing. A lesson
    /// missing from InOrder would yield the whole list.
    /// </summary>
    public static TutorialStep[] Before(TutorialStep lesson) => [.. InOrder.TakeWhile(step => step != lesson)];

    /// <summary>
    /// Runs on a game that is already in town. Lessons without a case need no more than the right
    /// town and the earlier lessons finished.
    /// </summary>
    public static void Prepare(TutorialStep lesson, LessonRig rig)
    {
        switch (lesson)
        {
            // The difference of the enum values is the task's number, so the three must stay
            // consecutive. For ClaimTask2 it is 2: tasks 0 and 1 are claimed, and task 2 is
            // finished but left for the lesson to claim.
            case ClaimTask0 or ClaimTask1 or ClaimTask2:
                ClaimTasks(rig, lesson - ClaimTask0);
                rig.Get<IPlayerTasks>().GetPlayerTask(lesson - ClaimTask0)!.SetState(PlayerTaskState.Finished);
                break;
            case Water:
                ClaimTasks(rig, 2);
                break;
            case Stock:
                ClaimTasks(rig, 4);
                break;
            case TutorialStep.Managers:
                ClaimTasks(rig, 8);
                break;
            // Claims everything before the prestige task and leaves that one open. GlobalMap then
            // gets exactly the price of the next tier, PrestigeTask gets zero.
            case PrestigeTask or GlobalMap:
                ClaimTasks(rig, rig.Get<IPlayerTasks>().GetPurchasePrestigeTask()!.Number);
                rig.Get<ISoftCurrency>()
                    .SetSoftAmount(lesson == GlobalMap ? rig.Get<IPrestige>().NextTierSoftCurrencyCost : 0);
                break;
            case Order or Derbygate:
                FillOrderStock(rig);
                break;
            case Reward or GarageOrderReward:
                AcceptOrder(rig, lesson == Reward ? OrderType.DefaultOrder : OrderType.GarageOrder);
                break;
            case TutorialStep.Garage:
                rig.Get<IGarageController>().TryAddGarageItem("common_man01");
                break;
            case Secfield:
                GivePriceOf(rig, "BaseField2");
                break;
            // The field is paid for and bought first; the station's price is added only
            // afterwards, so that the purchase cannot use it up.
            case TutorialStep.Station:
                GivePriceOf(rig, "BaseField2");
                rig.Get<IFactoryController>().PurchaseFactory("BaseField2");
                GivePriceOf(rig, "BaseLowStation1");
                break;
        }
    }

    /// <summary>What the player has once the lesson is behind him, however it ended.</summary>
    public static void AssertOutcome(TutorialStep lesson, LessonRig rig)
    {
        var buildings = rig.Get<IFactoryController>();
        var orders = rig.Get<IOrdersController>();
        // Wherever the game itself shows a result, that is checked instead of the lesson's own
        // flag. IntroNew, PrestigeTask, ThirdMap and GlobalDrop fall through to the flag.
        bool isDone = lesson switch
        {
            Fields => buildings.GetFactoryByID("BaseField1")!.CurrentLevel == 10,
            ClaimTask0 or ClaimTask1 or ClaimTask2 => rig.Get<IPlayerTasks>()
                .GetPlayerTask(lesson - ClaimTask0)!
                .CurrentState == PlayerTaskState.Claimed,
            Water => rig.Get<ICarsController>().GetPurchasedCarsCount(CarType.WaterCar) == 1,
            Stock => rig.Get<IStorageController>().OrderStock!.IsPurchased,
            GlobalMap => rig.Get<IPrestige>().IsNextPrestigePending,
            TutorialStep.Managers => rig.Get<IGetManager>().GetManagerByID("BaseField1.Manager")!.Level == 1,
            Order => orders.CurrentOrder is not null,
            SecondMap => ((PlayerTasksController)rig.Get<IPlayerTasks>()).ActiveTasks[0].Progress == 1, // the pickup that came along
            Derbygate => orders.CurrentOrder?.Type == OrderType.GarageOrder,
            Reward or GarageOrderReward => orders.CurrentOrder is null,
            Ads => rig.Get<IADCampaign>().TotalActivationCount == 1 && AdController.AdsEnabled,
            Secfield => buildings.GetFactoryByID("BaseField2")!.IsPurchased,
            TutorialStep.Station => buildings.GetFactoryByID("BaseLowStation1")!.IsPurchased,
            Derby => rig.Get<ICarRaceController>().GetSettesItems().Count(part => part is not null) == 3,
            TutorialStep.Garage => rig.Get<IGarageController>().GetItemsInUse().Length == 1,
            Tactic => rig.Get<ITacticsCouponsCurrency>().TacticsCouponsAmount == 0
                && ViewHolder.GetView<TruckTacticsPanel>()!.FirstInvItemRect is not null,
            _ => rig.Tutorial.IsTutorialFinished(lesson),
        };
        Assert.True(isDone, lesson + " has not done its work");
        // The move must come after the check for a pending prestige and before AssertPlayGoesOn,
        // which expects play in a town with no panel left open.
        if (lesson == GlobalMap)
            rig.MoveToNextTown();
        rig.AssertPlayGoesOn();
    }

    /// <summary>
    /// Tasks are numbered from 0, so a count of 2 claims tasks 0 and 1.
    /// </summary>
    private static void ClaimTasks(LessonRig rig, int count)
    {
        var tasks = (PlayerTasksController)rig.Get<IPlayerTasks>();
        for (int number = 0; number < count; number++)
            tasks.ClaimTask(tasks.GetPlayerTask(number)!);
    }

    /// <summary>
    /// Adds to what the player already has, so he ends up with at least the price.
    /// </summary>
    private static void GivePriceOf(LessonRig rig, string building) =>
        rig.Get<ISoftCurrency>().AddSoft(rig.Get<IFactoryController>().GetFactoryByID(building)!.Price);

    private static void FillOrderStock(LessonRig rig)
    {
        var storages = (StorageController)rig.Get<IStorageController>();
        storages.AddProductPackMax(storages.OrderStockId);
    }

    /// <summary>
    /// The stock is filled before an offer is taken, so the goods are already there. The button's
    /// event is raised directly, without a tap on the screen.
    /// </summary>
    private static void AcceptOrder(LessonRig rig, OrderType type)
    {
        var offers = rig.Get<IOrdersController>().OrdersWindow!.NewOrders;
        FillOrderStock(rig);
        rig.Until(() => offers.Node.Active, "clients come");
        offers.SelectOrder(offers.CurrentOrders.ToList().FindIndex(order => order.Type == type));
        offers.AcceptOrderButton.Clicked.Raise();
    }
}
