/*
 * In town 1 a tap on the race button opens the announcement, with Prestig1Go active, and leaves
 * the race itself closed.
 */
using Game;
using Xunit;

namespace Tests.Race;

public sealed class LockedDerbyTests() : TownTest(town: 1)
{
    [Fact]
    public void InTheFirstTownTheButtonOnlyAnnouncesIt()
    {
        ReachTown();
        Game.Run(1);
        Game.Tap(ViewHolder.GetView<OpenBattleRaceButton>()!);

        Assert.True(Assert.IsType<RaceAnnouncementWindow>(ViewHolder.CurrentPanel).Prestig1Go.Active);
        Assert.False(Get<ICarRaceController>().IsOpen);
    }
}
