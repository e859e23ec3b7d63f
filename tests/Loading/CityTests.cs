using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>Whoever comes to a city finds its town and, once, the money to begin with.</summary>
public sealed class CityTests
{
    [Fact]
    public void EachCityOpensWithItsOwnTown()
    {
        int city = 1;
        using var game = new Headless(() => Content.All.AddIn(city));
        foreach (var (number, name, money) in new[] { (2, "Tarriport", 300), (3, "Acornby", 1000), (4, "Mildfrost", 3000), (5, "Festoon", 10000), (5, "Festoon", 10000) })
        {
            city = number;
            game.Restart();
            game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
            var controllers = game.Get<CompositionRoot>().Controllers;
            var prestige = controllers.GetController<IPrestige>()!;
            Assert.Equal((city, 5), (prestige.CurrentPrestige, prestige.MaxPrestige));
            Assert.Equal(name, Assert.Single(game.Get<PrestigeHolder>().Node.Children).Name);
            Assert.Equal(money, controllers.GetController<ISoftCurrency>()!.SoftAmount);
            Assert.All(Scenes.Shown<WorldCanvasLookAtCamera>(), board => Assert.True(Vector3.Dot(board.Node.Forward, Camera.Main!.Node.Forward) < -0.99f, board.Node.Name + " looks away from the player"));
            Assert.True(controllers.GetController<ITutorialController>()!.IsTutorialFinished(TutorialStep.Stock));
        }
        Assert.DoesNotContain(game.Lines, line => line.Level >= LogLevel.Error);
    }
}
