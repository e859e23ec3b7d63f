/*
 * Starts a fresh game and checks that it begins in town 1.
 */
using Game;
using Xunit;

namespace Tests.Progression;

public sealed class ProgressionStartTests : StartTest
{
    [Fact]
    public void ANewGameBeginsInTheFirstTown()
    {
        Assert.Equal(1, Start().Require<IPrestige>().CurrentPrestige);
    }
}
