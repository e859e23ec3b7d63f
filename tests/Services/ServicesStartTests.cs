/*
 * Checks that a newly started game has an ad multiplier of 1.
 */
using Game;
using Xunit;

namespace Tests.Services;

public sealed class ServicesStartTests : StartTest
{
    [Fact]
    public void ANewGameHasNoCampaign()
    {
        Assert.Equal(1, Start().Require<IADCampaign>().GetAdMod);
    }
}
