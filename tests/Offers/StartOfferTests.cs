/*
 * Replays six returns of one player after absences of 8 to 22 hours, each a kill followed by
 * clearing the screen. Every return must show one or two of the offer types, and together the
 * returns must show all of them.
 */
using Game;
using Xunit;

namespace Tests.Offers;

/// <summary>Four offers open by themselves when the game starts, two of them at most.</summary>
public sealed class StartOfferTests : SideOfferTest
{
    private const double Hour = TimeFormatter.HOUR;

    private static readonly Type[] Offers =
    [
        typeof(ChampionOfferPanel),
        typeof(SpecialOfferWindow),
        typeof(VipClubOfferWindow),
        typeof(MasterOfferWindow),
    ];

    public StartOfferTests()
        : base(3) => Arrive();

    [Fact]
    public void WhoReturnsMeetsTwoOffersAtMost()
    {
        ((ITutorialControl)Get<IVipClub>()).OnTutorialEnded(TutorialStep.IntroNew);
        var shop = (ShopController)Get<IShopController>();
        shop.ActivateSpecialOffer();
        shop.ActivateMasterOffer();
        ClearScreen();
        var met = new HashSet<Type>();
        foreach (double hours in new[] { 8, 12, 8, 22, 12, 16 })
        {
            Get<IChampionOffer>().InitOffer(); // he left after a lost Derby
            Game.Frames();
            DeviceClock.Advance(hours * Hour);
            Kill();
            // Intersect yields distinct types, so an offer that opened twice in one start counts
            // once.
            Type[] shown = [.. ClearScreen().Intersect(Offers)];
            Assert.InRange(shown.Length, 1, 2);
            met.UnionWith(shown);
        }
        // Without this, the same offer at each return would pass.
        Assert.Equal(Offers.Length, met.Count);
    }
}
