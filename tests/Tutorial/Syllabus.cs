using Game;
using Xunit;
using static Game.TutorialStep;

namespace Tests.Tutorial;

/// <summary>The lessons in the order in which a player meets them, and the shortest way to each one's trigger.</summary>
internal static class Syllabus
{
    public static readonly TutorialStep[] InOrder =
    [
        IntroNew, Fields, Order, Reward, Ads, Secfield, TutorialStep.Station, SecondMap, Derbygate, GarageOrderReward, ThirdMap, GlobalDrop,
    ];

    private static readonly TutorialStep[] Played =
    [
        IntroNew, Fields, ClaimTask0, ClaimTask1, Water, ClaimTask2, Stock, Order, Reward, Ads, Secfield, Managers, TutorialStep.Station, PrestigeTask, GlobalMap, SecondMap, Derbygate, GarageOrderReward, Derby, TutorialStep.Garage, ThirdMap, Tactic, GlobalDrop,
    ];

    public static int TownOf(TutorialStep lesson) => Enumerable.Range(1, 5).First(town => Lessons.UpTo(town).Contains(lesson));

    public static TutorialStep[] Before(TutorialStep lesson) => [.. Played.TakeWhile(step => step != lesson)];

    public static void Prepare(TutorialStep lesson, LessonRig rig)
    {
        switch (lesson)
        {
            case Order or Derbygate:
                FillOrderStock(rig);
                break;
            case Reward or GarageOrderReward:
                AcceptOrder(rig, lesson == Reward ? OrderType.DefaultOrder : OrderType.GarageOrder);
                break;
            case Secfield:
                GivePriceOf(rig, "BaseField2");
                break;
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
        bool isDone = lesson switch
        {
            Fields => buildings.GetFactoryByID("BaseField1")!.CurrentLevel == 10,
            Order => orders.CurrentOrder is not null,
            Derbygate => orders.CurrentOrder?.Type == OrderType.GarageOrder,
            Reward or GarageOrderReward => orders.CurrentOrder is null,
            Ads => rig.Get<IADCampaign>().IsActive && AdController.AdsEnabled,
            Secfield => buildings.GetFactoryByID("BaseField2")!.IsPurchased,
            TutorialStep.Station => buildings.GetFactoryByID("BaseLowStation1")!.IsPurchased,
            _ => rig.Tutorial.IsTutorialFinished(lesson),
        };
        Assert.True(isDone, lesson + " has not done its work");
        rig.AssertPlayGoesOn();
    }

    private static void GivePriceOf(LessonRig rig, string building) =>
        rig.Get<ISoftCurrency>().AddSoft(rig.Get<IFactoryController>().GetFactoryByID(building)!.Price);

    private static void FillOrderStock(LessonRig rig)
    {
        var storages = (StorageController)rig.Get<IStorageController>();
        storages.AddProductPackMax(storages.OrderStockId);
    }

    private static void AcceptOrder(LessonRig rig, OrderType type)
    {
        var offers = rig.Get<IOrdersController>().OrdersWindow!.NewOrders;
        FillOrderStock(rig);
        rig.Until(() => offers.Node.Active, "clients come");
        offers.SelectOrder(offers.CurrentOrders.ToList().FindIndex(order => order.Type == type));
        offers.AcceptOrderButton.Clicked.Raise();
    }
}
