using Engine;
using Game;
using Xunit;

namespace Tests.Services;

public sealed class RateUsAtStartTests() : TownTest(1)
{
    [Fact]
    public void AfterThreeOrdersItHoldsTheStartUpWindowsUntilItCloses()
    {
        ReachTown();
        Action<bool, Action>? slot = null;
        var controller = new RateUsController(CompositionRoot.Coroutiner!);
        controller.GetControllers(
            new Nobody(
                StandIn.For<IOrdersController>(("GetCompletedOrders", _ => 3)),
                StandIn.For<IWelcomeReward>(("SetOnTakenOrSkipped", with => slot = (Action<bool, Action>)with[1]!))
            )
        );
        var ticker = new Ticker(new Nobody(), CompositionRoot.Coroutiner!);
        controller.AcquireDatabase(Get<IDataBase>());
        controller.ReceiveSubscriberObject(ticker);
        controller.Init();
        int wentOn = 0;
        // With false the continuation runs at once and no panel is in the way.
        slot!(false, () => wentOn++);
        Assert.Equal(1, wentOn);

        slot(true, () => wentOn++);
        // Nothing else drives this ticker, so its coroutines are stepped by hand.
        ticker.TickCoroutines();
        Game.Run(1);
        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.Equal(1, wentOn);
        Game.Tap(Game.Get<RateUsPanel>().CloseButton!);
        Game.Run(1);
        Assert.Equal(2, wentOn);
    }
}
