/*
 * Restarts the game in one city after another and checks that the town which opens is that city's
 * own. The number travels through a static field, which the set-up lambda given to the base class
 * reads whenever it runs. So the field has to be set before Game.Restart.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>Whoever comes to a city finds its town and, once, the money to begin with.</summary>
public sealed class CityTests : TownTest
{
    /// <summary>
    /// Static because the lambda in the constructor is static and cannot reach instance state.
    /// </summary>
    private static int City = 1;

    public CityTests()
        : base(static () => All.AddTaught(City)) { }

    [Fact]
    public void EachCityOpensWithItsOwnTown()
    {
        // City 5 comes twice, so entering the same city again must give the same town and the same
        // money.
        foreach (
            var (number, name, money) in new[]
            {
                (2, "Tarriport", 1500),
                (3, "Acornby", 2000),
                (4, "Mildfrost", 3000),
                (5, "Festoon", 10000),
                (5, "Festoon", 10000),
            }
        )
        {
            City = number;
            Game.Restart();
            ReachTown();
            var prestige = Get<IPrestige>();
            Assert.Equal((number, TownDesign.All.Count), (prestige.CurrentPrestige, prestige.MaxPrestige));
            Assert.Equal(name, Assert.Single(Game.Get<PrestigeHolder>().Node.Children).Name);
            Assert.Equal(money, Wallet.SoftAmount);
            // For unit vectors, a product below -0.99 means that board and camera face each other
            // to within about eight degrees.
            Assert.All(
                Scenes.Shown<WorldCanvasLookAtCamera>(),
                board =>
                    Assert.True(
                        Vector3.Dot(board.Node.Forward, Camera.Main!.Node.Forward) < -0.99f,
                        board.Node.Name + " looks away from the player"
                    )
            );
            Assert.True(Get<ITutorialController>().IsTutorialFinished(TutorialStep.Stock));
        }
    }
}
