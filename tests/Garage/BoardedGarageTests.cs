using Game;
using Xunit;

namespace Tests.Garage;

public sealed class BoardedGarageTests() : TownTest(town: 1)
{
    [Fact]
    public void TheLockedButtonAnnouncesTheDerby()
    {
        ReachTown();
        Game.Run(1);
        Game.Tap(ViewHolder.GetView<OpenGarageButton>()!);

        Assert.IsType<RaceAnnouncementWindow>(ViewHolder.CurrentPanel);
        Assert.Null(Get<IGarageController>().GarageView);
    }
}
