/*
 * Checks that an unhired station manager leaves output at modifier 1 and growth open to level 24.
 */
using Game;
using Xunit;

namespace Tests.Managers;

public sealed class ManagersStartTests : StartTest
{
    [Fact]
    public void AManagerWhoIsNotHiredChangesNothing()
    {
        var manager = Start().Require<IStationManagers>().GetStationManager("BaseField1")!;
        Assert.Equal(1, manager.LevelModifier);
        Assert.Equal(24, manager.CurrentMaxGrowthLevel);
    }
}
