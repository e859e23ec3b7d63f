using Content;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>A full town whose cars go as fast as a player can make them.</summary>
public sealed class FastCarTests() : TownTest(town: 1)
{
    [Fact]
    public void TheyTurnInTheYardsWithoutJumping()
    {
        ReachTown();
        LivingTown.Furnish(Controllers);
        LivingTown.Hurry(Controllers);
        Game.Run(240);
        var fleet = (CarsController)Get<ICarsController>();
        Assert.InRange(fleet.Cars.Sum(car => car.Forward.Shakes + car.Maneuver.Shakes), 0, 2);
    }
}
