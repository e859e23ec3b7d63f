using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>Whenever the player closes the game, he finds everything again.</summary>
public sealed class ClosingTests
{
    [Fact]
    public void ClosingTheGameWhileItLoadsCostsNothing()
    {
        using var game = new Headless(() => Content.All.AddIn(1));
        ReachTown(game);
        Get<ISoftCurrency>(game).AddSoft(5000);
        Get<IFactoryController>(game).PurchaseFactory("BaseField2");
        double money = Get<ISoftCurrency>(game).SoftAmount;
        for (float share = 0.1f; share < 1; share += 0.4f)
        {
            game.Restart();
            game.Until(() => Initer.InitReference is { } initer && initer.InitProgress > share);
        }
        game.Restart();
        ReachTown(game);
        Assert.Equal(money, Get<ISoftCurrency>(game).SoftAmount);
        Assert.True(Get<IFactoryController>(game).GetFactoryByID("BaseField2")!.IsPurchased);
        Assert.DoesNotContain(game.Lines, line => line.Level >= LogLevel.Error);
    }

    private static void ReachTown(Headless game) => game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
    private static T Get<T>(Headless game) where T : class => game.Get<CompositionRoot>().Controllers.GetController<T>()!;
}
