/*
 * Checks that a newly started game gives VIPMod 1.
 */
using Game;
using Xunit;

namespace Tests.Offers;

public sealed class OffersStartTests : StartTest
{
    [Fact]
    public void ANewPlayerIsNoMember()
    {
        Assert.Equal(1, Start().Require<IVipClub>().VIPMod);
    }
}
